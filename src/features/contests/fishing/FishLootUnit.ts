/*
 * Draws one player's net as a row of fish kinds and asks PBfish for one fish of the selected kind.
 * `refreshData` fills the row and then selects what `firstChoice` returns; a touch on a cell goes
 * through `choose`, the button through `loot`. Cells and kinds are matched by their index in
 * `FishHelp.kinds()`. The choice is also kept per player id in `FishHelp.dictPlaySelect`, so it
 * outlasts a refill of the list.
 */
import { say } from '../../../core/data/registry/prompts';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { create, type FishGrabTarget } from '../../../proto';
import { PBfish } from '../../../state/fishing/PBfish';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { HeadItem, HeadType } from '../../../ui/widgets/HeadItem';
import { FishHelp, INK } from './FishHelp';
import { FishKindUI, FishLootUnitUI } from './FishPopups.ui';

const PITCH = 102;
const HEAD_SIZE = 0.76;
/** How much is seen of a kind that the net lacks. */
const NONE = 0.4;
const NO_GUILD = '#787878';
const GUILD = '#575047';

/** Somebody's net; the player takes one fish of the chosen kind. */
export class FishLootUnit extends FishLootUnitUI {
  private readonly head = new HeadItem(HeadType.round);
  private readonly cells: readonly FishKindUI[];
  private netData: FishGrabTarget | undefined;
  private sindex = 0;

  constructor() {
    super();
    this.img_head.addChild(this.head.body);
    this.head.body.scale(HEAD_SIZE, HEAD_SIZE);
    // The cells are made once and refilled later. The index sets both the place and the kind:
    // index 2 stands at x 204 and passes 2 to `choose`.
    this.cells = FishHelp.kinds().map((_, index) => {
      const cell = this.item.addChild(new FishKindUI());
      cell.x = index * PITCH;
      UIHelp.AddClick(cell, this, this.choose, [index]);
      return cell;
    });
    UIHelp.AddClick(this.btn_loot, this, this.loot, [], true);
  }

  refreshData(target: FishGrabTarget): void {
    // Has to come before the loop and `firstChoice`, since `countOf` reads the net from this
    // field.
    this.netData = target;
    this.lb_name.text = target.name;
    this.lb_name.color = GameColor.getColor(target.quality);
    // `||` and not `??`, because an empty guild name must also give the text for no guild.
    this.lb_bp.text = target.armyName || Lang.v('fish', 'zanwubh');
    this.lb_bp.color = target.armyName ? GUILD : NO_GUILD;
    this.lb_score.html = FishHelp.scoreText(target.score);
    const power = GameUtil.numberShowM(Number(target.zhanli), true);
    this.lb_zl.html = `${Lang.v('fish', 'zhanli')}&nbsp;${HtmlText.font(power, INK)}`;
    this.head.updateIcon(target.image);
    this.head.updateFrame(target.headBox);
    for (const [index, id] of FishHelp.kinds().entries()) {
      const num = this.countOf(index);
      const cell = this.cells[index]!.item;
      GoodsItem.of(cell).UpdateByItem(create('Item', { type: AttrId.Tool, id, num }));
      cell.alpha = num > 0 ? 1 : NONE;
    }
    this.select(this.firstChoice(target.rid));
  }

  private countOf(index: number): number {
    return FishHelp.getTargetFish(this.netData?.fishList ?? [], FishHelp.kinds()[index] ?? 0);
  }

  /** What the player has chosen before, else the best kind that is there. */
  private firstChoice(rid: string): number {
    const { dictPlaySelect } = FishHelp;
    const known = dictPlaySelect.get(rid);
    // A remembered kind stays selected even when its count has fallen to 0; `loot` then shows a
    // prompt and sends nothing.
    if (known !== undefined) return known;
    // The search runs from the end, so a later row of the table counts as better: counts 2, 0, 1,
    // 0 give index 2.
    const best = this.cells.findLastIndex((_, index) => this.countOf(index) > 0);
    // For an empty net the last cell is selected but not remembered, so the next refill can still
    // pick a kind that has arrived.
    if (best < 0) return this.cells.length - 1;
    dictPlaySelect.set(rid, best);
    return best;
  }

  private select(index: number): void {
    this.sindex = index;
    for (const [other, cell] of this.cells.entries()) cell.img_sel.visible = other === index;
  }

  private choose(index: number): void {
    if (!this.netData || this.countOf(index) === 0) return;
    FishHelp.dictPlaySelect.set(this.netData.rid, index);
    this.select(index);
  }

  private loot(): void {
    const { netData, sindex } = this;
    if (!netData || this.countOf(sindex) === 0) say(Lang.v('fish', 'wuykq'));
    else PBfish.lootOne(netData.svrId, netData.rid, FishHelp.kinds()[sindex] ?? 0);
  }
}
