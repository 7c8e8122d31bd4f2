import { today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { keptWith } from '../../core/Player';
import { merge, times } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import type { Power } from './powers';

/** What has gathered in a power's stores, and what comes in every day. */
const FIRST =
  '106_0_900000,105_0_600,111_3001602_24,111_3001409_12,111_3001512_60,111_3002027_80,111_3000020_40,111_3001601_30';
const DAILY = '106_0_300000,105_0_200,111_3001602_8,111_3001512_20,111_3002027_30';

export interface Store {
  pool: Thing[];
  day: number;
  /** What each member has got today. */
  received: Map<string, Thing[]>;
}

export const isSame = (a: Thing, b: Thing) => a.type === b.type && a.id === b.id;

const kept = keptWith(
  (power: Power) => power,
  (): Store => ({ pool: parseThings(FIRST), day: 0, received: new Map() }),
);

export function storeOn(power: Power, now: number): Store {
  const store = kept(power);
  if (store.day === now) return store;
  const days = store.day > 0 ? now - store.day : 0;
  const pool = merge([...store.pool, ...times(parseThings(DAILY), days)]);
  return Object.assign(store, { pool, day: now, received: new Map() });
}

/** What its people have won for all comes into a power's stores. */
export function fillStores(server: GameServer, power: Power, things: readonly Thing[]): void {
  const store = storeOn(power, today(server));
  store.pool = merge([...store.pool, ...things]);
}
