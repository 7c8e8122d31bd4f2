import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { AttrId, GoodsPrefab } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { text } from './buffs';
import { PBtoplight } from './PBtoplight';
import type { Opponent } from './TopLightPLUnit';
import { TopLightTZUI } from './TopLightTZ.ui';

const CELLS = { w: 132, h: 132, spaceX: 10 };

/** What a win over the opponent with so many stars brings; the last item only sometimes. */
function rewardsFor(star: number): { items: Item[]; isLastRandom: boolean } {
  const tier = PBtoplight.msg_GC_3791?.hard || 1;
  const listOf = (column: 'reward' | 'randomReward') =>
    ItemCreateHelp.itemsIn(TableMng.v_s('summit_event', tier, column).split(';')[star - 1] ?? '');
  const random = listOf('randomReward').slice(0, 1);
  return { items: [...listOf('reward'), ...random], isLastRandom: random.length > 0 };
}

/** An opponent's line-up and what defeating him brings. */
export class TopLightTZ extends UILayer<TopLightTZUI> {
  private constructor(private readonly opponent: Opponent) {
    super(TopLightTZUI);
  }

  static create(opponent: Opponent): void {
    new TopLightTZ(opponent).open();
  }

  override init(): void {
    super.init();
    const { npcId, star, power } = this.opponent;
    const { ui } = this;
    ui.lb_name.text = TableMng.v_s('battleout', npcId, 'name');
    ui.lb_power.text = text('zhanli', GameUtil.numberShowM(power, true));
    const units = this.lineUp();
    const unitCells = GoodsItemMng.CreateGoodsNum(ui.spr_units, GoodsPrefab.noname, units.length, CELLS, 0, false);
    GoodsItemMng.UpdateGoodsItems(unitCells, units);
    const { items, isLastRandom } = rewardsFor(star);
    const cells = GoodsItemMng.CreateGoodsNum(ui.spr_rewards, GoodsPrefab.noname, items.length, CELLS);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    if (isLastRandom) cells.at(-1)?.showGailv();
    UIHelp.AddClick(ui.btn_hqtj, this, this.fight, [], true);
  }

  /** The strongest stand first. */
  private lineUp(): Item[] {
    const { npcId, level } = this.opponent;
    const quality = (unit: string) => TableMng.v_n('battleinside', unit, 'quality');
    return TableMng.v_s('battleout', npcId, 'zdz')
      .split(',')
      .filter((unit) => Number(unit) > 0)
      .sort((a, b) => quality(b) - quality(a))
      .map((unit) => ItemCreateHelp.createItem(AttrId.Npc, unit, level));
  }

  private fight(): void {
    PBtoplight.askFight(this.opponent.star);
    this.close();
  }
}
