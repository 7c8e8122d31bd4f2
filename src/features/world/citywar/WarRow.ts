import { UIOpen } from '../../../core/data/registry/openers';
import { UIHelp } from '../../../framework/UIHelp';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { WarRowUI } from './WarRow.ui';

/** A city in which something concerns the player; all texts are markup. */
export interface WarEntry {
  readonly cityId: number;
  readonly title: string;
  readonly message: string;
  readonly note?: string;
  /** The player's side attacks there, or is attacked. */
  readonly isOwn?: boolean;
  /** Calls the player's people home. */
  retreat?(): void;
}

const MIDDLE = 49;
const UPPER = 14;

/** A row that leads to its city. */
export class WarRow extends WarRowUI {
  private entry: WarEntry | null = null;

  constructor() {
    super();
    const go = () => UIOpen.JiangHuSysShow?.(this.entry?.cityId, true);
    UIHelp.AddClick(this.btn_ok, this, go, [], true);
    UIHelp.AddClick(this.btn_down, this, () => this.entry?.retreat?.(), [], true);
  }

  refreshData(entry: WarEntry): void {
    const { cityId, title, message, note = '', isOwn = false, retreat } = entry;
    this.entry = entry;
    JiangHuHelp.setCityTypeIcon(this.img_city, JiangHuHelp.getCityType(cityId));
    this.lb_title.html = title;
    this.lb_msg.html = message;
    this.lb_note.html = note;
    this.img_my.visible = isOwn;
    this.btn_down.visible = retreat !== undefined;
    this.btn_ok.y = retreat ? UPPER : MIDDLE;
  }
}
