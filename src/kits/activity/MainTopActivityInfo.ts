import { SysOpenMng } from '../../framework/SysOpenMng';
import type { ActivityInfo } from '../../proto';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';

/** `params` of the records that the client makes itself: their id is the system to open. */
export const roleOther = 'roleOther';

const LAST = 99999;

/** What stands under the icon of an entry that the client has made. */
export enum ActivityText {
  encounters = 0,
  season = 1,
  warOrder = 2,
  raid = 3,
  seasonOver = 4,
  bigWar = 5,
  mapTask = 6,
}

/** How an entry that the client has made is shown. */
export interface SpeActivityInfo {
  showType?: ActivityText;
  /** A system that opens later. */
  isPreview?: boolean;
  onlineFlag?: boolean;
  theoneFlag?: boolean;
  /** Of the system's rules only the level counts. */
  isCheckLv?: boolean;
}

/** A running activity, from the server or made by the client. */
export interface TopActivity extends ActivityInfo {
  speActivity?: SpeActivityInfo;
}

/** One entry of the activity bar. */
export class MainTopActivityInfo {
  readonly speActivity: SpeActivityInfo | undefined;
  /** The system to open. */
  readonly funcId: number;
  readonly sortIndex: number;

  constructor(readonly actInfo: TopActivity) {
    this.speActivity = actInfo.speActivity;
    this.funcId = getRealOpenId(actInfo);
    this.sortIndex = SysOpenMng.gInst().getSysSort(this.funcId) || LAST;
  }
}

export function getRealOpenId(activity: ActivityInfo): number {
  if (activity.params === roleOther) return activity.id;
  return ActivityHelp.getRealOpenId(activity);
}
