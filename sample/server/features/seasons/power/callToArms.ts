import { AttrId } from '../../../../../src/defs/GameEnum';
import type { CallInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { keptWith, type Player, tell } from '../../../core/Player';
import { onCityChange } from '../../../kits/cities/jianghu';
import { powerAt, standTogether } from '../../../kits/cities/lands';
import { onSeasonMap } from '../../../kits/cities/onSeasonMap';
import {
  callRest,
  membersOf,
  officeOf,
  type Power,
  playersOf,
  powerOf,
  powerOfGuild,
  powersOf,
  restOf,
} from '../../../kits/cities/powers';
import { warsOf } from '../../../kits/wars/listWars';
import { take } from '../../../state/bag';
import { seasonDay } from '../../../state/season';

/** Rows of table `s2jianghuconst`: the price of a call, and the first day of the season with calls. */
const PRICE = 37;
const FIRST_DAY = 38;
const LASTS = 10 * 60;
const SECOND = 1000;
/** Who has called rests so long. */
const REST = 5 * 60;
/** Members of the road who follow a call, one after another. */
const FOLLOWERS = 3;
const COMES_AFTER = 4_000;

/** An officer calls his power to the war over a city. */
export function callToArms(server: GameServer): void {
  const kept = keptWith(
    (power: Power) => power,
    () => ({ calls: [] as CallInfo[] }),
  );
  const callsOf = (power: Power) => kept(power).calls.filter((call) => call.callEndTime > server.seconds());

  /** They fight on the side of whoever called them. */
  const follow = (player: Player, power: Power, cityId: number) => {
    const come = () => {
      const war = warsOf(server).find(({ place, watchers }) => place === cityId && watchers.has(player));
      const attacks = war?.kind.attacks(player, war);
      const awake = membersOf(server, power).filter(({ awaySince }) => !awaySince);
      if (typeof attacks === 'boolean') war?.bring(awake, attacks);
    };
    for (let follower = 1; follower <= FOLLOWERS; follower++) setTimeout(come, follower * COMES_AFTER).unref();
  };

  const tellCount = (power: Power) => {
    for (const member of playersOf(server, power)) member.send(4808, { callNum: callsOf(power).length });
  };

  /** All of the power hear it, but for whoever calls. */
  const call = (power: Power, cityId: number, who: string, caller?: Player) => {
    const cityName = server.row('s2lingdi', cityId)?.name ?? '';
    const ball = { cityId, cityName, who, callEndTime: server.seconds() + LASTS };
    kept(power).calls = [...callsOf(power).filter((other) => other.cityId !== cityId), ball];
    tellCount(power);
    setTimeout(tellCount, (LASTS + 1) * SECOND, power).unref();
    for (const member of playersOf(server, power)) if (member !== caller) member.send(4811, { ball });
  };

  /** Its war is over. */
  const endCalls = (cityId: number) => {
    for (const power of powersOf(server)) {
      const before = callsOf(power);
      const calls = before.filter((other) => other.cityId !== cityId);
      if (calls.length === before.length) continue;
      kept(power).calls = calls;
      tellCount(power);
      // The latest one may still be on the screens.
      const latest = before.at(-1);
      if (latest?.cityId !== cityId) continue;
      for (const member of playersOf(server, power)) member.send(4811, { ball: { ...latest, callEndTime: 0 } });
    }
  };

  // Whoever of the power is awake calls when one of its cities is attacked.
  onCityChange(server, (cityId, { inFight, declaredBy }) => {
    if (inFight === false) endCalls(cityId);
    const owner = powerAt(server, cityId);
    // Guilds of one power may fight each other on the other map.
    if (!inFight || standTogether(server, owner, powerOfGuild(server, declaredBy))) return;
    const power = powersOf(server).find(({ id }) => id === owner);
    const awake = power && membersOf(server, power).find((person) => !person.player && !person.awaySince);
    if (awake) call(power, cityId, awake.name);
  });

  onSeasonMap(server, (player) => {
    const power = powerOf(player);
    return { callNum: power ? callsOf(power).length : 0 };
  });

  server.on(4808, (player, { cityId }) => {
    const power = powerOf(player);
    const office = power && server.row('s2_position', officeOf(server, power, player.rid));
    const isCity = server.row('s2lingdi', cityId) !== undefined;
    const price = Number(server.row('s2jianghuconst', PRICE)?.args);
    const isTime = seasonDay(player) >= Number(server.row('s2jianghuconst', FIRST_DAY)?.args);
    if (!power || office?.haozl !== '1' || !isCity) return;
    if (!isTime) {
      tell(player, '人还没到齐，过两天再喊。');
      return;
    }
    if (callRest(player) > 0) {
      tell(player, '嗓子还哑着，过会儿再喊。');
      return;
    }
    if (!take(player, [{ type: AttrId.YuanBao, id: 0, num: price }])) return;
    restOf(player).until = server.seconds() + REST;
    player.send(4809, { cityId, callCd: REST });
    call(power, cityId, player.name, player);
    follow(player, power, cityId);
  });

  server.on(4810, (player) => {
    const power = powerOf(player);
    player.send(4810, { callList: power ? callsOf(power) : [] });
  });
}
