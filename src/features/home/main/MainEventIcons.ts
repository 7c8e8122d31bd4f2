import { use } from '../../../core/data/registry/helpers';
import type { Node } from '../../../engine';
import type { MainViewDynUI } from './MainViewDyn.ui';

/** A feature that isn't there yet has no icon. */
function make<Icon>(type: (new () => Icon) | undefined): Icon | null {
  return type ? new type() : null;
}

/** What escorts and wars show on the main view. */
export class MainEventIcons {
  private readonly mainBiaoJ = make(use('BiaoJuMainBtn'));
  private readonly daoJianWar = make(use('DaoJianWarIcon'));
  private readonly jiangHuPlusOrder = make(use('JiangHuPlusOrderIcon'));

  /** The escort shows itself only in the main city. */
  constructor(ui: MainViewDynUI, orderHolder: Node, inCity: boolean) {
    if (inCity) this.mainBiaoJ?.Init(ui.eff_biaoju);
    this.daoJianWar?.Init(ui.sp_daojian_icon);
    this.jiangHuPlusOrder?.Init(orderHolder);
  }

  /** Called every second. */
  updateTimer(): void {
    this.mainBiaoJ?.checkFree();
    this.daoJianWar?.updateTimer();
    this.jiangHuPlusOrder?.updateTimer();
  }

  netResponse(cmd: number): void {
    this.daoJianWar?.netResponse(cmd);
    this.jiangHuPlusOrder?.netResponse(cmd);
  }

  dispose(): void {
    this.mainBiaoJ?.dispose();
    this.daoJianWar?.dispose();
    this.jiangHuPlusOrder?.dispose();
  }
}
