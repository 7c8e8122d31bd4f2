/*
 * Draws the tree page of the moon event and plays the scene of a blow. The numbers come from the
 * helpers in tree, while the page keeps the woodcutter and a map of the hanging gifts by blow
 * number. A click on the cut button only sends the request or, without enough axes, opens the
 * item's window; event 5889 then starts the scene. Swings, leaves, trembling and the falling gift
 * are timed from that moment, and the window is held until the gift is down, when the reward is
 * shown.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { ActionMode } from '../../../defs/GameEnum';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { PageView } from '../../../kits/events/PageView';
import { PrizeGroups } from '../../../kits/kinds/kit/PrizeGroups';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { heldText } from '../../../ui/widgets/goodsTexts';
import { AxeCard } from './AxeCard';
import { AxeWays } from './AxeWays';
import { PBact230912 as store } from './PBact230912';
import { axe, blows, hanging, hasAxes, hasCard, isFelled, rewardOf, roundNow, roundPrizes } from './tree';
import { TreeGiftUI, TreePageUI } from './tree.ui';

/** Where presents hang on the withered half, in points of the tree's picture. */
const HOOKS = [
  [382, 424],
  [512, 412],
  [642, 412],
  [432, 290],
  [562, 230],
  [688, 196],
  [394, 136],
  [520, 76],
] as const;
const CELL = { w: 90, h: 90 };
/**
 * Twelve frames a second make a frame about 83.3 ms: the swings start at 250 and 1500 ms, the
 * trembling three frames after each of them, and the gift comes down at about 1833 ms.
 */
const FRAME = 1000 / 12;
/** In frames from the answer on: swings of the axe, the tree trembling, and the present that comes down. */
const SWINGS = [3, 18];
const BOBS = [6, 21];
const FALLS = 22;
const BOB = { far: 10, takes: 80 };
/** Leaves come down after each swing. */
const LEAVES = { at: [5, 20], effect: 4_001_281, x: 450, y: 330 };
const GROUND = 700;
/** Milliseconds for a point of the way down. */
const SPEED = 1.5;
const LACK = '#f3b0a4';
const LEFT = 6;

/** Chopping the withered half of the tree: each blow brings down one present. */
export class TreePage extends PageView<TreePageUI> {
  private readonly gifts = new Map<number, TreeGiftUI>();
  private woodcutter!: ActionUnit;

  constructor() {
    super(TreePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.img_tree.skin = window.art('thing_osmanthus_800x800.png');
    this.woodcutter = UIHelp.getActionUnitNoShadow(null, ui.sp_role, 0, 0, XiakeHelp.getRoleModelID(), 1.2);
    this.woodcutter.setWay(LEFT);
    UIHelp.AddClick(ui.btn_cut, this, this.cut, [], true);
    UIHelp.AddClick(ui.btn_ways, this, AxeWays.create, [], true);
    UIHelp.AddClick(ui.btn_card, this, AxeCard.create, [], true);
    UIHelp.AddClick(ui.btn_preview, this, () => PrizeGroups.create(roundPrizes()), [], true);
    this.hear(5889, () => this.play());
  }

  draw(): void {
    const { ui } = this;
    const felled = isFelled();
    this.hangGifts();
    ui.lb_round.text = GameUtil.format(this.window.text('lb_jjl'), roundNow());
    ui.red_ways.visible = hasAxes();
    ui.red_card.visible = hasCard();
    ui.btn_ways.visible = ui.lb_cost.visible = ui.img_cost.visible = !felled;
    ui.lb_done.visible = felled;
    ui.btn_cut.disabled = felled;
    ui.lb_cost.html = heldText(axe(), LACK);
  }

  private hangGifts(): void {
    const { sp_gifts } = this.ui;
    sp_gifts.destroyChildren();
    // The map has to be emptied together with the sprites, or shake and drop would go on moving
    // gifts that are already destroyed.
    this.gifts.clear();
    for (const id of hanging()) {
      if (id <= blows()) continue;
      // Blow numbers start at 1 and the hooks are used in turn: blow 1 takes index 0, blow 8 index
      // 7, and blow 9 index 0 again.
      const [x, y] = HOOKS[(id - 1) % HOOKS.length]!;
      const gift = sp_gifts.addChild(new TreeGiftUI());
      gift.pos(x, y);
      GoodsItemMng.CreateAndUpdate(gift.sp_good, rewardOf(id), CELL);
      this.gifts.set(id, gift);
    }
  }

  private cut(): void {
    if (CommonHelp.checkPropEnough(axe())) this.window.once(store.reqKanShu);
    else UIOpen.ToolsGetLocalShow?.(axe());
  }

  // ---- a blow ----

  private play(): void {
    // The count already includes this blow, so it is also the key of the gift to drop. The gift is
    // found only if hangGifts has not run since the count rose, because a redraw leaves out
    // numbers up to blows().
    const won = blows();
    const rewards = ItemCreateHelp.itemsIn(rewardOf(won));
    const show = this.atEnd(() => UIOpen.GoodsFlyMoreShow?.(rewards));
    const release = this.window.hold();
    const { att1 } = ActionName;
    for (const frame of SWINGS) {
      this.after(frame * FRAME, () => this.woodcutter.setAction(att1, 0, ActionMode.EndToDefault));
    }
    for (const frame of LEAVES.at) {
      this.after(frame * FRAME, () => EffectMng.addEffect(LEAVES.effect, this.ui.sp_body, LEAVES));
    }
    for (const frame of BOBS) this.after(frame * FRAME, () => this.shake());
    this.after(FALLS * FRAME, () =>
      this.drop(won, () => {
        release();
        show();
      }),
    );
  }

  private shake(): void {
    const { img_tree } = this.ui;
    const { far, takes } = BOB;
    tweens.to(img_tree, { rotation: 1.2 }, takes, null, () => tweens.to(img_tree, { rotation: 0 }, takes));
    for (const gift of this.gifts.values()) {
      const { y } = gift;
      // Ten points down and back take 160 ms. Given itself as next, bob runs once more without a
      // next, so each gift stops after 320 ms at the height it had before.
      const bob = (next?: () => void) =>
        tweens.to(gift, { y: y + far }, takes, null, () => tweens.to(gift, { y }, takes, null, next));
      bob(bob);
    }
  }

  /**
   * The time grows with the distance: from y 424 there are 276 points to go, which take 414 ms,
   * and from y 76 it is 936 ms. With no gift under this number, end runs at once, so the window is
   * released in that case too.
   */
  private drop(won: number, end: () => void): void {
    const gift = this.gifts.get(won);
    if (gift) tweens.to(gift, { y: GROUND, alpha: 0 }, (GROUND - gift.y) * SPEED, null, end);
    else end();
  }
}
