/*
 * Puts the speaker of a line on his side of the stage, with figure, name and mirrored text
 * background, and dims the other side. The direction a figure faces is kept in the sign of
 * `scaleX`, which `showSpeaker` sets and `emphasize` preserves while it changes the size.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { type Label, type Node, tweens } from '../../../../engine';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { DrawHelp } from './DrawHelp';
import { portraitShown } from './portraits';

const EMPHASIS = { time: 100, speaker: 1.03, listener: 0.95 };

/** What the layout of every dialogue has for its speakers; `speakers()` of the layout parts. */
export interface SpeakersUI {
  readonly spt_model_l: Node;
  readonly spt_model_r: Node;
  readonly spr_name_l: Node;
  readonly spr_name_r: Node;
  readonly lb_name_l: Label;
  readonly lb_name_r: Label;
  readonly img_tbg: Node;
}

/** Shows who says a line, and his name. */
export function showSpeaker(ui: SpeakersUI, line: Omit<TalkInfo, 'funcForZy' | 'tbid' | 'dialogId'>): void {
  const { nameLeft, mirrorLeft, deleteLast, skeId, talkName } = line;
  const { spt_model_l: left, spt_model_r: right } = ui;
  const [speaker, listener] = nameLeft ? [left, right] : [right, left];
  // Equal flags mirror the figure: left with `mirrorLeft` gives -1, left without it gives 1.
  // `Math.abs` keeps repeated lines from flipping it back.
  const sign = nameLeft === mirrorLeft ? -1 : 1;
  speaker.scaleX = sign * Math.abs(speaker.scaleX);
  if (deleteLast) for (const side of [left, right]) side.destroyChildren();
  emphasize(speaker, true);
  emphasize(listener, false);
  // Without a model the side keeps the figure it has, unless `deleteLast` has just emptied it.
  if (skeId > 0) {
    speaker.destroyChildren();
    SkeletonMng.addXiaKeZS(skeId, speaker, 0, TableMng.v_n('modelheight', skeId, 'pic_offsety2'));
    portraitShown(speaker);
  }
  (nameLeft ? ui.lb_name_l : ui.lb_name_r).text = talkName;
  ui.spr_name_l.visible = nameLeft && talkName !== '';
  ui.spr_name_r.visible = !nameLeft && talkName !== '';
  ui.img_tbg.scaleX = nameLeft ? 1 : -1;
}

/** Who speaks stands in front, a little larger; who listens is in the shade. */
function emphasize(side: Node, speaks: boolean): void {
  const size = speaks ? EMPHASIS.speaker : EMPHASIS.listener;
  // A mirrored speaker goes to -1.03 by 1.03, a mirrored listener to -0.95 by 0.95.
  tweens.to(side, { scaleX: Math.sign(side.scaleX) * size, scaleY: size }, EMPHASIS.time, null, null, 0, true);
  side.zOrder = speaks ? 2 : 1;
  DrawHelp.spriteAddBlack(side, !speaks);
}
