import { ScreenInfo } from '../../core/host/ScreenInfo';
import { ServerTime } from '../../core/time/ServerTime';
import { Image, type Node } from '../../engine';
import { type RoomKind, roomPicture } from './rooms';
import { showRoom } from './showRoom';

const ROOM = /^res\/room\/([a-z]+)_(?:\d_)?\d+x\d+\.jpg$/;
const NEAR_ROOM = 'nearRoom';
const WIDTH = 900;
const DAY = 24 * 3600_000;
/** Where a window begins that has no room of its own. */
const TOP = 520;
/** Less isn't worth a picture. */
const LEAST = 100;

/** Things on the floor need so much room. Below a longer paper smaller ones stand at the lower edge. */
const THINGS = 540;

/** With so much free below the paper the room itself goes on, and whoever is at home stands in it. */
const WHOLE = { name: 'wholeRoom', free: 780 };
const HOSTS = { name: 'hosts', height: 780, casts: 3 };
/**
 * In the guild's hall the seat, the fires and the tables stand at the far wall, and are so high. The wall ends at this part of
 * the picture: below a longer paper it ends farther down, so that no paper cuts them. The longest hide them anyway.
 */
const FURNITURE = 240;
const WALL = 0.48;
const LONGEST = 2400;

/** Rooms that windows show below their paper are none of their parts. */
export const isRoomBelow = ({ name }: Node): boolean => name === NEAR_ROOM || name === WHOLE.name;

/**
 * Shows the room behind a window also below its paper, down to the lower edge of the screen. So many points of it are
 * `free`; `first` is what stands farthest back in the window.
 */
export function showRoomBelow(first: Node, room: Image | undefined, free: number): Image | undefined {
  const [, kind] = ROOM.exec(room?.skin ?? '') ?? [];
  if (free >= WHOLE.free && room && kind) return showWholeRoom(room, kind as RoomKind, free);
  return showNearRoom(first, room, free, (kind ?? 'yard') as RoomKind);
}

/** One picture in place of the layout's own: what stands in a room is there only once. */
function showWholeRoom(room: Image, kind: RoomKind, free: number): Image | undefined {
  const { parent } = room;
  if (!parent) return undefined;
  const whole = ownImage(parent, WHOLE.name, parent.getChildIndex(room) + 1);
  const { y } = room.localToGlobal({ x: 0, y: 0 });
  const shown = ScreenInfo.height - y;
  const lower = (shown - free + FURNITURE) / WALL;
  const isLower = kind === 'guild' && lower <= LONGEST;
  whole.pos(room.x, room.y).size(WIDTH, isLower ? Math.max(shown, lower) : shown);
  showRoom(whole, kind);
  const hosts = ownImage(whole, HOSTS.name, whole.numChildren);
  hosts.size(WIDTH, HOSTS.height).pos(0, shown - HOSTS.height);
  // Others are at home each day.
  const cast = (Math.floor(ServerTime.GetServerTimeZero() / DAY) % HOSTS.casts) + 1;
  hosts.skin = `res/room/hosts_${kind}_${cast}.png`;
  return whole;
}

/** The near end of a room, from where the layout's picture ends. */
function showNearRoom(first: Node, room: Image | undefined, free: number, kind: RoomKind): Image | undefined {
  const { parent } = first;
  const top = room?.localToGlobal({ x: 0, y: room.height }).y ?? TOP;
  const height = Math.max(LEAST, ScreenInfo.height - top);
  if (!parent || top >= ScreenInfo.height) return undefined;
  const near = ownImage(parent, NEAR_ROOM, parent.getChildIndex(first));
  const { x, y } = parent.globalToLocal({ x: 0, y: ScreenInfo.height - height });
  near.size(WIDTH, height).pos(x, y);
  near.skin = roomPicture(`${free < THINGS ? 'edge' : 'near'}_${kind}`, WIDTH, height);
  return near;
}

/** The image of this name, which is made at its first use. */
function ownImage(parent: Node, name: string, index: number): Image {
  const known = parent.getChildByName(name);
  const image = known instanceof Image ? known : parent.addChildAt(new Image(), index);
  image.name = name;
  image.visible = true;
  return image;
}
