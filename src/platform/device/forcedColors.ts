// Only browsers replace the colours of an app.
export {};
