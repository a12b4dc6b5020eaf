// A phone takes no touches while a screen comes or goes.
export {};
