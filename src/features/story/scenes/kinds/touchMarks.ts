import { EventMng } from '../../../../core/data/registry/EventMng';
import { StoryConst } from '../../../../defs/StoryConst';
import { Box, Image, type Node, type Point } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { TweenHelp } from '../../../../gfx/tween/TweenHelp';
import type { StoryEvent } from '../StoryEvent';

const SIZE = 132;
/** Over the name of a character. */
export const OVER_NAME = { x: 0, y: StoryConst.npcNameH - 86 };
const ARROW = { x: 69, y: -8, swing: 30 };

/** An effect that waits for a touch. */
export function addTouchEffect(
  parent: Node,
  { x, y }: Point,
  effect: number,
  event: StoryEvent,
  touched: () => void,
): Node {
  const mark = parent.addChild(new Box().size(SIZE, SIZE).pos(x, y));
  mark.anchorX = mark.anchorY = 0.5;
  mark.zOrder = 1;
  EffectMng.addEffect(effect, mark, { x: SIZE / 2, y: SIZE / 2, loop: true });
  listen(mark, event, touched);
  return mark;
}

/** A sign on the map with an arrow over it. */
export function addTouchSign(parent: Node, { x, y }: Point, event: StoryEvent, touched: () => void): Node {
  const sign = parent.addChild(new Image('res/story/jqskip_03.png').pos(x, y));
  sign.anchorX = sign.anchorY = 0.5;
  const arrow = sign.addChild(new Image('res/story/jqskip_02.png').pos(ARROW.x, ARROW.y));
  arrow.anchorX = 0.5;
  arrow.anchorY = 1;
  TweenHelp.ArrowLoopMove(arrow, ARROW.x, ARROW.y - ARROW.swing);
  listen(sign, event, touched);
  return sign;
}

/** The guide learns of every such mark, so that it can point at it. */
function listen(mark: Node, event: StoryEvent, touched: () => void): void {
  mark.mouseEnabled = true;
  UIHelp.AddClick(mark, event, touched, [], true);
  EventMng.instance.event(EventMng.NewbieStoryBtn, [mark, event, touched, 0, Number(event.tbid)]);
}
