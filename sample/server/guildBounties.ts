/*
 * Gives guild members bounties to hunt, lets a second member help, and rewards both when the
 * target is caught. `calls` holds the bounties by id, and lookups go through `running`, so an
 * expired one is no longer found even while it is still in the map. `begin` makes a call, `join`
 * and `part` fill and free the helper's place, and `settle` removes the call and pays him. The
 * leader's reward is only noted by `close` and handed out later by `claim`. Timers may fire after
 * things have changed, so what they run checks the state again.
 */
import { SysId } from '../../src/defs/SysId';
import { escapeHtml } from '../../src/engine/text/escapeHtml';
import type { ArmyXuanShang, Executor } from '../../src/proto/gen/types';
import { give } from './bag';
import { FIELDS } from './battlefields';
import { callOut } from './chat';
import { perDay } from './days';
import { fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { type Guild, guildOf } from './guilds';
import { powerOf } from './heroes';
import { parseThings } from './items';
import { bring } from './mail';
import { type Player, perPlayer } from './Player';
import { type Person, personOf, personOfPlayer, tell } from './people';
import { enemiesWith } from './strength';
import type { PushFields } from './wire';

const FIGHT = 100;
const HELPS = 3;
const WAITS = 30 * 60;
/** The guild hands its bounty to a player so long after his login; somebody else calls for help later. */
const HANDED_AFTER = 30_000;
const CALL_AFTER = 90_000;
const JOINS_AFTER = 5_000;
const HELPED_AFTER = 15_000;
/** Beside the player, alone and with a helper. */
const STRENGTH = { alone: 0.95, helped: 0.75 } as const;
/** Who offers to surrender means it every third time. */
const HONEST = 3;
/** What a bounty is for who looks at it: his own, or one in which he can help. */
const State = { leads: 1, others: 2 } as const;

/** A bounty that somebody has taken for his guild. */
interface Call {
  readonly onlyId: string;
  readonly row: number;
  readonly npc: number;
  readonly city: number;
  readonly end: number;
  readonly guild: Guild;
  readonly leader: string;
  helper?: string;
  /** The guild has been asked for a helper. */
  isAsked: boolean;
  /**
   * Set once the leader has fought the target or heard his offer to surrender; sent as
   * `armyIsDefeat`.
   */
  hasTalked: boolean;
}

interface Board {
  readonly newId: () => string;
  readonly lineUpOf: (table: 'bhxs', row: number) => number;
  readonly cityNear: (player: Player) => number;
  /** Tells a player anew who waits on his map. */
  readonly showWanted: (player: Player) => void;
}

export interface GuildBounties {
  readonly helpsLeft: (player: Player) => number;
  /** Whether the one who has offered to surrender means it; nothing when there is nobody. */
  readonly letGo: (player: Player) => boolean | undefined;
  /** Whom the player is after for his guild. */
  readonly wanted: (player: Player) => PushFields<4178>;
}

const seatOf = ({ rid, name, head, level, power, quality }: Person): Executor => ({
  headId: head,
  lv: level,
  name,
  score: power,
  id: rid,
  quality,
});

/** Bounties of guilds: one member takes them, a second one can help. */
export function guildBounties(server: GameServer, { newId, lineUpOf, cityNear, showWanted }: Board): GuildBounties {
  let calls = new Map<string, Call>();
  server.atReset(() => {
    calls = new Map();
  });
  const dayOf = perDay(() => ({ helped: 0, hasLed: false }));
  // `earned` is the row of a reward not yet collected, 0 for none; `surrenders` counts on from one
  // bounty to the next.
  const ownOf = perPlayer(() => ({ earned: 0, surrenders: 0 }));
  const helpsLeft = (player: Player) => HELPS - dayOf(player).helped;
  const rewardOf = (row: number) => parseThings(server.row('bhxs', row)?.reward ?? '');

  const running = () => [...calls.values()].filter(({ end }) => end > server.seconds());
  const ledBy = (rid: string) => running().find(({ leader }) => leader === rid);
  const find = (id: string) => running().find(({ onlyId }) => onlyId === id);

  const seenBy = ({ rid }: Player, call: Call): ArmyXuanShang => {
    const [one, two] = [call.leader, call.helper].map((id) => id && personOf(server, id));
    return {
      id: call.row,
      onlyId: call.onlyId,
      armyId: call.guild.id,
      state: call.leader === rid ? State.leads : State.others,
      notice: Number(call.isAsked),
      cityId: call.city,
      npcId: call.npc,
      endTime: call.end,
      ...(one && { one: seatOf(one) }),
      ...(two && { two: seatOf(two) }),
    };
  };
  const online = (rid: string | undefined) => server.online.find((player) => player.rid === rid);
  // Only those online are returned, so a partner who has left, or who is no player, is passed
  // over.
  const partners = ({ leader, helper }: Call) => [leader, helper].flatMap((rid) => online(rid) ?? []);

  const begin = (player: Player, guild: Guild, leader: Person): Call => {
    // Expired calls are dropped here, each time a new one begins, so they don't pile up in the
    // map.
    calls = new Map(running().map((call) => [call.onlyId, call]));
    const rows = server.idsOf('bhxs');
    const row = rows[Math.floor(server.random() * rows.length)] ?? 1;
    const place = { npc: lineUpOf('bhxs', row), city: cityNear(player), end: server.seconds() + WAITS };
    const call = { onlyId: newId(), row, ...place, guild, leader: leader.rid, isAsked: false, hasTalked: false };
    calls.set(call.onlyId, call);
    return call;
  };

  const cry = ({ row, guild, onlyId, leader }: Call, before: string, link: string): void => {
    const event = `event:joinXuanshang_${SysId.XUANSHANG_TASK}_${guild.id}_${onlyId}_${leader}`;
    const text = before.replace('{0}', server.row('bhxs', row)?.name ?? '');
    callOut(server, `${text}<font style='color:#118843;' href='${event}'>${link}</font>`, guild);
  };
  const cryForHelp = (call: Call): void => {
    call.isAsked = true;
    cry(call, `${escapeHtml(personOf(server, call.leader)?.name ?? '')}揭了{0}的榜，还缺一个帮手。`, '去帮忙');
  };

  const ofRoad = ({ members }: Guild): Person[] =>
    members.flatMap(({ rid }) => personOf(server, rid) ?? []).filter((person) => !person.player);

  /** Once a day the guild hands a bounty to each player. */
  const handOut = (player: Player): void => {
    const guild = guildOf(server, player.rid);
    const day = dayOf(player);
    // Half a minute has passed since the login, so connection and guild are looked at only now.
    // `hasLed` is set after these checks: a player without a guild can still be served at another
    // login that day.
    if (!player.connection || !guild || day.hasLed) return;
    day.hasLed = true;
    const call = begin(player, guild, personOfPlayer(player));
    cry(call, `帮里把{0}的榜交给了${escapeHtml(player.name)}。`, '看榜');
    showWanted(player);
    // When the half hour is over `running` no longer returns the call, so this second message
    // shows the player a map without it.
    setTimeout(() => showWanted(player), WAITS * 1000).unref();
  };

  /** Somebody of the player's guild has taken one and asks for help. */
  const callForHelp = (player: Player): void => {
    const guild = guildOf(server, player.rid);
    // Only a member who is no player can lead here, and he takes no second bounty while his first
    // one runs.
    const [leader] = guild ? ofRoad(guild) : [];
    if (player.connection && guild && leader && !ledBy(leader.rid)) cryForHelp(begin(player, guild, leader));
  };

  server.afterLogin((player) => {
    // Who left before he was paid gets it now.
    claim(player);
    setTimeout(() => handOut(player), HANDED_AFTER).unref();
    setTimeout(() => callForHelp(player), CALL_AFTER).unref();
  });

  // ---- the team

  server.on(4176, (player, { id }) => {
    const call = find(id);
    if (call) player.send(4176, { one: seenBy(player, call), rewNum: helpsLeft(player) });
    else tell(player, '这一张已经了结了。');
  });

  server.on(4169, (player) => {
    const call = ledBy(player.rid);
    if (!call || call.helper) return;
    if (call.isAsked) {
      tell(player, '已经在帮里喊过了，等等看。');
      return;
    }
    cryForHelp(call);
    tell(player, '在帮里喊了一声，帮手就来。');
    const [friend] = ofRoad(call.guild);
    // The friend comes five seconds later; if a player was quicker or the call has ended, `join`
    // refuses him.
    if (friend) setTimeout(() => join(call, friend.rid), JOINS_AFTER).unref();
  });

  // Takes the helper's place if it is free and the call still runs, and says whether it did. Both
  // partners, as far as they are online, get the call as each of them sees it.
  const join = (call: Call, rid: string): boolean => {
    if (call.helper || !find(call.onlyId)) return false;
    call.helper = rid;
    for (const partner of partners(call)) partner.send(4173, { update: seenBy(partner, call) });
    return true;
  };

  server.on(4173, (player, { id }) => {
    const call = find(id);
    // `join` stands last because it changes the call: it is reached only by a member of the same
    // guild who isn't the leader.
    if (!call || call.leader === player.rid || guildOf(server, player.rid) !== call.guild || !join(call, player.rid)) {
      tell(player, '已经有人去帮忙了。');
      return;
    }
    // No player leads this one, so nobody will start the fight; the bounty settles by itself after
    // fifteen seconds, provided that this helper is still there.
    if (!personOf(server, call.leader)?.player) setTimeout(() => settle(call, player.rid), HELPED_AFTER).unref();
  });

  const part = (call: Call, command: 4170 | 4174): void => {
    // Collected before the helper is removed, since he must get the message too.
    const all = partners(call);
    delete call.helper;
    call.isAsked = false;
    for (const partner of all) {
      const one = seenBy(partner, call);
      if (command === 4170) partner.send(4170, { doArmyTask: one });
      else partner.send(4174, { update: one });
    }
  };
  server.on(4174, (player, { id }) => {
    const call = find(id);
    if (call?.helper === player.rid) part(call, 4174);
  });
  server.on(4170, (player) => {
    const call = ledBy(player.rid);
    if (call?.helper) part(call, 4170);
  });

  /** Together they have caught him. */
  const settle = (call: Call, helper?: string): void => {
    // Ends a call once only: `delete` says false when it has gone already. The helper named by the
    // timer must still be the one in place; had he left after ten seconds, the call would stay
    // open.
    if (call.helper !== helper || !calls.delete(call.onlyId)) return;
    const player = helper && personOf(server, helper)?.player;
    if (!player) return;
    if (helpsLeft(player) > 0) {
      dayOf(player).helped++;
      bring(player, server.row('open', SysId.XUANSHANG_TASK)?.name ?? '', rewardOf(call.row));
    }
    player.send(4177, { rewNum: helpsLeft(player) });
  };

  // ---- the hunt of who leads

  const close = (player: Player, call: Call): void => {
    // The row is noted instead of paying at once; the reward is fetched with request 4172 or at
    // the next login.
    ownOf(player).earned = call.row;
    settle(call, call.helper);
  };

  server.on(4171, (player) => {
    const call = ledBy(player.rid);
    if (!call) {
      tell(player, '人已经走远了，回去看看榜。');
      showWanted(player);
      return;
    }
    call.hasTalked = true;
    const own = ownSide(player);
    // A helper makes the enemy weaker: for a player of power 10000 it is 9500 alone and 7500 with
    // help. After a defeat the call stays, so the fight can be tried again until its time is up.
    const power = Math.round(powerOf(player) * (call.helper ? STRENGTH.helped : STRENGTH.alone));
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.meadow, rewards: [] };
    const { record, won } = fight(player, own, enemiesWith(server, call.npc, own, power), rules);
    player.send(1801, record);
    const isMore = Number(call.helper !== undefined);
    if (won) close(player, call);
    const place = { cityId: call.city, npcId: call.npc, tid: call.row };
    player.send(4171, { sucId: call.onlyId, isWin: Number(won), isMore, ...place, defeat: 0 });
  });

  const letGo = (player: Player): boolean | undefined => {
    const call = ledBy(player.rid);
    if (!call) return undefined;
    call.hasTalked = true;
    // The count goes up with each offer, so the first two are lies and the third is meant. With no
    // bounty nothing is counted.
    const isHonest = ++ownOf(player).surrenders % HONEST === 0;
    if (isHonest) close(player, call);
    return isHonest;
  };

  const claim = (player: Player): void => {
    const own = ownOf(player);
    if (!own.earned) return;
    const things = rewardOf(own.earned);
    // Cleared before the things are given, so a repeated request finds nothing more to claim.
    own.earned = 0;
    give(player, things);
  };
  server.on(4172, claim);

  return {
    helpsLeft,
    letGo,
    wanted: ({ rid }) => {
      const call = ledBy(rid);
      return {
        armyTaskId: call?.onlyId ?? '0',
        armyTid: call?.row ?? 0,
        armyCity: call?.city ?? 0,
        armyTime: call?.end ?? 0,
        armyNpc: call?.npc ?? 0,
        armyIsDefeat: Number(call?.hasTalked ?? false),
      };
    },
  };
}
