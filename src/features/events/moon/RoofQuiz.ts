/*
 * Runs the page on which all players answer the same question at once. The store holds the quiz
 * and its phase; draw turns them into texts, a bar and a clock, and runs each second because the
 * time left changes without any message. Messages from the server do the rest: they open packets,
 * let answers fly across the screen and praise the first who was right. The walking crowd and the
 * flying comments have lives of their own, which dispose has to end.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { TextShield } from '../../../core/text/TextShield';
import { ServerTime } from '../../../core/time/ServerTime';
import { escapeHtml } from '../../../engine';
import { spareHeight } from '../../../framework/places/spareHeight';
import { UIHelp } from '../../../framework/UIHelp';
import { CrowdWalkArea } from '../../../kits/crowd/CrowdWalkArea';
import { MainCityCrowd } from '../../../kits/crowd/MainCityCrowd';
import { PageView } from '../../../kits/events/PageView';
import type { AnswerPeople, GC_5895, GC_5896 } from '../../../proto';
import { BarrageItem } from '../../../ui/prompts/BarrageItem';
import { BarragePanel } from '../../../ui/prompts/BarragePanel';
import { CommentBar } from '../../../ui/widgets/CommentBar';
import { setting } from '../../../ui/widgets/rows';
import { PBact230912 as store } from './PBact230912';
import { RoofQuizUI } from './quiz.ui';
import { RoofPacket } from './RoofPacket';

/**
 * The server's state number is used as a Phase directly, so the order of the members must not
 * change.
 */
enum Phase {
  closed,
  waiting,
  answering,
  over,
}

/**
 * The result that stands for a right answer; the store tests for the same value before it notes
 * the reward.
 */
const RIGHT = 0;
const SECOND = 1000;
const SORT_EVERY = 40;
const ROWS = 5;
const BAR = 617;
/** The part of the roof on which people walk. */
const ROOF = { left: 130, right: 770, top: 1050, bottom: 1335 };
const GREEN = '#27693c';

/**
 * Puts its text into HTML as it is, so it is given only texts of the game and numbers, never what
 * players wrote.
 */
const green = (text: string) => HtmlText.font(text, GREEN);
const wordsOf = (column: 'question' | 'answer', id: number) => TableMng.v_s('gq_question', id, column);

/** Under the full moon all players shout their answers to the same question. */
export class RoofQuiz extends PageView<RoofQuizUI> {
  private readonly road = new CrowdWalkArea();
  private crowd!: MainCityCrowd;
  private showsComments = true;

  constructor() {
    super(RoofQuizUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setRoom(ui.img_stage, 'terrace_2');
    BarragePanel.gInst().addToParent(ui.sp_comments, { rowNum: ROWS });
    UIHelp.AddClick(ui.btn_comments, this, this.switchComments, [], true);
    // The bar asks refuses when something is to be sent, and an empty string lets it pass. The
    // phase is therefore read at that moment and not when the page is built.
    new CommentBar(ui.txt_input, ui.btn_send, {
      send: (content) => store.askDatiResult(content),
      refuses: () => (this.phase === Phase.closed ? this.window.text('dati_tip10') : ''),
      empty: window.text('dati_tip7'),
    });
    this.gather();
    this.every(SECOND, () => this.draw());
    // enter looks at store.quiz, so the store has to have taken this message in before the page
    // hears it.
    this.hear(5894, () => this.enter());
    this.hear(5895, (answer) => this.judge(answer));
    this.hear(5896, (message) => this.shout(message));
    this.hear(5902, ({ people }) => this.praise(people));
  }

  override askServer(): void {
    store.askDatiEnter();
  }

  private get phase(): Phase {
    // Without a quiz, before the server has answered, the page counts as closed.
    return store.quiz?.state ?? Phase.closed;
  }

  private gather(): void {
    const { left, right, bottom } = ROOF;
    // A higher screen shows more of the roof.
    const top = ROOF.top - spareHeight(this.ui) / 2;
    const corner = (x: number, y: number) => ({ x, y });
    this.road.InitAreaByV([corner(left, bottom), corner(left, top), corner(right, bottom), corner(right, top)]);
    this.crowd = new MainCityCrowd(this.ui.sp_crowd);
    this.crowd.refresh(this.road);
    // People who walk change their depth all the time, so the order in which they are drawn is
    // renewed far more often than the texts.
    this.every(SORT_EVERY, () => this.crowd.sort(this.road));
  }

  /**
   * The crowd may not exist yet if the page goes before createNode has run. The comment panel is
   * one shared instance, so it is taken out before the page itself is disposed of.
   */
  override dispose(): void {
    this.crowd?.dispose();
    BarragePanel.gInst().removeSelf();
    super.dispose();
  }

  // ---- the question ----

  draw(): void {
    const { ui, phase } = this;
    const isAnswering = phase === Phase.answering;
    const { round = 0, people, stateTime = 0, lastId = 0 } = store.quiz ?? {};
    // stateTime is the end of the phase in seconds of server time. Once it has passed, the time
    // left stays at 0 until the next state arrives.
    const left = Math.max(0, stateTime - ServerTime.GetServerTimeSec());
    // While waiting, lastId tells a pause between questions from the wait for the first one, which
    // has no number to show yet.
    const isOpen = isAnswering || (phase === Phase.waiting && lastId > 0);
    ui.lb_no.text = isOpen ? `${round}/${setting('gq_const', 24)}` : '';
    ui.lb_first.html = isAnswering && people ? this.first(people) : '';
    ui.sp_time.visible = isAnswering;
    const whole = Number(setting('gq_const', 23));
    // The bar grows as time runs out: with 20 seconds in all and 5 left it is (1 - 5 / 20) * 617,
    // about 463 wide. More time left than the whole gives 0, and a whole of 0 is never divided by.
    ui.pn_bar.width = whole > 0 ? Math.max(0, 1 - left / whole) * BAR : 0;
    ui.lb_text.html = this.headline(left);
    ui.lb_time.html = this.clock(left);
  }

  private headline(left: number): string {
    // When it begins is known with the answer.
    if (!store.quiz) return '';
    // Past this point closed means that the server said so, not that its answer is still awaited.
    const { id, lastId } = store.quiz;
    if (this.phase === Phase.answering) return escapeHtml(wordsOf('question', id));
    if (this.phase === Phase.over) return this.window.text('dati_over');
    if (this.phase === Phase.closed) return green(this.window.text('dati_tip2')) + this.window.text('dati_tip3');
    // After a question the wait shows its answer, and clock counts down below. Before the first
    // question the countdown stands in the headline itself, so clock stays empty.
    if (lastId > 0) return this.window.text('dati_answer', escapeHtml(wordsOf('answer', lastId)));
    return this.window.text('dati_tip4', this.seconds(left));
  }

  private clock(left: number): string {
    const { window, phase } = this;
    if (phase === Phase.answering) return window.text('dati_tip6', left);
    if (phase !== Phase.waiting || !store.quiz?.lastId) return '';
    return window.text('dati_tip5', this.seconds(left));
  }

  private seconds(left: number): string {
    return green(left + this.window.text('dati_tip11'));
  }

  /**
   * A player's name is escaped before it goes into HTML, so that signs such as < show as text.
   */
  private first({ name, quality }: AnswerPeople): string {
    return this.window.text('dati_tip1', HtmlText.font(escapeHtml(name), GameColor.getColor(quality)));
  }

  // ---- what happens ----

  private enter(): void {
    this.crowd.refresh(this.road);
    if (!store.quiz?.isFirst) return;
    // Cleared before the packet opens, so one message gives one packet even if enter runs again on
    // the same quiz.
    store.quiz.isFirst = false;
    RoofPacket.create();
  }

  /**
   * A right answer opens a packet at once; a wrong one brings only a prompt, and the player may
   * send another.
   */
  private judge({ result }: GC_5895): void {
    if (result === RIGHT) RoofPacket.create();
    else say(this.window.text('dati_wrong'));
  }

  private shout({ people: { content } }: GC_5896): void {
    const line = TextShield.ShieldedFilter2(content);
    // A line of which the filter leaves nothing isn't played.
    if (line) BarragePanel.gInst().playBarrage([BarrageItem.comment(line)]);
  }

  private praise(people: AnswerPeople | undefined): void {
    // The message may come without anyone, and then there is nobody to praise.
    if (!people) return;
    const name = HtmlText.font(escapeHtml(people.name), GameColor.getColorScene(people.quality), 36);
    const line = GameUtil.format(this.window.text('dati_tip1'), name);
    BarragePanel.gInst().playBarrage([{ html: line, color: GREEN }]);
  }

  private switchComments(): void {
    this.showsComments = !this.showsComments;
    // Only hides the panel: lines go on being played meanwhile, so those still under way appear
    // when it is shown again.
    this.ui.sp_comments.visible = this.showsComments;
    this.ui.btn_comments.skin = `res/common/element/vq_danmu_0${this.showsComments ? 1 : 2}.png`;
  }
}
