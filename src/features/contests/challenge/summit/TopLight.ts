/*
 * Shows the run to the summit: opponents, progress, star boxes and the time left of the privilege.
 * The view keeps no copy of the run; it reads the store, and its buttons only send requests or
 * open other windows. Opening it asks for 3791, and the first answer creates the boxes. An answer
 * with a buff still to choose also opens that choice, unless ReachTarget already has it in line
 * after a fight.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { ServerTime } from '../../../../core/time/ServerTime';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { SysId } from '../../../../defs/SysId';
import { ReachTarget } from '../../../../framework/ReachTarget';
import { SceneMng } from '../../../../framework/SceneMng';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { PBprivilege } from '../../../../state/recharge/PBprivilege';
import { text } from './buffs';
import { PBtoplight, RESET_BAG } from './PBtoplight';
import { TopLightUI } from './TopLight.ui';
import { TopLightBoxUnit } from './TopLightBoxUnit';
import { TopLightJC } from './TopLightJC';
import './TopLightPLUnit';
import { ask } from '../../../../core/data/registry/prompts';
import { view } from '../../../../framework/view';

const SECOND = 1000;
/**
 * The key under which the constants hold the number of stages, not that number itself.
 */
const STAGES = 83;
const BAR_LENGTH = 536;
const BOX_STEP = 110;

/** The way to the summit: three opponents at each stage, and what their stars bring. */
export class TopLight extends view(TopLightUI) {
  override keepForBattle = true;
  private boxes: readonly TopLightBoxUnit[] = [];
  private readonly maxPass = ConstHelp.getConstNumber(STAGES);

  override init(): void {
    super.init();
    this.hear(3791, () => this.showFirst());
    this.hear([1001, 1021], () => this.takeUp());
    const { ui } = this;
    // Lets a click through only once the run is known; before that it does nothing.
    const whenKnown = (action: () => void) => () => PBtoplight.msg_GC_3791 && action();
    UIHelp.AddClick(
      ui.btn_cz,
      this,
      whenKnown(() => this.reset()),
      [],
      true,
    );
    UIHelp.AddClick(
      ui.btn_jczl,
      this,
      whenKnown(() => TopLightJC.create()),
      [],
      true,
    );
    UIHelp.AddClick(
      ui.btn_tgsc,
      this,
      whenKnown(() => UIOpen.ShopShow?.(SysId.SHOP_SHENG_BING)),
      [],
      true,
    );
    UIHelp.AddClick(ui.btn_tq, this, () => SysOpenMng.gInst().OpenSys(SysId.TOP_LIGHT_PRIVPRIV), [], true);
    // Hidden until the answer tells which of the two applies.
    ui.spr_opponents.visible = ui.img_passed.visible = false;
    this.shows(() => this.draw());
    this.shows(() => this.showOpponents());
    this.every(SECOND, () => this.showPrivilege());
    // Comes last, when the listeners for the answer are in place.
    PBtoplight.askInfo();
  }

  /** A choice, or the answer to a fight, may have got lost with the line. A fight that is still shown ends by itself. */
  private takeUp(): void {
    const isBusy = SceneMng.gInst().isInBattle() || ReachTarget.haveTarget();
    // Asks only when no fight is on, nothing waits to be shown and this view is the current layer;
    // otherwise the answer could open the choice of a buff over something else.
    if (!isBusy && UILayerMng.gInst().gCLayer() === this) PBtoplight.askInfo();
  }

  private showFirst(): void {
    // 3791 also comes after a lost line, so the boxes are made the first time only; another set
    // would lie over the old one.
    if (this.boxes.length === 0) this.createBoxes();
    const comesAfterFight = ReachTarget.checkExist('TopLightSelectShow');
    if (PBtoplight.msg_GC_3791?.wait.length && !comesAfterFight) UIOpen.TopLightSelectShow?.();
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TopLightList);
  }

  /** The first box stands lowest. */
  private createBoxes(): void {
    this.boxes = TableMng.getTB('summit_star').aIds.map((stars, index) => {
      const box = this.ui.spr_boxes.addChild(new TopLightBoxUnit(Number(stars)));
      // Upwards is negative: the boxes stand at 0, -110, -220 and so on.
      box.y = -index * BOX_STEP;
      // draw refreshes just the boxes that exist when it runs, so a new one is brought up to date
      // here.
      box.refresh();
      return box;
    });
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TopLightBoxList);
  }

  private draw(): void {
    for (const box of this.boxes) box.refresh();
    this.showBase();
    this.showPrivilege();
  }

  /** While the player has a buff to choose, nobody can be fought. */
  private showOpponents(): void {
    const run = PBtoplight.msg_GC_3791;
    if (!run) return;
    const { spr_opponents, img_passed, unit0, unit1, unit2 } = this.ui;
    // card counts the stages won, so the run is over when it reaches the number of stages.
    const isPassed = run.card >= this.maxPass;
    spr_opponents.visible = !isPassed && run.wait.length === 0;
    img_passed.visible = isPassed;
    for (const [index, unit] of [unit0, unit1, unit2].entries()) {
      // The three lists of the run belong together by index, and the index also gives the stars:
      // the first opponent is worth one, the third three. After the last stage the places are
      // emptied.
      const npcId = isPassed ? undefined : run.starNpcId[index];
      const [power = 0, level = 0] = [run.starNpcScore[index], run.starNpcLv[index]];
      unit.setData(npcId ? { npcId, star: index + 1, power, level } : null);
    }
  }

  private showBase(): void {
    const run = PBtoplight.msg_GC_3791;
    if (!run) return;
    const { btn_cz, img_redReset, pn_bar, lb_star, lb_stage, btn_tq } = this.ui;
    const canReset = PBtoplight.hasReset();
    btn_cz.gray = !canReset;
    btn_cz.mouseEnabled = canReset;
    // Before the first win nothing is gained by it.
    img_redReset.visible = canReset && run.card > 0;
    // The last id is taken for the most stars, so the table has to be in rising order. The 1 keeps
    // the division below valid if the table is empty.
    const mostStars = Number(TableMng.getTB('summit_star').aIds.at(-1) ?? 1);
    // With 30 of 120 stars the bar is 536 / 4 = 134 wide; more stars than the last box needs don't
    // make it any longer.
    pn_bar.width = BAR_LENGTH * Math.min(1, run.allStar / mostStars);
    lb_star.text = String(run.allStar);
    // Shows the stage being fought for, one more than those won: 0 won of 50 gives 1/50. When all
    // are won it stays at 50/50 instead of 51/50.
    lb_stage.text = text('dijiguan', `${Math.min(run.card + 1, this.maxPass)}/${this.maxPass}`);
    const hasPrivileges = SysOpenMng.gInst().checkOpenSys(SysId.TOP_LIGHT_PRIVPRIV, false);
    btn_tq.visible = !VexGlobal.iosNoChongzhi && hasPrivileges;
  }

  private showPrivilege(): void {
    // Called every second, so the text counts down and disappears by itself when the time is up.
    const until = ServerTime.changeTime(PBprivilege.getParams(RESET_BAG));
    const isOn = until > ServerTime.GetServerTime();
    this.ui.lb_tq.text = isOn ? ServerTime.distServerTimeStr(until) + text('hgq') : '';
  }

  /** An unfinished run is lost by it. */
  private reset(): void {
    const isPassed = (PBtoplight.msg_GC_3791?.card ?? 0) >= this.maxPass;
    // A finished run has nothing left to lose, so it is reset without a question.
    if (isPassed) {
      PBtoplight.reset();
      return;
    }
    ask(this, text('chongzhitiw'), () => PBtoplight.reset());
  }
}
