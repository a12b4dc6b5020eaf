import { useFonts } from 'expo-font';
import { storyFontFiles } from '@/platform/text/storyFontFiles';

/** The fonts that only stories use. */
export const StoryFonts = { black: 'Poppins-Black', marker: 'PermanentMarker' } as const;

const fonts = { [StoryFonts.black]: storyFontFiles.black, [StoryFonts.marker]: storyFontFiles.marker };

/** True once text can be drawn. A font that fails is replaced by the system's. */
export function useStoryFonts() {
  const [areLoaded, error] = useFonts(fonts);
  return areLoaded || error !== null;
}
