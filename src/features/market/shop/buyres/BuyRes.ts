/*
 * Shows how much of one resource the player holds, when it recovers, and a list of ways to refill
 * it. `create` asks the server for the recovery state and opens the view at once; the state is
 * read later from `PBroleSys.viewRes`, and redrawn every second so that the times count down. When
 * the amount changes the state is asked for again, spaced out by a time stamp shared with the
 * rows. Jianghu tokens have no countdown: their line sets the held amount against a constant.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { LOGIN } from '../../../../core/net/commands';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { AttrId } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { PBroleSys } from '../../../../login/PBroleSys';
import { BuyResHelp } from '../../../../state/role/BuyResHelp';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { FindResource } from '../find/FindResource';
import { BuyResUI } from './BuyRes.ui';
import { BuyResUnit } from './BuyResUnit';
import { caption, countLine, fullValue, nameOf, value } from './countLine';

const ROW_STEP = 160;
/** A view with this many kinds of items is a little taller. */
const ALL_ITEMS = 3;
const MORE_HEIGHT = 37;
const SECOND = 1000;
const ASK_GAP = 300;
const MOST_TOKENS = 533;

const RULES: Readonly<Record<number, number>> = { [AttrId.TiLi]: 1, [AttrId.Travel]: 3, [AttrId.JiangHuLing]: 33 };
const TITLES: Readonly<Record<number, string>> = {
  [AttrId.Travel]: 'res/buyres/title_bcjl.png',
  [AttrId.JiangHuLing]: 'res/buyres/title_bcgl.png',
};

/** Refills stamina, travel energy or jianghu tokens, from the bag or for yuanbao. */
export class BuyRes extends UILayer<BuyResUI> {
  private constructor(private readonly kind: number) {
    super(BuyResUI);
  }

  static create(kind: number): void {
    PBroleSys.reqResInfo(kind);
    new BuyRes(kind).open();
  }

  override init(): void {
    super.init();
    // A login while the view is open asks again, so the countdown does not go on from an older
    // state.
    this.hear(LOGIN, () => PBroleSys.reqResInfo(this.kind));
    this.hear(1002, () => this.amountChanged());
    const { ui, kind } = this;
    const title = TITLES[kind];
    if (title) ui.img_title.skin = title;
    tellRules(ui.btn_tip, RULES[kind] ?? 0);
    UIHelp.AddClick(ui.btn_find, this, FindResource.create, [], true);
    ui.spr_isgl.visible = kind === AttrId.JiangHuLing;
    ui.spr_nogl.visible = !ui.spr_isgl.visible;
    // Settled once, on opening. Items used up later leave the height as it is, and a second call
    // would add another 37.
    if (BuyResHelp.getBagItem(kind).length === ALL_ITEMS) this.grow();
    this.shows(() => this.showRows());
    this.shows(() => this.showState());
    // Time passes without any change of data, so the countdown needs its own tick.
    if (ui.spr_nogl.visible) this.every(SECOND, () => this.showState());
  }

  /**
   * The ground and the list both grow by 37 at the bottom; moving the root up by half of that,
   * 18.5, keeps the view centred.
   */
  private grow(): void {
    const { img_bg, pn_item } = this.ui;
    img_bg.height += MORE_HEIGHT;
    pn_item.height += MORE_HEIGHT;
    if (this.posRoot) this.posRoot.y -= MORE_HEIGHT / 2;
  }

  private showRows(): void {
    const { pn_item } = this.ui;
    pn_item.destroyChildren();
    // The `null` at the end becomes the purchase row, so it comes last and is there even with an
    // empty bag. Two items give rows at 0 and 160 and the purchase at 320.
    for (const [index, item] of [...BuyResHelp.getBagItem(this.kind), null].entries()) {
      pn_item.addChild(new BuyResUnit(this.kind, item)).pos(0, index * ROW_STEP);
    }
  }

  /**
   * The recovery times are the server's, so a new amount needs a new request, while tokens are
   * just redrawn. Of messages at 1000, 1200 and 1300 ms the first and the last ask, if the stamp
   * was 0 before.
   */
  private amountChanged(): void {
    const now = ServerTime.GetServerTime();
    if (this.kind === AttrId.JiangHuLing) this.showState();
    else if (now - BuyResUnit.lastBuyTime >= ASK_GAP) {
      BuyResUnit.lastBuyTime = now;
      PBroleSys.reqResInfo(this.kind);
    }
  }

  /** How much there is, and when it has recovered. */
  private showState(): void {
    const { ui, kind } = this;
    if (kind === AttrId.JiangHuLing) {
      ui.lb_gl.html = countLine(kind, ConstHelp.getConstNumber(MOST_TOKENS));
      return;
    }
    const state = PBroleSys.viewRes;
    // `viewRes` may still be empty or hold the state of another kind; the labels then stay as they
    // are.
    if (state?.attrId !== kind) return;
    ui.lb_num.html = countLine(kind, state.maxV);
    ui.lb_next.html = this.recovery('xiacihf', state.nextTime);
    ui.lb_full.html = this.recovery('quanbuhf', state.fullTime);
  }

  /** The time left until then, or that nothing is missing. */
  private recovery(key: 'xiacihf' | 'quanbuhf', time: number): string {
    // A time that has passed stays at zero seconds until a new state comes. A `time` of exactly 0
    // means something else: nothing is missing, and the text for a full resource is shown.
    const left = Math.max(0, time - ServerTime.GetServerTimeSec());
    const rest = time === 0 ? fullValue(GameUtil.format(Lang.v('buyres', 'yimang'), nameOf(this.kind))) : undefined;
    return caption(Lang.v('buyres', key)) + (rest ?? value(ServerTime.toClockHMS(left)));
  }
}
