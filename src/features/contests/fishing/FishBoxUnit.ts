/*
 * Shows how many fish of one kind the player holds and lets a touch ask for them. The count is
 * read anew in `refresh` and not kept, so `refresh` has to run again after the net changes.
 */
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { create } from '../../../proto';
import { PBfish } from '../../../state/fishing/PBfish';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { FishBoxUnitUI } from './Fish.ui';
import { FishHelp } from './FishHelp';

/** The player's catch of one kind; a touch takes it out of the net. */
export class FishBoxUnit extends FishBoxUnitUI {
  constructor(private readonly toolsId: number) {
    super();
    UIHelp.AddClick(this.box_click, this, () => PBfish.getFish(this.toolsId));
    this.refresh();
  }

  refresh(): void {
    const haveNum = FishHelp.getMyFish(this.toolsId);
    const cell = GoodsItem.of(this.item);
    cell.UpdateByItem(create('Item', { type: AttrId.Tool, id: this.toolsId, num: haveNum }));
    // An empty kind turns grey and takes no touch, so `getFish` isn't called for it.
    this.item.gray = haveNum === 0;
    this.box_click.mouseEnabled = haveNum > 0;
  }
}
