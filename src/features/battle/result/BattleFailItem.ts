/*
 * Fills one row of advice from the kqxgn table and takes the player to the system that the row
 * names. setData has to come first, because the tap and the guide's finger both end in openSystem,
 * which works with the system id stored there. A locked system keeps its row but shows its opening
 * condition instead of sprGo.
 */
import { TableMng } from '../../../core/data/TableMng';
import { registerLayoutClass } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { pointAt } from '../../../state/newbie/pointAt';
import { openTaskSystem } from '../../../state/task/openTaskSystem';
import { BattleFlowMng } from '../BattleFlowMng';
import { BattleFailItemUI } from './BattleResultFail.ui';

/** One way to become stronger. */
export class BattleFailItem extends BattleFailItemUI {
  adviceId = '';
  private sysId = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.img_bg, this, this.openSystem);
  }

  setData(adviceId: string): void {
    this.adviceId = adviceId;
    this.sysId = TableMng.v_n('kqxgn', adviceId, 'GNKFID');
    this.imgIcon.skin = `res/common/funcuntext/${TableMng.v_s('kqxgn', adviceId, 'dytb')}.png`;
    this.laInfo.text = TableMng.v_s('kqxgn', adviceId, 'miaoshu');
    const isOpen = SysOpenMng.gInst().checkOpenSys(this.sysId, false);
    this.laTiaojian.text = isOpen ? '' : SysOpenMng.gInst().getOpenDes(this.sysId);
    // An open system has no condition below its text, so the text moves down from 28 to 44, level
    // with sprGo.
    this.laInfo.y = isOpen ? 44 : 28;
    this.sprGo.visible = isOpen;
  }

  doGuide(talk: string): void {
    pointAt(this.sprGo, () => this.openSystem(), { talk });
  }

  private openSystem(): void {
    // The row takes taps even while its system is locked, so the check is made again here.
    if (!SysOpenMng.gInst().checkOpenSys(this.sysId)) return;
    UILayerMng.gInst().removeTLy();
    BattleFlowMng.gInst().end();
    openTaskSystem(String(this.sysId));
  }
}
registerLayoutClass(BattleFailItemUI.path, BattleFailItem);
