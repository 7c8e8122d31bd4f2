/*
 * Answers the requests of guild members about donations, activity, red packets and the guild
 * warehouse. A handler checks the request, takes the price where there is one, changes the state
 * and then sends the reply, so a refusal comes before anything is spent. Donations and stock
 * belong to the guild and are shared by its members, the marks of the day come from `guildDayOf`,
 * and packets and contribution are kept per player. A donation raises the guild's experience and
 * also the two counters that open the chests.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { TipEnum } from '../../src/proto';
import type { ArmyRedbag } from '../../src/proto/gen/types';
import { give, take } from './bag';
import { travellerById } from './crowd';
import type { GameServer } from './GameServer';
import { addLog, type Guild, guildDayOf, guildOf, Log, nextExperience, onMember } from './guilds';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import { looksOf } from './role';

/** Open, not open yet, nobody there, over. */
const ACTIVITY_STATES = [1, 1, 1, 2, 3];
/**
 * Guild experience by the type of donation; a type that is not listed still counts as a donation
 * but brings 0.
 */
const EXPERIENCE: Readonly<Record<number, number>> = { 6: 60, 7: 150, 8: 400 };
/** Kind, total, shares, how many are gone, and whether the player comes too late. */
const PACKETS: readonly (readonly [kind: number, total: number, shares: number, gone: number])[] = [
  [3, 188, 8, 3],
  [9, 520, 10, 6],
  [1, 66, 5, 5],
  [5, 128, 6, 2],
  [6, 99, 6, 6],
];
const FIRST_STOCK = '111_3001201_36,111_3001203_12,111_3001212_90,111_3001302_30,111_3001205_20,111_3001218_7';

/** What members give to their guild and get from it: donations, activity, red packets and the warehouse. */
export function guildGifts(server: GameServer): void {
  // Keyed by the guild object itself, so its members share one stock, and the entry can go when
  // the guild does.
  const stocks = new WeakMap<Guild, Map<number, number>>();
  const stockOf = (own: Guild): Map<number, number> => {
    // The first access fills the stock. It has to be stored right away, or each call would start
    // again from the first stock and forget what was handed in.
    const stock = stocks.get(own) ?? new Map(parseThings(FIRST_STOCK).map(({ id, num }) => [id, num]));
    stocks.set(own, stock);
    return stock;
  };
  // A running total of what the warehouse has paid out to this player; it is shown with the stock.
  const givenOf = perPlayer(() => ({ contribution: 0 }));

  // ---- donations and activity ----

  /** Adds a gift with its experience; the guild may rise. */
  const donate = (own: Guild, deed: string, name: string, experience: number): void => {
    own.donations++;
    own.experience += experience;
    addLog(server, own, Log.donated, name, deed);
    // A missing or zero threshold means no rise, and the experience just goes on adding up.
    const needed = nextExperience(server, own);
    if (!needed || own.experience < needed) return;
    // What is left over counts towards the next level: with 90 held, 60 given and 100 needed, 50
    // remain. One gift raises the guild by one level at most, even if the rest would be enough for
    // another.
    own.experience -= needed;
    own.level++;
    addLog(server, own, Log.level, String(own.level));
  };

  onMember(server, 2581, (player, own) => player.send(2581, { todayDonate: own.donations }));

  onMember(server, 2574, (player, own, { type }) => {
    const day = guildDayOf(player);
    const deed = server.row('jtcaozuo', type);
    // `day.donation` holds the type given today, so one donation of any type blocks the others
    // until the record of the day changes.
    if (day.donation || !deed?.reward) return;
    // Payment is the last check. Everything below may rely on it, and nothing has been recorded
    // yet when it fails.
    if (!take(player, parseThings(deed.cost ?? ''))) {
      player.send(1005, { type: TipEnum.FLOWORD, content: '钱袋不够，心意先记着。' });
      return;
    }
    // The first entry of `weiwang` also counts for the day's prestige, which opens the chests of
    // 2566; the thing itself is handed out with the reward below.
    const [prestige] = parseThings(deed.weiwang ?? '');
    day.donation = type;
    day.prestige += prestige?.num ?? 0;
    give(player, parseThings(`${deed.reward},${deed.weiwang}`));
    donate(own, deed.name ?? '', player.name, EXPERIENCE[type] ?? 0);
    // Sent after `donate`, so that level, experience and threshold already include a rise.
    player.send(2574, {
      todayDonateType: type,
      todayDonate: own.donations,
      todayWeiWang: day.prestige,
      curExp: own.experience,
      nextExp: nextExperience(server, own),
      armyLv: own.level,
    });
  });

  onMember(server, 2575, (player, own, { targetId }) => {
    const { donationChests } = guildDayOf(player);
    const chest = server.row('juanxian', targetId);
    // Measured by the donations of the whole guild, so a member may open a chest without having
    // given anything himself.
    if (!chest || donationChests.includes(targetId) || Number(chest.renshu) > own.donations) return;
    // This is the array of the day's record, not a copy: the push is what keeps the chest from
    // being opened twice.
    donationChests.push(targetId);
    give(player, parseThings(chest.jiangli ?? ''));
    player.send(2575, { todayReceivedDonat: donationChests });
  });

  onMember(server, 2566, (player, _own, { targetId }) => {
    const { prestige, prestigeChests } = guildDayOf(player);
    const chest = server.row('weiwang', targetId);
    // Here the player's own prestige of the day counts, unlike the chests for donations.
    if (!chest || prestigeChests.includes(targetId) || Number(chest.weiWang) > prestige) return;
    prestigeChests.push(targetId);
    give(player, parseThings(chest.reward ?? ''));
    player.send(2566, { todayReceivedReward: prestigeChests });
  });

  onMember(server, 2580, (player, own) => {
    // The counts are made up from the size of the guild and stay between 0 and 16: 20 members give
    // 40 % 17 = 6 for the first activity and 60 % 17 = 9 for the second. Activities beyond the
    // listed states get state 1.
    const state = server.idsOf('jtwanfa').map((id, index) => ({
      id,
      state: ACTIVITY_STATES[index] ?? 1,
      cnt: (own.members.length * (index + 2)) % 17,
    }));
    player.send(2580, { weiwang: guildDayOf(player).prestige, todayWeiWang: 0, state });
  });

  // ---- red packets ----

  const packetsOf = perPlayer((player): { packets: ArmyRedbag[]; hasExtra: boolean; experience: number } => {
    const members = guildOf(server, player.rid)?.members ?? [];
    const others = members.flatMap(({ rid }) => travellerById(server, rid) ?? []);
    if (others.length < 12) return { packets: [], hasExtra: false, experience: 0 };
    const packets = PACKETS.map(([confId, total, maxCnt, gone], index): ArmyRedbag => {
      // Cannot run past the end: the greatest index is 4 * 2 = 8, and at least 12 travellers are
      // there.
      const giver = others[index * 2]!;
      // Those who have already taken a share, as many as `gone` says. Their amounts lie between
      // half and one and a half times the average share, at least 1: the first taker of the first
      // packet gets 188 / 8 * 0.5 = 11.75, rounded down to 11.
      const infos = others.slice(1, gone + 1).map(({ rid, name, modelId }, place) => ({
        rid,
        name,
        avatar: modelId,
        headBox: 101 + (place % 6),
        ts: server.seconds() - 600 + place * 40,
        cnt: Math.max(1, Math.floor((total / maxCnt) * (0.5 + ((place * 3 + index) % 7) / 6))),
      }));
      // Ids start at 1 and follow the order of the table. Packets whose shares are all gone, here
      // the third and the fifth, are unavailable from the start.
      return {
        id: index + 1,
        name: giver.name,
        avatar: giver.modelId,
        headBox: 102,
        confId,
        total,
        maxCnt,
        leftCnt: maxCnt - gone,
        unavailable: gone === maxCnt,
        expireTime: 0,
        lv: 1,
        failType: 0,
        infos,
      };
    });
    return { packets, hasExtra: true, experience: 30 };
  });

  const showIcon = (player: Player): void => {
    // Counts what this player can still open; at zero the icon is removed instead of being shown
    // with a 0.
    const cnt = packetsOf(player).packets.filter(({ unavailable }) => !unavailable).length;
    player.send(1010, { updateIcon: [{ id: SysId.FACTION_REDB, cnt, leftTime: 0 }] });
    if (cnt > 0) player.send(1012, { updateIcon: { id: SysId.FACT_REABAD, cnt, leftTime: 0 }, delIconId: 0 });
    else player.send(1012, { delIconId: SysId.FACT_REABAD });
  };
  server.afterLogin((player) => {
    if (guildOf(server, player.rid)) showIcon(player);
  });

  onMember(server, 2582, (player) => {
    const { packets, hasExtra, experience } = packetsOf(player);
    player.send(2582, { redbags: packets, lv: 1, exp: experience, hasExtraReward: hasExtra });
  });

  onMember(server, 2583, (player, _own, { id }) => {
    const state = packetsOf(player);
    const packet = state.packets.find((other) => other.id === id);
    if (!packet || packet.unavailable || !packet.leftCnt) return;
    // A fifth more than the average share, rounded up: 520 / 10 * 1.2 = 62.4 becomes 63.
    const cnt = Math.ceil((packet.total / packet.maxCnt) * 1.2);
    const { head, frame } = looksOf(player);
    packet.infos.push({ rid: player.rid, name: player.name, avatar: head, headBox: frame, ts: server.seconds(), cnt });
    packet.leftCnt--;
    // Means that this player is done with the packet, even if shares are left. Without it he could
    // take one share after another.
    packet.unavailable = true;
    state.experience += 10;
    // `set` gets the new balance and not the difference, hence the sum.
    player.set([AttrId.YuanBao, player.get(AttrId.YuanBao) + cnt]);
    player.send(2583, { id, redbag: packet, lv: 1, exp: state.experience });
    // Has to come after the packet is marked, as the icon counts the packets that are still
    // available.
    showIcon(player);
  });

  onMember(server, 2584, (player) => {
    const state = packetsOf(player);
    if (!state.hasExtra) return;
    // The extra reward is there once; the flag falls before the thing is given.
    state.hasExtra = false;
    give(player, parseThings('111_3001614_1'));
    player.send(2584, { hasExtraReward: false });
  });

  onMember(server, 2585, (player) => {
    // The last one in the list counts as the newest. At first that is the fourth, since the fifth
    // has no shares left.
    const newest = packetsOf(player).packets.findLast(({ unavailable }) => !unavailable);
    if (newest) player.send(2585, { newRedbag: newest });
  });

  onMember(server, 2590, (player) => {
    player.send(2590, { triggeredRedBagId: packetsOf(player).packets.map(({ confId }) => confId) });
  });

  // ---- the warehouse ----

  onMember(server, 2594, (player, _own, { type }) => guildDayOf(player).hasSeenNotes.add(type));

  const sendWarehouse = (player: Player, own: Guild): void => {
    // The same form as the first stock: type, id and number joined by underscores, entries by
    // commas.
    const itemStr = [...stockOf(own)].map(([id, num]) => `${AttrId.Tool}_${id}_${num}`).join(',');
    player.send(2595, { itemStr, totalGongXian: givenOf(player).contribution });
  };
  onMember(server, 2595, sendWarehouse);

  const capacityOf = (own: Guild, itemId: number): number => {
    // `limit` is a list of guild level and capacity. With `1_50,3_100,5_200` a guild of level 4
    // may hold 100, because the last pair that it reaches wins; the pairs must therefore be in
    // rising order. An empty or missing list gives 0, so nothing is accepted.
    const limits = (server.row('legion_warehouse', itemId)?.limit ?? '').split(',').map((pair) => pair.split('_'));
    return Number(limits.findLast(([level]) => Number(level) <= own.level)?.[1] ?? 0);
  };

  onMember(server, 2596, (player, own, { type, itemId, num }) => {
    const stock = stockOf(own);
    const held = stock.get(itemId) ?? 0;
    const [gain] = parseThings(server.row('legion_warehouse', itemId)?.get ?? '');
    // The item needs a price in the table, and the whole number must fit: with 36 held and room
    // for 50, 15 are refused rather than cut down to 14.
    if (type !== AttrId.Tool || !gain || num < 1 || held + num > capacityOf(own, itemId)) return;
    if (!take(player, [{ type, id: itemId, num }])) return;
    stock.set(itemId, held + num);
    givenOf(player).contribution += gain.num * num;
    // The price is per piece: 3 pieces at 5 each bring 15, both here and in the total above.
    give(player, [{ ...gain, num: gain.num * num }]);
    addLog(server, own, Log.goods, player.name, server.row('item', itemId)?.name ?? '', String(num));
    player.send(2596, {});
    sendWarehouse(player, own);
  });
}
