/*
 * Drives ActionUnit with served frame files and a clock stepped by hand, then checks the frame
 * seen, the mirroring, the effects and the clean-up. A typical test adds the files it needs, sets
 * an action, calls settle so that the files arrive, and steps the clock to a chosen moment.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { ActionMode } from '../../defs/GameEnum';
import { clock, Sprite, tweens, usePlatform } from '../../engine';
import { addFrames, seenFrame, serveFiles, settle } from '../testing';
import { TweenRunner } from '../tween/TweenRunner';
import { ActionUnit } from './ActionUnit';
import { getActionUnitInMap8way, getActionUnitNoShadow } from './actionUnits';
import { EffPointType } from './EffPointType';

const files = serveFiles();
let body = 1000;

beforeEach(() => {
  // The served files are shared by all tests, so a new number keeps those added earlier from
  // belonging to this model.
  body++;
  fillTables({ modelheight: ['id hei hurt', '7 -260 -130'] });
});

function addAction(name: string, count: number, of = body): void {
  addFrames(files, `resself/model/role/${name}/${of}`, count);
}

function newUnit(): ActionUnit {
  const unit = new ActionUnit();
  unit.setBody(body);
  return unit;
}

describe('actions', () => {
  it('a loop repeats, in the time of its file unless one is given', () => {
    addAction('run', 4);
    const unit = newUnit();
    unit.setAction('run');
    settle();
    // The four frames last 400 ms: 500 ms is one full loop and 100 ms more, which is a rate of
    // 0.25 and frame 1.
    clock.step(500);
    expect(seenFrame(unit.parts)).toBe(1);
    expect(unit.parts.rate).toBeCloseTo(0.25);
    unit.setAction('run', 800);
    // Setting the same action starts it anew: 500 of 800 ms is 0.625, times 4 frames is 2.5, so
    // frame 2.
    clock.step(500);
    expect(seenFrame(unit.parts)).toBe(2);
  });

  it('standing takes 1333 ms', () => {
    addAction('stand', 2);
    const unit = newUnit();
    unit.startTimer();
    settle();
    // Two frames share 1333 ms, so the change falls at 666.5 ms.
    clock.step(666);
    expect(seenFrame(unit.parts)).toBe(0);
    clock.step(1);
    expect(seenFrame(unit.parts)).toBe(1);
  });

  it('returns to the resting action, with and without files, or stays on the last frame', () => {
    addAction('att1', 3);
    for (const isThere of [true, false]) {
      // No files were added for this number; the action must still end on time.
      if (!isThere) body++;
      const unit = newUnit();
      unit.defaultAction = 'relax';
      unit.setAction('att1', 300, ActionMode.EndToDefault);
      settle();
      clock.step(299);
      expect(unit.getAction()).toBe('att1');
      clock.step(1);
      expect(unit.getAction()).toBe('relax');

      unit.setAction('att1', 300, ActionMode.StayLastFrame);
      // Three times the length of the action, to show that it neither repeats nor goes back.
      clock.step(900);
      expect(unit.getAction()).toBe('att1');
      expect(seenFrame(unit.parts)).toBe(isThere ? 2 : -1);
    }
  });

  it('the old picture stays until the new file is there, and goes when there is none', () => {
    addAction('stand', 1);
    const unit = newUnit();
    unit.setAction('stand');
    settle();
    const answers: (() => void)[] = [];
    // Holds the answers back, so the request for the new action stays open until the test fails
    // it.
    usePlatform({ http: (_, done) => void answers.push(() => done(false, null)) });
    unit.setAction('dead');
    clock.step(50);
    expect(seenFrame(unit.parts)).toBe(0);
    for (const answer of answers) answer();
    settle();
    expect(seenFrame(unit.parts)).toBe(-1);
  });

  it('an after-image holds the frame of its model', () => {
    addAction('run', 4);
    const unit = newUnit();
    unit.setAction('run');
    settle();
    clock.step(270);
    const image = newUnit();
    image.setAction('run');
    // Has to follow setAction, which clears a fixed frame. 270 of 400 ms is 0.675, times 4 frames
    // is 2.7, so frame 2.
    image.parts.setFixFrame(unit.parts.rate);
    expect(seenFrame(image.parts)).toBe(2);
    // The model is now at 420 ms, 20 ms into its second loop and back on frame 0, while the image
    // stays.
    clock.step(150);
    expect(seenFrame(image.parts)).toBe(2);
    expect(seenFrame(unit.parts)).toBe(0);
  });

  it('a new body goes on with the action and knows its heights', () => {
    addAction('run', 1, 7);
    const unit = newUnit();
    expect([unit.getHeadY(), unit.getHurtY()]).toEqual([-200, -120]);
    unit.setAction('run');
    // setBody multiplies the heights at the moment it is called, so the scale is set first: -260 *
    // 2 = -520.
    unit.initScale = 2;
    unit.setBody(7);
    settle();
    expect([unit.getHeadY(), unit.getHurtY()]).toEqual([-520, -260]);
    expect(seenFrame(unit.parts)).toBe(0);
  });
});

describe('ways', () => {
  // The image number equals the way, so the frame seen tells which way is drawn.
  const images = (way: number) => ({ way, front: 0, images: [way] });

  it('map models have frames for five ways and mirror the others', () => {
    const actions = [0, 1, 2, 3, 4].map(images);
    addFrames(files, `resself/model/role/walk/${body}02`, 5, { actions });
    const unit = getActionUnitInMap8way(null, new Sprite(), 0, 0, body, 2, 0, 'walk');
    settle();
    const seen = [0, 1, 2, 3, 4, 5, 6, 7, 8].map((way) => {
      unit.setWay(way);
      // A mirrored picture has a negative scaleX: way 5 shows way 8 - 5 = 3 and gives -3, while
      // way 8 wraps round to 0.
      return seenFrame(unit.parts) * Math.sign(unit.parts.scaleX);
    });
    expect(seen).toEqual([0, 1, 2, 3, 4, -3, -2, -1, 0]);
    expect([unit.parts.scaleX, unit.parts.scaleY, unit.scaleX]).toEqual([2, 2, 1]);
  });

  it('models in side view face left from way 5 on', () => {
    addAction('stand', 1);
    const unit = newUnit();
    unit.setWay(1);
    unit.reverseWay();
    expect([unit.way, unit.parts.scaleX]).toEqual([7, -1]);
    unit.scale(0.5, 0.5);
    // The size is kept without the sign of the mirroring, so turning from way 7 to 4 changes -0.5
    // back to 0.5.
    unit.setWay(4);
    expect([unit.parts.scaleX, unit.parts.scaleY]).toEqual([0.5, 0.5]);
  });
});

describe('effects on a unit', () => {
  it('a loop is there once and at its point; the shadow lies under the body', () => {
    const unit = getActionUnitNoShadow(null, new Sprite(), 0, 0, body);
    const shadow = unit.shawEff;
    // The offset counts from the head: -200 for a body that the table lacks, and -10 more.
    const aura = unit.addEff(5, { loop: true, point: EffPointType.HEAD, x: 3, y: -10 });
    expect([aura.x, aura.y]).toEqual([3, -210]);
    expect(unit.addEff(5, { loop: true })).toBe(aura);
    expect(unit.addEff(5, { loop: true, replace: true })).not.toBe(aura);
    expect(aura.destroyed).toBe(true);
    expect(unit.children[0]).toBe(shadow);
    // The unit remembers this choice, so a shadow that is removed and added anew is hidden as
    // well.
    unit.shawVisible = false;
    unit.setShadow(0);
    unit.setShadow(1);
    expect(unit.shawEff?.visible).toBe(false);
  });

  it('a reset takes the loops away, stops the tweens and shows the unit', () => {
    const unit = newUnit();
    unit.addEff(5, { loop: true });
    unit.alpha = 0;
    unit.visible = false;
    const complete = vi.fn();
    // Two separate tween systems move the unit here, and a reset has to stop both without calling
    // complete.
    TweenRunner.to(unit, 100, { x: [0, 10] }, null, complete);
    tweens.to(unit, { y: 10 }, 100, null, complete);
    unit.resetGameUnit();
    clock.step(200);
    expect([unit.getEff(5), unit.alpha, unit.visible, unit.x, unit.y]).toEqual([undefined, 1, true, 0, 0]);
    expect(complete).not.toHaveBeenCalled();
  });

  it('a disposed unit ends what plays on it and takes nothing more', () => {
    const unit = newUnit();
    const effect = unit.addEff(5, { loop: true });
    unit.doBright();
    unit.dispose();
    unit.dispose();
    unit.setAction('run');
    unit.setWay(6);
    expect([effect.destroyed, unit.isDisposed, unit.addEff(6).destroyed]).toEqual([true, true, true]);
    // Goes past the 130 ms after which the flash would end; nothing may throw on the disposed
    // unit.
    clock.step(200);
  });
});
