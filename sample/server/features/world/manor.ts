/*
 * Pays players for the cities of their guild and manages the offices that depend on those cities.
 * For each player it remembers since when which income runs; full hours are worked out when
 * somebody looks, not by a timer. Whenever the income changes, what the old one brought is first
 * moved into `goods`, then counting begins anew. Changes of a city or of the capital lead to this
 * for members of both guilds, also those who are away. The sects held decide the leader's office,
 * which in turn limits the offices he can give.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import type { JHGZShortInfo, MemberShortInfo } from '../../../../src/proto/gen/types';
import { keepDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { CAPITAL, holderOfCapital, onCapitalChange } from '../../kits/cities/capital';
import { changeCity, citiesHeldBy, citiesOf, onCityChange } from '../../kits/cities/jianghu';
import { hasOffice, holdersOf, Office, privilegeIn, sectsOf } from '../../kits/cities/offices';
import { effectsOf } from '../../state/attributes';
import { give } from '../../state/bag';
import { Gathered } from '../../state/Gathered';
import { gives, grown } from '../../state/heroes';
import { parseThings, type Thing } from '../../state/items';
import { type Guild, guildOf, leaderOf, mayUse, memberOf, onMember, withGuild } from '../../state/people/guilds';
import { personOf, reach, relieve } from '../../state/people/people';
import { POWERS_SEASON, seasonOf } from '../../state/season';
import { tellGivenUp } from './citywar/warNews';

const HOUR = 60 * 60;
/** The cities have worked so long when somebody looks first. */
const FIRST_HOURS = 9;
const MOST_HOURS = 24;
const Right = { giveUp: 10, appoint: 16 };
const LEADER = '1';

/** The guild's cities: what they bring, and the offices that come with them. */
export function manor(server: GameServer): void {
  /** What the player's cities bring now, as their table says it. */
  const incomeOf = (player: Player): string => {
    // An empty income brings nothing and uses up none of the hours that may be kept.
    if (seasonOf(player) === POWERS_SEASON) return '';
    const column = seasonOf(player) === 1 ? 'lingdisy1' : 'lingdisy';
    const own = guildOf(server, player.rid);
    const held = citiesHeldBy(server, player.rid).map(({ id }) => id);
    // The capital is added by hand. Cities without a row or without an entry in the column drop
    // out, so no empty entries get into the list.
    if (own && own === holderOfCapital(server)) held.push(CAPITAL);
    return held.flatMap((id) => server.row('lingdi', id)?.[column] || []).join(',');
  };
  // Made when the player is first looked at, with the income of that moment and a start nine hours
  // back.
  const collected = perPlayer((player) => ({
    at: server.seconds() - FIRST_HOURS * HOUR,
    income: incomeOf(player),
    goods: new Gathered(),
    /** Of so many hours the goods have been kept already. */
    kept: 0,
  }));
  type Collected = ReturnType<typeof collected>;
  // Full hours since `at`, but no more than 24 together with those kept earlier. With 20 kept and
  // 20 more gone by, this gives min(4, 20) = 4.
  const hoursOf = ({ at, kept }: Collected) => Math.min(MOST_HOURS - kept, Math.floor((server.seconds() - at) / HOUR));

  /** What full hours have brought since then. */
  const yields = (player: Player): Thing[] => {
    const own = collected(player);
    const hours = hoursOf(own);
    // The per cent are read out of the privilege's text: "5%" there makes 5.
    const purse = hasOffice(player, Office.purse) ? Number(/(\d+)%/.exec(privilegeIn(server, Office.purse))?.[1]) : 0;
    return own.income.split(',').flatMap((entry) => {
      // An entry with a fourth field pays its number every hour; any other names the amount for a
      // whole day. After 6 hours a number of 4 has become 4 * 6 / 24 = 1.
      const share = entry.split('_').length > 3 ? hours : hours / MOST_HOURS;
      return parseThings(entry).map((thing) => {
        const more = thing.type === AttrId.TongBi ? 1 + purse / 100 : 1;
        return { ...thing, num: thing.num * share * more };
      });
    });
  };
  /** What is left of an hour counts on. */
  const beginAnew = (player: Player): void => {
    const own = collected(player);
    // After 2 hours and 10 minutes the new start lies 600 seconds back, so the ten minutes aren't
    // lost.
    own.at = server.seconds() - ((server.seconds() - own.at) % HOUR);
  };
  /** Cities come and go; what they have brought stays. */
  const keepYields = (player: Player): void => {
    const own = collected(player);
    const income = incomeOf(player);
    // Nothing to settle, so this may be called at every look.
    if (income === own.income) return;
    // The order matters: yields needs the old income, the old start and the old `kept`, so these
    // change only afterwards.
    own.goods.add(yields(player));
    // Hours without any city don't count against the 24.
    if (own.income) own.kept += hoursOf(own);
    own.income = income;
    beginAnew(player);
  };
  withGuild(server, keepYields);
  const waiting = (player: Player): Thing[] => {
    // The income depends on the season as well as on cities, so it is compared again here and not
    // only when a city changes hands.
    keepYields(player);
    return collected(player).goods.whole(yields(player));
  };

  const written = (things: readonly Thing[]) => things.map(({ type, id, num }) => `${type}_${id}_${num}`).join(',');

  // Without a guild the dot stays off, even if goods are left.
  keepDot(server, SysId.LING_DI, (player) => Number(waiting(player).length > 0 && !!guildOf(server, player.rid)));

  onMember(server, 2588, (player) => {
    const cityIds = citiesHeldBy(server, player.rid).map(({ id }) => id);
    player.send(2588, { rewards: written(waiting(player)), cityIds });
  });

  onMember(server, 2589, (player) => {
    keepYields(player);
    const things = collected(player).goods.take(yields(player));
    if (things.length === 0) return;
    // Whoever has collected may gather for another 24 hours.
    collected(player).kept = 0;
    beginAnew(player);
    give(player, things);
    player.send(2589, { rewards: '' });
  });

  onMember(server, 1525, (player, own, { cityId }) => {
    // Both must hold: the city is his guild's, and his position has the right. Otherwise nothing
    // is sent.
    if (citiesOf(server).get(cityId)?.holder !== own || !mayUse(player, own, Right.giveUp)) return;
    tellGivenUp(player, cityId);
    // This also settles the members' income, through onCityChange below.
    changeCity(server, cityId, { holder: undefined });
    player.send(1525, { cityId });
  });

  // ---- offices ----

  const record = (rid: string): MemberShortInfo | undefined => {
    const person = personOf(server, rid);
    if (!person) return undefined;
    const { name, level: lv, power: zl, head: avatar, frame: headBox, quality, awaySince: offlineTime } = person;
    return { rid, name, lv, zl, avatar, headBox, quality, offlineTime, position: 0, huoyue: 0 };
  };

  /** The highest that the number of cities allows; a guild with any city has the first. */
  const leaderOffice = (own: Guild): number => {
    const leaders = server.idsOf('guanzhibiao').filter((id) => server.row('guanzhibiao', id)?.leixing === LEADER);
    // Relies on the rows standing in rising order of what they ask. If they asked for 1, 3 and 6
    // sects, a guild with four would get the second. 0 means no office.
    return leaders.findLast((id) => Number(server.row('guanzhibiao', id)?.tiaojian1) <= sectsOf(server, own)) ?? 0;
  };

  // The leader's office strengthens everybody.
  gives(server, (player) => {
    const own = guildOf(server, player.rid);
    const text = own ? privilegeIn(server, leaderOffice(own)) : '';
    return text ? effectsOf(server, text.replace('全员', '')) : [];
  });
  // Also for those who are away: they come back to what their cities have brought, and to what their office gives now.
  const changeHands = (before: Guild | undefined, now: Guild | undefined): void => {
    if (now === before) return;
    // Members of the old guild keep what was earned so far, those of the new one begin to earn.
    for (const { rid } of [before, now].flatMap((guild) => guild?.members ?? [])) {
      const player = personOf(server, rid)?.player;
      if (!player) continue;
      keepYields(player);
      grown(player);
    }
  };
  onCityChange(server, (_, change, before) => {
    // Asks for the key, not its value: `holder: undefined` means that the city was lost and has to
    // be passed on.
    if ('holder' in change) changeHands(before, change.holder);
  });
  onCapitalChange(server, changeHands);

  const infos = (own: Guild): JHGZShortInfo[] => {
    const all = new Map([[leaderOffice(own), leaderOf(own)?.rid ?? ''], ...holdersOf(own)]);
    // Leaves out the leader when his guild has no office for him yet.
    return [...all].filter(([pos]) => pos > 0).map(([pos, rid]) => withInfo(pos, record(rid)));
  };

  const withInfo = (pos: number, info: MemberShortInfo | undefined): JHGZShortInfo => (info ? { pos, info } : { pos });

  onMember(server, 2591, (player, own) => {
    player.send(2591, { infos: infos(own), activeLeaderId: leaderOffice(own), teQuanActive: sectsOf(server, own) > 0 });
  });

  onMember(server, 2592, (player, own) => {
    const taken = new Set([leaderOf(own)?.rid, ...holdersOf(own).values()]);
    const free = own.members.filter(({ rid }) => !taken.has(rid));
    player.send(2592, { infos: free.flatMap(({ rid }) => record(rid) ?? []) });
  });

  onMember(server, 2593, (player, own, { rid, pos }) => {
    const row = server.row('guanzhibiao', pos);
    if (!row || row.leixing === LEADER || !mayUse(player, own, Right.appoint)) return;
    // `tiaojian2` is the leader's office that this one requires. An empty `rid` passes, because it
    // clears the office.
    if (Number(row.tiaojian2) > leaderOffice(own) || (rid && !memberOf(own, rid))) return;
    // The list of those who are free may be older than somebody's new office.
    if (rid && (rid === leaderOf(own)?.rid || [...holdersOf(own)].some(([at, held]) => held === rid && at !== pos))) {
      tell(player, '他手上已经有一份差了，一人一职。');
      return;
    }
    const before = holdersOf(own).get(pos) ?? '';
    if (rid) holdersOf(own).set(pos, rid);
    else holdersOf(own).delete(pos);
    // Naming the same person again tells neither him nor a predecessor, but the answer below still
    // goes out.
    if (rid !== before) {
      relieve(server, before, own.name, row.guanzhi);
      reach(server, rid, { player: (other) => tell(other, `帮里请你当${row.guanzhi}，先去灶上添双筷子。`) });
    }
    // For an office that has been cleared only `pos` is sent, without `info`.
    const answer = { ...withInfo(pos, rid ? record(rid) : undefined), teQuanActive: sectsOf(server, own) > 0 };
    for (const member of server.online) if (guildOf(server, member.rid) === own) member.send(2593, answer);
  });
}
