/*
 * Lays out a row for one fight and the pop-up that lists such rows. The row mirrors its two sides:
 * attacker on the left, defender on the right, the replay button between them.
 */
import { image, layout, layoutClass, list, sprite } from '../../engine';
import { hint, listRow, name, popupFrame, secondButton } from '../../ui/widgets/look';

const NAME = { y: 24, width: 200, fontSize: 27, overflow: 'shrink' } as const;
/**
 * Under the name on either side. The defender's picture ends at 546 + 84 = 630, just where his
 * right-aligned name ends (430 + 200).
 */
const WON = { y: 68, width: 84, height: 60 };

const row = layout('uilayer/people/ReportRow.scene', 772, 164, {
  _row: listRow({ width: 772, height: 156 }),
  spr_attacker: sprite({ x: 20, y: 22 }),
  lb_attacker: name('', { ...NAME, x: 142 }),
  img_attackerWon: image('res/common/artword/vq_bg_sl.png', { ...WON, x: 142 }),
  spr_defender: sprite({ x: 640, y: 22 }),
  lb_defender: name('', { ...NAME, x: 430, align: 'right' }),
  img_defenderWon: image('res/common/artword/vq_bg_sl.png', { ...WON, x: 546 }),
  btn_replay: secondButton('回放', { x: 306, y: 70, width: 160, small: true }),
});
export class ReportRowUI extends layoutClass<typeof row>('uilayer/people/ReportRow.scene') {}

export const REPORTS_SIZE = { width: 840, height: 1100 } as const;

/** The last fights of a contest. */
/* @__NO_SIDE_EFFECTS__ */
export function reportsFrame(title: string, empty: string) {
  // img_empty starts hidden and carries its text as a child, so showing the picture shows both.
  return popupFrame(title, REPORTS_SIZE, {
    list_report: list({ x: 34, y: 126, width: 772, height: 930, cell: row, spaceY: 4 }),
    img_empty: image(
      'res/common/funcicon/renwu.png',
      { x: 360, y: 300, width: 120, height: 120, visible: false },
      { _empty: hint(empty, { x: -140, y: 140, width: 400, align: 'center' }) },
    ),
  });
}
