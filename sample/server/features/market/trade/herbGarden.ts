/*
 * Keeps one garden that all visitors share, where players and a few travellers gather herbs.
 * Message handlers and the travellers' timer both go through walk and gather, which change the
 * common state and tell everybody present. A gathered herb leaves its field at once and is paid
 * out after a pause; when the last is gone, ripeAt is set and the fields are sown anew, but shown
 * empty until then. The reset fills fields and travellers, so it has to run before anybody enters.
 */
import type { YaoYuanPlayer } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import type { Push, PushFields } from '../../../core/wire';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { personOfPlayer } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';

const GARDEN = 1;
const HERBS = ['111_3001301_1', '111_3001302_1', '111_3001303_1', '111_3001304_1', '111_3001305_1', '111_3001306_1'];
const MOST_HERBS = 5;
const GROWING = 0;
const RIPE = 1;
/**
 * In seconds, to be added to server.seconds(); GATHERING and TRAVELLER_PAUSE are milliseconds for
 * timers.
 */
const GROWS_FOR = 120;
const GATHERING = 3000;
const TRAVELLERS = 3;
const TRAVELLER_PAUSE = 6000;
/**
 * Milliseconds of walking for each point. The longest way, from 230 to 1580, takes 2700; with 3000
 * for gathering that makes 5700, so a traveller is done before the next one sets out after 6000.
 */
const TIME_PER_POINT = 2;
/** Travellers gather below the upper row of fields only: nothing is in the way between these places. */
const PATH_Y = 1320;
const PLACES = [
  { index: 1, x: 230 },
  { index: 2, x: 680 },
  { index: 5, x: 1130 },
  { index: 6, x: 1580 },
] as const;
/** The rest is left to the players. */
const LEAVE_HERBS = 2;

type Visitor = { -readonly [K in keyof YaoYuanPlayer]: YaoYuanPlayer[K] };

const lastPoint = (route: string): string => route.split(',').at(-1) ?? '';

/** The herb garden: everybody in it hears who comes, walks, gathers and leaves. Herbs grow again when all are gone. */
export function herbGarden(server: GameServer): void {
  let fields: { index: number; leftNum: number; item: string }[] = [];
  // The second in which the herbs are ripe, 0 at the start. No timer marks that moment: isGrowing
  // compares it with the clock.
  let ripeAt = 0;
  let travellers: Visitor[] = [];
  const visitors = new Map<Player, Visitor>();
  let stroll: NodeJS.Timeout | undefined;

  const later = (ms: number, run: () => void): NodeJS.Timeout => setTimeout(run, ms).unref();
  const isGrowing = (): boolean => server.seconds() < ripeAt;
  const info = () => ({ id: GARDEN, status: isGrowing() ? GROWING : RIPE });
  const tellAll = <C extends Push>(command: C, message: PushFields<C>): void => {
    for (const player of visitors.keys()) player.send(command, message);
  };

  const grow = (): void => {
    fields = Array.from({ length: Number(server.row('caiyao', GARDEN)?.ytnum) }, (_, i) => ({
      index: i + 1,
      leftNum: 2 + ((i * 3) % (MOST_HERBS - 1)),
      item: HERBS[i % HERBS.length]!,
    }));
  };

  const show = (player: Player): void => {
    player.send(1240, { info: info() });
    const players = [...travellers, ...visitors.values()];
    // The new herbs are in the fields already while they grow, so the zeros go into copies.
    const areas = isGrowing() ? fields.map((field) => ({ ...field, leftNum: 0 })) : fields;
    player.send(1237, { id: GARDEN, pos: visitors.get(player)?.pos ?? '', areas, players, collectTime: ripeAt });
  };

  const walk = (who: Visitor, route: string): void => {
    who.pos = lastPoint(route);
    tellAll(1241, { targetRid: who.rid, route });
  };

  /** When the last herb is gone, new ones are sown. */
  const gather = (who: Visitor, index: number, done?: (item: string) => void): void => {
    // Indexes in messages start at 1. The timer below keeps this field object, because grow may
    // have replaced the array by then.
    const field = fields[index - 1];
    if (!field?.leftNum || isGrowing()) return;
    // Counted down before the pause, or two could gather the same last herb.
    field.leftNum--;
    tellAll(1239, { index, targetRid: who.rid });
    later(GATHERING, () => {
      done?.(field.item);
      // If several gather the last herbs together, the first timer to end sows. The others still
      // pay out, but find the garden growing and do not start the time again.
      if (isGrowing() || fields.some(({ leftNum }) => leftNum > 0)) return;
      ripeAt = server.seconds() + GROWS_FOR;
      grow();
      for (const player of visitors.keys()) show(player);
    });
  };

  const leave = (player: Player): void => {
    const rid = visitors.get(player)?.rid;
    // Whoever is not here is passed over, so leaving, logging out and logging in may follow one
    // another.
    if (!rid) return;
    visitors.delete(player);
    tellAll(1238, { targetRid: rid });
    if (visitors.size === 0) clearTimeout(stroll);
  };

  /** One traveller after the other goes to a field, as long as somebody is there to see it. */
  const strollOn = (): void => {
    const who = server.oneOf(travellers)!;
    // Two would stand in one another.
    const isFree = (place: { readonly x: number }) =>
      travellers.every((other) => other === who || Number.parseInt(other.pos, 10) !== place.x);
    // The other two travellers cover at most two of the four places, so there is one to choose.
    // His own place counts as free: then the way is 0 and he gathers without walking.
    const { index, x } = server.oneOf(PLACES.filter(isFree))!;
    const far = Math.abs(x - Number.parseInt(who.pos, 10));
    walk(who, `${x}_${PATH_Y}`);
    later(far * TIME_PER_POINT, () => {
      if ((fields[index - 1]?.leftNum ?? 0) > LEAVE_HERBS) gather(who, index);
    });
    stroll = later(TRAVELLER_PAUSE, strollOn);
  };

  server.atReset(() => {
    clearTimeout(stroll);
    visitors.clear();
    ripeAt = 0;
    grow();
    travellers = travellersOf(server)
      .slice(0, TRAVELLERS)
      .map(({ rid, name, modelId, zizhi }, i) => ({
        rid,
        name,
        model: modelId,
        quality: zizhi,
        pos: `${PLACES[i]!.x}_${PATH_Y}`,
      }));
  });

  server.afterLogout(leave);
  server.afterLogin((player) => {
    leave(player);
    player.send(1236, { list: [info()] });
  });

  server.on(1237, (player, { pos }) => {
    if (pos) {
      const { rid, name, model, quality } = personOfPlayer(player);
      const who = { rid, name, model, quality, pos: lastPoint(pos) };
      // Both checks come before the newcomer is put into the map: he is not told of himself, and
      // an empty map shows that he is the first and the strolling must start. Somebody already
      // inside who sends a position is only moved.
      if (!visitors.has(player)) tellAll(1242, { addPlayer: who });
      if (visitors.size === 0) stroll = later(TRAVELLER_PAUSE, strollOn);
      visitors.set(player, who);
    }
    if (visitors.has(player)) show(player);
  });

  server.on(1238, leave);

  server.on(1239, (player, { index }) => {
    const who = visitors.get(player);
    if (!who) return;
    // gather makes the same checks silently, which suits travellers; a player is told why he gets
    // nothing.
    if (!fields[index - 1]?.leftNum || isGrowing()) tell(player, '这垄药刚被人采走了。');
    else gather(who, index, (item) => give(player, parseThings(item), null));
  });

  server.on(1241, (player, { route }) => {
    const who = visitors.get(player);
    if (who && route) walk(who, route);
  });
}
