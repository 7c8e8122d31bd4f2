/*
 * Plays one run through the wheat and claims the chests that its score reaches. `init` asks which
 * chests are taken, and the answer 5495 starts the run. When the runner reports its end, `finish`
 * keeps the score, claims and uncovers the end panel. The step bar and the claiming read the same
 * `chests` object, which looks up the score and the taken ids whenever it is asked.
 */
import { ask } from '../../../core/data/registry/prompts';
import { NEW_DAY } from '../../../core/net/commands';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { stage } from '../../../engine';
import { Spare } from '../../../framework/places/Spare';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GameCount } from '../../../kits/games/play/GameCount';
import { GameRun, isUnderWay } from '../../../kits/games/play/GameRun';
import { Runner } from '../../../kits/games/runner/Runner';
import { wheatRunner } from '../../../kits/games/runner/runners';
import { filledTo } from '../../../kits/kinds/game';
import { isInDays } from '../../../kits/kinds/shop';
import { type Chests, readyChests } from '../../../ui/widgets/Chests';
import { idsOf, rows, textOf } from '../../../ui/widgets/rows';
import { StepBar } from '../../../ui/widgets/StepBar';
import { PaokuMainUI } from './PaokuMain.ui';
import { PBsgame } from './PBsgame';

const REWARDS = rows('bbsf_jiangli', { point: 'ljjf', reward: 'jl' });
const LENGTH = 620;

/** One run through the wheat for each opening. */
export class PaokuMain extends view(PaokuMainUI) {
  override keepForBattle = true;
  private run: GameRun | null = null;
  /**
   * Stays 0 until `finish` sets it, so a run that is broken off brings no points.
   */
  private score = 0;
  private readonly count = new GameCount();
  private readonly chests: Chests = {
    ...REWARDS,
    // Only the rows whose days in `kfts` fit the present day take part, on the bar as well as in
    // claiming.
    ids: () => idsOf(REWARDS).filter((id) => isInDays(textOf(REWARDS, id, 'kfts'), ServerTime.getKaifuDay())),
    value: () => this.score,
    taken: () => PBsgame.paokuIds,
    claim: (id) => PBsgame.reqPaokuGetRew([id]),
    bar: () => filledTo(this.chests),
  };
  private steps!: StepBar;

  override init(): void {
    super.init();
    const { ui } = this;
    this.steps = ui.sp_exp.addChild(new StepBar(LENGTH, this.chests));
    ui.addChild(this.count).pos(0, (stage.designHeight - this.count.height) / 2);
    this.count.addScript(new Spare(), { sinks: '0.5' });
    UIHelp.AddClick(ui.btn_back, this, this.leave, [], true);
    this.hear(5495, () => this.begin());
    // With a new day every chest can be claimed again.
    this.hear([5496, NEW_DAY], () => this.steps.update());
    // Asked last, when the listeners for its answer are in place.
    PBsgame.reqPaokuInfo();
  }

  override dispose(): void {
    this.claimReady();
    this.run?.end();
    this.run = null;
    super.dispose();
  }

  override get holdsNews(): boolean {
    return isUnderWay(this.run);
  }

  private begin(): void {
    // The answer 5495 may come again while the window is open; the old run is ended first, so that
    // two never play at once.
    this.run?.end();
    this.score = 0;
    this.ui.spr_end.visible = false;
    this.steps.update();
    const runner = new Runner(this.ui.sp_main, wheatRunner(), (score) => this.finish(score));
    this.run = new GameRun(runner, (state, count) => this.count.update(state, count));
    this.run.begin();
  }

  private finish(score: number): void {
    this.run?.finish();
    // Must come before `claimReady`, which reads the score through `chests`. The bar is drawn
    // again when 5496 confirms the claim.
    this.score = score;
    this.claimReady();
    this.steps.update();
    this.ui.spr_end.visible = true;
  }

  /** Only this window knows the score: what is reached is claimed before the page can be lost. */
  private claimReady(): void {
    const ready = readyChests(this.chests);
    if (ready.length > 0) PBsgame.reqPaokuGetRew([...ready]);
  }

  private leave(): void {
    const { run } = this;
    // Without a run, or after its end, nothing can be lost, so the window closes without a
    // question.
    if (!isUnderWay(run)) {
      this.close();
      return;
    }
    run.pause();
    const text = (key: 'isexitgame' | 'retrungame' | 'exitgame') => Lang.v('act2305', key);
    ask(
      this,
      text('isexitgame'),
      () => this.close(),
      () => run.resume(),
      [text('retrungame'), text('exitgame')],
    );
  }
}
