/*
 * Shows the guild's current box with its state, its countdown and a glow, and leads to the window
 * where a slot is picked. Opening asks the server for the box data, and until that has come the
 * drawing, the clock and the button all do nothing. Which box counts and what state it is in are
 * worked out afresh by the helpers on each draw and each press, so the only thing remembered here
 * is whether the glow is on.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { BoxState, boxState, currentBox, neededFor } from './boxes';
import { PBsaijiwulinwar } from './PBsaijiwulinwar';
import { WuLinWarBoxUI } from './treasure.ui';
import { WuLinWarBoxAward } from './WuLinWarBoxAward';

const SECOND = 1000;
const RULES = 105;
const GLOW = 4001158;
const GAIN = '#8fd29b';
const LACK = '#fa9a88';
const BOXES = { closed: 'res/toplight/baoxiang_01_372x372.png', open: 'res/toplight/baoxiang_02_372x372.png' };
const TEXTS = 'saijiwulbk_miaos';

/** Why a box can't be opened. */
const REFUSALS = { [BoxState.refused]: 'tip_0', [BoxState.short]: 'tip_1', [BoxState.alone]: 'tip_3' } as const;

/**
 * The three states with a fixed text return first, so only short and chosen reach the counter.
 * With a value of 300 and 500 needed, short gives "300/500" with the 300 in the colour of lack;
 * chosen gives the same form in the colour of gain.
 */
function stateText(id: number): string {
  const state = boxState(id);
  if (state === BoxState.alone) return Lang.v('wulinwar', 'award_-1');
  if (state === BoxState.open) return HtmlText.font(Lang.v('wulinwar', 'award_2'), GAIN);
  if (state === BoxState.refused) return HtmlText.font(Lang.v('wulinwar', 'award_0'), LACK);
  const value = HtmlText.font(PBsaijiwulinwar.boxValue, state === BoxState.chosen ? GAIN : LACK);
  return GameUtil.format(Lang.v('wulinwar', 'award_1'), `${value}/${neededFor(id)}`);
}

/** The guild's treasure: its boxes open as the guild's value grows. */
export class WuLinWarBox extends view(WuLinWarBoxUI) {
  /**
   * Whether the effect stands in sp_effect now; draw compares against it so that a redraw doesn't
   * restart a running glow.
   */
  private glows = false;

  override init(): void {
    super.init();
    const { ui } = this;
    ui.lb_act.html = TableMng.v_s(TEXTS, 1, 'miaos').replaceAll('|', '<br />');
    ui.lb_pay.text = TableMng.v_s(TEXTS, 2, 'miaos');
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_ok, this, this.choose, [], true);
    this.hear(LOGIN, PBsaijiwulinwar.reqBox);
    this.every(SECOND, () => this.showTime());
    this.shows(() => this.draw());
    PBsaijiwulinwar.reqBox();
  }

  private draw(): void {
    const { ui } = this;
    if (!PBsaijiwulinwar.boxList) return;
    const id = currentBox();
    const state = boxState(id);
    const isOpen = state === BoxState.open;
    ui.lb_index.text = GameUtil.format(Lang.v('wulinwar', 'box'), id);
    ui.lb_state.html = stateText(id);
    // The open picture is for a box already chosen from. One that can be opened still looks closed
    // and is marked by the red dot and the glow.
    ui.img_box.skin = state === BoxState.chosen ? BOXES.open : BOXES.closed;
    ui.img_red.visible = isOpen;
    this.showTime();
    // Returns early when nothing changed for the effect, so anything that must follow every redraw
    // belongs above this line.
    if (isOpen === this.glows) return;
    this.glows = isOpen;
    ui.sp_effect.destroyChildren();
    if (isOpen) EffectMng.addEffect(GLOW, ui.sp_effect, { loop: true });
  }

  private showTime(): void {
    // The timer may tick before the first answer, when there is no time to show.
    if (PBsaijiwulinwar.boxList) this.ui.lb_time.text = ActivityHelp.getTimeStr(PBsaijiwulinwar.boxTime);
  }

  private choose(): void {
    if (!PBsaijiwulinwar.boxList) return;
    const id = currentBox();
    const state = boxState(id);
    // A chosen box opens the window too, so that the finds can be looked at. The other three
    // states are the keys of REFUSALS; a new state would need an entry there.
    if (state === BoxState.open || state === BoxState.chosen) WuLinWarBoxAward.create(id);
    else say(Lang.v('wulinwar', REFUSALS[state]));
  }
}
