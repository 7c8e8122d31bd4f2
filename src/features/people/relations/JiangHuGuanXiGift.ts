/*
 * Fills a page with a row of heroes, a row of gifts and the closeness of the selected hero.
 * setData builds both rows once; after that `_xkId` decides what the show methods read from
 * PBjianghuguanxi, and select is the place where it changes. A pressed gift sends its own request
 * and leaves the sent item in PBjianghuguanxi.xhRes. The answer leads to giftArrived, which
 * redraws the hero, lets the icon fly and plays the level-up if one is flagged.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { UISound } from '../../../core/host/UISound';
import { ServerTime } from '../../../core/time/ServerTime';
import { clock, Image, stage, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GeomUtil } from '../../../gfx/GeomUtil';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { NumScroll } from '../../../ui/widgets/NumScroll';
import { showPanelColumns } from './attrColumns';
import { showExpBar } from './expBar';
import { JiangHuGuanXiGiftAu } from './JiangHuGuanXiGiftAu';
import { JiangHuGuanXiGood } from './JiangHuGuanXiGood';
import { type GuanXiXiaKeVo, JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { PBjianghuguanxi } from './PBjianghuguanxi';
import { JiangHuGuanXiGiftUI } from './pages.ui';

const RULES = 97;
const GIFTS_ROW = 1075;
const BAR_WIDTH = 176;
const GOOD_PITCH = 162;
const HERO_SCALE = 0.8;
const HERO_Y = 30;
const LEVEL_UP = 4001112;
const TITLE_AFTER = 100;
/** The flight of a gift: two milliseconds for ten points. */
const FLIGHT = { time: 2, points: 10, scale: 0.4 };
const GIFT_SIZE = 104;
/** Seconds until the hero is silent again, and until he may speak anew. */
const SPEAKS = 1;
const SPEAKS_AGAIN = 3;
/**
 * Milliseconds, a little longer than SPEAKS, so that the hide time has passed when fallSilent
 * checks it.
 */
const SILENT_AFTER = 1100;

/** Who has room left comes first, then the closest, then the best. */
function compare(a: GuanXiXiaKeVo, b: GuanXiXiaKeVo): number {
  // A difference of 0 falls through to the next criterion. Heroes with (lvStatus, exp) of (0, 50),
  // (1, 900) and (0, 80) come out as 80, 50, 900; the lower sysId settles a full tie.
  return a.lvStatus - b.lvStatus || b.exp - a.exp || b.pz - a.pz || a.sysId - b.sysId;
}

/** Gives things to a hero, who becomes closer by them. */
export class JiangHuGuanXiGift extends JiangHuGuanXiGiftUI {
  /** The page is filled when it is first seen. */
  private initStatus = false;
  private _xkList: readonly GuanXiXiaKeVo[] = [];
  /**
   * The cells by hero id, for marking the selected one and for scrolling to it.
   */
  private readonly _xkDict = new Map<string, JiangHuGuanXiGiftAu>();
  private goods: readonly JiangHuGuanXiGood[] = [];
  private _xkId = '';
  private figure: SkeletonPlayer | null = null;
  private _chatHideTime = 0;
  private _chatNextTime = 0;

  constructor() {
    super();
    UIOpen.CommonTitle1Show?.(this, 'res/jianghuguanxi/title_jhgx.png', RULES);
    this.pl_item.width = ScreenInfo.width;
    UIHelp.AddClick(this.btn_up, this, this.step, [-1], 'repeats');
    UIHelp.AddClick(this.btn_next, this, this.step, [1], 'repeats');
  }

  setData(): void {
    if (this.initStatus) return;
    this.initStatus = true;
    // The order is fixed here. Later gifts change a hero's closeness but don't move his cell, so
    // the steps to the neighbours keep matching the row on screen.
    this._xkList = JiangHuGuanXiHelp.getGiftXiaKeList().sort(compare);
    this.addHeroes();
    this.addGoods();
    // Cells and goods must exist by now, because select marks the cell and hands the hero's id to
    // each good. Without heroes nothing is selected and `_xkId` stays empty.
    const first = this._xkList[0];
    if (first) this.select(first.xkId);
  }

  /** Selects a hero and brings him into sight. */
  onXiaKeGift(heroId: string): void {
    this.select(heroId);
    const cell = this._xkDict.get(heroId);
    // Scrolls even if the hero was selected before, one frame later. The call is registered on
    // this page, so destroy cancels it.
    if (cell) clock.afterFrames(1, this, () => this.pl_item.scrollTo(cell.x, 0));
  }

  /** A gift may have arrived while its answer was lost. */
  refresh(): void {
    // Before the first setData there are no cells and no selected hero to redraw.
    if (!this.initStatus) return;
    this.showHero();
    this.showLevel();
    for (const cell of this._xkDict.values()) cell.updateData();
  }

  updateResGood(): void {
    for (const good of this.goods) good.updateData();
  }

  /** The server has taken the gift. */
  giftArrived(): void {
    // Bar and attributes change at once. The level number and the title are left alone here, since
    // levelUp animates the one and delays the other.
    this.showHero();
    this.updateResGood();
    this.flyGift();
    if (PBjianghuguanxi.isXiaKeExpUp) this.levelUp();
    this.speak();
  }

  override destroy(): void {
    // A flying icon lies on the stage and can outlive the page; its callback reads this flag and
    // then plays no sound.
    this.initStatus = false;
    clock.clearAll(this);
    SkeletonMng.remove(this.figure);
    this.figure = null;
    super.destroy();
  }

  private get level(): number {
    return PBjianghuguanxi.getInfo(this._xkId)?.level ?? 0;
  }

  private addHeroes(): void {
    for (const [index, hero] of this._xkList.entries()) {
      const cell = this.pl_item.addChild(new JiangHuGuanXiGiftAu(hero));
      cell.x = index * cell.width;
      this._xkDict.set(hero.xkId, cell);
      UIHelp.AddClick(cell.btn_ok, this, this.select, [hero.xkId]);
    }
  }

  private addGoods(): void {
    // The constant lists gifts as "item|worth", separated by commas. The position in this list is
    // also the index that is sent with a gift, so the order matters.
    const gifts = ConstHelp.getConstString(GIFTS_ROW).split(',');
    this.goods = gifts.map((gift, index) => {
      const [item = '', worth] = gift.split('|');
      const good = this.sp_good.addChild(new JiangHuGuanXiGood(item, Number(worth), index));
      // Centres the row on the origin of sp_good. With four gifts the middles lie at -243, -81, 81
      // and 243; half the width is taken off because x is the left edge.
      good.x = (index - (gifts.length - 1) / 2) * GOOD_PITCH - good.width / 2;
      return good;
    });
  }

  private step(by: number): void {
    const index = this._xkList.findIndex(({ xkId }) => xkId === this._xkId);
    // Beyond either end this is undefined and the step does nothing.
    const next = this._xkList[index + by];
    if (next) this.onXiaKeGift(next.xkId);
  }

  private select(heroId: string): void {
    // Selecting the same hero again must not rebuild the figure or break off a held gift.
    if (!heroId || heroId === this._xkId) return;
    this._xkId = heroId;
    for (const [id, cell] of this._xkDict) cell.setSelect(id === heroId);
    for (const good of this.goods) {
      // The hold ends before the id changes; otherwise its timer would go on giving to the newly
      // selected hero.
      good.stopHold();
      good.heroId = heroId;
    }
    // Each arrow disappears at its end of the row; with a single hero both do.
    this.btn_up.visible = this._xkList[0]?.xkId !== heroId;
    this.btn_next.visible = this._xkList.at(-1)?.xkId !== heroId;
    this.img_chat.visible = false;
    this.showFigure();
    this.showHero();
    this.showLevel();
  }

  private showLevel(): void {
    this.fc_exp_lv.value = String(this.level);
    this.showTitle();
    this.updateResGood();
  }

  private showFigure(): void {
    const hero = this._xkList.find(({ xkId }) => xkId === this._xkId);
    // Removed before the early returns, so that a hero without a model doesn't leave the former
    // one's figure standing.
    SkeletonMng.remove(this.figure);
    this.figure = null;
    if (!hero) return;
    XiakeHelp.setGenName1(this.lb_name, hero.xkInfo.sysId, true);
    const model = XiakeHelp.getXiakePifuMox(hero.xkId);
    if (model <= 0) return;
    const y = HERO_Y + TableMng.v_n('modelheight', model, 'xk_offsety');
    this.figure = SkeletonMng.addXiaKeZS(model, this.sp_xiake, 0, y, HERO_SCALE);
  }

  /** How close the hero is, and what that gives now and on the next level. */
  private showHero(): void {
    const { level } = this;
    const now = JiangHuGuanXiHelp.getXiaKeExpInfo(this._xkId, level);
    const next = JiangHuGuanXiHelp.getXiaKeExpInfo(this._xkId, level + 1);
    // An expMax of 0 marks the top level. A missing row is not the top, yet it has no span for the
    // bar either.
    const isTop = now?.expMax === 0;
    const span = now && !isTop ? now : null;
    showExpBar(this.pn_exp, this.lb_exp, BAR_WIDTH, PBjianghuguanxi.getInfo(this._xkId)?.value ?? 0, span);
    this.sp_good.visible = !isTop;
    this.img_lv_max.visible = isTop;
    this.lb_title_old.visible = this.lb_title_next.visible = this.img_next.visible = next !== undefined;
    this.lb_title_now.visible = next === undefined;
    // The second column appears only if there is a next level, and carries the raise over the
    // present one.
    const columns = [now?.attrList ?? [], ...(next ? [JiangHuGuanXiHelp.raisedFrom(now, next)] : [])];
    showPanelColumns(this.pl_attr, columns);
  }

  private showTitle(): void {
    this.lb_exp_name.text = JiangHuGuanXiHelp.getXiaKeExpInfo(this._xkId, this.level)?.name ?? '';
  }

  private flyGift(): void {
    const given = PBjianghuguanxi.xhRes;
    const good = this.goods.find(({ item }) => item.id === given?.id);
    if (!given || !good) return;
    // Cleared once it is used, so each sent gift flies at most one time.
    PBjianghuguanxi.xhRes = null;
    const from = good.middle;
    const to = this.sp_xiake_good.localToGlobal({ x: 0, y: 0 });
    const icon = stage.addChild(new Image(GoodsInfoHelp.getNIQInfo(given.id, given.type).iconskin));
    icon.size(GIFT_SIZE, GIFT_SIZE).pos(from.x, from.y);
    // The start point is the middle of the cell, so the icon has to be anchored at its own middle.
    icon.anchorX = icon.anchorY = 0.5;
    const time = GeomUtil.getPointDistTime(from.x, from.y, to.x, to.y, FLIGHT.time, FLIGHT.points);
    tweens.to(icon, { ...to, scaleX: FLIGHT.scale, scaleY: FLIGHT.scale }, time, null, () => {
      icon.destroy();
      if (this.initStatus) UISound.playUISound(UISound.hdzc_10);
    });
  }

  private levelUp(): void {
    const { level } = this;
    // The flag is taken back at once, or the next gift would play the level-up again.
    PBjianghuguanxi.isXiaKeExpUp = false;
    this.fc_exp_lv.value = String(level);
    // Counts up from the level just below, so even a larger jump is shown as a single step.
    NumScroll.ShowAnim(this.fc_exp_lv, level - 1, level);
    EffectMng.addEffect(LEVEL_UP, this.sp_exp_eff);
    clock.once(TITLE_AFTER, this, this.showTitle);
    // A held press ends with the level; for the next one the player has to press again.
    for (const good of this.goods) good.stopHold();
    for (const cell of this._xkDict.values()) cell.updateData();
  }

  private speak(): void {
    const now = ServerTime.GetServerTimeSec();
    // After a line at second 100 the bubble may go at 101, and gifts before 103 bring no new line.
    // A hero without a line doesn't start this wait.
    if (now < this._chatNextTime) return;
    const hero = this._xkList.find(({ xkId }) => xkId === this._xkId);
    const line = hero ? JiangHuGuanXiHelp.getXiaKeChat(hero.sysId) : '';
    this.img_chat.visible = line !== '';
    if (!line) return;
    this.lb_chat.text = line;
    this._chatHideTime = now + SPEAKS;
    this._chatNextTime = now + SPEAKS_AGAIN;
    clock.once(SILENT_AFTER, this, this.fallSilent);
  }

  private fallSilent(): void {
    // A newer line moves the hide time on, and a timer of an older one then leaves the bubble
    // alone.
    if (ServerTime.GetServerTimeSec() >= this._chatHideTime) this.img_chat.visible = false;
  }
}
