// Stories: the player that runs them, and the dialogue box.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import './intro/ChurujhSceneMng';
import './kinds';
import './StoryMng';
import type { Callback } from '../../../engine';
import { PBjingjie } from '../../../state/scenes/PBjingjie';
import { TalkInfo } from '../../../state/scenes/TalkInfo';
import { KeZhanXiaKeUnlock } from './cards/KeZhanXiaKeUnlock';
import { JingJie } from './realm/JingJie';
import { Talk } from './talk/Talk';

feature({ stores: [PBjingjie] });

const openers = {
  /** A dialogue; the callback runs when its last line has been read. */
  TalkShow: (lines: readonly Partial<TalkInfo>[], ended: Callback | null = null) =>
    Talk.create(
      lines.map((line) => new TalkInfo(line)),
      ended,
    ),
  /** For testers. */
  TalkTestShow: (): void => Talk.createTest(),
  /** The talk with somebody in an encounter. */
  QiYuTalkShow: Talk.createQiYu,
  /** The talk with somebody who is wanted. */
  XuanSTalkShow: Talk.createXuanS,
  /** Somebody waits at the inn. */
  TalkRecruitShow: (): void => Talk.createRecruit(),
  /** The walkable scene of the next realm. */
  JingJieShow: JingJie.create,
  /** The heroes who join in the course of the story, one card each. */
  KeZhanXiaKeUnlockShow: () => KeZhanXiaKeUnlock.create(1),
  KeZhanXiaKeUnlock2Show: () => KeZhanXiaKeUnlock.create(2),
  KeZhanXiaKeUnlock3Show: () => KeZhanXiaKeUnlock.create(3),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends StoryOpeners {}
}
type StoryOpeners = typeof openers;
addOpeners(openers);
