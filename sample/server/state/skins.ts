/*
 * Sorts the skins a player gets to the heroes they belong to, and lets heroes wear them. A skin
 * whose hero is absent waits in a set for its player, and after a request the waiting ones are
 * tried again. Wearing has two steps: 1157 makes an owned skin active, 1158 picks one of the
 * active ones as the look. Attributes come from the active skins together, so the choice of look
 * does not narrow them.
 */
import { AttrId } from '../../../src/defs/GameEnum';
import type { XiaKeInfo } from '../../../src/proto/gen/types';
import type { GameServer } from '../core/GameServer';
import { type Player, perPlayer } from '../core/Player';
import { pairsOf } from './attributes';
import { keeps } from './bag';
import { firstForm } from './forms';
import { companyOf, gives, grown } from './heroes';
import { showFace } from './role';

/** Skins of heroes who haven't come yet. */
const waitingFor = perPlayer(() => new Set<number>());

/** The hero in whose wardrobe a skin hangs. */
function ownerOf(player: Player, skin: number): XiaKeInfo | undefined {
  // Without a table row this is NaN, which equals no form, so the skin finds no owner and addSkin
  // lets it wait.
  const kind = Number(player.server.row('pifu', skin)?.gid);
  return companyOf(player).heroes.find(({ sysId }) => firstForm(player.server, sysId) === kind);
}

/** The role has a skin now; its hero may still have to come. */
export function addSkin(player: Player, skin: number): void {
  const hero = ownerOf(player, skin);
  if (!hero) waitingFor(player).add(skin);
  else if (!hero.allSkinIds.includes(skin)) {
    hero.allSkinIds.push(skin);
    grown(player, hero.id);
  }
}

export function putOn(player: Player, hero: XiaKeInfo, skin: number): void {
  // Keeps the skin shown among the active ones, without adding it twice.
  if (!hero.activeSkinIds.includes(skin)) hero.activeSkinIds.push(skin);
  hero.skinId = skin;
  if (hero.sysId === player.heroId) showFace(player, Number(player.server.row('pifu', skin)?.pifzsid));
}

/** What heroes can wear. */
export function skins(server: GameServer): void {
  keeps(server, AttrId.GenSkin, addSkin);
  gives(server, (_player, { activeSkinIds }) => activeSkinIds.flatMap((skin) => pairsOf(server.row('pifu', skin)?.sx)));

  // A hero who has just come finds what was kept for him.
  server.afterRequest((player) => {
    const waiting = waitingFor(player);
    for (const skin of waiting) {
      if (!ownerOf(player, skin)) continue;
      // Taken out first, as its owner is known by now. A Set may lose the current entry while it
      // is being walked.
      waiting.delete(skin);
      addSkin(player, skin);
    }
  });

  const heroOf = (player: Player, id: string) => companyOf(player).heroes.find((hero) => hero.id === id);

  server.on(1157, (player, { id, skinId }) => {
    const hero = heroOf(player, id);
    if (!hero?.allSkinIds.includes(skinId) || hero.activeSkinIds.includes(skinId)) return;
    hero.activeSkinIds.push(skinId);
    grown(player, id);
    player.send(1157, { id, skinId });
  });

  server.on(1158, (player, { id, skinId }) => {
    const hero = heroOf(player, id);
    if (!hero?.activeSkinIds.includes(skinId)) return;
    putOn(player, hero, skinId);
    grown(player, id);
    player.send(1158, { id, skinId });
  });
}
