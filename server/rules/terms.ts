/** The version of the terms of use that people agree to. A new one asks everybody again. */
export const TERMS_VERSION = 2;
