import { SysId } from '../../../../src/defs/SysId';
import { escapeHtml } from '../../../../src/engine/text/escapeHtml';
import type { MemberShortInfo, ShowRole } from '../../../../src/proto/gen/types';
import { today } from '../../core/days';
import { lookAgain } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perServer, tell } from '../../core/Player';
import { changeCity, citiesOf } from '../../kits/cities/jianghu';
import { heroKinds } from '../../state/forms';
import { grown } from '../../state/heroes';
import { parseThings } from '../../state/items';
import {
  activityOf,
  addLog,
  capacityOf,
  type Guild,
  type GuildMember,
  guildDayOf,
  guildOf,
  guildsOf,
  hasRight,
  Log,
  leaderOf,
  mayUse,
  memberOf,
  membersHere,
  nextExperience,
  Position,
  Right,
  sendSummary,
  summaryOf,
} from '../../state/people/guilds';
import { nameOf, type Person, personOf, reach } from '../../state/people/people';
import { settle, travellersOf } from '../../state/people/travellers';

/** Guilds of the road, the strongest first: name, level, members and notice. */
const GUILDS: readonly (readonly [name: string, level: number, members: number, notice: string])[] = [
  ['听雨楼', 6, 14, '下雨就收伞，收完伞再收人。今晚有面。'],
  ['铁秧庄', 5, 20, '会打的打，不会打的种地，都有饭吃。'],
  ['拂弦坊', 5, 17, ''],
  ['青竹帮', 4, 12, '竹子长得慢，我们也不急。'],
  ['摆渡会', 3, 9, '过河不收钱，回来讲个故事就行。'],
  ['扫阶社', 2, 6, '先扫自己门口的雪。'],
];
const FIRST_STOCK = '111_3001201_36,111_3001203_12,111_3001212_90,111_3001302_30,111_3001205_20,111_3001218_7';
const SURNAMES = [...'梁杜沈陶莫卢邱温褚阮'];
const THINGS = ['竹篾', '短桨', '麦秆', '旧瓦', '扫帚', '灯芯', '半瓢', '棉鞋', '铜勺', '纸船', '糖糕', '草绳', '酒曲'];
const FIRST_RID = 920_001;
const FIRST_ID = 7_000_001;
/** Travellers of the city who belong to the first guild, and one each of the next two. */
const CITY_MEMBERS = 8;
/** People of the road who belong to no guild and like to be asked. */
const HOMELESS = 18;
const HOUR = 3600;
const ROAD_GIFTS = 13;
/** The place among them of who gives so much that all get a red packet. */
export const GREAT_GIVER = 6;
/** Rows of table `jtcaozuo`. */
const Gift = { usual: 6, great: 8 } as const;
export const FLAGS = 6;

export function mostMembers(server: GameServer, { level }: Guild): number {
  return server.number('jtshengji', level, 'renshu');
}

const giftDays = new WeakMap<Guild, number>();

/** How many gifts the guild has got today. People of the road give theirs in the morning. */
export function donationsOf(server: GameServer, guild: Guild): number {
  const day = today(server);
  if ((giftDays.get(guild) ?? day) !== day) {
    const others = guild.members.filter(({ rid }) => !personOf(server, rid)?.player);
    const givers = others.slice(0, ROAD_GIFTS);
    guild.donations = givers.length;
    for (const [place, { rid }] of givers.entries()) {
      const gift = server.row('jtcaozuo', place === GREAT_GIVER ? Gift.great : Gift.usual);
      addLog(server, guild, Log.donated, nameOf(server, rid), gift?.name ?? '');
    }
  }
  giftDays.set(guild, day);
  return guild.donations;
}

export function sendRecord(player: Player, own: Guild): void {
  const day = guildDayOf(player);
  const { server } = player;
  const rank = [...guildsOf(server)].sort((a, b) => b.level - a.level || b.experience - a.experience);
  player.send(2552, {
    armyName: own.name,
    armyLv: own.level,
    curCnt: own.members.length,
    maxCnt: mostMembers(server, own),
    leaderName: nameOf(server, leaderOf(own)?.rid ?? ''),
    viceName: own.members
      .filter(({ position }) => position === Position.viceLeader)
      .map(({ rid }) => nameOf(server, rid)),
    curExp: own.experience,
    nextExp: nextExperience(server, own),
    rank: 1 + rank.indexOf(own),
    notice: own.notice,
    receivedSalary: day.hasSalary,
    todayWeiWang: day.prestige,
    todayReceivedWeiWang: day.prestigeChests,
    todayDonate: donationsOf(server, own),
    todayReceivedDonat: day.donationChests,
    todayDonateType: day.donation,
    position: memberOf(own, player.rid)?.position ?? Position.member,
    inviteAllCnt: day.invitations,
    flagId: own.flag,
    mailCd: own.mailEnd,
    inviteAllCd: own.invitationEnd,
    todayMailCnt: day.mails,
    salaryRate: 1,
    houseTips: !day.hasSeenNotes.has(1),
    housePaimaiTips: false,
  });
}

/** A member as others of the guild see him. */
export function memberInfo(server: GameServer, member: GuildMember): MemberShortInfo {
  const { rid, position } = member;
  const person = personOf(server, rid);
  const { name = '', level = 1, power = '0', head = 0, frame = 0, quality = 2, awaySince = 0 } = person ?? {};
  const looks = { avatar: head, headBox: frame, quality };
  const huoyue = activityOf(server, member);
  return { rid, name, lv: level, zl: power, position, huoyue, offlineTime: awaySince, ...looks };
}

export function sendMembers(player: Player, own: Guild): void {
  player.send(2567, { memInfos: own.members.map((member) => memberInfo(player.server, member)) });
}

/** Who belongs to the guild, and in which place, has changed for all who look at its list. */
export function showMembers(server: GameServer, own: Guild): void {
  for (const player of membersHere(server, own)) sendMembers(player, own);
}

/** The list of those who would like to join. */
export function sendApplicants(player: Player, { applicants, isAuto }: Guild): void {
  const applys = applicants.flatMap((rid) => {
    const person = personOf(player.server, rid);
    if (!person) return [];
    const { level: lv, power: zl, name, head: avatar, awaySince } = person;
    return { rid, lv, zl, name, avatar, isOnline: awaySince === 0 };
  });
  player.send(2560, { applys, isAutoAccept: isAuto });
}

/** Who would like to join, with its red dot, for all who may answer. */
export function showApplicants(server: GameServer, own: Guild): void {
  const cnt = own.applicants.length;
  for (const player of membersHere(server, own)) {
    if (!mayUse(player, own, Right.answer)) continue;
    player.send(1010, { updateIcon: [{ id: SysId.FACTION_ASK_LIST, cnt, leftTime: 0 }] });
    sendApplicants(player, own);
  }
}

/** Who may let others in. */
const doormenOf = (server: GameServer, own: Guild): Person[] =>
  own.members
    .filter((member) => hasRight({ server, rid: member.rid }, own, Right.answer))
    .flatMap(({ rid }) => personOf(server, rid) ?? []);

/** Somebody would like to join. */
export function apply(server: GameServer, own: Guild, rid: string): void {
  if (own.applicants.includes(rid)) return;
  own.applicants.push(rid);
  showApplicants(server, own);
  if (own.isAuto) joinGuild(server, own, rid);
  else letInLater(server, own, rid);
}

/**
 * Players who are here decide themselves; otherwise an officer of the road says yes after a moment, so that nobody waits
 * for a leader who never comes.
 */
export function letInLater(server: GameServer, own: Guild, rid: string): void {
  const officer = doormenOf(server, own).find(({ player }) => !player);
  reach(server, officer?.rid ?? '', {
    player: () => undefined,
    traveller: () => {
      const isDecided = doormenOf(server, own).some(({ player }) => player?.connection);
      if (!isDecided && own.applicants.includes(rid)) joinGuild(server, own, rid);
    },
  });
}

export function withdraw(server: GameServer, own: Guild, rid: string): void {
  own.applicants = own.applicants.filter((other) => other !== rid);
  showApplicants(server, own);
}

/** Takes somebody in; a player sees his new guild. */
export function joinGuild(server: GameServer, own: Guild, rid: string): void {
  if (guildOf(server, rid) || own.members.length >= mostMembers(server, own)) return;
  withdrawAll(server, rid);
  own.members.push({ rid, position: Position.member, activity: 0 });
  addLog(server, own, Log.joined, nameOf(server, rid));
  showMembers(server, own);
  const player = personOf(server, rid)?.player;
  if (!player) return;
  grown(player);
  sendSummary(player);
  sendRecord(player, own);
  tell(player, `「${escapeHtml(own.name)}」收下你了，碗筷在左边柜子里。`);
  lookAgain(player);
}

export function leaveGuild(server: GameServer, own: Guild, rid: string, log: number): void {
  own.members = own.members.filter((member) => member.rid !== rid);
  addLog(server, own, log, nameOf(server, rid));
  showMembers(server, own);
  // What the guild has given to his heroes stays there.
  const player = personOf(server, rid)?.player;
  if (player) grown(player);
  if (own.members.length > 0) return;
  guildsOf(server).splice(guildsOf(server).indexOf(own), 1);
  for (const { id, holder, declaredBy } of citiesOf(server).values()) {
    if (holder === own) changeCity(server, id, { holder: undefined });
    if (declaredBy === own) changeCity(server, id, { declaredBy: undefined });
  }
}

/** Everybody sees a new name at the cities that the guild holds or wants. */
export function showOnMap(server: GameServer, own: Guild): void {
  for (const { id, holder, declaredBy } of citiesOf(server).values()) {
    if (holder === own || declaredBy === own) changeCity(server, id, {});
  }
}

/** Whoever belongs to a guild no longer asks others. */
function withdrawAll(server: GameServer, rid: string): void {
  for (const guild of guildsOf(server)) if (guild.applicants.includes(rid)) withdraw(server, guild, rid);
}

/** Guilds get their numbers one after the other; the number of one that has ended is never used again. */
const lastId = perServer(() => ({ id: FIRST_ID }));

type NewGuild = Pick<Guild, 'name' | 'level' | 'notice' | 'members' | 'donations' | 'experience'>;

export function establish(server: GameServer, fields: NewGuild): Guild {
  const id = ++lastId(server).id;
  const office = { applicants: [], isAuto: false, logs: [], mailEnd: 0, invitationEnd: 0, stock: new Map() };
  const guild: Guild = { id: String(id), flag: 1 + (id % FLAGS), ...office, ...fields };
  guildsOf(server).push(guild);
  for (const { rid } of fields.members) withdrawAll(server, rid);
  return guild;
}

/** Somebody who lives in a guild and never comes to the city. */
function newcomer(server: GameServer, index: number): GuildMember {
  const rid = String(FIRST_RID + index);
  const heroes = heroKinds(server);
  const someone: ShowRole = {
    rid,
    name: `${SURNAMES[index % SURNAMES.length]}${THINGS[index % THINGS.length]}`,
    // Others than the people of the leaderboards, so that no two who stand side by side are twins.
    modelId: heroes[(index * 11 + 3) % heroes.length] ?? 0,
    zizhi: 2 + (index % 5),
    title: 0,
    touxian: 0,
    jieyiTitle: '',
  };
  settle(server, someone);
  return { rid, position: Position.member, activity: 20 + ((index * 17) % 90) };
}

function fillOffices(members: readonly GuildMember[]): void {
  for (const [index, member] of members.entries()) {
    if (index < 5) member.position = index === 0 ? Position.leader : index < 3 ? Position.viceLeader : Position.elder;
  }
}

function writeHistory(server: GameServer, guild: Guild): void {
  const entries: readonly (readonly [hours: number, confId: number, ...params: string[]])[] = [
    [200, Log.founded, nameOf(server, guild.members[0]!.rid)],
    [74, Log.joined, nameOf(server, guild.members[7]!.rid)],
    [50, Log.promoted, nameOf(server, guild.members[1]!.rid), '副帮主'],
    [49, Log.level, String(guild.level)],
    [26, Log.donated, nameOf(server, guild.members[4]!.rid), '功德无量'],
    [25, Log.goods, nameOf(server, guild.members[5]!.rid), '后山砍来又忘了劈的老松柴', '12'],
    [3, Log.donated, nameOf(server, guild.members[2]!.rid), '日行一善'],
  ];
  guild.logs = entries.map(([hours, confId, ...params]) => ({
    confId,
    params,
    ts: server.seconds() - hours * HOUR,
  }));
}

/** Old guilds have something in their warehouses. */
function stockUp(server: GameServer, guild: Guild): void {
  for (const { id, num } of parseThings(FIRST_STOCK)) {
    const held = Math.min(num, capacityOf(server, guild, id));
    if (held > 0) guild.stock.set(id, held);
  }
}

/** The guilds that are there from the start. The first ready role leads the first one, the others are members. */
export function guildWorld(server: GameServer): void {
  server.atReset(() => {
    let people = 0;
    guildsOf(server).length = 0;
    const city = travellersOf(server).map(({ rid }, i) => ({ rid, position: Position.member, activity: 30 + i * 9 }));
    const shares = [
      city.slice(0, CITY_MEMBERS),
      city.slice(CITY_MEMBERS, CITY_MEMBERS + 1),
      city.slice(CITY_MEMBERS + 1, CITY_MEMBERS + 2),
    ];
    for (const [index, [name, level, count, notice]] of GUILDS.entries()) {
      const members = [...(shares[index] ?? []), ...Array.from({ length: count }, () => newcomer(server, people++))];
      fillOffices(members);
      const guild = { name, level, notice, members, donations: ROAD_GIFTS, experience: level * 700 };
      stockUp(server, establish(server, guild));
    }
    const [first] = guildsOf(server);
    const ready = [...server.players.values()];
    if (!first || ready.length === 0) return;
    leaderOf(first)!.position = Position.elder;
    for (const [index, { rid }] of ready.entries()) {
      first.members.push({ rid, position: index === 0 ? Position.leader : Position.member, activity: 66 });
    }
    for (let i = 0; i < HOMELESS; i++) newcomer(server, people++);
    first.applicants = city.slice(CITY_MEMBERS + 2).map(({ rid }) => rid);
    writeHistory(server, first);
  });

  server.atLogin((player) => ({ armyInfo: summaryOf(player) }));
  server.afterLogin((player) => {
    const own = guildOf(server, player.rid);
    if (own) showApplicants(server, own);
  });
  // The others see who has come or gone.
  const tellOthers = ({ rid }: Player) => {
    const own = guildOf(server, rid);
    if (!own) return;
    for (const other of membersHere(server, own)) if (other.rid !== rid) sendMembers(other, own);
  };
  server.afterLogin(tellOthers);
  server.afterLogout(tellOthers);
}
