import type { Image } from '../../engine';
import { lightFlames } from './flames';
import { stirRoom } from './motion';
import { type RoomKind, roomPicture } from './rooms';

/** Shows a room in an image of this size, with what moves in it. */
export function showRoom(image: Image, kind: RoomKind): void {
  const picture = roomPicture(kind, image.width, image.height);
  // What moves begins when a picture arrives, and the same one doesn't arrive again.
  if (picture === image.skin) return;
  stirRoom(image, kind);
  lightFlames(image, kind);
  image.skin = picture;
}
