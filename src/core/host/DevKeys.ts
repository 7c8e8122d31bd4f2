/*
 * Listens for released keys on the stage and turns each into at most one action, such as opening
 * the GM panel, jumping a battle, skipping a story or breaking the connection.
 */
import { stage } from '../../engine';
import { use } from '../data/registry/helpers';
import { UIOpen } from '../data/registry/openers';
import { NetSocket } from '../net/NetSocket';
import { VexGlobal } from './VexGlobal';

interface Keys {
  readonly ctrl: boolean;
  readonly shift: boolean;
  readonly keyCode: number;
}

const SPACE = 32;
/**
 * The key code of a letter or digit key equals the character code of the capital letter or digit,
 * 65 for "A" and 51 for "3"; a small letter would not match its key.
 */
const code = (key: string) => key.charCodeAt(0);

/** Key combinations for developers and testers; they act only while the GM switch is on. */
export class DevKeys {
  static listen(): void {
    stage.on('keyup', DevKeys, DevKeys.onKeyUp);
  }

  private static onKeyUp({ ctrl, shift, keyCode }: Keys): void {
    if (!VexGlobal.SHOW_GM_BTN) return;
    const battle = use('BattleFlowMng')?.gInst();
    if (ctrl && (keyCode === code('A') || keyCode === code('S'))) UIOpen.GM?.();
    else if (keyCode === code('2') && battle?.battleView) battle.jumpBattle();
    else if (keyCode === SPACE) use('NewbieHelp')?.jumpStoryGm();
    else if (ctrl && shift && keyCode === code('3')) UIOpen.BattleQiangDi?.(() => undefined);
    else if (ctrl && shift && keyCode === code('B')) NetSocket.gInst().breakOff();
  }
}
