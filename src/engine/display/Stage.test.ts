/*
 * Checks which size a stage takes for a given window and when it sends `resize`; every stage made
 * by create() is destroyed after its test.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { Stage } from './Stage';

const stages: Stage[] = [];

function create(): Stage {
  const stage = new Stage();
  stages.push(stage);
  return stage;
}

afterEach(() => {
  for (const stage of stages.splice(0)) stage.destroy();
});

describe('Stage', () => {
  it.each([
    ['the design', 900, 1600, 900, 1600],
    ['a small window of the same shape', 450, 800, 900, 1600],
    ['a tall phone', 400, 800, 900, 1800],
    ['a broad window', 700, 1000, 1120, 1600],
  ])('grows with %s', (_name, width, height, stageWidth, stageHeight) => {
    const stage = create();
    // For the broad window the scale is min(700 / 900, 1000 / 1600) = 0.625, so the width becomes
    // 700 / 0.625 = 1120 while the height stays 1600.
    stage.fit(width, height);
    expect([stage.width, stage.height]).toEqual([stageWidth, stageHeight]);
  });

  it('shows the design area alone on wide screens, and tells each change', () => {
    const stage = create();
    let changes = 0;
    stage.on('resize', stage, () => changes++);
    stage.fit(2000, 1000);
    expect([stage.width, stage.height]).toEqual([3200, 1600]);
    stage.scaleMode = 'wide';
    expect([stage.width, stage.height, changes]).toEqual([900, 1600, 2]);
    // A window without width is ignored: the stage keeps its size and no third event comes.
    stage.fit(0, 1000);
    expect(changes).toBe(2);
  });
});
