/*
 * Draws rewards by weight from the table rows that fit the player's level, after he has paid for a
 * number of bowls. The level is also copied into the event's state whenever that is prepared.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import type { Part } from '../../../kits/events/frame';
import { column, payWhatIsThere } from '../../../kits/events/kinds';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';

/** Something lies under every bowl. */
export const bowls: Part = ({ server, prepare }) => {
  prepare((player, state) => {
    state.roleLv = player.get(AttrId.Lv);
  });
  server.on(5955, (player, { count }) => {
    const drunk = payWhatIsThere(player, column(server, 'jhxy_const', 5, 'args'), count);
    if (drunk < 1) return;
    const level = player.get(AttrId.Lv);
    const levelOf = (id: number) => Number(column(server, 'jhxy_draw', id, 'LV'));
    // The band is the highest `LV` that isn't above the player's level. With bands 1, 20 and 40,
    // level 35 draws from the rows of 20 alone, not from those of 1 as well. The table needs a
    // band low enough for each player, or no row is left.
    const band = Math.max(
      ...server
        .idsOf('jhxy_draw')
        .map(levelOf)
        .filter((needs) => needs <= level),
    );
    const rows = server.idsOf('jhxy_draw').filter((id) => levelOf(id) === band);
    const chanceOf = (id: number) => Number(column(server, 'jhxy_draw', id, 'pro'));
    // Each bowl is drawn by itself from the same rows, so a reward can come up more than once.
    const won = Array.from({ length: drunk }, () =>
      column(server, 'jhxy_draw', server.oneByWeight(rows, chanceOf)!, 'reward'),
    );
    give(player, won.flatMap(parseThings), null);
    player.send(5955, { normalReward: won.join(',') });
  });
};
