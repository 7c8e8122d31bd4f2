export { device, platform, storage, usePlatform } from './current';
export { type HeadlessPlatform, headlessPlatform } from './headless';
export { PageImage } from './PageImage';
export { PageVideo } from './PageVideo';
export type {
  Device,
  FontStyle,
  HttpRequest,
  MiniGameHost,
  Picture,
  Platform,
  SocketClosing,
  SocketConnection,
  SocketEvents,
  TextStorage,
} from './Platform';
export { Socket } from './Socket';
export { sound } from './sound';
export { Video } from './Video';
