import { ScreenInfo } from '../../core/host/ScreenInfo';
import { ServerTime } from '../../core/time/ServerTime';
import { Image, type Node } from '../../engine';
import { type RoomKind, roomPicture } from './rooms';

const ROOM = /^res\/room\/([a-z]+)_(?:\d_)?\d+x\d+\.jpg$/;
export const NEAR_ROOM = 'nearRoom';
const WIDTH = 900;
const DAY = 24 * 3600_000;
/** Where a window begins that has no room of its own. */
const TOP = 520;
/** Less isn't worth a picture. */
const LEAST = 100;

/** Things on the floor need so much room. Below a longer paper smaller ones stand at the lower edge. */
const THINGS = 480;

/** Whoever is at home stands there when so much of the room is free below the paper. */
const HOSTS = { name: 'hosts', height: 780, free: 780, casts: 3 };

/**
 * Shows the near end of a room behind everything from `first` on, from where the room ends to the lower edge of the screen.
 * So many points of it are `free`, with no paper before them.
 */
export function showNearRoom(first: Node, room: Image | undefined, free: number): Image | undefined {
  const { parent } = first;
  const top = room?.localToGlobal({ x: 0, y: room.height }).y ?? TOP;
  const height = Math.max(LEAST, ScreenInfo.height - top);
  if (!parent || top >= ScreenInfo.height) return undefined;
  const old = parent.getChildByName(NEAR_ROOM);
  const near = old instanceof Image ? old : new Image();
  near.name = NEAR_ROOM;
  near.visible = true;
  if (!old) parent.addChildAt(near, parent.getChildIndex(first));
  const { x, y } = parent.globalToLocal({ x: 0, y: ScreenInfo.height - height });
  near.size(WIDTH, height).pos(x, y);
  const [, kind = 'yard'] = ROOM.exec(room?.skin ?? '') ?? [];
  near.skin = roomPicture(`${free < THINGS ? 'edge' : 'near'}_${kind as RoomKind}`, WIDTH, height);
  showHosts(near, kind, free);
  return near;
}

function showHosts(near: Image, kind: string, free: number): void {
  const known = near.getChildByName(HOSTS.name);
  const hosts = known instanceof Image ? known : near.addChild(new Image());
  hosts.name = HOSTS.name;
  hosts.visible = free >= HOSTS.free;
  hosts.size(WIDTH, HOSTS.height).pos(0, near.height - HOSTS.height);
  // Others are at home each day.
  const cast = (Math.floor(ServerTime.GetServerTimeZero() / DAY) % HOSTS.casts) + 1;
  if (hosts.visible) hosts.skin = `res/room/hosts_${kind}_${cast}.png`;
}
