/** What a chat message carries. */
export const MsgType = { text: 1, voice: 2, emote: 3 } as const;
