/*
 * Shows the winner of the final with a greeting button, and beside it how far the player himself
 * came. updataView brings the panel up, and updateInfo fills it from PBtheone.info and the charts
 * of the bracket that getStage names. The figure is remembered by its head id, so filling the
 * panel again does not build it anew.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { MATCHES, reached, winner } from './bracket';
import { PBtheone } from './PBtheone';
import { TheOneHelp, text } from './TheOneHelp';
import { TheOneMoBaiUI } from './tournament.ui';

const ENTERED = 260;
const SIZE = 0.75;
const GREEN = '#7fe0a0';
const RED = '#ff8f7a';

/** The champion on the platform, whom everybody greets once. */
export class TheOneMoBai extends SubPanel<TheOneMoBaiUI> {
  /**
   * Head id of the figure that stands there now; 0 while there is none.
   */
  private shownHead = 0;

  constructor(parent: Node, view: UILayer) {
    super(parent, view, TheOneMoBaiUI);
  }

  override initView({ btn_click, btn_zan }: TheOneMoBaiUI): void {
    UIHelp.AddClick(btn_click, this, () => SysOpenMng.gInst().OpenSys(SysId.ARENA_FIGHT), [], true);
    // Once worship is above 0 a click sends nothing, so the rule of one greeting does not hang on
    // the look of the button.
    UIHelp.AddClick(btn_zan, this, () => !PBtheone.info?.worship && PBtheone.reqMoBai(), [], true);
  }

  updataView(): void {
    this.show();
    this.setVisible(true);
  }

  override updateInfo(): void {
    const ui = this.scene;
    const { info } = PBtheone;
    // Either may still be missing, the layout or the data; nothing is filled until both are there.
    if (!ui || !info) return;
    ui.lb_num.text = text('greeted', info.allWorship);
    ui.btn_zan.gray = info.worship > 0;
    ui.btn_zan.label = info.worship > 0 ? '已抱拳' : '抱拳';
    ui.red_zan.visible = info.worship === 0;
    ui.lb_notice.html = text('noticemes', HtmlText.font(ConstHelp.getConstNumber(ENTERED), GREEN));
    const charts = TheOneHelp.getCharts(TheOneHelp.getStage());
    // reached answers with a text key, which serves twice: for the words and, when it is 'wsb',
    // for the red colour.
    const result = reached(charts, PBrole.getRid());
    ui.lb_result.text = text(result);
    ui.lb_result.color = result === 'wsb' ? RED : GREEN;
    // A contestRank of 0 means no rank and shows the words for 'wsb' instead of a number.
    ui.lb_leitai.text = info.contestRank > 0 ? info.contestRank + text('ming') : text('wsb');
    const final = charts.find(({ roundId }) => roundId === MATCHES);
    const side = final ? winner(final) : null;
    // Before the final is decided the name and figure stay as they are. What does not depend on a
    // winner is filled above, so it must stay ahead of this return.
    if (!final || !side) return;
    ui.lb_name.text = side === 1 ? final.nameOne : final.nameTwo;
    ui.lb_name.color = XiakeHelp.getShowPinzColor(side === 1 ? final.qualityOne : final.qualityTwo, true);
    this.showFigure(ui.sp_model, side === 1 ? final.headOne : final.headTwo);
  }

  private showFigure(place: Node, head: number): void {
    // The same head keeps its figure. For a new one the old children are destroyed first, or the
    // figures would stand on top of each other.
    if (head === this.shownHead) return;
    this.shownHead = head;
    place.destroyChildren();
    SkeletonMng.addXiaKeZS(TableMng.v_n('toux', head, 'touxid'), place, 0, 0, SIZE);
  }
}
