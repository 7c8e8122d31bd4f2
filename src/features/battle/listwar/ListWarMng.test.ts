/*
 * Plays a small made-up war through the real battle code and checks what is left on the field. The
 * tests fill the war's queue or hand `PBbattle` a message, then let time pass with `run`. Queue,
 * place and settlement spy are shared by all tests and put back before each one.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillLang } from '../../../core/data/testing';
import { ServerTime } from '../../../core/time/ServerTime';
import { SceneMng } from '../../../framework/SceneMng';
import { ALL_STEPS, registerListWar } from '../../../kits/wars/ListWar';
import { WarQueue } from '../../../kits/wars/WarQueue';
import { create } from '../../../proto';
import { BattleFlowMng } from '../BattleFlowMng';
import '../index';
import { BattleMng } from '../fight/BattleMng';
import { PBbattle } from '../PBbattle';
import { CHALLENGE, NAMED_SKILL, prepareBattle, QUEUED_FIGHT, run, strike, unit } from '../testing';
import { ListWarMng } from './ListWarMng';

const queue = new WarQueue<string>();
const settle = vi.fn();
let place: number | null = null;

// Registered once for the whole file. The war reads `place` through a function, so a test changes
// it by assigning the variable.
registerListWar<string>({
  order: 1,
  queue,
  steps: ALL_STEPS,
  change: 'runOut',
  settle,
  bar: { buttons: ['solo', 'close', 'join'], press: {} },
  system: () => 5,
  place: () => place,
  clear: () => {
    place = null;
    queue.clear();
  },
});

/**
 * One exchange of blows that leaves `d` standing. The type decides the path: a queued fight goes
 * through the war's queue, a challenge is played at once.
 */
const record = (warType: number) =>
  create('GC_1801', {
    initdata: create('WAR_INIT', { attack: [unit('a')], defense: [unit('d')] }),
    attackdata: [strike('a', 'd', 60, { skillid: NAMED_SKILL }), strike('d', 'a', 0)],
    result: create('WarResult', { win: 0 }),
    warType,
  });

/** What the server may send at any time. */
const MESSAGES: Readonly<Record<string, () => void>> = {
  lineUp: () => {
    queue.show({ waiting: create('WAR_INIT', { attack: [unit('x')], defense: [unit('y')] }) });
    ListWarMng.gInst().dealData();
  },
  fight: () => PBbattle.NDGC_1801(record(QUEUED_FIGHT)),
  challenge: () => PBbattle.NDGC_1801(record(CHALLENGE)),
  skip: () => BattleFlowMng.gInst().jumpBattle(),
  back: () => ListWarMng.gInst().backToFight(),
  // No attackers and no result is what peace asks for. The counts are put back right after the
  // call, so later messages meet a war with an attacker again.
  nobody: () => {
    queue.lengths = { atkNum: 0, defNum: 2 };
    ListWarMng.gInst().dealData();
    queue.lengths = { atkNum: 1, defNum: 2 };
  },
  result: () => {
    queue.show({ result: 'taken' });
    ListWarMng.gInst().dealData();
  },
};

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  prepareBattle();
  fillLang({ fight: [], jianghuwar: [] });
  Object.assign(UIOpen, { BattleResultVictoryShow: vi.fn(), BattleResultFailShow: vi.fn() });
  settle.mockClear();
  // Place and queue are set before the scene opens, because building the war's view reads them.
  place = 7;
  queue.clear();
  queue.lengths = { atkNum: 1, defNum: 2 };
  SceneMng.OpenBattleScene();
  run(100);
});

const hud = () => BattleFlowMng.gInst().battleView?.ui;

it('whatever comes at whatever moment, one banner at most is seen, and the end leaves nobody', () => {
  const names = Object.keys(MESSAGES);
  let seed = 7;
  const next = (limit: number) => {
    // A fixed seed gives the same run each time, so a failure can be repeated. The first value is
    // 7 * 16807 = 117649, which 7 divides, so the first message is `lineUp`.
    seed = (seed * 16_807) % 2_147_483_647;
    return seed % limit;
  };
  for (let step = 0; step < 400; step++) {
    const name = names[next(names.length)]!;
    MESSAGES[name]!();
    // The name is compared along with the check so that a failure tells which message caused it. A
    // missing view gives NaN and fails too.
    expect([name, Number(hud()?.sprCitywarUI.numChildren) <= 1]).toEqual([name, true]);
    run(next(2500));
  }
  // Fetched before the war is left, since the flow no longer holds the scene afterwards.
  const scene = BattleFlowMng.gInst().battleScene?.ui;
  PBbattle.NDGC_1825();
  run(100);
  expect([place, BattleFlowMng.gInst().battleScene, BattleMng.gInst().fight.units.all]).toEqual([null, null, []]);
  expect(scene?.destroyed).toBe(true);
});

it('a challenge interrupts at once; the queued fight that comes meanwhile waits for its end', () => {
  const ids = () => BattleMng.gInst().record.fightType;
  MESSAGES.fight!();
  run(300);
  MESSAGES.challenge!();
  expect(ids()).toBe(CHALLENGE);
  MESSAGES.fight!();
  run(300);
  expect(ids()).toBe(CHALLENGE);
  ListWarMng.gInst().backToFight();
  expect(ids()).toBe(QUEUED_FIGHT);
});

it('what the server has fought out while a slow phone brought people onto the field is over at once', () => {
  PBbattle.NDGC_1801({ ...record(QUEUED_FIGHT), beginTime: ServerTime.GetServerTimeSec() });
  run(200);
  // The server clock jumps ten seconds ahead of the time the scene has lived through, so the
  // record is long over when the scene goes on.
  ServerTime.SetServerTime(ServerTime.GetServerTime() + 10_000);
  run(600);
  expect(BattleMng.gInst().fight.units.all.map(({ buId }) => buId)).toEqual(['d']);
});

it('people of the last fight run off before the next, and the settlement comes once', () => {
  MESSAGES.fight!();
  run(300);
  // A new fight is a new object, so its identity shows whether the next one has begun.
  const before = BattleMng.gInst().fight;
  MESSAGES.fight!();
  run(600);
  expect(BattleMng.gInst().fight).toBe(before);
  run(300);
  expect(BattleMng.gInst().fight).not.toBe(before);
  MESSAGES.result!();
  run(3000);
  // The long run before this gives a second settlement time to show up as another entry.
  expect(settle.mock.calls).toEqual([['taken']]);
});
