/*
 * Shows the clues as rows with their rewards, and a bar for how many are finished. `update` draws
 * both anew from the current state, at the start and whenever message 4293 arrives. `leadOn` runs
 * after that message and once the window has finished appearing, and points the player onward when
 * every reward is received. Rows are plain `Offer` objects made by `clueOffer`, so the list itself
 * knows nothing of clues.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { TableMng } from '../../../../core/data/TableMng';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { view } from '../../../../framework/view';
import { MainFuncTrainGuide, TrainGuideType } from '../../../../state/newbie/MainFuncTrainGuide';
import { pointAt } from '../../../../state/newbie/pointAt';
import { byClaim, type Offer, OfferRow } from '../../../../ui/widgets/OfferRow';
import { FuBenHelp } from '../FuBenHelp';
import { PBfuben } from '../PBfuben';
import { FuBenMissUI } from './FuBenMiss.ui';

/**
 * Width of the bar when all clues are finished; 3 of 12 give 3 / 12 * 393 = 98.25.
 */
const BAR = 393;
/**
 * A point within `root`; `leadOn` turns it into stage coordinates before the pointer is placed.
 */
const GUIDE = { x: 811, y: 30 };

/** The clues that the story's missions bring together. */
export class FuBenMiss extends view(FuBenMissUI) {
  override init(): void {
    super.init();
    // The message may be the one that brings the last reward, so the list is renewed first and the
    // way onward is checked after it.
    this.hear(4293, () => {
      this.update();
      this.leadOn();
    });
    this.update();
  }

  /** Before, the window's places are still on their way. */
  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    this.leadOn();
  }

  private update(): void {
    this.updatePro();
    // Table ids are strings, while `clueOffer` takes a number, hence the conversion before the
    // rows are made.
    const offers = TableMng.getTB('fubenjqsj').aIds.map(Number).map(clueOffer);
    UIHelp.fillList(this.ui.list_item, OfferRow, offers.sort(byClaim));
    // Sent after the list is filled, so that a listener finds the rows in place.
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.FuBenMissList);
  }

  private updatePro(): void {
    const { pn_bar, lb_bar } = this.ui;
    const [all, finished] = FuBenHelp.getMissInfo();
    // The bar is hidden at zero, and the text still reads 0/12, for example.
    pn_bar.visible = finished > 0;
    pn_bar.width = (finished / all) * BAR;
    lb_bar.text = `${finished}/${all}`;
  }

  /** With all clues the way leads on to the divine weapons. */
  private leadOn(): void {
    const [all, , received] = FuBenHelp.getMissInfo();
    // It counts received rewards, not finished clues: with 12 finished and 11 received nothing
    // happens yet. The weapons' system must be open as well.
    if (received < all || !SysOpenMng.gInst().checkOpenSys(SysId.GOD_ARMS, false)) return;
    const guide = MainFuncTrainGuide.gInst();
    // The type is set before the pointer appears, and `checkGuide` follows only on the press,
    // after the layers are gone.
    guide.setGuideType(TrainGuideType.FB_GOD);
    pointAt(this.ui.root.localToGlobal(GUIDE), () => {
      UILayerMng.gInst().removeAll();
      guide.checkGuide();
    });
  }
}

/**
 * Turns a table row into an offer. The claim state is read at this moment, so a changed state
 * shows only after `update` has built the offers again.
 */
function clueOffer(id: number): Offer {
  return {
    name: TableMng.v_s('fubenjqsj', id, 'renwmiaos'),
    rewards: TableMng.v_s('fubenjqsj', id, 'jiangli'),
    claim: PBfuben.getMissStatus(id),
    // The server pays for every finished one.
    press: () => PBfuben.getMissReward(),
  };
}
