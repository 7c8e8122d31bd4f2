import { say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { goodsIcon } from '../../../ui/widgets/goodsTexts';
import type { PageHost } from '../../events/PageView';
import { DrawBarUI } from './DrawBar.ui';
import { canPay, type DrawCount, type Draws, tryDraw } from './Draws';

/** A page's draws, and what the player has chosen for them until he logs out. */
export interface Drawing extends Draws {
  readonly store: { skipsShow: boolean; drawsFifty: boolean };
  /** What the second button draws; with both the player may change it. */
  readonly many?: readonly (10 | 50)[];
  /** The server keeps the player's choice. */
  changed?(many: 10 | 50): void;
  /** In place of "10 times": what the player does so often. */
  words?(count: DrawCount): string;
  /** No show, so nothing to skip. */
  readonly hasNoShow?: boolean;
  /** No red dots. */
  readonly isQuiet?: boolean;
  /** Only a free draw has a red dot. */
  readonly callsWhenFree?: boolean;
}

const LACK = '#ffcabd';
const ICON = 46;

const callsFor = (draws: Drawing, count: DrawCount): boolean =>
  !draws.isQuiet && !draws.callsWhenFree && canPay(draws, count);

export const canDraw = (draws: Drawing): boolean => (!draws.isQuiet && (draws.free?.() ?? false)) || callsFor(draws, 1);

/** The same draws; each waits for the answer to the one before. */
export const sentOnce = <Some extends Drawing>(draws: Some, window: Pick<PageHost, 'once'>): Some => ({
  ...draws,
  draw: (count: DrawCount) => window.once(() => draws.draw(count)),
});

/** "十次 [icon] 10": what a draw costs. */
export function priceText(words: string, price: Item, isEnough: boolean): string {
  const { num } = price;
  return `${words} ${goodsIcon(price, ICON)} ${isEnough ? num : HtmlText.font(num, LACK)}`;
}

/** The box to tick for those who don't want to see the show. */
export function offerSkip({ ck_skip, lb_skip }: DrawBarUI, owner: object, store: Drawing['store']): void {
  lb_skip.text = Lang.v('act2309', 'skip');
  ck_skip.selected = store.skipsShow;
  ck_skip.on('change', owner, () => {
    store.skipsShow = ck_skip.selected;
  });
}

/** The buttons that draw one prize or many, with their prices; 170 points high. */
export class DrawBar extends DrawBarUI {
  constructor(
    private readonly draws: Drawing,
    /** While a light runs no other draw goes out. */
    private readonly isRunning: () => boolean,
  ) {
    super();
    this.mouseThrough = true;
    const { btn_one, btn_ten, btn_change, ck_skip, lb_skip } = this;
    const { store, hasNoShow = false } = draws;
    UIHelp.AddClick(btn_one, this, this.go, [1], true);
    UIHelp.AddClick(btn_ten, this, () => this.go(this.many), [], true);
    UIHelp.AddClick(btn_change, this, this.change, [], true);
    btn_change.visible = this.counts.length > 1;
    ck_skip.visible = lb_skip.visible = !hasNoShow;
    offerSkip(this, this, store);
  }

  update(): void {
    const { draws, many } = this;
    const isFree = draws.free?.() ?? false;
    this.btn_change.label = GameUtil.format(Lang.v('act2309', 'change'), many === 50 ? 10 : 50);
    this.lb_one.html = isFree ? Lang.v('act2309', 'free') : this.price(1);
    this.lb_ten.html = this.price(many);
    this.img_onered.visible = canDraw(draws);
    this.img_tenred.visible = callsFor(draws, many);
  }

  private get counts(): readonly (10 | 50)[] {
    return this.draws.many ?? [10, 50];
  }

  private get many(): 10 | 50 {
    return this.counts.length > 1 && this.draws.store.drawsFifty ? 50 : this.counts[0]!;
  }

  private change(): void {
    this.draws.store.drawsFifty = !this.draws.store.drawsFifty;
    this.draws.changed?.(this.many);
    this.update();
  }

  private go(count: DrawCount): void {
    if (this.isRunning()) say(Lang.v('act2309', 'running'));
    else tryDraw(this.draws, count);
  }

  private price(count: DrawCount): string {
    const item = ItemCreateHelp.createItemByString(this.draws.cost(count));
    const words = this.draws.words?.(count) ?? GameUtil.format(Lang.v('act2309', 'draw'), count);
    return priceText(words, item, canPay(this.draws, count));
  }
}
