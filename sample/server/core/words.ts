import type { Player } from './Player';

/** Windows take less; whoever speaks to the server without them can't fill everybody's screen all the same. */
const LONGEST = 200;

/** Whether a player has written something, and not too much. He hears what is wrong with it. */
export function isWritten(player: Player, text: string, longest = LONGEST): boolean {
  const { length } = [...text.trim()];
  if (length === 0) player.excuse = '一个字还没写。';
  if (length > longest) player.excuse = `最多写${longest}个字。`;
  return length > 0 && length <= longest;
}
