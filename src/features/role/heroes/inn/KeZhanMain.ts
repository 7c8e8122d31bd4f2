/*
 * Shows the inn's main screen, from which the player goes on to its other views. Opening it
 * requests the inn's data without waiting for the answer, so the first display rests on what the
 * stores already hold. The red dots are set by refreshRedTip, which init hands to shows. The
 * relations have two conditions, an open system and a level of chivalry, and the dot and the
 * button read that level from the same getter.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { INN_HOST } from '../../../../state/heroes/innHost';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { KeZhanMainUI } from './KeZhanMain.ui';
import { PBkezhan } from './PBkezhan';

const RULES = 39;
/** The level of chivalry that opens the relations. */
const RELATIONS_FROM = 1074;

/** The inn: recruiting, the draw, and the ways to the collection and the relations. */
export class KeZhanMain extends UILayer<KeZhanMainUI> {
  static create(): void {
    PBkezhan.reqData();
    new KeZhanMain(KeZhanMainUI).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const system = (sysId: number) => SysOpenMng.gInst().OpenSys(sysId);
    // The opener is looked up at the touch; if none is registered, nothing happens.
    UIHelp.AddClick(ui.btn_zhao, this, () => UIOpen.KeZhanXiaKeShow?.(), [], true);
    UIHelp.AddClick(ui.btn_dui, this, () => UIOpen.KeZhanLingShow?.(), [], true);
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_wish, this, () => UIOpen.XinYuanLianChouShow?.(), [], true);
    UIHelp.AddClick(ui.btn_tujian, this, system, [SysId.TUJIAN], true);
    UIHelp.AddClick(ui.btn_guanxi, this, this.openRelations, [], true);
    // One text holds all greetings, parted by a bar: "a|b|c" gives three, of which one is picked
    // for this opening.
    const greetings = Lang.v('kezhan', 'welcome').split('|');
    const greeting = GameUtil.oneOf(greetings) ?? '';
    ui.lb_greet.text = `${Lang.v('kezhan', 'host')}：${greeting}`;
    SkeletonMng.addXiaKeZS(INN_HOST, ui.sp_host, 0, 0);
    this.shows(() => this.refreshRedTip());
  }

  override refreshRedTip(): void {
    const { ui } = this;
    const isRed = (sysId: number) => PBkezhan.getRedStatusToFunId(sysId);
    ui.img_red_dui.visible = isRed(SysId.KEZHAN_DUI);
    ui.img_red_zhao.visible = isRed(SysId.KEZHAN_ZHAO);
    ui.img_red_tujian.visible = isRed(SysId.TUJIAN);
    // Below the level the dot stays dark, because a touch would bring a question instead of the
    // relations.
    ui.img_red_guanxi.visible = PBxiake.xiayiLv >= this.relationsFrom && isRed(SysId.JIANGHU_GUANXI);
  }

  private get relationsFrom(): number {
    return ConstHelp.getConstNumber(RELATIONS_FROM);
  }

  private openRelations(): void {
    if (!SysOpenMng.gInst().checkOpenSys(SysId.JIANGHU_GUANXI)) return;
    if (PBxiake.xiayiLv >= this.relationsFrom) {
      SysOpenMng.gInst().OpenSys(SysId.JIANGHU_GUANXI);
      return;
    }
    const question = GameUtil.format(Lang.v('jianghuguanxi', 'tip_1'), this.relationsFrom);
    // Agreeing leads to the collection, not to the relations, which stay closed until the level is
    // reached.
    ask(this, question, () => SysOpenMng.gInst().OpenSys(SysId.TUJIAN));
  }
}
