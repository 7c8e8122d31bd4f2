/*
 * Tests the herb garden on two levels: route finding through the functions of `CaiYaoHelp`, and
 * the opened view driven by messages and taps. No message leaves, because `sendMsg` is replaced;
 * `tell` plays the server's answers and `requests` reads what the client tried to send. Server
 * time, random draws and the engine's clock are set by hand, so positions and countdowns come out
 * exact. Each test of the view starts from `open`, which loads the garden with the own player 'me'
 * and another called 'she'.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { Unanswered } from '../../../../core/net/Unanswered';
import { ServerTime } from '../../../../core/time/ServerTime';
import { clock, type Node, platform, pointer, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { create, type Fields, type Messages, type YaoYuanPlayer } from '../../../../proto';
import '../../../role/player';
import '../index';
import type { CaiYao } from './CaiYao';
import { CaiYaoFieldItem } from './CaiYaoFieldItem';
import { CaiYaoHelp } from './CaiYaoHelp';
import type { CaiYaoMap } from './CaiYaoMap';
import { CaiYaoPlayerItem } from './CaiYaoPlayerItem';
import { PBcaiyao } from './PBcaiyao';

const PICTURES_AT_MOST = 2000;
const GATHERING = 3000;
const NOW = 1_700_000_000;
const HERB = '111_11_1';
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const now = vi.spyOn(ServerTime, 'GetServerTime');
const random = vi.spyOn(platform, 'random');
const GoodsFlyOneShowAll = vi.fn();
const FlyWordShow = vi.fn();

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  addOpeners({ FlyWordShow, GoodsFlyOneShowAll });
  // A diamond 200 wide and 100 high, relative to its field; its centre at 100, 50 is where
  // `tapField` taps.
  const corners = '0_50,100_0,200_50,100_100';
  fillTables({
    item: ['id name icon quality', '11 草 11 2'],
    caiyao: ['id ytnum', '1 3'],
    const: [
      'id args',
      '683 20',
      '684 60',
      '685 1,300_300;2,600_300',
      `686 1|${corners};2|${corners}`,
      '687 0_0,2000_0,2000_900,0_900',
      '689 50_50,80_50,100_50,120_50,150_50',
    ],
  });
  fillLang({ caiyao: ['pop_field_empty=empty', 'lb_time=ripe in {0}'] });
  await startEngine();
  StageLayers.Init();
  vi.spyOn(PBrole, 'getRid').mockReturnValue('me');
});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  Unanswered.end(1001);
  PBcaiyao.clear();
  // Server time is in milliseconds here, while times in messages such as `collectTime` are in
  // seconds.
  now.mockReturnValue(NOW * 1000);
  random.mockReturnValue(0);
  // Drops the recorded calls, including those made by closing views above, but keeps the return
  // values just set. It therefore comes last.
  vi.clearAllMocks();
});

describe('ways through the garden', () => {
  const corners = CaiYaoHelp.routeToPoss('0_50,100_0,200_50,100_100');
  const plan = () => {
    // With the field at 300, 300 the corners lie at 300, 350, then 400, 300, then 500, 350 and
    // 400, 400.
    const fields = [{ noWalkPoints: CaiYaoHelp.getFieldNoWalkPoints(corners, 300, 300) }];
    return { fields, grid: CaiYaoHelp.getWalkMapDatas(CaiYaoHelp.getInitWalkArea(), fields) };
  };
  // A null target leads to field 1 instead of to a point. A null result means that there is no
  // route to walk, and it is passed on as it is.
  const way = (from: [number, number], to: [number, number] | null) => {
    const { fields, grid } = plan();
    const target = to && { x: to[0], y: to[1] };
    const route = CaiYaoHelp.getTargetRoute({ x: from[0], y: from[1] }, fields, grid, target, 1);
    return route && CaiYaoHelp.routeToPoss(route).map(({ x, y }) => [x, y]);
  };

  it('knows free ground, fields and what lies outside', () => {
    const { grid } = plan();
    const at = (x: number, y: number) => grid.valueAt({ x, y });
    // 666 columns over a width of 2000 make cells of 3, which end at 1998, so x 1999 has no value.
    // x 295 is blocked although the field's corner is at 300: a strip around the field is closed
    // too.
    expect([grid.columns, at(30, 30), at(400, 350), at(295, 350), at(280, 350), at(1999, 3)]).toEqual([
      666,
      0,
      1,
      1,
      0,
      undefined,
    ]);
  });

  it.each([
    ['where one stands already', [30, 30], [30, 30], null],
    ['beyond the last cell', [30, 30], [1999, 30], null],
    ['one step away', [30, 30], [32, 31], [[32, 31]]],
    [
      'over free ground',
      [30, 30],
      [1500, 31],
      [
        [33, 30],
        [1500, 31],
      ],
    ],
  ] as const)('%s', (_case, from, to, route) => {
    expect(way([...from], [...to])).toEqual(route);
  });

  it('leads round a field, never through it', () => {
    const { grid } = plan();
    // The straight line would cross the field between x 300 and 500. Each leg is sampled at 100
    // points, and the set of values must hold 0 alone, which rules out blocked cells as well as
    // ground outside the grid.
    const points = [[200, 352], ...way([200, 352], [600, 350])!] as [number, number][];
    const values = points.slice(1).flatMap(([x, y], i) => {
      const [fromX, fromY] = points[i]!;
      return Array.from({ length: 100 }, (_, k) => {
        const part = k / 100;
        return grid.valueAt({ x: fromX + (x - fromX) * part, y: fromY + (y - fromY) * part });
      });
    });
    expect(new Set(values)).toEqual(new Set([0]));
    // At most eight points, the start included, so the route consists of long legs and not of
    // single cells.
    expect(points.length).toBeLessThan(9);
  });

  // The lowest draw is a fifth of the edge, the highest four fifths.
  it.each([
    ['upper left', [100, 100], 0, [312, 338]],
    ['upper left', [100, 100], 1, [378, 302]],
    ['lower left', [100, 800], 0, [312, 362]],
    ['upper right', [900, 100], 0, [422, 302]],
    ['lower right', [900, 800], 0, [488, 362]],
  ] as const)('to the %s edge of a field that faces the walker', (_edge, from, draw, end) => {
    random.mockReturnValue(draw);
    expect(way([...from], null)!.at(-1)).toEqual(end);
  });
});

const top = () => UILayerMng.gInst().gCLayer() as CaiYao;
const mapOf = (view: CaiYao) => view.ui.sp_map.children[0] as CaiYaoMap;
/**
 * Fields and players are children of the same `box_map`, so they are told apart by their class.
 */
const itemsOf = <T extends Node>(view: CaiYao, kind: new (...args: never[]) => T) =>
  mapOf(view).box_map.children.filter((child): child is T => child instanceof kind);
const fieldsOf = (view: CaiYao) => itemsOf(view, CaiYaoFieldItem);
const playerOf = (view: CaiYao, rid: string) => itemsOf(view, CaiYaoPlayerItem).find((player) => player.rid === rid);
/**
 * Fields are numbered from 1, the array from 0.
 */
const herbs = (view: CaiYao, field: number) => fieldsOf(view)[field - 1]!.sp_herbs.numChildren;
const requests = (...commands: number[]) => sent.mock.calls.filter(([cmd]) => commands.includes(cmd));

type Told = 1236 | 1237 | 1238 | 1239 | 1240 | 1241 | 1242;

/**
 * The handler in `PBcaiyao` gets the message first and the open layers hear of the command after
 * it, so that they draw from the new state.
 */
function tell<Cmd extends Told>(cmd: Cmd, fields: Fields<Messages[`GC_${Cmd}`]>): void {
  PBcaiyao[`NDGC_${cmd}`](create(`GC_${cmd}`, fields) as never);
  UILayerMng.gInst().update(cmd);
}

const someone = (rid: string, pos: string): Fields<YaoYuanPlayer> => ({ rid, name: rid, model: 1, quality: 2, pos });

/** The own player stands in the upper left corner. */
function open({
  status = 1,
  left = 3,
  ...fields
}: Fields<Messages['GC_1237']> & { status?: number; left?: number } = {}) {
  // The status is told before the view opens; the garden's content follows after the loading time,
  // as the answer to the request that opening sends. `fields` is spread last into that answer, so
  // a test can override the defaults.
  tell(1236, { list: [{ id: 1, status }] });
  UIOpen.CaiYaoShow?.();
  clock.step(PICTURES_AT_MOST);
  const areas = [1, 2, 3].map((index) => ({ index, leftNum: left, item: HERB }));
  const players = [someone('me', '0_0'), someone('she', '10_10,40_50')];
  tell(1237, { id: 1, pos: '0_0', areas, players, ...fields });
  return top();
}

function tap(node: Node, x: number, y: number): void {
  // Each tap moves the clock on by 400 ms, which has to be counted in tests that measure time.
  clock.step(400);
  const point = node.localToGlobal({ x, y });
  pointer.down(point.x, point.y);
  pointer.up(point.x, point.y);
}
const tapField = (view: CaiYao) => tap(fieldsOf(view)[0]!, 100, 50);

describe('the garden', () => {
  it('shows each field with its herbs and everybody once', () => {
    const view = open();
    expect(requests(1237)).toEqual([[1237, { id: 1, pos: '0_0' }]]);
    expect(fieldsOf(view).map(({ x, y }) => [x, y])).toEqual([
      [300, 300],
      [600, 300],
      [1200, 300],
    ]);
    // Random draws are fixed at 0, so three different places show that a taken spot is not used
    // twice.
    const places = fieldsOf(view)[0]!.sp_herbs.children.map(({ x }) => x);
    expect([places.length, new Set(places).size]).toEqual([3, 3]);
    // A position can be a whole route: 'she' is told as 10_10,40_50 and stands at its last point.
    expect(itemsOf(view, CaiYaoPlayerItem).map(({ rid, x, y }) => [rid, x, y])).toEqual([
      ['me', 0, 0],
      ['she', 40, 50],
    ]);
  });

  it('lets people come, walk and leave', () => {
    const view = open();
    tell(1241, { targetRid: 'she', route: '140_50,140_150' });
    // Going from x 40 to 90 in 100 ms is 500 a second. The next route replaces this one long
    // before its end.
    clock.step(100);
    expect(playerOf(view, 'she')).toMatchObject({ x: 90, y: 50 });
    tell(1241, { targetRid: 'she', route: '90_60' });
    clock.step(100);
    expect(playerOf(view, 'she')).toMatchObject({ x: 90, y: 60 });
    tell(1238, { targetRid: 'she' });
    tell(1241, { targetRid: 'she', route: '0_0' });
    expect(playerOf(view, 'she')).toBeUndefined();
    tell(1242, { addPlayer: someone('she', '7_8') });
    expect(playerOf(view, 'she')).toMatchObject({ x: 7, y: 8 });
  });

  it('takes a herb away at the end of each gathering; only the own one flies to the bag', () => {
    const view = open();
    tell(1239, { index: 1, targetRid: 'she' });
    tell(1239, { index: 1, targetRid: 'me' });
    // At 2500 ms both are still gathering. The tap adds 400, so it falls at 2900 and sends
    // nothing; the last 100 complete the 3000, and both herbs vanish together.
    clock.step(GATHERING - 500);
    expect(herbs(view, 1)).toBe(3);
    tap(mapOf(view).box_map, 100, 600);
    expect(requests(1241)).toEqual([]);
    clock.step(100);
    expect([herbs(view, 1), GoodsFlyOneShowAll.mock.calls.length]).toEqual([1, 1]);
    expect(GoodsFlyOneShowAll.mock.calls[0]![0]).toMatchObject([{ id: 11, num: 1 }]);
    tap(mapOf(view).box_map, 100, 600);
    expect(requests(1241)).toHaveLength(1);
  });

  it('shows no herb that somebody has picked as he left', () => {
    const view = open();
    tell(1239, { index: 1, targetRid: 'she' });
    tell(1238, { targetRid: 'she' });
    // The clock has not moved since the gathering began: leaving takes the herb away at once.
    expect(herbs(view, 1)).toBe(2);
  });

  it('leads to a field first, and gathers there', () => {
    const view = open();
    tapField(view);
    // The client's own route is read from its request and told back as the server's answer, since
    // the replaced `sendMsg` brings none.
    const [[, { route }]] = requests(1241) as unknown as [[number, { route: string }]];
    expect(requests(1239)).toEqual([]);
    tell(1241, { targetRid: 'me', route });
    clock.step(5000);
    for (let i = 0; i < 5; i++) clock.step(1000);
    sent.mockClear();
    tapField(view);
    // He has arrived, so the route is just the point where he stands, and it goes out before the
    // request to gather.
    expect(requests(1239, 1241)).toEqual([
      [1241, { route: route.split(',').at(-1) }],
      [1239, { index: 1 }],
    ]);
  });

  it('tells when a field is empty', () => {
    const view = open({ left: 0 });
    // Puts him 10 to the left of the field's corner at 300, 350, so that the tap counts as
    // gathering and not as a walk.
    tell(1241, { targetRid: 'me', route: '290_350' });
    for (let i = 0; i < 5; i++) clock.step(1000);
    tapField(view);
    expect([FlyWordShow.mock.calls, requests(1239)]).toEqual([[['empty']], []]);
  });

  it('counts down to the next herbs and then looks again', () => {
    const { ui } = open({ status: 0, collectTime: NOW + 3661 });
    expect([ui.lb_time.visible, ui.lb_time.text]).toEqual([true, 'ripe in 01:01:01']);
    sent.mockClear();
    now.mockReturnValue((NOW + 3661) * 1000);
    // The 3661 seconds, shown before as 1 hour, 1 minute and 1 second, are now over. Two seconds
    // pass, yet a single request is expected.
    clock.step(1000);
    clock.step(1000);
    expect([ui.lb_time.visible, requests(1237)]).toEqual([false, [[1237, { id: 1 }]]]);
  });

  it('is entered anew after a lost connection', () => {
    const view = open();
    sent.mockClear();
    UILayerMng.gInst().update(1001);
    expect(requests(1237)).toEqual([[1237, { id: 1, pos: '0_0' }]]);
    // The other player is gone until a new answer lists him again; the own one stays.
    expect(itemsOf(view, CaiYaoPlayerItem).map(({ rid }) => rid)).toEqual(['me']);
  });

  it('is left with the view', () => {
    open({ collectTime: NOW }).close();
    expect(requests(1238)).toEqual([[1238, {}]]);
  });
});
