/*
 * Shows the score of a game with the candy it earns, and tells the caller whether the player wants
 * to go on. The buttons only note the choice and close the window; the answer goes out on
 * disposal, so a window closed in another way answers as well, with false.
 */
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { candiesFor } from './candies';
import { MoleResultUI } from './moles.ui';

const CANDY = '111_3008707';
const CELL = { w: 130, h: 130, center: true };

/** The score, and the candy that it is worth. */
export class MoleResult extends UILayer<MoleResultUI> {
  private again = false;

  private constructor(
    private readonly score: number,
    private readonly answer: (again: boolean) => void,
  ) {
    super(MoleResultUI);
  }

  static create(score: number, answer: (again: boolean) => void): void {
    new MoleResult(score, answer).open();
  }

  override init(): void {
    super.init();
    const { ui, score } = this;
    const text = (key: 'molescore' | 'molegift' | 'onemore' | 'leave') => Lang.v('act2306', key);
    ui.lb_score.text = text('molescore');
    ui.font_num.value = String(score);
    ui.lb_gift.text = text('molegift');
    ui.btn_no.label = text('onemore');
    ui.btn_yes.label = text('leave');
    // With "100_2000|50" a score of 120 earns 3 candies (2.4 rounded up), and a score of 0 still
    // earns the lower bound, 2.
    GoodsItemMng.CreateAndUpdate(ui.spt_good, `${CANDY}_${candiesFor(score)}`, CELL);
    // btn_no asks for another game; btn_yes is the one that leaves.
    UIHelp.AddClick(ui.btn_no, this, () => this.choose(true), [], true);
    UIHelp.AddClick(ui.btn_yes, this, () => this.choose(false), [], true);
  }

  private choose(again: boolean): void {
    // Must be set before closing, since dispose passes it on.
    this.again = again;
    this.close();
  }

  /** However it closes, the game is reported. */
  override dispose(): void {
    super.dispose();
    this.answer(this.again);
  }
}
