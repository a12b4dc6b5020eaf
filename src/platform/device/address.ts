/** Only browsers show the address that opened the app, and let the person type another one. */
export const clearAddress = () => {};

export const onAddressChange = (_listener: (address: string) => void) => () => {};
