/*
 * Joins the client to the page or app that runs it, with functions for the host to call and
 * functions through which the client asks something of the host. The end of the module gathers
 * them in `operations` and copies them onto `VexGlobal`, so they can be called there once this
 * module has been imported. Requests go out through `callHost` to hooks of the page or through
 * `callNative` to the app.
 */
import { deleteWaitUI } from '../../core/boot/loading/PreLoadMng';
import { PBrole } from '../../core/data/PBrole';
import { findOpener, UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { callHost, callNative, hasHook } from '../../core/host/Host';
import { sdk_share, set_sdk_share_comp } from '../../core/host/ShareBridge';
import { VexGlobal } from '../../core/host/VexGlobal';
import { NetSocket } from '../../core/net/NetSocket';
import { requestEach } from '../../core/net/request';
import { Unanswered } from '../../core/net/Unanswered';
import { type FormFields, VexHttp } from '../../core/net/VexHttp';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { type Method, platform, stage } from '../../engine';
import { AccountHelp } from '../AccountHelp';
import { RoleReportHelp } from '../RoleReportHelp';
import { ServerHelp } from '../ServerHelp';
import { GameMain } from './GameMain';
import { VoucherPay } from './VoucherPay';

/** Moments of a role report. */
const CONNECTED = 1;
const ROLE_CREATION = 2;
/**
 * A value for the `status` of a server entry, set by forceRefIndex; it isn't a report tag, though
 * tag 4 shares the number.
 */
const SERVER_CLOSED = 4;
/** Kinds of host whose page can simply be loaded again. */
const PAGES = ['h5', 'pc', 'quillmar'];

// ---- What the host calls ----

function SetAlldataName(path: string): void {
  TableMng.alldataName = path;
}

function ChargeInfo(rechargeId: number): object | undefined {
  return RoleReportHelp.ChargeInfo(rechargeId);
}

function ChargeInfoToPF(rechargeId: number): object | undefined {
  return RoleReportHelp.ChargeInfoToPF(rechargeId);
}

function Login(): void {
  callApp('login');
}

function LoginCallBack(): void {}

/**
 * Passes the wish on to the app and leaves the client's own session as it is.
 */
function LoginOut(): void {
  callApp('loginOut');
}

function log(text: string): void {
  callApp('log', text);
}

function ReleaseParaInit(): void {
  GameUtil.printProto = false;
  GameUtil.checkNetStatus = true;
  Lang.loadSumFile = true;
}

function UnCheckNetStatus(): void {
  GameUtil.checkNetStatus = false;
}

function CheckNetStatus(): void {
  GameUtil.checkNetStatus = true;
}

function SetPrintProtoStatus(on: boolean): void {
  GameUtil.printProto = on;
}

function LoadSumFile(): void {
  Lang.loadSumFile = true;
}

function ClearDownFile(): void {
  console.log('VexGlobal.ClearDownFile');
  callApp('ClearDownFile');
}

/** The app noticed that nothing is drawn any more. */
function renderDead(): void {
  console.log('renderDead==', !stage.hidden);
  if (stage.hidden) callApp('reloadGame');
}

function sendMsg(cmd: number, message: object): void {
  NetSocket.sendMsg(cmd, message);
}

function sendPost(path: string, fields: FormFields, caller: object, success?: Method, failure?: Method): void {
  VexHttp.Inst().sendPost(path, fields, caller, success, failure);
}

function GetPayNotice(path: string, fields: FormFields, caller: object, success?: Method, failure?: Method): void {
  // An empty path counts as none, because `||` is used, and `VexHttp.payNotice` takes its place.
  sendPost(path || VexHttp.payNotice, fields, caller, success, failure);
}

function forceUpdateVer(): void {
  // The flag stays set even when no `ForceRefVer` opener is registered and the next call does
  // nothing.
  AccountHelp.needForceUpdate = true;
  UIOpen.ForceRefVer?.();
}

/** Runs one of the client's openers with a value written as JSON. */
function AppCommonCall(name: string, json: string): void {
  console.log('app 回调==>', name);
  console.log('app 回调 参数==>', json);
  const opener = findOpener(name);
  if (!opener) return;
  let value: unknown;
  try {
    value = JSON.parse(json);
  } catch (error) {
    console.error(`the value for ${name} is no JSON`, error);
    return;
  }
  // Called outside the `try`, so an error thrown by the opener isn't reported as bad JSON.
  opener(value);
}

function onMiniGameShow(): void {
  console.log('onMiniGameShow');
}

// ---- What the client asks of the host ----

function Pay(rechargeId: number): void {
  // True means that the voucher way has taken the purchase over; starting the platform's payment
  // as well would begin it twice.
  if (!VoucherPay.useIntPay(rechargeId)) CallPlatFPay(rechargeId);
}

/**
 * A payment hook of the page comes first, whatever the GM switch says. Without the hook, the
 * switch decides between a notice and the command, which reads `cz 30002` for id 30002. On the
 * command way, a repeated call returns early while the first is unanswered.
 */
function CallPlatFPay(rechargeId: number): void {
  if (hasHook('callPfCharge')) {
    callHost('callPfCharge', rechargeId);
    return;
  }
  // Test servers recharge on a command; a player's client must not send it.
  if (!VexGlobal.SHOW_GM_BTN) {
    say(Lang.v('common', 'zfwkt'));
    return;
  }
  // The purchase is told with the list of all of them.
  if (!Unanswered.begin(5143, [rechargeId])) return;
  console.log('点击充值:', rechargeId);
  requestEach(1, { gmStr: `cz ${rechargeId}` });
}

/** Tells the host how far the player is: 1 connected, 2 role creation, 3 new role, 4 logged in, 5 level-up. */
function SendRoleInfo(tag: number): void {
  const record = { ...roleRecord(tag), tag };
  if (VexGlobal.PLAT_FANTI || VexGlobal.PLAT_YUENAN) {
    if (VexGlobal.updatatag.has(tag)) return;
    // The mark is set before the host is called, and holds until `updatatag` is replaced or
    // emptied. Other builds keep no mark, so the same tag can go out again there.
    VexGlobal.updatatag.set(tag, true);
  }
  callHost('sendRoleInfoToPf', record);
}

/**
 * Tags 1 and 2 describe the chosen server, later ones the role. With no server chosen the record
 * lacks even the account, and the caller still adds the tag.
 */
function roleRecord(tag: number): object {
  const account = VexGlobal.getLoginId();
  if (tag !== CONNECTED && tag !== ROLE_CREATION) return { ...RoleReportHelp.ReportInfo(), account };
  const server = ServerHelp.GetSelectServer();
  return server ? { id: server.id, serverid: server.sid, servername: server.name, account } : {};
}

/** Starts the client again after a forced update. */
function forceRefIndex(): void {
  console.log('forceRefIndex');
  // In an app `DEV` picks the native call. The return keeps the app from going on to the page
  // reload or the reset below.
  if (VexGlobal.IS_APP) {
    if (VexGlobal.DEV === 'android') callNative('forceRefIndex');
    if (VexGlobal.DEV === 'ios') callNative('loginOut');
    return;
  }
  if (PAGES.includes(VexGlobal.DEV)) {
    platform.reloadPage();
    return;
  }
  // Hosts outside `PAGES`, such as `wx`, get a reset within the running client: the server entry
  // is marked first, then the session is cleared, then the log-out runs.
  const server = ServerHelp.GetSelectServer();
  if (server) server.status = SERVER_CLOSED;
  GameMain.gInst().LoginOutClearData();
  GameMain.gInst().loginOut();
}

function copyStrToClipboard(): void {
  // Without role info the text is empty, and it is still handed to both channels.
  const uid = String(PBrole.rBInfo?.uid ?? '');
  callNative('copyStrToClipboard', uid);
  callHost('sdk_setClipboard', uid);
}

function loadJsEnd(): void {
  callHost('loadJsEnd');
}

function LoginOutClearData(): void {
  GameMain.gInst().LoginOutClearData();
}

/**
 * Outside an app the call is dropped silently, so `log` and `LoginOut` do nothing on a web page.
 */
function callApp(name: string, ...args: readonly unknown[]): void {
  if (VexGlobal.IS_APP) callNative(name, ...args);
}

/** The operations between client and host page, as members of `VexGlobal`. */
const operations = {
  SetAlldataName,
  ChargeInfo,
  ChargeInfoToPF,
  Login,
  LoginCallBack,
  LoginOut,
  log,
  ReleaseParaInit,
  UnCheckNetStatus,
  CheckNetStatus,
  SetPrintProtoStatus,
  LoadSumFile,
  ClearDownFile,
  renderDead,
  sendMsg,
  sendPost,
  GetPayNotice,
  forceUpdateVer,
  AppCommonCall,
  onMiniGameShow,
  set_sdk_share_comp,
  Pay,
  CallPlatFPay,
  SendRoleInfo,
  deleteWaitUI,
  forceRefIndex,
  copyStrToClipboard,
  sdk_share,
  loadJsEnd,
  LoginOutClearData,
};
/**
 * Derived from the object, so a function added to `operations` is typed on `VexGlobal` without a
 * second list.
 */
type Operations = typeof operations;

declare module '../../core/host/VexGlobal' {
  interface HostOperations extends Operations {}
}
// The declaration above only informs the type checker; this line creates the members at run time.
Object.assign(VexGlobal, operations);
