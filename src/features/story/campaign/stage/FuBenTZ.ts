/*
 * Fills the window on one stage from the tables and starts its fight. The row in trunk_event gives
 * name, reward text and an enemy id; that id leads to a row of battleout, whose list zdz names the
 * rows of battleinside that become the enemies' cells. Rewards and enemies both go through
 * GoodsItemMng, first made by count and then filled from the same list. The click on btn_tz ends
 * in challenge, which hands the stage id to PBfuben.
 */
import { use } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { AttrId, GoodsPrefab } from '../../../../defs/GameEnum';
import { Box, type Node } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import type { Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { FuBenHelp } from '../FuBenHelp';
import { PBfuben } from '../PBfuben';
import { FuBenTZUI } from './FuBenTZ.ui';
import { stageReward } from './stageReward';

const CELL = 132;
const REWARD_GAP = 13;
const ENEMY_GAP = 15;

/** Puts a box below cells, so that their panel knows how far it can scroll. */
function widen(cells: Node, width: number): void {
  // Index 0 puts the box behind the cells. Cells without a parent are left as they are.
  cells.parent?.addChildAt(new Box().size(width, CELL), 0);
}

/** The enemies of a stage, what it brings, and the button that starts the fight. */
export class FuBenTZ extends UILayer<FuBenTZUI> {
  constructor(
    private readonly stageId: number,
    private readonly chapterIndex: number,
  ) {
    super(FuBenTZUI);
  }

  static create(stageId: number, chapterIndex: number): void {
    new FuBenTZ(stageId, chapterIndex).open();
  }

  override init(): void {
    super.init();
    this.ui.lb_title.text = this.titleOf(this.stageId);
    const enemy = TableMng.v_n('trunk_event', this.stageId, 'npc');
    this.ui.font_zl.text = GameUtil.numberShowM(TableMng.v_n('battleout', enemy, 'tjzl'));
    this.showRewards(stageReward(TableMng.v_s('trunk_event', this.stageId, 'reward')));
    this.showEnemies(enemy);
    UIHelp.AddClick(this.ui.btn_tz, this, this.challenge);
  }

  /**
   * The place counts from 1 within the chapter's own list. With chapterIndex 3, the second stage
   * of its chapter reads "3-2" and then its name; without a name no space is left at the end.
   */
  private titleOf(stageId: number): string {
    const place = FuBenHelp.getDataByType(FuBenHelp.getChapterId(stageId)).indexOf(stageId) + 1;
    const name = TableMng.v_s('trunk_event', stageId, 'name');
    return `${this.chapterIndex}-${place}${name && ` ${name}`}`;
  }

  private showRewards(items: readonly Item[]): void {
    const { spr_items } = this.ui;
    const options = { w: CELL, h: CELL, spaceX: REWARD_GAP, center: false };
    const cells = GoodsItemMng.CreateGoodsNum(spr_items, GoodsPrefab.noname, items.length, options);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    // The gap after the last cell is taken off again: five rewards need 5 * 145 - 13 = 712, more
    // than the panel's 616, so they scroll; four need 567 and fit.
    widen(spr_items, items.length * (CELL + REWARD_GAP) - REWARD_GAP);
  }

  private showEnemies(enemyId: number): void {
    const { pn_unit, spr_npc } = this.ui;
    const ids = TableMng.v_s('battleout', enemyId, 'zdz').split(',').map(Number);
    const quality = (id: number) => TableMng.v_n('battleinside', id, 'quality');
    // An empty list splits into one empty text, which Number turns into 0, so this filter drops it
    // as well as other ids that are no positive numbers. The best quality then comes first.
    const enemies = ids
      .filter((id) => id > 0)
      .sort((a, b) => quality(b) - quality(a))
      .map((id) => ItemCreateHelp.createItem(AttrId.Npc, id, TableMng.v_n('battleinside', id, 'lvl')));
    // A full side fits as well.
    const cell = Math.min(CELL, (pn_unit.width - (enemies.length - 1) * ENEMY_GAP) / enemies.length);
    // Keeps shrunken cells in the middle of the panel. Five enemies get (616 - 60) / 5 = 111.2
    // each, so the row starts at 10.4; with four or fewer the cell stays at 132 and y at 0.
    // Without enemies the division gives Infinity, and the minimum is again 132.
    spr_npc.y = (pn_unit.height - cell) / 2;
    const options = { w: cell, h: cell, spaceX: ENEMY_GAP, center: false, isShowNum: false };
    const cells = GoodsItemMng.CreateGoodsNum(spr_npc, GoodsPrefab.noname, enemies.length, options);
    GoodsItemMng.UpdateGoodsItems(cells, enemies);
  }

  private challenge(): void {
    if (!VexGlobal.isHighQuality) use('StoryMng')?.gInst().disposeEndBattlePlot();
    const stage = UILayerMng.gInst().getLayerByName('fuben/FuBen');
    // The flag is set before the fight is asked for, so that it already holds for whatever tz sets
    // off. If that layer isn't found, the fight starts all the same.
    if (stage) stage.onenterUnGuide = true;
    PBfuben.tz(this.stageId);
    UILayerMng.gInst().removeTLy();
  }
}
