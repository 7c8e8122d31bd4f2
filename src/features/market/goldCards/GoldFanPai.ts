/*
 * Shows the card table and passes the player's taps to the store, which sends the requests. The
 * answers change the store, and draw renders the table from it. The answer to a turned card, 5292,
 * also opens GoldFPEff, which keeps a hold on the window until the player closes it. New cards set
 * refreshEff, and the next draw plays the shuffle, during which taps neither turn a card nor ask
 * for new ones.
 */
import { ask, askOnce, say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Uncheck } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { PageView } from '../../../kits/events/PageView';
import { PrizeGroups } from '../../../kits/kinds/kit/PrizeGroups';
import { LocalData } from '../../../login/LocalData';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { goodsIcon } from '../../../ui/widgets/goodsTexts';
import { StepBar } from '../../../ui/widgets/StepBar';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { chances, flipPrice, itemIn, presents, qualityOf, refreshPrice } from './cards';
import { GoldFanPaiCardUI, GoldFanPaiUI } from './GoldFanPai.ui';
import { GoldFPEff } from './GoldFPEff';
import { PBgoldfp as store } from './PBgoldfp';

const CARDS = 6;
const ACROSS = 3;
/** The near row is larger. */
const ROWS = [
  { x: 0, pitch: 238, scale: 1 },
  { x: -85, pitch: 297, scale: 1.25 },
] as const;
const ROW = 239;
const GLOW = { middle: 4000644, side: 4000645 };
const SHUFFLE = { effect: 4000649, scale: 1.35, takes: 1467 };

/**
 * An empty text stands for a card still face down, and also for a table without data. The index
 * counts from 0, while positions in the store and in requests count from 1.
 */
const cardAt = (index: number): string => store.info?.cardReward[index] ?? '';

function priceText(price: string): string {
  const item = ItemCreateHelp.createItemByString(price);
  return `${goodsIcon(item)} ${item.num}`;
}

class Card extends GoldFanPaiCardUI {
  private glow: EffectSprite | null = null;

  constructor(
    private readonly index: number,
    turn: () => void,
  ) {
    super();
    // Card 4 is in row 1, column 1: x is -85 + 297 = 212 and y is 239. At 1.25 times 208 its
    // middle lies at 342, the same as that of card 1 above it, at 238 + 104.
    const row = ROWS[Math.floor(index / ACROSS)]!;
    this.pos(row.x + (index % ACROSS) * row.pitch, Math.floor(index / ACROSS) * ROW);
    this.scale(row.scale, row.scale);
    // The right column shows the side picture mirrored; shine mirrors the glow by the same scaleX.
    this.img_bg.scaleX = index % ACROSS === ACROSS - 1 ? -1 : 1;
    UIHelp.AddClick(this.btn_turn, this, turn);
  }

  show(): void {
    const card = cardAt(this.index);
    const isMiddle = this.index % ACROSS === 1;
    const place = isMiddle ? 2 : 1;
    this.sp_grp.visible = card !== '';
    // When turned with quality 4, card 1 gets card4_2.png and card 0 gets card4_1.png.
    this.img_bg.skin = card ? `res/goldfp/card${qualityOf(card)}_${place}.png` : `res/goldfp/ybfp_0${place}_grey.png`;
    this.shine(card === '', isMiddle);
    if (!card) return;
    const { id, type, num } = ItemCreateHelp.createItemByString(itemIn(card));
    this.img_icon.skin = GoodsInfoHelp.getNIQInfo(id, type).iconskin;
    this.lb_num.text = GameUtil.numberShow(num);
  }

  private shine(on: boolean, isMiddle: boolean): void {
    // Each draw comes through here, so a glow that already fits is left running instead of being
    // started anew.
    if (on === (this.glow !== null)) return;
    EffectMng.removeEffect(this.glow);
    const scaleX = this.img_bg.scaleX;
    this.glow = on
      ? EffectMng.addEffect(isMiddle ? GLOW.middle : GLOW.side, this.sp_eff, { loop: true, scaleX })
      : null;
  }
}

/** Six cards: the player chooses which to turn, and when new ones are dealt. */
export class GoldFanPai extends PageView<GoldFanPaiUI> {
  private cards: readonly Card[] = [];
  private steps!: StepBar;
  private isShuffling = false;

  constructor() {
    super(GoldFanPaiUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    this.setStage(ui.img_stage);
    this.steps = ui.sp_steps.addChild(new StepBar(ui.sp_steps.width, presents));
    this.cards = Array.from({ length: CARDS }, (_, index) =>
      ui.sp_cards.addChild(new Card(index, () => this.turn(index))),
    );
    UIHelp.AddClick(ui.btn_chances, this, () => PrizeGroups.create(chances()), [], true);
    UIHelp.AddClick(ui.btn_refresh, this, this.refresh, [], true);
    this.hear(5292, () => {
      // The card shows its face when the player has seen it turn.
      const release = this.window.hold();
      // playEffPos must already be the new one, so the store has to take in 5292 before this runs.
      GoldFPEff.create(cardAt(store.playEffPos - 1), release);
    });
  }

  draw(): void {
    const { ui } = this;
    if (store.refreshEff) this.shuffle();
    this.steps.update();
    for (const card of this.cards) card.show();
    const { flopCnt = 0, totalFlopCnt = 0, refreshCnt = 0 } = store.info ?? {};
    ui.lb_free.text = `${Lang.v('goldfp', 'mianfeifp')}${flopCnt}　${Lang.v('goldfp', 'total')}${totalFlopCnt}`;
    ui.lb_cost.html = refreshCnt > 0 ? `${Lang.v('goldfp', 'syshuaxin')}${refreshCnt}` : priceText(refreshPrice());
  }

  private turn(index: number): void {
    if (this.isShuffling) return;
    const go = () => this.window.once(() => store.reqOpenCard(index + 1));
    if (cardAt(index)) say(Lang.v('goldfp', 'yifanpai'));
    else if ((store.info?.flopCnt ?? 0) > 0 || LocalData.getItem('GOLD_FP') === '1') go();
    else {
      // Reached only when flopCnt is 0 and the stored GOLD_FP isn't '1'; the question names the
      // price of the flip.
      const price = ItemCreateHelp.createItemByString(flipPrice());
      const question = GameUtil.format(Lang.v('goldfp', 'shifhoufanpai'), goodsIcon(price), price.num);
      askOnce(Uncheck.GOLD_FP, TipHelp, question, go);
    }
  }

  /**
   * Asks first while a card is still face down; a table with all six turned is dealt anew at once.
   */
  private refresh(): void {
    if (this.isShuffling) say(Lang.v('goldfp', 'pafaizhong'));
    else if (this.cards.every((_, index) => cardAt(index))) this.deal();
    else ask(this, Lang.v('goldfp', 'isrefresh'), () => this.deal());
  }

  private deal(): void {
    // reqRefreshCard is an arrow function, so it keeps its this when handed over bare.
    this.window.once(store.reqRefreshCard);
  }

  private shuffle(): void {
    const { sp_cards, sp_shuffle } = this.ui;
    const { effect, scale, takes } = SHUFFLE;
    // Cleared at once, because another draw during the effect would otherwise start it again.
    store.refreshEff = false;
    this.isShuffling = true;
    sp_cards.visible = false;
    EffectMng.addEffect(effect, sp_shuffle, { scaleX: scale, scaleY: scale });
    this.after(takes, () => {
      this.isShuffling = false;
      sp_cards.visible = true;
    });
  }
}
