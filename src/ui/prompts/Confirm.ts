import { use } from '../../core/data/registry/helpers';
import { callHost, hasHook, hasNative, hostFlag } from '../../core/host/Host';
import { StageLayers } from '../../core/host/StageLayers';
import { VexGlobal } from '../../core/host/VexGlobal';
import { Errand } from '../../core/net/Errand';
import { HtmlColorHelp } from '../../core/text/HtmlColorHelp';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { SafeHandler } from '../../core/time/SafeHandler';
import type { Uncheck } from '../../defs/GameEnum';
import type { Texts } from '../../defs/Texts';
import { canGo, clock, isGone, platform } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { ConfirmUI } from './Confirm.ui';
import { CountDownLabel } from './CountDownLabel';
import { popIn } from './popIn';

/** What a callback of the box receives. */
export enum ConfirmAnswer {
  no = 0,
  yes = 1,
  /** The player touched the ground beside the box. */
  background = 101,
}

export enum ConfirmType {
  yesNo = 0,
  center = 1,
}

export type ConfirmCallback = (answer: number) => void;
type Align = 'left' | 'center' | 'right';

interface ConfirmOptions {
  cftype?: ConfirmType;
  /** A touch on the background answers too. */
  isclose?: boolean;
  contentAlign?: Align;
  /** Texts of the no and the yes button. */
  btnDes?: readonly string[];
  /** The kind of a question that may be silenced. */
  checkType?: Uncheck;
  /** Milliseconds until the box says yes by itself, and the text that counts them down. */
  downtime?: number;
  downdes?: string;
  reconnType?: boolean;
  /** A reconnect prompt whose buttons log out. */
  loginout?: boolean;
  /** A version or maintenance notice. */
  needForceUpdate?: boolean;
}

const CLICKS_BLOCKED = 100;
/** So often a question looks whether somebody still waits for its answer. */
const LOOK = 500;
/** The text ends above the row of the tick and of the countdown. */
const TEXT_HEIGHT_ABOVE_ROW = 230;

/** The question box: a text with two buttons or one. It stands over every screen, a loading screen included. */
export class Confirm {
  /** Kinds of questions that the player does not want to be asked again. */
  static readonly allCheckType = new Map<Uncheck, boolean>();
  /** A reconnect prompt is on the screen. */
  static isCallCon = false;
  /** When the last prompt about the connection appeared, on the clock of `platform.now()`. */
  static tipBreakTime = 0;
  /** The maintenance notice is on the screen. */
  static istipserverstop = false;
  static readonly numColor = '#45516b';
  private static readonly standing = new Set<Confirm>();

  readonly ui = new ConfirmUI();
  private autoCloseLabel: CountDownLabel | null = null;

  private constructor(
    private readonly content: string,
    private caller: object | null,
    private callBack: ConfirmCallback | null,
    private readonly options: ConfirmOptions,
  ) {
    const { reconnType, needForceUpdate, downtime } = options;
    // Asked again, a question takes the place of the old one.
    for (const old of Confirm.standing) if (old.content === content || old.ui.destroyed) old.close();
    Confirm.standing.add(this);
    UILayerMng.addUnClickBg(null, CLICKS_BLOCKED);
    const layer = reconnType || needForceUpdate ? StageLayers.breakTips : StageLayers.comfireLayer;
    layer.addChild(this.ui);
    this.bindButtons();
    this.showButtons();
    if (reconnType) this.shapeReconnect();
    this.showCheck();
    if (downtime !== undefined) this.countDown(downtime);
    this.showText(HtmlColorHelp.addStrokeCol(content));
    popIn(this.ui.root);
    if (options.cftype !== ConfirmType.center && !reconnType) this.endWithOwner();
  }

  static show(
    text: string,
    caller: object | null = null,
    callback: ConfirmCallback | null = null,
    type = ConfirmType.yesNo,
    closeOnBackground = false,
    align?: Align,
    _title?: string,
    buttonTexts?: readonly string[],
  ): Confirm {
    return new Confirm(UIHelp.resContent(text), caller, callback, {
      cftype: type,
      isclose: closeOnBackground,
      ...(align && { contentAlign: align }),
      ...(buttonTexts && { btnDes: buttonTexts }),
    });
  }

  /** Says yes by itself after `ms`. */
  static showCountDown(
    text: string,
    ms: number,
    format: string,
    caller: object,
    callback: ConfirmCallback,
    align?: Align,
  ): Confirm {
    return new Confirm(UIHelp.resContent(text), caller, callback, {
      downtime: ms,
      downdes: format,
      ...(align && { contentAlign: align }),
    });
  }

  /** A question that the player can silence; a silenced one is answered with yes at once. */
  static showCheck(
    key: Uncheck,
    text: string,
    caller: object,
    callback: ConfirmCallback,
    align?: Align,
  ): Confirm | null {
    if (Confirm.allCheckType.get(key)) {
      SafeHandler.create(caller, callback, [ConfirmAnswer.yes]).run();
      return null;
    }
    Confirm.allCheckType.set(key, false);
    return new Confirm(UIHelp.resContent(text), caller, callback, {
      checkType: key,
      ...(align && { contentAlign: align }),
    });
  }

  /** Asks whether to connect again. */
  static reConnect(caller: object, callback: ConfirmCallback): void {
    if (use('AccountHelp')?.needForceUpdate || Confirm.isCallCon) return;
    Confirm.isCallCon = true;
    Confirm.tipBreakTime = platform.now();
    const role = use('PBroleSys');
    const otherLogin = role?.loginOtherTips ?? '';
    if (role) role.loginOtherTips = '';
    const loginout = otherLogin !== '' && VexGlobal.LONGINOUT_DH;
    new Confirm(otherLogin || Lang.v('serverinfo', 'dqwljc'), caller, callback, { reconnType: true, loginout });
  }

  /** Tells that the client must be started again. */
  static forceRefVer(): void {
    Confirm.showNotice('bbgxxycxjryx');
  }

  /** Tells that the servers are stopped. */
  static ForceRefGame(): void {
    Confirm.showNotice('tingfuweihz');
    Confirm.istipserverstop = true;
  }

  static getNumColorStr(value: number | string): string {
    return HtmlText.font(value, Confirm.numColor);
  }

  /** At a log-out: the next account is asked again, and no answer brings the old connection back. */
  static clear(): void {
    Confirm.allCheckType.clear();
    for (const box of Confirm.standing) if (box.options.reconnType) box.close();
    Confirm.isCallCon = false;
  }

  private static showNotice(key: Texts['serverinfo']): void {
    Confirm.tipBreakTime = platform.now();
    Confirm.isCallCon = false;
    StageLayers.breakTips.destroyChildren();
    new Confirm(Lang.v('serverinfo', key), null, null, { cftype: ConfirmType.center, needForceUpdate: true });
  }

  // ---- building ----

  private bindButtons(): void {
    const { ui } = this;
    const { yes, no, background } = ConfirmAnswer;
    UIHelp.AddClick(ui.btn_yes, this, this.answer, [yes], true);
    UIHelp.AddClick(ui.btn_no, this, this.answer, [no], true);
    UIHelp.AddClick(ui.btn_center, this, this.answer, [yes], true);
    UIHelp.AddClick(ui.btn_close, this, this.answer, [no]);
    UIHelp.AddClick(ui.btn_check, this, this.flipCheck);
    // Without an answer of its own the background still keeps touches from what lies below.
    if (this.options.isclose) UIHelp.AddClick(ui.bg, this, this.answer, [background]);
    else ui.bg.mouseEnabled = true;
  }

  private showButtons(): void {
    const { ui, options } = this;
    const isSingle = options.cftype === ConfirmType.center;
    ui.btn_yes.visible = ui.btn_no.visible = ui.btn_close.visible = !isSingle;
    ui.btn_center.visible = isSingle;
    const [no, yes] = options.btnDes ?? [];
    if (no) ui.btn_no.label = no;
    if (yes) ui.btn_yes.label = yes;
  }

  private shapeReconnect(): void {
    const { ui } = this;
    ui.btn_close.visible = false;
    ui.btn_yes.label = Lang.v('serverinfo', 'chongshi');
    ui.btn_no.label = Lang.v('serverinfo', 'fanghuidl');
    if (!this.options.loginout || !VexGlobal.MULLOGIN_EXITGAME) return;
    ui.btn_yes.visible = false;
    ui.btn_no.x = ui.btn_center.x;
  }

  private showText(html: string): void {
    const { pn_content, lb_content, spr_bzts, lb_cdown } = this.ui;
    if (spr_bzts.visible || lb_cdown.visible) pn_content.height = TEXT_HEIGHT_ABOVE_ROW;
    if (this.options.contentAlign) lb_content.align = this.options.contentAlign;
    lb_content.html = html;
    lb_content.y = Math.max(0, (pn_content.height - lb_content.contentHeight) / 2);
  }

  private countDown(ms: number): void {
    this.ui.lb_cdown.visible = true;
    this.autoCloseLabel = new CountDownLabel();
    const sayYes = () => this.answer(ConfirmAnswer.yes);
    this.autoCloseLabel.Init(this.ui.lb_cdown, this, sayYes, ms, this.options.downdes);
  }

  // ---- the tick ----

  private showCheck(): void {
    const key = this.options.checkType;
    if (!key) return;
    this.ui.spr_bzts.visible = true;
    this.ui.spr_choice.selected = Confirm.allCheckType.get(key) ?? false;
  }

  private flipCheck(): void {
    const key = this.options.checkType;
    if (!key) return;
    Confirm.allCheckType.set(key, !Confirm.allCheckType.get(key));
    this.showCheck();
  }

  // ---- answering ----

  private answer(chosen: number): void {
    const { cftype, checkType, reconnType, loginout, needForceUpdate } = this.options;
    if (reconnType) Confirm.isCallCon = false;
    if (loginout && leaveThroughHost()) return;
    if (this.ui.destroyed) return;
    // A host that can't log out leaves that to the client: "no" leads to the login view.
    const answer = loginout ? ConfirmAnswer.no : chosen;
    if (answer === ConfirmAnswer.no && checkType) Confirm.allCheckType.set(checkType, false);
    const { caller, callBack } = this;
    this.close();
    const value = cftype === ConfirmType.center ? ConfirmAnswer.yes : answer;
    if (callBack) SafeHandler.create(caller, callBack, [value]).run();
    if (!needForceUpdate) return;
    Confirm.istipserverstop = false;
    VexGlobal.forceRefIndex();
  }

  /**
   * With its owner a question has lost its sense: "yes" would do nothing. Stores stay; theirs belongs to the window in
   * which the player has been led to it. What comes by itself belongs to none.
   */
  private endWithOwner(): void {
    const { caller, options } = this;
    let owner = caller && canGo(caller) ? caller : undefined;
    if (!owner && (options.downtime !== undefined || Errand.isNews)) return;
    clock.loop(LOOK, this.ui, () => {
      // A tip whose button asks may close with the touch, so that only now it is certain which one.
      owner ??= UILayerMng.gInst().windows[0] ?? this.ui;
      if (isGone(owner)) this.close();
    });
  }

  /** Takes the question back: nobody answers it. */
  close(): void {
    this.caller = null;
    this.callBack = null;
    this.autoCloseLabel?.Clear();
    this.autoCloseLabel = null;
    Confirm.standing.delete(this);
    if (!this.ui.destroyed) this.ui.destroy();
  }
}

/** The host's way to leave the account; false when it has none. */
function leaveThroughHost(): boolean {
  if (VexGlobal.MULLOGIN_EXITGAME || hostFlag('h5nuvaplatform')) {
    if (!hasHook('reloginsdkh5')) return false;
    callHost('reloginsdkh5');
    return true;
  }
  if (!VexGlobal.IS_APP || !hasNative('loginOut')) return false;
  VexGlobal.LoginOut();
  return true;
}
