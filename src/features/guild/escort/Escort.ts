/*
 * Draws the guild cart's window from one record, ybData in PBbanghuiyunbiao. While the state is Lv
 * it shows pages of cart levels and the experience bar; in the other states it shows the route,
 * the load and the cart on the road. update chooses between the two, while separate timers keep
 * the countdowns and the moving land going. The buttons don't touch the record: they send
 * requests, and the window draws what the store then holds.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { clock, Image, type Point } from '../../../engine';
import { addBirds } from '../../../framework/places/motion';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GeomUtil } from '../../../gfx/GeomUtil';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import { TweenRunner } from '../../../gfx/tween/TweenRunner';
import { hold } from '../../../kits/games/play/hold';
import { marksAlong } from '../../../kits/walk/RouteMarks';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { tellRules } from '../../../ui/widgets/tellRules';
import { BangHuiYunBiaoHelp } from './BangHuiYunBiaoHelp';
import { EscortAward } from './EscortAward';
import { CARDS_LEFT, CarCardUI, EscortUI, RouteCityUI } from './escort.ui';
import { PBbanghuiyunbiao, YbState } from './PBbanghuiyunbiao';

const RULES = 27;
const SECOND = 1000;
const PRICE = 671;
const MOST = 672;
const CARD_STEP = 400;
/** A shorter move of the finger turns no page. */
const SHORTEST_SWIPE = 5;
/** The cards of the next page come from so far beside, in so many milliseconds. */
const TURN = { from: 200, ms: 220 } as const;
const AWARD = { w: 84, h: 84, spaceX: 10, center: true };
const [ENOUGH, LACK] = ['#27693c', '#a62e24'];
/** Points per second, and the width of one of the two pictures that follow each other. */
const ROAD = { speed: 300, width: 900 } as const;
/** How far below the title birds cross the road. */
const BIRDS = 46;
/**
 * Width of a full bar, shared by the experience bar and the load bar.
 */
const BAR = 536;
/** The cart hasn't left yet. */
const WAITS = 1;
/** Points between the marks of the route, their size, and how far over the names of cities they lie. */
const [ROUTE_STEP, MARK, ROUTE_ABOVE] = [40, 26, 90];

const text = textsOf('banghuiyunbiao');

/**
 * Reads everything from the tables by level and keeps no state, so turning a page builds new cards
 * instead of updating old ones. The goods shown are the reward for a full load.
 */
class CarCard extends CarCardUI {
  constructor(level: number) {
    super();
    this.lb_name.text = TableMng.v_s('banghuiyb', level, 'name');
    this.img_car.skin = BangHuiYunBiaoHelp.getCarIcon(level);
    const effect = BangHuiYunBiaoHelp.getCarEffId(level);
    if (effect) EffectMng.addEffect(effect, this.sp_car, { loop: true, scaleX: 1.7, scaleY: 1.2 });
    this.lb_num.text = `${Lang.v('banghuiyunbiao', 'msg_17')}${GameUtil.numberShow(BangHuiYunBiaoHelp.load(level))}`;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, BangHuiYunBiaoHelp.fullReward(level), AWARD);
  }
}

class RouteCity extends RouteCityUI {
  /**
   * The id stays readable because showTime compares it with the city where the cart is.
   */
  constructor(readonly cityId: number) {
    super();
    this.lb_name.text = use('JiangHuHelp')?.getCityName(cityId) ?? '';
    UIHelp.AddClick(this.btn_go, this, () => UIOpen.JiangHuSysShow?.(cityId));
  }
}

/** The middle of the lower edge of a city of the route, on its picture. */
function placeOfStop(stop: number): Point {
  // "120,340" becomes x 120, y 340. Rows are found by the number of the stop, counted from 1, not
  // by the id of the city.
  const [x = 0, y = 0] = TableMng.v_s('ybchengchizb', stop, 'zuobiao').split(',').map(Number);
  return { x, y };
}

/** The guild's cart: first it grows, then guards join, then it goes from city to city. */
export class Escort extends view(EscortUI) {
  /**
   * An index into getCarLevels, not a level.
   */
  private page = 0;
  /** The level whose page was opened by itself. */
  private level = 0;
  private cities: RouteCity[] = [];
  private car: ActionUnit | null = null;
  /**
   * Time of the last roll, from which the next one works out how far the land has moved.
   */
  private lastFrame = clock.now;

  override init(): void {
    super.init();
    const { ui } = this;
    this.hear(4255, () => this.close());
    this.hear(4260, () => PBbanghuiyunbiao.refresh());
    UIHelp.AddClick(ui.btn_ok, this, this.press);
    UIHelp.AddClick(ui.btn_def, this, () => PBbanghuiyunbiao.reqDefInfo());
    UIHelp.AddClick(ui.btn_award, this, () => EscortAward.create());
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_lv_left, this, this.turn, [-1]);
    UIHelp.AddClick(ui.btn_lv_right, this, this.turn, [1]);
    this.hearSwipes();
    addBirds(ui.sp_road, ui.sp_road.width, BIRDS);
    this.every(SECOND, () => this.showTime());
    // The interval needn't be exact, since roll measures the time that has really passed.
    this.every(1, () => this.roll());
    this.shows(() => this.update());
  }

  protected override missed(): void {
    PBbanghuiyunbiao.reqClose();
  }

  override dispose(): void {
    // Checked before super.dispose, while isdelete still tells whether the view was alive, so a
    // view that is already deleted sends no request.
    if (!this.isdelete) PBbanghuiyunbiao.reqClose();
    super.dispose();
  }

  private update(): void {
    const { ui } = this;
    const { ybData } = PBbanghuiyunbiao;
    // Nothing can be drawn before the record has come. The methods called below rely on this check
    // when they use ybData without one of their own.
    if (!ybData) return;
    const isGrowing = ybData.state === YbState.Lv;
    ui.sp_lv.visible = isGrowing;
    ui.sp_yb.visible = !isGrowing;
    // These are the general settings for the button. They have to come before showGrowth, which
    // may hide it at the highest level or give it another label.
    ui.btn_ok.visible = ybData.state !== YbState.End;
    ui.btn_ok.label = text(isGrowing ? 'btn_lv' : 'btn_yb');
    if (isGrowing) this.showGrowth();
    else this.showRoute();
    this.showCar();
    this.showTime();
  }

  // ---- the cart grows

  private showGrowth(): void {
    const { ui } = this;
    const { lv, exp, num } = PBbanghuiyunbiao.ybData!;
    const isMax = BangHuiYunBiaoHelp.getIsLvMax(lv);
    // The experience for a step stands in the row of the level it leads to. The highest level has
    // no such row, so its own number is used and the bar is drawn full.
    const needed = TableMng.v_n('banghuiyb', isMax ? lv : lv + 1, 'shengjijy');
    const done = isMax ? needed : exp;
    // The width stays between 1 and 536, and a need of 0 counts as 1 to avoid dividing by zero.
    // With 50 of 200 the bar is 536 * 50 / 200 = 134 wide.
    ui.sp_exp.getChildByName('pn_bar')?.size(Math.max(1, Math.min(BAR, (BAR * done) / Math.max(1, needed))), 30);
    const cost = ItemCreateHelp.createItemByString(ConstHelp.getConstString(PRICE));
    const colour = CommonHelp.checkPropEnough(cost) ? ENOUGH : LACK;
    // Once num reaches the limit, the button is disabled and relabelled, and the price disappears
    // from the line below.
    const isSpent = num >= ConstHelp.getConstNumber(MOST);
    ui.lb_lv_max.visible = isMax;
    ui.btn_ok.visible = !isMax;
    ui.btn_ok.disabled = isSpent;
    if (isSpent) ui.btn_ok.label = text('btn_ylv');
    ui.lb_xh.visible = !isMax;
    const icon = HtmlText.img(`res/common/resicon/${cost.type}.png`);
    const price = isSpent ? '' : `　${icon}${HtmlText.font(GameUtil.numberShow(cost.num), colour)}`;
    ui.lb_xh.html = `${GameUtil.numberShow(done)}/${GameUtil.numberShow(needed)}${price}`;
    // A cart that has just grown comes into sight.
    if (lv !== this.level) this.page = BangHuiYunBiaoHelp.getCarLevels().indexOf(lv);
    // Remembered so that later draws at the same level keep the page the player has turned to.
    this.level = lv;
    this.turn(0);
  }

  /**
   * Leftward movement turns forward. From (300, 200) to (240, 210) the finger goes 60 left and 10
   * down: longer than 5 and mostly sideways, so the next page comes. Mostly vertical moves are
   * ignored.
   */
  private hearSwipes(): void {
    const start = { x: 0, y: 0 };
    hold(this.ui.sp_cars, {
      press: (x, y) => Object.assign(start, { x, y }),
      release: (x, y) => {
        const [right, down] = [x - start.x, y - start.y];
        const isSwipe = Math.hypot(right, down) >= SHORTEST_SWIPE && Math.abs(right) > Math.abs(down);
        if (isSwipe) this.turn(right < 0 ? 1 : -1);
      },
    });
  }

  /** A page shows a level and the next one. */
  private turn(by: number): void {
    const { ui } = this;
    const levels = BangHuiYunBiaoHelp.getCarLevels();
    const own = levels.indexOf(PBbanghuiyunbiao.ybData?.lv ?? 0);
    const page = Math.max(0, Math.min(levels.length - 1, this.page + by));
    // At either end a further turn changes nothing and plays no motion. A turn by 0 passes on
    // purpose, because showGrowth uses it to redraw the current page.
    if (by !== 0 && page === this.page) return;
    this.page = page;
    // Going forward the cards start 200 points to the right and slide into place, going back they
    // start 200 to the left.
    if (by !== 0) TweenRunner.to(ui.sp_cars, TURN.ms, { x: [CARDS_LEFT + by * TURN.from, CARDS_LEFT] }, this);
    ui.btn_lv_left.visible = this.page > 0;
    ui.btn_lv_right.visible = this.page < levels.length - 1;
    ui.lb_lv_up.text = this.page === own ? '' : text(this.page > own ? 'msg_20' : 'msg_21');
    ui.sp_cars.destroyChildren();
    const shown = levels.slice(this.page, this.page + 2);
    shown.forEach((level, index) => {
      // The last page has no next level to show, so its single card moves half a step to x 200,
      // the middle between the usual places 0 and 400.
      const alone = shown.length === 1 ? CARD_STEP / 2 : 0;
      ui.sp_cars.addChild(new CarCard(level)).x = index * CARD_STEP + alone;
    });
  }

  // ---- the cart on its way

  private showRoute(): void {
    const { ui } = this;
    const { state, route, strong, lv, now, cartState } = PBbanghuiyunbiao.ybData!;
    // On the way the button works only while the cart waits to leave; in the Def state it stays
    // enabled and press answers with a message.
    ui.btn_ok.disabled = state === YbState.Run && cartState !== WAITS;
    // Marks and cities are both children of the map picture and are rebuilt together. The marks
    // are added first so that the cities cover them.
    ui.img_city.destroyChildren();
    const places = route.map((_, index) => placeOfStop(index + 1));
    for (const { x, y, toward } of marksAlong(places, ROUTE_STEP)) {
      const mark = ui.img_city.addChild(new Image('res/wendingjh/arrow_02.png'));
      mark.size(MARK, MARK).pos(x, y - ROUTE_ABOVE);
      // Anchored at the centre, so that the rotation toward the next stop turns the mark on the
      // spot.
      mark.anchorX = mark.anchorY = 0.5;
      mark.rotation = GeomUtil.getPointAngle(0, 0, toward.x, toward.y);
    }
    this.cities = route.map((cityId, index) => {
      const city = ui.img_city.addChild(new RouteCity(cityId));
      const { x, y } = places[index]!;
      // The stop's point is the middle of the city's lower edge: a city 200 wide and 60 high for
      // the point (500, 300) is placed at (400, 240). Only the city where the cart is now shows
      // img_go.
      city.pos(x - city.width / 2, y - city.height).img_go.visible = cityId === now?.now;
      return city;
    });
    const room = BangHuiYunBiaoHelp.room(lv);
    ui.sp_goods.getChildByName('pn_bar')?.size(Math.max(1, Math.min(BAR, (BAR * strong) / Math.max(1, room))), 30);
    ui.lb_state.text = `${this.stateText()}　${GameUtil.numberShow(strong)}/${GameUtil.numberShow(room)}`;
    // Guarding and rewards exclude each other: the guard button shows only in the Def state, the
    // reward button in the others.
    ui.btn_award.visible = state !== YbState.Def;
    ui.btn_def.visible = state === YbState.Def;
    ui.btn_def.label = PBbanghuiyunbiao.defPos > 0 ? '护镖中' : '护镖';
  }

  private stateText(): string {
    const { state, cartState } = PBbanghuiyunbiao.ybData!;
    if (state === YbState.Def) return text('msg_7');
    // The line above says already when the next one leaves.
    if (state === YbState.End) return text('msg_19');
    // cartState counts from 1 and the list from 0, so 2 gives 'msg_11'. A value outside the list
    // falls back to 'msg_8'.
    return text((['msg_8', 'msg_11', 'msg_13'] as const)[cartState - 1] ?? 'msg_8');
  }

  /**
   * Decides both the cart's action and the movement of the land, so the two agree. Without a
   * current stop the cart counts as standing.
   */
  private isRolling(): boolean {
    const { ybData } = PBbanghuiyunbiao;
    return ybData?.state === YbState.Run && (ybData.now?.state ?? 0) !== 0;
  }

  private showCar(): void {
    const body = TableMng.v_n('banghuiyb', PBbanghuiyunbiao.ybData!.lv, 'biaochemx');
    const action = this.isRolling() ? ActionName.run : ActionName.stand;
    const { sp_yb_car } = this.ui;
    this.car = getActionUnitNoShadow(this.car, sp_yb_car, 0, 0, body, 1, 0, action, undefined, false);
  }

  /** The land passes by as long as the cart rolls. */
  private roll(): void {
    // At 300 points per second, 20 milliseconds move the land by 6 points.
    const passed = ((clock.now - this.lastFrame) / SECOND) * ROAD.speed;
    // Updated even while the cart stands; otherwise the land would jump by the whole waiting time
    // when it starts rolling.
    this.lastFrame = clock.now;
    if (!this.isRolling()) return;
    for (const land of [this.ui.img_map_0, this.ui.img_map_1]) {
      land.x -= passed;
      // A picture that has left on the left goes behind the other one. Adding two widths instead
      // of setting a fixed x keeps the overshoot, so -906 becomes 894 and no gap opens.
      if (land.x <= -ROAD.width) land.x += 2 * ROAD.width;
    }
  }

  private showTime(): void {
    const { ybData } = PBbanghuiyunbiao;
    if (!ybData) return;
    const left = ybData.time - ServerTime.GetServerTimeSec();
    const phase = { [YbState.Lv]: 'msg_0', [YbState.Def]: 'msg_1', [YbState.Run]: 'msg_12' } as const;
    // The End state has no countdown, and a time that has run out has nothing left to count; both
    // show 'msg_3' instead.
    const key = ybData.state === YbState.End || left <= 0 ? null : phase[ybData.state as YbState.Lv];
    this.ui.lb_time.text = key ? GameUtil.format(text(key), ServerTime.toClockDH(left)) : text('msg_3');
    const { now, route } = ybData;
    const wait = (now?.time ?? 0) - ServerTime.GetServerTimeSec();
    for (const { cityId, lb_time } of this.cities) {
      // Only the city where the cart stands gets a countdown, and only if the time to leave lies
      // ahead and it isn't the last stop. The other labels are emptied on each pass, which clears
      // the one the cart has just left.
      const waits = cityId === now?.now && cityId !== route.at(-1) && now.state === 0 && wait > 0;
      lb_time.text = waits ? `${ServerTime.toClockDH(wait)}${text('msg_18')}` : '';
    }
  }

  private press(): void {
    // Without a record the state is undefined and none of the branches below applies.
    const { state } = PBbanghuiyunbiao.ybData ?? {};
    if (state === YbState.Def) say(text('tip_1'));
    if (state === YbState.Run) PBbanghuiyunbiao.reqGo();
    const cost = ItemCreateHelp.createItemByString(ConstHelp.getConstString(PRICE));
    // Growth is requested only if the price can be paid; otherwise the press does nothing.
    if (state === YbState.Lv && CommonHelp.checkPropEnough(cost)) PBbanghuiyunbiao.reqLv();
  }
}

/**
 * Asks PBrole at each call, so the answer follows a change of guild there.
 */
export const isOwnCart = (armyId: string): boolean => armyId === PBrole.getSectID();
