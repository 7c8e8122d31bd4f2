import { say } from '../../core/data/registry/prompts';
import { Lang } from '../../core/text/Lang';
import type { ActivityTabData } from './ActivityTab';

export interface TabChoice {
  /** False when there is no such tab; the player has been told. */
  readonly status: boolean;
  readonly curFun: number;
  readonly curIndex: number;
}

/** The tab on which an activity window opens: the one of `funId`, or the first. */
export function checkSysFunId(tabs: readonly ActivityTabData[], funId = 0): TabChoice {
  const curIndex = funId ? tabs.findIndex((tab) => tab.funId === funId) : 0;
  const tab = tabs[curIndex];
  if (!tab) say(Lang.v('activity', 'tip_0'));
  return { status: tab !== undefined, curFun: tab?.funId ?? funId, curIndex };
}
