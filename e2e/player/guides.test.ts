/*
 * Checks the guides that lead a newcomer through the game, from their start to their end and
 * through interruptions. Roles are grown and taught on the server first; then a Player joins under
 * the same account, and curId of the newbie model tells which guide runs. One test goes through
 * the whole table of guides, the others take single cases such as a lost answer, a new login or a
 * change of day. A new world is made before each test, because what a role has learnt stays on its
 * server.
 */
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { parseTable } from '../../sample/assets/tables';
import { runCommand } from '../../sample/server/core/developer';
import { itemsOf } from '../../sample/server/state/bag';
import { companyOf } from '../../sample/server/state/heroes';
import { standingOf } from '../../sample/server/state/standing';
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { TipEnum } from '../../src/proto';
import { type Grown, growUp, knowAllBut } from './grownRole';
import { goOn } from './newcomer';
import { Player } from './Player';
import { World } from './World';

/**
 * Read while the tests are being collected, since test.each needs its list before any world
 * exists. The path is relative, so the tests have to be started from the root of the project.
 */
const guides = parseTable('qiandzy', readFileSync('sample/tables/qiandzy.tsv', 'utf8')).rows.map(([id]) => Number(id));
/** The stage after which the guide leads to the inn, to recruit the cook. */
const [BEFORE_INN, OPENS_INN, COOK] = [5004, 5005, 1000311];
/** The stage after which the guide leads to a look at the next awakening. */
const SHOWS_AWAKENING = 3004;
/** Leads to a finished mission of the chapter. */
const CLAIM_MISSION = 3028;
/** Leads across the first region by dice. */
const JOURNEY = 3009;
/** Leads to the protagonist's first manual. */
const MANUAL = 3010;
/** Leads to a first rise of the player's fame. */
const FAME = 3005;
/** For who has lit all lamps. */
const TITLE = 9;
/** Leads through two fights at the summit. */
const SUMMIT = 3021;
/** Leads through a first war over a city, to the score that it has brought, and claims its reward. */
const WAR = 9001;
/** The client's words when a guide ends because its next step can't be shown. */
const GAVE_UP = '等不到下一步';
/** Enough for whatever somebody wants to try. */
const PURSE = [AttrId.YuanBao, AttrId.TongBi, AttrId.MingWang, AttrId.Travel].map((id) => [id, 1_000_000] as const);
const DAY = 24 * 3_600_000;
/** A guide that is offered has begun by then. */
const BEGINS_WITHIN = 5000;

let world: World;
beforeEach(() => {
  world = new World();
});
afterEach(() => world.close());

/**
 * The unitId names this one piece and not its kind, as the messages that hand a thing to a hero
 * need it.
 */
const thingOf = ({ role }: Grown, type: AttrId): string =>
  itemsOf(role).find((item) => item.type === type)?.unitId ?? '';
/**
 * The first hero who is not the protagonist: heroId is compared with sysId, while the messages
 * want the hero's own id.
 */
const heroOf = ({ role }: Grown): string => companyOf(role).heroes.find(({ sysId }) => sysId !== role.heroId)?.id ?? '';

/** How somebody comes by himself to what a guide teaches. */
const BY_HIMSELF: Readonly<Record<number, (who: Grown) => void>> = {
  3001: ({ client }) => client.send(3762, {}),
  3005: ({ client }) => client.send(3772, {}),
  // 3812 is the throw of the dice, here in the first region from stand 1; 3811 has to go before
  // it.
  3009: ({ client }) => {
    client.send(3811, {});
    client.send(3812, { regionId: 1, currentStand: 1 });
  },
  3010: (who) => who.client.send(1421, { unitId: thingOf(who, AttrId.GongFa), pos: 1, xiakeUid: heroOf(who) }),
  3011: ({ client }) => client.send(1166, { type: 2, cnt: 1 }),
  3012: ({ client }) => client.send(3704, { sort: 1 }),
  3013: ({ client }) => client.send(5010, { posX: 1, posY: 1, openId: SysId.ZHANYI_FUBEN }),
  3014: ({ client }) => client.send(2554, { armyName: '半盏' }),
  // The answer to 4401 must have come before the loop, because its cartList names the ids to send.
  // Without an answer the loop does nothing.
  3015: ({ client, role }) => {
    client.send(4414, {});
    client.send(4401, {});
    for (const { id } of client.last(4401)?.cartList ?? []) client.send(4407, { who: role.rid, id, num: 1 });
  },
  // Sends the id of every daily task, so it need not know which of them are finished.
  3017: ({ client, role }) => {
    for (const id of role.server.idsOf('taskdaily')) client.send(3972, { id });
  },
  3018: ({ client }) => client.send(4142, { id: 1 }),
  3021: ({ client }) => client.send(3792, { star: 1 }),
  3024: (who) => who.client.send(4364, { id: thingOf(who, AttrId.ShenBing), gid: heroOf(who) }),
  3025: ({ client }) => {
    client.send(4103, {});
    client.send(4106, { id: 1 });
  },
  3027: ({ client }) => client.send(5603, {}),
};

/**
 * Takes the system that the guide belongs to and reads the level at which it opens, from the table
 * open or else from openchild. If neither has a row the result is NaN. In growUp every comparison
 * with NaN is false, so such a role fights no stage, gets no level by command and stays as it
 * began.
 */
const levelOf = (guide: number): number => {
  const { game } = world.sample;
  const system = game.row('qiandzy', guide)?.gongnid ?? '';
  return Number((game.row('open', system) ?? game.row('openchild', system))?.lv);
};

test.each(guides)('guide %i leads to its end once, and leaves alone who has learnt it by himself', async (guide) => {
  const server = world.sample.game;
  const pupil = growUp(server, 'xuetu', levelOf(guide));
  // With the other guides learnt, nothing else can come before this one or take its place in
  // curId.
  knowAllBut(pupil, guide);
  const player = await Player.join(world, 'xuetu');
  const runs = () => player.use('PBnewbie')!.curId === guide;
  // A guide counts as offered when it runs and also when it stands in the list many, so one that
  // is still waiting does not slip through the checks below.
  const isOffered = () => runs() || player.use('PBnewbie')!.many.includes(guide);
  await player.play({ until: runs });
  await player.play({ until: () => !runs() });
  await player.loginAgain();
  await player.run(BEGINS_WITHIN);
  // The guide has to stay away after a new login too, so its end must be known to the server and
  // not just to the client.
  expect(isOffered()).toBe(false);

  const other = growUp(server, 'laoshou', levelOf(guide));
  knowAllBut(other, guide);
  // A million of each of the four, so that no step fails for want of money.
  other.role.set(...PURSE);
  // A guide without an entry gets no step of its own here; growing up must then have taught it
  // already.
  BY_HIMSELF[guide]?.(other);
  await player.loginAgain('laoshou');
  await player.run(BEGINS_WITHIN);
  expect(isOffered()).toBe(false);
  expect(player.errors).toEqual([]);
});

test('a title that is told after the login does not keep the guide away', async () => {
  const pupil = growUp(world.sample.game, 'xuetu', levelOf(FAME));
  knowAllBut(pupil, FAME);
  // The hook has to be set before the player joins, as it takes effect at the login. It sends the
  // title after the login itself, which is the order under test.
  world.sample.game.afterLogin((player) => player.send(1035, { type: 1, id: TITLE }));
  const player = await Player.join(world, 'xuetu');
  await player.run(BEGINS_WITHIN);
  expect(player.lines).toContain('ReachTarget show info.funcName==> FlyWordImgeShow');
  expect(player.use('NewbieMask')!.gInst().isCreate).toBe(true);
});

test('who has awakened a hero is not led to a look at it', () => {
  // Stage 3004 is the last one allowed, so growUp does not lift the level by command: whatever the
  // role has, it won in the campaign.
  const { client, role } = growUp(world.sample.game, 'xuetu', 68, SHOWS_AWAKENING);
  expect(companyOf(role).heroes.some(({ juexingLv }) => juexingLv > 0)).toBe(true);
  expect(client.last(3742)?.pass).toBe(SHOWS_AWAKENING);
  // A must of 0 means that nothing is left to be learnt next. The other guides are not marked as
  // learnt here, so the answer is the server's own judgement of this role.
  expect(client.last(4243)?.must).toBe(0);
});

test('who has learnt about manuals hears the cook on the map of the chapters, once', async () => {
  // 0 stands for no guide, so none is left out and only the talk itself can come up.
  knowAllBut(growUp(world.sample.game, 'xuetu', levelOf(MANUAL)), 0);
  const player = await Player.join(world, 'xuetu');
  const openMap = async () => {
    player.use('SysOpenMng')!.gInst().OpenSys(SysId.FUBEN);
    await player.run(BEGINS_WITHIN);
    return player.view;
  };
  expect(await openMap()).toBe('Talk');
  expect(player.texts().join()).toContain('岑小满');
  await player.loginAgain();
  await player.run(BEGINS_WITHIN);
  expect(await openMap()).toBe('FuBenMap');
  expect(player.errors).toEqual([]);
});

test('a guide that comes while the player is on the world map leads home first', async () => {
  knowAllBut(growUp(world.sample.game, 'xuetu', 19), 0);
  const player = await Player.join(world, 'xuetu');
  const guides = player.use('PBnewbie')!;
  player.use('NewbieMng')!.gInst().resetData();
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.JIANGHU);
  await player.play({ until: () => player.view === 'JiangHuScene' });
  guides.addTask(CLAIM_MISSION);
  const { EventMng } = player.client;
  // No time passes between this event and the check of curId, so the guide must have begun by the
  // time the event returns.
  EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
  expect(guides.curId).toBe(CLAIM_MISSION);
  await player.play({ until: () => player.view === 'Task' });
  // A guide that gives up also comes to an end, so the client's log is searched for the words with
  // which it does so.
  expect(player.lines.filter((line) => line.includes(GAVE_UP))).toEqual([]);
  expect(player.errors).toEqual([]);
});

test('the guide to the inn spends no money of who has used his token before', async () => {
  const { client, role } = growUp(world.sample.game, 'xuetu', 68, BEFORE_INN);
  const cook = () => companyOf(role).heroes.find(({ sysId }) => sysId === COOK);
  client.send(4351, { order: 1, type: 0, quality: 3, num: 1, many: 0 });
  // A fight may be lost, so the stage is tried up to 20 times. It is the stage that opens the inn.
  for (let tries = 0; tries < 20 && client.last(3742)?.pass !== OPENS_INN; tries++)
    client.send(3742, { id: OPENS_INN });
  // Read after the fights, because money won in them would otherwise hide a later expense.
  const money = role.get(AttrId.YuanBao);
  const player = await Player.join(world, 'xuetu');
  await player.play({ until: cook });
  expect(role.get(AttrId.YuanBao)).toBeGreaterThanOrEqual(money);
  expect(player.errors).toEqual([]);
});

test('the guide to fame ends in a name, however empty the purse was', async () => {
  const pupil = growUp(world.sample.game, 'xuetu', levelOf(FAME));
  knowAllBut(pupil, FAME);
  // The purse is emptied after growing up, as rewards claimed on the way would fill it again.
  pupil.role.set([AttrId.MingWang, 0], [AttrId.TongBi, 0]);
  const player = await Player.join(world, 'xuetu');
  const runs = () => player.use('PBnewbie')!.curId === FAME;
  await player.play({ until: runs });
  await player.play({ until: () => !runs() });
  // That the guide no longer runs does not prove success, so the fame is read from the server's
  // role.
  expect(standingOf(pupil.role).fame).toBe(2);
  expect(player.errors).toEqual([]);
});

// The function isThere tells the moment at which the answer is to be lost. It is asked again and
// again with the player himself, so view is read anew each time. As use is called apart from its
// player, it must work without him as its this.
test.each<[what: string, guide: number, isThere: (player: Player) => boolean]>([
  ['of the dice', JOURNEY, ({ view, use }) => view === 'TravelMain' && use('NewbieMask')!.gInst().isCreate],
  ['to the choice at the summit', SUMMIT, ({ view }) => view === 'TopLightSelect'],
])('when the answer %s is lost with the line, the player can go on from there', async (_, guide, isThere) => {
  knowAllBut(growUp(world.sample.game, 'xuetu', levelOf(guide)), guide);
  const player = await Player.join(world, 'xuetu');
  await player.play({ until: () => isThere(player) });
  const role = player.role!;
  const { send } = role;
  // The server still handles the next step and changes its state, but nothing of its answer
  // reaches the client. The old send is put back right after that step.
  role.send = () => undefined;
  await goOn(player);
  role.send = send;
  // With another sign of life the client connects again by itself.
  role.send(1005, { type: TipEnum.CHAT, content: '灯亮了' });
  player.line.cut();
  await player.play({ until: () => player.use('PBnewbie')!.curId !== guide });
  expect(player.lines.filter((line) => line.includes(GAVE_UP))).toEqual([]);
  expect(player.errors).toEqual([]);
});

test('who is shown the war score when the day ends has nothing to claim, and the guide goes on', async () => {
  knowAllBut(growUp(world.sample.game, 'xuetu', levelOf(JOURNEY)), 0);
  const player = await Player.join(world, 'xuetu');
  // knowAllBut has set the war guide to 3, its end; 1 sets it back so that it runs for this
  // player.
  runCommand(player.server, player.role!, 'warguide 1');
  const runs = () => player.use('PBnewbie')!.curId === WAR;
  await player.play({ until: () => runs() && player.view === 'JiangHuWarScore' });
  // A whole day passes while the score is on the screen, so the reward that the guide would claim
  // is gone.
  player.server.turnClock(DAY);
  await player.run(7000);
  await player.play({ until: () => !runs() });
  expect(player.lines.filter((line) => line.includes(GAVE_UP))).toEqual([]);
  expect(player.errors).toEqual([]);
});

test('who leaves his first war before the first blow is led to it again', async () => {
  knowAllBut(growUp(world.sample.game, 'xuetu', levelOf(JOURNEY)), 0);
  const player = await Player.join(world, 'xuetu');
  runCommand(player.server, player.role!, 'warguide 1');
  const scenes = player.use('SceneMng')!.gInst();
  await player.play({ until: () => scenes.isInBattle() });
  // The login breaks off the fight as soon as it has begun, so the war must not count as learnt
  // yet.
  await player.loginAgain();
  await player.play({ until: () => player.use('PBnewbie')!.curId === WAR });
  expect(player.errors).toEqual([]);
});

test('when the line comes back in a fight on a journey, no finger points at the board under it', async () => {
  knowAllBut(growUp(world.sample.game, 'xuetu', levelOf(JOURNEY)), JOURNEY);
  const player = await Player.join(world, 'xuetu');
  const isFighting = () => player.use('SceneMng')!.gInst().isInBattle();
  // Both must hold: the guide of the dice is running, and the walk has led into a fight that
  // covers the board.
  await player.play({ until: () => player.use('PBnewbie')!.curId === JOURNEY && isFighting() });
  player.line.cut();
  await player.run(2000);
  // The fight must go on after the line is back, and the mask of the guide must not have been made
  // over it. One array shows both values if the check fails.
  expect([isFighting(), player.use('NewbieMask')!.gInst().isCreate]).toEqual([true, false]);
  expect(player.errors).toEqual([]);
});
