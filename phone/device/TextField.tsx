import type { Component } from 'react';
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

  focus = () => {
    const before = device.keyboard.field;
    // Behind another window there is no keyboard.
    if (before === this || !device.windows.takesTouches(this.context as NativeWindow | undefined)) return;
    device.keyboard.field = this;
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

  // Nobody is told that a field has gone with the focus.
  componentWillUnmount() {
    if (device.keyboard.field !== this) return;
    device.keyboard.field = undefined;
    tellOfKeyboard('Hide');
  }
}
