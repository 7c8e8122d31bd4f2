/*
 * Runs the view of the palace exam from the waiting time through the questions to the settlement.
 * PBdati holds the state; numbered events tell the view to read it again, and a timer of one
 * second moves the clock and the people in the courtyard. The view keeps only what it must compare
 * or hold steady between two draws: the question shown, the order of its options and the lives
 * last seen. Once maxSettle is set, drawing stops, and the result popup closes this view when it
 * goes.
 */
import { ask, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { PALACE, PBdati, QuizState } from '../../../state/quiz/PBdati';
import { tellRules } from '../../../ui/widgets/tellRules';
import { Courtyard } from './Courtyard';
import { DaTiHelp } from './DaTiHelp';
import { DaTiMaxUI, TIME_BAR } from './DaTiMax.ui';
import { DaTiMaxEnd } from './DaTiMaxEnd';
import { DaTiMaxItem } from './DaTiMaxItem';

/** Rows of table `palaceconst`. */
const ANSWER_TIME = 5;
const QUESTIONS = 11;
const RULES = 22;
const GREEN = '#0b8940';
const GOLD = '#a05a32';

const text = textsOf('dati');

/** The weekly final of the quiz: questions with several options, and a prize for those who are left. */
export class DaTiMax extends UILayer<DaTiMaxUI> {
  /**
   * The question on screen, 0 before the first. Comparing it with PBdati.titleId tells a new
   * question from a mere redraw.
   */
  private titleId = 0;
  /**
   * The lives at the last draw, kept so that a loss can be noticed when the next news comes.
   */
  private maxLife = 0;
  /**
   * Kept in the shuffled order, so that the options don't change places each time the rows are
   * drawn.
   */
  private options: readonly number[] = [];
  private courtyard!: Courtyard;

  static create(): void {
    if (!UILayerMng.gInst().checkExist('DaTiMax')) new DaTiMax(DaTiMaxUI).open();
  }

  /** The questions don't wait. */
  override get holdsNews(): boolean {
    return true;
  }

  override init(): void {
    super.init();
    // The state is asked for again, but not after the settlement, when nothing more is to be
    // drawn.
    this.hear(1001, () => !PBdati.maxSettle && PBdati.reqDati());
    this.hear(5101, ({ type }) => {
      if (type === PALACE) this.display();
      else this.hasEnded();
    });
    this.hear(5110, () => {
      // This must be compared before display runs, for showFacts overwrites the remembered lives.
      // With 3 remembered and 2 in PBdati the player is told; after the redraw both are 2.
      const isLost = PBdati.state === QuizState.answering && PBdati.maxLife < this.maxLife;
      if (isLost) say(text('max_tip_up'));
      this.display();
    });
    this.hear(5111, () => this.showOptions());
    this.hear(5113, () => this.showEnd());
    // The courtyard has to exist before the first display, which updates it.
    this.courtyard = new Courtyard(this.ui.sp_player);
    tellRules(this.ui.btn_sm, RULES);
    // After a settlement display returns at once, so the people are placed here on their own
    // account.
    this.courtyard.update(PBdati.roleList);
    this.display();
    this.every(1000, () => {
      this.courtyard.stroll();
      this.showClock();
    });
  }

  /** One touch on "back" doesn't cost the exam. */
  override close(): void {
    // Before the questions start and after the settlement there is nothing to lose, so the view
    // closes without asking.
    if (PBdati.maxSettle || !this.ui.box_yes.visible) {
      super.close();
      return;
    }
    ask(this, text('max_leave'), () => super.close());
  }

  protected override missed(): void {
    PBdati.reqClose();
  }

  /**
   * The server is told on the way out however the view was closed, also when hasEnded goes past
   * the question in close.
   */
  override dispose(): void {
    PBdati.reqClose();
    super.dispose();
  }

  /** While the line was broken: what the server lets the player into now is another quiz. */
  private hasEnded(): void {
    say(text('max_end'));
    super.close();
  }

  /** After the settlement the view stands still. */
  private display(): void {
    const { ui } = this;
    const { state, titleId, maxSettle, maxGoldNum } = PBdati;
    if (maxSettle) return;
    const isOn = state >= QuizState.answering;
    ui.box_no.visible = !isOn;
    ui.box_yes.visible = isOn;
    ui.img_exp.visible = state === QuizState.answering;
    ui.lb_title_next.visible = state >= QuizState.revealed;
    ui.lb_no_res.text = GameUtil.numberShow(maxGoldNum);
    if (isOn) this.showFacts();
    // Options are drawn up and shuffled just once for each question. The people react only on a
    // redraw of a question already shown, not on the one that brings it in.
    if (isOn && titleId !== this.titleId) {
      this.titleId = titleId;
      this.options = DaTiHelp.getTitleOptionList(titleId);
      ui.lb_title_msg.text = TableMng.v_s('palacetest', titleId, 'question');
    } else if (state >= QuizState.revealed) this.courtyard.react();
    this.courtyard.update(PBdati.roleList);
    this.showOptions();
    this.showClock();
  }

  private showFacts(): void {
    const { ui } = this;
    const { sort, maxGoldNum, maxRemain, maxLife, maxKeyNum, maxUseTime } = PBdati;
    const all = TableMng.v_s('palaceconst', QUESTIONS, 'args');
    this.maxLife = maxLife;
    ui.lb_title_num.html = text('max_title_num', HtmlText.font(sort, GREEN), all);
    ui.lb_res_num.html = text('max_res_num', HtmlText.font(GameUtil.numberShow(maxGoldNum), GOLD));
    ui.lb_role_num.html = text('max_role_num', HtmlText.font(maxRemain, GREEN));
    ui.lb_up_num.html = text('max_up_num', HtmlText.font(maxLife, GREEN));
    ui.lb_yes_num.html = text('max_yes_num', HtmlText.font(maxKeyNum, GOLD));
    ui.lb_time_num.html = text('max_time_num', maxUseTime);
  }

  private showOptions(): void {
    // The mark is worked out for each row here, but DaTiMaxItem shows it only from the revealed
    // state on.
    const right = TableMng.v_n('palacetest', this.titleId, 'trueKey');
    const rows = this.options.map((key) => ({ key, isRight: key === right }));
    UIHelp.fillList(this.ui.sp_item, DaTiMaxItem, rows);
  }

  private showClock(): void {
    const { ui } = this;
    const { state, cdTime, maxSettle } = PBdati;
    if (maxSettle) return;
    // A deadline already past counts as 0, so neither the bar nor the text goes negative.
    const left = Math.max(0, cdTime - ServerTime.GetServerTimeSec());
    ui.lb_no_time.text = text('time_1', ServerTime.distServerTimeStr(cdTime));
    // The bar is the share of the answering time still left. If the table allowed 10 seconds and 4
    // were left, it would be 621 * 4 / 10 = 248.4 wide; at 0 it stays 1 wide.
    ui.pl_title_cd.width = Math.max(1, (TIME_BAR * left) / TableMng.v_n('palaceconst', ANSWER_TIME, 'args'));
    ui.lb_title_cd.text = text('max_time_sec', left);
    ui.lb_title_next.text = state === QuizState.over ? text('max_end') : text('max_next', left);
  }

  private showEnd(): void {
    // A missing settlement counts as 0 finished questions. The player is through when the count
    // reaches the number in the table.
    const isThrough = (PBdati.maxSettle?.finish ?? 0) >= TableMng.v_n('palaceconst', QUESTIONS, 'args');
    say(text(isThrough ? 'max_tip_end' : 'max_end'));
    // The message gets a second before the result opens. Closing the result calls close here,
    // which asks nothing because maxSettle is set.
    this.after(1000, () => DaTiMaxEnd.create(() => this.close()));
  }
}
