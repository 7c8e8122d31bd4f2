/*
 * Checks the ways a play ends without a film being shown to its end: passed over, never begun, or
 * taken away. Each case counts the callbacks and the steps sent.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { clock, PageVideo } from '../../../engine';
import { fillTables } from '../../data/testing';
import { DadianStep } from '../DadianStep';
import { VexGlobal } from '../VexGlobal';
import { VideoMng } from './VideoMng';

const steps = vi.spyOn(DadianStep, 'sendStep').mockReturnValue(undefined);
const answered = vi.fn();

/**
 * Goes on in steps of 100 ms, so that timers come due one after another as in a running game.
 */
function frames(ms: number): void {
  for (let passed = 0; passed < ms; passed += 100) clock.step(100);
}

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // Each player reads row 841 when it is created, so the table has to be there first.
  fillTables({ const: ['id args', '841 2000'] });
  // Without a page there is no film, which would end every play at once.
  vi.spyOn(PageVideo.prototype, 'event').mockReturnValue(false);
  VexGlobal.UNPLAY_VIDEO = false;
});

describe('a film', () => {
  it('is passed over where the host wants none, and the step counts all the same', () => {
    VexGlobal.UNPLAY_VIDEO = true;
    VideoMng.gInst().Play('login', answered);
    expect([answered.mock.calls.length, steps.mock.calls]).toEqual([1, [[1]]]);
  });

  it('that does not begin within 3 s is over', () => {
    VideoMng.gInst().Play('login', answered);
    frames(2900);
    expect(answered).not.toHaveBeenCalled();
    // Now 3100 ms have passed, beyond the limit of 3000.
    frames(200);
    expect(answered).toHaveBeenCalledOnce();
  });

  it('that is taken away calls nobody back', () => {
    VideoMng.gInst().Play('login', answered);
    VideoMng.gInst().removePlay();
    // Runs past the start limit to show that the removed play isn't ended a second time.
    frames(4000);
    expect([answered.mock.calls.length, steps.mock.calls.length]).toEqual([0, 1]);
  });
});
