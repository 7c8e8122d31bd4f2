/*
 * Lists the stages of a tournament in a popup, with names and hours read from the table
 * theone_schedule. Drawing compares the stage ids with PBtheone.mineType and passes rows with
 * ready flags to TheOneSaiChengItem. The row class decides nothing about time; it only turns the
 * flags into texts, colours and visibility.
 */
import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { PBtheone } from './PBtheone';
import { TheOneSaiChengItemUI, TheOneSaiChengUI } from './tournament.ui';

const NOW = '#964a14';
const PLAIN = '#2b3538';
const PAST = 0.5;

interface ListedStage {
  readonly id: number;
  readonly isNow: boolean;
  readonly isBegun: boolean;
  readonly isLast: boolean;
}

class TheOneSaiChengItem extends TheOneSaiChengItemUI {
  refreshData({ id, isNow, isBegun, isLast }: ListedStage): void {
    this.lb_name.text = TableMng.v_s('theone_schedule', id, 'name');
    this.lb_hours.text = TableMng.v_s('theone_schedule', id, 'xingqi');
    this.lb_name.color = this.lb_hours.color = isNow ? NOW : PLAIN;
    this.img_now.visible = isNow;
    this.img_done.visible = isBegun;
    this.img_done.text = isNow ? '正在打' : '打过了';
    this.img_done.alpha = isNow ? 1 : PAST;
    this.img_line.visible = !isLast;
  }
}

/** The stages of a tournament and their hours. */
export class TheOneSaiCheng extends UILayer<TheOneSaiChengUI> {
  /** Between two tournaments no stage is on. */
  constructor(private readonly isOpen: boolean) {
    super(TheOneSaiChengUI);
  }

  static create(isOpen: boolean): void {
    new TheOneSaiCheng(isOpen).open();
  }

  override init(): void {
    super.init();
    this.shows(() => this.draw());
  }

  private draw(): void {
    const now = this.isOpen ? PBtheone.mineType : 0;
    const ids = TableMng.getTB('theone_schedule').aIds.map(Number);
    // The ids have to grow in the order of play. With now 3 and ids 1 to 5, rows 1 and 2 read 打过了,
    // row 3 reads 正在打, and 4 and 5 show no mark.
    const stages = ids.map((id) => ({ id, isNow: id === now, isBegun: id <= now, isLast: id === ids.at(-1) }));
    UIHelp.fillList(this.ui.lst_stages, TheOneSaiChengItem, stages);
  }
}
