import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Node } from '../../src/engine';
import type { MapUnit } from '../../src/gfx/map/MapUnit';
import { Player } from './Player';

/** What the test looks at in the place of a realm: the hero stands first. */
interface Place {
  readonly units: readonly MapUnit[];
}

const ROUNDS = 20;
/** Milliseconds on the map, and those for the way back. */
const [STAY, BACK] = [1500, 1000];
/** The main city's own people come and go; what a map left behind would be one for each round. */
const CHANCE = ROUNDS / 2;

let player: Player;
const scenes = () => player.use('SceneMng')!;
const tell = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });

/** The ways onto each map, and the command that opens it. */
const MAPS: readonly (readonly [scene: string, command: string, enter: () => void])[] = [
  ['JiangHuScene', 'hour 9', () => scenes().OpenJiangHuScene()],
  ['WulinfzScene', 'war wulin', () => player.use('PBwulinfenzheng')!.askEnterMap()],
  ['JiangHuBigWarScene', 'war big', () => player.use('PBjianghubigwar')!.reqGoScene()],
  ['WenDingJHScene', 'war guild', () => player.use('PBwendingjh')!.enterScene()],
];

beforeAll(async () => {
  player = await Player.enter('achi');
});
afterAll(() => player.close());

test('in the place of a realm a touch leads the hero there, and to people', async () => {
  player.client.UIOpen.JingJieShow!();
  await player.run(STAY);
  const place = player.use('UILayerMng')!.gInst().gCLayer() as unknown as Place;
  const [hero, someone] = place.units;
  await player.touchAt(600, 1390);
  await player.run(3 * STAY);
  expect(hero!.getPos().y).toBeGreaterThan(someone!.getPos().y + 100);
  const { x, y } = someone!.sprRoot.localToGlobal({ x: 0, y: -50 });
  await player.touchAt(x, y);
  await player.run(3 * STAY);
  expect(someone!.inBattleArea(hero!.getPos().x, hero!.getPos().y)).toBe(true);
  player.use('UILayerMng')!.gInst().removeAll();
  await player.run(BACK);
});

const count = (node: Node): number => node.children.reduce((sum, child) => sum + count(child), 1);
function held() {
  const { stage, clock, tweens, loader } = player.client;
  return { nodes: count(stage), timers: clock.timerCount, tweens: tweens.count, textures: loader.textureCount };
}

async function visit(scene: string, enter: () => void): Promise<void> {
  enter();
  await player.run(STAY);
  expect(scenes().gInst().activityScene?.configureName).toBe(scene);
  scenes().gInst().RemoveActive();
  await player.run(BACK);
}

test.each(MAPS)('who comes and goes %s leaves nothing behind', async (scene, command, enter) => {
  tell(command);
  await player.run(BACK);
  // The first visits also bring what stays for good, such as texts and common pictures.
  for (let i = 0; i < 3; i++) await visit(scene, enter);
  const before = held();
  for (let i = 0; i < ROUNDS; i++) await visit(scene, enter);
  const after = held();
  for (const kind of ['nodes', 'timers', 'tweens', 'textures'] as const) {
    expect([kind, after[kind] - before[kind] < CHANCE]).toEqual([kind, true]);
  }
  expect(player.errors).toEqual([]);
});
