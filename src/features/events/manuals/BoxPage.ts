import { UIOpen } from '../../../core/data/registry/openers';
import { HtmlText } from '../../../core/text/HtmlText';
import { tweens } from '../../../engine';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PageView } from '../../../ui/events/PageView';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { PrizeGroups } from '../../../ui/kinds/kit/PrizeGroups';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { setting } from '../../../ui/widgets/rows';
import { BookBoxUI, BoxPageUI } from './BoxPage.ui';
import { PBshengong as store } from './PBshengong';
import { hasKeys, mayDeal, openBoxes, periodText, price } from './period';

const BOXES = 9;
const ACROSS = 3;
const PITCH = { x: 240, y: 216 };
const CELL = { w: 110, h: 110, spaceX: 5, center: true };
const RARE = { w: 96, h: 96, spaceX: 14, center: true };
/** The row of table `const` with how many boxes must be open before new ones come. */
const LEAST_OPEN = 1050;
const YES = 1;
const ICON = 50;
const LACK = '#a62e24';
const TREMBLE = { tilts: [8, -8, 8, -8, 0], takes: 140 };
const DEAL = 120;

class BookBox extends BookBoxUI {
  constructor(
    private readonly index: number,
    private readonly art: (name: string) => string,
  ) {
    super();
    UIHelp.AddClick(this.btn_open, this, this.press, [], true);
  }

  show(): void {
    const item = store.info?.list.find(({ index }) => index === this.index)?.item ?? '';
    this.img_box.skin = this.art(`thing_${item ? 'openChest' : 'chest'}_170x170.png`);
    this.img_box.alpha = item ? 0.45 : 1;
    this.btn_open.visible = item === '';
    if (item) GoodsItemMng.CreateAndUpdate(this.sp_goods, item, CELL);
    else this.sp_goods.destroyChildren();
  }

  tremble(): void {
    const tilt = (step: number): void => {
      const rotation = TREMBLE.tilts[step];
      if (rotation === undefined || this.destroyed) return;
      tweens.to(this.img_box, { rotation }, TREMBLE.takes, null, () => tilt(step + 1));
    };
    tilt(0);
  }

  private press(): void {
    if (CommonHelp.checkPropEnough(price())) store.reqDrawBox(this.index);
    else UIOpen.ToolsGetLocalShow?.(price());
  }
}

/** Nine boxes; each takes more keys than the one before. */
export class BoxPage extends PageView<BoxPageUI> {
  private boxes: readonly BookBox[] = [];

  constructor() {
    super(BoxPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage, ui.sp_body);
    ui.sp_foot.y += window.spare;
    this.boxes = Array.from({ length: BOXES }, (_, index) => {
      const box = ui.sp_boxes.addChild(new BookBox(index, (name) => window.art(name)));
      return box.pos((index % ACROSS) * PITCH.x, Math.floor(index / ACROSS) * PITCH.y);
    });
    ui.lb_rare.text = window.text('xiyou');
    ui.ck_skip.selected = store.skipsShow;
    ui.ck_skip.on('change', this, () => {
      store.skipsShow = ui.ck_skip.selected;
    });
    UIHelp.AddClick(ui.btn_preview, this, this.preview, [], true);
    UIHelp.AddClick(ui.btn_reset, this, this.reset, [], true);
    this.hear(1650, () => this.deal());
    this.hear(1651, () => this.play());
  }

  draw(): void {
    const { ui, window } = this;
    for (const box of this.boxes) box.show();
    GoodsItemMng.CreateAndUpdate(ui.sp_rare, periodText('reward4'), RARE);
    const { id, type, num } = price();
    const held = CommonHelp.getItemOrPropNum(type, id);
    const icon = HtmlText.img(GoodsInfoHelp.getNIQInfo(id, type).iconskin, ICON, ICON);
    ui.lb_cost.html = `${window.text('boxneed')} ${icon} ${held >= num ? held : HtmlText.font(held, LACK)}/${num}`;
    ui.btn_reset.disabled = openBoxes() < Number(setting('const', LEAST_OPEN));
    ui.img_red.visible = mayDeal() && hasKeys();
  }

  private preview(): void {
    const { window } = this;
    PrizeGroups.create([
      { name: window.text('xiyou'), rewards: `${periodText('reward4')},${periodText('reward3')}` },
      { name: window.text('putong'), rewards: `${periodText('reward2')},${periodText('reward1')}` },
    ]);
  }

  private reset(): void {
    if (openBoxes() >= BOXES) {
      store.reqReset();
      return;
    }
    UIOpen.ConfirmShow?.(this.window.text('boxreset'), null, (answer) => {
      if (answer === YES) store.reqReset();
    });
  }

  private play(): void {
    const { opening } = store;
    const box = opening && this.boxes[opening.index];
    if (!box) return;
    const release = this.window.hold();
    if (!store.skipsShow) box.tremble();
    this.after(store.skipsShow ? 0 : TREMBLE.tilts.length * TREMBLE.takes, () => {
      release();
      UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.createItemsByStrings(opening.item.split(',')));
    });
  }

  /** New boxes come one after the other. */
  private deal(): void {
    if (!store.refresh) return;
    store.refresh = false;
    const release = this.window.hold();
    this.boxes.forEach((box, index) => {
      box.show();
      box.alpha = 0;
      this.after(index * DEAL, () => tweens.to(box, { alpha: 1 }, DEAL));
    });
    this.after((BOXES + 1) * DEAL, release);
  }
}
