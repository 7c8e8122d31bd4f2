import { registerLayoutClass } from '../../../../engine';
import { VipItemUI } from './VipItem.ui';

export interface VipPrivilege {
  /** What the level gives, with markup. */
  readonly desc: string;
  readonly srctype: string;
}

/** One privilege of a VIP level; it is as high as its text. */
export class VipItem extends VipItemUI {
  setData({ desc, srctype }: VipPrivilege): void {
    this.lab_desc.html = desc;
    this.img_type.skin = srctype;
    this.height = this.lab_desc.contentHeight;
  }
}
registerLayoutClass(VipItemUI.path, VipItem);
