import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { TipEnum } from '../../src/proto';
import type { ArmyLog, MemberShortInfo, ShowRole } from '../../src/proto/gen/types';
import { countOf, give, take } from './bag';
import { settle, strengthOf, travellerById, travellersOf } from './crowd';
import type { GameServer } from './GameServer';
import { type Guild, type GuildMember, guildOf, guildsOf, onMember } from './guilds';
import { parseThings, type Thing } from './items';
import { type Player, perPlayer } from './Player';
import { looksOf } from './role';

const LEADER = 1;
const VICE_LEADER = 2;
const ELDER = 3;
const MEMBER = 0;

/** Guilds of the road, the strongest first: name, level, members and notice. */
const GUILDS: readonly (readonly [name: string, level: number, members: number, notice: string])[] = [
  ['听雨楼', 6, 14, '下雨就收伞，收完伞再收人。今晚有面。'],
  ['铁秧庄', 5, 20, '会打的打，不会打的种地，都有饭吃。'],
  ['拂弦坊', 5, 17, ''],
  ['青竹帮', 4, 12, '竹子长得慢，我们也不急。'],
  ['摆渡会', 3, 9, '过河不收钱，回来讲个故事就行。'],
  ['扫阶社', 2, 6, '先扫自己门口的雪。'],
];
const SURNAMES = [...'梁杜沈陶莫卢邱温褚阮'];
const THINGS = ['竹篾', '短桨', '麦秆', '旧瓦', '扫帚', '灯芯', '半瓢', '棉鞋', '铜勺', '纸船', '糖糕', '草绳', '酒曲'];
const FIRST_RID = 920_001;
const FIRST_ID = 7_000_001;
/** Travellers of the city who belong to the first guild, and one each of the next two. */
const CITY_MEMBERS = 8;

const ANSWER_AFTER = 2_000;
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const PAUSE = MINUTE;
const FLAGS = 6;
const NAME_TOKEN = 3008549;
const Deed = { rename: 1, found: 4 } as const;
const Log = {
  founded: 1,
  joined: 2,
  left: 3,
  expelled: 4,
  promoted: 5,
  dismissed: 6,
  donated: 7,
  level: 8,
  renamed: 9,
};

/** What a guild keeps besides its members. */
interface Office {
  applicants: string[];
  isAuto: boolean;
  logs: ArmyLog[];
  mailEnd: number;
  invitationEnd: number;
}

const offices = new WeakMap<Guild, Office>();

function officeOf(guild: Guild): Office {
  let office = offices.get(guild);
  if (!office) {
    office = { applicants: [], isAuto: false, logs: [], mailEnd: 0, invitationEnd: 0 };
    offices.set(guild, office);
  }
  return office;
}

/** What a player has done in his guild today. */
export const guildDayOf = perPlayer(() => ({
  hasSalary: false,
  donation: 0,
  prestige: 36,
  prestigeChests: [] as number[],
  donationChests: [] as number[],
  mails: 0,
  invitations: 0,
  applied: new Set<string>(),
  invited: new Set<string>(),
  refused: new Set<string>(),
  recommended: 0,
  hasSeenNotes: new Set<number>(),
}));

/** How many have donated in a guild today. */
const donations = new WeakMap<Guild, number>();
const FIRST_DONATIONS = 13;
export const donationsOf = (guild: Guild): number => donations.get(guild) ?? FIRST_DONATIONS;

export function addLog(server: GameServer, guild: Guild, confId: number, ...params: string[]): void {
  officeOf(guild).logs.push({ confId, params, ts: server.seconds() });
}

/** Adds a donation with its experience; the guild may rise. */
export function donate(server: GameServer, guild: Guild, deed: string, name: string, experience: number): void {
  donations.set(guild, donationsOf(guild) + 1);
  addLog(server, guild, Log.donated, name, deed);
  guild.experience += experience;
  const needed = Number(server.row('jtshengji', guild.level)?.exp ?? 0);
  if (!needed || guild.experience < needed) return;
  guild.experience -= needed;
  guild.level++;
  addLog(server, guild, Log.level, String(guild.level));
}

const tell = (player: Player, content: string): void => player.send(1005, { type: TipEnum.FLOWORD, content });

/** The guilds: joining, founding, members and offices. Everybody asked says yes after a moment. */
export function guild(server: GameServer): void {
  let lastId = FIRST_ID;
  let lastRid = FIRST_RID;

  const playerOf = (rid: string) => [...server.players.values()].find((player) => player.rid === rid);
  const nameOf = (rid: string) => playerOf(rid)?.name ?? travellerById(server, rid)?.name ?? '';
  const most = (guild: Guild) => Number(server.row('jtshengji', guild.level)?.renshu ?? 0);
  const leaderOf = (guild: Guild) => guild.members.find(({ position }) => position === LEADER);
  const memberOf = (guild: Guild, rid: string) => guild.members.find((member) => member.rid === rid);
  const priceOf = (deed: number): Thing[] => parseThings(server.row('jtcaozuo', deed)?.cost ?? '');
  const later = (run: () => void): void => {
    setTimeout(run, ANSWER_AFTER).unref();
  };

  // ---- the guilds that are there from the start ----

  const newcomer = (): GuildMember => {
    const index = lastRid - FIRST_RID;
    const rid = String(lastRid++);
    const heroes = server.idsOf('xiake');
    const someone: ShowRole = {
      rid,
      name: `${SURNAMES[index % SURNAMES.length]}${THINGS[index % THINGS.length]}`,
      modelId: heroes[(index * 7) % heroes.length] ?? 0,
      zizhi: 2 + (index % 5),
      title: 0,
      touxian: 0,
      jieyiTitle: '',
    };
    settle(server, someone);
    return { rid, position: MEMBER, activity: 20 + ((index * 17) % 90) };
  };

  const establish = (name: string, level: number, notice: string, members: GuildMember[]): Guild => {
    const flag = 1 + (lastId % FLAGS);
    const guild: Guild = { id: String(lastId++), name, level, experience: level * 700, flag, notice, members };
    guildsOf(server).push(guild);
    return guild;
  };

  const fillOffices = (members: readonly GuildMember[]): void => {
    for (const [index, member] of members.entries()) {
      if (index < 5) member.position = index === 0 ? LEADER : index < 3 ? VICE_LEADER : ELDER;
    }
  };

  server.atReset(() => {
    lastId = FIRST_ID;
    lastRid = FIRST_RID;
    guildsOf(server).length = 0;
    const ready = [...server.players.values()];
    const city = travellersOf(server).map(({ rid }, index) => ({ rid, position: MEMBER, activity: 30 + index * 9 }));
    for (const [index, [name, level, count, notice]] of GUILDS.entries()) {
      const known =
        index === 0 ? city.slice(0, CITY_MEMBERS) : city.slice(CITY_MEMBERS + index - 1, CITY_MEMBERS + index);
      const members = [...(index < 3 ? known : []), ...Array.from({ length: count }, newcomer)];
      fillOffices(members);
      establish(name, level, notice, members);
    }
    const [first] = guildsOf(server);
    if (!first || ready.length === 0) return;
    // The first ready role leads the first guild, the others are members.
    leaderOf(first)!.position = ELDER;
    for (const [index, { rid }] of ready.entries()) {
      first.members.push({ rid, position: index === 0 ? LEADER : MEMBER, activity: 66 });
    }
    officeOf(first).applicants = travellersOf(server)
      .slice(CITY_MEMBERS + 2)
      .map(({ rid }) => rid);
    writeHistory(first);
  });

  const writeHistory = (guild: Guild): void => {
    const entries: readonly (readonly [hours: number, confId: number, ...params: string[]])[] = [
      [200, Log.founded, nameOf(guild.members[0]!.rid)],
      [74, Log.joined, nameOf(guild.members[7]!.rid)],
      [50, Log.promoted, nameOf(guild.members[1]!.rid), '副帮主'],
      [49, Log.level, String(guild.level)],
      [26, Log.donated, nameOf(guild.members[4]!.rid), '功德无量'],
      [25, 10, nameOf(guild.members[5]!.rid), '后山砍来又忘了劈的老松柴', '12'],
      [3, Log.donated, nameOf(guild.members[2]!.rid), '日行一善'],
    ];
    officeOf(guild).logs = entries.map(([hours, confId, ...params]) => ({
      confId,
      params,
      ts: server.seconds() - hours * HOUR,
    }));
  };

  // ---- what a player is told ----

  const summaryOf = (player: Player) => {
    const own = guildOf(server, player.rid);
    return {
      armyId: own?.id ?? '0',
      armyName: own?.name ?? '',
      armyLv: own?.level ?? 0,
      position: own ? (memberOf(own, player.rid)?.position ?? MEMBER) : MEMBER,
    };
  };

  const sendSummary = (player: Player | undefined): void => player?.send(2586, summaryOf(player));

  const sendRecord = (player: Player, own: Guild): void => {
    const day = guildDayOf(player);
    const office = officeOf(own);
    const rank = guildsOf(server).toSorted((a, b) => b.level - a.level || b.experience - a.experience);
    player.send(2552, {
      armyName: own.name,
      armyLv: own.level,
      curCnt: own.members.length,
      maxCnt: most(own),
      leaderName: nameOf(leaderOf(own)?.rid ?? ''),
      viceName: own.members.filter(({ position }) => position === VICE_LEADER).map(({ rid }) => nameOf(rid)),
      curExp: own.experience,
      nextExp: Number(server.row('jtshengji', own.level)?.exp ?? 0),
      rank: 1 + rank.indexOf(own),
      notice: own.notice,
      receivedSalary: day.hasSalary,
      todayWeiWang: day.prestige,
      todayReceivedWeiWang: day.prestigeChests,
      todayDonate: donationsOf(own),
      todayReceivedDonat: day.donationChests,
      todayDonateType: day.donation,
      position: memberOf(own, player.rid)?.position ?? MEMBER,
      inviteAllCnt: day.invitations,
      flagId: own.flag,
      mailCd: office.mailEnd,
      inviteAllCd: office.invitationEnd,
      todayMailCnt: day.mails,
      salaryRate: 1,
      houseTips: !day.hasSeenNotes.has(1),
      housePaimaiTips: false,
    });
  };

  const sendGuilds = (player: Player, key = ''): void => {
    const found = guildsOf(server).filter(({ name }) => name.includes(key.trim()));
    player.send(2551, {
      armys: found.map((other) => ({
        armyId: other.id,
        armyName: other.name,
        armyLv: other.level,
        curCnt: other.members.length,
        maxCnt: most(other),
        leaderName: nameOf(leaderOf(other)?.rid ?? ''),
        isApply: guildDayOf(player).applied.has(other.id),
        flagId: other.flag,
        powerId: 0,
      })),
    });
  };

  const showApplicants = (player: Player, own: Guild): void => {
    const cnt = officeOf(own).applicants.length;
    player.send(1010, { updateIcon: [{ id: SysId.FACTION_ASK_LIST, cnt, leftTime: 0 }] });
  };

  server.atLogin((player) => ({ armyInfo: summaryOf(player) }));
  server.afterLogin((player) => {
    const own = guildOf(server, player.rid);
    if (own && leaderOf(own)?.rid === player.rid) showApplicants(player, own);
  });

  const mayUse = (player: Player, own: Guild, right: number): boolean => {
    const position = memberOf(own, player.rid)?.position || 4;
    return (server.row('guanzhi', position)?.quanxian ?? '').split('_').includes(String(right));
  };

  // ---- joining, founding, leaving ----

  const join = (own: Guild, rid: string): void => {
    if (guildOf(server, rid) || own.members.length >= most(own)) return;
    own.members.push({ rid, position: MEMBER, activity: 0 });
    addLog(server, own, Log.joined, nameOf(rid));
    const player = playerOf(rid);
    if (!player) return;
    guildDayOf(player).applied.clear();
    sendSummary(player);
    sendRecord(player, own);
  };

  const leave = (own: Guild, rid: string, log: number): void => {
    own.members = own.members.filter((member) => member.rid !== rid);
    addLog(server, own, log, nameOf(rid));
    if (own.members.length === 0) guildsOf(server).splice(guildsOf(server).indexOf(own), 1);
  };

  server.on(2551, (player) => {
    const own = guildOf(server, player.rid);
    if (own) sendRecord(player, own);
    else sendGuilds(player);
  });
  server.on(2555, (player, { key }) => sendGuilds(player, key));

  /** Operation 1 applies, 2 withdraws, 3 applies everywhere. */
  server.on(2553, (player, { armyId, operation }) => {
    if (guildOf(server, player.rid)) return;
    const { applied } = guildDayOf(player);
    const chosen = guildsOf(server).filter(({ id }) => operation === 3 || id === armyId);
    for (const { id } of chosen) {
      if (operation === 2) applied.delete(id);
      else applied.add(id);
    }
    player.send(2553, { armyIds: chosen.map(({ id }) => id), operation });
    const [first] = chosen;
    if (operation === 2 || !first) return;
    later(() => {
      if (applied.has(first.id)) join(first, player.rid);
    });
  });

  server.on(2554, (player, { armyName }) => {
    const name = armyName.trim();
    if (!name || guildOf(server, player.rid)) return;
    if (guildsOf(server).some((other) => other.name === name)) tell(player, '这块匾已经有人挂了。');
    else if (!take(player, priceOf(Deed.found))) tell(player, '元宝不够，木匠不赊账。');
    else {
      const own = establish(name, 1, '', [{ rid: player.rid, position: LEADER, activity: 0 }]);
      own.experience = 0;
      donations.set(own, 0);
      officeOf(own).applicants = travellersOf(server)
        .map(({ rid }) => rid)
        .filter((rid) => !guildOf(server, rid));
      addLog(server, own, Log.founded, player.name);
      sendSummary(player);
      sendRecord(player, own);
      showApplicants(player, own);
    }
  });

  onMember(server, 2559, (player, own) => {
    const isSucc = leaderOf(own)?.rid !== player.rid || own.members.length === 1;
    if (isSucc) leave(own, player.rid, Log.left);
    player.send(2559, { isSucc });
    if (isSucc) sendSummary(player);
  });

  // ---- the hall ----

  onMember(server, 2556, (player, own, { newName }) => {
    const token = [{ type: AttrId.Tool, id: NAME_TOKEN, num: 1 }];
    const price = countOf(player, AttrId.Tool, NAME_TOKEN) > 0 ? token : priceOf(Deed.rename);
    if (!newName.trim() || !mayUse(player, own, 1)) return;
    if (!take(player, price)) {
      tell(player, '元宝不够，木匠不赊账。');
      return;
    }
    own.name = newName;
    addLog(server, own, Log.renamed, player.name, newName);
    player.send(2556, { newName });
  });

  onMember(server, 2557, (player, own, { newNotice }) => {
    if (!mayUse(player, own, 2)) return;
    own.notice = newNotice;
    player.send(2557, { newNotice });
  });

  onMember(server, 2558, (player, own) => {
    const day = guildDayOf(player);
    if (day.hasSalary) return;
    day.hasSalary = true;
    give(player, parseThings(server.row('guanzhi', memberOf(own, player.rid)?.position || 4)?.fenglu ?? ''));
    player.send(2558, { receivedSalary: true });
  });

  onMember(server, 2563, (player, own) => player.send(2563, { logs: officeOf(own).logs }));

  onMember(server, 2565, (player, own) => {
    if (!mayUse(player, own, 5)) return;
    const day = guildDayOf(player);
    officeOf(own).mailEnd = server.seconds() + PAUSE;
    day.mails++;
    player.send(2565, { cd: officeOf(own).mailEnd, todayMailCnt: day.mails });
    tell(player, '信都寄出去了，驿使说腿要加钱。');
  });

  onMember(server, 2587, (player, own) => {
    own.flag = 1 + (own.flag % FLAGS);
    player.send(2587, { newFlagId: own.flag });
  });

  // ---- members ----

  const record = ({ rid, position, activity }: GuildMember): MemberShortInfo => {
    const player = playerOf(rid);
    if (player) {
      const { head, frame } = looksOf(player);
      const zl = String(player.get(AttrId.Power));
      const offlineTime = player.connection ? 0 : server.seconds() - HOUR;
      const looks = { avatar: head, headBox: frame, quality: 2 };
      return { rid, name: player.name, lv: player.level, zl, position, huoyue: activity, offlineTime, ...looks };
    }
    const traveller = travellerById(server, rid);
    const { lv, power } = strengthOf(rid);
    const looks = { avatar: traveller?.modelId ?? 0, headBox: 101 + (lv % 6), quality: traveller?.zizhi ?? 2 };
    const offlineTime = awayOf(rid);
    return { rid, name: nameOf(rid), lv, zl: power, position, huoyue: activity, offlineTime, ...looks };
  };

  /** Every third is away. */
  const awayOf = (rid: string): number =>
    Number(rid) % 3 === 0 ? server.seconds() - (1 + (Number(rid) % 29)) * 70 * MINUTE : 0;

  onMember(server, 2567, (player, own) => player.send(2567, { memInfos: own.members.map(record) }));

  onMember(server, 2564, (player, own, { targetRid }) => {
    if (!mayUse(player, own, 4) || targetRid === player.rid || !memberOf(own, targetRid)) return;
    leave(own, targetRid, Log.expelled);
    player.send(2564, { targetRid });
    sendSummary(playerOf(targetRid));
  });

  onMember(server, 2577, (player) => tell(player, '帮主昨晚还在守灯，弹劾没人附议。'));

  onMember(server, 2578, (player, own, { targetRid, position }) => {
    const target = memberOf(own, targetRid);
    if (!target || !mayUse(player, own, 3)) return;
    const held = own.members.filter((member) => member.position === position).length;
    const places = Number(server.row('guanzhi', position)?.count ?? 0);
    if (position !== LEADER && held >= places) {
      tell(player, '这个职务已经坐满了。');
      return;
    }
    if (position === LEADER) leaderOf(own)!.position = MEMBER;
    target.position = position;
    addLog(server, own, Log.promoted, nameOf(targetRid), server.row('guanzhi', position)?.title ?? '');
    player.send(2578, { targetRid, position });
    sendSummary(player);
    sendSummary(playerOf(targetRid));
  });

  onMember(server, 2579, (player, own, { targetRid }) => {
    const target = memberOf(own, targetRid);
    if (!target || target.position === LEADER || !mayUse(player, own, 3)) return;
    target.position = MEMBER;
    addLog(server, own, Log.dismissed, nameOf(targetRid));
    player.send(2579, { targetRid, position: MEMBER });
    sendSummary(playerOf(targetRid));
  });

  // ---- applications and invitations ----

  onMember(server, 2560, (player, own) => {
    const { applicants, isAuto } = officeOf(own);
    const applys = applicants.map((rid) => {
      const { lv, zl, name, avatar, offlineTime } = record({ rid, position: MEMBER, activity: 0 });
      return { rid, lv, zl, name, avatar, isOnline: !offlineTime };
    });
    player.send(2560, { applys, isAutoAccept: isAuto });
  });

  /** Operation 1 approves, 2 refuses; without a role id all of them. */
  const answer = (player: Player, own: Guild, operation: number, rid: string): void => {
    const office = officeOf(own);
    const rids = office.applicants.filter((other) => !rid || other === rid);
    office.applicants = office.applicants.filter((other) => !rids.includes(other));
    if (operation === 1) for (const other of rids) join(own, other);
    player.send(2561, { rids, curMemCnt: own.members.length, operation });
    showApplicants(player, own);
  };
  onMember(server, 2561, (player, own, { operation, rid }) => {
    if (mayUse(player, own, 7)) answer(player, own, operation, rid);
  });
  onMember(server, 2562, (player, own, { isAuto }) => {
    officeOf(own).isAuto = isAuto;
    player.send(2562, { isAuto });
    if (isAuto) answer(player, own, 1, '');
  });

  /** Strangers of the road; each batch begins where the last one ended. */
  onMember(server, 2568, (player) => {
    const day = guildDayOf(player);
    const strangers = guildsOf(server)
      .slice(1)
      .flatMap(({ members }) => members.filter(({ position }) => position === MEMBER));
    const first = (day.recommended++ * 6) % Math.max(1, strangers.length);
    const players = [...strangers, ...strangers].slice(first, first + 6).map((stranger) => {
      const { rid, avatar, lv, name, zl, offlineTime } = record(stranger);
      return { rid, avatar, lv, name, zl, offlineTime, hasInvite: day.invited.has(rid) };
    });
    player.send(2568, { players });
  });

  onMember(server, 2569, (player, own, { targetRid }) => {
    if (!mayUse(player, own, 6)) return;
    if (targetRid) guildDayOf(player).invited.add(targetRid);
    player.send(2569, { targetRid });
  });

  onMember(server, 2573, (player, own) => {
    const day = guildDayOf(player);
    day.invitations++;
    officeOf(own).invitationEnd = server.seconds() + PAUSE;
    player.send(2573, { inviteAllCnt: day.invitations, cd: officeOf(own).invitationEnd });
  });

  const invitersOf = (player: Player): Guild[] =>
    guildsOf(server)
      .slice(1, 4)
      .filter(({ id }) => !guildDayOf(player).refused.has(id));

  server.on(2570, (player) => {
    const invitations = invitersOf(player).map(({ id, name, flag, members }) => {
      const inviter = members[1]!.rid;
      const inviterAvatar = travellerById(server, inviter)?.modelId ?? 0;
      return { inviterName: nameOf(inviter), armyName: name, armyId: id, inviterAvatar, flagId: flag };
    });
    player.send(2570, { invitations });
  });

  server.on(2571, (player, { armyId, isAgree }) => {
    const inviter = invitersOf(player).find(({ id }) => id === armyId);
    if (!inviter) return;
    guildDayOf(player).refused.add(armyId);
    player.send(2571, { armyId });
    if (isAgree) join(inviter, player.rid);
  });

  server.on(2572, (player) => {
    for (const { id } of invitersOf(player)) guildDayOf(player).refused.add(id);
    player.send(2572, {});
  });
}
