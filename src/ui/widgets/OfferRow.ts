import { Lang } from '../../core/text/Lang';
import { Claim } from '../../defs/Claim';
import { clock } from '../../engine';
import { ONE_MORE_TOUCH } from '../../framework/reading';
import { UIHelp } from '../../framework/UIHelp';
import { CommonHelp } from '../../state/CommonHelp';
import type { GoodsItem } from './GoodsItem';
import { GoodsItemMng } from './GoodsItemMng';
import { OfferExtrasUI, OfferRowUI } from './OfferRow.ui';
import { wearPaper } from './wearPaper';

/** Something to claim, buy or work for, with its rewards. */
export interface Offer {
  /** What it is called or asks for; may have markup. */
  readonly name: string;
  readonly rewards: string;
  /** What it brings in place of things: "+20 星愿"; may have markup. */
  readonly gain?: string;
  readonly claim: Claim;
  /** What is paid for it. Without a product an open offer is free. */
  readonly product?: number;
  /** Another stamp when it is done: "ygm" for bought, where it isn't sold out. */
  readonly stamp?: string;
  /** Another word on the button: "前往". */
  readonly label?: string;
  /** A small picture before the name, and a strip below it. */
  readonly icon?: string;
  readonly ground?: string;
  /** Only its note tells why it can't be had yet. */
  readonly hasNoButton?: boolean;
  /** A short word in the corner: "6倍". */
  readonly ribbon?: string;
  /** What is left, how far one is, until when; may have markup. */
  readonly note?: string;
  /** What the cells of the rewards show beside their things: that they come once, or by chance. */
  readonly mark?: (cells: readonly GoodsItem[]) => void;
  /** A picture of an event's own under the whole row. */
  readonly paper?: string;
  /** Claims it, buys it, leads there. */
  press(): void;
}

const CELL = { w: 106, h: 106, spaceX: 12, center: false };
/** Five make room for each other: the last is often the one that the offer is about. */
const CELL_OF_FIVE = { ...CELL, w: 98, h: 98, spaceX: 8 };
const BUTTON = 'res/common/button/vq_smallbtn_0';
const STAMP = 'res/common/artword/vq_yz_';
const NAME = { left: 28, afterIcon: 84, right: 734, beforeRibbon: 588 };
const NOTE = { overButton: 64, alone: 104 };
const FADED = 0.55;

/**
 * A row for an offer; its layout is the list's cell.
 *
 *     UIHelp.fillList(this.ui.lst_items, OfferRow, packs.map(packOffer));
 */
export class OfferRow extends OfferRowUI {
  private offer: Offer | null = null;
  private movedUp = Number.NEGATIVE_INFINITY;
  private extras: OfferExtrasUI | undefined;
  private shownRewards = '';
  private cells: readonly GoodsItem[] = [];

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.press, [], true);
  }

  private press(): void {
    const { offer } = this;
    // Whoever claims one after another may touch once more when something that costs money has moved up.
    const isSold = offer?.product !== undefined && offer.claim === Claim.open;
    if (isSold && clock.now < this.movedUp + ONE_MORE_TOUCH) return;
    offer?.press();
  }

  refreshData(offer: Offer): void {
    if (this.offer?.claim === Claim.ready && this.offer.product !== offer.product) this.movedUp = clock.now;
    this.offer = offer;
    const { claim, note = '', product } = offer;
    const isDone = claim === Claim.done;
    this.showName(offer);
    this.showExtras(offer);
    if (offer.paper) wearPaper(this.img_paper, offer.paper, Boolean(offer.ribbon));
    this.lb_name.alpha = this.pn_goods.alpha = isDone ? FADED : 1;
    this.lb_note.html = note;
    this.lb_note.y = offer.hasNoButton ? NOTE.alone : NOTE.overButton;
    this.img_stamp.visible = isDone;
    if (isDone) this.img_stamp.skin = `${STAMP}${offer.stamp ?? (product ? 'ysq2' : 'ylq')}.png`;
    this.showButton(offer);
    this.showRewards(offer.rewards);
    offer.mark?.(this.cells);
  }

  private showName({ name, icon, ribbon }: Offer): void {
    const { lb_name } = this;
    lb_name.x = icon ? NAME.afterIcon : NAME.left;
    lb_name.width = (ribbon ? NAME.beforeRibbon : NAME.right) - lb_name.x;
    lb_name.html = name;
  }

  private showExtras({ icon = '', ground = '', ribbon = '', gain = '' }: Offer): void {
    // They lie on the paper, below all else.
    if (icon || ground || ribbon || gain) this.extras ??= this.addChildAt(new OfferExtrasUI(), 1);
    if (!this.extras) return;
    this.extras.img_icon.skin = icon;
    this.extras.img_ground.skin = ground;
    this.extras.img_ribbon.visible = ribbon !== '';
    this.extras.lb_ribbon.text = ribbon;
    this.extras.lb_gain.html = gain;
  }

  private showButton(offer: Offer): void {
    const { btn_ok, img_red } = this;
    const { claim } = offer;
    const isThere = claim === Claim.ready || isFree(offer);
    btn_ok.visible = claim !== Claim.done && !offer.hasNoButton;
    btn_ok.disabled = claim === Claim.locked;
    btn_ok.skin = `${BUTTON}${isThere ? 4 : 2}.png`;
    btn_ok.label = wordOf(offer);
    img_red.visible = isThere;
  }

  /** More than five scroll. */
  private showRewards(rewards: string): void {
    if (rewards === this.shownRewards) return;
    this.shownRewards = rewards;
    const { pn_goods, sp_goods } = this;
    sp_goods.destroyChildren();
    const cell = rewards.split(',').length === 5 ? CELL_OF_FIVE : CELL;
    this.cells = rewards ? GoodsItemMng.CreateAndUpdate(sp_goods, rewards, cell) : [];
    if (!rewards) return;
    sp_goods.y = (CELL.h - cell.h) / 2;
    pn_goods.contentWidth = this.cells.length * (cell.w + cell.spaceX) - cell.spaceX + 2 * sp_goods.x;
    pn_goods.scrollTo(0, 0);
  }
}

/** What can be claimed comes first, what is done last; otherwise they keep their order. */
export function byClaim(a: Offer, b: Offer): number {
  return a.claim - b.claim;
}

function isFree({ claim, product, label }: Offer): boolean {
  return claim === Claim.open && !product && !label;
}

function wordOf(offer: Offer): string {
  const { claim, product, label } = offer;
  if (label) return label;
  if (claim === Claim.open && product) return CommonHelp.PayMoneyWithSym(product);
  return Lang.v('activity', isFree(offer) ? 'mianfei' : 'btn_lq');
}
