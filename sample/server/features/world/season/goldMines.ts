import type { SiteInfo } from '../../../../../src/proto/gen/types';
import { hourOf, today } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import { atEachHour } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { onCityChange } from '../../../kits/cities/jianghu';
import { written } from '../../../kits/cities/lands';
import { holderOf, holdsCity, onMapNow } from '../../../kits/cities/onSeasonMap';
import { membersOf, powersOf } from '../../../kits/cities/powers';
import { times } from '../../../state/bag';
import { Gathered } from '../../../state/Gathered';
import { parseThings, type Thing } from '../../../state/items';
import { bring } from '../../../state/people/mail';
import { type Person, personOfPlayer } from '../../../state/people/people';
import { atSeasonOver, perPowersSeason, seasonOf } from '../../../state/season';

const MINUTE = 60_000;
const HOUR = 3600;
const SEASON = 2;
const MINE = '6';
const ON_PAGE = 9;
/** So many sites are taken when a mine is found. */
const FIRST_GUESTS = 7;
/** Which page is asked for. */
const Page = { mine: 1, free: 2, refresh: 3 } as const;
/** Rows of table `s2jianghuconst`. */
const Row = { renewal: 65, sites: 77 };

interface Site {
  readonly holder: Person;
  readonly since: number;
  /** Up to when its holder has been paid. */
  paid: number;
  readonly goods: Gathered;
}

/** Gold mines of the season's map. They are found anew each evening, and belong to the power that holds the city beside them. */
export function goldMines(server: GameServer): void {
  const constOf = (row: number) => Number.parseInt(server.row('s2jianghuconst', row)?.args ?? '', 10);
  /** Since which evening they are there. */
  const mapOf = perPowersSeason(() => ({ found: -1, mines: new Map<number, Map<number, Site>>() }));
  let told = -1;

  /** The day's mines, which begin in the evening. */
  const period = () => today(server) - (hourOf(server) < constOf(Row.renewal) ? 1 : 0);
  const kind = () => (mapOf(server).found % server.idsOf('s2jinkuang').length) + 1;
  /** Gold is counted in full steps of so many seconds. */
  const stepOf = () => Number(server.row('s2jinkuang', kind())?.shijjlsj) || HOUR;
  const gateOf = (mine: number) => Number(server.row('s2lingdi', mine)?.linkId?.split('_')[0]);

  const people = (mine: number): Map<number, Site> => {
    const power = powersOf(server).find(({ id }) => id === holderOf(server, gateOf(mine)));
    const guests = power ? membersOf(server, power).filter(({ player }) => !player) : [];
    const now = server.seconds();
    const sites = guests.slice(0, FIRST_GUESTS).map((holder, index): [number, Site] => {
      return [
        index < 4 ? index + 1 : index + 3,
        { holder, since: now - (index + 1) * 600, paid: now, goods: new Gathered() },
      ];
    });
    return new Map(sites);
  };

  const payAll = () => {
    for (const sites of mapOf(server).mines.values()) for (const site of sites.values()) payOut(site);
  };

  const current = () => {
    const map = mapOf(server);
    if (map.found === period()) return map.mines;
    payAll();
    map.found = period();
    const ids = server.idsOf('s2lingdi').filter((id) => server.row('s2lingdi', id)?.type === MINE);
    map.mines = new Map(ids.map((id) => [id, people(id)]));
    return map.mines;
  };

  server.atReset(() => {
    told = period();
  });
  atSeasonOver(server, payAll);

  // Who is away digs no longer than the mine is there.
  atEachHour(server, constOf(Row.renewal) * HOUR, () => void current());

  const siteOf = (mine: number, { rid }: Player) =>
    [...(current().get(mine) ?? [])].find(([, { holder }]) => holder.rid === rid);

  /** Since its holder was paid last, in full steps. */
  const dug = ({ paid }: Site) => Math.floor((server.seconds() - paid) / stepOf()) * stepOf();
  const yields = (site: Site) => times(parseThings(server.row('s2jinkuang', kind())?.shijlx ?? ''), dug(site) / HOUR);
  const earned = (site: Site): Thing[] => site.goods.whole(yields(site));

  /** Whoever loses his site takes along what he has dug. `where` names it in letters. */
  const payOut = (site: Site, where = server.row('s2jinkuang', kind())?.mingc ?? ''): Thing[] => {
    const { player } = site.holder;
    const things = player ? site.goods.take(yields(site)) : [];
    site.paid += dug(site);
    if (player && things.length > 0) bring(player, where, things);
    return things;
  };

  const infoOf = (mine: number, site: number, player: Player): SiteInfo => {
    const taken = current().get(mine)?.get(site);
    const { rid: roleId = '', name = '', power: zhanli = '0', quality = 0, model: modelId = 0 } = taken?.holder ?? {};
    const isMine = taken !== undefined && roleId === player.rid;
    return {
      site,
      name,
      zhanli,
      quality,
      roleId,
      modelId,
      xiakeId: modelId,
      occupyTs: taken?.since ?? 0,
      lastReward: taken?.paid ?? 0,
      myReward: isMine ? written(earned(taken)) : '',
    };
  };

  const tellMines = (player: Player) => {
    const chanYeInfo = [...current().keys()].map((cityId) => {
      return { cityId, lastRewardTime: siteOf(cityId, player)?.[1].paid ?? 0 };
    });
    player.send(5838, { chanYeInfo, type: kind() });
  };

  server.afterLogin((player) => {
    if (seasonOf(player) === SEASON) tellMines(player);
  });

  // In the evening the old ones are empty, wherever one dug.
  setInterval(() => {
    if (told === period()) return;
    told = period();
    for (const player of onMapNow(server)) tellMines(player);
  }, MINUTE).unref();

  // "gold": the mines are found anew.
  developerCommand(server, 'gold', () => {
    mapOf(server).mines = new Map([...current().keys()].map((id) => [id, people(id)]));
    for (const player of onMapNow(server)) tellMines(player);
  });

  // The city beside a mine has changed hands: nobody of the others digs there any more.
  onCityChange(server, (cityId, { holder }) => {
    const { mines } = mapOf(server);
    const behind = [...mines.keys()].filter((mine) => gateOf(mine) === cityId);
    if (!holder || behind.length === 0) return;
    const left: Site[] = [];
    for (const mine of behind) {
      const players = [...(mines.get(mine)?.values() ?? [])].filter((site) => site.holder.player);
      if (players.length > 0 && players.every((site) => holdsCity(site.holder.player!, cityId))) continue;
      left.push(...players);
      mines.set(mine, people(mine));
    }
    for (const player of onMapNow(server)) tellMines(player);
    // Whoever looks at a lost mine is led out of it first, and sees then what he has dug.
    for (const site of left) {
      tell(site.holder.player!, '矿口换了旗，坑位没了，挖到的归你。');
      payOut(site, '换了旗的金矿里');
    }
  });

  const showPage = (player: Player, mine: number, first: number, reqType: number) => {
    const sites = current().get(mine) ?? new Map<number, Site>();
    player.send(5839, {
      cityId: mine,
      page: Math.ceil(first / ON_PAGE),
      reqType,
      type: kind(),
      siteInfo: Array.from({ length: ON_PAGE }, (_, index) => infoOf(mine, first + index, player)),
      myPageId: siteOf(mine, player)?.[0] ?? 0,
      maxOccupyPageId: Math.max(0, ...sites.keys()),
      occupyRoomCnt: sites.size,
    });
  };

  const pageWith = (site: number) => Math.floor((site - 1) / ON_PAGE) * ON_PAGE + 1;

  const mayEnter = (player: Player, mine: number): boolean => {
    const isOpen = current().has(mine) && holdsCity(player, gateOf(mine));
    if (!isOpen) tell(player, '矿口换了人守，先把城拿回来。');
    return isOpen;
  };

  server.on(5839, (player, { cityId, page, reqType }) => {
    if (!mayEnter(player, cityId)) return;
    let free = 1;
    while (current().get(cityId)?.has(free)) free++;
    if (reqType === Page.mine) showPage(player, cityId, pageWith(siteOf(cityId, player)?.[0] ?? 1), reqType);
    else if (reqType === Page.free) showPage(player, cityId, pageWith(free), reqType);
    else showPage(player, cityId, (Math.max(1, page) - 1) * ON_PAGE + 1, reqType);
  });

  server.on(5840, (player, { city, site }) => {
    const sites = current().get(city);
    if (!sites || !mayEnter(player, city)) return;
    const isFree = site > 0 && site <= constOf(Row.sites) && !sites.has(site);
    if (isFree) {
      const now = server.seconds();
      // One digs at one place only; what is dug already comes along.
      for (const all of current().values()) {
        for (const [id, old] of all) {
          if (old.holder.rid !== player.rid) continue;
          payOut(old);
          all.delete(id);
        }
      }
      sites.set(site, { holder: personOfPlayer(player), since: now, paid: now, goods: new Gathered() });
      tellMines(player);
    } else tell(player, site > constOf(Row.sites) ? '矿道只挖到这里。' : '这个坑有人了。');
    player.send(5840, { city, succ: isFree, siteInfo: infoOf(city, site, player) });
    showPage(player, city, pageWith(site), Page.refresh);
  });

  server.on(5841, (player, { city }) => {
    const [id = 0, site] = siteOf(city, player) ?? [];
    if (!site) {
      tell(player, '那个坑已经挖空了，去矿上另占一个。');
      tellMines(player);
      return;
    }
    if (payOut(site).length === 0) tell(player, '还没有挖到金子。');
    player.send(5841, { city, siteInfo: infoOf(city, id, player) });
  });

  server.on(5842, (player, { city }) => player.send(5842, { city }));
  server.on(5843, (player, { city, site }) => player.send(5843, { city, siteInfo: infoOf(city, site, player) }));
}
