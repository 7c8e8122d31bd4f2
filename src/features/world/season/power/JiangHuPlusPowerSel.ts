/*
 * Lets the player pick one of the powers and join it. The cards are built once from the table of
 * powers, while the offers that say which are open arrive from the server and are laid over the
 * cards by `fill` and `redraw`. `chosen` links the two: a tap changes it, the redraw marks it and
 * the button sends it. The window closes when the choice is answered, or when a new login shows
 * that the player already has a power.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { LOGIN } from '../../../../core/net/commands';
import { HtmlText } from '../../../../core/text/HtmlText';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { PowerChoose } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { JiangHuPlusPowerSelUI, PowerCardUI } from './power.ui';

const GREEN = '#8fd29b';
const PITCH = 280;
const FIGURE = 0.62;
/** What burns behind the flag that is chosen, by power. */
const GLOWS: Readonly<Record<number, number>> = { 1: 4001274, 2: 4001273, 3: 4001275 };
const text = JiangHuPlusHelp.getLangStr;

/** Which power the player joins. In a guild the leader decides. */
export class JiangHuPlusPowerSel extends view(JiangHuPlusPowerSelUI) {
  /**
   * Id of the marked power; 0 means that none is open or the offers haven't come yet.
   */
  private chosen = 0;
  /**
   * Keyed by power id, so that offers find their card whatever order they arrive in.
   */
  private readonly cards = new Map<number, PowerCardUI>();

  override init(): void {
    super.init();
    SkeletonMng.addXiaKeZS(XiakeHelp.getRoleModelID(), this.ui.sp_model, 0, 0, FIGURE);
    UIHelp.AddClick(this.ui.btn_ok, this, () => PBjianghuplus.reqPowerSel(this.chosen), [], true);
    this.hear(4802, () => this.close());
    this.hear(LOGIN, () => this.lookAgain());
    for (const [i, { id, maxflag }] of JiangHuPlusHelp.getPlayerPowerList().entries()) {
      const card = this.ui.box_cards.addChild(new PowerCardUI()).pos(i * PITCH, 0);
      card.img_flag.skin = maxflag;
      // A power without an entry in `GLOWS` gets no effect, but its card still works and can be
      // chosen.
      if (GLOWS[id]) EffectMng.addEffect(GLOWS[id], card.sp_eff, { loop: true });
      card.lb_creed.text = TableMng.v_s('s2shili', id, 'miaos');
      UIHelp.AddClick(card.btn_box, this, this.choose, [id]);
      this.cards.set(id, card);
    }
    this.shows(() => this.fill());
    PBjianghuplus.reqPowerSelData();
  }

  /** The choice may have been heard while its answer was lost. */
  private lookAgain(): void {
    // No power yet means the choice didn't get through, so the offers are fetched anew. Otherwise
    // it did, and the welcome that would have followed is given now.
    if (PBrole.getMyPowerId() === 0) PBjianghuplus.reqPowerSelData();
    else {
      this.close();
      PBjianghuplus.welcome();
    }
  }

  /**
   * Empty until the server has answered, which also makes `mayChoose` false and hides the button.
   */
  private get offers(): readonly PowerChoose[] {
    return PBjianghuplus.loginPower?.choosePower ?? [];
  }

  private get mayChoose(): boolean {
    return this.offers.some(({ can }) => can);
  }

  private fill(): void {
    const { lb_msg, lb_time, btn_ok } = this.ui;
    const open = this.offers.filter(({ can }) => can).map(({ powerId }) => powerId);
    // Keeps the player's mark across refreshes as long as that power is still open. If 2 was
    // marked and now only 1 and 3 are open, the mark moves to 1; with none open it becomes 0.
    if (!open.includes(this.chosen)) this.chosen = open[0] ?? 0;
    btn_ok.visible = this.mayChoose;
    const isSwallowed = this.offers.some(({ eatId }) => eatId > 0);
    const inGuild = PBrole.getSectID() !== '0';
    // Without a guild the text is the same whether or not a power was swallowed; within one, a
    // swallowed power changes it.
    lb_msg.text = text(inGuild ? (isSwallowed ? 'power_sel_4' : 'power_sel_0') : 'power_sel_2');
    this.countDown(lb_time, this.offers[0]?.autoTime ?? 0, (seconds) =>
      seconds > 0 ? text('power_sel_1', HtmlText.font(ServerTime.toClockDH(seconds), GREEN)) : '',
    );
    this.redraw();
  }

  private redraw(): void {
    for (const { powerId, name, eatId, eadName } of this.offers) {
      const card = this.cards.get(powerId);
      if (!card) continue;
      card.img_flag.gray = eatId > 0;
      card.lb_power.text = eatId > 0 ? text('power_sel_3', eadName) : name;
    }
    // Runs over the cards rather than the offers, so that the old mark is also removed.
    for (const [id, card] of this.cards) card.img_sel.visible = card.sp_eff.visible = id === this.chosen;
  }

  private choose(id: number): void {
    const offer = this.offers.find(({ powerId }) => powerId === id);
    // The general refusal is tested first; the reasons that concern a single power matter only to
    // someone who may choose at all. A player without a guild gets no message here.
    if (!this.mayChoose) {
      if (PBrole.getSectID() !== '0') say(text('tip_15'));
    } else if (offer && offer.eatId > 0) say(text('tip_6'));
    else if (offer && !offer.can) say(text('tip_0'));
    else {
      this.chosen = id;
      this.redraw();
    }
  }
}
