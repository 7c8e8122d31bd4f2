/*
 * Shows how a round has ended and offers to go on or to leave. `init` fills the layer once from
 * the `Result`: sound, title, the figure of the victor, the text and either rewards or a note.
 * Both buttons run `answer`, which closes the layer and then calls what the caller handed over, so
 * this class knows nothing of levels. The end of a victory is also announced by an event from
 * `dispose`.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { TableMng } from '../../../../core/data/TableMng';
import { UISound } from '../../../../core/host/UISound';
import { Lang } from '../../../../core/text/Lang';
import { ease, stage, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { GameResultUI } from './GameResult.ui';

export interface Result {
  readonly isWon: boolean;
  readonly text: string;
  /** Stands in the place of rewards. */
  readonly note: string;
  readonly rewards: string;
  /** The model of the victor. */
  readonly victor: number;
  /** The next level, or the same once more. */
  readonly goOn?: () => void;
  readonly leave: () => void;
}

const TITLE = { won: 'res/fightresult/bg_sl.png', lost: 'res/fightresult/bg_sb.png' };
const SHINE = { behind: 400005201, before: 400005202 };
const FIGURE_SCALE = 1.08;
const GROWS = 1 / 1400;
const LOWER = 330;
const ALONE = 90;
const DESIGNED = 1600;
const CELLS = { w: 105, h: 105, spaceX: 20, center: true };

/** Victory or defeat. Whoever leaves here leaves the game. */
export class GameResult extends UILayer<GameResultUI> {
  override keepForBattle = true;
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
    const { isWon, text, note, rewards, goOn, leave } = this.result;
    UISound.playUISound(isWon ? UISound.zdsl_13 : UISound.zdsb_12);
    this.fitHeight();
    ui.imgResult.skin = isWon ? TITLE.won : TITLE.lost;
    // The tween starts from these values and ends at the size that the node has now, so the title
    // shrinks into its place.
    tweens.from(ui.imgResult, { scaleX: 1.5, scaleY: 1.5 }, 300, ease.backIn);
    if (isWon) this.showVictor();
    ui.lb_text.text = text;
    ui.lb_st.text = rewards ? '' : note;
    // A word alone stands in the middle of the paper.
    if (!rewards && !note) for (const node of [ui.lb_text, ui.img_line]) node.y += ALONE;
    if (rewards) GoodsItemMng.CreateAndUpdate(ui.spr_item, rewards, CELLS);
    ui.btnNextwar.label = Lang.v('ydgame', isWon ? 'next' : 'again');
    // Without a `goOn`, as when no further level follows, leaving is the one answer offered.
    ui.btnNextwar.visible = goOn !== undefined;
    ui.btn_leave.label = Lang.v('ydgame', 'leave');
    // The layer is told to close before the call, because `goOn` begins the next round and `leave`
    // ends the whole game.
    const answer = (call?: () => void) => {
      this.close();
      call?.();
    };
    UIHelp.AddClick(ui.btnNextwar, this, answer, [goOn], true);
    UIHelp.AddClick(ui.btn_leave, this, answer, [leave], true);
  }

  override dispose(): void {
    super.dispose();
    // Sent from here and not from `answer`, so that it also goes out when something else closes
    // the layer.
    if (this.result.isWon) EventMng.instance.event(EventMng.CloseBattleResultVictory);
  }

  /** On long screens the band keeps to the lower edge, and the victor above it grows. After a defeat nobody stands there. */
  private fitHeight(): void {
    const { box_all, sprTop, sprUnit } = this.ui;
    // On a stage of 1740, `more` is 140: the box moves down by 140, the title within it up by 70,
    // and the figure is scaled to 1 + 140 / 1400 = 1.1. On a stage lower than 1600 the signs turn
    // and the figure shrinks. After a defeat the title sits 330 lower, in the room that the
    // missing figure leaves.
    const more = stage.height - DESIGNED;
    box_all.y = more;
    sprTop.y += (this.result.isWon ? 0 : LOWER) - more / 2;
    sprUnit.scale(1 + more * GROWS, 1 + more * GROWS);
  }

  private showVictor(): void {
    const { ui } = this;
    const { victor } = this.result;
    EffectMng.addEffect(SHINE.behind, ui.sprResultBottom, { loop: true });
    EffectMng.addEffect(SHINE.before, ui.sprResultTop, { loop: true });
    // A victor without a line in the table stands at the offset 0.
    const y = TableMng.getLine('modelheight', victor)?.v_n('pic_offsety') ?? 0;
    SkeletonMng.addXiaKeZS(victor, ui.sprUnit, 0, y, FIGURE_SCALE);
    tweens.from(ui.sprUnit, { alpha: 0.1 }, 300);
  }
}
