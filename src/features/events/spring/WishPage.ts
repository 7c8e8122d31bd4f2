import { UIOpen } from '../../../core/data/registry/openers';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PageView } from '../../../ui/events/PageView';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { DrawBar } from '../../../ui/kinds/kit/DrawBar';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBnewyear as store } from './PBnewyear';
import { WishPageUI, WishUI } from './spring.ui';
import { WishPicks } from './WishPicks';
import { picksOf, progressOf, wishDraws, wishIds, wishItems, wishName } from './wishes';

const PITCH = { x: 396, y: 400 };
const CELL = { w: 96, h: 96, spaceX: 12, center: true };
const SHOWN = 3;
const BAR = 296;
const FULL = 100;
const GROWS = 500;

class Wish extends WishUI {
  constructor(
    private readonly id: number,
    ground: string,
  ) {
    super();
    this.img_ground.skin = ground;
    this.lb_name.text = wishName(id);
    const rewards = wishItems(id)
      .slice(0, SHOWN)
      .map((item) => item.rewards);
    GoodsItemMng.CreateAndUpdate(this.sp_goods, rewards.join(','), CELL);
    UIHelp.AddClick(this.btn_pick, this, () => WishPicks.create(id), [], true);
  }

  update(): void {
    const progress = progressOf(this.id);
    this.pn_bar.width = Math.min(1, progress / FULL) * BAR;
    this.pn_bar.visible = progress > 0;
    this.lb_bar.text = `${progress}%`;
    this.img_red.visible = picksOf(this.id) > 0;
  }
}

/** Firecrackers let four wishes grow. */
export class WishPage extends PageView<WishPageUI> {
  private wishes: readonly Wish[] = [];
  private bar!: DrawBar;

  constructor() {
    super(WishPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage, ui.sp_wishes);
    ui.sp_draws.y += window.spare;
    this.wishes = wishIds().map((id, index) => {
      const wish = ui.sp_wishes.addChild(new Wish(id, window.art('day.png')));
      return wish.pos((index % 2) * PITCH.x, Math.floor(index / 2) * PITCH.y);
    });
    this.bar = ui.sp_draws.addChild(new DrawBar(wishDraws, () => false));
    this.hear(4516, () => this.play());
  }

  draw(): void {
    for (const wish of this.wishes) wish.update();
    this.bar.update();
  }

  /** The wishes have grown before the rewards are seen. */
  private play(): void {
    this.draw();
    const release = this.window.hold();
    this.after(GROWS, () => {
      release();
      if (store.rew) UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.createItemsByStrings(store.rew.split(',')));
    });
  }
}
