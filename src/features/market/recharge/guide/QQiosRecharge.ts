/*
 * Shows the role's id in a small window and hands it to the host's clipboard at a press.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { callHost } from '../../../../core/host/Host';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { QQiosRechargeUI } from './guides.ui';

const LONGEST = 16;
/**
 * An id of 16 characters is shown whole, one of 17 as its first 14 and three dots; the copy is the
 * full id.
 */
const SHOWN = 14;

/** Shows the role's id, with which it can be recharged elsewhere. */
export class QQiosRecharge extends view(QQiosRechargeUI) {
  override init(): void {
    super.init();
    const rid = PBrole.getRid();
    this.ui.lb_rid.text = rid.length > LONGEST ? `${rid.slice(0, SHOWN)}...` : rid;
    UIHelp.AddClick(this.ui.btn_copy, this, () => callHost('sdk_setClipboard', rid), [], true);
  }
}
