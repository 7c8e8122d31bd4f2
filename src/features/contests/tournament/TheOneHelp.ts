/*
 * Turns the stored tournament data and the tables into what the screens show: names, the bracket
 * to begin with, lists to fill and coloured report lines. Its methods are static and keep no
 * state, so an answer reflects PBtheone at the moment of the call. Where a bracket has no entries,
 * the list methods fall back to the first one that has some, and give an empty list when none has.
 * Screens can therefore loop over the results without a null check.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';
import { nameHtml } from '../../../core/text/nameHtml';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import type { Label } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { rangeOf } from '../../../kits/people/Bands';
import type { Chart, PointInfo, PointReport, RankEntry } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { PBtheone } from './PBtheone';
import { Stage } from './Stage';

/**
 * The order matters: getStage tries the brackets in this order, and TheOneMain refuses to turn to
 * a number that is not here.
 */
export const BRACKETS = [1, 2, 3] as const;
/** Reports name a row of wins from here on. */
const STREAK = 3;
const PLAIN = '#292b2f';
const GREEN = '#0b8940';

export const text = textsOf('arenatheone');

/** What the tournament's screens show of its store. */
export class TheOneHelp {
  static getTitleTxt(stage: number): string {
    return TableMng.v_s('theone_schedule', stage, 'name');
  }

  static getBracketName(bracket: number): string {
    return TableMng.v_s('theone_dengjd', bracket, 'xiasn');
  }

  static hasBrackets(): boolean {
    // Both must hold: the stage has reached across and islv is above 0. Missing info counts as 0.
    return PBtheone.mineType >= Stage.across && (PBtheone.info?.islv ?? 0) > 0;
  }

  /** The level bracket that the player sees first. Who is in no list sees the one of his level. */
  static getStage(): number {
    if (!PBtheone.info) return BRACKETS[0];
    const known = PBtheone.ownBracket();
    if (known !== undefined) return known;
    const rows = TableMng.getTB('theone_dengjd');
    // Takes the first row whose range holds the player's level, both ends included.
    const own = rows.aIds.map(Number).find((row) => {
      const [lowest, highest] = rangeOf(rows.v_s(row, 'dengjd'));
      return lowest <= PBrole.getLV() && PBrole.getLV() <= highest;
    });
    if (own === undefined) return BRACKETS[0];
    // His own bracket is tried first, then the others. For own 2 the order is 2, 1, 2, 3; the
    // repeated 2 changes nothing, since it has failed already.
    return [own, ...BRACKETS].find(TheOneHelp.hasStageInfo) ?? BRACKETS[0];
  }

  /**
   * An arrow function without this, because getStage hands it bare to find. It reads trees when
   * called, by which time that constant further down is set.
   */
  static readonly hasStageInfo = (bracket: number): boolean => {
    // Up to and including across, a bracket counts by its ranking list; after that, by its charts.
    if (PBtheone.mineType <= Stage.across) {
      return PBtheone.points().some(({ id, rankList }) => id === bracket && rankList.length > 0);
    }
    return trees().some(({ lvId, charts }) => lvId === bracket && charts.length > 0);
  };

  static getrankLists(bracket = 0): readonly RankEntry[] {
    return listOf(bracket, ({ rankList }) => rankList);
  }

  static getRepeatList(bracket = 0): readonly PointReport[] {
    return listOf(bracket, ({ repeatList }) => repeatList);
  }

  static getCharts(bracket: number): readonly Chart[] {
    const filled = trees().filter(({ charts }) => charts.length > 0);
    // With no filled tree filled[0] is undefined, and the end of the line turns that into an empty
    // list.
    return (filled.find(({ lvId }) => lvId === bracket) ?? filled[0])?.charts ?? [];
  }

  static jingcaiEnd(): boolean {
    const bets = PBtheone.jingcaiInfo;
    // Without data betting counts as over. The closing second itself is still open: with time 100
    // a bet is possible at 100 and no longer at 101.
    return !bets || ServerTime.GetServerTimeSec() > bets.time;
  }

  // ---- before the start, and the icon of the main view ----

  static getTheOneTime(): number {
    return PBtheone.iconTime?.time ?? 0;
  }

  static isYuGao(): boolean {
    // True for state 0 and also while no iconTime is stored; a state of -1 gives false.
    return !PBtheone.iconTime?.state;
  }

  static isMainShowIcon(): boolean {
    const { iconTime } = PBtheone;
    return iconTime !== null && iconTime.state !== -1 && SysOpenMng.gInst().checkOpenSys(SysId.THEONE, false);
  }

  static showMainIconText(icon: { lb_time: { text: string } }): void {
    const left = ServerTime.distServerTimeStr(TheOneHelp.getTheOneTime());
    icon.lb_time.text = text(TheOneHelp.isYuGao() ? 'timestart' : 'timeend', left);
  }

  // ---- texts ----

  static setNameQuait(label: Label, name: string, quality: number): void {
    label.text = name;
    // A quality of 0, or one that has no colour, falls back to PLAIN. Setting the colour each time
    // also clears what an earlier name left on the label.
    label.color = (quality > 0 && XiakeHelp.getShowPinzColor(quality)) || PLAIN;
  }

  static reportHtml({ type, nameOne, nameTwo, qualityOne, qualityTwo, point, cut, add }: PointReport): string {
    const [one, two] = [colored(nameOne, qualityOne), colored(nameTwo, qualityTwo)];
    // A type other than 0 uses a sentence with the two names alone, without points or a streak.
    if (type !== 0) return text('low_mes', one, two);
    const streak = cut >= STREAK ? text('lianzhan', cut, add) : '';
    // An empty streak is passed on as it is, so no colour markup is put around nothing. With cut 2
    // there is no streak text, with cut 3 there is.
    return text('win_mes', one, two, HtmlText.font(`+${point}`, GREEN), streak && HtmlText.font(streak, GREEN));
  }
}

const trees = () => PBtheone.info?.chartList?.chartList ?? [];

const colored = (name: string, quality: number): string => {
  const color = quality > 0 ? XiakeHelp.getShowPinzColor(quality) : '';
  return color ? HtmlText.font(nameHtml(name), color) : nameHtml(name);
};

/** The bracket's own list, else the first that has something. */
function listOf<T>(bracket: number, of: (info: PointInfo) => readonly T[]): readonly T[] {
  // Empty lists drop out before the bracket is looked up. If 2 is asked for but just 1 and 3 have
  // entries, the first of those in the order of points() is used.
  const filled = PBtheone.points().filter((info) => of(info).length > 0);
  const info = filled.find(({ id }) => id === bracket) ?? filled[0];
  return info ? of(info) : [];
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    TheOneHelp: typeof TheOneHelp;
  }
}
// provide registers the class when the module loads; the declaration above gives the registry its
// matching type. The two names must agree.
provide('TheOneHelp', TheOneHelp);
