import { device, stage } from '../../engine';
import { use } from '../data/registry/helpers';
import { callNative, hostFlag } from './Host';
import { Settings } from './Settings';

/** What every report to the login and report server begins with. */
export interface BaseReportInfo {
  openid: string;
  sid: string;
  pid: string;
  gid: string;
  system: string;
}

function getOpenID(): string {
  return Settings.OPENID || use('AccountHelp')?.getLcAccount() || '';
}

/** The account id at login and in reports; empty without an identity. */
function getLoginId(): string {
  const openId = getOpenID();
  const server = use('ServerHelp')?.GetSelectServer();
  if (!server || !openId) return openId;
  const platformAccount = String(Settings.ACCOUNT_PID);
  return [server.sid, ...(platformAccount ? [platformAccount] : []), openId].join('-');
}

function getBaseReportInfo(): BaseReportInfo {
  const sid = use('ServerHelp')?.GetSelectServer()?.sid ?? Math.max(Settings.TEST_SERVER_ID, 0);
  return { openid: getOpenID(), sid: String(sid), pid: Settings.PID, gid: Settings.GID, system: GetDevForServer() };
}

/** Paths are put behind these addresses as they are; one with a question may end as it likes. */
function completeAddresses(): void {
  for (const name of ['LOGIN_IP', 'ERROR_REPORT_URL', 'RES_URL'] as const) {
    if (/^[^?]*[^?/]$/.test(Settings[name])) Settings[name] += '/';
  }
}

function IsSimulator(): boolean {
  return hostFlag('cpuarch') === 1;
}

function IsIos(): boolean {
  return device.ios || device.iphone || device.ipad || Settings.DEV === 'ios' || Settings.wxIos;
}

function GetDevForServer(): 'pc' | 'android' | 'ios' {
  if (Settings.IS_PC) return 'pc';
  if (Settings.meituan_android) return 'android';
  if (IsIos()) return 'ios';
  return device.android ? 'android' : 'pc';
}

/** Recharge is hidden. */
function noChongzhi(): boolean {
  return Settings.TISHEN_TAG || Settings.iosNoChongzhi || (Settings.shangshi_guoshen && Settings.shangshiShNoCZ);
}

/** Everybody gets the same game, so there is no second art set and no game in front of it. */
function shangshiCgUI(): boolean {
  return false;
}

function shangshiShowGame(): boolean {
  return false;
}

/** An iPhone with a camera island. */
function lingdongdao(): boolean {
  const { iphone, pageWidth, pageHeight } = device;
  return iphone && ((pageWidth === 1179 && pageHeight === 2556) || (pageWidth === 1290 && pageHeight === 2796));
}

/** Whether the screen is too wide for the design to fill its width. */
function checkScreenType(designWidth: number, designHeight: number): boolean {
  const { pageWidth, pageHeight } = device;
  console.log(`browser ${pageWidth}x${pageHeight}, client ${stage.width}x${stage.height}`);
  console.log(`GameConfig.width=${designWidth}`, `GameConfig.height=${designHeight}`);
  if (hostFlag('isIpadScreen')) return false;
  return pageWidth >= pageHeight || pageWidth / pageHeight > stage.widthDivideHeightMax;
}

function checkMobileWeb(): void {
  const windows = device.platformText === 'Win32' || device.platformText === 'Windows';
  Settings.IS_MOBILE_WEB = device.android || device.ios || device.mobile || !windows || !device.pc;
}

function GetVersion(): string {
  return Settings.VERSION_CONST || String(callNative('GetVersionName') ?? '') || Settings.VERSION;
}

function GetVersionAndResV(): string {
  const version = Settings.VERSION_WX || GetVersion();
  return version && [version, Settings.RES_VERSION].filter(Boolean).join('.');
}

function StoreUIAtlas(index: Readonly<Record<string, unknown>>): void {
  for (const atlas of Object.keys(index)) Settings.atlasDict.add(atlas);
}

function CheckAtlasExits(atlas: string): boolean {
  return Settings.atlasDict.has(atlas);
}

function StoreVersionRes(fileName: string, path: string): void {
  Settings.versionRes.set(fileName, path);
  Settings.useToRealRes.set(path, fileName);
}

/** The logical path of a file. */
function GetVersionUseFile(fileName: string): string {
  return Settings.versionRes.get(fileName) ?? fileName;
}

/** The file of a logical path. */
function GetRealVesionFile(path: string): string {
  return Settings.useToRealRes.get(path) ?? path;
}

function ClearVersionMap(): void {
  Settings.versionRes.clear();
  Settings.useToRealRes.clear();
}

const lookUps = {
  getOpenID,
  getLoginId,
  getBaseReportInfo,
  completeAddresses,
  IsSimulator,
  IsIos,
  GetDevForServer,
  noChongzhi,
  shangshiCgUI,
  shangshiShowGame,
  lingdongdao,
  checkScreenType,
  checkMobileWeb,
  GetVersion,
  GetVersionAndResV,
  StoreUIAtlas,
  CheckAtlasExits,
  StoreVersionRes,
  GetVersionUseFile,
  GetRealVesionFile,
  ClearVersionMap,
};

/** What client and host ask of each other; `HostBridge` puts it in. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface HostOperations {}

/** The object through which the client and its host meet: the settings, and the look-ups that depend on them. */
export const VexGlobal = Object.assign(Settings, lookUps) as typeof Settings & typeof lookUps & HostOperations;
