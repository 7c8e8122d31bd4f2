import { SysId } from '../../../defs/GameEnum';
import { PBroleSys } from '../../../login/PBroleSys';
import { PBchat } from '../../../state/chat/PBchat';
import { IconRow } from '../../../ui/widgets/IconRow';
import { MainLBIconUnit, type WarningIcon } from './MainLBIconUnit';

const WIDTH = 80;
const GAP = 10;

/** The centred row of warning icons. */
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

  protected override createIcon(icon: WarningIcon, index: number, count: number): MainLBIconUnit {
    const left = -(WIDTH * count + GAP * (count - 1)) / 2;
    return new MainLBIconUnit(this.parentNode, left + index * (WIDTH + GAP), icon, () => this.updateInfo());
  }
}
