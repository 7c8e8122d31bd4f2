/*
 * Checks skeleton playback from the written file to the placed pictures, with files served from
 * memory and time moved by hand. Each skeleton is written to the shared file table, shown through
 * the manager, and appears once settle has let its files arrive. After that, clock steps drive the
 * players, and the tests compare positions, turns and alphas. Other tests follow the list of
 * players and the loading ahead.
 */
import { describe, expect, it, vi } from 'vitest';
import { clock, type Node, Sprite } from '../../engine';
import { serveFiles, settle } from '../testing';
import type { SkeletonKey, SkeletonPart } from './SkeletonFile';
import { SkeletonMng } from './SkeletonMng';
import { writeSkeletonFile } from './writeSkeletonFile';

const files = serveFiles();
let number = 0;

const part = (parent: number): SkeletonPart => ({ parent, x: 0, y: 0, width: 10, height: 10, pivotX: 5, pivotY: 10 });
const key = (time: number, more: Partial<SkeletonKey> = {}): SkeletonKey => ({
  time,
  x: 0,
  y: 0,
  degrees: 0,
  scaleX: 1,
  scaleY: 1,
  alpha: 1,
  ...more,
});

/** A body that moves right, turns and fades, with an arm on it; the second animation is a single pose. */
function newSkeleton(): string {
  // The manager keeps templates by path beyond a single test, so each skeleton needs a path of its
  // own.
  const path = `resself/model/skeleton/test${++number}`;
  const body = [key(0), key(100, { x: 100, degrees: 90, scaleX: 2, alpha: 0.5 })];
  const animations = [
    { name: 'stand', length: 200, keys: [body, [key(0, { x: 10, alpha: 0.5 })]] },
    { name: 'rest', length: 100, keys: [[key(0, { y: 7 })], []] },
  ];
  files[`${path}.sk`] = writeSkeletonFile({ parts: [part(-1), part(0)], animations }).buffer;
  // The content does not matter: the served platform decodes any picture as 100 by 100.
  files[`${path}.png`] = new ArrayBuffer(1);
  return path;
}

/**
 * Adding 0 turns -0 into 0, which toEqual would tell apart.
 */
const round = (value: number) => Math.round(value * 1000) / 1000 + 0;
/**
 * Gives the position, then where the unit vector along x ends up, which shows turn and scale
 * together, then the alpha.
 */
const placeOf = (node: Node) => {
  const { x, y } = node.localToGlobal({ x: 1, y: 0 });
  return [node.x, node.y, x - node.x, y - node.y, node.alpha].map(round);
};

describe('a player', () => {
  it('moves its parts together, holds the last key and repeats', () => {
    const player = SkeletonMng.addMainScene(newSkeleton(), new Sprite());
    expect(player.numChildren).toBe(0);
    settle();
    const [body, arm] = player.children as [Node, Node];
    expect(placeOf(arm)).toEqual([10, 0, 1, 0, 0.5]);
    clock.step(50);
    expect([body.x, round(body.alpha)]).toEqual([50, 0.75]);
    clock.step(100);
    // At 150 the body holds its key of 100: turned by 90 degrees and doubled, it sends (1, 0) to
    // (0, 2).
    expect(placeOf(body)).toEqual([100, 0, 0, 2, 0.5]);
    // The arm's offset of 10 becomes (0, 20) on the body, so it stands at (100, 20); the alphas
    // multiply to 0.25.
    expect(placeOf(arm)).toEqual([100, 20, 0, 2, 0.25]);
    clock.step(100);
    // 250 ms into an animation of 200 is 50 ms into its second round.
    expect(body.x).toBe(50);
  });

  it('plays once and holds the end; that works before the file is there', () => {
    const player = SkeletonMng.addMainScene(`${newSkeleton()}.sk`, new Sprite());
    player.getSkeleton().play(0, false);
    settle();
    clock.step(5000);
    const body = player.children[0]!;
    expect(body.x).toBe(100);
    player.play(1, true);
    clock.step(10);
    // Playing anew also wakes a player that held its end; the arm has no keys here.
    expect([body.x, body.y]).toEqual([0, 7]);
  });

  it('stays empty without a file, with a broken one or with one for another picture', () => {
    const [missing, broken, small] = ['resself/none', newSkeleton(), newSkeleton()];
    files[`${broken}.sk`] = new ArrayBuffer(8);
    // One point wider than the served picture.
    const parts = [{ ...part(-1), width: 101 }];
    files[`${small}.sk`] = writeSkeletonFile({ parts, animations: [{ name: '', length: 0, keys: [[]] }] }).buffer;
    const players = [missing, broken, small].map((path) => SkeletonMng.addMainScene(path, new Sprite()));
    settle();
    expect(players.map(({ numChildren }) => numChildren)).toEqual([0, 0, 0]);
  });
});

it('players are known until they or their parents are gone', () => {
  // The next number wraps to 1, so the players below get 1, 2 and 3.
  SkeletonMng.objIndex = 100_000_000;
  const [parent, other] = [new Sprite(), new Sprite()];
  const players = [SkeletonMng.addPetZS(parent, 1, 2), SkeletonMng.addXiaKeZS(5, other, 0, 0, 0.5)];
  const removed = SkeletonMng.addCommonZS(other, 'a', 0, 0);
  expect([SkeletonMng.dictSke.get(1), SkeletonMng.dictSke.get(2)]).toEqual(players);
  expect(players[1]!.loadList).toEqual(['resself/model/skeleton/xyzs/5/5.sk', 'resself/model/skeleton/xyzs/5/5.png']);
  parent.destroy();
  players[1]!.removeSelf();
  SkeletonMng.remove(removed);
  SkeletonMng.checkParentDispose();
  expect([...players, removed].every(({ destroyed }) => destroyed)).toBe(true);
  // A destroyed parent takes no child, so the player comes back already disposed, and number 4 is
  // free again.
  expect(SkeletonMng.add('a', parent, 0, 0).destroyed).toBe(true);
  expect([1, 2, 3, 4].some((index) => SkeletonMng.dictSke.has(index))).toBe(false);
});

it('loading ahead completes with and without files', () => {
  const complete = vi.fn();
  SkeletonMng.preloadSke(0, null, complete);
  SkeletonMng.preloadSke('', null, complete);
  expect(complete).toHaveBeenCalledTimes(2);
  SkeletonMng.preloadSke(404, null, complete);
  settle();
  // Nothing is served for 404, yet the handler runs once loading has ended.
  expect(complete).toHaveBeenCalledTimes(3);
});
