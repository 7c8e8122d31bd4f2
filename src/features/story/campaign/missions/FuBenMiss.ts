import { use } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { MainFuncTrainGuide, TrainGuideType } from '../../../../state/newbie/MainFuncTrainGuide';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { UILayerMng } from '../../../../ui/framework/UILayerMng';
import { view } from '../../../../ui/framework/view';
import { FuBenHelp } from '../FuBenHelp';
import { PBfuben } from '../PBfuben';
import { FuBenMissUI } from './FuBenMiss.ui';
import { type FuBenMissInfo, FuBenMissItem } from './FuBenMissItem';

const BAR = 393;
const GUIDE = { x: 811, y: 30, hole: 60 };

/** The clues that the story's missions bring together. */
export class FuBenMiss extends view(FuBenMissUI) {
  override init(): void {
    super.init();
    this.hear(4293, () => this.update());
    this.update();
  }

  private update(): void {
    this.updatePro();
    const rows = TableMng.getTB('fubenjqsj').aIds.map(Number);
    const infos = rows.map((tbid): FuBenMissInfo => ({ tbid, status: PBfuben.getMissStatus(tbid) }));
    infos.sort((a, b) => a.status - b.status || a.tbid - b.tbid);
    UIHelp.fillList(this.ui.list_item, FuBenMissItem, infos);
  }

  private updatePro(): void {
    const { pn_bar, lb_bar } = this.ui;
    const [all, finished, received] = FuBenHelp.getMissInfo();
    pn_bar.visible = finished > 0;
    pn_bar.width = (finished / all) * BAR;
    lb_bar.text = `${finished}/${all}`;
    if (received >= all) this.createGuide();
  }

  /** All clues are there: on to the divine weapons. */
  private createGuide(): void {
    const guide = MainFuncTrainGuide.gInst();
    guide.setGuideType(TrainGuideType.FB_GOD);
    const place = this.ui.root.localToGlobal(GUIDE);
    const go = () => {
      UILayerMng.gInst().removeAll();
      guide.checkGuide();
    };
    use('NewbieMask')?.gInst().showMaskDir(place, this, go, GUIDE.hole, '', false, false, true);
  }
}
