/*
 * Draws the escort's rewards, the posts of its guards, the carts that can be robbed and the result
 * of a robbery. The windows read what PBbanghuiyunbiao holds, and the lists pass it on to rows
 * through UIHelp.fillList; a press in a row goes back to the store as a request. The numbers given
 * to hear are the answers after which a window draws or asks again. Post and RobRow keep what they
 * were last filled with, because their click handlers act on it later. Carts are timed by the
 * server's clock, so their window also draws every second.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { TweenRunner } from '../../../gfx/tween/TweenRunner';
import type { EscortRobVo, GC_4258 } from '../../../proto';
import { XiakeHelp } from '../../../state/heroes/XiakeHelp';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { starRow } from '../../../ui/widgets/starRow';
import { BangHuiYunBiaoHelp } from './BangHuiYunBiaoHelp';
import {
  EscortAwardRowUI,
  EscortAwardUI,
  EscortPkUI,
  GOODS_LEFT,
  PostsUI,
  PostUI,
  RobRowUI,
  RobsUI,
} from './escort.ui';
import { PBbanghuiyunbiao, YbCarCityStatus } from './PBbanghuiyunbiao';

const SECOND = 1000;
const POSTS = 660;
const CELL = { w: 104, h: 104, spaceX: 14 };
const HEAD = 112;
const [HERE, AWAY] = ['#0b8940', '#ce5344'];
const GOODS_BAR = 286;
const SHOWN_FOR = 3;
const AGAINST_GUARD = 1;
const [ATTACKER, DEFENDER] = [1, 2];
/** How far a guard's hero has come with his meridians. */
const STARS = { count: 6, size: 20 } as const;
/** The state of a guard who protects nothing any more. */
const BEATEN = 1;
/** The two sides run towards each other, and meet with a blow. */
const MEET = { from: 420, ms: 500, blow: 200, size: 1.4 } as const;

/**
 * Read from the table on each call. It sets how many posts the guard window lists and the second
 * number of joiner/posts in a robbery row.
 */
const posts = () => TableMng.v_n('const', POSTS, 'args');

class AwardRow extends EscortAwardRowUI {
  refreshData({ id, isReached }: { readonly id: number; readonly isReached: boolean }): void {
    this.lb_exp.text = `${Lang.v('banghuiyunbiao', 'msg_17')}${TableMng.v_s('jiesuanjl', id, 'shouyiqj')}`;
    this.img_status.visible = isReached;
    // Icons of the id shown before go first, as a row can be filled again.
    this.sp_goods.destroyChildren();
    GoodsItemMng.CreateAndUpdate(this.sp_goods, TableMng.v_s('jiesuanjl', id, 'jiesuanjl'), CELL);
  }
}

/** What the goods on the cart bring at the end. */
export class EscortAward extends view(EscortAwardUI) {
  override init(): void {
    super.init();
    const goods = PBbanghuiyunbiao.getAwardExp();
    const level = PBbanghuiyunbiao.ybData?.lv ?? 0;
    const reached = BangHuiYunBiaoHelp.getCarSy(level, goods);
    const rows = reached === undefined ? [] : BangHuiYunBiaoHelp.getCarSyList(level);
    this.ui.lb_num.text = `${Lang.v('banghuiyunbiao', 'msg_19')}${goods}`;
    const shown = rows.map((id) => ({ id, isReached: id === reached }));
    UIHelp.fillList(this.ui.list_item, AwardRow, shown);
  }
}

/**
 * One post beside the cart: its guard, or an empty place that the player can take. A single button
 * serves for taking a post and for leaving the player's own.
 */
class Post extends PostUI {
  private readonly head = HeadItemHelp.Create2(this.sp_head, HEAD);
  private post = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => {
      // With defPos 0 the player guards nowhere, so the press asks for this post; otherwise it
      // gives up the one held. The post is read at the press, so it is the one last filled in.
      if (PBbanghuiyunbiao.defPos === 0) PBbanghuiyunbiao.reqDef(this.post);
      else PBbanghuiyunbiao.reqCloseDef();
    });
  }

  refreshData(post: number): void {
    this.post = post;
    const { defPos } = PBbanghuiyunbiao;
    const guard = PBbanghuiyunbiao.getDefInfo(post);
    const isOwn = post === defPos;
    this.img_no.visible = !guard;
    this.img_status.visible = false;
    this.head.setBody(guard !== undefined);
    this.lb_name.text = guard?.name ?? '';
    this.sp_stars.destroyChildren();
    // Empty posts and the player's own have a button. With defPos 2, an empty post 1 shows it
    // disabled, post 2 shows it enabled for leaving, and post 3 with another guard hides it.
    this.btn_ok.visible = !guard || isOwn;
    this.btn_ok.label = Lang.v('banghuiyunbiao', isOwn ? 'btn_tc' : 'btn_hb');
    this.btn_ok.disabled = defPos > 0 && !isOwn;
    // Name, stars and the beaten mark are already reset above, so a post that has lost its guard
    // keeps none of them.
    if (!guard) return;
    this.lb_name.color = GameColor.getColor(guard.quality);
    this.img_status.visible = guard.state === BEATEN;
    this.sp_head.alpha = guard.state === BEATEN ? 0.45 : 1;
    this.head.updateIcon(guard.head);
    this.head.updateLv(guard.lv);
    starRow(this.sp_stars, XiakeHelp.getJmLightNum({ jingmai: guard.jingMai }), STARS.count, STARS.size);
  }
}

/** Who walks beside the guild's cart. */
export class EscortPosts extends view(PostsUI) {
  override init(): void {
    super.init();
    // 4253 brings the whole list of guards, 4254 a guard who joined, 4261 a post that was given
    // up.
    this.hear([4253, 4254, 4261], () => this.draw());
    this.draw();
  }

  private draw(): void {
    // Posts count from 1, because 0 in defPos stands for none; with three posts this gives 1, 2,
    // 3.
    const all = Array.from({ length: posts() }, (_, index) => index + 1);
    UIHelp.fillList(this.ui.list_item, Post, all);
  }
}

/**
 * Seconds until the cart's time by the server's clock; zero or less once it has passed.
 */
const leftOf = ({ time }: EscortRobVo) => time - ServerTime.GetServerTimeSec();

class RobRow extends RobRowUI {
  private cart: EscortRobVo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.press);
  }

  refreshData(cart: EscortRobVo): void {
    this.cart = cart;
    const { armyName, joiner, strong, allStrong, lv, state } = cart;
    const isHere = state === YbCarCityStatus.Stop;
    const left = leftOf(cart);
    this.img_car.skin = BangHuiYunBiaoHelp.getCarIcon(lv);
    this.lb_name.text = armyName;
    this.lb_num.text = `${Lang.v('banghuiyunbiao', 'msg_6')}${joiner}/${posts()}`;
    // The bar grows with the goods left, within 1 and 286: 50 of 200 gives 71.5. Raising allStrong
    // to at least 1 avoids a division by zero.
    const width = Math.max(1, Math.min(GOODS_BAR, (GOODS_BAR * strong) / Math.max(1, allStrong)));
    this.sp_exp.getChildByName('pn_bar')?.size(width, 26);
    // The state picks the pair of texts, and the time left decides between the two: a clock with
    // the first, or the second alone.
    const ahead = Lang.v('banghuiyunbiao', isHere ? 'status_time_1' : 'status_time_2');
    const over = Lang.v('banghuiyunbiao', isHere ? 'status_time_3' : 'status_time_4');
    this.lb_exp.text = `${GameUtil.numberShow(strong)}/${GameUtil.numberShow(allStrong)}`;
    this.lb_time.text = left > 0 ? ServerTime.toClockDH(left) + ahead : over;
    this.lb_time.color = isHere ? HERE : AWAY;
    const pause = PBbanghuiyunbiao.getAtkCdSec();
    // A cart standing here with its time up can't be robbed. One still on the way keeps its
    // button, so that press can answer with a tip.
    this.btn_ok.disabled = pause > 0 || (isHere && left <= 0);
    this.btn_ok.label =
      pause > 0 ? GameUtil.format(Lang.v('banghuiyunbiao', 'sec'), pause) : Lang.v('banghuiyunbiao', 'btn_jb');
  }

  private press(): void {
    if (!this.cart) return;
    // A cart on the way whose time has run out no longer counts as coming, so the request is sent
    // and the server decides.
    const isComing = this.cart.state === YbCarCityStatus.Goto && leftOf(this.cart) > 0;
    if (isComing) say(Lang.v('banghuiyunbiao', 'tip_2'));
    else PBbanghuiyunbiao.reqAtk(this.cart.armyId);
  }
}

/** Carts of other guilds that can be robbed in a city. */
export class EscortRobs extends view(RobsUI) {
  override init(): void {
    super.init();
    this.hear(4257, () => this.draw());
    // A robbery changes the goods of the cart, so the list is fetched anew.
    this.hear(4258, () => this.ask());
    this.every(SECOND, () => {
      this.draw();
      // The list held here can't tell what became of a cart whose time has run out. The server is
      // asked again each second while such a cart remains.
      if (PBbanghuiyunbiao.atkList.some((cart) => leftOf(cart) <= 0)) this.ask();
    });
    this.draw();
  }

  private ask(): void {
    // The city is the one last asked for; false keeps the answer from opening this window a second
    // time.
    PBbanghuiyunbiao.reqAtkInfo(PBbanghuiyunbiao.atkCityId, false);
  }

  private draw(): void {
    const { atkList } = PBbanghuiyunbiao;
    UIHelp.fillList(this.ui.list_item, RobRow, atkList);
    this.ui.lb_none.text = atkList.length > 0 ? '' : Lang.v('banghuiyunbiao', 'none');
  }
}

/** How a robbery has ended; it closes by itself. */
export class EscortPk extends view(EscortPkUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const war = PBbanghuiyunbiao.atkWar;
    if (!war) return;
    HeadItemHelp.Create1(ui.sp_atk, 120).updateIcon(war.myHeadId);
    ui.lb_atk_name.text = PBrole.getName();
    ui.lb_atk_army.text = war.myArmyName;
    ui.lb_def_army.text = war.otherArmyName;
    const isGuard = war.type === AGAINST_GUARD;
    // A guard is shown by head and name, a cart by picture, goods and loss. Both use the same part
    // of the layout, so one set is hidden.
    for (const node of [ui.img_def_car, ui.img_def_exp, ui.lb_def_exp, ui.lb_def_num]) node.visible = !isGuard;
    ui.lb_def_name.visible = isGuard;
    if (isGuard) HeadItemHelp.Create1(ui.sp_def, 120).updateIcon(war.otherHead);
    else this.showGoods(war);
    ui.lb_def_name.text = war.otherName;
    this.meet();
    // The sides have arrived after 500 ms, so the result appears once they stand. The press that
    // closes is attached here too, and an early one can't skip the result.
    this.after(SECOND, () => {
      BangHuiYunBiaoHelp.setPkWinEff(ui.sp_atk_win, war.win === ATTACKER);
      BangHuiYunBiaoHelp.setPkWinEff(ui.sp_def_win, war.win === DEFENDER);
      UIHelp.AddClick(ui.btn_mask, this, this.close);
    });
    const end = ServerTime.GetServerTimeSec() + SHOWN_FOR;
    const words = (seconds: number) => GameUtil.format(Lang.v('banghuiyunbiao', 'msg_16'), seconds);
    this.countDown(ui.lb_close, end, words, () => this.close());
  }

  private showGoods({ lv, otherStong, otherAll, reduce }: GC_4258): void {
    const { ui } = this;
    ui.img_def_car.skin = BangHuiYunBiaoHelp.getCarIcon(lv);
    // The fill stops 4 short of the bar's 280: full goods give 276, half give 140, none give 1.
    const width = Math.max(1, Math.min(GOODS_LEFT - 4, (GOODS_LEFT * otherStong) / Math.max(1, otherAll)));
    ui.img_def_exp.getChildByName('pn_bar')?.size(width, 28);
    ui.lb_def_exp.text = `${GameUtil.numberShow(otherStong)}/${GameUtil.numberShow(otherAll)}`;
    ui.lb_def_num.text = `-${reduce}`;
  }

  private meet(): void {
    const { box_atk, box_def, img_pk } = this.ui;
    // The end of each run is the x read at this moment, so this must be called while the boxes
    // still stand at their layout places.
    TweenRunner.to(box_atk, MEET.ms, { x: [box_atk.x - MEET.from, box_atk.x] }, this);
    TweenRunner.to(box_def, MEET.ms, { x: [box_def.x + MEET.from, box_def.x] }, this);
    TweenRunner.to(img_pk, MEET.blow, { scaleX: [MEET.size, 1], scaleY: [MEET.size, 1] }, this);
  }
}
