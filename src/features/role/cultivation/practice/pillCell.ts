import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { type LianGongDanYaoVo, practiceText } from './LianGongHelp';
import type { LianGongDanYaoItemUI } from './LianGongWindows.ui';

const CELL = 100;

export const openAlchemy = (): void => SysOpenMng.gInst().OpenSys(SysId.XIULIAN_DANYAO);

/** Shows what the cells of all pills have in common: the pill, and whether it can be taken. */
export function showPill(cell: LianGongDanYaoItemUI, pill: LianGongDanYaoVo): void {
  const { itemId, itemPz, item, isAtLimit, isOutOfYears } = pill;
  cell.spr_icon.destroyChildren();
  const goods = GoodsItemMng.CreateGoods(cell.spr_icon, GoodsPrefab.noname);
  goods.UpdateByItem(item);
  goods.SetNumShowZero(item.num);
  goods.SetSize(CELL, CELL);
  cell.lb_name.text = TableMng.v_s('item', itemId, 'name');
  cell.lb_name.color = GameColor.getColor(itemPz);
  cell.lb_year.text = isAtLimit ? practiceText('lb_num_max') : '';
  cell.btn_ok.visible = !isAtLimit;
  cell.btn_ok.gray = item.num === 0 || isOutOfYears;
  cell.btn_ok.label = practiceText(isOutOfYears ? 'btn_1' : 'btn_0');
}

/** Whether the hero can take the pill; if not, the player is told why. */
export function checkPill({ item, years, isOutOfYears }: LianGongDanYaoVo): boolean {
  if (isOutOfYears && years) say(practiceText('tip_11', ...years));
  else if (item.num === 0) say(practiceText('tip_2'));
  else return true;
  return false;
}
