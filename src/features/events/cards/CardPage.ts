/*
 * Shows the board of herb cards with the rewards for its rows, its columns and the whole of it,
 * and sells draws of one or five cards. The page keeps its views for its whole life; draw brings
 * them in line with the store. Touches only send requests or open another layer. After a draw the
 * changed cards first play their effect, and then DrawnCards shows what came, unless the player
 * has chosen to skip that.
 */
import { ask } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { PageView } from '../../../kits/events/PageView';
import { priceText } from '../../../kits/kinds/kit/DrawBar';
import { DrawButtons } from '../../../kits/kinds/kit/DrawButtons';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { goodsIcon } from '../../../ui/widgets/goodsTexts';
import { RewardTip } from '../../../ui/widgets/RewardTip';
import { idsOf, textOf } from '../../../ui/widgets/rows';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { BigChoice } from './BigChoice';
import {
  BIG,
  CARDS,
  COPIES,
  copiesOf,
  hasAll,
  hasTokens,
  isBigTaken,
  paymentFor,
  SETS,
  type SetState,
  setState,
} from './board';
import { CardPageUI, HerbCardUI, SetRewardUI } from './cards.ui';
import { DrawnCards } from './DrawnCards';
import { PBact230316 as store } from './PBact230316';

const ACROSS = 3;
const PITCH = 176;
const MANY = 5;
const GLOW = 4_001_081;
/**
 * The time serves twice: for the effect on a card, and as the wait in showDrawn before the drawn
 * cards cover the board.
 */
const ARRIVAL = { effect: 4_001_082, ms: 900 };

class HerbCard extends HerbCardUI {
  /**
   * The copies at the last update; null before the first, so that opening the page doesn't play an
   * arrival for copies the player already had.
   */
  private known: number | null = null;
  private glow: EffectSprite | null = null;
  private arrival: EffectSprite | null = null;

  constructor(
    private readonly id: number,
    private readonly art: (name: string) => string,
  ) {
    super();
    UIHelp.AddClick(this.btn_click, this, this.touch, [], true);
  }

  update(): void {
    const copies = copiesOf(this.id);
    // Below zero the card gets the common picture, from zero on its own. So a card with 0 copies
    // keeps its face but has neither number nor red dot.
    this.img_icon.skin = this.art(copies < 0 ? 'thing_herb_0_168x168.png' : `pic${this.id}.png`);
    this.lb_num.text = copies > 0 ? String(copies) : '';
    this.img_red.visible = copies > 0;
    // Going from -1 to 1 or from 2 to 3 is an arrival; from -1 to 0 or from 3 to 0 is none. The
    // old count must be compared before the next line overwrites it.
    if (this.known !== null && copies > Math.max(0, this.known)) this.arrive();
    this.known = copies;
    this.shine();
  }

  /** A new copy has come. */
  private arrive(): void {
    // More copies during the effect don't start a second one.
    if (this.arrival) return;
    const { effect, ms } = ARRIVAL;
    const complete = () => {
      this.arrival = null;
      // The effect can outlast the card, and a destroyed card must not get a new glow.
      if (!this.destroyed) this.shine();
    };
    this.arrival = EffectMng.addEffect(effect, this.sp_glow, { time: ms, complete });
  }

  private shine(): void {
    // The glow waits until the arrival is over, since both play in sp_glow; complete calls this
    // again to light it.
    const shines = copiesOf(this.id) > 0 && !this.arrival;
    // Each update comes through here. Without this return a glow already burning would be taken
    // away and started afresh.
    if (shines === (this.glow !== null)) return;
    EffectMng.removeEffect(this.glow);
    this.glow = shines ? EffectMng.addEffect(GLOW, this.sp_glow, { loop: true }) : null;
  }

  private touch(): void {
    // The request names COPIES and not this card, so touching any card with copies asks for the
    // same thing. A card without copies shows its reward instead.
    if (copiesOf(this.id) > 0) store.getExtReward(COPIES);
    else RewardTip.create(textOf(CARDS, this.id, 'reward'));
  }
}

/** What a row or a column of the board brings, or all of it. */
class SetReward extends SetRewardUI {
  private readonly cell = GoodsItem.of(this.box_cell);
  private state: SetState = 'open';

  constructor(private readonly claim: () => void) {
    super();
    // The state is checked at the touch, so a claim goes out only for a set that is ready.
    UIHelp.AddClick(this.btn_click, this, () => this.state === 'ready' && this.claim(), [], true);
  }

  show(reward: string, state: SetState): void {
    this.state = state;
    this.cell.UpdateByStr(reward);
    this.cell.showEff_Klq(state === 'ready');
    this.cell.showEff_Ylq(state === 'taken');
    this.btn_click.visible = this.img_red.visible = state === 'ready';
  }
}

/** Nine cards, three to a row. Rows, columns and the whole board bring something. */
export class CardPage extends PageView<CardPageUI> {
  private cards: readonly HerbCard[] = [];
  private sets: ReadonlyMap<number, SetReward> = new Map();
  private big!: SetReward;
  private buttons!: DrawButtons;
  private drawn: DrawnCards | null = null;

  constructor() {
    super(CardPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    this.cards = idsOf(CARDS).map((id, index) => {
      const card = ui.sp_board.addChild(new HerbCard(id, (name) => window.art(name)));
      // Index 4 lands in column 1 of row 1, at 176, 176. The order of the table's ids therefore
      // decides the places.
      card.pos((index % ACROSS) * PITCH, Math.floor(index / ACROSS) * PITCH);
      return card;
    });
    // Kept by id, so that draw can pair each reward with its row in the table.
    this.sets = new Map(idsOf(SETS).map((id, index) => [id, this.addSet(id, index)]));
    this.big = ui.sp_big.addChild(new SetReward(() => store.getExtReward(BIG)));
    this.buttons = ui.sp_draws.addChild(new DrawButtons((isMany) => this.press(isMany ? MANY : 1), store));
    UIHelp.AddClick(ui.btn_choose, this, this.chooseBig, [], true);
    this.hear(2641, () => this.showDrawn());
  }

  override dispose(): void {
    // The drawn cards hang in a layer of the stage and not in this page, so they wouldn't go with
    // it.
    this.drawn?.destroy();
    super.dispose();
  }

  /** The first three stand at the ends of the rows, the others below the columns. */
  private addSet(id: number, index: number): SetReward {
    const { sp_rows, sp_columns } = this.ui;
    const isRow = index < ACROSS;
    const set = (isRow ? sp_rows : sp_columns).addChild(new SetReward(() => store.getExtReward(id)));
    // Index 2 stands at y 352 beside the third row, index 4 at x 176 below the second column.
    return isRow ? set.pos(0, index * PITCH) : set.pos((index - ACROSS) * PITCH, 0);
  }

  draw(): void {
    for (const card of this.cards) card.update();
    for (const [id, set] of this.sets) set.show(textOf(SETS, id, 'extrarew'), setState(id));
    this.showBig();
    this.buttons.show(this.buttonFor(1), this.buttonFor(MANY));
  }

  private showBig(): void {
    const { ui, window } = this;
    const reward = store.info?.superReward ?? '';
    const isTaken = isBigTaken();
    // A full board is ready only until its prize is taken.
    const isReady = hasAll() && !isTaken;
    ui.img_none.visible = !reward;
    this.big.visible = Boolean(reward);
    if (reward) this.big.show(reward, isTaken ? 'taken' : isReady ? 'ready' : 'open');
    // The prize can be changed while cards are missing. Once the board is full a chosen prize is
    // fixed, but a player who hasn't chosen yet still gets the button, and the red dot below
    // points to it.
    ui.btn_choose.visible = !reward || !hasAll();
    ui.btn_choose.label = window.text(reward ? 'change' : 'choose');
    ui.img_red.visible = !reward && isReady;
    ui.lb_need.text = ui.btn_choose.visible ? window.text('need') : '';
  }

  private buttonFor(count: number) {
    const { item, isEnough } = paymentFor(count);
    return { text: priceText(this.window.text('draw', count), item, isEnough), isRed: hasTokens(count) };
  }

  // ---- what the player does ----

  private chooseBig(): void {
    BigChoice.create();
  }

  /**
   * With enough tokens the draw starts at once. If all are missing, ingots pay for everything
   * without a question; if only some are, the player is asked first. For five cards with two
   * missing, the question names 2 and the ingots for them.
   */
  private press(count: number): void {
    const { item, missing, ingots } = paymentFor(count);
    const draw = () => this.window.once(() => store.reqChouCard(count));
    const buy = () => {
      // No draw is requested unless the ingots suffice.
      if (TipHelp.goldEnoughOrPopPay(ingots)) draw();
    };
    if (missing === 0) draw();
    else if (missing === count) buy();
    else {
      const icon = goodsIcon(item, 60);
      const price = UIHelp.resContent(`[${AttrId.YuanBao}]${ingots}`);
      const text = GameUtil.format(Lang.v('cangjingge', 'tip_5'), icon, price, `${icon}${missing}`);
      ask(null, text, () => buy());
    }
  }

  private showDrawn(): void {
    // Taken now and not after the wait: another draw in between would replace store.drawn.
    const cards = store.drawn;
    if (store.skipsShow || cards.length === 0) return;
    this.after(ARRIVAL.ms, () => {
      // Cards of an earlier draw may still be open; they make room for the new ones.
      this.drawn?.destroy();
      this.drawn = new DrawnCards(cards, (name) => this.window.art(name));
    });
  }
}
