/*
 * Places one step of the war score on a path that climbs from the bottom row and changes direction
 * with each row. The constructor works out the place from the index and moves the connecting way
 * into a layer shared by all steps. After that, update repaints the step from the claim that
 * JiangHuWarHelp reports, and press claims the reward or explains it.
 */
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { Claim } from '../../../defs/Claim';
import type { Sprite } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import type { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBjianghu } from '../classic/PBjianghu';
import { type JiangHuScoreVo, JiangHuWarHelp } from './JiangHuWarHelp';
import { JiangHuWarScoreItemUI } from './JiangHuWarScore.ui';

const CELL = { w: 116, h: 116 };
const COLUMNS = 3;
const STEP = { x: 240, y: 231 };
const ROWS = 4;
/**
 * Edges of the plate in the step's scene: 44 + 152 = 196 on the right and 20 + 196 = 216 at the
 * bottom.
 */
const PLATE = { left: 44, right: 196, bottom: 216, height: 196 };
/**
 * Space between two neighbouring plates: 240 - 152 = 88 across and 231 - 196 = 35 down, which are
 * the lengths of the ways.
 */
const GAP = { x: STEP.x - (PLATE.right - PLATE.left), y: STEP.y - PLATE.height };
const MIDDLE = { x: 120, y: 118 };
const WAY = 'res/common/element/vq_progress';

/** Where the way comes from: the first step from the left edge, a new row from below, others from their neighbour. */
const WAYS = {
  left: { x: PLATE.left - GAP.x, y: MIDDLE.y - 10, width: GAP.x, rotation: 0 },
  right: { x: PLATE.right, y: MIDDLE.y - 10, width: GAP.x, rotation: 0 },
  below: { x: MIDDLE.x + 10, y: PLATE.bottom, width: GAP.y, rotation: 90 },
  start: { x: 0, y: MIDDLE.y - 10, width: PLATE.left, rotation: 0 },
};

/** A step of the war score on its snaking path. */
export class JiangHuWarScoreItem extends JiangHuWarScoreItemUI {
  private readonly cell: GoodsItem | undefined;
  /**
   * Null until the first update, so that call never returns early and sets both effects.
   */
  private claim: Claim | null = null;

  constructor(
    private readonly step: JiangHuScoreVo,
    index: number,
    ways: Sprite,
  ) {
    super();
    const row = Math.floor(index / COLUMNS);
    const isForward = row % 2 === 0;
    // Odd rows run backwards. Index 2 ends row 0 in column 2; index 3 starts row 1 in column 3 - 1
    // - 0 = 2, directly above it, at y (4 - 1 - 1) * 231 = 462.
    const column = isForward ? index % COLUMNS : COLUMNS - 1 - (index % COLUMNS);
    this.pos(column * STEP.x, (ROWS - 1 - row) * STEP.y);
    const from = index === 0 ? 'start' : index % COLUMNS === 0 ? 'below' : isForward ? 'left' : 'right';
    // Under all steps, so that no way lies over its neighbour.
    const { x, y, ...way } = WAYS[from];
    // The way leaves this item for the shared layer, so the item's own position is added to its
    // offset. The field still points to it, which lets update change its skin.
    Object.assign(ways.addChild(this.img_way), way, { x: this.x + x, y: this.y + y });
    // A step with several rewards shows the first.
    [this.cell] = GoodsItemMng.CreateAndUpdate(this.sp_good, step.award.split(',')[0] ?? '', CELL);
    UIHelp.AddClick(this.btn_box, this, this.press);
    this.update();
  }

  update(): void {
    const claim = JiangHuWarHelp.getScoreClaim(this.step);
    const isExtra = this.step.id === 0;
    this.lb_num.text = isExtra ? JiangHuWarHelp.getScoreMaxInfo().str : GameUtil.numberShow(this.step.num);
    this.img_way.skin = `${WAY}${claim === Claim.locked ? 'bg' : '_yellow'}.png`;
    // Text and way are set before this check because the target of the repeating step can move
    // while its claim stays the same. Only the effects are skipped.
    if (claim === this.claim) return;
    this.claim = claim;
    this.cell?.showEff_Klq(claim === Claim.ready);
    this.cell?.showEff_Ylq(claim === Claim.done);
  }

  press(): void {
    const { award } = this.step;
    const [item, ...others] = ItemCreateHelp.itemsIn(award);
    // The request names no step, so any step that is ready sends the same one. Otherwise several
    // rewards open the popup, and a single one shows its tips.
    if (JiangHuWarHelp.getScoreClaim(this.step) === Claim.ready) PBjianghu.reqScore();
    else if (others.length > 0) UIOpen.JiangHuWarScoreTipShow?.(award);
    else if (item) use('ToolsHelp')?.ShowTips(item.type, item.id);
  }
}
