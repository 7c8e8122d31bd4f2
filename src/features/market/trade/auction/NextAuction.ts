import { TableMng } from '../../../../core/data/TableMng';
import { OpenTimeSlot } from '../../../../core/time/OpenTimeSlot';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import type { PaiMaiUI } from './PaiMai.ui';
import { PaiMaiFenHongHelp } from './PaiMaiFenHongHelp';

const CELLS = { w: 93, h: 93, spaceX: 18 };
/** Few goods stand in the middle of the paper, many begin at its edge. */
const [LEFT, MIDDLE] = [60, 450];

/** Tells when the guild sells again, what each member may get, and which goods may come. */
export class NextAuction {
  static show(ui: PaiMaiUI): void {
    const slot = nextSlot();
    ui.box_next.visible = slot !== undefined;
    ui.lb_nothing.visible = slot === undefined;
    if (!slot) return;
    const rows = slot.para as readonly number[];
    const first = rows[0]!;
    ui.lb_time.text = slot.getBeginShow();
    ui.lb_name.text = TableMng.v_s('pmfenhong', first, 'leix');
    ui.spr_none_nofh.visible = TableMng.v_n('pmfenhong', first, 'gnid') !== SysId.WENDINGJH;
    ui.lb_fh.text = TableMng.v_s('pmfenhong', first, 'fenhong').replace('_', '-');
    const goods = rows.map((row) => TableMng.v_s('pmfenhong', row, 'ygzs')).filter(Boolean);
    ui.pn_noneitem.destroyChildren();
    const cells = GoodsItemMng.CreateAndUpdate(ui.pn_noneitem, goods.join(','), CELLS);
    const width = cells.length * (CELLS.w + CELLS.spaceX) - CELLS.spaceX;
    ui.pn_noneitem.x = Math.max(LEFT, MIDDLE - width / 2);
    ui.pn_noneitem.refresh();
  }
}

/** The next time of today's events that leave something to sell. */
function nextSlot(): OpenTimeSlot | undefined {
  const slots: OpenTimeSlot[] = [];
  for (const rows of PaiMaiFenHongHelp.getFHIds()) {
    const sysId = TableMng.v_n('pmfenhong', rows[0]!, 'gnid');
    const times = sysId > 0 ? SysOpenMng.gInst().getOpenTime(sysId) : '';
    if (times.includes(':')) OpenTimeSlot.parseMoreSlot(times, slots, rows, sysId);
  }
  return OpenTimeSlot.getSlot(slots);
}
