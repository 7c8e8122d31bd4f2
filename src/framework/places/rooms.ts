import { ServerTime } from '../../core/time/ServerTime';
import { loader } from '../../engine';
import { placeHeight } from './placeHeight';

export type RoomKind =
  | 'seats'
  | 'fame'
  | 'guild'
  | 'counting'
  | 'kitchen'
  | 'smithy'
  | 'post'
  | 'inn'
  | 'library'
  | 'garden'
  | 'oath'
  | 'yard'
  | 'terrace'
  | 'town'
  | 'fronts'
  | 'camp'
  | 'highway'
  | 'capital';

/** Numbers of the pictures at an hour of the day. */
const DUSK = 1;
const NIGHT = 2;
const DAY = 3;
const HOUR = 3600_000;

/** What the sky over the server's world looks like now. */
function skyNow(): number {
  const hour = (ServerTime.GetServerTime() - ServerTime.GetServerTimeZero()) / HOUR;
  if (hour < 5 || hour >= 20) return NIGHT;
  return hour < 7 || hour >= 17 ? DUSK : DAY;
}

/** Rooms are large: the latest stay at hand, older ones are given back as soon as no window shows them. */
const KEPT = 4;
const latest = new Set<string>();

function keep(picture: string): void {
  latest.delete(picture);
  latest.add(picture);
  const [oldest = ''] = latest;
  if (latest.size <= KEPT) return;
  latest.delete(oldest);
  loader.release(oldest);
}

/** The picture of a room, or of its near end, for its box and for the hour of the server. */
export function roomPicture(kind: RoomKind | `${'near' | 'edge'}_${RoomKind}`, width: number, height: number): string {
  const picture = `res/room/${kind}_${skyNow()}_${Math.round(width)}x${placeHeight(height)}.jpg`;
  keep(picture);
  return picture;
}
