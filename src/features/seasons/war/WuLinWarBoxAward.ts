/*
 * Lists the slots of one box and lets the player pick one that nobody has opened. Each draw builds
 * fresh Slot objects from the store's box info, and the list hands them to its cells, which show
 * them and pass a click on to the slot's press. Picking only sends a request: the slot counts as
 * opened when the store's openInfo names its site.
 */
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { RewardTip } from '../../../ui/widgets/RewardTip';
import { BoxState, boxState, rewardOf } from './boxes';
import { PBsaijiwulinwar } from './PBsaijiwulinwar';
import { WuLinWarBoxAwardItemUI, WuLinWarBoxAwardUI } from './treasure.ui';

const CLOSED = 'res/toplight/baoxiang_01.png';
const CELL = { w: 116, h: 116, center: false };

interface Slot {
  readonly site: number;
  /** Who has opened it; "" for nobody. */
  readonly owner: string;
  readonly rewards: string;
  press(): void;
}

class WuLinWarBoxAwardItem extends WuLinWarBoxAwardItemUI {
  private slot: Slot | null = null;

  constructor() {
    super();
    // Set once for the cell's whole life. The slot is looked up at the time of the click, so a
    // cell given other data acts for its latest slot.
    UIHelp.AddClick(this, this, () => this.slot?.press(), [], true);
  }

  refreshData(slot: Slot): void {
    // Must be compared before the slot is replaced. The goods icon is rebuilt only when the
    // rewards differ.
    const isNew = slot.rewards !== this.slot?.rewards;
    this.slot = slot;
    this.img_box.skin = slot.rewards ? '' : CLOSED;
    this.lb_name.text = slot.owner;
    if (!isNew) return;
    this.sp_good.destroyChildren();
    // Only the first entry gets an icon: "a,b" shows a. An unopened slot has '' and shows none.
    const [first = ''] = slot.rewards.split(',');
    if (first) GoodsItemMng.CreateAndUpdate(this.sp_good, first, CELL, undefined, false);
  }
}

/** The slots of a box. Each member opens one; what others have found is there to see. */
export class WuLinWarBoxAward extends UILayer<WuLinWarBoxAwardUI> {
  constructor(private readonly boxId: number) {
    super(WuLinWarBoxAwardUI);
  }

  static create(boxId: number): void {
    new WuLinWarBoxAward(boxId).open();
  }

  override init(): void {
    super.init();
    this.shows(() => this.draw());
  }

  private draw(): void {
    // Without info on the box there are 0 slots and the list is empty.
    const { num = 0, openInfo = [] } = PBsaijiwulinwar.getBoxInfo(this.boxId) ?? {};
    const slots = Array.from({ length: num }, (_, index): Slot => {
      // Sites count from 1: a num of 3 gives sites 1, 2 and 3.
      const site = index + 1;
      const opened = openInfo.find((slot) => slot.site === site);
      const rewards = opened ? rewardOf(opened.rewardId) : '';
      const press = () => (opened ? RewardTip.create(rewards) : this.choose(site));
      return { site, owner: opened?.roleName ?? '', rewards, press };
    });
    UIHelp.fillList(this.ui.lst_slots, WuLinWarBoxAwardItem, slots);
  }

  private choose(site: number): void {
    // The window also opens for a box already chosen from, so a second pick is refused here before
    // any request goes out.
    if (boxState(this.boxId) === BoxState.chosen) say(Lang.v('wulinwar', 'tip_2'));
    else PBsaijiwulinwar.reqBoxAward(this.boxId, site);
  }
}
