/*
 * Runs two offers of a season: a pass, whose tasks bring points that open rewards on a free and a
 * paid line, and two cards that give something each day. Deeds move the tasks of day, week and
 * season; claiming them adds points, and takeAll turns points into rewards. Unclaimed things are
 * gathered when a day, a week or the season ends. Payments arrive through onPaid, where each half
 * looks for its own product and gives the goods directly if the purchase can't be applied any
 * more.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { MissionVo } from '../../../../src/proto/gen/types';
import { DAY, midnight, nextWeek, perDay, thisWeek, today, tomorrow } from '../../core/days';
import { atEachEnd } from '../../core/ends';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { leavesWithEach } from '../../kits/left';
import { isClaimable, newMission } from '../../kits/missions';
import { giveExtra, onPaid } from '../../kits/paid';
import { give, times } from '../../state/bag';
import { parseThings } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { titleOf } from '../../state/offerDots';
import { postLeft } from '../../state/people/mail';
import { atSeasonEnd, perSeason, seasonOf, seasonPhase, seasonStart } from '../../state/season';
import { onSeasonDeed } from './deeds';

/**
 * Ids in sjteqka; show relies on the order, the week card first and the month card second.
 */
const CARDS = [1, 2] as const;
/** What a role that is there from the start has earned before. */
const READY_POINTS = 640;

/**
 * The two sets hold the rewards already taken on each line. They are kept apart because the paid
 * line may open later, when much of the free one is gone.
 */
interface Pass {
  point: number;
  isPaid: boolean;
  readonly free: Set<number>;
  readonly paid: Set<number>;
}

const newPass = (point: number): Pass => ({ point, isPaid: false, free: new Set(), paid: new Set() });
const passOf = perSeason(
  ({ isVeteran }) => newPass(isVeteran ? READY_POINTS : 0),
  () => newPass(0),
);

/** The season's pass: tasks bring points, points open rewards on two lines. */
export function seasonPass(server: GameServer): void {
  const things = (table: string, id: number, column: string) => parseThings(server.row(table, id)?.[column] ?? '');
  const runs = (player: Player) => seasonPhase(player) === 'main';

  // The column lists ids, as in '4_7'. filter(Boolean) drops the empty piece that splitting an
  // empty column leaves, which would otherwise become a task with id 0.
  const newTasks = (column: string) => (player: Player) =>
    (server.row('token', seasonOf(player))?.[column] ?? '').split('_').filter(Boolean).map(Number).map(newMission);
  const ofDay = perDay(newTasks('daily'), { period: today });
  // A season may begin in the middle of a week.
  const ofWeek = perDay(newTasks('week'), { period: (_, player) => thisWeek(server) + seasonStart(player) });
  const ofSeason = perSeason(newTasks('season'));
  const tasksOf = (player: Player): MissionVo[] => [ofDay, ofWeek, ofSeason].flatMap((list) => list(player));

  onSeasonDeed(server, (player, deed, times) => {
    if (!runs(player)) return;
    const moved = tasksOf(player).filter(({ id, finish }) => {
      return !finish && server.row('token_task', id)?.does === deed;
    });
    for (const task of moved) {
      // Progress travels as a string, so it is made a number before adding: '3' and 2 give 5, not
      // '32'.
      const progress = Number(task.progress) + times;
      Object.assign(task, {
        progress: String(progress),
        finish: Number(progress >= server.number('token_task', task.id, 'degree')),
      });
    }
    // Finishing a task brings no points yet; they come when it is claimed.
    if (moved.length > 0) player.send(4603, { addPoint: 0, update: moved });
  });

  const steps = (player: Player) =>
    server.idsOf('token_reward').filter((id) => server.number('token_reward', id, 'token') === seasonOf(player));

  const show = (player: Player) => {
    const { point, isPaid, free, paid } = passOf(player);
    const state = { id: seasonOf(player), point, up: Number(isPaid), freeRew: [...free], payRew: [...paid] };
    player.send(4601, { ...state, mission: tasksOf(player) });
  };
  server.on(4601, show);

  /** Takes everything that is reached. */
  const takeAll = (player: Player) => {
    // Marks the rewards as taken and returns them without giving them, so the caller has to hand
    // them over or they are lost.
    const pass = passOf(player);
    const reached = steps(player).filter((id) => server.number('token_reward', id, 'point') <= pass.point);
    const free = reached.filter((id) => !pass.free.has(id));
    // Whoever pays late gets the paid line of all steps reached so far, as none of them is in this
    // set yet.
    const paid = pass.isPaid ? reached.filter((id) => !pass.paid.has(id)) : [];
    for (const id of free) pass.free.add(id);
    for (const id of paid) pass.paid.add(id);
    return [
      ...free.flatMap((id) => things('token_reward', id, 'free')),
      ...paid.flatMap((id) => things('token_reward', id, 'pay')),
    ];
  };

  server.on(4602, (player) => {
    if (!runs(player)) return;
    give(player, takeAll(player));
    const { free, paid } = passOf(player);
    player.send(4602, { freeRew: [...free], payRew: [...paid] });
  });
  /** Tasks that are done and haven't been claimed bring their points, too. */
  const claimAll = (player: Player, tasks: readonly MissionVo[]) => {
    // Adds points alone and marks each task as received, so a second run finds nothing to add.
    // Rewards need takeAll afterwards.
    for (const task of tasks.filter(isClaimable)) {
      task.receive = 1;
      passOf(player).point += server.number('token_task', task.id, 'point');
    }
  };
  // Each list is claimed at the end of its own period, before new tasks replace it; the season's
  // list waits for the end below.
  for (const [ends, tasks] of [
    [tomorrow, ofDay],
    [nextWeek, ofWeek],
  ] as const) {
    atEachEnd(server, ends, () => {
      for (const player of [...server.players.values()].filter(runs)) claimAll(player, tasks(player));
    });
  }
  // The pass can't be opened any more after the main phase.
  atSeasonEnd(server, (players) => {
    for (const player of players) {
      // The points have to be added first, since they may open further steps for takeAll.
      claimAll(player, tasksOf(player));
      postLeft(player, '赛季战令', takeAll(player));
    }
  });

  server.on(4603, (player, { id }) => {
    const task = tasksOf(player).find((one) => one.id === id);
    if (!runs(player) || !task || !isClaimable(task)) return;
    task.receive = 1;
    const addPoint = server.number('token_task', id, 'point');
    passOf(player).point += addPoint;
    player.send(4603, { addPoint, update: [task] });
  });

  onPaid(server, (player, product) => {
    // Other products are paid through the same hook, so one that belongs to no pass is left alone.
    const pass = server.idsOf('token').find((id) => server.number('token', id, 'payID') === product);
    if (pass === undefined) return;
    // The money is already paid, so this can't simply be refused. Outside the main phase, for
    // another season's pass or for a second purchase, the whole paid line is given at once,
    // whatever the points.
    if (!runs(player) || pass !== seasonOf(player) || passOf(player).isPaid) {
      const all = server.idsOf('token_reward').filter((id) => server.number('token_reward', id, 'token') === pass);
      giveExtra(
        player,
        all.flatMap((id) => things('token_reward', id, 'pay')),
      );
      return;
    }
    // Only the line is opened here; its rewards follow with the next 4602 or at the season's end.
    passOf(player).isPaid = true;
    player.send(4604, { up: 1 });
  });
}

/** The week card and the month card: something every day. */
export function seasonCards(server: GameServer): void {
  // For each card, the second at which it ends and the day on which it was last used.
  const cardsOf = perPlayer(() => new Map<number, { end: number; day: number }>());
  // The stand-by for a missing card isn't stored, so changes to it would be lost.
  const cardOf = (player: Player, id: number) => cardsOf(player).get(id) ?? { end: 0, day: 0 };
  const isTaken = (player: Player, id: number) => cardOf(player, id).day === today(server);
  const isValid = (player: Player, id: number) => cardOf(player, id).end > server.seconds();
  const waiting = (player: Player) => CARDS.filter((id) => isValid(player, id) && !isTaken(player, id));

  const show = (player: Player) => {
    const [week, month] = CARDS;
    player.send(5596, {
      weekCardTime: cardOf(player, week).end,
      weekCardRew: isTaken(player, week),
      monthCardTime: cardOf(player, month).end,
      monthCardRew: isTaken(player, month),
    });
    player.send(1010, { updateIcon: [{ id: SysId.SAIJI_TEQUAN, cnt: waiting(player).length, leftTime: 0 }] });
  };
  const showOwner = (player: Player) => {
    if (seasonOf(player) > 0) show(player);
  };
  server.on(5596, show);
  server.afterLogin(showOwner);
  atDawn(server, showOwner);

  // Season 1 has its own column; the other seasons read S2jiangl.
  const ofDay = (player: Player, id: number) =>
    parseThings(server.row('sjteqka', id)?.[seasonOf(player) === 1 ? 'jiangl' : 'S2jiangl'] ?? '');
  // Each day is paid for, also the one on which he didn't come.
  leavesWithEach(server, tomorrow, titleOf(server, SysId.SAIJI_TEQUAN), (player) =>
    waiting(player).flatMap((id) => ofDay(player, id)),
  );

  server.on(5597, (player, { type }) => {
    if (!isValid(player, type) || isTaken(player, type)) return;
    // This reaches the stored card, because isValid has already ruled out a missing one, whose end
    // is 0.
    cardOf(player, type).day = today(server);
    give(player, ofDay(player, type));
    show(player);
  });

  onPaid(server, (player, product) => {
    const id = CARDS.find((card) => Number(server.row('sjteqka', card)?.payID) === product);
    if (!id) return;
    const days = Number(server.row('sjteqka', id)?.tians);
    // The season may have ended while he paid.
    if (seasonPhase(player) !== 'main') {
      // All days of the card are given at once: with tians 7, seven times the daily things.
      giveExtra(player, times(ofDay(player, id), days));
      return;
    }
    // The day is carried over, so buying again after today's things were taken doesn't bring them
    // a second time.
    const { end, day } = cardOf(player, id);
    // Today is the first of its days, at whatever hour it is bought.
    cardsOf(player).set(id, { end: Math.max(end, midnight(server)) + days * DAY, day });
    show(player);
  });
}
