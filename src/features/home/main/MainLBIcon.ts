import { SysId } from '../../../defs/GameEnum';
import { PBroleSys } from '../../../login/PBroleSys';
import { PBchat } from '../../../state/chat/PBchat';
import { IconRow } from '../../../ui/widgets/IconRow';
import { MainLBIconUnit, type WarningIcon } from './MainLBIconUnit';

const PITCH = 90;
const COLUMNS = 4;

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
    const place = { x: -((index % COLUMNS) + 1) * PITCH, y: -Math.floor(index / COLUMNS) * PITCH };
    return new MainLBIconUnit(this.parentNode, place, icon, () => this.updateInfo());
  }
}
