/*
 * Runs a quiz in which the player answers by standing on one of two sides when the time is up.
 * `begin` starts a wait, `updateTime` counts it down and asks for a question, and at the deadline
 * it sends the side. The verdict then stops the clock, and closing it leads to the next wait or,
 * after the last question, to a fresh request for the state. The stage of the game lives in the
 * store as `lesson`, while the wait and the chosen side belong to the page and are lost with it.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { ServerTime } from '../../../core/time/ServerTime';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { PageView } from '../../../kits/events/PageView';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { LessonPageUI } from './LessonPage.ui';
import { facesOf, gamesLeft, needed, pause, Side, sentenceOf, sideOf } from './lessons';
import { Lesson, PBact230901 as store } from './PBact230901';
import { Verdict } from './Verdict';

const CELEBRATION = 4_001_126;
/** The way across, in milliseconds. */
const CROSSING = 800;
/** Ways of the model: the player looks to the middle, or runs there. */
const LOOKS = { [Side.left]: 1, [Side.right]: 7 };
const RUNS = { [Side.left]: 6, [Side.right]: 2 };
/**
 * The position repeats that of `img_face` in the layout, and `showFace` returns the picture to it
 * before every flight, so change both together. The times are in milliseconds.
 */
const FACE = { x: -36, y: -370, drifts: 1000, fades: 500 };
const CHOSEN = 'res/common/button/vq_mainbtn_04.png';
const OTHER = 'res/common/button/vq_mainbtn_02.png';
const GREEN = '#8fd29b';
/** The last seconds before the first question say "begin". */
const BEGIN = 2;

/** The pupil stands on the left when a sentence is right. The side on which he stands at the end counts. */
export class LessonPage extends PageView<LessonPageUI> {
  /**
   * Set in `createNode`; `choose` relies on it.
   */
  private pupil!: ActionUnit;
  private side = Side.left;
  /** Seconds until the next question; nothing while none is on its way. */
  private wait: number | null = null;
  /** From the answer until its verdict has closed the clock rests. */
  private isJudged = false;

  constructor() {
    super(LessonPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    this.setRoom(ui.img_stage, 'library_3');
    this.pupil = UIHelp.getActionUnitNoShadow(null, ui.sp_model, 0, 0, XiakeHelp.getRoleModelID(), 1.2);
    this.pupil.setWay(LOOKS[this.side]);
    ui.lb_name.text = PBrole.getName();
    ui.lb_name.color = GameColor.getColorScene(XiakeHelp.getRolePinz());
    UIHelp.AddClick(ui.btn_left, this, this.choose, [Side.left]);
    UIHelp.AddClick(ui.btn_right, this, this.choose, [Side.right]);
    UIHelp.AddClick(ui.btn_game, this, this.begin, [], true);
    // Who has left between two questions goes on when he wants to.
    if (store.lesson !== Lesson.answering) store.lesson = Lesson.none;
    this.hear(4431, () => this.meet());
    // `judge` reads `isRight` and `lesson`, which the store sets from the same message, so the
    // store has to have handled it first.
    this.hear(4433, () => this.judge());
  }

  /** The server tells whether a question is open. */
  override askServer(): void {
    store.ask();
  }

  /** A new answer of the server: a game goes on with its question, or there is none. */
  private meet(): void {
    this.wait = null;
    this.isJudged = false;
  }

  private begin(): void {
    if (gamesLeft() <= 0) {
      say(this.window.text('noenough'));
      return;
    }
    // The stage is set before drawing, since `draw` hides the start plaque and `bigNumber` shows
    // its count only by this value.
    store.lesson = Lesson.begins;
    this.wait = pause();
    this.draw();
  }

  // ---- the clock ----

  override updateTime(): void {
    if (!this.scene || this.isJudged) return;
    // A running wait keeps the other two branches from being reached. With a wait of 3, three
    // calls bring it to 0 and the fourth sends the request; an empty wait goes straight on.
    if (this.wait !== null && this.wait > 0) this.wait--;
    else if (store.lesson === Lesson.begins || store.lesson === Lesson.goesOn) store.reqAsk();
    else if (store.lesson === Lesson.answering && this.secondsLeft() <= 0) this.answer();
    this.draw();
  }

  private secondsLeft(): number {
    // Without a question the deadline is 0, which gives 0 seconds. Both times are in seconds of
    // the server's clock: a deadline of 1000 at time 990 leaves 10, and a passed one never shows a
    // negative number.
    const { endTime = 0 } = store.info?.question ?? {};
    return Math.max(0, endTime - ServerTime.GetServerTimeSec());
  }

  private answer(): void {
    // Set before the request goes out, so that the next call of `updateTime` can't send a second
    // answer while this one is on its way.
    this.isJudged = true;
    store.reqChose(this.side);
  }

  // ---- what it shows ----

  draw(): void {
    const { ui, window } = this;
    const { lesson, count, info } = store;
    // The last question stays on the card while its verdict is shown and during the wait for the
    // next one; only before a game and during its opening count is it hidden.
    const question = lesson === Lesson.none || lesson === Lesson.begins ? undefined : info?.question;
    ui.sp_start.visible = lesson === Lesson.none;
    ui.btn_game.gray = gamesLeft() <= 0;
    ui.lb_games.html = window.text('lb_num') + HtmlText.font(gamesLeft(), GREEN);
    ui.lb_no.text = question ? window.text('title_code', question.NO) : '';
    ui.lb_text.text = question ? sentenceOf(question.id) : window.text('state_0');
    ui.lb_count.text = window.text('askTip', needed(), count, needed());
    ui.lb_time.html = this.clock();
    ui.lb_big.text = this.bigNumber();
    // Before the lesson the next step is to begin it.
    const chosen = lesson === Lesson.none ? OTHER : CHOSEN;
    ui.btn_left.skin = this.side === Side.left ? chosen : OTHER;
    ui.btn_right.skin = this.side === Side.right ? chosen : OTHER;
  }

  private clock(): string {
    const { lesson } = store;
    if (lesson === Lesson.answering) return this.window.text('cd_2', this.secondsLeft());
    if (lesson === Lesson.begins) return this.window.text('cd_1', this.wait ?? 0);
    return lesson === Lesson.goesOn && this.wait !== null ? this.window.text('cd_3', this.wait) : '';
  }

  private bigNumber(): string {
    if (store.lesson !== Lesson.begins || this.wait === null) return '';
    // With a wait of 5 the screen shows 3, then 2 and 1, and from a wait of 2 downwards the word
    // for "begin".
    return this.wait > BEGIN ? String(this.wait - BEGIN) : this.window.text('begin');
  }

  // ---- sides ----

  private choose(side: Side): void {
    // A second touch on the same side would otherwise start the run again on the spot.
    if (side === this.side) return;
    // The side changes at once, not on arrival: an answer sent while the pupil is still running
    // already counts the new side.
    this.side = side;
    const { sp_pupil, sp_left, sp_right } = this.ui;
    this.pupil.setAction(ActionName.run);
    this.pupil.setWay(RUNS[side]);
    // Looks at `this.side` and not at the argument, so the pupil turns the right way even if
    // another side was chosen in the meantime.
    const arrive = () => {
      this.pupil.setAction(ActionName.stand);
      this.pupil.setWay(LOOKS[this.side]);
    };
    tweens.to(sp_pupil, { x: side === Side.left ? sp_left.x : sp_right.x }, CROSSING, null, arrive, 0, true);
    this.draw();
  }

  private judge(): void {
    const { isRight, lesson, info } = store;
    if (lesson === Lesson.goesOn) {
      const { sp_left, sp_right } = this.ui;
      // The side that was right for the question just answered; `info` still holds it, as it is
      // replaced only when the next one arrives.
      const place = sideOf(info?.question?.id ?? 0) === Side.left ? sp_left : sp_right;
      if (isRight) EffectMng.addEffect(CELEBRATION, place);
      this.showFace(facesOf(isRight));
    }
    // Opened after every answer, also the last. The clock stays stopped until the callback runs.
    Verdict.create(isRight, () => this.goOn());
  }

  private goOn(): void {
    this.isJudged = false;
    // After the last question the store has to leave `over`: the answer to `ask` sets it back to
    // `none` if no question is open, and the start plaque appears again.
    if (store.lesson === Lesson.over) store.ask();
    else this.wait = pause();
  }

  private showFace(faces: readonly string[]): void {
    const { img_face } = this.ui;
    img_face.skin = `res/chatface/${GameUtil.oneOf(faces)}.png`;
    img_face.visible = true;
    // The flight before this one left the picture at alpha 0.1 and 14 away from its place, so both
    // are reset.
    img_face.alpha = 1;
    img_face.pos(FACE.x, FACE.y);
    const hide = () => {
      img_face.visible = false;
    };
    // Starts only when the drift has ended, so the face is gone after 1000 + 500 milliseconds.
    const fade = () => tweens.to(img_face, { alpha: 0.1 }, FACE.fades, null, hide);
    tweens.to(img_face, { x: FACE.x + 14, y: FACE.y - 14 }, FACE.drifts, null, fade);
  }
}
