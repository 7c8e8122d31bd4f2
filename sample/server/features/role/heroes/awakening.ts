/*
 * Raises a hero by one awakening level on message 1154, if the story has come far enough and the
 * price can be paid.
 */
import type { GameServer } from '../../../core/GameServer';
import { tell } from '../../../core/Player';
import { take } from '../../../state/bag';
import { firstForm } from '../../../state/forms';
import { companyOf, grown } from '../../../state/heroes';
import { parseThings } from '../../../state/items';
import { addSkin, putOn } from '../../../state/skins';
import { passedStage } from '../../../state/story';

/** Heroes take higher forms as the story goes on. */
export function awakening(server: GameServer): void {
  server.on(1154, (player, { id }) => {
    const hero = companyOf(player).heroes.find((other) => other.id === id);
    const kind = firstForm(server, hero?.sysId ?? 0);
    // The row is found by the first form and the next level; at the top there is none, and nothing
    // happens.
    const row = server.findRow('xikejuex', { xikeid: kind, juexdj: (hero?.juexingLv ?? 0) + 1 });
    if (!hero || !row || passedStage(player) < Number(row.juexguanka)) return;
    // Nothing about the hero has changed yet if the price can't be paid.
    if (!take(player, parseThings(row.juexxiaoh ?? ''))) {
      tell(player, '星石还不够。');
      return;
    }
    hero.juexingLv++;
    hero.quality = Number(row.juexpz);
    if (kind === player.heroId) {
      // The role stays who he is; what he wears shows how far he has come.
      const skin = kind * 100 + 1 + hero.juexingLv;
      // Kind 1000101 at level 1 wears skin 100010102.
      addSkin(player, skin);
      putOn(player, hero, skin);
    } else hero.sysId = Number(row.juexhid);
    grown(player, id);
    player.send(1154, { id });
  });
}
