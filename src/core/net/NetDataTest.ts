import { stage } from '../../engine';
import { pack } from '../../proto';
import { use } from '../data/registry/helpers';
import { UIOpen } from '../data/registry/openers';
import { VexGlobal } from '../host/VexGlobal';
import { NetSocket } from './NetSocket';

/** The encoded message, if there is one to try, and what it is about. */
type TestMessage = readonly [build: () => Uint8Array | null, label: string];

const nothing = () => null;

/** For the developer console: server messages that no server sent, and tests of the display. */
export class NetDataTest {
  /** Hands a made-up message to the main loop. */
  static s(cmd: number): void {
    if (!VexGlobal.SHOW_GM_BTN) return;
    console.log('命令:', cmd);
    const data = NetDataTest.getDictFun().get(cmd)?.[0]();
    if (data) NetSocket.gInst().arrProto.push({ cmd, data, time: '0' });
  }

  static getDictFun(): Map<number, TestMessage> {
    return new Map<number, TestMessage>([
      [1201, [nothing, '背包']],
      [2000, [nothing, '商店信息']],
      [2001, [nothing, '商店购买']],
      [1008, [nothing, '战役']],
      [4407, [() => pack('GC_4407', { delete: 33, reward: '105_0_10' }), '镖局']],
    ]);
  }

  static showCharaEff(): void {
    const chapter = use('PBtaskchapter');
    if (!VexGlobal.SHOW_GM_BTN || !chapter) return;
    chapter.createEffTestData();
    UIOpen.TaskChapterOpenShow?.(chapter.getChapterId());
  }

  /** Takes the graphics context away, as a phone under pressure does. */
  static webgllost(): void {
    const context = stage.canvas?.getContext('webgl2');
    if (!VexGlobal.SHOW_GM_BTN || !context) return;
    stage.canvas?.addEventListener('webglcontextlost', (event) => console.log(event));
    if (!context.isContextLost()) console.log('Context is lost false');
    context.getExtension('WEBGL_lose_context')?.loseContext();
  }
}
