import { UISound } from '../../../../core/host/UISound';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { UILayer } from '../../../../ui/framework/UILayer';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { GameResultUI } from './GameResult.ui';

export interface Result {
  readonly isWon: boolean;
  readonly text: string;
  readonly rewards: string;
  /** The next level, or the same once more. */
  readonly goOn?: () => void;
  readonly leave: () => void;
}

const CELLS = { w: 105, h: 105, spaceX: 20, center: true };

/** Victory or defeat. Whoever leaves here leaves the game. */
export class GameResult extends UILayer<GameResultUI> {
  override uihideIgnore = true;
  override clickBlankUnClose = true;

  private constructor(private readonly result: Result) {
    super(GameResultUI);
  }

  static create(result: Result): void {
    new GameResult(result).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const { isWon, text, rewards, goOn, leave } = this.result;
    UISound.playUISound(isWon ? UISound.zdsl_13 : UISound.zdsb_12);
    ui.lb_title.text = Lang.v('ydgame', isWon ? 'won' : 'lost');
    ui.lb_text.text = text;
    ui.lb_st.text = isWon && !rewards ? Lang.v('ydgame', 'nothing') : '';
    if (rewards) GoodsItemMng.CreateAndUpdate(ui.spr_item, rewards, CELLS);
    ui.btnNextwar.label = Lang.v('ydgame', isWon ? 'next' : 'again');
    ui.btnNextwar.visible = goOn !== undefined;
    ui.btn_leave.label = Lang.v('ydgame', 'leave');
    const answer = (call?: () => void) => {
      this.close();
      call?.();
    };
    UIHelp.AddClick(ui.btnNextwar, this, answer, [goOn], true);
    UIHelp.AddClick(ui.btn_leave, this, answer, [leave], true);
  }
}
