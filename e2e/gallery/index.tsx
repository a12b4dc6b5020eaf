/*
 * Mounts all sections of the gallery in one scroll view as the root of an app. The providers
 * around it supply safe areas, navigation and the connection state, which is read from the request
 * store and passed down through a context. The hosts for dialogs and action sheets stand beside
 * the page.
 */
import { NavigationContainer } from '@react-navigation/native';
import { registerRootComponent } from 'expo';
import { ScrollView } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { OnlineContext } from '@/common/OnlineContext';
import { useAppFonts } from '../../src/common/kit/look/fonts';
import { Layout } from '../../src/common/kit/look/layout';
import { ActionSheetHost } from '../../src/common/kit/windows/ActionSheetHost';
import { DialogHost } from '../../src/common/kit/windows/DialogHost';
import { useRequestState } from '../../src/core/device/useRequestState';
import { ButtonSection } from './ButtonSection';
import { DateSection } from './DateSection';
import { DialogSection } from './DialogSection';
import { DrawingSection } from './DrawingSection';
import { FieldSection } from './FieldSection';
import { InfoSection } from './InfoSection';
import { PagerSection } from './PagerSection';
import { PictureSection } from './PictureSection';
import { RefreshSection } from './RefreshSection';
import { SearchSection } from './SearchSection';
import { StateSection } from './StateSection';
import { TextSection } from './TextSection';
import { UpwardSection } from './UpwardSection';

/** Every component of the kit in its states, for the eye and for the journeys. */
function Gallery() {
  // Only an explicit false counts as offline; as long as nothing is known, the gallery is online.
  const online = useRequestState(({ connectivity }) => connectivity !== false);
  // Nothing is drawn until the hook reports the fonts. Both hooks run before this return, since
  // React needs the same hooks in each render.
  if (!useAppFonts()) return null;
  // Tests find the page by its role "main". The two hosts lie outside the scroll view and also
  // outside the online context, so what they draw does not scroll along and sees only the default
  // of that context.
  return (
    <SafeAreaProvider>
      <OnlineContext value={{ online }}>
        <NavigationContainer>
          <ScrollView role="main" style={Layout.fullScreen}>
            <TextSection />
            <ButtonSection />
            <FieldSection />
            <DialogSection />
            <InfoSection />
            <PagerSection />
            <DateSection />
            <RefreshSection />
            <StateSection />
            <DrawingSection />
            <PictureSection />
            <SearchSection />
            <UpwardSection />
          </ScrollView>
        </NavigationContainer>
      </OnlineContext>
      <DialogHost />
      <ActionSheetHost />
    </SafeAreaProvider>
  );
}

// Importing the module is enough to start the gallery; it exports nothing.
registerRootComponent(Gallery);
