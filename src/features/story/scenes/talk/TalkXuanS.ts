/*
 * Holds the talk about a bounty, in which `battleAfter` selects both the lines and the answers.
 * `init` prepares the two, and `showNext` reveals the answers with the last line. If there are
 * answers, the box stays until a button is pressed and the caller gets its index; if there are
 * none, the end of the lines closes the box and the caller gets no number.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { bountyTable, getFailConts, getTalkConts, getTouxiangConts } from './bountyAnswers';
import type { Talk } from './Talk';
import { TalkAnswersUI } from './TalkAnswers.ui';
import type { TalkPanel } from './TalkPanel';

/** When an outlaw talks. */
export enum BountyTalk {
  before = 0,
  lost = 1,
  surrender = -1,
  accepted = -2,
  refused = -3,
}

/** What the talk is about: a row of the player's own bounties (kind 0) or of the guild's (kind 1). */
export interface Bounty {
  tbid: number;
  npcid: number;
  ttype: number;
  battleAfter: BountyTalk;
  /**
   * Matters only after a lost guild fight, where any number but 1 selects the other text.
   */
  playerNum: number;
}

/** The talk with an outlaw, who waits for an answer. */
export class TalkXuanS implements TalkPanel {
  readonly ui = new TalkAnswersUI();
  private talkInfos: TalkInfo[] = [];
  private answers: string[] = [];

  constructor(
    private readonly talkLayer: Talk,
    private readonly bounty: Bounty,
    private readonly answered: (answer?: number) => void,
  ) {}

  init(): TalkInfo[] {
    this.ui.setAnswers([]);
    for (const [index, button] of this.ui.buttons.entries()) UIHelp.AddClick(button, this, this.answer, [index], true);
    this.answers = this.findAnswers();
    this.talkInfos = this.findLines();
    return this.talkInfos;
  }

  showNext(index: number): boolean {
    // After an acceptance there are two lines and no answers: index 0 and index 1 both return
    // false, so the arrow stays.
    const isLast = index === this.talkInfos.length - 1;
    if (isLast) this.ui.setAnswers(this.answers);
    return isLast && this.answers.length > 0;
  }

  talkEnd(): void {
    // With answers pending a further touch does nothing here, because the outlaw still waits for a
    // choice.
    if (this.answers.length === 0) this.talkLayer.talkEnd();
  }

  private answer(index: number): void {
    // `close` instead of `talkEnd`: the latter would also run the box's callback, and `answered`
    // would be called a second time, without a number.
    this.talkLayer.close();
    this.answered(index);
  }

  private findAnswers(): string[] {
    const { ttype, tbid, battleAfter } = this.bounty;
    if (battleAfter === BountyTalk.before) return getTalkConts(ttype);
    if (battleAfter === BountyTalk.lost) return getFailConts();
    // Accepted and refused have no answers, and the empty list is what lets `talkEnd` close the
    // box.
    return battleAfter === BountyTalk.surrender ? getTouxiangConts(ttype, tbid) : [];
  }

  private findLines(): TalkInfo[] {
    const { ttype, playerNum, battleAfter } = this.bounty;
    if (battleAfter === BountyTalk.accepted) return [this.outlaw('NPCsuccess'), this.player('success')];
    if (battleAfter === BountyTalk.refused) return [this.outlaw('NPCfail'), this.player('fail')];
    if (battleAfter === BountyTalk.surrender) return [this.outlaw('surrenderfNPCdesc')];
    if (battleAfter === BountyTalk.before) return [this.outlaw('NPCdesc')];
    // Only `lost` is left at this point.
    return [this.outlaw(ttype === 1 && playerNum !== 1 ? 'defNPCdescTwo' : 'defNPCdesc')];
  }

  private text(field: string): string {
    return TableMng.v_s(bountyTable(this.bounty.ttype), this.bounty.tbid, field);
  }

  private outlaw(field: string): TalkInfo {
    const skeId = TableMng.v_n('battleout', this.bounty.npcid, 'tx');
    return new TalkInfo({ talkName: this.text('name'), content: this.text(field), skeId });
  }

  private player(field: string): TalkInfo {
    const skeId = XiakeHelp.getRoleModelID();
    // The player's lines take the right side.
    return new TalkInfo({ talkName: PBrole.getName(), content: this.text(field), skeId, nameLeft: false });
  }
}
