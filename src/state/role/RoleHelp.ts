import { PBrole, ROLE_HEROES } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { SceneType } from '../../defs/GameEnum';
import type { Image, TextInput } from '../../engine';
import { ClientRedMng } from '../../framework/ClientRedMng';
import { ReachTarget } from '../../framework/ReachTarget';
import { SceneMng } from '../../framework/SceneMng';
import { SysOpenMng } from '../../framework/SysOpenMng';

const SHOWN_AT_LEVEL_UP = 2;
/** Kinds of special opening conditions, written "kind_value". */
const BY_STAGE = 1;
const BY_FAME = 2;
/** Longest texts of the Vietnamese build: name, notice, short text, mail. */
const INPUT_LIMITS = [12, 50, 15, 80];

const openLevel = (sysId: number): number => SysOpenMng.gInst().openLevel(sysId);

function condition(sysId: number): string {
  return SysOpenMng.gInst().readTbValue(sysId, 'testj');
}

/** The announced systems that match, in their order. */
function announced(matches: (sysId: number) => boolean): number[] {
  const order = (sysId: number) => TableMng.v_n('gnkqbx', sysId, 'paixuID');
  const ids = TableMng.getTB('gnkqbx').aIds.map(Number);
  return ids.filter((id) => id !== 0 && matches(id)).sort((a, b) => order(a) - order(b));
}

function isInMainCity(): boolean {
  return SceneMng.gInst().isIn(SceneType.Manor);
}

function announce(sysIds: readonly number[], queueOnly: boolean): void {
  if (sysIds.length === 0) return;
  ReachTarget.addTarget('SysOpenTipShow', sysIds);
  if (!queueOnly) ReachTarget.showOutFb();
}

function announceSpecial(kind: number, value: number): void {
  const sysIds = announced((id) => condition(id) === `${kind}_${value}`);
  announce(sysIds, !isInMainCity());
  ClientRedMng.updateSysReds(sysIds);
}

/** Rules of the role: what a new level opens, titles and honour badges, limits of typed texts. */
export class RoleHelp {
  static readonly manId = ROLE_HEROES.man;
  static readonly womanId = ROLE_HEROES.woman;

  /** The next systems to open above a level, as rows of the level-up view. */
  static getShowId(level: number, include = false): number[] {
    const rows = TableMng.getTB('kqxgn');
    const lines = rows.aIds.map((id) => {
      const sysId = rows.v_n(id, 'GNKFID');
      const shown = sysId !== 0 && rows.v_n(id, 'SFXS') === 1;
      return { id: Number(id), shown, order: rows.v_n(id, 'paixu'), opens: shown ? openLevel(sysId) : 0 };
    });
    return lines
      .filter(({ shown, opens }) => shown && (opens > level || (include && opens === level)))
      .sort((a, b) => a.opens - b.opens || a.order - b.order)
      .slice(0, SHOWN_AT_LEVEL_UP)
      .map(({ id }) => id);
  }

  /** The systems that have opened since the role had a lower level. */
  static openTipByLv(oldLevel: number): number[] {
    const isNew = (id: number) => openLevel(id) > oldLevel && openLevel(id) <= PBrole.getLV();
    return announced((id) => isNew(id) && !condition(id) && SysOpenMng.gInst().normalOpenCond(id, false));
  }

  /** Queues what a level-up has to show. */
  static judgeUpshow(oldLevel: number): void {
    const hasView = TableMng.v_n('rolelv', PBrole.getLV(), 'shengjtc') !== 0 && RoleHelp.getShowId(oldLevel).length > 0;
    const opened = RoleHelp.openTipByLv(oldLevel);
    if (hasView) ReachTarget.addTarget('LvUpShow', oldLevel);
    announce(opened, true);
    if ((hasView || opened.length > 0) && isInMainCity()) ReachTarget.showOutFb();
  }

  /** Announces the systems that the server named as newly open. */
  static checkOpenUnTip(queueOnly: boolean): void {
    const { needTipOpenIds } = PBrole;
    const level = PBrole.getLV();
    const isNew = (id: number) => needTipOpenIds.includes(id) && openLevel(id) <= level;
    announce(
      announced((id) => isNew(id) && SysOpenMng.gInst().checkOpenSys(id, false)),
      queueOnly,
    );
  }

  /** A stage of the campaign was passed. */
  static checkSpeOpen(stage: number): void {
    announceSpecial(BY_STAGE, stage);
  }

  static checkSpeOpen_MingW(fameLevel: number): void {
    announceSpecial(BY_FAME, fameLevel);
  }

  static getNextLvLowMax(): number {
    const last = Number(TableMng.getTB('rolelv').aIds.at(-1) ?? 0);
    return Math.min(PBrole.getLV() + 1, last);
  }

  static getSkin_CH(title: number): string {
    return title === 0 ? '' : `res/role/title/${TableMng.v_s('title', title, 'picture')}.png`;
  }

  static getSkin_TX(touxian: number): string {
    return touxian === 0 ? '' : `res/role/touxian/${TableMng.v_s('touxian', touxian, 'picture')}.png`;
  }

  /** The effect of a title; the own role shows the one that it wears. */
  static getSkin_CH_Eff(title: number, own = false): number {
    const id = own ? PBrole.getTitle() : title;
    return id === 0 ? 0 : TableMng.v_n('title', id, 'effect');
  }

  static setImgSkin_CH(image: Image, title: number, own = false): void {
    const skin = RoleHelp.getSkin_CH(own ? PBrole.getTitle() : title);
    image.visible = skin !== '';
    if (skin) image.skin = skin;
  }

  static setTitleBgAndIcon(title: number, background: Image, icon: Image): void {
    background.skin = RoleHelp.getSkin_CH(title);
    icon.skin = `res/mingwang/${TableMng.v_s('title', title, 'below')}.png`;
  }

  static setInputMaxChar(input: TextInput, kind: number): void {
    const limit = INPUT_LIMITS[kind - 1];
    if (VexGlobal.PLAT_YUENAN && limit) input.maxChars = limit;
  }
}
