/*
 * Shows what a floor gives and who stands guard on it. The rewards come from the table by the
 * floor passed to `create`, but the guard is the next one named by the server's state, so the
 * window fits the floor that is up next. Both halves lay out a row of cells and then set the width
 * of the panel around it.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { GoodsPrefab } from '../../../defs/GameEnum';
import { UILayer } from '../../../framework/UILayer';
import { enemiesOf, showLineup } from '../../../kits/people/Lineup';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PByongchuang } from './PByongchuang';
import { YongChgTZUI } from './YongChuang.ui';

const CELLS = { w: 132, h: 132, spaceX: 13, isShowNum: true };
const UNITS = { w: 132, h: 132, spaceX: 15, isShowNum: false };
const ALL = 0;

/** Who guards a floor, and what passing him brings. */
export class YongChgTZ extends UILayer<YongChgTZUI> {
  private constructor(private readonly floor: number) {
    super(YongChgTZUI);
  }

  static create(floor: number): void {
    new YongChgTZ(floor).open();
  }

  override init(): void {
    super.init();
    this.showRewards();
    const guard = PByongchuang.msg_5561?.nextNpcId ?? 0;
    // Without a known guard the rewards stand alone.
    if (guard > 0) this.showGuard(guard);
  }

  /** What lies about only sometimes stands last and says so. */
  private showRewards(): void {
    const { spr_items, pn_items } = this.ui;
    // The text before the semicolon lists the certain rewards, the text after it the possible
    // ones; either may be missing.
    const [sure = '', chance = ''] = TableMng.v_s('ycdorvel', this.floor, 'jiangli').split(';');
    const [certain, possible] = [ItemCreateHelp.itemsIn(sure), ItemCreateHelp.itemsIn(chance)];
    const items = [...certain, ...possible];
    const cells = GoodsItemMng.CreateGoodsNum(spr_items, GoodsPrefab.noname, items.length, CELLS);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    // The certain items were put first, so their number is where the possible ones begin.
    for (const cell of cells.slice(certain.length)) cell.showGailv();
    // There is one gap fewer than cells: three give 3 * 145 - 13 = 422.
    pn_items.contentWidth = cells.length * (CELLS.w + CELLS.spaceX) - CELLS.spaceX;
  }

  private showGuard(guard: number): void {
    const { lb_name, font_zl, spr_npc, pn_unit } = this.ui;
    const quality = (unit: number) => TableMng.v_n('battleinside', unit, 'quality');
    // The highest quality stands first.
    const people = enemiesOf(guard).sort((a, b) => quality(b.id) - quality(a.id));
    lb_name.text = TableMng.v_s('battleout', guard, 'name');
    // Guards without a power of their own are measured by the company that climbs; the server says how strong they are.
    const power = TableMng.v_n('battleout', guard, 'tjzl') || Number(PByongchuang.msg_5561?.score);
    // The table's power counts unless it is 0, in which case the score from the server is shown.
    font_zl.text = GameUtil.numberShowM(power, true);
    showLineup(spr_npc, people, UNITS, ALL);
    // Reckoned like the rewards: four people give 4 * 147 - 15 = 573.
    pn_unit.contentWidth = people.length * (UNITS.w + UNITS.spaceX) - UNITS.spaceX;
  }
}
