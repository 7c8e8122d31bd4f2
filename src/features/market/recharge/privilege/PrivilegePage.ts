/*
 * Provides the pages that each sell one bag of privileges. The shared base builds the card for its
 * bag and redraws it, then the time, when the page is shown; subclasses give the bag, the place
 * and the skins. Only the summit page fills in the time.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import type { RoomKind } from '../../../../framework/places/rooms';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import { BagState, PBprivilege } from '../../../../state/recharge/PBprivilege';
import { PrivilegeBagItem } from './PrivilegeBagItem';
import { PrivilegeUI } from './PrivilegePage.ui';

/** A page that sells one bag of privileges. */
abstract class PrivilegePage extends ActivityChildBase<PrivilegeUI> {
  override isActSys = false;
  override resList = [AttrId.YuanBao];
  /**
   * Stays null when the table has no row for the bag, so users of the card must check it.
   */
  protected card: PrivilegeBagItem | null = null;

  constructor(
    protected readonly bag: number,
    private readonly place: RoomKind,
  ) {
    super(PrivilegeUI);
  }

  override createNode(): void {
    super.createNode();
    // Without its row the page stays empty, and no redrawing is set up either.
    if (!TableMng.getTB('jianghutq').has(this.bag)) return;
    this.card = this.ui.box_content.addChild(new PrivilegeBagItem(this.bag, this.place));
    this.shows(() => {
      this.card?.refresh();
      this.showTime();
    });
  }

  override updateInfo(): void {
    PBprivilege.lookPrivilege();
  }

  /**
   * Does nothing for a bag without an end; a subclass overrides it to show one.
   */
  protected showTime(): void {}
}

/** The privilege of the library. */
export class Privilege extends PrivilegePage {
  override funId = SysId.PRIVILEGE;
  override titleSkin = 'res/activity/privilege/title_cjgtq.png';
  override tabSkin = 'res/tequan/tab_cjgtq.png';

  constructor() {
    super(1, 'library');
  }
}

/** The privilege of the summit challenge, which ends after a time. */
export class PrivilegeTop extends PrivilegePage {
  override funId = SysId.TOP_LIGHT_PRIVPRIV;
  override titleSkin = 'res/tequan/titile_jhtq.png';
  override tabSkin = 'res/tequan/tab_tzzmrtq.png';

  constructor() {
    super(2, 'terrace');
  }

  protected override showTime(): void {
    if (!this.card) return;
    // The privileges run once the award is claimed, so a bag that is merely bought has no end to
    // count down to and passes 0.
    const isRunning = PBprivilege.getState(this.bag) === BagState.claimed;
    const end = isRunning ? PBprivilege.getParams(this.bag) : 0;
    // The card is drawn again when the time runs out, since its state may have changed by then.
    this.countDown(this.card.lb_time, end, `{0}${Lang.v('activity', 'time_3')}`, () => this.card?.refresh());
  }
}
