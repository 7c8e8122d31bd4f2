/*
 * Lists the chapters that have a reward, each with the player's progress towards it and a button
 * to claim it. `SetArray` turns the chapter ids into offers, sorts them by claim state and fills
 * the list. `chapterOffer` decides that state by comparing the chapter id with the highest cleared
 * one, so ids must rise in the order of play.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { Claim } from '../../../../defs/Claim';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { byClaim, type Offer, OfferRow } from '../../../../ui/widgets/OfferRow';
import { FuBenHelp } from '../FuBenHelp';
import { PBfuben } from '../PBfuben';
import { FuBenProListUI } from './FuBenProList.ui';

/** Every chapter that has a reward. */
export class FuBenProList extends view(FuBenProListUI) {
  /**
   * Read once when the window is made, and the same for every offer.
   */
  private readonly cleared = FuBenHelp.maxPassGkID();

  override init(): void {
    super.init();
    this.shows(() => this.SetArray());
  }

  private SetArray(): void {
    const offers = FuBenHelp.getHaveRewardIds().map((chapter) => this.chapterOffer(chapter));
    UIHelp.fillList(this.ui.list_item, OfferRow, offers.sort(byClaim));
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.FuBenProListList);
  }

  /**
   * The note stops at the chapter's own number: with 7 cleared, chapter 5 shows 5/5 and chapter 10
   * shows 7/10. Being ahead is tested first, so the stored reward status matters only for cleared
   * chapters.
   */
  private chapterOffer(chapter: number): Offer {
    const { cleared } = this;
    return {
      name: Lang.v('fuben', 'tongguan') + TableMng.v_s('trunk_chapter', chapter, 'number'),
      note: `${Math.min(cleared, chapter)}/${chapter}`,
      rewards: TableMng.v_s('trunk_chapter', chapter, 'reward'),
      claim: chapter > cleared ? Claim.locked : FuBenHelp.getRewardStatus(chapter) ? Claim.done : Claim.ready,
      press: () => PBfuben.getReward(chapter),
    };
  }
}
