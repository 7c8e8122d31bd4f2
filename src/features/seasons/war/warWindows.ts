/*
 * Opens the ranking windows of the guilds' and the powers' war, each with a button that leads on
 * to a window of gains. A page pairs a ranking's request with the store it hears, and the rankings
 * themselves come from warPlaces. The page classes are imported only when a page is made.
 */
import type { EventPage } from '../../../kits/events/EventRecord';
import type { Ranking } from '../../../kits/kinds/RankPage';
import { showSeasonWindow } from '../pages/seasonWindow';
import { PBsaiji2wulinboss } from './PBsaiji2wulinboss';
import { PBsaijiwulinwar } from './PBsaijiwulinwar';
import { cityGains, GUILD_WAR, POWER_WAR, powerGains, warGains, warRanking } from './warPlaces';

/**
 * `hears` must be the store that the ranking reads, since nothing here checks that the two belong
 * together.
 */
const page = (id: number, tab: string, sign: string, ranking: Ranking, hears: object): EventPage => ({
  name: `WuLinPage${id}`,
  id,
  tab,
  sign,
  store: { ask: ranking.ask, hears },
  make: async () => new (await import('../../../kits/kinds/RankPage')).RankPage(ranking),
});

/** Guilds by what they have earned on the walls. */
export function showWuLinWar(): void {
  const ranking = warRanking(GUILD_WAR, { text: '所得', press: showWuLinGains });
  // A function, as the list may still be missing when the window opens; the time is '' until then.
  const time = () => (PBsaijiwulinwar.rankList ? PBsaijiwulinwar.rankTime : '');
  const pages = [page(1, '争霸', 'rank', ranking, PBsaijiwulinwar)];
  showSeasonWindow({ name: 'wulinwar/WuLinWarRank', rules: 106, time, pages });
}

function showWuLinGains(): void {
  const pages = [
    page(1, '战功', 'medal', warGains, PBsaijiwulinwar),
    page(2, '城池', 'tower', cityGains, PBsaijiwulinwar),
  ];
  showSeasonWindow({ name: 'wulinwar/WuLinWarGet', rules: 106, pages });
}

/** The same for powers. */
export function showWuLinBoss(): void {
  const ranking = warRanking(POWER_WAR, { text: '所得', press: showBossGains });
  const time = () => (PBsaiji2wulinboss.rankList ? PBsaiji2wulinboss.rankTime : '');
  const pages = [page(1, '争锋', 'rank', ranking, PBsaiji2wulinboss)];
  showSeasonWindow({ name: 'wulinboss/WuLinBossRank', rules: 138, time, pages });
}

function showBossGains(): void {
  // The first page isn't a ranking, so its record is written out instead of going through page().
  // It takes id 1, and the ranking beside it follows with 2.
  const pages: EventPage[] = [
    {
      name: 'WuLinBossOwner',
      id: 1,
      tab: '归属',
      sign: 'crown',
      store: { ask: PBsaiji2wulinboss.reqGetWar, hears: PBsaiji2wulinboss },
      make: async () => new (await import('./BossPage')).BossPage(),
    },
    page(2, '城池', 'tower', powerGains, PBsaiji2wulinboss),
  ];
  showSeasonWindow({ name: 'wulinboss/WuLinBossGet', rules: 138, pages });
}
