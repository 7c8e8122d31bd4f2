import { GameColor } from '../../../core/text/GameColor';
import { GoodsPrefab } from '../../../defs/GameEnum';
import { UILayer } from '../../../framework/UILayer';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { idsOf, type Rows, textOf } from '../../../ui/widgets/rows';
import { ChanceUI, PrizeGroupsUI, PrizeGroupUI } from './PrizeGroups.ui';

/** Prizes that belong together: a day, a rank, a pool. */
export interface PrizeGroup {
  readonly name: string;
  readonly rewards: string;
  /** Colours the name. */
  readonly quality?: number;
  /** In tenths of a percent, one for each reward. */
  readonly chances?: readonly number[];
  /** Chances stand with two decimals: "12.50%". */
  readonly isExact?: boolean;
}

const SIZE = 128;
const SPACE = 36;
const SPACE_BELOW = 15;
const ACROSS = 4;
/** Room for the chance below a cell. */
const CHANCE = 34;
const HEAD = 62;
const GAP = 10;
const FOOT = 8;

/** Orange for the great prize, purple for what comes on the way there. */
const [GREAT, USUAL] = [5, 4];
export const prizeQuality = (index: number): number => (index === 0 ? GREAT : USUAL);

/** The groups of a table, the great prize first. Columns: `mingc` name, `reward`. */
export const prizesIn = (rows: Rows<'mingc' | 'reward'>): PrizeGroup[] =>
  idsOf(rows).map((id, index) => ({
    name: textOf(rows, id, 'mingc'),
    rewards: textOf(rows, id, 'reward'),
    quality: prizeQuality(index),
  }));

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
    for (const group of this.groups) {
      const row = this.ui.sp_groups.addChild(new PrizeGroupUI());
      row.lb_name.text = group.name;
      if (group.quality) row.lb_name.color = GameColor.getColor(group.quality);
      row.y = y;
      row.img_panel.height = HEAD + fill(row, group) + FOOT;
      y += row.img_panel.height + GAP;
    }
    this.ui.pn_groups.contentHeight = y;
  }
}

/** Answers how high the cells stand. */
function fill({ sp_goods }: PrizeGroupUI, { rewards, chances, isExact }: PrizeGroup): number {
  const items = ItemCreateHelp.itemsIn(rewards);
  const spaceY = SPACE_BELOW + (chances ? CHANCE : 0);
  const layout = { w: SIZE, h: SIZE, spaceX: SPACE, spaceY, center: false };
  const cells = GoodsItemMng.CreateGoodsNum(sp_goods, GoodsPrefab.noname, items.length, layout, ACROSS);
  GoodsItemMng.UpdateGoodsItems(cells, items);
  for (const [index, chance] of (chances ?? []).entries()) {
    const label = sp_goods.addChild(new ChanceUI());
    label.pos((index % ACROSS) * (SIZE + SPACE), Math.floor(index / ACROSS) * (SIZE + spaceY) + SIZE);
    label.lb_chance.text = `${isExact ? (chance / 10).toFixed(2) : Math.round(chance * 10) / 100}%`;
  }
  return Math.ceil(items.length / ACROSS) * (SIZE + spaceY);
}
