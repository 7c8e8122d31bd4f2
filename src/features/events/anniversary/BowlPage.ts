/*
 * Shows three bowls on a table, lets the player turn one and plays the result. A click sends the
 * place of the bowl through the store; when 5982 is heard, a copy of the bowl opens in a view of
 * its own. `draw` fills the bowls from what `below` tells for each place. A place is thus the
 * index of the bowl, the number that is sent, and what `turned` is compared with.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { type PageHost, PageView } from '../../../kits/events/PageView';
import { PrizeGroups } from '../../../kits/kinds/kit/PrizeGroups';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { LoopLight } from '../../../ui/widgets/LoopLight';
import { BowlPageUI, BowlUI } from './BowlPage.ui';
import { BowlResult } from './BowlResult';
import { below, bowlPrizes, canTurn, prizeBelow, thingName, turned } from './bowls';
import { PBact231123 as store } from './PBact231123';

const PLACES = [0, 1, 2];
const PITCH = 245;
const CELL = { w: 132, h: 132, spaceX: 12, center: true };
const FADED = 0.5;
/** Who has laid the table. */
const HOST = { model: 1000101, scale: 1 };
const BOWL = 'thing_turned_bowl_230x230.png';
/** Effect: a bowl that may be turned. */
const WAITS = 4_001_334;

class Bowl extends BowlUI {
  private readonly light = new LoopLight(WAITS, this, {
    x: this.img_bowl.width / 2,
    y: this.img_bowl.height / 2,
  });

  constructor(place: number, window: PageHost) {
    super();
    this.img_bowl.skin = window.art(BOWL);
    UIHelp.AddClick(this.btn_turn, this, () => {
      if (canTurn()) window.once(() => store.reqFanPai(place));
    });
  }

  /**
   * Empty `rewards` mean a bowl that still hides its prize: bowl, button and light show, and goods
   * from before are removed. Otherwise the prize shows, at half strength unless it is the player's
   * own.
   */
  update(rewards: string, isOwn: boolean): void {
    const { img_bowl, box_found, sp_goods, lb_name, btn_turn } = this;
    btn_turn.visible = img_bowl.visible = rewards === '';
    box_found.visible = rewards !== '';
    this.light.show(rewards === '');
    sp_goods.alpha = lb_name.alpha = isOwn ? 1 : FADED;
    this.img_own.visible = isOwn;
    if (rewards === '') {
      sp_goods.destroyChildren();
      lb_name.text = '';
      return;
    }
    GoodsItemMng.CreateAndUpdate(sp_goods, rewards, CELL);
    lb_name.text = thingName(rewards);
  }
}

/** Three bowls of noodles, upside down. */
export class BowlPage extends PageView<BowlPageUI> {
  private bowls: readonly Bowl[] = [];
  private result: BowlResult | null = null;

  constructor() {
    super(BowlPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.img_table.skin = window.art('thing_counter_800x420.png');
    SkeletonMng.addXiaKeZS(HOST.model, ui.sp_host, 0, 0, HOST.scale);
    this.bowls = PLACES.map((place) => {
      const bowl = new Bowl(place, window);
      return ui.sp_bowls.addChild(bowl).pos(place * PITCH, 0);
    });
    UIHelp.AddClick(ui.btn_preview, this, () => PrizeGroups.create(bowlPrizes()), [], true);
    this.hear(5982, () => this.play());
  }

  override dispose(): void {
    // Destroying the result calls its `done`, so what `window.hold` gave out is settled even if
    // the page goes first.
    this.result?.destroy();
    super.dispose();
  }

  draw(): void {
    this.ui.lb_text.text = this.window.text(canTurn() ? 'bowl_turn' : 'bowl_done');
    this.bowls.forEach((bowl, place) => {
      bowl.update(below(place), place === turned());
    });
  }

  /** All three show what they hid when the player has seen his own. */
  private play(): void {
    // Without a bowl at the index that `turned` gives, `from` is null and the result opens in the
    // middle. Otherwise the flight starts at the bowl's own middle, and the bowl is hidden so that
    // only the copy is seen.
    const bowl = this.bowls[turned()];
    const from = bowl?.localToGlobal({ x: bowl.img_bowl.width / 2, y: bowl.img_bowl.height / 2 }) ?? null;
    if (bowl) bowl.img_bowl.visible = false;
    this.result = new BowlResult(this.window.art(BOWL), from, prizeBelow(turned()), this.window.hold());
  }
}
