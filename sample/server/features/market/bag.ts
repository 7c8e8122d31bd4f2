import { AttrId } from '../../../../src/defs/GameEnum';
import { TipEnum } from '../../../../src/proto';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { give, itemsOf, merge, take, takeUnit, times, unitOf } from '../../state/bag';
import { isAlong } from '../../state/heroes';
import { parseThings, type Thing } from '../../state/items';

/** Items that one request may use. */
const MOST_USED = 999;
/** What that shop gives for a hero's soul stone. */
const SOUL_WORTH = 10;
/** The weight with which a thing that stands alone always comes. */
const CERTAIN = 10000;

/** What one item brings when it is used: a kind word, ":" and the contents. */
function contentOf(server: GameServer, player: Player, effect: string, target: Thing | undefined): Thing[] {
  const colon = effect.indexOf(':');
  const [kind, content] = [effect.slice(0, colon), effect.slice(colon + 1)];
  if (kind === 'common') return parseThings(content);
  if (kind === 'selectitem') {
    return parseThings(content).filter(({ type, id }) => type === target?.type && id === target.id);
  }
  if (kind === 'lvlibao') {
    const groups = content.split(':').map((group) => group.split(',').map((entry) => entry.split('_')));
    const fits = ([low, high]: readonly string[]) => player.level >= Number(low) && player.level <= Number(high);
    const fitting = groups.map((group) => group.filter(fits)).find((group) => group.length > 0) ?? [];
    return fitting.flatMap(([, , ...thing]) => parseThings(thing.join('_')));
  }
  if (kind === 'libao') return content.split(':').flatMap((group) => drawGroup(server, group.split(',')));
  return [];
}

/** Of a group's weighted entries one is drawn, a single one by its chance; entries without a weight always come. */
function drawGroup(server: GameServer, entries: readonly string[]): Thing[] {
  const weighted = entries.filter((entry) => entry.split('_').length > 3);
  const sure = entries.filter((entry) => !weighted.includes(entry));
  const weight = (entry: string) => Number(entry.split('_')[3]);
  const all = weighted.length === 1 ? CERTAIN : weighted.reduce((sum, entry) => sum + weight(entry), 0);
  let draw = server.random() * all;
  const drawn = weighted.find((entry) => {
    draw -= weight(entry);
    return draw < 0;
  });
  return parseThings([...sure, ...(drawn ? [drawn] : [])].join(','));
}

/** The bag: using, selling and composing items. */
export function bag(server: GameServer): void {
  server.atLogin((player) => ({ bagData: { itemList: itemsOf(player) } }));

  server.on(1202, (player, { itemList }) => {
    const sold = itemList.flatMap(({ unitId, num }) => {
      const price = parseThings(server.row('item', unitOf(player, unitId)?.id ?? 0)?.sellPrice ?? '');
      return price.length && takeUnit(player, unitId, num) ? times(price, num) : [];
    });
    give(player, sold, TipEnum.REWARD_TEXT);
    player.send(1202, { sellSucc: sold.length > 0 });
  });

  server.on(1203, (player, { item, target }) => {
    const effect = server.row('item', unitOf(player, item.unitId)?.id ?? 0)?.useEffect ?? '';
    // A gift that is drawn at random is drawn anew for each piece.
    const num = Math.min(item.num, MOST_USED);
    const content = Array.from({ length: num }, () => contentOf(server, player, effect, target)).flat();
    if (content.length === 0)
      tell(player, effect.startsWith('selectitem') ? '先挑一样，盒子才肯开。' : '这东西现在用不上。');
    else if (takeUnit(player, item.unitId, num)) {
      give(player, merge(content));
      // The request itself counts for one.
      for (let more = 1; more < num; more++) server.noteDone(player, 1203);
      player.send(1203, {});
    }
  });

  server.on(1205, (player, { unitId, num }) => {
    const unit = unitOf(player, unitId);
    const [recipe] = parseThings(server.row('item', unit?.id ?? 0)?.hc ?? '');
    if (!unit || !recipe || num < 1 || !take(player, [{ type: unit.type, id: unit.id, num: recipe.num * num }])) return;
    // The soul stones of somebody who is along already buy something in the heroes' shop.
    const isKnown = recipe.type === AttrId.General && isAlong(player, recipe.id);
    const made = isKnown
      ? { type: AttrId.SoulStone, id: 0, num: recipe.num * num * SOUL_WORTH }
      : { type: recipe.type, id: recipe.id, num };
    give(player, [made]);
    player.send(1205, made);
  });

  // A tab was looked at: its things are no longer new.
  server.on(1206, (player, { tab }) => {
    for (const unit of itemsOf(player)) {
      if (server.row('item', unit.id)?.bagType === String(tab)) unit.showRed = false;
    }
  });
}
