import { PBrole } from '../../../core/data/PBrole';
import { ChatChannel } from '../../../defs/GameEnum';
import { sound } from '../../../engine';
import type { ChatMsgData, GC_1406 } from '../../../proto';
import { hasVoice } from '../../../state/chat/MsgType';
import { PBchat } from '../../../state/chat/PBchat';

/** What the open chat window learns of the voices. */
interface Listener {
  voiceBegins(voiceId: string): void;
  checkAutoAskNext(voiceId: string): void;
}

/** Plays the voices of the chat, one at a time. */
export class ChatVoices {
  /** The voice that is fetched or played now, or "". */
  static voicePlayNow = '';
  static listener: Listener | null = null;

  /** Voices of whispers come with their messages; others are fetched when they are first played. */
  static clickPlayVoice({ voiceId, voiceData }: ChatMsgData): void {
    ChatVoices.voicePlayNow = voiceId;
    if (voiceData.length > 0) {
      PBchat.voiceIsListenPrivate(voiceId);
      ChatVoices.playMsgVoice({ voiceId, voiceData });
      return;
    }
    const known = PBchat.getIsDownVoice(voiceId);
    if (known) ChatVoices.playMsgVoice(known);
    else PBchat.getVoiceData(voiceId);
  }

  static playMsgVoice({ voiceId, voiceData }: GC_1406): void {
    sound.stopAllSound();
    sound.playBytes(voiceData, () => ChatVoices.listener?.checkAutoAskNext(voiceId));
    ChatVoices.listener?.voiceBegins(voiceId);
  }
}

/** By channel: the switch that keeps its voices silent until they are touched. */
const SILENCED_BY: Readonly<Record<number, number>> = {
  [ChatChannel.system]: 3,
  [ChatChannel.world]: 3,
  [ChatChannel.sect]: 4,
};

export function isOthersVoice(message: ChatMsgData): boolean {
  return hasVoice(message) && !PBrole.isSelf(message.sender?.rid ?? '');
}

/** Whether a voice plays by itself when its row appears. */
export function maySpeakUp(message: ChatMsgData): boolean {
  const silencedBy = SILENCED_BY[message.channel];
  if (silencedBy === undefined || PBchat.getSetStatus(silencedBy)) return false;
  return isOthersVoice(message) && !PBchat.voiceIsListen(message.voiceId);
}
