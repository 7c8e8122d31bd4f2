/*
 * Keeps a book of the heroes, manuals and divine weapons that a player has had, and turns finds
 * into chivalry. Heroes wait until the player enters them with 1222, which brings their reward.
 * Manuals and weapons need no request: after each successful one the bag is compared with the
 * known kinds, and each new kind is paid for. Chivalry gathered in this way allows the next level
 * through 1180, and that level adds attributes to the heroes.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { pairsOf } from '../../state/attributes';
import { give, itemsOf } from '../../state/bag';
import { firstForm } from '../../state/forms';
import { companyOf, gives, grown } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { chivalryOf } from '../../state/standing';

/**
 * The pages of the book, as requests name them.
 */
const HEROES = 1;
const MANUALS = 2;
const WEAPONS = 3;
/** What the first manual or divine weapon of its kind is worth to the people on the road. */
const CHIVALRY = 50;
/** The best heroes whom a role has entered in its book that is there from the start. */
const VETERAN_QUALITY = 3;

/** The book of all whom and what a role has had, and the chivalry level that grows with it. */
export function collection(server: GameServer): void {
  // Heroes are counted by their first form, so one who awakens doesn't turn into a new entry.
  const kindsOf = (player: Player): number[] => companyOf(player).heroes.map(({ sysId }) => firstForm(server, sysId));
  const isHero = (kind: number) => server.row('xktj', kind) !== undefined;
  const manualOf = (id: number) => Number(server.row('xkgongfa', id)?.chusgongf);
  const thingsOf = (player: Player, type: number): Set<number> => {
    const wanted = type === MANUALS ? AttrId.GongFa : AttrId.ShenBing;
    const ids = itemsOf(player).flatMap((item) => (item.type === wanted ? item.id : []));
    // Manuals are reduced to the one that chusgongf names, so several ids can be one entry;
    // weapons stand for themselves.
    return new Set(type === MANUALS ? ids.map(manualOf) : ids);
  };

  // What is in the bag when the book is made counts as known and earns nothing. For a veteran,
  // heroes up to quality 3 are entered already and better ones still wait.
  const bookOf = perPlayer((player) => ({
    claimed: new Set(
      kindsOf(player).filter(
        (kind) => player.isVeteran && Number(server.row('xiake', kind)?.pinzhi) <= VETERAN_QUALITY,
      ),
    ),
    had: new Map([MANUALS, WEAPONS].map((type) => [type, thingsOf(player, type)])),
    dot: 0,
  }));
  const waitingOf = (player: Player): number[] => {
    const { claimed } = bookOf(player);
    return kindsOf(player).filter((kind) => isHero(kind) && !claimed.has(kind));
  };

  gives(server, (player) => pairsOf(server.row('xiayidengji', chivalryOf(player).level)?.sx));

  server.atLogin((player) => ({ xiayiLv: chivalryOf(player).level }));

  const showDot = (player: Player): void => {
    const cnt = waitingOf(player).length;
    // The count that was sent is remembered, so that later requests send icons only when it has
    // changed.
    bookOf(player).dot = cnt;
    player.send(1010, { updateIcon: [SysId.TUJIAN, SysId.GEN_TUJIAN].map((id) => ({ id, cnt, leftTime: 0 })) });
  };
  server.afterLogin(showDot);

  server.afterSuccess((player) => {
    const { had, dot } = bookOf(player);
    let found = 0;
    for (const [type, known] of had) {
      for (const id of thingsOf(player, type)) {
        if (known.has(id)) continue;
        // Entered at once, so that a kind pays a single time: two new manuals and one weapon bring
        // 3 * 50 = 150. Kinds are not removed again, so losing a thing and finding it anew brings
        // nothing.
        known.add(id);
        found++;
      }
    }
    if (found) give(player, [{ type: AttrId.Xiayi, id: 0, num: found * CHIVALRY }], null);
    if (waitingOf(player).length !== dot) showDot(player);
  });

  server.on(1221, (player, { type }) => {
    const activeIds = type === HEROES ? kindsOf(player).filter(isHero) : [...(bookOf(player).had.get(type) ?? [])];
    player.send(1221, { type, activeIds, canGetIds: type === HEROES ? waitingOf(player) : [] });
  });

  server.on(1222, (player, { type, id }) => {
    // Only heroes whom the player has and has not entered pass. Entering comes before the reward,
    // and a repeated request stops here.
    if (type !== HEROES || !waitingOf(player).includes(id)) return;
    bookOf(player).claimed.add(id);
    give(player, parseThings(server.row('xktj', id)?.jiangl ?? ''));
    player.send(1222, { type, id });
  });

  server.on(1180, (player) => {
    const chivalry = chivalryOf(player);
    // After the last level there is no row, and the infinite need can't be met. Chivalry is
    // compared and not spent, and each request rises by one level at most.
    const need = Number(server.row('xiayidengji', chivalry.level + 1)?.xiayiz ?? Number.POSITIVE_INFINITY);
    if (player.get(AttrId.Xiayi) < need) return;
    chivalry.level++;
    grown(player);
    player.send(1180, { xiayiLv: chivalry.level });
  });
}
