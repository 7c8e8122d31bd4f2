import { PBroleSys } from '../../login/PBroleSys';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { UILayerMng } from '../framework/UILayerMng';
import { IconRow } from '../widgets/IconRow';
import { ICON } from './MainTopActivity.ui';
import { MainTopActivityHelp } from './MainTopActivityHelp';
import { MainTopActivityIcon } from './MainTopActivityIcon';
import type { MainTopActivityInfo } from './MainTopActivityInfo';

const COLUMNS = 5;

/** Messages after which other activities may be running. */
const COMMANDS: ReadonlySet<number> = new Set([
  1011, 1012, 1017, 1036, 1037, 1111, 1115, 1321, 1322, 1323, 1336, 4142, 4143, 4151, 4154, 5051, 5052, 5058, 5107,
  5162, 5203, 5253, 5271, 5272, 5317, 5505, 5824,
]);

/** The block of icons on the main view for everything that is running or about to start. */
export class MainTopActivityBar extends IconRow<MainTopActivityInfo, MainTopActivityIcon> {
  netResponse(cmd: number): void {
    if (COMMANDS.has(cmd)) this.updateInfo();
  }

  refreshRedTip(): void {
    for (const icon of this.listIcon) icon.refreshRedTip();
  }

  /** The icon of a system, for things that fly to it. */
  getActUnit(sysId: number): MainTopActivityIcon | undefined {
    return this.listIcon.find(({ funcId }) => funcId === sysId);
  }

  protected override gather(): MainTopActivityInfo[] {
    return MainTopActivityHelp.gather();
  }

  protected override keyOf({ funcId }: MainTopActivityInfo): number {
    return funcId;
  }

  /** The block grows to the left and down from its upper right corner. */
  protected override createIcon(entry: MainTopActivityInfo, index: number): MainTopActivityIcon {
    const x = -((index % COLUMNS) + 1) * ICON.width;
    const y = Math.floor(index / COLUMNS) * ICON.height;
    const icon = new MainTopActivityIcon(this.parentNode, x, y, entry);
    icon.refreshRedTip();
    return icon;
  }

  /** While a view is open, what has run out stays: its window may still show it. */
  protected override onExpired(): void {
    if (UILayerMng.gInst().getLayerCount() > 0) return;
    ActivityHelp.deleteDynAllTimeO();
    PBroleSys.deleteDynAllTimeO();
    this.updateInfo();
  }
}
