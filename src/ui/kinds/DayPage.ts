/*
 * Draws a list of days with their presents and lets the player take one, or pay for one he missed.
 * DayPage asks its callback for the days at each draw, adds the window's art lookup and hands them
 * to the cards through UIHelp.fillList. A card keeps the day it was last given, and its click
 * handlers act on that one. Claims leave through the day's own functions; no state is changed
 * here, so a new look needs another draw.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { ask } from '../../core/data/registry/prompts';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { GoodsPrefab } from '../../defs/GameEnum';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { PageView } from '../events/PageView';
import { UIHelp } from '../framework/UIHelp';
import type { GoodsItem } from '../widgets/GoodsItem';
import { GoodsItemMng } from '../widgets/GoodsItemMng';
import { LoopLight } from '../widgets/LoopLight';
import { DayCardUI, DayPageUI } from './DayPage.ui';
import { dayText } from './kit/dayText';

/** What a day's presents are worth to the player now. */
export type DayState = 'later' | 'ready' | 'taken' | 'missed';

export interface Day {
  readonly day: number;
  readonly rewards: string;
  readonly state: DayState;
  /** The last one is the best. */
  readonly isLast: boolean;
  /** The price for a missed day; "" when it is lost. */
  readonly makeUp: string;
  /** Why a day that has come can't be claimed yet: the page's card isn't bought. */
  readonly lock?: string;
  /**
   * Keeps the red dot off a ready day; its ground and button still show it as ready.
   */
  readonly isQuiet: boolean;
  /**
   * With either value the card itself is clicked and the button's press does nothing. 'takes'
   * claims only in state ready, 'asks' calls claim whatever the state.
   */
  readonly touch?: 'takes' | 'asks';
  readonly glows: boolean;
  /** For a day to come. */
  readonly soon: string;
  /** What the table calls the day. */
  readonly title: string;
  /** Its button says "sign in", not "claim". */
  readonly isSignIn: boolean;
  claim(): void;
  early?(): void;
}

const CELL = { w: 116, h: 116, spaceY: 14, spaceX: 0, center: false };
const STAMP = 'res/common/artword/vq_yz_ylq.png';
/** Three things stand smaller, so that none is hidden. */
const SMALL_CELL = { ...CELL, w: 88, h: 88, spaceY: 10 };
const FADED = 0.55;
/** Effect: a day that can be taken. */
const READY = 4_001_005;
const LIGHT_Y = 230;

class DayCard extends DayCardUI {
  private day: (Day & { readonly art: (name: string) => string }) | null = null;
  private shown = '';
  private cells: readonly GoodsItem[] = [];
  private readonly light = new LoopLight(READY, this, { x: this.width / 2, y: LIGHT_Y });

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.press, [], true);
    this.mouseEnabled = true;
    this.on('click', this, this.touch);
  }

  refreshData(day: Day & { readonly art: (name: string) => string }): void {
    this.day = day;
    const { state, isLast, makeUp, lock = '' } = day;
    // A lock makes a ready day look unready: no ready ground, button, red dot or glow, and the
    // note tells the reason instead.
    const isReady = state === 'ready' && !lock;
    const canMakeUp = state === 'missed' && makeUp !== '';
    this.img_ground.skin = day.art(`day${isReady ? '_today' : isLast ? '_last' : ''}.png`);
    this.lb_day.text = day.title || dayText(day.day);
    this.btn_ok.visible = isReady || canMakeUp;
    this.btn_ok.label = Lang.v('act2307', canMakeUp ? 'btn_bq' : day.isSignIn ? 'btn_qd' : 'lingqu');
    this.img_red.visible = isReady && !day.isQuiet;
    this.img_stamp.visible = state === 'taken';
    this.img_stamp.skin = STAMP;
    this.pn_goods.alpha = state === 'taken' ? FADED : 1;
    this.lb_note.visible = !this.btn_ok.visible && state !== 'taken';
    // The first text that isn't empty wins: the lock, then the day's own `soon`, then the general
    // word for missed or later.
    this.lb_note.text = lock || day.soon || Lang.v('act2307', state === 'missed' ? 'missed' : 'later');
    this.showRewards(day.rewards);
    this.shine(isReady && day.glows);
    // What lies in a day without a button is taken like the day itself.
    for (const cell of this.cells) cell.setClickStatus(!day.touch || !isReady);
  }

  private shine(on: boolean): void {
    for (const cell of this.cells) cell.showEff_Klq(on);
    this.light.show(on);
  }

  private showRewards(rewards: string): void {
    // A page that ticks redraws its cards again and again, so cells are rebuilt only when the
    // reward string changes. Fading, glow and click status are set on the kept cells by
    // refreshData.
    if (rewards === this.shown) return;
    this.shown = rewards;
    this.sp_goods.destroyChildren();
    const items = ItemCreateHelp.createItemsByStrings(rewards.split(','));
    const cell = items.length === 3 ? SMALL_CELL : CELL;
    // Centres the narrower column within a full cell's width: (116 - 88) / 2 = 14 for three items,
    // 0 for any other number.
    this.sp_goods.x = (CELL.w - cell.w) / 2;
    const cells = GoodsItemMng.CreateGoodsNum(this.sp_goods, GoodsPrefab.noname, items.length, cell, 1);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    if (this.day?.early) for (const cell of cells) cell.addClick(this, this.touchGoods);
    this.cells = cells;
    // The cells stand in one column: three small ones need 3 * (88 + 10) = 294, four full ones 4 *
    // (116 + 14) = 520.
    this.pn_goods.contentHeight = items.length * (cell.h + cell.spaceY);
  }

  private touchGoods(): void {
    if (this.day?.state === 'ready') this.day.claim();
    else this.day?.early?.();
  }

  private touch(): void {
    const { day } = this;
    if (day?.touch === 'asks' || (day?.touch === 'takes' && day.state === 'ready')) day.claim();
  }

  /**
   * A day that isn't missed is claimed at once. A missed one first asks with its price, and claim
   * runs only after a yes and when the price can be paid; otherwise the player is led to where the
   * price item is shown.
   */
  private press(): void {
    const { day } = this;
    if (!day || day.touch) return;
    if (day.state !== 'missed') {
      day.claim();
      return;
    }
    const price = ItemCreateHelp.createItemByString(day.makeUp);
    const text = UIHelp.resContent(GameUtil.format(Lang.v('act2307', 'lb_bq'), price.type, price.num));
    ask(null, text, () => {
      if (CommonHelp.checkPropEnough(price)) day.claim();
      else UIOpen.ToolsGetLocalShow?.(price);
    });
  }
}

/** Presents day by day. */
export class DayPage extends PageView<DayPageUI> {
  constructor(
    private readonly days: () => readonly Day[],
    /** The days tell times that run. */
    private readonly ticks = false,
  ) {
    super(DayPageUI);
  }

  override updateTime(): void {
    if (this.ticks) this.draw();
  }

  override createNode(): void {
    super.createNode();
    this.setStage(this.ui.img_stage);
  }

  /** Today's row comes into sight. */
  override updateInfo(): void {
    super.updateInfo();
    // The last day that has come: taken, taken, ready, later gives index 2. When all are still to
    // come the search gives -1, which the next line lifts to 0.
    const today = this.days().findLastIndex(({ state }) => state !== 'later');
    this.ui.lst_days.scrollTo(Math.max(0, today));
  }

  draw(): void {
    const art = (name: string) => this.window.art(name);
    UIHelp.fillList(
      this.ui.lst_days,
      DayCard,
      this.days().map((day) => ({ ...day, art })),
    );
  }
}
