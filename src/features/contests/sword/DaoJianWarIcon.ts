/*
 * Shows a small panel that announces a master and leads to the sword window. Init builds it in a
 * holder, and updateTimer then decides whether it is visible and whom it shows. Both buttons
 * dismiss it, and netResponse brings it back with the next message 5614 or 5615.
 */
import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import type { HeadItem } from '../../../ui/widgets/HeadItem';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { masterTitle } from './DaoJianWarHelp';
import { PBdaojianwar } from './PBdaojianwar';
import { DaoJianWarIconUI } from './sword.ui';

const HEAD = 88;

/** Announces a master on the main view. */
export class DaoJianWarIcon {
  private ui: DaoJianWarIconUI | null = null;
  private head: HeadItem | null = null;
  /**
   * Outlasts further calls of updateTimer; only a new announcement resets it.
   */
  private isDismissed = false;

  Init(holder: Node): void {
    const ui = holder.addChild(new DaoJianWarIconUI());
    // Moves the panel up and to the left by its own size, away from the holder's origin.
    ui.pos(-ui.width, -ui.height);
    this.ui = ui;
    this.head = HeadItemHelp.Create1(ui.img_icon, HEAD);
    this.head.setLvShow(false);
    UIHelp.AddClick(ui.btn_pk, this, () => {
      SysOpenMng.gInst().OpenSys(SysId.DAO_JIAN_WAR);
      this.dismiss();
    });
    UIHelp.AddClick(ui.btn_close, this, this.dismiss);
    this.updateTimer();
  }

  netResponse(cmd: number): void {
    if (cmd !== 5614 && cmd !== 5615) return;
    this.isDismissed = false;
    this.updateTimer();
  }

  updateTimer(): void {
    const { ui } = this;
    // May be called before Init, after dispose, or when the panel was destroyed along with its
    // holder.
    if (!ui || ui.destroyed) return;
    const id = PBdaojianwar.getIconBossId();
    ui.visible = id > 0 && !this.isDismissed && SysOpenMng.gInst().checkOpenSys(SysId.DAO_JIAN_WAR, false);
    // Ends here while hidden, so the tables aren't asked for a master with id 0.
    if (!ui.visible) return;
    const row = TableMng.v_n('sword_master', id, 'npc');
    this.head?.updateIcon(TableMng.v_n('battleout', row, 'tx'), true);
    ui.lb_name.text = masterTitle(id);
    // Marks the master in whose room the player already is.
    ui.img_pk.visible = id === PBdaojianwar.myScene;
  }

  dispose(): void {
    this.ui?.destroy();
    // Makes a later updateTimer do nothing.
    this.ui = null;
  }

  private dismiss(): void {
    this.isDismissed = true;
    this.updateTimer();
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    DaoJianWarIcon: typeof DaoJianWarIcon;
  }
}
provide('DaoJianWarIcon', DaoJianWarIcon);
