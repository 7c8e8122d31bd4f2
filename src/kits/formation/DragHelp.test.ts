/*
 * Checks the drag by firing pointer events at the stage, with one tip layer and one listener for
 * failed drags shared by the cases. Each case must end its own drag, since a ghost left on the
 * layer fails the check that follows it.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { EventMng } from '../../core/data/registry/EventMng';
import { StageLayers } from '../../core/host/StageLayers';
import { type PointerEvent, Sprite, stage } from '../../engine';
import { DragHelp } from './DragHelp';

const at = (stageX: number, stageY = 0) => ({ stageX, stageY }) as PointerEvent;
const makeGhost = vi.fn(() => new Sprite().size(20, 20));
const failed = vi.fn();

stage.addChild(StageLayers.tipLayer);
EventMng.instance.on(EventMng.DragFail, makeGhost, failed);

afterEach(() => {
  vi.clearAllMocks();
  expect(StageLayers.tipLayer.numChildren).toBe(0);
});

it('shows the ghost after 30 points and follows the pointer', () => {
  DragHelp.startDrag(at(0), makeGhost);
  stage.event('mousemove', at(29));
  expect(makeGhost).not.toHaveBeenCalled();
  // 18 across and 24 down make a straight 30, just enough for the ghost. From then on it follows
  // even a move back to within 30.
  stage.event('mousemove', at(18, 24));
  stage.event('mousemove', at(5, 5));
  const ghost = StageLayers.tipLayer.getChildAt(0)!;
  expect([ghost.x, ghost.y]).toEqual([-5, -5]);
  stage.event('mouseup', at(5, 5));
  // The first release took the listeners off the stage, so the second reports nothing.
  stage.event('mouseup', at(5, 5));
  expect(failed).toHaveBeenCalledTimes(1);
});

it('reports nothing when a target took the drag', () => {
  DragHelp.startDrag(at(0), makeGhost, true);
  expect(makeGhost).toHaveBeenCalledTimes(1);
  DragHelp.dragSuccess = true;
  stage.event('mouseup', at(5));
  expect(failed).not.toHaveBeenCalled();
  expect(DragHelp.dragSuccess).toBe(false);
});
