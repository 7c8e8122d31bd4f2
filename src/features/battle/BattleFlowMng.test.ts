/*
 * Feeds made-up fight records to the message handlers of `PBbattle` and watches what the flow
 * makes of them: hit points, places, visibility, which result view opens and how often the end is
 * told. Most tests start a record, let it run for a while, perhaps jump to its end, and then look
 * at the units of the shared `BattleMng`. The three mocks are shared too and are cleared before
 * each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { EventMng } from '../../core/data/registry/EventMng';
import { provide } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { SceneMng } from '../../framework/SceneMng';
import { type AttackData, create, type GC_1801, type Juqing } from '../../proto';
import { BattleFlowMng } from './BattleFlowMng';
import './index';
import { BattleMng } from './fight/BattleMng';
import { PBbattle } from './PBbattle';
import { FIGHT, HIDING_SKILL, NAMED_SKILL, prepareBattle, run, SILENT_FIGHT, strike, unit } from './testing';

const victory = vi.fn();
const defeat = vi.fn();
const ended = vi.fn();
/** What the flow does, in order. */
let told: string[] = [];

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  prepareBattle();
  Object.assign(UIOpen, { BattleResultVictoryShow: victory, BattleResultFailShow: defeat });
  told = [];
  for (const mock of [victory, defeat, ended]) mock.mockClear();
  EventMng.instance.on(EventMng.BattleEnd, ended, ended);
});

/**
 * `more` is spread last, so a test can replace the default victory, fight type or any other field
 * of the record.
 */
function start(steps: readonly AttackData[], more: Partial<GC_1801> = {}): void {
  const initdata = create('WAR_INIT', { attack: [unit('a')], defense: [unit('d')], fightOrder: ['a', 'd'] });
  const record = { initdata, attackdata: [...steps], result: create('WarResult', { win: 1 }), warType: FIGHT };
  PBbattle.NDGC_1801(create('GC_1801', { ...record, ...more }));
}

/**
 * Undefined when the unit is not on the field, which tells a fallen one that has left from one
 * with 0 points.
 */
const hpOf = (id: string) => BattleMng.gInst().fight.units.get(id)?.fightObjVo?.hp;

it('plays one step after another, lets the dead fall, and then shows the result', () => {
  // The number is what the target has left, not the damage: `d` goes from 100 to 60, `a` to 50,
  // `d` to 0. `hp` carries what the attacker has.
  start([strike('a', 'd', 60), strike('d', 'a', 50, { hp: '60' }), strike('a', 'd', 0, { hp: '50' })]);
  // A set keeps the order of first insertion, so the samples shrink to the sequence of states.
  const seen = new Set<string>();
  for (let i = 0; i < 600; i++) {
    run(20);
    seen.add(`${hpOf('a')} ${hpOf('d')}`);
  }
  expect([...seen].filter((state) => !state.includes('undefined undefined'))).toEqual([
    '100 100',
    '100 60',
    '50 60',
    '50 0',
    '50 undefined',
  ]);
  expect(victory).toHaveBeenCalledTimes(1);
  expect(defeat).not.toHaveBeenCalled();
});

it('stories and those who join come before their step, and once after the last', () => {
  const story = vi.fn((id: number, _scene: object, done: () => void) => {
    told.push(`story ${id}`);
    // The flow waits for this call before it goes on.
    done();
  });
  const plot = (round: number, juqingId: number, newcomer = ''): Juqing =>
    create('Juqing', { round, juqingId, defense: newcomer ? [unit(newcomer)] : [] });
  provide('StoryMng', { gInst: () => ({ battleStory: story, disposeEndBattlePlot: () => {} }) } as never);
  EventMng.instance.on(EventMng.WarRound, told, () => told.push('step'));
  // Rounds 0 and 1 come before the first and second step. Story id 0 tells nothing and only brings
  // in `e`, whom the second step strikes; round 2 has no step, so story 4 is left out.
  start([strike('a', 'd', 60), strike('a', 'e', 60)], {
    juqingdata: [plot(0, 1), plot(1, 0, 'e'), plot(1, 3), plot(2, 4)],
    juqingdataAft: plot(0, 5),
  });
  run(12_000);
  // The array is the caller of the listener, and the next test gets a new array, so it has to be
  // removed here.
  EventMng.instance.offAllCaller(told);
  expect(told).toEqual(['story 1', 'step', 'story 3', 'step', 'story 5']);
  expect(hpOf('e')).toBe(60);
});

it('who skips the fight skips what is told in it', () => {
  const endStory = vi.fn();
  // This story never calls back, so the fight is still held in it when the jump comes.
  provide('StoryMng', { gInst: () => ({ battleStory: () => {}, disposeEndBattlePlot: endStory }) } as never);
  start([strike('a', 'd', 60)], { juqingdata: [create('Juqing', { juqingId: 1 })] });
  run(2500);
  // Read before the jump, so that the 1 afterwards can only come from the jump.
  const ends = [endStory.mock.calls.length];
  BattleFlowMng.gInst().jumpBattle();
  expect([...ends, endStory.mock.calls.length]).toEqual([0, 1]);
});

it('a jump shows the end, and nothing goes on behind it', () => {
  const gInfo = create('generalTongJi', {
    att: [create('generalTongJiInfo', { unitid: 'a', hp: '30', maxHp: '100' })],
    def: [create('generalTongJiInfo', { unitid: 'd', hp: '0', maxHp: '100' })],
  });
  start([strike('a', 'd', 60), strike('d', 'a', 10)], { tongjiInfo: create('TongjiInfo', { gInfo }) });
  run(1500);
  BattleFlowMng.gInst().jumpBattle();
  // Long enough for a leftover step to show: it would set `a` to 10 instead of the 30 of the
  // record's end.
  run(5000);
  expect([hpOf('a'), hpOf('d')]).toEqual([30, undefined]);
  expect(victory).toHaveBeenCalledTimes(1);
});

it('a jump at any moment leaves no banner and no closer view behind', () => {
  const gInfo = create('generalTongJi', {
    att: [create('generalTongJiInfo', { unitid: 'a', hp: '30', maxHp: '100' })],
  });
  const seen = new Set<string>();
  for (let moment = 1000; moment < 3000; moment += 100) {
    start([strike('a', 'd', 60, { skillid: NAMED_SKILL }), strike('d', 'a', 30)], {
      tongjiInfo: create('TongjiInfo', { gInfo }),
    });
    run(moment);
    const flow = BattleFlowMng.gInst();
    const ground = flow.battleScene?.ui.battlescene;
    const banners = flow.battleView?.ui.boRight;
    // Noted just before the jump, for the check after the loop.
    seen.add(`${banners?.numChildren} ${ground?.scaleX !== 1}`);
    flow.jumpBattle();
    run(500);
    // `moment` stands on both sides only to name the failing moment.
    expect([moment, banners?.numChildren, ground?.scaleX, ground?.y, hpOf('a')]).toEqual([moment, 0, 1, 0, 30]);
    // A fight still open would make the next record be dropped.
    flow.end();
  }
  // Without one moment that had both a banner and a scaled ground, the loop would have proved
  // nothing.
  expect(seen).toContain('1 true');
});

it('whom a skill has hidden is seen again, also when the attacker has fallen', () => {
  start([strike('a', 'd', 60, { skillid: HIDING_SKILL, hp: '0' })], { juqingdataAft: create('Juqing') });
  const seen = new Set<string>();
  for (let i = 0; i < 300; i++) {
    run(20);
    const { units } = BattleMng.gInst().fight;
    const target = units.get('d');
    if (target) seen.add(`${units.get('a') ? 'attacked' : 'alone'} ${target.visible ? 'seen' : 'hidden'}`);
  }
  // The third state is the point: the attacker is gone while the target is still hidden, and the
  // target comes back all the same.
  expect([...seen]).toEqual(['attacked seen', 'attacked hidden', 'alone hidden', 'alone seen']);
});

it.each([
  ['as the server says', true],
  ['when the server tells no end', false],
])('a jump brings everybody home whom a skill has put elsewhere: %s', (_, isTold) => {
  const end = (unitid: string) => create('generalTongJiInfo', { unitid, hp: '30', maxHp: '100' });
  const gInfo = create('generalTongJi', { att: [end('a')], def: [end('d')] });
  const tongjiInfo = isTold ? create('TongjiInfo', { gInfo }) : undefined;
  start([strike('a', 'd', 60, { skillid: HIDING_SKILL })], { tongjiInfo });
  const place = () => {
    const { x = 0, y = 0, visible } = BattleMng.gInst().fight.units.get('d') ?? {};
    return [x, y, visible];
  };
  run(500);
  const home = place();
  // Waits for the skill to hide the target, for 200 rounds at most.
  for (let i = 0; i < 200 && place()[2]; i++) run(20);
  expect(place()).toEqual([540, 840, false]);
  BattleFlowMng.gInst().jumpBattle();
  run(500);
  expect(place()).toEqual([home[0], home[1], true]);
  // 30 comes from the server's end values; without them the 60 left by the one step stays.
  expect(hpOf('d')).toBe(isTold ? 30 : 60);
});

it('a fight without a result view closes by itself, and tells it once', () => {
  start([strike('a', 'd', 0)], { warType: SILENT_FIGHT });
  run(6000);
  // The fight has closed already; this further end must not tell it again.
  BattleFlowMng.gInst().end();
  expect(victory).not.toHaveBeenCalled();
  expect(ended).toHaveBeenCalledTimes(1);
  expect(BattleMng.gInst().isFighting).toBe(false);
});

it('a window that takes the screen from the outcome leads out of the fight; the next floor goes on', () => {
  const flow = BattleFlowMng.gInst();
  for (const goesOn of [true, false]) {
    start([strike('a', 'd', 60)]);
    while (victory.mock.calls.length === 0) run(20);
    victory.mockClear();
    flow.outcomeGone();
    // Comes after `outcomeGone` and still prevents the end, so the flow must not close the fight
    // within that call.
    if (goesOn) flow.replay();
    run(40);
    expect(ended).toHaveBeenCalledTimes(goesOn ? 0 : 1);
    if (goesOn) flow.end();
    ended.mockClear();
  }
});

it('waves follow one another on the same field, and the whole fight has one result', () => {
  const wave = (attacker: string, result: number) => {
    const initdata = create('WAR_INIT', { attack: [unit(attacker)], defense: [unit('d')] });
    return create('WAR_DATA', { initdata, attackdata: [strike(attacker, 'd', 60)], result });
  };
  const warData = [wave('a', 0), wave('b', 1)];
  // The result of the whole record counts: defeat, although the second wave has a result of 1.
  PBbattle.NDGC_1807(create('GC_1807', { warData, warType: FIGHT, result: create('WarResult', { win: 0 }) }));
  const fighters = new Set<string>();
  for (let i = 0; i < 400; i++) {
    run(20);
    const units = BattleMng.gInst().fight.units.all;
    fighters.add(units.map(({ buId }) => buId).join(' '));
  }
  expect([...fighters].filter(Boolean)).toEqual(['a d', 'b d']);
  expect([victory.mock.calls.length, defeat.mock.calls.length]).toEqual([0, 1]);
});

it('a record of waves without any, and without an outcome, leaves nobody on an empty field', () => {
  // Neither waves nor a result are given, so the flow has to close the fight itself and tell its
  // end.
  PBbattle.NDGC_1807(create('GC_1807', { warType: FIGHT }));
  run(500);
  expect([BattleMng.gInst().isFighting, ended.mock.calls.length]).toEqual([false, 1]);
});

it('who logs out while a fight is loading finds the next one', () => {
  start([strike('a', 'd', 60)]);
  // Follows the start directly, with no time run in between. The flow must forget the first fight
  // here, or the second record would be dropped like one that arrives during a fight.
  SceneMng.gInst().Clear();
  start([strike('a', 'd', 60)]);
  run(6000);
  expect(victory).toHaveBeenCalledTimes(1);
});

it('a second record while a fight plays is dropped', () => {
  start([strike('a', 'd', 60)]);
  // Its result is a defeat, so playing it would show up in the `defeat` mock.
  start([], { result: create('WarResult', { win: 0 }) });
  run(6000);
  expect([victory.mock.calls.length, defeat.mock.calls.length]).toEqual([1, 0]);
});

it.each([
  ['the attacker is missing', strike('nobody', 'd', 60)],
  ['the target is missing', strike('a', 'nobody', 60)],
  ['the skill is unknown', strike('a', 'd', 60, { skillid: 999 })],
])('goes on when %s', (_, step) => {
  // The only step cannot be played as given, yet the result has to follow.
  start([step]);
  run(6000);
  expect(victory).toHaveBeenCalledTimes(1);
});
