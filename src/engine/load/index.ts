export type { AtlasFile } from './Atlas';
export type { AtlasIndex } from './AtlasLookup';
export { askAgain } from './askAgain';
export type { FileLoader } from './FileLoader';
export type { FileKind, FileRequest } from './fileKinds';
export { loader } from './loader';
export { preparePictures } from './prepare';
export { liveTextures } from './textures';
