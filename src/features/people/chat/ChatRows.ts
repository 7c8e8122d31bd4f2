import type { Panel, PointerEvent } from '../../../engine';
import type { ChatMsgData } from '../../../proto';
import { PBchat } from '../../../state/chat/PBchat';
import { ChatUnit } from './ChatUnit';
import { ChatVoices, isOthersVoice, maySpeakUp } from './ChatVoices';

/** Seconds of silence after which a time stands between two messages. */
const PAUSE = 300;
/** How far a finger pulls the top down for older messages. */
const PULL = 10;
/** A view this close to the end follows new messages. */
const NEAR_END = 10;
/** With more rows than this the panel starts again from the newest messages. */
const MOST_ROWS = 200;

/** The messages on the panel of the chat window. Older ones join when the player pulls the top down. */
export class ChatRows {
  private readonly firstShowCount = 20;
  /** The rows from top to bottom. */
  private listUnit: ChatUnit[] = [];
  /** Messages of the channel that aren't on the panel yet, the oldest first. */
  private oldMsg: ChatMsgData[] = [];
  /** Where a finger went down; null while none is down. */
  private pressY: number | null = null;

  constructor(
    private readonly panel: Panel,
    private readonly onGrown: (height: number) => void,
  ) {
    panel.on('mousedown', this, this.pressed);
    panel.on('mousemove', this, this.pulled);
    panel.on('mouseup', this, this.released);
  }

  get isEmpty(): boolean {
    return this.listUnit.length === 0;
  }

  get isNearEnd(): boolean {
    return this.panel.maxScrollY - this.panel.scrollY < NEAR_END;
  }

  /** Replaces everything by these messages; the newest are seen first. */
  showByArrMsg(messages: readonly ChatMsgData[]): void {
    for (const unit of this.listUnit) unit.dispose();
    this.listUnit = [];
    this.oldMsg = messages.slice(0, -this.firstShowCount);
    ChatVoices.voicePlayNow = '';
    const newest = messages.slice(-this.firstShowCount);
    this.place(this.toUnits(newest));
    this.toEnd();
    for (const message of newest) this.autoPlayVoice(message);
  }

  /** Adds a message below; the view follows when it is at the end or when `follow` is set. */
  add(message: ChatMsgData, follow: boolean): void {
    const follows = follow || this.isNearEnd;
    const last = this.listUnit.at(-1)?.message;
    this.place([...this.listUnit, ...this.toUnits([message], last)]);
    this.autoPlayVoice(message);
    if (!follows) return;
    if (this.listUnit.length > MOST_ROWS) this.showByArrMsg(this.messages());
    else this.toEnd();
  }

  toEnd(): void {
    this.panel.scrollTo(0, this.panel.maxScrollY);
  }

  // ---- voices ----

  voiceBegins(voiceId: string): void {
    for (const unit of this.listUnit) unit.playVoiceAnim(unit.message?.voiceId === voiceId);
  }

  /** The next voice of somebody else follows, unless it was heard before. */
  checkAutoAskNext(voiceId: string): void {
    ChatVoices.voicePlayNow = '';
    const index = this.listUnit.findLastIndex(({ message }) => message?.voiceId === voiceId);
    if (index < 0) return;
    this.listUnit[index]?.playVoiceAnim(false);
    const next = this.listUnit.slice(index + 1).find(({ message }) => message && isOthersVoice(message))?.message;
    if (next && !PBchat.voiceIsListen(next.voiceId)) ChatVoices.clickPlayVoice(next);
  }

  private autoPlayVoice(message: ChatMsgData): void {
    if (!ChatVoices.voicePlayNow && maySpeakUp(message)) ChatVoices.clickPlayVoice(message);
  }

  // ---- rows ----

  /** A time stands over the first message and wherever it was quiet for a while. */
  private toUnits(messages: readonly ChatMsgData[], last?: ChatMsgData | null): ChatUnit[] {
    let before = last?.timeStamp ?? Number.NEGATIVE_INFINITY;
    return messages.flatMap((message) => {
      message.read = 1;
      const isPause = message.timeStamp - before > PAUSE;
      before = message.timeStamp;
      const unit = ChatUnit.create(message);
      return isPause ? [ChatUnit.AddTime(message.timeStamp), unit] : [unit];
    });
  }

  /** Rows begin at the top, as on any other sheet; more than the panel holds scroll. */
  private place(units: ChatUnit[]): void {
    let next = 0;
    for (const unit of units) next = unit.addToPanel(this.panel, next);
    this.listUnit = units;
    this.panel.contentHeight = next;
  }

  private messages(): ChatMsgData[] {
    return this.listUnit.flatMap(({ message }) => message ?? []);
  }

  private pressed({ stageY }: PointerEvent): void {
    this.pressY = stageY;
  }

  private released(): void {
    this.pressY = null;
  }

  private pulled({ stageY }: PointerEvent): void {
    if (this.pressY === null || stageY - this.pressY <= PULL || this.panel.scrollY > 1) return;
    this.pressY = null;
    this.showOlder();
  }

  /** The rows on the panel move down, and the view with them. */
  private showOlder(): void {
    if (this.oldMsg.length === 0) return;
    const older = this.toUnits(this.oldMsg.splice(-this.firstShowCount));
    const { scrollY, contentHeight } = this.panel;
    this.place([...older, ...this.listUnit]);
    const grown = this.panel.contentHeight - contentHeight;
    this.panel.scrollY = Math.max(scrollY, 0) + grown;
    this.onGrown(grown);
  }
}
