/*
 * Describes three pages and hands them to showSeasonWindow, together with a time text and the page
 * to start on. The rank page and the time text share one ranking object, so turning the ranking
 * from players to sides can also change the text. Ranks and pass show news from their own stores,
 * each named in its page's record.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import type { EventPage } from '../../../kits/events/EventRecord';
import { pass } from '../../../kits/kinds/pass';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { SaijiHelp } from '../../../state/season/SaijiHelp';
import { PBsaijitequan } from './PBsaijitequan';
import { PBsaijizhanling } from './PBsaijizhanling';
import { hasPassNews, seasonPass } from './passPoints';
import { seasonRanking } from './rankings';
import { SaijiTask } from './SaijiTask';
import { mainTimeText, showSeasonWindow } from './seasonWindow';

const isMain = () => SaijiHelp.getSaijiCommonTime() > 0;

/** Rankings, pass and cards of the season; after the main phase only the cards are left. */
export function showRanks(page = 0): void {
  // Made once for each opening; a second object for the time text would not notice the button.
  const ranking = seasonRanking();
  const isFirst = SaijiHelp.getSaijiId() === 1;
  const pages: EventPage[] = [
    {
      name: 'SaijiRank',
      id: SysId.SAIJI_RANK,
      tab: '排行',
      sign: 'rank',
      rules: isFirst ? 86 : 133,
      isListed: isMain,
      store: { ask: ranking.ask, hears: PBsaiji },
      // The page's module is loaded only when the page is made.
      make: async () => new (await import('../../../kits/kinds/RankPage')).RankPage(ranking),
    },
    pass(
      {
        name: 'SaijiZhanLing',
        id: SysId.SAIJI_TOKEN,
        tab: '战令',
        sign: 'medal',
        rules: 87,
        red: hasPassNews,
        isListed: isMain,
        store: { ask: PBsaijizhanling.askEnter, hears: PBsaijizhanling },
      },
      seasonPass(() => SaijiTask.create()),
    ),
    {
      name: 'SaijiTequan',
      id: SysId.SAIJI_TEQUAN,
      tab: '特权',
      sign: 'crown',
      rules: 102,
      red: () => RedTipMng.getRedStatus(SysId.SAIJI_TEQUAN),
      store: PBsaijitequan,
      make: async () => new (await import('./CardsPage')).CardsPage(),
    },
  ];
  const settles = () => {
    // Held at 0, so that the clock never counts below zero once the end has passed.
    const left = Math.max(0, PBsaiji.shiliEndTime - ServerTime.GetServerTimeSec());
    return GameUtil.format(Lang.v('saiji', 'endtimeJie'), ServerTime.toClockDH(left));
  };
  const time = () => (ranking.isOfSides && !isFirst ? settles() : mainTimeText());
  // A page without isListed counts as listed. An id that is unknown or not listed now falls back
  // to 0.
  const known = pages.some(({ id, isListed }) => id === page && (isListed?.() ?? true));
  showSeasonWindow({ name: 'rank/SaijiRankSys', rules: 86, time, pages }, known ? page : 0);
}
