/*
 * Gives the text for how long a room has been held, counted in seconds from its occupyTs on the
 * server's clock; without a room or a start it is empty.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';

const INK = '#45516b';

/** How long the room has had its holder. */
export function heldFor(room: { readonly occupyTs: number } | null): string {
  if (!room?.occupyTs) return '';
  // A start slightly ahead of the server's clock counts as 0 seconds, not as a negative time.
  const seconds = Math.max(0, ServerTime.GetServerTimeSec() - room.occupyTs);
  return GameUtil.format(Lang.v('jianghu', 'event_time'), HtmlText.font(ServerTime.toClockDH(seconds), INK));
}
