/*
 * Opens a layer with named groups of prizes below each other. create is the way in, as the
 * constructor is private; init then builds a row for each group, and a running y places each one
 * under the last and ends as the scroll height.
 */
import { GoodsPrefab } from '../../../defs/GameEnum';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { UILayer } from '../../framework/UILayer';
import { GoodsItemMng } from '../../widgets/GoodsItemMng';
import { PrizeGroupsUI, PrizeGroupUI } from './PrizeGroups.ui';

/** Prizes that belong together: a day, a rank, a pool. */
export interface PrizeGroup {
  readonly name: string;
  readonly rewards: string;
}

const CELL = { w: 112, h: 112, spaceX: 15, spaceY: 15, center: false };
const ACROSS = 5;
/**
 * A cell and its gap, 112 + 15; it must follow CELL when that changes.
 */
const LINE = 127;
const HEAD = 62;
const GAP = 10;
const FOOT = 8;

/** What can be won, in groups below each other. */
export class PrizeGroups extends UILayer<PrizeGroupsUI> {
  private constructor(private readonly groups: readonly PrizeGroup[]) {
    super(PrizeGroupsUI);
  }

  static create(groups: readonly PrizeGroup[]): void {
    new PrizeGroups(groups).open();
  }

  override init(): void {
    super.init();
    let y = 0;
    for (const { name, rewards } of this.groups) {
      const row = this.ui.sp_groups.addChild(new PrizeGroupUI());
      row.lb_name.text = name;
      row.y = y;
      const items = ItemCreateHelp.createItemsByStrings(rewards.split(','));
      const cells = GoodsItemMng.CreateGoodsNum(row.sp_goods, GoodsPrefab.noname, items.length, CELL, ACROSS);
      GoodsItemMng.UpdateGoodsItems(cells, items);
      // Seven items, five across, take two lines: 62 + 2 * 127 + 8 = 324, so the next group starts
      // 334 lower.
      row.img_panel.height = HEAD + Math.ceil(items.length / ACROSS) * LINE + FOOT;
      y += row.img_panel.height + GAP;
    }
    this.ui.pn_groups.contentHeight = y;
  }
}
