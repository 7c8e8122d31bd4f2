/*
 * Shows whether a riddle was answered rightly and which goods came for it. `create` opens the
 * layer, `init` fills it, and `dispose` sends the goods flying and then calls `closed`, with which
 * the riddle page lets go of its window.
 */
import { UILayer } from '../../../framework/UILayer';
import { GoodsFlyBag } from '../../../ui/prompts/GoodsFlyBag';
import type { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { RiddleResultUI } from './lantern.ui';

const CELLS = { w: 132, h: 132, spaceX: 20, center: true };

/** Right or wrong, and what there is for it. */
export class RiddleResult extends UILayer<RiddleResultUI> {
  private cells: readonly GoodsItem[] = [];

  private constructor(
    private readonly isRight: boolean,
    private readonly reward: string,
    private readonly closed: () => void,
  ) {
    super(RiddleResultUI);
  }

  static create(isRight: boolean, reward: string, closed: () => void): void {
    new RiddleResult(isRight, reward, closed).open();
  }

  override init(): void {
    super.init();
    const { ui, isRight, reward } = this;
    ui.img_title.skin = `res/dati/rewardtitle_${isRight ? 'hdzq' : 'hdcw'}.png`;
    // An empty reward makes no cells, and `dispose` then hands on an empty list.
    if (reward) this.cells = GoodsItemMng.CreateAndUpdate(ui.spr_item, reward, CELLS, undefined, false);
  }

  override dispose(): void {
    GoodsFlyBag.addFly(this.cells);
    this.cells = [];
    super.dispose();
    // Comes last, so that the page goes on only after this layer is disposed of.
    this.closed();
  }
}
