/*
 * Connects the tournament to the server: a timer, the requests of players and a developer command
 * all work on one shared Hour. Most requests start with hour.contest(player), which creates the
 * contest if needed and fights it up to now, so that the answer is read from a current state. The
 * timer tells everybody online about the next start or end, and sends results only to the
 * watchers, who enrol by asking for the tournament and leave by looking away or logging out.
 * Replays, greetings and bets are answered on request alone.
 */
import { ROUNDS } from '../../../../../src/features/contests/tournament/bracket';
import { Stage } from '../../../../../src/features/contests/tournament/Stage';
import { perDay } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import type { PushFields } from '../../../core/wire';
import { give, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { personOfPlayer } from '../../../state/people/people';
import { ringRank } from '../challenge/ring/holders';
import { coins } from './Bets';
import { bracketOf, type Contest } from './Contest';
import { replay } from './duels';
import { Hour } from './Hour';
import { BETTING, beginOf, HOUR } from './schedule';
import type { Match } from './Tree';

const TICK = 1000;
const GREETING = '106_0_20000,129_0_500';
/** Everybody finds some coins for his first bets of a day. */
const PURSE = 3000;
/** Row of table `const`. */
const STAKE = 273;

/** One tournament an hour. It is fought as the clock runs, or at once up to now when somebody comes later. */
export function tournament(server: GameServer): void {
  const hour = new Hour(server);
  watching(server, hour);
  duels(server, hour);
  betting(server, hour);
}

/** When it begins, or ends. */
const nextTime = (hour: Hour): number => hour.timeOf(hour.stage === Stage.announced ? beginOf(Stage.home) : HOUR);

function timeFor(player: Player, hour: Hour): PushFields<3901> {
  return { state: hour.stage === Stage.announced ? 0 : 1, time: nextTime(hour), contestRank: ringRank(player) };
}

/**
 * The whole picture, for somebody who opens it or when a stage changes. The contest is brought up
 * to now first, because everything below reads from it. Brackets are shown from the second points
 * stage on, the trees only once they have begun.
 */
function sendAll(player: Player, hour: Hour): void {
  const contest = hour.contest(player);
  const { stage, second } = hour;
  const leagues = stage === Stage.home ? [contest.home] : contest.across;
  player.send(3881, {
    type: stage,
    pointData: { type: stage, pointData: leagues.map((league) => league.pointsFor(player)) },
    ...(stage >= Stage.tree && { chartList: contest.charts(second) }),
    allWorship: contest.greetings(second),
    worship: Number(contest.hasGreeted(player)),
    islv: 1,
    contestRank: ringRank(player),
  });
}

/**
 * Only what a duel or game can have changed in this stage, in place of the whole picture. The
 * caller has already advanced the contest.
 */
function sendNews(player: Player, hour: Hour, contest: Contest): void {
  const { home, across } = contest;
  if (hour.stage === Stage.home) {
    const { rankList, myRank } = home.pointsFor(player);
    player.send(3883, { report: home.news });
    player.send(3882, { rankList, ...(myRank && { myRank }) });
  } else if (hour.stage === Stage.across) {
    player.send(3885, { crossRank: across.map((league) => league.pointsFor(player)) });
  } else player.send(3903, contest.charts(hour.second));
}

/** Who looks on hears of each stage and each fight. */
function watching(server: GameServer, hour: Hour): void {
  const watchers = new Set<Player>();
  // No stage has the number 0, so the first tick counts as a new stage.
  let lastStage = 0;
  let toldTime = 0;

  /** The clock may jump to any stage of another hour. */
  const tellTime = (): void => {
    const time = nextTime(hour);
    // The time changes only when the points stage begins and when the hour turns. For an hour that
    // starts at 7200 it is 7380 during the announcement and 10800 from then on.
    if (time === toldTime) return;
    toldTime = time;
    for (const player of server.online) player.send(3901, timeFor(player, hour));
  };

  const tick = (): void => {
    const { stage } = hour;
    const isNew = stage !== lastStage;
    // Noted before the way out below, so a stage that began with nobody online isn't treated as
    // new when somebody arrives.
    lastStage = stage;
    tellTime();
    const [first] = server.online;
    if (!first) return;
    // An hour that nobody looks at is fought when somebody does, or at its end.
    if (isNew && stage !== Stage.announced) hour.contest(first);
    // Reads begun, not contest(), so that a tick within a stage never creates a tournament by
    // itself.
    const { begun } = hour;
    const hasChanged = begun?.advance(hour.second) ?? false;
    for (const player of watchers) {
      // On a new stage contest() above may already have fought everything due, and advance() then
      // reports no change. That is why the new stage alone is enough to send the full picture.
      if (isNew && stage > Stage.home) sendAll(player, hour);
      else if (begun && hasChanged) sendNews(player, hour, begun);
    }
  };
  // unref() keeps this timer from holding the process open.
  setInterval(tick, TICK).unref();

  server.atReset(() => {
    hour.restart();
    // The stage after a restart counts as known, so the next tick doesn't announce it as new.
    lastStage = hour.stage;
    watchers.clear();
  });
  server.atLogin((player) => ({ theOneTime: timeFor(player, hour) }));
  server.on(3881, (player) => {
    // Before the points stage there is nothing to show: the player gets only the time, isn't
    // enrolled as a watcher, and no contest is made.
    if (hour.stage === Stage.announced) {
      player.send(3901, timeFor(player, hour));
      return;
    }
    watchers.add(player);
    sendAll(player, hour);
  });
  const lookAway = (player: Player) => void watchers.delete(player);
  server.on(3894, lookAway);
  server.afterLogout(lookAway);

  /** `tournament 25`: it is the 25th minute of the hour. */
  developerCommand(server, 'tournament', (player, minute = '0') => {
    hour.restart(Number(minute));
    lastStage = hour.stage;
    // Since lastStage is already set, the tick won't see a change of stage, so the new time and
    // the picture are sent from here.
    tellTime();
    if (watchers.has(player) && hour.stage !== Stage.announced) sendAll(player, hour);
  });
}

/** Fights can be seen again, and the champion be greeted. */
function duels(server: GameServer, hour: Hour): void {
  server.on(3884, (player) => player.send(3884, { reports: hour.contest(player).reportsOf(player) }));

  server.on(3904, (player, { path }) => {
    // Only duels of the current contest are found. A path from an earlier hour gets the message
    // below.
    const duel = hour.contest(player).duels.get(path);
    if (duel) replay(player, duel);
    else tell(player, '这一场没人记得了。');
  });

  server.on(3905, (player) => {
    const contest = hour.contest(player);
    if (hour.stage !== Stage.over || contest.hasGreeted(player)) return;
    // Entered before the gift and the answer, so a second request ends above and the number sent
    // includes this greeting.
    contest.greet(player);
    give(player, parseThings(GREETING));
    player.send(3905, { allWorship: contest.greetings(hour.second), worship: 1 });
  });
}

function betting(server: GameServer, hour: Hour): void {
  const purse = perDay(() => ({ isFilled: false }));
  // A request with bracket 0 means the one that fits the player's own level.
  const bracketFor = (player: Player, asked: number) => asked || bracketOf(server, personOfPlayer(player).level);
  const openMatches = ({ trees }: Contest, lvId: number): Match[] => {
    const round = hour.stage - Stage.tree;
    const isTree = round >= 0 && round < ROUNDS.length;
    // Outside the tree rounds, or for an unknown bracket, the list is empty, and the callers need
    // no check of their own.
    return (isTree && trees.find(({ bracket }) => bracket === lvId)?.matchesIn(round)) || [];
  };
  // In the server's time, like the clock it is compared with. The first round begins at minute 13,
  // so its bets close at minute 16.
  const closing = () => hour.timeOf(beginOf(hour.stage) + BETTING);

  server.on(3887, (player, request) => {
    const contest = hour.contest(player);
    const lvId = bracketFor(player, request.lvId);
    const own = purse(player);
    // The day's coins come with the first look at the bets, not with the login.
    if (!own.isFilled) give(player, [coins(server, PURSE)]);
    own.isFilled = true;
    const matches = openMatches(contest, lvId);
    player.send(3887, {
      type: hour.stage,
      time: matches.length > 0 ? closing() : 0,
      nowBets: matches.map((match) => contest.bets.pairing(player, lvId, match)),
      myBets: contest.bets.shown(player, hour.second),
      lvId,
    });
  });

  server.on(3888, (player, { onlyId, pledge, lvId: asked }) => {
    const contest = hour.contest(player);
    const { bets } = contest;
    const lvId = bracketFor(player, asked);
    // The match is looked for among those of the current round only, so a bet on a round that has
    // passed finds nothing.
    const match = openMatches(contest, lvId).find((one) => bets.pairing(player, lvId, one).onlyId === onlyId);
    if (!match || (pledge !== 1 && pledge !== 2)) {
      tell(player, '这一场已经换人了，再看看盘口。');
      return;
    }
    // The matches stay listed while their games are played, so the end of betting needs this check
    // of its own.
    if (server.seconds() >= closing()) {
      tell(player, '封盘。现在只许紧张，不许改主意。');
      return;
    }
    const num = Number(server.setting(STAKE));
    // Comes before the coins are taken: a repeated request costs nothing and gets no answer.
    if (bets.has(player, match)) return;
    // The last condition, because it takes the coins. The amount comes from the server's setting,
    // not from the request.
    if (!take(player, [coins(server, num)])) {
      tell(player, '竞猜币不够了，明天来再领几枚。');
      return;
    }
    bets.place(player, match, pledge, num);
    const add = bets.shown(player, hour.second).at(-1);
    player.send(3888, { update: bets.pairing(player, lvId, match), add, lvId });
  });
}
