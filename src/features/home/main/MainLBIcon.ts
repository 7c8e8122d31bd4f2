import { SceneType } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SceneMng } from '../../../framework/SceneMng';
import { PBroleSys } from '../../../login/PBroleSys';
import { PBchat } from '../../../state/chat/PBchat';
import { IconRow } from '../../../ui/widgets/IconRow';
import { MainLBIconUnit, type WarningIcon } from './MainLBIconUnit';

const PITCH = 90;
/** In the city the plaque of the task needs the rest; over the map there is none, but a panel above. */
const COLUMNS = { city: 3, map: 4 } as const;

/** The warning icons beside the task: they begin at the edge of the screen, and further rows lie above. */
export class MainLBIcon extends IconRow<WarningIcon, MainLBIconUnit> {
  netResponse(cmd: number): void {
    if (cmd === 1011 || cmd === 1012) this.updateInfo();
  }

  protected override gather(): WarningIcon[] {
    const icons: WarningIcon[] = PBroleSys.copyDynIconData(true);
    const hasPrivateChat = PBchat.getMainPrivateTip();
    return hasPrivateChat ? [...icons, { id: SysId.CHAT, leftTime: 0 }] : icons;
  }

  protected override keyOf({ id, leftTime }: WarningIcon): string {
    return `${id}_${leftTime}`;
  }

  protected override createIcon(icon: WarningIcon, index: number): MainLBIconUnit {
    const isMap = SceneMng.gInst().isIn(SceneType.JiangHu);
    const columns = isMap ? COLUMNS.map : COLUMNS.city;
    const place = { x: -((index % columns) + 1) * PITCH, y: -Math.floor(index / columns) * PITCH };
    return new MainLBIconUnit(this.parentNode, place, icon, () => this.updateInfo());
  }
}
