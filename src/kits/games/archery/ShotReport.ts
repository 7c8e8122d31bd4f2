/*
 * Shows a shot on an enlarged target, with its ring and the title that a table has for it.
 * `create` opens the layer, `init` places the mark and finds the title through `titleOf`, and
 * closing calls back the host.
 */
import { UILayer } from '../../../framework/UILayer';
import { idsOf, rows, textOf } from '../../../ui/widgets/rows';
import { RING } from './rings';
import { ShotReportUI } from './ShotReport.ui';

/** The rings of the large target. */
const LARGE_RING = 30;

export interface Shot {
  readonly ring: number;
  readonly x: number;
  readonly y: number;
}

/** Where the arrow is, or the stone, and what that is called. Columns of the table: `huanshu`, `chengh`. */
export class ShotReport extends UILayer<ShotReportUI> {
  override clickAnyClose = true;

  private constructor(
    private readonly shot: Shot,
    private readonly table: string,
    private readonly closed?: () => void,
    private readonly isStone = false,
  ) {
    super(ShotReportUI);
  }

  static create(shot: Shot, table: string, closed?: () => void, isStone = false): void {
    new ShotReport(shot, table, closed, isStone).open();
  }

  override init(): void {
    super.init();
    const { x, y, ring } = this.shot;
    // 30 / 10 = 3, so a shot at (20, -10) lies 60 right of the middle and 30 above it.
    const scale = LARGE_RING / RING;
    this.ui.spr_arrow.pos(this.ui.spr_arrow.x + x * scale, this.ui.spr_arrow.y + y * scale);
    if (this.isStone) {
      this.ui.img_target.skin = 'res/sgame/archery/lid.png';
      this.ui.img_arrow.skin = 'res/sgame/archery/stone.png';
      // A stone is centred on the spot, while an arrow hangs from it.
      this.ui.img_arrow.anchorY = 0.5;
    }
    this.ui.fc_huan.value = String(ring);
    this.ui.img_type.skin = `res/jianghuyishi/archery/${titleOf(this.table, ring)}.png`;
  }

  override dispose(): void {
    super.dispose();
    // Called last, when the layer has been disposed of.
    this.closed?.();
  }
}

function titleOf(table: string, ring: number): string {
  const row = idsOf(rows(table)).find((id) => {
    // "7_9" fits rings 7 to 9; a single "10" fits just 10. The first fitting row wins.
    const [least = 0, most = least] = textOf(rows(table), id, 'huanshu').split('_').map(Number);
    return ring >= least && ring <= most;
  });
  return row === undefined ? '' : textOf(rows(table), row, 'chengh');
}
