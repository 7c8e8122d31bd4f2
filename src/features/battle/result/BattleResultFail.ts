/*
 * Shows the outcome of a lost fight, with up to four rows of advice chosen by the player's level
 * if the fight was his own. init reads the current record from BattleMng, so the record has to be
 * there before the view opens. The touch that closes the view and the guide's finger both wait for
 * READY_AFTER. A touch or the solo timer leaves through leaveFight, while a tapped row of advice
 * ends the fight by itself.
 */
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { UIHelp } from '../../../framework/UIHelp';
import { TweenHelp } from '../../../gfx/tween/TweenHelp';
import { canHelp } from '../../../state/task/openTaskSystem';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { BattleFlowMng } from '../BattleFlowMng';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';
import './BattleFailItem';
import { view } from '../../../framework/view';
import { BattleResultFailUI } from './BattleResultFail.ui';
import { leaveFight } from './leaveFight';

/** A touch that was meant for the fight closes neither its result nor the finger there. */
const READY_AFTER = 800;
/**
 * Equal to the spacing of the column in the layout, so four rows keep the places they have there.
 */
const PITCH = 144;
/** Fewer than four stand further apart, in the middle of their room. */
const WIDE_PITCH = 182;
const SOLO_CLOSES_AFTER = 3000;
/**
 * An attacker with this id counts as the player himself in isOwnFight.
 */
const NOBODY = '-1';

/** The player has lost: what would make him stronger. */
export class BattleResultFail extends view(BattleResultFailUI) {
  override canPlayBgMus = true;
  override uihideIgnore = true;

  override init(): void {
    super.init();
    const { ui } = this;
    const { fightType } = BattleMng.gInst().record;
    const isSolo = FightType.isSolo(fightType);
    UISound.playUISound(UISound.zdsb_12);
    ui.btnTongji.visible = FightType.is(fightType, 'istongji');
    ui.sprFuns.visible = !isSolo && this.isOwnFight();
    if (ui.sprFuns.visible) this.showAdvice();
    UIHelp.AddClick(ui.btnTongji, this, () => UIOpen.BattleTongjiShow?.(), [], true);
    this.after(READY_AFTER, () => this.ready());
    if (isSolo) this.after(SOLO_CLOSES_AFTER, () => leaveFight(this));
  }

  override dispose(): void {
    super.dispose();
    BattleFlowMng.gInst().outcomeGone();
    EventMng.instance.event(EventMng.CloseBattleResultFail);
  }

  /** Somebody who only watched needs no advice. */
  private isOwnFight(): boolean {
    // A record without a result counts as somebody else's fight, whoever took part.
    const { atkRid, defRid, result } = BattleMng.gInst().record;
    const rid = PBrole.getRid();
    return result !== null && (atkRid === NOBODY || atkRid === rid || defRid === rid);
  }

  private showAdvice(): void {
    const { fun1, fun2, fun3, fun4 } = this.ui;
    const items = [fun1, fun2, fun3, fun4];
    // An empty cell splits into one empty string, which the filter drops before it is looked up in
    // kqxgn. The cut to four comes last, so advice that can't help takes no row from advice that
    // can.
    const advice = TableMng.v_s('failtips', PBrole.getLV(), 'tips')
      .split('_')
      .filter((id) => id && canHelp(TableMng.v_n('kqxgn', id, 'GNKFID')))
      .slice(0, items.length);
    const pitch = advice.length < items.length ? WIDE_PITCH : PITCH;
    // Centres the rows in the room of four. Two rows give (3 * 144 - 182) / 2 = 125, so they stand
    // at 125 and 307; four rows give 0.
    const top = ((items.length - 1) * PITCH - (advice.length - 1) * pitch) / 2;
    for (const [index, item] of items.entries()) {
      const id = advice[index];
      item.visible = id !== undefined;
      item.y = top + index * pitch;
      if (id) item.setData(id);
    }
    this.after(READY_AFTER, () => this.pointOut());
  }

  /** After a lost stage the guide points at what helps most. */
  private pointOut(): void {
    const { fightType, sysguanQia } = BattleMng.gInst().record;
    if (!FightType.isMainFuben(fightType)) return;
    const ways = TableMng.v_s('trunk_event', sysguanQia, 'shibaizy').split('_');
    // When no id passes the check, best is -1: the talk becomes empty, ways[best] is undefined and
    // equals no adviceId, so nothing is pointed at. The two table cells run in parallel, a talk
    // for each way.
    const best = ways.findIndex((id) => XiakeHelp.checkZhenGenStrong(Number(id)));
    const talk = TableMng.v_s('trunk_event', sysguanQia, 'maopao').split('_')[best] ?? '';
    const { fun1, fun2, fun3, fun4 } = this.ui;
    // The best way may be missing from the advice for this level; then there is no finger either.
    // Hidden rows don't count.
    const item = [fun1, fun2, fun3, fun4].find((one) => one.visible && one.adviceId === ways[best]);
    item?.doGuide(talk);
  }

  /**
   * The backdrop gets its handler only here, which is why earlier touches do nothing.
   */
  private ready(): void {
    TweenHelp.ContinueFlicker(this.ui.tfContinue, this.ui.tfContinue);
    UIHelp.AddClick(this.ui.imgBack, this, () => leaveFight(this));
  }
}
