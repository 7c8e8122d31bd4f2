/*
 * Builds the section of one chapter: a title, a button to the campaign while the chapter's status
 * is not set, and a grid of heroes. Order, height and hasReady are settled in the constructor, so
 * a cell that is refreshed later keeps its place.
 */
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { InnStatus, type KeZhanAuVo, type KeZhanTabVo } from './innHeroes';
import { KeZhanTabUI } from './KeZhan.ui';
import { KeZhanTabItem } from './KeZhanTabItem';

const COLUMNS = 3;
const CELL = { width: 274, height: 438 };
const HEAD = 68;
/** Who can come now stands first. */
const ORDER = [InnStatus.ready, InnStatus.short, InnStatus.locked, InnStatus.recruited];

/**
 * A difference of 0 passes the decision on, from status to keyNum and then to id.
 */
function byStatus(a: KeZhanAuVo, b: KeZhanAuVo): number {
  return ORDER.indexOf(a.status) - ORDER.indexOf(b.status) || a.keyNum - b.keyNum || a.id - b.id;
}

/** The heroes whom one chapter of the campaign brings to the inn. */
export class KeZhanTab extends KeZhanTabUI {
  readonly hasReady: boolean;
  readonly cells: readonly KeZhanTabItem[];

  constructor(readonly tab: KeZhanTabVo) {
    super();
    const { list, muStr, muStatus } = tab;
    this.hasReady = list.some(({ status }) => status === InnStatus.ready);
    this.lb_title.text = muStr;
    this.lb_title.color = muStatus ? '#e6d0bb' : '#fa9a88';
    this.btn_go.visible = !muStatus;
    UIHelp.AddClick(this.btn_go, SysOpenMng.gInst(), SysOpenMng.gInst().OpenSys, [SysId.FUBEN], true);
    // Sorts a copy, since sort would otherwise reorder the list inside tab.
    this.cells = [...list].sort(byStatus).map((hero, index) => {
      const cell = this.sp_item.addChild(new KeZhanTabItem(hero));
      return cell.pos((index % COLUMNS) * CELL.width, Math.floor(index / COLUMNS) * CELL.height);
    });
    // Seven heroes take three rows: 68 + 3 * 438 = 1382.
    this.height = HEAD + Math.ceil(list.length / COLUMNS) * CELL.height;
  }
}
