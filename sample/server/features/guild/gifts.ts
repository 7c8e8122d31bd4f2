/*
 * Handles what members give to their guild and what comes back: a daily donation, chests, prestige
 * for activities and goods for the warehouse. Donations raise the guild's shared count and
 * experience, while the day's record of each member holds his prestige and the chests he has
 * opened. The chest requests and the list of what is left at the end of the day use the same two
 * filters, so a chest that has been opened isn't handed out again.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { TipEnum } from '../../../../src/proto';
import { perDay, tomorrow } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { leavesWithEach } from '../../kits/left';
import { give, take } from '../../state/bag';
import { parseThings } from '../../state/items';
import {
  addLog,
  capacityOf,
  type Guild,
  guildDayOf,
  guildOf,
  Log,
  membersHere,
  nextExperience,
  onMember,
  sendSummary,
} from '../../state/people/guilds';
import { personOf } from '../../state/people/people';
import { donationsOf } from './guildWorld';
import { GREAT_GIFT, givePacket } from './redPackets';

const OPEN = 1;
/** Who takes part in what goes on in the guild: the row of table `jtwanfa` by the request that does it. */
const ACTIVITIES: Readonly<Record<number, number>> = { 3917: 1, 5233: 2, 3704: 3, 3972: 4, 3973: 4, 3326: 5 };
/** What each of them adds to the day's prestige, once. */
const PRESTIGE = 20;
/**
 * By type of donation; a type that isn't listed still counts as a donation, but brings the guild
 * no experience.
 */
const EXPERIENCE: Readonly<Record<number, number>> = { 6: 60, 7: 150, 8: 400 };

/** What members give to their guild and get from it: donations, activity, red packets and the warehouse. */
export function guildGifts(server: GameServer): void {
  // Contribution that a player has earned today at the warehouse, held against the daily limit of
  // the guild's level.
  const givenOf = perDay(() => ({ contribution: 0 }));

  // ---- donations and activity ----

  /** Adds a gift with its experience; the guild may rise. */
  const donate = (own: Guild, deed: string, name: string, experience: number): void => {
    own.donations = donationsOf(server, own) + 1;
    for (const member of membersHere(server, own)) member.send(2581, { todayDonate: own.donations });
    own.experience += experience;
    addLog(server, own, Log.donated, name, deed);
    const needed = nextExperience(server, own);
    // Without a next level experience just adds up. Otherwise the surplus is kept: with 1000
    // needed and 1040 reached, the guild rises and starts from 40. One donation brings one level
    // at most.
    if (!needed || own.experience < needed) return;
    own.experience -= needed;
    own.level++;
    addLog(server, own, Log.level, String(own.level));
    // What members may practise, build and escort depends on it.
    for (const member of membersHere(server, own)) sendSummary(member);
  };

  onMember(server, 2581, (player, own) => player.send(2581, { todayDonate: donationsOf(server, own) }));

  onMember(server, 2574, (player, own, { type }) => {
    const day = guildDayOf(player);
    const deed = server.row('jtcaozuo', type);
    // One donation a day, and only of a type whose row has a reward.
    if (day.donation || !deed?.reward) return;
    if (!take(player, parseThings(deed.cost ?? ''))) {
      player.send(1005, { type: TipEnum.FLOWORD, content: '钱袋不够，心意先记着。' });
      return;
    }
    const [prestige] = parseThings(deed.weiwang ?? '');
    // This also opens the way to the shared chests that are handed out at the end of the day.
    day.donation = type;
    day.prestige += prestige?.num ?? 0;
    give(player, parseThings(`${deed.reward},${deed.weiwang}`));
    donate(own, deed.name ?? '', player.name, EXPERIENCE[type] ?? 0);
    if (type === GREAT_GIFT) givePacket(player, own, GREAT_GIFT);
    player.send(2574, {
      todayDonateType: type,
      todayDonate: own.donations,
      todayWeiWang: day.prestige,
      curExp: own.experience,
      nextExp: nextExperience(server, own),
      armyLv: own.level,
    });
  });

  /** Chests that are full and haven't been opened: of the guild's gifts, and of what the member has done. */
  const donationsLeft = (player: Player, own: Guild) =>
    server.idsOf('juanxian').filter((id) => {
      const needed = Number(server.row('juanxian', id)?.renshu);
      // This one check covers unknown ids, chests that aren't full and chests already opened, so
      // the handler needs no other.
      return needed <= donationsOf(server, own) && !guildDayOf(player).donationChests.includes(id);
    });
  const prestigeLeft = (player: Player) =>
    server.idsOf('weiwang').filter((id) => {
      const { prestige, prestigeChests } = guildDayOf(player);
      return Number(server.row('weiwang', id)?.weiWang) <= prestige && !prestigeChests.includes(id);
    });
  const donationChest = (id: number) => parseThings(server.row('juanxian', id)?.jiangli ?? '');
  const prestigeChest = (id: number) => parseThings(server.row('weiwang', id)?.reward ?? '');

  onMember(server, 2575, (player, own, { targetId }) => {
    if (!donationsLeft(player, own).includes(targetId)) return;
    const { donationChests } = guildDayOf(player);
    // The list is the one in the day's record, so adding the id marks the chest as opened before
    // its things are given.
    donationChests.push(targetId);
    give(player, donationChest(targetId));
    player.send(2575, { todayReceivedDonat: donationChests });
  });

  onMember(server, 2566, (player, _own, { targetId }) => {
    if (!prestigeLeft(player).includes(targetId)) return;
    const { prestigeChests } = guildDayOf(player);
    prestigeChests.push(targetId);
    give(player, prestigeChest(targetId));
    player.send(2566, { todayReceivedReward: prestigeChests });
  });

  // The guild's chests are for who has given something himself.
  leavesWithEach(server, tomorrow, '当天的帮务', (player) => {
    const own = guildOf(server, player.rid);
    if (!own) return [];
    // Prestige chests need no donation, as the member has filled them by himself.
    const shared = guildDayOf(player).donation ? donationsLeft(player, own) : [];
    return [...shared.flatMap(donationChest), ...prestigeLeft(player).flatMap(prestigeChest)];
  });

  // The first time a day brings prestige, and what the guild has promised for it.
  server.afterSuccess((player, command) => {
    // Requests 3972 and 3973 share activity 4, so whichever comes first brings the prestige and
    // the other adds nothing that day.
    const activity = ACTIVITIES[command];
    const own = activity && guildOf(server, player.rid);
    if (!own || guildDayOf(player).activities.has(activity)) return;
    // The guild's id is stored with the activity, so that somebody who changes guilds isn't
    // counted as a partaker in the new one.
    guildDayOf(player).activities.set(activity, own.id);
    guildDayOf(player).prestige += PRESTIGE;
    give(player, parseThings(server.row('jtwanfa', activity)?.chanchu ?? ''), TipEnum.REWARD_TEXT);
  });

  /** Members who have taken part today; people of the road in as much as their activity tells. */
  const partakers = (own: Guild, id: number, place: number): number =>
    own.members.filter(({ rid, activity }) => {
      const member = personOf(server, rid)?.player;
      // For people of the road the bar rises by 20 with each place in the table: with an activity
      // of 50 somebody counts for the first two, as 50 is above 20 and 40, but not for the third.
      return member ? guildDayOf(member).activities.get(id) === own.id : activity > PRESTIGE * place;
    }).length;

  onMember(server, 2580, (player, own) => {
    const state = server.idsOf('jtwanfa').map((id, index) => ({ id, state: OPEN, cnt: partakers(own, id, index + 1) }));
    player.send(2580, { weiwang: guildDayOf(player).prestige, todayWeiWang: 0, state });
  });

  // ---- the warehouse ----

  onMember(server, 2594, (player, _own, { type }) => guildDayOf(player).hasSeenNotes.add(type));

  const sendWarehouse = (player: Player, own: Guild): void => {
    // Stock is written as a list of type, id and number, the form that parseThings reads
    // elsewhere.
    const itemStr = [...own.stock].map(([id, num]) => `${AttrId.Tool}_${id}_${num}`).join(',');
    player.send(2595, { itemStr, totalGongXian: givenOf(player).contribution });
  };
  onMember(server, 2595, sendWarehouse);

  onMember(server, 2596, (player, own, { type, itemId, num }) => {
    const held = own.stock.get(itemId) ?? 0;
    const [gain] = parseThings(server.row('legion_warehouse', itemId)?.get ?? '');
    if (type !== AttrId.Tool || !gain || num < 1) return;
    // A lot that doesn't fit is refused as a whole, and the player gets the present stock to
    // correct his view.
    if (held + num > capacityOf(server, own, itemId)) {
      tell(player, '库里放不下这么多了。');
      sendWarehouse(player, own);
      return;
    }
    const most = Number(server.row('jtshengji', own.level)?.num);
    // With a limit of 500 and 480 earned, ten pieces worth 5 each would make 530, so none of them
    // is accepted.
    if (givenOf(player).contribution + gain.num * num > most) {
      tell(player, '今天的帮贡够多了，管库的要数一夜。');
      return;
    }
    // The goods are taken after the other checks, since nothing gives them back if a later one
    // fails.
    if (!take(player, [{ type, id: itemId, num }])) return;
    own.stock.set(itemId, held + num);
    givenOf(player).contribution += gain.num * num;
    give(player, [{ ...gain, num: gain.num * num }]);
    addLog(server, own, Log.goods, player.name, server.row('item', itemId)?.name ?? '', String(num));
    player.send(2596, {});
    // Each member gets his own message, because it also holds his contribution of the day.
    for (const member of membersHere(server, own)) sendWarehouse(member, own);
  });
}
