import { use } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { clock, type Node } from '../../../../engine';
import { Hearer } from '../../../../framework/Hearer';
import { UIHelp } from '../../../../framework/UIHelp';
import type { GC_5205 } from '../../../../proto';
import { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { getNpcDuiHua } from './getNpcDuiHua';
import type { Talk } from './Talk';
import { TalkAnswersUI } from './TalkAnswers.ui';
import type { TalkPanel } from './TalkPanel';

/** Touches right after a line came up were meant for the line before. */
const IGNORED = 1000;
/** Somebody whose answers the server does not want to know. */
const TALKATIVE = 3;

/** What the answers of the kinds do. */
enum AnswerKind {
  goOn = 1,
  leave = 2,
  ask = 3,
  accept = 4,
}

/** The talk with somebody in an encounter: every line has answers, and the server decides what follows. */
export class TalkQiYu extends Hearer implements TalkPanel {
  readonly ui = new TalkAnswersUI();
  private talkInfos: TalkInfo[] = [];
  private dhId = 0;
  private lastShowNextT = 0;
  /** A choice that isn't shown yet. */
  private coming: readonly string[] = [];

  constructor(
    private readonly talkLayer: Talk,
    private readonly qyId: number,
    private readonly npcId: number,
  ) {
    super();
    this.hear(5205, (message) => this.answered(message));
  }

  protected override get canvas(): Node {
    return this.ui;
  }

  init(): TalkInfo[] {
    const { btn_content, btn_continue, img_ctn } = this.talkLayer.ui;
    for (const node of [btn_continue, img_ctn]) node.visible = false;
    // A touch on the paper that misses the answers isn't one: only beside the paper it ends the talk.
    UIHelp.AddClick(btn_content, this, this.awaitChoice);
    this.ui.setAnswers([]);
    for (const [index, button] of this.ui.buttons.entries()) UIHelp.AddClick(button, this, this.answer, [index], true);
    this.talkInfos = this.findLines();
    this.dhId = this.talkInfos[0]?.dialogId ?? 0;
    return this.talkInfos;
  }

  showNext(index: number, shownAt: number): boolean {
    this.lastShowNextT = shownAt;
    const line = this.talkInfos[index];
    if (line) {
      this.dhId = line.dialogId;
      const answers = getNpcDuiHua(line.dialogId).map(({ text }) => text);
      const isChoice = answers.length > 1;
      this.ui.setAnswers(isChoice ? [] : answers);
      this.coming = isChoice ? answers : [];
      this.awaitChoice();
    }
    return true;
  }

  /** What is chosen can't be taken back: the answers come when the player has rested, not under a quick finger. */
  private awaitChoice(): void {
    if (this.coming.length > 0) clock.once(IGNORED, this.ui, this.showChoice, [], true);
  }

  private readonly showChoice = (): void => {
    this.ui.setAnswers(this.coming);
    this.coming = [];
  };

  talkEnd(): void {
    this.talkLayer.talkEnd();
  }

  private answered({ adventureId, npcId, isDel }: GC_5205): void {
    if (adventureId !== this.qyId || npcId !== this.npcId) return;
    if (isDel) this.talkLayer.talkEnd();
    else this.talkLayer.leadOn();
  }

  private findLines(): TalkInfo[] {
    const npc = TableMng.getLine('qynpc', this.npcId);
    const [first = 0, last = first] = npc?.v_s('dh').split('_').map(Number) ?? [];
    const model = npc?.v_n('Model') ?? 0;
    const reached = use('PBqiyu')?.getQiYuNpc(this.qyId, this.npcId)?.curProgress || first;
    const dialogue = TableMng.getTB('dialogue');
    const ids = dialogue.aIds.map(Number).filter((id) => id >= reached && id <= last);
    return ids.map(
      (dialogId) =>
        new TalkInfo({
          talkName: TableMng.v_s('battleout', model, 'name'),
          content: dialogue.v_s(dialogId, 'desc'),
          skeId: TableMng.v_n('battleout', model, 'tx'),
          dialogId,
        }),
    );
  }

  private answer(index: number): void {
    const answer = getNpcDuiHua(this.dhId)[index];
    if (!answer || clock.now - this.lastShowNextT < IGNORED) return;
    const { kind } = answer;
    const isTold = kind !== AnswerKind.leave || TableMng.v_n('qynpc', this.npcId, 'type') !== TALKATIVE;
    if (kind in AnswerKind && isTold) use('PBqiyu')?.reqNpc(this.qyId, this.npcId, `${this.dhId}_${index + 1}`);
    if (kind === AnswerKind.leave || kind === AnswerKind.accept) this.talkLayer.talkEnd();
  }
}
