/*
 * Fills one row of an attribute list in either of two shapes: name, value and level bonus, or, for
 * a locked attribute, a general name and the level that opens it. Both shapes use the same labels,
 * so colours and visibility are set anew on each call.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { SecretAttrItemVo } from './SecretHelp';
import { SecretInfoAttrItemUI } from './SecretPops.ui';
import { attributeName, unitOf } from './secretTexts';

const LOCKED = '#787878';
const UNLOCKS = '#ce5344';
const NAME = '#575047';
const VALUE = '#45516b';

/** An attribute of a piece, or the level that will reveal one. */
export class SecretInfoAttrItem extends SecretInfoAttrItemUI {
  protected readonly lockText: 'lb_attr_info_lock' | 'lb_attr_lock' = 'lb_attr_info_lock';

  /**
   * An attribute that only the level brings has no `base` and shows 0 with its bonus beside it.
   */
  refreshData({ id, base = 0, add, lockLv }: SecretAttrItemVo): void {
    const isLocked = lockLv !== undefined;
    this.lb_name.color = isLocked ? LOCKED : NAME;
    this.lb_base.color = isLocked ? UNLOCKS : VALUE;
    // The label gets a text below even without `add`; hiding it here keeps "+undefined" off the
    // screen.
    this.lb_add.visible = !isLocked && add !== undefined;
    if (isLocked) {
      this.lb_name.text = Lang.v('secret', 'lb_attr_info_random');
      this.lb_base.text = GameUtil.format(Lang.v('secret', this.lockText), lockLv);
      return;
    }
    this.lb_name.text = `${attributeName(id)}:`;
    this.lb_base.text = `${base}${unitOf(id)}`;
    this.lb_add.text = `+${add}${unitOf(id)}`;
  }
}

/** The same while the piece is raised, where it needs fewer words. */
export class SecretIntensifyAttrItem extends SecretInfoAttrItem {
  protected override readonly lockText = 'lb_attr_lock';
}
