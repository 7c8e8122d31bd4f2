import { AttrId } from '../../../../src/defs/GameEnum';
import type { HouseInfo } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { type Pairs, Share } from '../../state/attributes';
import { perPowersSeason } from '../../state/season';

/** What buildings raise, by the words that say so: shares in percent, and points of speed. */
const GIFTS = [
  ['气血', Share.health],
  ['攻击', Share.attack],
  ['防御', Share.defence],
  ['速度', AttrId.speed],
] as const;
/** Speed counts for so much less. */
const SPEED_SHARE = 0.2;

export interface Building extends HouseInfo {
  id: number;
  lv: number;
  exp: number;
}

/** What stands in cities stands for a season. */
const cities = perPowersSeason(() => new Map<string, Building[]>());

/** The buildings of a city on one of the two maps. People of the road have begun some of them. */
export function buildingsOf(server: GameServer, season: number, cityId: number): Building[] {
  const all = cities(server);
  const key = `${season}_${cityId}`;
  const known = all.get(key);
  if (known) return known;
  const made = cityId % 2 === 0 ? [{ id: 1, lv: 1, exp: (cityId * 10) % 90 }] : [];
  all.set(key, made);
  return made;
}

/** What the buildings of a city add to everybody who defends it on one of the two maps. */
export function builtIn(server: GameServer, season: number, cityId: number): Pairs {
  return buildingsOf(server, season, cityId).map(({ id, lv }) => {
    const { jianshexg = '', xgms = '' } = server.row('jianshexiaoguo', id) ?? {};
    const amount = jianshexg.split(',').find((one) => Number(one.split('_')[0]) === lv);
    return [GIFTS.find(([word]) => xgms.includes(word))?.[1] ?? 0, Number(amount?.split('_')[1] ?? 0)];
  });
}

/** How much stronger the city's own people are for it. A war over a city counts on both maps. */
export function wallsOf(server: GameServer, cityId: number): number {
  const formOn = (season: number) => {
    const percent = builtIn(server, season, cityId).map(([gift, by]) => by * (gift === AttrId.speed ? SPEED_SHARE : 1));
    return 1 + percent.reduce((sum, one) => sum + one, 0) / 3 / 100;
  };
  return Math.max(formOn(1), formOn(2));
}
