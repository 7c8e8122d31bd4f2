import { ScreenInfo } from '../../core/host/ScreenInfo';
import { StageLayers } from '../../core/host/StageLayers';
import { ServerTime } from '../../core/time/ServerTime';
import { clock, type Node, stage } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { WarPickerCellUI, WarPickerUI } from './WarPicker.ui';

const PITCH = 134;
const MARGIN = 24;
const EDGE = 10;
const ABOVE = 214;
const SECOND = 1000;

/** Something that can be called into a war. */
export interface WarChoice {
  readonly icon: string;
  readonly name: string;
  /** How many are left, or why it can't be had yet. */
  readonly note: string;
  /** On the picture: what it costs. */
  readonly price?: string;
  readonly isGray?: boolean;
  /** Server time in seconds until which it has to rest. */
  readonly rests?: number;
  press(): void;
}

/** A strip of choices over a button. A touch beside it closes it. */
export class WarPicker extends WarPickerUI {
  private static shown: WarPicker | null = null;

  /** `choices` is asked anew whenever something may have changed. */
  static open(holder: Node, button: Node, choices: () => readonly WarChoice[]): void {
    WarPicker.shown?.destroy();
    WarPicker.shown = holder.addChild(new WarPicker(choices));
    // The holder stands in the middle of the screen.
    const { width } = WarPicker.shown;
    const most = ScreenInfo.width / 2 - width - EDGE;
    const middle = button.x + button.width / 2;
    WarPicker.shown.x = Math.min(most, Math.max(EDGE - ScreenInfo.width / 2, middle - width / 2));
  }

  static refresh(): void {
    WarPicker.shown?.draw();
  }

  private shownChoices: readonly WarChoice[];
  private readonly cells: readonly WarPickerCellUI[];

  private constructor(private readonly choices: () => readonly WarChoice[]) {
    super();
    this.shownChoices = choices();
    this.cells = this.shownChoices.map((_, index) => this.addCell(index));
    this.width = this.img_back.width = this.cells.length * PITCH + MARGIN;
    this.y = -ABOVE - 156;
    this.draw();
    clock.loop(SECOND, this, this.draw);
    // The touch that opens it doesn't close it.
    clock.afterFrames(1, this, () => stage.on('mousedown', this, this.closeBeside));
  }

  override destroy(): void {
    if (this.destroyed) return;
    stage.offAllCaller(this);
    clock.clearAll(this);
    if (WarPicker.shown === this) WarPicker.shown = null;
    super.destroy();
  }

  private closeBeside(): void {
    // A touch on a question or a window above it is none beside it.
    if (StageLayers.comfireLayer.numChildren > 0 || UILayerMng.gInst().gCLayer()) return;
    const { mouseX: x, mouseY: y } = this;
    if (x < 0 || y < 0 || x > this.width || y > this.height) this.destroy();
  }

  private draw(): void {
    this.shownChoices = this.choices();
    const now = ServerTime.GetServerTimeSec();
    for (const [index, cell] of this.cells.entries()) {
      const choice = this.shownChoices[index];
      if (!choice) continue;
      const { icon, name, note, price = '', isGray = false, rests = 0 } = choice;
      cell.img_icon.skin = icon;
      cell.img_icon.gray = isGray || rests > now;
      cell.lb_wait.text = rests > now ? String(rests - now) : '';
      cell.lb_name.text = name;
      cell.lb_note.text = note;
      cell.lb_price.text = price;
    }
  }

  private addCell(index: number): WarPickerCellUI {
    const cell = this.sp_cells.addChild(new WarPickerCellUI());
    cell.x = index * PITCH;
    UIHelp.AddClick(cell, this, () => this.shownChoices[index]?.press());
    return cell;
  }
}
