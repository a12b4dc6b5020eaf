import { registerRootComponent } from 'expo';
import { Text, View } from 'react-native';

// What any app of this toolkit costs before it does anything.
registerRootComponent(() => (
  <View>
    <Text>Ready</Text>
  </View>
));
