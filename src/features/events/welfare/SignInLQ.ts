/*
 * Shows the long-term rewards on a row of cards that is dragged from side to side. init makes one
 * card for each entry of SignInHelp.getHistory and chooses which one stands in the middle; later
 * updates refill the same cards by index. A press keeps the place where it began, and the release
 * turns the distance into a step of one card.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { type PointerEvent, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBsignin } from './PBsignin';
import { type DaysReward, RewardState, SignInHelp } from './SignInHelp';
import { SignInLQItemUI, SignInLQUI } from './SignInLQ.ui';

/**
 * From the middle of one card to the middle of the next: a card of 500 and 70 between them.
 */
const PITCH = 570;
const SLIDE = 300;
const SHORTEST_DRAG = 30;
const CELL = { w: 100, h: 100, spaceX: 12, center: true };
/** Which card comes first into sight. */
const PREFERRED = [RewardState.canGet, RewardState.open, RewardState.received];

/** A reward for all days so far. */
class SignInLQItem extends SignInLQItemUI {
  setData({ id, tianshu, state, reward }: DaysReward): void {
    this.lb_day.text = GameUtil.format(Lang.v('signin', 'ri'), tianshu);
    this.img_word.skin = `res/activityfuli/signin/${TableMng.v_s('qdchangqi', id, 'wenzi')}.png`;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, reward, CELL);
    this.btn_lq.visible = state === RewardState.canGet;
    this.img_wdc.visible = state === RewardState.open;
    this.img_ylq.visible = state === RewardState.received;
  }
}

/** The rewards for all days since the role began, on cards that slide from side to side. */
export class SignInLQ extends view(SignInLQUI) {
  override uihideIgnore = true;
  private cards: readonly SignInLQItem[] = [];
  private current = 0;
  private pressedAt: number | null = null;

  override init(): void {
    super.init();
    const rewards = SignInHelp.getHistory();
    const states = rewards.map(({ state }) => state);
    // For the states received, open, open the preferred one is open, and its first index is 1.
    // With no rewards indexOf gives -1, which is raised to 0.
    this.current = Math.max(0, states.indexOf(PREFERRED.find((state) => states.includes(state)) ?? RewardState.open));
    this.cards = rewards.map((reward, index) => this.addCard(reward, index));
    this.ui.spr_cards.x = -this.current * PITCH;
    // addCard leaves a card without contents; they are set here. The index keeps fitting because
    // getHistory follows the order of the table rows.
    this.shows(() => {
      for (const [index, reward] of SignInHelp.getHistory().entries()) this.cards[index]?.setData(reward);
    });
  }

  private addCard(reward: DaysReward, index: number): SignInLQItem {
    const card = this.ui.spr_cards.addChild(new SignInLQItem());
    card.x = index * PITCH;
    // The claim names the row of qdchangqi, not its number of days, just as getHistory looks for
    // that row in receivedHistoryReward.
    UIHelp.AddClick(card.btn_lq, this, () => PBsignin.reqLeiJiReward(reward.id));
    card.img_bg.on('mousedown', this, ({ stageX }: PointerEvent) => {
      this.pressedAt = stageX;
    });
    // Leaving the card ends the drag too, since a release outside it would not be heard and
    // pressedAt would stay set.
    for (const end of ['mouseup', 'mouseout'] as const) card.img_bg.on(end, this, this.released);
    return card;
  }

  private released({ stageX }: PointerEvent): void {
    if (this.pressedAt === null) return;
    const distance = stageX - this.pressedAt;
    this.pressedAt = null;
    if (Math.abs(distance) < SHORTEST_DRAG) return;
    // A drag to the left has a negative distance and so goes to the next card: from 0, a distance
    // of -80 leads to 1. At either end the index stays where it is.
    this.current = Math.max(0, Math.min(this.current - Math.sign(distance), this.cards.length - 1));
    tweens.to(this.ui.spr_cards, { x: -this.current * PITCH }, SLIDE);
  }
}
