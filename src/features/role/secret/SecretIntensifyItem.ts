/*
 * Draws one candidate for feeding and decides what a tap on it means. The cell does not mark
 * itself: it sends its `sid` as an event, and the mark changes when the list is filled again with
 * a new `isSelect`. Worn and raised pieces ask for a confirmation first.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { PBsecret } from './PBsecret';
import { SecretConst, SecretOperation } from './SecretConst';
import type { SecretSelectVo } from './SecretHelp';
import { SecretIntensifyItemUI } from './SecretPops.ui';
import { showWearer } from './secretWearers';

/** A piece that can be fed to another. */
export class SecretIntensifyItem extends SecretIntensifyItemUI {
  private data: SecretSelectVo | undefined;

  /**
   * The listener is added once and reads `data` at the tap, so refilling the cell adds no second
   * one.
   */
  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.tap);
  }

  get sid(): string {
    return this.data?.vo.sid ?? '';
  }

  refreshData(data: SecretSelectVo): void {
    const { partId, lv, gid } = data.vo;
    // Must be set before `isMaterial` is called below, which reads it.
    this.data = data;
    // The feeding animation hides eaten cells, and a cell used again has to reappear.
    this.visible = true;
    this.sp_select.visible = data.isSelect;
    this.lb_intensify.text = this.isMaterial() ? '' : `+${lv}`;
    GoodsInfoHelp.setNameIconQuaInfo(partId, AttrId.Secret, { frame: this.img_bg, icon: this.img_icon });
    showWearer(this.img_xiake, gid);
  }

  private isMaterial(): boolean {
    return TableMng.v_n('secret_parts', this.data?.vo.partId ?? 0, 'pos') === SecretConst.EXP_POS;
  }

  private tap(): void {
    if (!this.data) return;
    const { vo, isSelect } = this.data;
    const choose = () => EventMng.instance.event(EventMng.SecretIntensifySelect, vo.sid);
    const takeOff = () => PBsecret.changeById(vo.gid, SecretOperation.takeOff, vo.sid);
    // The order matters: giving up a choice never asks. A worn piece is only taken off, not
    // chosen, so it needs another tap afterwards. A spare piece at +3 asks before it is chosen,
    // one at +0 does not.
    if (isSelect) choose();
    else if (vo.gid !== '') ask(PBsecret, Lang.v('secret', 'pop_take_off_confirm'), takeOff);
    else if (!this.isMaterial() && vo.lv > 0) ask(PBsecret, Lang.v('secret', 'pop_intensify_confirm'), choose);
    else choose();
  }
}
