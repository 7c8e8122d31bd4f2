/*
 * Leads the player from a start page through the rows of a question table, one at a time, and
 * posts all answers at the end. The index picks the row, whose texts, type and limit are read anew
 * at each use, and the choices are stored under the same index. A click on an option rewrites the
 * stored choices and refills the list. The next button moves on only when the current question is
 * answered, and there is no way back.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { PBrole } from '../../../../core/data/PBrole';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { VexHttp } from '../../../../core/net/VexHttp';
import { GameUtil } from '../../../../core/text/GameUtil';
import { textsOf } from '../../../../core/text/textsOf';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { PBroleSys } from '../../../../login/PBroleSys';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { YoujiangItem } from './YoujiangItem';
import { YoujiangWendaOver } from './YoujiangWendaOver';
import { YoujiangwendaUI } from './Youjiangwenda.ui';

const REWARD = 762;
const BAR_WIDTH = 625;

enum QuestionType {
  one = 1,
  /** So many answers at most. */
  some = 2,
  any = 3,
}

const text = textsOf('youjiangwenda');

/** Questions to the player, with a reward for the answers. */
export class Youjiangwenda extends view(YoujiangwendaUI) {
  private readonly questions = TableMng.getTB('youjiangwd').aIds;
  /**
   * Place in questions, counted from 0.
   */
  private index = 0;
  /** The chosen options of each question. */
  private readonly answers: (readonly number[])[] = [];

  override init(): void {
    super.init();
    const { ui } = this;
    ui.lb_title.text = GameUtil.format(text('titleName'), PBrole.getName());
    ui.lb_start.html = UIHelp.GetNumSpace(4) + text('startSm');
    GoodsItemMng.CreateAndUpdate(ui.sp_reward, ConstHelp.getConstString(REWARD), { center: true });
    UIHelp.AddClick(ui.btn_start, this, this.start);
    UIHelp.AddClick(ui.btn_next, this, this.next);
  }

  private get question(): string {
    return this.questions[this.index] ?? '';
  }

  private get type(): QuestionType {
    return TableMng.v_n('youjiangwd', this.question, 'timulx');
  }

  private get limit(): number {
    return TableMng.v_n('youjiangwd', this.question, 'gouxuansl');
  }

  /**
   * Both boxes cover the same area, so one is hidden as the other appears. The first question is
   * filled in only here.
   */
  private start(): void {
    this.ui.box_start.visible = false;
    this.ui.box_answer.visible = true;
    this.showQuestion();
  }

  private showQuestion(): void {
    const { ui, index, questions } = this;
    ui.lb_bar.text = `${index}/${questions.length}`;
    // Counts the questions already done: of three, the first shows a width of 0 and the last 625 *
    // 2 / 3, about 417.
    ui.pn_bar.width = Math.min(BAR_WIDTH, (BAR_WIDTH * index) / questions.length);
    ui.btn_next.label = text(index === questions.length - 1 ? 'commit' : 'nextOne');
    ui.lb_question.text = TableMng.v_s('youjiangwd', this.question, 'timunr');
    this.showOptions();
  }

  private showOptions(): void {
    const texts = TableMng.v_s('youjiangwd', this.question, 'xuanxiangnr').split('_');
    const chosen = this.answers[this.index] ?? [];
    // What gets stored is the option's place in the split text, so "a_b_c" gives 0, 1 and 2.
    // Within this callback text is the option's own and hides the function of that name.
    const options = texts.map((text, option) => ({
      text,
      isChosen: chosen.includes(option),
      choose: () => this.choose(option),
    }));
    UIHelp.fillList(this.ui.list_option, YoujiangItem, options);
  }

  private choose(option: number): void {
    const { type, limit, index } = this;
    const chosen = this.answers[index] ?? [];
    // Comes before the limit check, so that a choice can still be taken back when no more are
    // allowed.
    if (chosen.includes(option)) {
      this.answers[index] = chosen.filter((other) => other !== option);
    } else if (type === QuestionType.some && chosen.length >= limit) {
      say(GameUtil.format(text('yetFull'), limit));
    } else {
      // With option 1 chosen, a click on 0 gives [0] for a single choice and [1, 0] for the other
      // types.
      this.answers[index] = type === QuestionType.one ? [option] : [...chosen, option];
    }
    // The rows hold a copy of isChosen, so a change shows only once they are filled again.
    this.showOptions();
  }

  private next(): void {
    const chosen = this.answers[this.index] ?? [];
    // A single choice holds one option at most, so its row needs a limit of 1. For the other types
    // one option is enough, and the limit is no minimum.
    const isAnswered = this.type === QuestionType.one ? chosen.length === this.limit : chosen.length > 0;
    if (!isAnswered) {
      say(text('select'));
      return;
    }
    if (this.index === this.questions.length - 1) {
      this.commit();
      return;
    }
    this.index++;
    this.showQuestion();
  }

  /** The answers count as given, whatever the server says. */
  private commit(): void {
    // Choices lie in the order of the clicks, so [1, 0] at the second question is sorted and
    // becomes { id: 2, indexs: [1, 2] }. The id is the question's place counted from 1, not its id
    // in the table.
    const answers = this.answers.map((chosen, index) => ({
      id: index + 1,
      indexs: [...chosen].sort((a, b) => a - b).map((option) => option + 1),
    }));
    const fields = {
      ...VexGlobal.getBaseReportInfo(),
      openid: VexGlobal.OPENID,
      rid: PBrole.getRid(),
      name: PBrole.getName(),
      time: String(ServerTime.GetServerTimeSec()),
      answer_list: JSON.stringify(answers),
    };
    // The reply is only logged; nothing below depends on it.
    VexHttp.Inst().sendPost(VexHttp.youjinagwj, fields, null, (reply: string) => console.log('youjiangwenda', reply));
    PBroleSys.showQuestion = false;
    this.close();
    YoujiangWendaOver.create();
  }
}
