/*
 * Leads the player through rating the app and sending a picture, for which there is a gift. Each
 * button calls a native function by name, and the app's answer comes back through praiseAnswered
 * to the open window, where answered sorts it by that same name. The claim button opens once a
 * picture has been sent, and the window closes when the gift is had.
 */
import { TableMng } from '../../../core/data/TableMng';
import { callNative } from '../../../core/host/Host';
import { request } from '../../../core/net/request';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { sayOf } from '../../../core/text/sayOf';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { RoleReportHelp } from '../../../login/RoleReportHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { ActHaoPingSysUI } from './views.ui';

const ROW = 1;
const CELLS = { w: 108, h: 108, spaceX: 16, center: true };
const GREEN = '#27693c';

/** What the app answers, with the name of the function that was asked. */
export interface PraiseAnswer {
  /**
   * Must match the name passed to callNative; an answer with another name or none is passed over.
   */
  readonly praiseFunc?: string;
  /**
   * Judged by truthiness alone: missing, null, 0 or an empty string all mean success.
   */
  readonly onFail?: unknown;
  readonly isSubmitImage?: boolean;
  readonly isGetGift?: boolean;
}

const tell = sayOf('acthaoping');

/**
 * Answers carry no reference to a window, so the one opened last is kept here. While it is null,
 * answers are dropped.
 */
let shown: ActHaoPingSys | null = null;

/** The app answers whoever asked, if he is still there. */
export const praiseAnswered = (answer: PraiseAnswer | null): void => shown?.answered(answer ?? {});

/** Rating the app: the phone does it, the player brings back a picture. */
export class ActHaoPingSys extends view(ActHaoPingSysUI) {
  override init(): void {
    super.init();
    shown = this;
    const { ui } = this;
    const stars = HtmlText.font(Lang.v('acthaoping', 'wxhp'), GREEN);
    ui.lb_step1.html = GameUtil.format(Lang.v('acthaoping', 'des_0'), stars);
    ui.lb_step2.html = Lang.v('acthaoping', 'des_1');
    ui.lb_step3.html = Lang.v('acthaoping', 'des_2');
    // Stays so until a picture is sent now, or the status says that one was sent before.
    ui.btn_ok.disabled = true;
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, TableMng.v_s('yyhdconst', ROW, 'jiangli'), CELLS);
    UIHelp.AddClick(ui.btn_rate, this, () => callNative('getPraiseLinkUrl'), [], true);
    UIHelp.AddClick(ui.btn_picture, this, () => callNative('submitPraiseImage', this.report), [], true);
    UIHelp.AddClick(ui.btn_ok, this, () => callNative('getPraiseGift', this.report), [], true);
    // Asked last, when shown is set and the claim button is disabled, so that an answer finds the
    // window and isn't undone by the set-up.
    callNative('getPraiseStatus');
  }

  override dispose(): void {
    // A newer window may have put itself here already; clearing without the check would cut it off
    // from its answers.
    if (shown === this) shown = null;
    super.dispose();
  }

  /**
   * Built anew at each press, so the app gets the role's data as it is then.
   */
  private get report(): string {
    return JSON.stringify(RoleReportHelp.ReportInfo());
  }

  answered({ praiseFunc, onFail, isSubmitImage, isGetGift }: PraiseAnswer): void {
    const failed = Boolean(onFail);
    if (praiseFunc === 'getPraiseLinkUrl') tell(failed ? 'plsb' : 'plcg');
    else if (praiseFunc === 'submitPraiseImage') {
      tell(failed ? 'scsb' : 'sccg');
      if (!failed) this.ui.btn_ok.disabled = false;
    } else if (praiseFunc === 'getPraiseGift') {
      if (failed) tell('shzqdd');
      else this.end('lqcg');
    } else if (praiseFunc === 'getPraiseStatus' && !failed) {
      // Brings back what was done on an earlier visit. A failed status query changes nothing and
      // tells the player nothing.
      if (isSubmitImage) this.ui.btn_ok.disabled = false;
      if (isGetGift) this.end('jinglylqg');
    }
  }

  /**
   * The same end for a gift just received and one received before; the key picks the message, and
   * 1711 is sent either way.
   */
  private end(key: 'lqcg' | 'jinglylqg'): void {
    tell(key);
    request(1711, {});
    this.close();
  }
}
