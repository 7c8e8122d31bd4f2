/*
 * Runs a window with two tabs, the masters on their cliff and the single opponent. Both are drawn
 * from PBdaojianwar, and clicks either send a request through it or, when no tries are left, go to
 * buyMore. Choose switches the tab and redraws. A tick each second redraws the masters, so that
 * their countdowns run, and asks for new data once a free entry is due.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { HtmlText } from '../../../core/text/HtmlText';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId, ResPos } from '../../../defs/GameEnum';
import type { Button } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { view } from '../../../framework/view';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { Kind, swordTries, text } from './DaoJianWarHelp';
import { DaoJianWarNumTip } from './DaoJianWarNumTip';
import { PBdaojianwar } from './PBdaojianwar';
import { CLIFF, DaoJianWarBossItemUI, DaoJianWarUI } from './sword.ui';

const SECOND = 1000;
const SMALL = { w: 72, h: 72, spaceX: 8, center: true, isShowNum: false };
const LARGE = { w: 100, h: 100, spaceX: 10, center: true, isShowNum: false };
const FIGURE = 0.8;
/** Beside the window's name nothing else stands here. */
const IN_TITLE = { right: 884, y: 34 } as const;
const [GREEN, RED] = ['#7fe0a0', '#ff8f7a'];
/** Of a master; `cooling` is the player's own pause. */
const State = { rests: 0, cooling: 4 } as const;
/**
 * Indexed by the state that draw works out: 0 is red, 3 is green and 4, the player's own pause, is
 * red again.
 */
const COLORS = [RED, '#8fc7ff', '#ffc074', GREEN, RED];

/** One master on his ledge. */
class Master extends DaoJianWarBossItemUI {
  constructor(
    private readonly id: number,
    index: number,
  ) {
    super();
    // Masters alternate along the cliff: index 0 hangs on the left, 1 on the right, 2 on the left
    // again. Name and details are placed to match the side.
    const isRight = index % 2 === 1;
    const art = TableMng.v_s('sword_master', id, 'iocn');
    const x = isRight ? CLIFF.right : CLIFF.left;
    this.img_lihui.pos(x, CLIFF.climb);
    this.img_lihui.skin = `res/daojianwar/lihui/${art}.png`;
    this.img_name.pos(isRight ? x - 170 : x + 92, 60);
    this.sp_info.pos(isRight ? 60 : 500, 60);
    GoodsItemMng.CreateAndUpdate(this.sp_good, TableMng.v_s('sword_master', id, 'show'), SMALL);
    UIHelp.AddClick(this.btn_pk, this, this.enter, [], true);
    this.draw();
  }

  /** Every second, too. */
  draw(): void {
    // There may be no record for this master yet. He then counts as resting: grey, with the
    // '_rest' name and no fight button.
    const boss = PBdaojianwar.getBossInfo(this.id);
    const now = ServerTime.GetServerTimeSec();
    // The id is also the level that the master asks for: at level 39, master 40 is locked and
    // master 39 is not.
    const isLocked = this.id > PBrole.getLV();
    this.img_sever.visible = boss?.cross ?? true;
    const rests = (boss?.state ?? State.rests) === State.rests;
    this.btn_pk.visible = !isLocked && !rests;
    this.lb_lock.text = isLocked ? text('msg_4', this.id) : '';
    this.img_lihui.gray = isLocked || rests;
    this.img_name.skin = `res/daojianwar/name/${this.id}${isLocked || rests ? '_rest' : ''}.png`;
    this.lb_time.text = '';
    // The time was emptied above, so a locked or unknown master doesn't keep an old countdown.
    if (!boss || isLocked) return;
    // The player's own pause goes before the master's state. While it runs, the text is state_4
    // and the clock counts to canEnterTime, even if stateEndTime comes sooner.
    const isCooling = boss.canEnterTime > now;
    const state = isCooling ? State.cooling : boss.state;
    const end = isCooling ? boss.canEnterTime : boss.stateEndTime;
    // The cast only satisfies the type of the text keys; the real key follows the state. Once the
    // end has passed, the clock part is empty rather than negative.
    this.lb_time.text = text(`state_${state}` as 'state_0', end > now ? ServerTime.toClockDH(end - now) : '');
    this.lb_time.color = COLORS[state] ?? RED;
  }

  private enter(): void {
    const { left, buyable } = swordTries(Kind.masters);
    const { canEnterTime = 0 } = PBdaojianwar.getBossInfo(this.id) ?? {};
    // The order of the cases matters. A player who already belongs to this master's room goes back
    // in without a look at tries or pause. With tries left, a running pause is only announced.
    // With none left, a purchase is offered even during the pause.
    if (PBdaojianwar.myScene === this.id) PBdaojianwar.reqBossWar(this.id);
    else if (left > 0 && canEnterTime > ServerTime.GetServerTimeSec()) {
      say(text('tip_2', ServerTime.distServerTimeStr(canEnterTime)));
    } else if (left > 0) PBdaojianwar.reqBossWar(this.id);
    else buyMore(Kind.masters, buyable);
  }
}

function buyMore(kind: Kind, buyable: number): void {
  if (buyable > 0) DaoJianWarNumTip.create(kind);
  else say(text('tip_0'));
}

/** The masters on their cliff, and the opponents whom each player fights alone. */
export class DaoJianWar extends view(DaoJianWarUI) {
  override keepForBattle = true;
  private kind: Kind = Kind.masters;
  private masters: Master[] = [];
  /**
   * The roleId whose figure is on show, 0 before the first one.
   */
  private shownFigure = 0;

  /** A later answer finds it open. */
  static override get create(): () => void {
    return () => {
      if (!UILayerMng.gInst().checkExist('daojianwar/DaoJianWar')) new DaoJianWar().open();
    };
  }

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_boss, this, this.press, [Kind.masters], true);
    UIHelp.AddClick(ui.btn_role, this, this.press, [Kind.alone], true);
    UIHelp.AddClick(ui.btn_add, this, () => buyMore(this.kind, swordTries(this.kind).buyable), [], true);
    UIHelp.AddClick(ui.btn_ok, this, this.clickNewbieTiaozhan, [], true);
    TopResShow.create(this, [AttrId.YuanBao], ResPos.Right_down).moveTo(IN_TITLE.right, IN_TITLE.y);
    this.addMasters();
    this.hear([1001, 1021], () => PBdaojianwar.reqData());
    this.every(SECOND, () => this.tick());
    this.choose(Kind.masters);
    this.shows(() => this.draw());
  }

  override dispose(): void {
    // Tells the server that the window is closing, before the base class takes it down.
    PBdaojianwar.reqSysClose();
    super.dispose();
  }

  /** For the guide: the button of the lonely fight, and a touch on it. */
  getNewbieTiaozhan(): Button {
    return this.ui.btn_ok;
  }

  clickNewbieTiaozhan(): void {
    const { left, buyable } = swordTries(Kind.alone);
    if (left > 0) PBdaojianwar.reqRolePk();
    else buyMore(Kind.alone, buyable);
  }

  private addMasters(): void {
    const { sp_masters, pn_cliff } = this.ui;
    // The ids become numbers before sorting, since as text 100 would come before 20. The order
    // decides both the height on the cliff and the scroll position below.
    const ids = TableMng.getTB('sword_master')
      .aIds.map(Number)
      .sort((a, b) => a - b);
    this.masters = ids.map((id, index) => {
      const master = sp_masters.addChild(new Master(id, index));
      // The lowest id stands at the bottom, and each further one stands one climb higher, at a
      // smaller y.
      master.y = CLIFF.height - CLIFF.first - index * CLIFF.climb - CLIFF.climb;
      return master;
    });
    // The highest master whom the player may meet stands in sight.
    const own = ids.filter((id) => id <= PBrole.getLV()).length - 1;
    // With ids 10, 20 and 30 and level 25, two masters are within reach, so own is 1. It is -1
    // when none is, and the first master is taken instead. Half the panel's height is subtracted
    // to bring the ledge to the middle, and the result never goes above the top.
    const middle = CLIFF.height - CLIFF.first - Math.max(0, own) * CLIFF.climb - pn_cliff.height / 2;
    pn_cliff.scrollTo(0, Math.max(0, middle));
  }

  /**
   * Only a touch on a tab makes the sound; init calls choose directly and stays silent.
   */
  private press(kind: Kind): void {
    UISound.playUISound(UISound.qhan_7);
    this.choose(kind);
  }

  private choose(kind: Kind): void {
    this.kind = kind;
    const isMasters = kind === Kind.masters;
    this.ui.pn_cliff.visible = isMasters;
    this.ui.sp_alone.visible = !isMasters;
    this.ui.img_boss.visible = isMasters;
    this.ui.img_role.visible = !isMasters;
    this.draw();
  }

  private tick(): void {
    for (const master of this.masters) master.draw();
    const { bossPkNumCdTime } = PBdaojianwar;
    // A time of 0 means that no free entry is awaited. It is set to 0 before the request below, as
    // otherwise every tick until the answer would ask again.
    if (!bossPkNumCdTime || bossPkNumCdTime > ServerTime.GetServerTimeSec()) return;
    // The free entry is back; only the server knows how many there are now.
    PBdaojianwar.bossPkNumCdTime = 0;
    PBdaojianwar.reqData();
  }

  private draw(): void {
    const { ui, kind } = this;
    const { left, all } = swordTries(kind);
    ui.lb_num.html = text('pk_num', `${HtmlText.font(left, left > 0 ? GREEN : RED)}/${all}`);
    for (const master of this.masters) master.draw();
    if (kind === Kind.alone) this.drawOpponent();
  }

  private drawOpponent(): void {
    const { ui } = this;
    const { roleId } = PBdaojianwar;
    const { left, buyable } = swordTries(Kind.alone);
    // The button stays while a try can still be bought, because its click then offers the
    // purchase. The img_max picture takes its place when neither is left.
    ui.btn_ok.visible = left > 0 || buyable > 0;
    ui.img_max.visible = !ui.btn_ok.visible;
    // Draw runs often, but figure and rewards are built anew only for another opponent. The button
    // above is outside this check, since tries change while the opponent stays the same.
    if (roleId === this.shownFigure || roleId <= 0) return;
    this.shownFigure = roleId;
    ui.fc_lv.text = text('place', roleId);
    // The former figure must go first, or the new one would stand on top of it; the same holds for
    // the rewards below.
    ui.sp_xiake.destroyChildren();
    SkeletonMng.addXiaKeZS(TableMng.v_n('sword_single', roleId, 'iocn'), ui.sp_xiake, 0, 0, FIGURE);
    ui.sp_good.destroyChildren();
    GoodsItemMng.CreateAndUpdate(ui.sp_good, TableMng.v_s('sword_single', roleId, 'show'), LARGE);
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    DaoJianWar: typeof DaoJianWar;
  }
}
provide('DaoJianWar', DaoJianWar);
