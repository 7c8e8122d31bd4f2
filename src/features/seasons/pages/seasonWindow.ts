import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type { EventPage, EventRecord } from '../../../kits/events/EventRecord';
import { EventWindow } from '../../../kits/events/EventWindow';
import { SaijiHelp } from '../../../state/season/SaijiHelp';

/** What differs between the seasons' windows; both wear the face of their season. */
interface SeasonWindow extends Pick<EventRecord, 'time' | 'rules'> {
  readonly name: string;
  readonly pages: readonly EventPage[];
}

/** How long the main phase lasts. */
export const mainTimeText = (): string =>
  SaijiHelp.getSaijiCommonTime() > 0 ? seasonTimeText() : Lang.v('saiji', 'saijiOver');

/** How long the present phase lasts. */
const seasonTimeText = (): string =>
  SaijiHelp.isSaijiWhetherRuning()
    ? GameUtil.format(Lang.v('saiji', 'endtime'), ServerTime.toClockDH(SaijiHelp.getSaijiLeftTime()))
    : Lang.v('saiji', 'saijiOver');

/** Opens a window of the season on a page, by default the first. */
export function showSeasonWindow(window: SeasonWindow, page = 0): void {
  EventWindow.show(
    {
      time: seasonTimeText,
      ...window,
      folder: SaijiHelp.getSaijiId() === 2 ? 'saiji2' : 'saiji',
      system: SaijiHelp.getFuncId(),
      runs: 'always',
      texts: 'saiji',
      showsOnlyTab: true,
    },
    page,
  );
}
