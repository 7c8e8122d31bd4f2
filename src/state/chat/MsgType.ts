import type { ChatMsgData } from '../../proto';

/** What a chat message carries. */
export const MsgType = { text: 1, voice: 2, emote: 3 } as const;

export function hasVoice({ voiceId }: Pick<ChatMsgData, 'voiceId'>): boolean {
  return Number(voiceId) > 0;
}
