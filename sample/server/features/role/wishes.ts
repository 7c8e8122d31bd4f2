import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { firstForm } from '../../state/forms';
import { addHero, companyOf } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { passedStage } from '../../state/story';

/** Two whom the guide brings to the inn at its own time. */
const GUIDED = [1000206, 1000311];
/** The wish that a role has before it that is there from the start. */
const VETERAN_WISH = 3;

/** Wishes for companions: five at a time, who come when the road is far enough. */
export function wishes(server: GameServer): void {
  const wishOf = perPlayer(({ isVeteran }) => ({ now: isVeteran ? VETERAN_WISH : 1, choice: [] as number[] }));
  const chapterOf = (kind: number): number => {
    const row = server.row('inn', kind);
    return row?.musjs === '1' ? Number(row.open) : Number(server.row('trunk_event', row?.open ?? 0)?.chapter);
  };

  /** Who may come: nobody whom another feature brings. */
  const strangers = (player: Player, chapters: readonly number[]): number[] => {
    const owned = companyOf(player).heroes.map(({ sysId }) => firstForm(server, sysId));
    const bought = server.idsOf('shouchong').flatMap((id) => parseThings(server.row('shouchong', id)?.ljfh ?? ''));
    const taken = new Set([...owned, ...GUIDED, ...bought.map(({ id }) => id)]);
    return server
      .idsOf('inn')
      .filter((kind) => !server.row('inn', kind)?.season && chapters.includes(chapterOf(kind)) && !taken.has(kind));
  };

  /** Other people at each draw, but always of the same qualities. */
  const draw = (player: Player): number[] => {
    const row = server.row('xinyuan5lc', wishOf(player).now);
    const left = strangers(player, (row?.chapter ?? '').split('_').map(Number));
    return (row?.pinz ?? '').split('_').flatMap((quality) => {
      const fitting = left.filter((kind) => server.row('xiake', kind)?.pinzhi === quality);
      const kind = server.oneOf(fitting);
      return kind === undefined ? [] : left.splice(left.indexOf(kind), 1);
    });
  };

  server.on(4321, (player) => player.send(4321, { ...wishOf(player) }));

  server.on(4322, (player) => {
    const wish = wishOf(player);
    if (!wish.now) return;
    wish.choice = draw(player);
    player.send(4322, { choice: wish.choice });
  });

  server.on(4323, (player) => {
    const wish = wishOf(player);
    const needed = Number(server.row('xinyuan5lc', wish.now)?.renwtj);
    if (!wish.choice.length || passedStage(player) < needed) return;
    for (const kind of wish.choice) addHero(player, kind);
    wish.choice = [];
    wish.now = server.row('xinyuan5lc', wish.now + 1) ? wish.now + 1 : 0;
    player.send(4323, { now: wish.now });
  });
}
