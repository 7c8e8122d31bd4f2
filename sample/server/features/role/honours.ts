import { AttrId } from '../../../../src/defs/GameEnum';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { citiesHeldBy } from '../../kits/cities/jianghu';
import { citiesOfPower } from '../../kits/cities/lands';
import { powerOf } from '../../kits/cities/powers';
import { onDeed } from '../../kits/events/deeds';
import { countOf } from '../../state/bag';
import { companyOf } from '../../state/heroes';
import { atDawn } from '../../state/newDay';
import { circleOf } from '../../state/people/circle';
import { guildOf } from '../../state/people/guilds';
import { everybody, personOfPlayer } from '../../state/people/people';
import { earn, type Look } from '../../state/role';
import { POWERS_SEASON, seasonOf } from '../../state/season';
import { passedStage } from '../../state/story';
import { clearedFloor } from '../../state/tower';

/** Stages after which three lamps burn, and all nine. */
const THREE_LAMPS = 3004;
const ALL_LAMPS = 8005;
const MYTHIC = '7';
/** The requests by which the pages with looks ask what somebody has. */
const LOOKED_AT: readonly number[] = [1026, 1028, 1040];

const escorted = perPlayer(() => ({ carts: 0 }));

const isFirst = (player: Player): boolean => {
  const power = Number(personOfPlayer(player).power);
  return everybody(player.server).every((other) => other.player === player || Number(other.power) < power);
};
const hasAllFish = (player: Player): boolean =>
  player.server.idsOf('fish').every((fish) => countOf(player, AttrId.Tool, fish) > 0);
const mythicHeroes = (player: Player): number =>
  companyOf(player).heroes.filter(({ sysId }) => player.server.row('xiake', sysId)?.pinzhi === MYTHIC).length;
/** The map of powers has other cities: there his power holds the second one. */
const holds = (city: number, ofPowers: number) => (player: Player) =>
  seasonOf(player) === POWERS_SEASON
    ? citiesOfPower(player.server, powerOf(player)).includes(ofPowers)
    : citiesHeldBy(player.server, player.rid).some(({ id }) => id === city);

/** What titles, head frames and badges ask for that no shop, journal, seat or season awards. */
export const EARNED: Readonly<Record<Look, Readonly<Record<number, (player: Player) => boolean>>>> = {
  titles: {
    9: (player) => passedStage(player) >= ALL_LAMPS,
    10: (player) => escorted(player).carts >= 100,
    11: hasAllFish,
    12: (player) => circleOf(player).friends.size >= 50,
    13: (player) => clearedFloor(player) >= (player.server.idsOf('wanans').at(-1) ?? 0),
    14: isFirst,
    15: (player) => mythicHeroes(player) >= 3,
  },
  frames: {
    108: holds(24, 20),
    109: holds(22, 19),
    110: holds(32, 18),
    111: (player) => (guildOf(player.server, player.rid)?.level ?? 0) >= 5,
    112: (player) => passedStage(player) >= ALL_LAMPS,
  },
  touxian: {
    2: (player) => player.level >= 30,
    3: (player) => passedStage(player) >= THREE_LAMPS,
    4: (player) => passedStage(player) >= ALL_LAMPS,
  },
};

/** Whoever has done what a title, a frame or a badge asks for finds it at the latest when he looks. */
export function honours(server: GameServer): void {
  onDeed(server, (player, deed, times) => {
    if (deed === 'escort') escorted(player).carts += times;
  });
  const award = (player: Player) => {
    for (const [kind, all] of Object.entries(EARNED)) {
      for (const [id, isDue] of Object.entries(all)) if (isDue(player)) earn(player, kind as Look, Number(id));
    }
  };
  server.afterLogin(award);
  atDawn(server, award);
  server.afterRequest((player, command) => {
    if (LOOKED_AT.includes(command)) award(player);
  });
}
