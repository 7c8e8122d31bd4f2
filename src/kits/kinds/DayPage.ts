import { UIOpen } from '../../core/data/registry/openers';
import { ask } from '../../core/data/registry/prompts';
import { Lang } from '../../core/text/Lang';
import { GoodsPrefab } from '../../defs/GameEnum';
import { UIHelp } from '../../framework/UIHelp';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import type { GoodsItem } from '../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { askPrice } from '../../ui/widgets/goodsTexts';
import { LoopLight } from '../../ui/widgets/LoopLight';
import { PageView } from '../events/PageView';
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
  readonly isQuiet: boolean;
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
const TOP = 424;
const COLUMNS = 4;
/** The last card fills its row where it would leave a gap of one. */
const WIDTH = { usual: 200, wide: 410 };
const GOODS = { x: 42, width: 120 };
const WIDE_GOODS = { x: -46, width: 292 };
/** Things side by side. */
const BESIDE = { w: 136, h: 136, spaceX: 20, spaceY: 18, center: false };
/** A single thing in so much room. */
const ALONE = { ...BESIDE, w: 200, h: 200 };
/** Effect: a day that can be taken. */
const READY = 4_001_005;
const LIGHT_Y = 230;

class DayCard extends DayCardUI {
  private day: (Day & { readonly art: (name: string) => string }) | null = null;
  private shown = '';
  private cells: readonly GoodsItem[] = [];
  private readonly light = new LoopLight(READY, this.sp_light, { x: this.width / 2, y: LIGHT_Y });

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.press, [], true);
    this.mouseEnabled = true;
    this.on('click', this, this.touch);
  }

  refreshData(day: Day & { readonly art: (name: string) => string }, index: number): void {
    this.day = day;
    this.widen(day.isLast && index % COLUMNS === COLUMNS - 2);
    const isReady = day.state === 'ready' && !day.lock;
    const calls = isReady && !day.isQuiet;
    const isTaken = day.state === 'taken';
    this.img_ground.skin = day.art(`day${calls ? '_today' : day.isLast ? '_last' : ''}.png`);
    this.lb_day.text = day.title || dayText(day.day);
    this.img_red.visible = calls;
    this.img_stamp.visible = isTaken;
    this.img_stamp.skin = STAMP;
    this.pn_goods.alpha = isTaken ? FADED : 1;
    this.btn_ok.skin = `res/common/button/vq_smallbtn_0${calls ? 4 : 2}.png`;
    this.showButton(day, isReady);
    this.showRewards(day.rewards);
    this.shine(isReady && day.glows);
    // What lies in a day without a button is taken like the day itself.
    for (const cell of this.cells) cell.setClickStatus(!day.touch || !isReady);
  }

  /** What can be done about the day, or why nothing can. */
  private showButton({ state, makeUp, lock, soon, isSignIn }: Day, isReady: boolean): void {
    const canMakeUp = state === 'missed' && makeUp !== '';
    this.btn_ok.visible = isReady || canMakeUp;
    this.btn_ok.label = Lang.v('act2307', canMakeUp ? 'btn_bq' : isSignIn ? 'btn_qd' : 'lingqu');
    this.lb_note.visible = !this.btn_ok.visible && state !== 'taken';
    this.lb_note.text = lock || soon || Lang.v('act2307', state === 'missed' ? 'missed' : 'later');
  }

  private widen(isWide: boolean): void {
    const width = isWide ? WIDTH.wide : WIDTH.usual;
    if (width === this.width) return;
    this.width = this.img_ground.width = width;
    this.sp_card.x = (width - WIDTH.usual) / 2;
    Object.assign(this.pn_goods, isWide ? WIDE_GOODS : GOODS);
    this.shown = '';
  }

  private shine(on: boolean): void {
    for (const cell of this.cells) cell.showEff_Klq(on);
    this.light.show(on);
  }

  private showRewards(rewards: string): void {
    if (rewards === this.shown) return;
    this.shown = rewards;
    this.sp_goods.destroyChildren();
    const items = ItemCreateHelp.itemsIn(rewards);
    const columns = this.width === WIDTH.wide ? Math.min(2, items.length) : 1;
    const wideCell = items.length === 1 ? ALONE : BESIDE;
    const cell = this.width === WIDTH.wide ? wideCell : items.length === 3 ? SMALL_CELL : CELL;
    const lines = Math.ceil(items.length / columns);
    this.sp_goods.x = (this.pn_goods.width - columns * (cell.w + cell.spaceX) + cell.spaceX) / 2;
    this.sp_goods.y = Math.max(0, (this.pn_goods.height - lines * (cell.h + cell.spaceY)) / 2);
    const cells = GoodsItemMng.CreateGoodsNum(this.sp_goods, GoodsPrefab.noname, items.length, cell, columns);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    if (this.day?.early) for (const cell of cells) cell.addClick(this, this.touchGoods);
    this.cells = cells;
    this.pn_goods.contentHeight = lines * (cell.h + cell.spaceY);
  }

  private touchGoods(): void {
    if (this.day?.state === 'ready') this.day.claim();
    else this.day?.early?.();
  }

  private touch(): void {
    const { day } = this;
    if (day?.touch === 'asks' || (day?.touch === 'takes' && day.state === 'ready')) day.claim();
  }

  private press(): void {
    const { day } = this;
    if (!day || day.touch) return;
    if (day.state !== 'missed') {
      day.claim();
      return;
    }
    const price = ItemCreateHelp.createItemByString(day.makeUp);
    const text = UIHelp.resContent(askPrice(Lang.v('act2307', 'lb_bq'), price));
    ask(null, text, () => {
      if (CommonHelp.checkPropEnough(price)) day.claim();
      else UIOpen.ToolsGetLocalShow?.(price);
    });
  }
}

/** Presents day by day. */
export class DayPage extends PageView<DayPageUI> {
  /** It has just been shown: today's row comes into sight. */
  private isNew = false;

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
    this.setStage(this.ui.img_stage, 'stage_bare');
  }

  override resize(): void {
    super.resize();
    this.placeCards();
  }

  override order(): void {
    this.isNew = true;
  }

  draw(): void {
    const art = (name: string) => this.window.art(name);
    const days = this.days();
    const { lst_days } = this.ui;
    UIHelp.fillList(
      lst_days,
      DayCard,
      days.map((day) => ({ ...day, art })),
    );
    this.placeCards();
    if (this.isNew)
      lst_days.scrollTo(
        Math.max(
          0,
          days.findLastIndex(({ state }) => state !== 'later'),
        ),
      );
    this.isNew = false;
  }

  /** Few days stand in the middle of the place. */
  private placeCards(): void {
    const { lst_days } = this.ui;
    lst_days.y = TOP + Math.max(0, (lst_days.height - lst_days.contentHeight) / 2);
  }
}
