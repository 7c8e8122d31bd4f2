/*
 * Shows nine boxes of books that are opened with keys, and deals new ones on request. What is open
 * comes from the store; the boxes keep no state of their own. A press sends the request, the
 * answer 1651 makes `play` tremble the box and show the goods, and a 1650 that follows a reset
 * makes `deal` bring out the new boxes. Both shows hold the window while they run and release it
 * at their end.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { type PageHost, PageView } from '../../../kits/events/PageView';
import { PrizeGroups } from '../../../kits/kinds/kit/PrizeGroups';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { heldText } from '../../../ui/widgets/goodsTexts';
import { BookBoxUI, BoxPageUI } from './BoxPage.ui';
import { NewLot } from './NewLot';
import { PBshengong as store } from './PBshengong';
import { hasKeys, mayDeal, openBoxes, periodText, price } from './period';

const BOXES = 9;
const ACROSS = 3;
/**
 * The box with index 5 stands in column 5 % 3 = 2 and row 1, at x 480 and y 216.
 */
const PITCH = { x: 240, y: 216 };
const CELL = { w: 110, h: 110, spaceX: 5, center: true };
const [RARE_QUALITY, USUAL_QUALITY] = [5, 4];
const RARE = { w: 96, h: 96, spaceX: 14, center: true };
/** The row of table `const` with how many boxes must be open before new ones come. */
const LEAST_OPEN = 1050;
const ICON = 50;
const LACK = '#a62e24';
/** Somebody inside turns a page: the box trembles for 17 frames. */
const TREMBLE = { tilts: [8, -8, 8, -8, 8, -8, 8, -8, 8, 0], takes: (1000 / 12) * 1.7 };
const RUSTLE = 4_000_920;
const DEAL = 200;
/** Effects by quality. */
const LIGHTS: Readonly<Record<number, number>> = {
  2: 4_000_921,
  3: 4_000_922,
  4: 4_000_923,
  5: 4_000_924,
  6: 4_000_925,
};

/**
 * One box of the page. It knows its index and looks up the rest in the store each time it is
 * shown.
 */
class BookBox extends BookBoxUI {
  constructor(
    private readonly index: number,
    private readonly window: PageHost,
  ) {
    super();
    UIHelp.AddClick(this.btn_open, this, this.press, [], true);
  }

  show(): void {
    // No entry in the list means a closed box, and so does an entry with an empty item.
    const item = store.info?.list.find(({ index }) => index === this.index)?.item ?? '';
    this.img_box.skin = this.window.art(`thing_${item ? 'open_chest' : 'chest'}_170x170.png`);
    this.img_box.alpha = item ? 0.45 : 1;
    // An open box loses its button, so it can't be asked for twice.
    this.btn_open.visible = item === '';
    if (item) GoodsItemMng.CreateAndUpdate(this.sp_goods, item, CELL);
    else this.sp_goods.destroyChildren();
  }

  tremble(): void {
    const { x, y } = this.img_box;
    // The effect lasts as long as the tilts: ten of about 142 ms, some 1417 ms in all.
    EffectMng.addEffect(RUSTLE, this, { x, y, time: TREMBLE.tilts.length * TREMBLE.takes });
    const tilt = (step: number): void => {
      const rotation = TREMBLE.tilts[step];
      // Past the last tilt the table gives undefined, which ends the chain. A box destroyed
      // halfway ends it too, before a tween touches its image.
      if (rotation === undefined || this.destroyed) return;
      tweens.to(this.img_box, { rotation }, TREMBLE.takes, null, () => tilt(step + 1));
    };
    tilt(0);
  }

  /** The better the book, the warmer the light. */
  burst(item: string): void {
    // Of several goods the first one decides the light.
    const { id, type } = ItemCreateHelp.createItemByString(item.split(',')[0]!);
    const { quality } = GoodsInfoHelp.getNIQInfo(id, type);
    const { x, y } = this.img_box;
    // Qualities without a light of their own take that of quality 2.
    EffectMng.addEffect(LIGHTS[quality] ?? LIGHTS[2]!, this, { x, y });
  }

  private press(): void {
    // Too few keys send nothing and open the way to get more instead.
    if (CommonHelp.checkPropEnough(price())) this.window.once(() => store.reqDrawBox(this.index));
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
    this.setStage(ui.img_stage);
    this.boxes = Array.from({ length: BOXES }, (_, index) => {
      const box = ui.sp_boxes.addChild(new BookBox(index, window));
      return box.pos((index % ACROSS) * PITCH.x, Math.floor(index / ACROSS) * PITCH.y);
    });
    ui.lb_rare.text = window.text('xiyou');
    ui.ck_skip.selected = store.skipsShow;
    ui.ck_skip.on('change', this, () => {
      store.skipsShow = ui.ck_skip.selected;
    });
    UIHelp.AddClick(ui.btn_preview, this, this.preview, [], true);
    UIHelp.AddClick(ui.btn_reset, this, this.reset, [], true);
    // `deal` and `play` read `refresh`, `list` and `opening` from the store, so its own handlers
    // must have taken in the answer first.
    this.hear(1650, () => this.deal());
    this.hear(1651, () => this.play());
  }

  draw(): void {
    const { ui, window } = this;
    for (const box of this.boxes) box.show();
    GoodsItemMng.CreateAndUpdate(ui.sp_rare, periodText('reward4'), RARE);
    ui.lb_cost.html = `${window.text('boxneed')} ${heldText(price(), LACK, ICON)}`;
    // Before `info` or enough open boxes the button stays off, so `reset` needn't check the least
    // number again.
    ui.btn_reset.disabled = openBoxes() < ConstHelp.getConstNumber(LEAST_OPEN);
    ui.img_red.visible = mayDeal() && hasKeys();
  }

  private preview(): void {
    const { window } = this;
    PrizeGroups.create([
      {
        name: window.text('xiyou'),
        quality: RARE_QUALITY,
        rewards: `${periodText('reward4')},${periodText('reward3')}`,
      },
      {
        name: window.text('putong'),
        quality: USUAL_QUALITY,
        rewards: `${periodText('reward2')},${periodText('reward1')}`,
      },
    ]);
  }

  private reset(): void {
    // With all nine open no box would be given up, so the question is left out.
    if (openBoxes() >= BOXES) {
      store.reqReset();
      return;
    }
    ask(null, this.window.text('boxreset'), () => store.reqReset());
  }

  private play(): void {
    const { opening } = store;
    const box = opening && this.boxes[opening.index];
    // An answer without an item leaves `opening` null, and there is nothing to play.
    if (!box) return;
    const rewards = ItemCreateHelp.itemsIn(opening.item);
    const show = this.atEnd(() => UIOpen.GoodsFlyMoreShow?.(rewards));
    const release = this.window.hold();
    if (!store.skipsShow) box.tremble();
    // Skipping takes the same path with a wait of 0, so the hold is released and the goods are
    // shown either way.
    this.after(store.skipsShow ? 0 : TREMBLE.tilts.length * TREMBLE.takes, () => {
      if (!store.skipsShow) box.burst(opening.item);
      release();
      show();
    });
  }

  /** What the new boxes hold is seen; then they come out of a chest one after the other. */
  private deal(): void {
    // An answer that shows open boxes isn't the one to the reset, which was refused or lost with the line.
    if (!store.refresh || openBoxes() > 0) return;
    // Cleared at once, or the next plain 1650 with closed boxes would deal them again.
    store.refresh = false;
    const { sp_body, sp_boxes } = this.ui;
    const release = this.window.hold();
    for (const box of this.boxes) {
      // The box gets its closed picture now, while the old goods go, but stays hidden until its
      // turn.
      box.show();
      box.visible = false;
    }
    const lot = sp_body.addChild(new NewLot(this, (name) => this.window.art(name), store.info?.allItems ?? ''));
    // The chest is placed within `sp_body`, the boxes within `sp_boxes`; taking off the latter's
    // position gives the chest in box coordinates, 450 - 95 = 355 and 740 - 190 = 550.
    const from = { x: NewLot.place.x - sp_boxes.x, y: NewLot.place.y - sp_boxes.y };
    this.boxes.forEach((box, index) => {
      // Read before the box is moved to the chest, as this is the place it must fly back to.
      const { x, y } = box;
      // The first box leaves at 3000 ms and the ninth at 4600. A flight takes 200, so each lands
      // as the next one starts.
      this.after(NewLot.takes + index * DEAL, () => {
        box.visible = true;
        box.pos(from.x - box.width / 2, from.y - box.height / 2);
        tweens.to(box, { x, y }, DEAL);
      });
    });
    // 3000 + 9 * 200 = 4800 ms, when the last box has landed.
    this.after(NewLot.takes + BOXES * DEAL, () => {
      lot.destroy();
      release();
    });
  }
}
