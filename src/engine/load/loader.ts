import { FileLoader } from './FileLoader';

/** The client's one loader and its cache. */
export const loader = new FileLoader();
