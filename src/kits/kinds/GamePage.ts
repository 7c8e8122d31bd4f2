import { ask, say } from '../../core/data/registry/prompts';
import { SoundMng } from '../../core/host/SoundMng';
import { HtmlText } from '../../core/text/HtmlText';
import { ServerTime } from '../../core/time/ServerTime';
import { Image } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UIHelp } from '../../framework/UIHelp';
import { GoodsFlyMore } from '../../ui/prompts/GoodsFlyMore';
import { StepBar } from '../../ui/widgets/StepBar';
import { PageView } from '../events/PageView';
import { GameCount } from '../games/play/GameCount';
import { GameRun, type GameState } from '../games/play/GameRun';
import type { ShownGame } from '../games/play/ShownGame';
import { GamePageUI } from './GamePage.ui';
import type { Game } from './game';

const LENGTH = 680;
/** Their height; without them the cover reaches down to the page's edge. */
const CHESTS = 180;
const INK = { left: '#8fd29b', score: '#0b8940' };
/** The end of a game is heard first. */
const MUSIC_AFTER = 1200;

/** A cover on which the next game waits, the game itself, and its result. */
export class GamePage extends PageView<GamePageUI> {
  declare game: GameRun;
  private round!: ShownGame;
  private steps: StepBar | null = null;
  private readonly count = new GameCount();
  private readonly waiting = new Image();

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
      ui.img_frame.height += CHESTS;
      ui.sp_foot.y += CHESTS;
    }
    if (options.start) ui.btn_game.label = options.start;
    if (options.waits) this.waiting.skin = this.window.art(options.waits);
    ui.addChild(this.count);
    UIHelp.AddClick(ui.btn_game, this, this.start, [], true);
    this.prepare();
  }

  override resize(): void {
    super.resize();
    this.count.y = (this.ui.height - this.count.height) / 2;
    this.placeGame();
  }

  override draw(): void {
    this.steps?.update();
    const left = this.options.left();
    this.ui.btn_game.gray = left <= 0;
    this.ui.lb_num.html = this.window.text('shengyunum') + HtmlText.font(left, INK.left);
  }

  override order(): void {
    this.playMusic();
  }

  override hide(): void {
    this.endMusic();
  }

  override dispose(): void {
    super.dispose();
    this.game?.end();
    this.endMusic();
  }

  private playMusic(): void {
    const music = this.options.music?.();
    if (music) SoundMng.playBgMusic(music);
  }

  private endMusic(): void {
    if (this.options.music) SceneMng.gInst().SceneSoundStatus();
  }

  /** A new game waits behind the cover. */
  private prepare(): void {
    this.round = this.options.make(this.ui.pn_cover, (score) => this.finish(score));
    this.round.view.mouseEnabled = false;
    this.ui.pn_cover.addChild(this.waiting);
    this.placeGame();
    const follow = (state: GameState, count: number) => this.follow(state, count);
    this.game = new GameRun(this.round, follow, () => GoodsFlyMore.curLayer !== null);
  }

  /** Small on the cover, or on the whole screen. */
  private placeGame(): void {
    const { view, cover } = this.round;
    const { pn_cover, sp_game } = this.ui;
    if (view.parent !== pn_cover) {
      const { x, y } = sp_game.globalToLocal({ x: 0, y: 0 });
      view.pos(x, y).scale(1, 1);
      return;
    }
    const { width, height } = pn_cover;
    // A tall cover shows less of both sides, never what lies above the game.
    const scale = Math.max(width / cover.width, height / (cover.y + cover.height));
    const middle = cover.x + cover.width / 2;
    view.scale(scale, scale).pos(width / 2 - middle * scale, height - (cover.y + cover.height) * scale);
    this.waiting.size(cover.width * scale, cover.height * scale);
    this.waiting.pos((width - this.waiting.width) / 2, height - this.waiting.height);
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
    this.ui.sp_game.addChild(view).mouseEnabled = true;
    this.placeGame();
    this.game.begin();
  }

  private follow(state: GameState, count: number): void {
    const isIdle = state === 'idle';
    this.count.update(state, count);
    this.window.showTabs(isIdle);
    if (state === 'over') this.after(MUSIC_AFTER, () => this.playMusic());
    if (isIdle && !this.isdelete) this.prepare();
  }

  /** Told at once: who logs out over the result has his score, and so has he whose event ends meanwhile. */
  private finish(score: number): void {
    this.game.finish();
    const { window, options } = this;
    // The server's answer takes the game just played from those left. Who goes on after midnight has those of the new day.
    const today = ServerTime.GetServerTimeZero();
    const played = options.left() - 1;
    const left = () => (ServerTime.GetServerTimeZero() === today ? played : options.left());
    options.report(score);
    // Nothing is given for it any more, so nobody is congratulated.
    if (window.isOver) {
      this.game.end();
      return;
    }
    const answer = (again: boolean) => this.leave(left(), again);
    if (options.result) {
      options.result(score, answer);
      return;
    }
    const text = options.says?.(score) ?? window.text('scoreTips', HtmlText.font(score, INK.score));
    // The cross in the corner says no: it leaves.
    ask(
      this,
      text,
      () => answer(true),
      () => answer(false),
      [window.text('exitxt'), window.text('onegame')],
    );
  }

  private leave(left: number, again: boolean): void {
    this.game.end();
    if (!again) return;
    if (left > 0) this.play();
    else this.refuse();
  }
}
