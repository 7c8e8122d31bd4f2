/*
 * Records a voice message while the button is held and passes it to PBchat. A press asks the
 * recorder to start, and began runs when it answers that it is recording and the finger is still
 * down. From then on moved switches between talking and cancelling, and tick counts the seconds.
 * Letting go, reaching the limit and closing the window all end in release, which alone stops the
 * recording.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { sayOf } from '../../../core/text/sayOf';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { ChatChannel } from '../../../defs/GameEnum';
import { clock, type PointerEvent, stage } from '../../../engine';
import { PBchat } from '../../../state/chat/PBchat';
import { VoiceRecordMng } from '../voice/VoiceRecordMng';
import type { ChatSysUI } from './ChatSys.ui';

const SECOND = 1000;
const USUAL_LIMIT = 10;
/** How far a finger slides up to cancel, and down again to go on. */
const SLIDE = 50;
const TALKING = { picture: 'icon_yuyin_big', text: 'movetocancel' };
const CANCELLING = { picture: 'icon_quxiao_big', text: 'loosentocancel' };

const fly = sayOf('chat');

/** Records while the player holds the button, and sends when he lets go. */
export class ChatVoice {
  private press_status = 0;
  private isRecording = false;
  /** Letting go now would send nothing. */
  private cancelSend = false;
  /** The finger's lowest point while talking, its highest while cancelling. */
  private edge = 0;
  private beginTime = 0;
  private limitTimer = 0;
  private secondsLeft = 0;
  private isGone = false;

  constructor(private readonly ui: ChatSysUI) {
    ui.btn_voice.on('mousedown', this, this.mouseDown);
  }

  dispose(): void {
    this.isGone = true;
    // Set before release, so that a recording still running is stopped but not sent.
    this.cancelSend = true;
    this.release();
    VoiceRecordMng.gInst().release();
  }

  private mouseDown({ stageY }: PointerEvent): void {
    const recorder = VoiceRecordMng.gInst();
    TimerMgr.RemoveTimer(this.limitTimer);
    this.press_status = 1;
    this.isRecording = this.cancelSend = false;
    this.edge = stageY;
    // Without a ready recorder this press just prepares one and records nothing.
    if (!recorder.SupportStatus()) {
      this.press_status = 0;
      this.prepare();
      return;
    }
    if (PBchat.msgShowType === ChatChannel.sect && !PBrole.getSect()) return;
    if (PBchat.msgSendType === ChatChannel.private && !PBchat.targTalkRid) {
      fly('xuezhesldx');
      return;
    }
    // Heard on the stage and not on the button, because the finger leaves the button when it
    // slides up to cancel.
    stage.on('mousemove', this, this.moved);
    stage.on('mouseup', this, this.release);
    stage.on('mouseout', this, this.release);
    recorder.Start((isRecording) => {
      // The answer may come after the finger has gone, and then nothing must begin.
      if (isRecording && this.press_status === 1) this.began();
    });
  }

  /** The next press will record, if there is a microphone and the player lets us use it. */
  private prepare(): void {
    const recorder = VoiceRecordMng.gInst();
    recorder.Init(() => {
      if (!this.isGone) fly(recorder.SupportStatus() ? 'presstalk' : 'makefenfail');
    });
  }

  private began(): void {
    this.beginTime = clock.now;
    this.isRecording = true;
    this.ui.root_recording.visible = true;
    this.showHint();
    const limit = TableMng.v_n('chat', PBchat.msgSendType, 'yysx');
    if (limit === 0) console.log('读语音时间上限有错');
    // A limit of 0 counts as missing and becomes 10 seconds.
    this.secondsLeft = limit || USUAL_LIMIT;
    this.showTimeLeft();
    this.limitTimer = TimerMgr.AddTimer(SECOND, this.secondsLeft, this, this.tick);
  }

  private tick(): void {
    this.secondsLeft--;
    if (this.secondsLeft > 0) this.showTimeLeft();
    else this.release();
  }

  private showTimeLeft(): void {
    this.ui.lb_left.text = GameUtil.format(Lang.v('chat', 'recordleft'), this.secondsLeft);
  }

  private moved({ stageY }: PointerEvent): void {
    const { cancelSend, edge } = this;
    // y grows downwards. Pressed at 1500, a finger at 1440 is 60 above the edge and cancels. If it
    // goes on to 1400, that is the new edge: 1440 changes nothing, and 1455 returns to talking.
    this.edge = cancelSend ? Math.min(edge, stageY) : Math.max(edge, stageY);
    if (Math.abs(stageY - this.edge) <= SLIDE) return;
    this.cancelSend = !cancelSend;
    this.edge = stageY;
    this.showHint();
  }

  private showHint(): void {
    const { picture, text } = this.cancelSend ? CANCELLING : TALKING;
    this.ui.img_canceltip.skin = `res/chat/${picture}.png`;
    this.ui.lb_canceltip.text = Lang.v('chat', text);
  }

  private release(): void {
    stage.off('mousemove', this, this.moved);
    stage.off('mouseup', this, this.release);
    stage.off('mouseout', this, this.release);
    TimerMgr.RemoveTimer(this.limitTimer);
    this.press_status = 0;
    // Release can be called again or before anything began; without a recording it stops after the
    // tidying above.
    if (!this.isRecording) return;
    this.isRecording = false;
    this.ui.root_recording.visible = false;
    // Whole seconds, rounded down: 999 ms count as 0 and are not sent, 1900 ms as 1.
    const seconds = Math.floor((clock.now - this.beginTime) / SECOND);
    if (seconds === 0) {
      console.log('录音时间过短，不发送');
      if (!this.cancelSend) fly('presstalk');
    }
    const isWanted = seconds > 0 && !this.cancelSend;
    // Copied before stopping, so the voice goes to the channel and partner chosen at this moment,
    // even if the player changes them before the chunks arrive.
    const { msgSendType, targTalkRid, targTalkSid } = PBchat;
    VoiceRecordMng.gInst().Stop((chunks) => {
      if (isWanted) PBchat.sendVoice(joined(chunks), seconds, msgSendType, targTalkRid, targTalkSid);
    });
  }
}

function joined(chunks: readonly Uint8Array[]): Uint8Array {
  // Chunks of 3 and 5 bytes give an array of 8, with the second placed at 3; no chunks give an
  // empty one.
  const file = new Uint8Array(chunks.reduce((size, { length }) => size + length, 0));
  let place = 0;
  for (const chunk of chunks) {
    file.set(chunk, place);
    place += chunk.length;
  }
  return file;
}
