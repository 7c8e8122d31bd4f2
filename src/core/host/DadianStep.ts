import { TableMng } from '../data/TableMng';
import { requestEach } from '../net/request';
import { VexGlobal } from './VexGlobal';

const STORY = 1;
const STAGE = 2;

/** Tells the game server which steps of the way a player has reached; a table says what counts as a step. */
export class DadianStep {
  /** The steps of stories and dungeon stages, by their ids. */
  private static readonly fubenJQ_1 = new Map<number, number>();
  private static readonly fubenGK_2 = new Map<number, number>();
  /** Stories whose step has been sent. */
  private static readonly fubenJQ_1_YFS = new Set<number>();

  static init(): void {
    DadianStep.fubenJQ_1.clear();
    DadianStep.fubenGK_2.clear();
    DadianStep.fubenJQ_1_YFS.clear();
    for (const step of TableMng.getTB('chaozuo')?.aIds ?? []) {
      const [kind, id = 0] = TableMng.v_s('chaozuo', step, 'leix').split('_').map(Number);
      if (kind === STORY) DadianStep.fubenJQ_1.set(id, Number(step));
      if (kind === STAGE) DadianStep.fubenGK_2.set(id, Number(step));
    }
  }

  static sendStep(step: number): void {
    console.log('发送打点数据：', step);
    requestEach(4242, { step, openid: VexGlobal.getOpenID() });
  }

  /** A story was seen; its step counts once. */
  static sendStepByPlot(storyId: number): void {
    const step = DadianStep.fubenJQ_1.get(storyId);
    if (!step || DadianStep.fubenJQ_1_YFS.has(storyId)) return;
    DadianStep.fubenJQ_1_YFS.add(storyId);
    DadianStep.sendStep(step);
  }

  /** A battle of a dungeon stage starts. */
  static sendStepByFBID(stageId: number): void {
    const step = DadianStep.fubenGK_2.get(stageId);
    if (step) DadianStep.sendStep(step);
  }
}
