/*
 * Shows one bundle at a time, chosen by tab, and lets the player pay for it, wait for it or claim
 * it. What may be done comes from `bundleState`, which `draw` turns into button and stamp and
 * `press` into an action. Both read the store afresh, so nothing about a bundle is remembered
 * here. After a payment or a claim the store asks the server again, and the window is drawn from
 * the answer.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { RENEWALS } from '../../../core/net/commands';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { idsOf, rows } from '../../../ui/widgets/rows';
import { bundleState, firstDay } from './bundles';
import { FirstGiftUI } from './FirstGift.ui';
import { PBfirstGift as store } from './PBfirstGift';

const DAYS = rows('sczl');
const CELL = { w: 130, h: 130, spaceX: 14, center: true };
/** Sparks on the bundle, one for each day. */
const ORNAMENTS = [4_001_304, 4_001_305, 4_001_306] as const;
const CLAIMED = 1731;

const text = (key: string) => Lang.v('firstgift', key);

/** Three days of presents after the first purchase. */
export class FirstGift extends view(FirstGiftUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    ui.img_place.skin = 'res/actfistgift/stage_630x400.png';
    ui.img_bundle.skin = 'res/actfistgift/thing_pouch_300x300.png';
    ui.btn_tab.labels = text('btn_tab');
    // Days count from 1 and tabs from 0, hence the step down here and the step up in `day`.
    ui.btn_tab.selectedIndex = firstDay(store.firstGiftInfo, idsOf(DAYS).length) - 1;
    ui.btn_tab.selectHandler = () => this.draw();
    const places = [ui.effSp0, ui.effSp1, ui.effSp2];
    for (const [index, effect] of ORNAMENTS.entries()) EffectMng.addEffect(effect, places[index], { loop: true });
    UIHelp.AddClick(ui.btn_ok, this, this.press, [], true);
    // The store has no handler for 1731, so a claim shows only once 1729 has been asked for again.
    this.hear([...RENEWALS, CLAIMED], () => store.reqFirstGift());
    this.shows(() => this.draw());
  }

  private get day(): number {
    return this.ui.btn_tab.selectedIndex + 1;
  }

  private draw(): void {
    const { ui, day } = this;
    const state = bundleState(store.firstGiftInfo, day);
    [ui.img_red0, ui.img_red1, ui.img_red2].forEach((red, index) => {
      // Each dot looks at its own day, whichever tab is open.
      red.visible = bundleState(store.firstGiftInfo, index + 1) === 'ready';
    });
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, TableMng.v_s('sczl', day, 'jiangli'), CELL);
    ui.lb_text.text = TableMng.v_s('sczl', day, 'desc');
    ui.img_status.visible = state === 'taken';
    ui.btn_ok.visible = state !== 'taken';
    ui.btn_ok.gray = state === 'later';
    // Day 1 is never later once it is paid for, so `btn_lq1` is free to serve for every bundle
    // that is ready; days 2 and 3 have their own words for waiting. The label of a taken bundle is
    // not seen.
    ui.btn_ok.label = text(state === 'pay' ? 'btn_go' : state === 'ready' ? 'btn_lq1' : `btn_lq${day}`);
  }

  private press(): void {
    const state = bundleState(store.firstGiftInfo, this.day);
    // The button is hidden for a taken bundle, so the last branch is left to those that come
    // later: it tells the tip of the day.
    if (state === 'pay') UIOpen.RechargeShow?.();
    else if (state === 'ready') store.reqGetGift(this.day);
    else say(text(`btn_tip${this.day}`));
  }
}
