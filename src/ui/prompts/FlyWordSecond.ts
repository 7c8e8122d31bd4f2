/*
 * Shows a block of large lines for a second, with one block at a time held in a static field. A
 * call to show first clears the block before it, then builds a row per line, places the whole and
 * sets the timer that clears it.
 */
import { NetSocket } from '../../core/net/NetSocket';
import { Box, clock, tweens } from '../../engine';
import { TipsRootHelp } from '../../framework/TipsRootHelp';
import { UIHelp } from '../../framework/UIHelp';
import { FlyWordSecondUI } from './FlyWordSecond.ui';
import { placeNotice } from './placeNotice';

const ROW = { width: 759, height: 48 };
const GROW = 300;
const LIFE = 1000;

/** Large lines in the middle of the screen, for changes of attributes. The next ones take their place. */
export class FlyWordSecond {
  private static tips: FlyWordSecondUI | null = null;

  static show(lines: readonly string[], offsetY = 0): void {
    FlyWordSecond.clear();
    // Comes after the clearing, so old lines go even when the connection is breaking and no new
    // ones appear.
    if (NetSocket.isBreaking()) return;
    const ui = new FlyWordSecondUI();
    for (const line of lines) ui.box_content.addChild(FlyWordSecond.row(line));
    // Set before placing, so that placeNotice gets the view at its full height: 3 lines make 144.
    ui.height = lines.length * ROW.height;
    placeNotice(ui, TipsRootHelp.getTipsRoot());
    ui.y += offsetY;
    FlyWordSecond.tips = ui;
    clock.once(LIFE, ui, FlyWordSecond.clear);
  }

  private static clear(): void {
    FlyWordSecond.tips?.destroy();
    FlyWordSecond.tips = null;
  }

  private static row(html: string): Box {
    // The row has a fixed size and the label inside it is what grows, so the stacking of the rows
    // does not shift. Anchored at its middle, the label grows evenly in both directions.
    const row = new Box().size(ROW.width, ROW.height);
    const label = UIHelp.createNewHDE({ color: '#ffffff', fontSize: 48, stroke: 5, strokeColor: '#1f323b' });
    label.html = html;
    label.anchorX = label.anchorY = 0.5;
    row.addChild(label.pos(ROW.width / 2, ROW.height / 2));
    tweens.from(label, { scaleX: 0.1, scaleY: 0.1 }, GROW);
    return row;
  }
}
