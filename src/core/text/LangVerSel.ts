import { loader, setLayoutTexts } from '../../engine';
import { PBrole } from '../data/PBrole';
import { ResRelease } from '../data/ResRelease';
import { TableMng } from '../data/TableMng';
import { hostFlag } from '../host/Host';
import { VexGlobal } from '../host/VexGlobal';
import { requestLast } from '../net/request';
import { Lang } from './Lang';

const SIMPLIFIED_COPIES = 'resjianti/res/';
const AREA_SETTING = 3;
/** Regions 1 and 2 read traditional texts, region 3 simplified ones. */
const SIMPLIFIED_AREA = 3;

type VersionMap = Readonly<Record<string, string>>;

/** Switches the traditional build between traditional and simplified texts and art, by the player's region. */
export class LangVerSel {
  /** 0 traditional, 1 simplified. */
  static useLangVer = 0;
  static isinitRes = false;
  /** The region picked at the login, until a snapshot has taken it over. */
  static selarea_login = 0;
  static selarea_vedio_tag = 1;
  static fantiVer: VersionMap = {};
  static jiantiVer: VersionMap = {};
  static fantiTableURL = '';
  static readonly jiantiTableURL = 'resself/data/alltbdata.bin';
  static sumFileName = '';
  static readonly sumFileName_jt = 'resself/alllanguage_jt.json';
  static langPacksUI: Readonly<Record<string, string>> | null = null;

  /** Splits the version map: in the simplified one, a path with a simplified copy leads to the copy. */
  static initData(versions: VersionMap): void {
    LangVerSel.isinitRes = true;
    const entries = Object.entries(versions);
    const shared = entries.filter(([path]) => !path.includes(SIMPLIFIED_COPIES));
    const copies = entries.filter(([path]) => path.includes(SIMPLIFIED_COPIES));
    LangVerSel.fantiVer = Object.fromEntries(shared);
    LangVerSel.jiantiVer = {
      ...LangVerSel.fantiVer,
      ...Object.fromEntries(copies.map(([path, file]) => [path.replace('resjianti/', ''), file])),
    };
  }

  /** The atlas index without the simplified copies. */
  static deleteErrorInfo<T>(index: Readonly<Record<string, T>>): Record<string, T> {
    return Object.fromEntries(Object.entries(index).filter(([atlas]) => !atlas.includes(SIMPLIFIED_COPIES)));
  }

  /** Applies the region of the role's settings, or the one just picked at the login. True when the texts have changed. */
  static selBysetting(area: number): boolean {
    if (!VexGlobal.PLAT_FANTI_LGG_SEL) return false;
    const wanted = LangVerSel.wantedArea(area);
    const variant = wanted === SIMPLIFIED_AREA ? 1 : 0;
    LangVerSel.selarea_vedio_tag = wanted;
    if (variant === LangVerSel.useLangVer) return false;
    console.log('selBysetting wantArea2==》', `${wanted},${variant}`);
    LangVerSel.useLangVer = variant;
    LangVerSel.selLangShow();
    return true;
  }

  static selLangShow(): void {
    const isSimplified = LangVerSel.useLangVer === 1;
    if (isSimplified) console.log('selLangShow 简体');
    setLayoutTexts(isSimplified ? null : LangVerSel.langPacksUI);
    if (LangVerSel.isinitRes) LangVerSel.useVersions(isSimplified ? LangVerSel.jiantiVer : LangVerSel.fantiVer);
    TableMng.alldataName = isSimplified ? LangVerSel.jiantiTableURL : LangVerSel.fantiTableURL;
    TableMng.loadAllData();
    if (!Lang.loadSumFile) return;
    Lang.sumFileName = isSimplified ? LangVerSel.sumFileName_jt : LangVerSel.sumFileName;
    Lang.StoreToLgg();
  }

  /** Tells the server the region, once there is a role. */
  static sendMsg(area: number): void {
    if (PBrole.isCreateRole) requestLast(1007, { k: AREA_SETTING, v: area });
  }

  private static wantedArea(area: number): number {
    const picked = LangVerSel.selarea_login;
    if (picked > 0) {
      if (picked !== area) LangVerSel.sendMsg(picked);
      LangVerSel.selarea_login = 0;
      return picked;
    }
    if (area > 0) {
      console.log('selBysetting wantArea==》', area);
      return area;
    }
    return LangVerSel.hostArea();
  }

  private static hostArea(): number {
    const host = hostFlag('defaultArea');
    console.log('selBysetting defaultArea==》', host);
    if (host === undefined) return 1;
    const area = Number.parseInt(String(host), 10) === 1 ? 1 : SIMPLIFIED_AREA;
    LangVerSel.sendMsg(area);
    return area;
  }

  private static useVersions(versions: VersionMap): void {
    console.log('selLangShow deleteAllImgByFanTi');
    loader.versions = (path) => versions[path] ?? path;
    VexGlobal.ClearVersionMap();
    for (const [path, file] of Object.entries(versions)) VexGlobal.StoreVersionRes(file, path);
    ResRelease.deleteAllImgByFanTi();
  }
}
