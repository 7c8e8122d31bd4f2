/*
 * Carries a small game through its rounds: a scaled preview on the cover, the game itself, then
 * the result and perhaps another go. prepare makes a round together with its GameRun; play moves
 * the round's view from the cover to the whole stage and begins the run; the score comes back
 * through finish and leave. The run tells its state to follow, which sets the count, tabs and
 * music and prepares the next round on idle. round and game belong together and must be replaced
 * together.
 */
import { PBrole } from '../../core/data/PBrole';
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { SoundMng } from '../../core/host/SoundMng';
import { HtmlText } from '../../core/text/HtmlText';
import { stage } from '../../engine';
import { PageView } from '../events/PageView';
import { SceneMng } from '../framework/SceneMng';
import { UIHelp } from '../framework/UIHelp';
import { GameCount } from '../games/play/GameCount';
import { GameRun, type GameState } from '../games/play/GameRun';
import type { ShownGame } from '../games/play/ShownGame';
import { GoodsFlyMore } from '../prompts/GoodsFlyMore';
import { StepBar } from '../widgets/StepBar';
import { GamePageUI } from './GamePage.ui';
import type { Game } from './game';

const LENGTH = 680;
/** Their height; without them the cover reaches down to the page's edge. */
const CHESTS = 180;
const INK = { left: '#8fd29b', score: '#0b8940' };
const PLAY_AGAIN = 0;
/** The end of a game is heard first. */
const MUSIC_AFTER = 1200;

/** A cover on which the next game waits, the game itself, and its result. */
export class GamePage extends PageView<GamePageUI> {
  declare game: GameRun;
  private round!: ShownGame;
  private steps: StepBar | null = null;
  private readonly count = new GameCount();

  constructor(private readonly options: Game) {
    super(GamePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, options } = this;
    ui.mouseThrough = true;
    if (options.chests) this.steps = ui.sp_steps.addChild(new StepBar(LENGTH, options.chests));
    else {
      ui.pn_cover.height += CHESTS;
      ui.sp_foot.y += CHESTS;
    }
    if (options.start) ui.btn_game.label = options.start;
    ui.addChild(this.count).pos(0, (ui.height - this.count.height) / 2);
    UIHelp.AddClick(ui.btn_game, this, this.start, [], true);
    // Comes after the layout above, because prepare measures pn_cover, which may just have grown
    // by CHESTS.
    this.prepare();
  }

  override draw(): void {
    this.steps?.update();
    this.ui.lb_num.html = this.window.text('shengyunum') + HtmlText.font(this.options.left(), INK.left);
  }

  override order(): void {
    this.playMusic();
  }

  override hide(): void {
    this.endMusic();
  }

  override dispose(): void {
    super.dispose();
    // game is set in prepare, so it is missing when createNode hasn't run.
    this.game?.end();
    this.endMusic();
  }

  private playMusic(): void {
    const music = this.options.music?.();
    if (music) SoundMng.playBgMusic(music);
  }

  private endMusic(): void {
    // Only a game with music of its own has replaced the scene's, so only then is the scene's put
    // back.
    if (this.options.music) SceneMng.gInst().SceneSoundStatus(PBrole.getMusic());
  }

  /** A new game waits behind the cover. */
  private prepare(): void {
    const { pn_cover } = this.ui;
    this.round = this.options.make(pn_cover, (score) => this.finish(score));
    const { view, cover } = this.round;
    const { width, height } = pn_cover;
    // A tall cover shows less of both sides, never what lies above the game.
    const scale = Math.max(width / cover.width, height / (cover.y + cover.height));
    const middle = cover.x + cover.width / 2;
    // For a 600 x 1000 panel and a cover of 600 x 700 at y 100, the scale is max(1, 1000 / 800) =
    // 1.25. The view then goes to x 300 - 375 = -75 and y 0, losing 75 on both sides.
    view.scale(scale, scale).pos(width / 2 - middle * scale, height - (cover.y + cover.height) * scale);
    // The preview takes no input; play turns it on again.
    view.mouseEnabled = false;
    const follow = (state: GameState, count: number) => this.follow(state, count);
    this.game = new GameRun(this.round, follow, () => GoodsFlyMore.curLayer !== null);
  }

  private start(): void {
    if (this.options.left() > 0) this.play();
    else this.refuse();
  }

  private refuse(): void {
    say(this.window.text('noenough'));
  }

  private play(): void {
    const { view } = this.round;
    // The screen's corner in sp_game's own coordinates, so that the view covers the whole stage
    // wherever the page stands.
    const { x, y } = this.ui.sp_game.globalToLocal({ x: 0, y: 0 });
    this.ui.sp_game.addChild(view).pos(x, y).scale(1, 1).size(stage.width, stage.height);
    view.mouseEnabled = true;
    this.game.begin();
  }

  private follow(state: GameState, count: number): void {
    const isIdle = state === 'idle';
    this.count.update(state, count);
    this.window.showTabs(isIdle);
    if (state === 'over') this.after(MUSIC_AFTER, () => this.playMusic());
    // A deleted page builds no further round, even if ending the run in dispose reports idle.
    if (isIdle && !this.isdelete) this.prepare();
  }

  /**
   * The run is finished at once but ended only in leave, when the player has answered.
   */
  private finish(score: number): void {
    this.game.finish();
    const { window, options } = this;
    const answer = (again: boolean) => this.leave(score, again);
    if (options.result) {
      options.result(score, answer);
      return;
    }
    const text = options.says?.(score) ?? window.text('scoreTips', HtmlText.font(score, INK.score));
    const buttons = [window.text('onegame'), window.text('exitxt')];
    // `chosen` is compared with PLAY_AGAIN, the index of the first button, so the order of
    // `buttons` matters.
    UIOpen.ConfirmShow?.(text, this, (chosen) => answer(chosen === PLAY_AGAIN), false, 'center', '', buttons);
  }

  /** The answer to the report comes later: the game just played still counts as one of those left. */
  private leave(score: number, again: boolean): void {
    // Read before the report goes out, so that the game is subtracted once. With one left this
    // gives 0, and a wish to play again is refused.
    const left = this.options.left() - 1;
    this.options.report(score);
    this.game.end();
    if (!again) return;
    if (left > 0) this.play();
    else this.refuse();
  }
}
