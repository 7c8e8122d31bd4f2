/*
 * Gives testers one call that skips whatever is in front. An account whose name doesn't contain
 * TEST_ACCOUNT gets nothing. A running battle is looked at first, then the views that just close,
 * then those with their own way to be skipped, and what remains falls to the guide's touch. The
 * call is published in the helper registry on import, together with dirEnterFuben.
 */
import { provide, use } from '../../../core/data/registry/helpers';
import { TEST_ACCOUNT } from '../../../defs/Installation';
import type { LayoutView } from '../../../engine';
import type { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { AccountHelp } from '../../../login/AccountHelp';
import type { BattleResultVictory } from '../../battle/result/BattleResultVictory';
import type { FuBen } from '../../story/campaign/stage/FuBen';
import type { TimedScreen } from '../../story/scenes/screens/TimedScreen';
import type { Talk } from '../../story/scenes/talk/Talk';
import type { SysOpenTip } from '../upgrade/SysOpenTip';
import { dirEnterFuben } from './NewbieHelp';
import { NewbieMask } from './NewbieMask';

const VICTORY = 'BattleResultVictory';
/** Views that just close. */
const CLOSED = ['StoryLetter', 'TaskChapterOpen', 'GeneralTip', 'ShengJi'];

const doGuidedTouch = (): void => NewbieMask.gInst().gmNext();

/** How the view in front is skipped; in any other one the guide's touch is done. */
const SKIPS: Readonly<Record<string, (view: UILayer) => void>> = {
  Talk: (view) => (view as Talk).talkEnd(),
  StoryBlackCap: endScreen,
  StoryAside: endScreen,
  SysOpenTip: (view) => (view as SysOpenTip).ui.btn_next.event('click'),
  FuBen: (view) => {
    (view as FuBen).onClickJump();
    doGuidedTouch();
  },
};

function endScreen(view: UILayer): void {
  NewbieMask.gInst().removeMask();
  (view as TimedScreen<LayoutView>).end();
}

/**
 * The victory view can be in front while the battle view still exists; then its panel is closed,
 * since there is no fight left to jump.
 */
function skipBattle(name: string, view: UILayer | null): void {
  if (name !== VICTORY) {
    use('BattleFlowMng')?.gInst().jumpBattle();
    return;
  }
  NewbieMask.gInst().removeMask();
  (view as BattleResultVictory).closePanel();
}

/** For testers: skips whatever shows now. */
function jumpStoryGm(): void {
  if (!AccountHelp.getLcAccount().includes(TEST_ACCOUNT)) return;
  const view = UILayerMng.gInst().gCLayer();
  // 'uilayer/talk/Talk.scene' gives 'Talk'. With no view in front the name is '', which leads to
  // the guide's touch unless a battle runs.
  const name = /([^/]+)\.scene$/.exec(view?.uiName ?? '')?.[1] ?? '';
  if (use('BattleFlowMng')?.gInst().battleView) skipBattle(name, view);
  else if (view && CLOSED.includes(name)) view.close();
  else if (view && SKIPS[name]) SKIPS[name](view);
  else doGuidedTouch();
}

const NewbieHelp = { jumpStoryGm, dirEnterFuben };

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    NewbieHelp: typeof NewbieHelp;
  }
}
provide('NewbieHelp', NewbieHelp);
