import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { type Offer, OfferRow } from '../../../ui/widgets/OfferRow';
import { DrawState, drawState, hasWinners, prizeIds, prizeText, winOf, written } from './lottery';
import { PrizeBoardUI } from './NumberPage.ui';
import { PBact231123 as store } from './PBact231123';
import { Winners } from './Winners';

const text = (key: string) => Lang.v('act2311', key);

function showWinners(id: number): void {
  if (winOf(id)) Winners.create(id);
  else UIOpen.FlyWordShow?.(text('lb_zwkj'));
}

function prizeOffer(id: number): Offer {
  const win = winOf(id);
  const isForFew = hasWinners(id);
  return {
    name: prizeText(id, 'name'),
    rewards: prizeText(id, 'reward'),
    claim: isForFew ? Claim.open : Claim.locked,
    label: text(isForFew ? 'winners' : 'lb_buxian'),
    note: isForFew ? (win ? written(win) : text('lb_zwkj')) : '',
    press: () => showWinners(id),
  };
}

/** All prizes with their winning numbers, and who has won the great one. */
export class PrizeBoard extends view(PrizeBoardUI) {
  override init(): void {
    super.init();
    this.hear([5981, 5984, 5992], () => this.draw());
    this.draw();
  }

  private draw(): void {
    const winner = store.info?.info?.name || text('lb_wrzj');
    const isOver = drawState() === DrawState.over;
    this.ui.lb_winner.text = isOver ? GameUtil.format(text('lb_djdz'), winner) : text('lb_zwkj');
    UIHelp.fillList(this.ui.lst_prizes, OfferRow, prizeIds().map(prizeOffer));
  }
}
