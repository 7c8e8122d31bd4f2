/*
 * Runs the login view from the first look to the connection. Opening it asks for the server list
 * and the notice, whose answers come in either order; both lead to greet(), which decides what to
 * show first. A touch on the start button passes through the checks in start() and ends in
 * LoginMng.connect, or waits if no server is known yet. Consent and ServerHelp hold the choices
 * outside the view, so its labels and ticks are filled from them again on entering.
 */
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { UIOpen } from '../core/data/registry/openers';
import { say } from '../core/data/registry/prompts';
import { ScreenInfo } from '../core/host/ScreenInfo';
import { SoundMng } from '../core/host/SoundMng';
import { VexGlobal } from '../core/host/VexGlobal';
import { VexHttp } from '../core/net/VexHttp';
import { textsOf } from '../core/text/textsOf';
import { platform } from '../engine';
import { UIHelp } from '../framework/UIHelp';
import { UILayerMng } from '../framework/UILayerMng';
import { view } from '../framework/view';
import { AccountHelp } from './AccountHelp';
import { AGREEMENT, type AgreementKind, Consent, PRIVACY_POLICY } from './Consent';
import { firstPictures } from './firstPictures';
import { LoadingBar } from './LoadingBar';
import { LocalData } from './LocalData';
import { LoginUI } from './Login.ui';
import { LoginAgeTip } from './LoginAgeTip';
import { LoginMng } from './LoginMng';
import { LoginNotice } from './LoginNotice';
import { LoginSelArea } from './LoginSelArea';
import { SERVER_CLOSED, ServerHelp, type ServerRecord, statusColor } from './ServerHelp';
import { ServerSelect } from './ServerSelect';

const MUSIC = '6000402';
const ASK_AGAIN_AFTER = 5000;
/** The notice that the player has seen last. */
const READ_NOTICE = 'readNotice';
/** What the links of the consent open. Fingers are higher than a line. */
const LINKS: Readonly<Record<string, AgreementKind>> = { agreement: AGREEMENT, privacy: PRIVACY_POLICY };
const LINK_REACH = 16;

const text = textsOf('serverinfo');

/** The login view: which server, which account, and the way in. */
export class Login extends view(LoginUI) {
  override readonly loadList = firstPictures(LoginUI.path);
  private notice = '';
  /**
   * True from the arrival of a notice until greet() has dealt with it. The text itself stays, so
   * that the button can show it again.
   */
  private noticeWaits = false;
  /** The player has touched the way in before the list of servers was there; a sign turns until it comes. */
  private wantsIn = false;
  /**
   * A sign of its own that lets touches through: hiding it by force doesn't end the wait of those
   * who share LoadingBar.instance.
   */
  private readonly sign = new LoadingBar(false);

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_login, this, this.start, [], true);
    UIHelp.AddClick(ui.btn_server, this, this.chooseServer);
    UIHelp.AddClick(ui.btn_notice, this, this.showNotice);
    UIHelp.AddClick(ui.img_tip, this, LoginAgeTip.create);
    UIHelp.AddClick(ui.btn_area, this, LoginSelArea.create);
    this.dress();
    this.initConsent();
    if (VexGlobal.TISHEN_TAG) this.useReviewAccount();
    if (VexGlobal.IS_DEBUG_LOGIN) this.initTestLogin();
    // With this tag the view connects to a set address, so the list isn't needed.
    if (!VexGlobal.TISHEN_TAG) this.askServers();
    this.askNotice();
    // A view on top can open only when this one stands.
    if (VexGlobal.SHOW_AGREEMENT_START && !Consent.isComplete()) this.after(1, () => this.showAgreement());
  }

  override dispose(): void {
    // The sign lies on the loading layer, not in this view, and would stay on the screen after it.
    this.stopWaiting();
    super.dispose();
  }

  override resize(): void {
    super.resize();
    this.coverScreen();
  }

  override firstShowScene(): void {
    LoadingBig.hideJkgg();
    LoadingBig.hide();
    SoundMng.playBgMusic(MUSIC, 0, null, true);
  }

  override onEnter(): void {
    super.onEnter();
    this.showServer();
    this.showConsent();
    this.greet();
  }

  // ---- look ----

  private dress(): void {
    const { ui } = this;
    if (VexGlobal.LOGIN_BG_PATH) ui.img_bg.skin = VexGlobal.LOGIN_BG_PATH;
    if (VexGlobal.GAME_LOGO_PATH) ui.img_logo.skin = VexGlobal.GAME_LOGO_PATH;
    ui.spr_taiwan.visible = VexGlobal.PLAT_FANTI_SHOWQUAN;
    ui.spr_jkgg.visible = VexGlobal.SHOW_JIANKANYX;
    ui.lb_infobq0.text = VexGlobal.INFO_BQ[0] ?? '';
    ui.lb_infobq1.text = VexGlobal.INFO_BQ[1] ?? '';
    ui.btn_notice.visible = ui.lb_notice.visible = !VexGlobal.GETSRV_BACKG;
    ui.btn_area.visible = ui.lb_area.visible = VexGlobal.PLAT_FANTI_LGG_SEL;
    const version = VexGlobal.GetVersionAndResV();
    // An empty version leaves the label empty instead of a bare "app:V".
    ui.lb_version.text = version && `app:V${version}`;
  }

  /** The picture reaches all edges, as the loading screen's does; otherwise its lower edge crosses the lake. */
  private coverScreen(): void {
    const { img_bg, root } = this.ui;
    // The larger factor wins, so no edge stays bare: at 1000 by 1600 the scale is about 1.11, and
    // the height of about 1778 runs over.
    const cover = Math.max(ScreenInfo.width / 900, ScreenInfo.height / 1600);
    // The middle of the screen as measured from root: a height of 1800 with root at 100 gives 800.
    img_bg.scale(cover, cover).y = ScreenInfo.height / 2 - root.y;
  }

  // ---- server ----

  private get canChooseServer(): boolean {
    return !VexGlobal.GETSRV_BACKG && !VexGlobal.TISHEN_TAG;
  }

  /**
   * Runs on each change of the typed address as well, since that address can bring a name of its
   * own.
   */
  private showServer(): void {
    const { ui } = this;
    const server = ServerHelp.GetSelectServer();
    ui.lb_server.text = this.testServerName() || (server?.name ?? '');
    ui.lb_status.color = statusColor(server);
    ui.spr_change.visible = this.canChooseServer;
  }

  private testServerName(): string {
    if (VexGlobal.TISHEN_TAG) return VexGlobal.TISHEN_SERV_NAME;
    return this.typedAddress() === VexGlobal.HTTPS_URL_FOR_TEST ? VexGlobal.EXT_PLAT_SRV_NAME : '';
  }

  private chooseServer(): void {
    if (this.canChooseServer) ServerSelect.create();
  }

  private askServers(): void {
    const server = ServerHelp.GetSelectServer();
    // A closed server is asked about again, as it may have opened meanwhile.
    if (server && server.status !== SERVER_CLOSED) return;
    ServerHelp.ask(VexHttp.askLoginServer, this, (usable) => {
      // Kept before stopWaiting() clears the field, or the touch would be forgotten.
      const { wantsIn } = this;
      if (!usable) {
        if (wantsIn) say(text('ljfwqsb'));
        // A failed request keeps the sign and the wish to go in, so the login can still go on
        // after a later attempt.
        this.after(ASK_AGAIN_AFTER, () => this.askServers());
        return;
      }
      this.stopWaiting();
      this.showServer();
      this.greet();
      // Perhaps there is something to read first.
      if (wantsIn && UILayerMng.gInst().gCLayer() === this) this.start();
    });
  }

  private waitForServers(): void {
    // Further touches while waiting don't add to the sign's count.
    if (!this.wantsIn) this.sign.show();
    this.wantsIn = true;
  }

  private stopWaiting(): void {
    this.wantsIn = false;
    this.sign.forceHide();
  }

  // ---- notice ----

  private askNotice(): void {
    if (VexGlobal.GETSRV_BACKG || !VexGlobal.LOGIN_IP) return;
    const fields = { ...VexGlobal.getBaseReportInfo() };
    VexHttp.Inst().sendPost(VexHttp.loginNotice, fields, this, this.onNotice);
  }

  /**
   * The parameter hides the text() function of this file, which therefore can't be called in here.
   */
  private onNotice(text: string): void {
    this.notice = text;
    this.noticeWaits = true;
    this.greet();
  }

  /** Shows a new notice, or to a new player the agreement, once nothing else is open. */
  private greet(): void {
    if (!this.noticeWaits || UILayerMng.gInst().gCLayer() !== this) return;
    // If this holds but the player has a level on the server, the notice is shown as usual.
    const mustAgree = VexGlobal.NEW_UNTIP_NOTICE || (VexGlobal.kuaigame_tip_agr && !Consent.isComplete());
    const server = ServerHelp.GetSelectServer();
    // Only the server record tells whether the player is new. The notice goes on waiting, and the
    // arrival of the list calls this method again.
    if (mustAgree && !server) return;
    // Cleared before a view opens, so that coming back here doesn't show the same thing again.
    this.noticeWaits = false;
    if (mustAgree && server?.lv === 0) this.showAgreement();
    else if (this.notice && this.notice !== LocalData.getItem(READ_NOTICE)) this.showNotice();
  }

  private showAgreement(): void {
    UIOpen.PrivacyShow?.(AGREEMENT);
  }

  private showNotice(): void {
    if (!this.notice) {
      say(text('wugonggao'));
      return;
    }
    LoginNotice.create(this.notice);
    // The whole text is remembered, so a notice with any change counts as a new one.
    LocalData.setItem(READ_NOTICE, this.notice);
  }

  // ---- consent ----

  private initConsent(): void {
    const { ui } = this;
    for (const sentence of [ui.lb_consent, ui.lb_agreement, ui.lb_privacy]) {
      sentence.linkReach = LINK_REACH;
      // A link without an entry in LINKS opens the user agreement.
      sentence.on('link', this, (link: string) => UIOpen.PrivacyShow?.(LINKS[link] ?? AGREEMENT));
    }
    // The single tick names just one text; Consent.choose extends it to both while
    // PRIVACY_CHOICE_TWO is off.
    ui.check_both.on('change', this, () => Consent.choose(AGREEMENT, ui.check_both.selected));
    ui.check_agreement.on('change', this, () => Consent.choose(AGREEMENT, ui.check_agreement.selected));
    ui.check_privacy.on('change', this, () => Consent.choose(PRIVACY_POLICY, ui.check_privacy.selected));
    ui.box_one.visible = !VexGlobal.UNSHOW_PRIVACY && !VexGlobal.PRIVACY_CHOICE_TWO;
    ui.box_two.visible = !VexGlobal.UNSHOW_PRIVACY && VexGlobal.PRIVACY_CHOICE_TWO;
  }

  private showConsent(): void {
    this.ui.check_both.selected = Consent.isComplete();
    this.ui.check_agreement.selected = Consent.hasAgreed(AGREEMENT);
    this.ui.check_privacy.selected = Consent.hasAgreed(PRIVACY_POLICY);
  }

  // ---- test logins ----

  private initTestLogin(): void {
    this.ui.box_debug.visible = true;
    this.ui.txt_account.text = AccountHelp.getLcAccount();
    this.ui.txt_address.text = VexGlobal.HTTPS_URL_FOR_TEST;
    this.ui.txt_address.on('input', this, this.showServer);
  }

  private typedAddress(): string {
    return VexGlobal.IS_DEBUG_LOGIN ? this.ui.txt_address.text.trim() : '';
  }

  /** A build under review has no platform account, so the device makes a guest of its own. */
  private useReviewAccount(): void {
    // The guest name is made once and then read back, so later starts use the same account. The
    // number stays below 1e12, which takes at most eight digits in base 36.
    if (!AccountHelp.getLcAccount()) {
      AccountHelp.saveLcAccount(`guest${Math.floor(platform.random() * 1e12).toString(36)}`);
    }
    VexGlobal.OPENID = AccountHelp.getLcAccount();
  }

  // ---- start ----

  private start(): void {
    // The first check that fails ends the start, so one touch brings one message. In an app
    // without an account the host's login opens instead.
    if (!VexGlobal.AAR_VER_OLD_CANPLAY) say(text('banbenjiu'));
    else if (Consent.isMissing()) say(text('tongyixieyi'));
    else if (VexGlobal.IS_DEBUG_LOGIN) this.startTest();
    else if (VexGlobal.getOpenID()) this.connect(this.target());
    else if (VexGlobal.IS_APP) VexGlobal.Login();
    else say(text('wuzhanghao'));
  }

  private startTest(): void {
    const account = this.ui.txt_account.text.trim();
    // Refused before anything is stored, so a wrong name doesn't replace the remembered one.
    if (account === '' || !account.includes(VexGlobal.TEST_LIMIT_NAME)) {
      say(text('wuzhanghao'));
      return;
    }
    if (VexGlobal.TEST_LIMIT_NAME) VexGlobal.IGNORE_STORYTAG = true;
    AccountHelp.saveLcAccount(account);
    this.connect(this.typedAddress() || this.target(), account);
  }

  private target(): ServerRecord | string | null {
    return VexGlobal.TISHEN_TAG ? VexGlobal.HTTPS_URL_FOR_TEST : ServerHelp.GetSelectServer();
  }

  private connect(target: ServerRecord | string | null, account?: string): void {
    // No target means that the list hasn't brought a server yet. A plain address carries no
    // status, so only a server record can be turned away as closed.
    if (!target) this.waitForServers();
    else if (typeof target !== 'string' && target.status === SERVER_CLOSED) say(text('fuwuqigb'));
    else LoginMng.connect(target, account);
  }
}
