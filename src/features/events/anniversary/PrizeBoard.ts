/*
 * Lists the prizes as offer rows and shows above them who won the great prize, once the draw is
 * over. `prizeOffer` builds each row, and a press on it goes through `showWinners`, which opens
 * the list of winners or says a text if the prize has no winning number.
 */
import { say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { HeadItem, HeadType } from '../../../ui/widgets/HeadItem';
import { type Offer, OfferRow } from '../../../ui/widgets/OfferRow';
import { DIGITS, DrawState, drawState, hasWinners, lastWin, prizeIds, prizeText, winOf, written } from './lottery';
import { PrizeBoardUI } from './NumberPage.ui';
import { PBact231123 as store } from './PBact231123';
import { Winners } from './Winners';

const HEAD = 90;
/** The digits before those that win. */
const HIDDEN = 'x';

const text = (key: string) => Lang.v('act2311', key);

function showWinners(id: number): void {
  if (winOf(id)) Winners.create(id);
  else say(text('lb_zwkj'));
}

function prizeOffer(id: number): Offer {
  // A prize for which `hasWinners` is false is locked and has no note. Otherwise the note is a
  // text until there is a number, which is then filled up on the left: 37 at four digits would
  // read xx37.
  const win = winOf(id);
  const isForFew = hasWinners(id);
  return {
    name: prizeText(id, 'name'),
    rewards: prizeText(id, 'reward'),
    claim: isForFew ? Claim.open : Claim.locked,
    label: text(isForFew ? 'winners' : 'lb_buxian'),
    note: isForFew ? (win ? written(win).padStart(DIGITS, HIDDEN) : text('lb_zwkj')) : '',
    press: () => showWinners(id),
  };
}

/** All prizes with their winning numbers, and who has won the great one. */
export class PrizeBoard extends view(PrizeBoardUI) {
  private readonly head = new HeadItem(HeadType.round);

  override init(): void {
    super.init();
    this.ui.sp_head.addChild(this.head.body);
    this.head.SetSize(HEAD);
    this.shows(() => this.draw());
  }

  private draw(): void {
    const { ui, head } = this;
    const isOver = drawState() === DrawState.over;
    // Left undefined before the draw is over, even if the store already holds a winner, so name
    // and head give nothing away.
    const winner = isOver ? store.info?.info : undefined;
    const win = lastWin();
    ui.lb_winner.text = GameUtil.format(text('lb_djdz'), winner?.name || text(isOver ? 'lb_wrzj' : 'lb_zwkj'));
    ui.lb_number.text = isOver && win ? `${text('lb_fuqian')}  ${written(win)}` : '';
    // Without a winner both fall back to 0, so a redraw does not keep the earlier values.
    head.updateIcon(winner?.head ?? 0);
    head.updateFrame(winner?.headBox ?? 0);
    UIHelp.fillList(this.ui.lst_prizes, OfferRow, prizeIds().map(prizeOffer));
  }
}
