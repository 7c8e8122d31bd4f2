/*
 * Shows the climb from the answer 5561 that the store holds, and leads on to fights, formation,
 * rewards and shop. Opening ends with enterScene; until 5561 is heard, the guard and the sign of
 * the top floor stay hidden. Each such answer repaints the view and, outside a battle, offers the
 * relics that wait in the store. The window for choosing them is handed callAnim, which flies the
 * role upward, then shows the floor again and lets the next guard speak.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { RENEWALS } from '../../../core/net/commands';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { powerText } from '../../../core/text/powerText';
import { OpenTimeSlot } from '../../../core/time/OpenTimeSlot';
import { Claim } from '../../../defs/Claim';
import { AttrId, ResPos } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { type Node, tweens } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { StoryDialog } from '../../../ui/prompts/StoryDialog';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PByongchuang, Rewards } from './PByongchuang';
import { YongChgMyCp } from './YongChgMyCp';
import { YongChgRank } from './YongChgRank';
import { YongChgSelCp } from './YongChgSelCp';
import { YongChgShop } from './YongChgShop';
import { YongChgTarget } from './YongChgTarget';
import { YongChgTZ } from './YongChgTZ';
import { YongChuangUI } from './YongChuang.ui';
import { text, YongChuangHelp } from './YongChuangHelp';
import { ZhengSysYC } from './ZhengSysYC';

const RULES = 94;
/**
 * The phase in which formation and fights are refused; any other number counts as open.
 */
const CLOSED = 0;
/** The server is asked a little after the phase has ended. */
const PHASE_GAP = 2000;
const GUARD = { scale: 0.65, head: -440, light: 30168 };
const SPEECH = 3000;
/**
 * Heights are relative to spt_sp, which the layout puts at y 973. The role thus flies from 973 +
 * 300 = 1273 to 973 - 1024 = -51, just beyond the upper edge.
 */
const FLIGHT = { time: 2500, from: 300, to: -1024 };
const CELLS = { w: 100, h: 100, spaceX: 18, center: true };
const TARGET_INK = '#8fd29b';
const RESOURCES = { right: 884, y: 190 };

/** The tower: the guard of the next floor, and ways to all that belongs to the climb. */
export class YongChuang extends view(YongChuangUI) {
  override keepForBattle = true;
  /** The server has answered since the view was opened. */
  private isKnown = false;
  private guard: SkeletonPlayer | null = null;
  /**
   * Model number of the guard now on show, kept to tell whether the next answer needs another
   * skeleton; 0 before the first.
   */
  private model = 0;
  /**
   * Set only while a flight runs. showSelCP reads it to know whether the floor must stay hidden.
   */
  private climber: ActionUnit | null = null;
  private readonly speech = new StoryDialog();
  /**
   * The floor whose words were spoken last; 0 until the first guard has spoken.
   */
  private spokenAt = 0;

  override init(): void {
    super.init();
    const { ui } = this;
    const fame = TopResShow.create(this, [AttrId.SHENGWANG], ResPos.Right_down);
    fame.moveTo(RESOURCES.right, RESOURCES.y);
    fame.hideAdd([true]);
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_privilege, this, () => SysOpenMng.gInst().OpenSys(SysId.YONGCNG_TQ), [], true);
    this.bind(ui.btn_cp, YongChgMyCp.create);
    this.bind(ui.btn_ph, YongChgRank.create);
    this.bind(ui.btn_mb, YongChgTarget.create);
    this.bind(ui.btn_sd, YongChgShop.create);
    this.bind(ui.btn_bz, () => this.whenOpen(ZhengSysYC.create));
    this.bind(ui.btn_rwtarget, () => this.claimOrShow(), false);
    this.bind(ui.btn_info, () => YongChgTZ.create(YongChuangHelp.getShowPass()));
    this.bind(ui.btn_fight, () => this.challenge());
    this.bind(ui.box_click, () => this.challenge(), false);
    EventMng.instance.on(EventMng.BattleEnd, this, this.showSelCP);
    // The flag must be set before the repaint, because updateAllInfo stops early without it.
    this.hear(5561, () => {
      this.isKnown = true;
      this.updateAllInfo();
      // What a fight has brought is told when it has been seen.
      this.after(1, () => SceneMng.gInst().isInBattle() || this.showSelCP());
    });
    this.hear(RENEWALS, () => PByongchuang.enterScene());
    this.hear([5562, 5569, 5571], () => PByongchuang.costly.end());
    EffectMng.addEffect(GUARD.light, ui.spr_npc, { loop: true });
    this.showPhase();
    this.shows(() => this.updateAllInfo());
    // Comes last, so that the listeners above are in place before an answer can arrive.
    PByongchuang.enterScene();
  }

  override dispose(): void {
    this.speech.dispose();
    super.dispose();
  }

  /** The role flies to the next floor. */
  callAnim(): void {
    this.climber?.dispose();
    const { spt_sp } = this.ui;
    const { time, from, to } = FLIGHT;
    this.climber = UIHelp.getActionUnitNoShadow(
      null,
      spt_sp,
      0,
      from,
      XiakeHelp.getRoleModelID(),
      1.6,
      0,
      ActionName.fly1,
    );
    tweens.to(this.climber, { y: to }, time);
    // Waits exactly as long as the tween runs. The field has to become null again, or showSelCP
    // would go on believing that a flight is under way.
    this.after(time, () => {
      this.climber?.dispose();
      this.climber = null;
      this.ui.spt_hidebyani.visible = true;
      this.speak();
    });
  }

  /** Nothing leads anywhere before the server has told of the climb. */
  private bind(node: Node, run: () => void, grows = true): void {
    // The climb is read at the tap and not when the button is bound, so a button starts to work as
    // soon as there is an answer. Pass 0 with a guard waiting is a climb not yet begun and runs;
    // pass 0 with nextNpcId 0 does nothing.
    const whenKnown = () => {
      const climb = PByongchuang.msg_5561;
      if (climb && (climb.pass > 0 || climb.nextNpcId > 0)) run();
    };
    UIHelp.AddClick(node, this, whenKnown, [], grows);
  }

  /**
   * Keeps itself going: when the countdown ends it waits PHASE_GAP, asks for the state again and
   * starts over with the phase that holds by then.
   */
  private showPhase(): void {
    const [phase, end] = OpenTimeSlot.yongChg();
    const words = Lang.v('common', phase === CLOSED ? 'huodongkq' : 'huodongjs');
    this.countDown(this.ui.lb_time, end, words, () =>
      this.after(PHASE_GAP, () => {
        PByongchuang.enterScene();
        this.showPhase();
      }),
    );
  }

  // ---- what is shown

  private updateAllInfo(): void {
    const { ui } = this;
    const isTop = PByongchuang.getPass() >= YongChuangHelp.getTbMaxPass();
    // Guard and top sign exclude each other, and both are hidden while nothing is known. If the
    // table ends at floor 50, pass 49 still shows the guard and pass 50 the sign.
    ui.spr_allnpc.visible = ui.btn_fight.visible = this.isKnown && !isTop;
    ui.spr_maxpa.visible = this.isKnown && isTop;
    // Hidden first because of the early return below; showTarget turns it on again if a target is
    // left.
    ui.spr_targ.visible = false;
    if (!this.isKnown) return;
    ui.lb_pass.text = TableMng.v_s('ycdorvel', YongChuangHelp.getShowPass(), 'mingcheng');
    ui.lb_count.html = text('tiaozhancs', PByongchuang.getBattleCount());
    this.showTarget();
    this.showPrivilege();
    this.showGuard();
  }

  private showGuard(): void {
    const { nextNpcId = 0, score = '0' } = PByongchuang.msg_5561 ?? {};
    if (nextNpcId <= 0) return;
    const row = TableMng.getTB('battleout');
    const model = row.v_n(nextNpcId, 'tx');
    this.ui.lb_name.text = row.v_s(nextNpcId, 'name');
    this.ui.lb_power.text = powerText(score);
    // Answers come often and guards may share a model, so the skeleton is replaced only when the
    // number differs. Otherwise each repaint would build the same figure anew.
    if (model !== this.model) {
      SkeletonMng.remove(this.guard);
      this.guard = SkeletonMng.addXiaKeZS(model, this.ui.spr_npc, 0, 0, GUARD.scale);
      this.model = model;
    }
    // Only the first words start here. Later ones come at the end of callAnim, when the new guard
    // has become visible.
    if (this.spokenAt === 0) this.speak();
  }

  /** Each guard says his words once. */
  private speak(): void {
    const floor = YongChuangHelp.getShowPass();
    // The test for visibility stands before spokenAt is set, so a floor passed over here while its
    // guard is hidden can still get its words later.
    if (floor === this.spokenAt || !this.ui.spr_allnpc.visible) return;
    this.spokenAt = floor;
    this.speech.setH(GUARD.head);
    this.speech.build(this.ui.spr_eff, TableMng.v_s('ycdorvel', floor, 'juqing'), SPEECH);
  }

  private showTarget(): void {
    const { spr_targ, lb_mubiao, spr_mubiao, red_target } = this.ui;
    const target = YongChuangHelp.getTargetInfo();
    spr_targ.visible = target !== null;
    if (!target) return;
    // The floors missing are never below 0, and 0 means reached but not claimed. For a target at
    // floor 10, pass 7 gives 3 and pass 10 gives 0; claimOrShow decides by the same number.
    const isReady = target.floors === 0;
    lb_mubiao.html = HtmlText.font(isReady ? text('kelingq') : text('zaiguokl', target.floors), TARGET_INK);
    red_target.visible = isReady;
    const cells = GoodsItemMng.CreateAndUpdate(spr_mubiao, TableMng.v_s('mubiaojiangli', target.id, 'jiangli'), CELLS);
    for (const cell of cells) cell.showEff_Klq(isReady);
  }

  private showPrivilege(): void {
    const { btn_privilege, red_priv } = this.ui;
    btn_privilege.visible = !VexGlobal.iosNoChongzhi && SysOpenMng.gInst().checkOpenSys(SysId.YONGCNG_TQ, false);
    const waits = YongChuangHelp.getTeQuanSortId().some((id) => YongChuangHelp.getTargetSttSpe(id) === Claim.ready);
    // The dot is not a child of the button, so it has to follow the button's visibility here, or
    // it could be left standing alone.
    red_priv.visible = btn_privilege.visible && waits;
  }

  // ---- what the player does

  private whenOpen(run: () => void): void {
    const [phase] = OpenTimeSlot.yongChg();
    if (phase === CLOSED) say(text('hudongzbz'));
    else run();
  }

  private challenge(): void {
    // When isBTBefore holds, the formation opens first and its own button starts the battle;
    // otherwise the battle starts at once.
    this.whenOpen(() => (PByongchuang.isBTBefore() ? ZhengSysYC.create() : PByongchuang.gotoBattle()));
  }

  private claimOrShow(): void {
    // The target is worked out again at the tap. With floors still missing, or no target left, the
    // list of targets opens instead of a claim.
    if (YongChuangHelp.getTargetInfo()?.floors === 0) PByongchuang.getReward(Rewards.targets);
    else YongChgTarget.create();
  }

  /** Offers the relics that the last fight has brought. */
  private showSelCP(): void {
    const relics = PByongchuang.wantSelCP;
    const isOffered = relics.length > 0 && PByongchuang.getPass() < YongChuangHelp.getTbMaxPass();
    // Cleared on every call, whether offered or not, so what came with the top floor isn't offered
    // later. The list and the decision are taken before this.
    PByongchuang.clearSelCP();
    if (isOffered) YongChgSelCp.create(relics, () => this.callAnim());
    // An offer hides the floor, and the end of callAnim brings it back. Without an offer the floor
    // is shown, except during a flight, when it would appear too early.
    if (isOffered || !this.climber) this.ui.spt_hidebyani.visible = !isOffered;
  }
}
