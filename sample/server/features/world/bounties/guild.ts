import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { ArmyXuanShang, Executor } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { atDawn } from '../../../state/newDay';
import { callOut } from '../../../state/people/cries';
import { type Guild, guildOf, membersHere } from '../../../state/people/guilds';
import { bring } from '../../../state/people/mail';
import { nameOf, type Person, personOf, personOfPlayer } from '../../../state/people/people';
import { cityNear, commonCity, fightWanted, isHonest, isOnSeasonMap, lineUpOf, newId } from './hunt';
import { type Call, callLedBy, callsOf, runningCalls, showUntilGone, tellGone } from './wanted';

const GONE = '这一张已经了结了。';
const HELPS = 3;
const WAITS = 30 * 60;
/** The guild hands its bounty to a player so long after his login; somebody else calls for help later. */
const HANDED_AFTER = 30_000;
const CALL_AFTER = 90_000;
/** People of the road leave the seat to players for a while, when some are there. */
const JOINS_AFTER = { alone: 5_000, players: 25_000 } as const;
const HELPED_AFTER = 15_000;
/** Beside the player, alone and with a helper. */
const STRENGTH = { alone: 0.95, helped: 0.75 } as const;
/** What a bounty is for who looks at it: his own, or one in which he can help. */
const State = { leads: 1, others: 2 } as const;

/** `handed` is the bounty that the guild has given him. */
const dayOf = perDay((): { helped: number; handed?: Call } => ({ helped: 0 }));
const ownOf = perPlayer(() => ({ earned: 0, surrenders: 0 }));
/** Who has looked at a bounty sees who comes and goes, until he looks at another one. */
const lookedAt = perPlayer((): { call?: Call } => ({}));

/** How often the player can still help today and be paid for it. */
export const helpsLeft = (player: Player): number => HELPS - dayOf(player).helped;

const seatOf = ({ rid, name, head, level, power, quality }: Person): Executor => ({
  headId: head,
  lv: level,
  name,
  score: power,
  id: rid,
  quality,
});

function seenBy(player: Player, call: Call): ArmyXuanShang {
  const { server, rid } = player;
  const [one, two] = [call.leader, call.helper].map((id) => id && personOf(server, id));
  return {
    id: call.row,
    onlyId: call.onlyId,
    armyId: call.guild.id,
    state: call.leader === rid ? State.leads : State.others,
    notice: Number(call.isAsked),
    // Members of a guild may live on different maps.
    cityId: isOnSeasonMap(player) === call.isOnSeasonMap ? call.city : commonCity(call.row),
    npcId: call.npc,
    endTime: call.end,
    ...(one && { one: seatOf(one) }),
    ...(two && { two: seatOf(two) }),
  };
}

const rewardOf = (server: GameServer, row: number) => parseThings(server.row('bhxs', row)?.reward ?? '');

/** Together they have caught him. */
function settle(server: GameServer, call: Call, helper?: string): void {
  if (call.helper !== helper || !callsOf(server).delete(call.onlyId)) return;
  const player = helper && personOf(server, helper)?.player;
  if (!player) return;
  const isPaid = helpsLeft(player) > 0;
  if (isPaid) {
    dayOf(player).helped++;
    bring(player, server.row('open', SysId.XUANSHANG_TASK)?.name ?? '', rewardOf(server, call.row));
  }
  if (lookedAt(player).call === call) {
    // The window speaks of a present and closes. Without one it only closes.
    if (isPaid) player.send(4177, { rewNum: helpsLeft(player) });
    else player.send(4174, { update: { ...seenBy(player, call), endTime: server.seconds() } });
  }
  tell(player, `多亏有你，${escapeHtml(nameOf(server, call.leader))}的悬赏办成了。`);
}

/** Nobody has caught him in time: who has waited to help hears of it. */
function runOut(server: GameServer, call: Call): void {
  if (!callsOf(server).delete(call.onlyId)) return;
  const helper = call.helper && personOf(server, call.helper)?.player;
  if (helper) tell(helper, `${escapeHtml(nameOf(server, call.leader))}的悬赏过了时辰，人没抓着。`);
}

function close(player: Player, call: Call): void {
  ownOf(player).earned = call.row;
  call.isCaught = true;
  settle(player.server, call, call.helper);
}

/** Whether the one who has offered to surrender means it; nothing when there is nobody. */
export function letGoForGuild(player: Player): boolean | undefined {
  const call = callLedBy(player.server, player.rid);
  if (!call) return undefined;
  const means = isHonest(call, ownOf(player));
  if (means) close(player, call);
  return means;
}

function claim(player: Player): void {
  const own = ownOf(player);
  if (!own.earned) return;
  const things = rewardOf(player.server, own.earned);
  own.earned = 0;
  give(player, things);
  did(player, 'bounty');
}

const ofRoad = (server: GameServer, { members }: Guild): Person[] =>
  members.flatMap(({ rid }) => personOf(server, rid) ?? []).filter((person) => !person.player);

/** How a guild comes to its bounties: one is handed to each player, and others of the guild take some, too. */
function handOutCalls(server: GameServer): { cryForHelp: (call: Call) => void } {
  const begin = (player: Player, guild: Guild, leader: Person): Call => {
    const rows = server.idsOf('bhxs');
    const row = server.oneOf(rows) ?? 1;
    const call: Call = {
      row,
      npc: lineUpOf(server, 'bhxs', row),
      city: cityNear(player),
      isOnSeasonMap: isOnSeasonMap(player),
      end: server.seconds() + WAITS,
      onlyId: newId(server),
      guild,
      leader: leader.rid,
      isAsked: false,
      isCaught: false,
      hasTalked: false,
    };
    callsOf(server).set(call.onlyId, call);
    server.at(call.end, () => runOut(server, call));
    return call;
  };

  const cry = ({ row, guild, onlyId, leader }: Call, before: string, link: string): void => {
    const event = `event:joinXuanshang_${SysId.XUANSHANG_TASK}_${guild.id}_${onlyId}_${leader}`;
    const text = before.replace('{0}', server.row('bhxs', row)?.name ?? '');
    callOut(server, `${text}<font style='color:#118843;' href='${event}'>${link}</font>`, guild);
  };
  const cryForHelp = (call: Call): void => {
    call.isAsked = true;
    cry(call, `${escapeHtml(nameOf(server, call.leader))}揭了{0}的榜，还缺一个帮手。`, '去帮忙');
  };

  /** Once a day the guild hands a bounty to each player; another one when it has gone while he was away. */
  const handOut = (player: Player): void => {
    const guild = guildOf(server, player.rid);
    const day = dayOf(player);
    if (!player.connection || !guild) return;
    if (day.handed && (day.handed.isCaught || day.handed.end > server.seconds())) return;
    const call = begin(player, guild, personOfPlayer(player));
    day.handed = call;
    cry(call, `帮里把{0}的榜交给了${escapeHtml(player.name)}。`, '看榜');
    showUntilGone(player, WAITS);
  };

  /** Somebody of the player's guild has taken one and asks for help. */
  const callForHelp = (player: Player): void => {
    const guild = guildOf(server, player.rid);
    const [leader] = guild ? ofRoad(server, guild) : [];
    if (!player.connection || !guild || !leader || callLedBy(server, leader.rid)) return;
    cryForHelp(begin(player, guild, leader));
  };

  server.afterLogin((player) => {
    setTimeout(() => handOut(player), HANDED_AFTER).unref();
    setTimeout(() => callForHelp(player), CALL_AFTER).unref();
  });
  // Who stays over midnight has a new one, too.
  atDawn(server, handOut);
  return { cryForHelp };
}

/** Bounties of guilds: one member takes them, a second one can help. */
export function guildBounties(server: GameServer): void {
  // Who left before he was paid gets it now.
  server.afterLogin(claim);
  server.on(4172, claim);

  const { cryForHelp } = handOutCalls(server);
  const find = (id: string) => runningCalls(server).find(({ onlyId }) => onlyId === id);
  const online = (rid: string | undefined) => server.online.find((player) => player.rid === rid);

  // ---- the team

  /** Answers who has asked for a change, and shows it to the others who look at the bounty. */
  const showChange = (call: Call, asker: Player | undefined, answer: (update: ArmyXuanShang) => void): void => {
    if (asker) {
      lookedAt(asker).call = call;
      answer(seenBy(asker, call));
    }
    for (const player of server.online) {
      const isLooker = player !== asker && lookedAt(player).call === call;
      if (isLooker) player.send(4174, { update: seenBy(player, call) });
    }
  };

  server.on(4176, (player, { id }) => {
    const call = find(id);
    if (!call) {
      tell(player, GONE);
      return;
    }
    lookedAt(player).call = call;
    player.send(4176, { one: seenBy(player, call), rewNum: helpsLeft(player) });
  });

  /** The leader may do something else meanwhile, so he only hears of it. */
  const join = (call: Call, { rid, name, player }: Person): boolean => {
    if (call.helper || !find(call.onlyId)) return false;
    call.helper = rid;
    showChange(call, player, (update) => player?.send(4173, { update }));
    const leader = online(call.leader);
    if (leader) tell(leader, `${escapeHtml(name)}来给你做帮手了。`);
    return true;
  };

  server.on(4169, (player) => {
    const call = callLedBy(server, player.rid);
    if (!call || call.helper) return;
    if (call.isAsked) {
      tell(player, '已经在帮里喊过了，等等看。');
      return;
    }
    lookedAt(player).call = call;
    cryForHelp(call);
    tell(player, '在帮里喊了一声，帮手就来。');
    const [friend] = ofRoad(server, call.guild);
    const hasPlayers = membersHere(server, call.guild).length > 1;
    const wait = hasPlayers ? JOINS_AFTER.players : JOINS_AFTER.alone;
    if (friend) setTimeout(() => call.isAsked && join(call, friend), wait).unref();
  });

  server.on(4173, (player, { id }) => {
    const call = find(id);
    if (!call) {
      tell(player, GONE);
      return;
    }
    if (
      call.leader === player.rid ||
      guildOf(server, player.rid) !== call.guild ||
      !join(call, personOfPlayer(player))
    ) {
      tell(player, '已经有人去帮忙了。');
      return;
    }
    const isOfRoad = !personOf(server, call.leader)?.player;
    if (isOfRoad) setTimeout(() => settle(server, call, player.rid), HELPED_AFTER).unref();
  });

  const part = (call: Call, player: Player, show: (update: ArmyXuanShang) => void): void => {
    delete call.helper;
    call.isAsked = false;
    showChange(call, player, show);
  };
  server.on(4174, (player, { id }) => {
    const call = find(id);
    if (call?.helper !== player.rid) return;
    part(call, player, (update) => player.send(4174, { update }));
    const leader = online(call.leader);
    if (leader) tell(leader, `${escapeHtml(player.name)}先走一步，帮手的位子又空了。`);
  });
  server.on(4170, (player) => {
    const call = callLedBy(server, player.rid);
    if (!call?.helper) return;
    const helper = online(call.helper);
    part(call, player, (doArmyTask) => player.send(4170, { doArmyTask }));
    if (helper) tell(helper, `${escapeHtml(player.name)}请你先回去，下回再帮。`);
  });

  // ---- the hunt of who leads

  server.on(4171, (player) => {
    const call = callLedBy(server, player.rid);
    if (!call) {
      tellGone(player);
      return;
    }
    const isHelped = call.helper !== undefined;
    const won = fightWanted(player, call, isHelped ? STRENGTH.helped : STRENGTH.alone);
    if (won) close(player, call);
    const place = { cityId: call.city, npcId: call.npc, tid: call.row };
    player.send(4171, { sucId: call.onlyId, isWin: Number(won), isMore: Number(isHelped), ...place, defeat: 0 });
  });
}
