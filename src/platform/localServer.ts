import Constants from 'expo-constants';

const [developmentMachine = 'localhost'] = Constants.expoConfig?.hostUri?.split(':') ?? [];

/** Where a local build finds its server; ends in "/". */
export const LOCAL_SERVER = `http://${developmentMachine}:8888/`;
