import { type Component, cloneElement } from 'react';
import { DeviceEventEmitter, type TextInputProps } from 'react-native';
import { device } from './device';
import { WindowContext } from './windowHosts';
import type { NativeWindow } from './windows';

const TextInput: typeof Component<TextInputProps> = jest.requireActual(
  '@react-native/jest-preset/jest/mocks/TextInput',
).default;

const KEYBOARD = { duration: 0, endCoordinates: { screenX: 0, screenY: 508, width: 390, height: 336 } };

function tellOfKeyboard(change: 'Show' | 'Hide') {
  DeviceEventEmitter.emit(`keyboardWill${change}`, KEYBOARD);
  DeviceEventEmitter.emit(`keyboardDid${change}`, KEYBOARD);
}

/** The keyboard is open while one of them has the focus. */
export class TextField extends TextInput {
  static override contextType = WindowContext;

  /** Whether the whole text is selected: the next key replaces it. */
  private isSelected = false;

  override render() {
    const field = super.render() as React.ReactElement<{ nativeField: TextField }>;
    return cloneElement(field, { nativeField: this });
  }

  // An iPhone puts the cursor behind a text that the app has changed.
  override componentDidUpdate({ value }: TextInputProps) {
    if (device.isIos && value !== this.props.value) this.isSelected = false;
  }

  /** A key of the keyboard. */
  type(key: string) {
    const { value = '', maxLength = Number.POSITIVE_INFINITY, onChangeText } = this.props;
    const text = (this.isSelected ? '' : value) + key;
    this.isSelected = false;
    if (text.length <= maxLength) onChangeText?.(text);
  }

  focus = () => {
    const before = device.keyboard.field;
    // Behind another window there is no keyboard.
    if (before === this || !device.windows.takesTouches(this.context as NativeWindow | undefined)) return;
    device.keyboard.field = this;
    this.isSelected = this.props.selectTextOnFocus === true;
    (before as TextField | undefined)?.props.onBlur?.({} as never);
    this.props.onFocus?.({} as never);
    if (!before) tellOfKeyboard('Show');
  };

  blur = () => {
    if (device.keyboard.field !== this) return;
    device.keyboard.field = undefined;
    this.props.onBlur?.({} as never);
    tellOfKeyboard('Hide');
  };

  // A field that is taken away while it has the focus never calls `onBlur`.
  componentWillUnmount() {
    if (device.keyboard.field !== this) return;
    device.keyboard.field = undefined;
    tellOfKeyboard('Hide');
  }
}
