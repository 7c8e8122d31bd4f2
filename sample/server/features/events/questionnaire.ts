import { SysId } from '../../../../src/defs/SysId';
import type { GameServer } from '../../core/GameServer';
import { perPlayer } from '../../core/Player';
import { give } from '../../state/bag';
import { hasIconAtLogin } from '../../state/icons';
import { parseThings } from '../../state/items';
import { post } from '../../state/people/mail';

/** Rows of the tables `const` and `mail`. */
const THANKS = 762;
const LETTER = 22;

const stateOf = perPlayer(() => ({ isRewarded: false, hasAnswered: false }));

/** The answers of a role have come to the login server: its thanks come by mail, once. */
export function thankFor(server: GameServer, rid: string): void {
  const player = [...server.players.values()].find((other) => other.rid === rid);
  if (!player || stateOf(player).hasAnswered) return;
  stateOf(player).hasAnswered = true;
  post(player, LETTER, [], parseThings(server.setting(THANKS)));
}

/** Questions to the players; the page outside the game is rewarded once. */
export function questionnaire(server: GameServer): void {
  server.atLogin((player) => ({ showQuestion: !stateOf(player).hasAnswered }));

  // Whoever has been rewarded for the page outside isn't asked to it again.
  hasIconAtLogin(server, SysId.WENJUAN_PINGTAI, (player) => (stateOf(player).isRewarded ? undefined : 0));
  server.on(1700, (player) => {
    const state = stateOf(player);
    if (state.isRewarded) return;
    state.isRewarded = true;
    const [id = 0] = server.idsOf('channel');
    give(player, parseThings(server.row('channel', id)?.reward ?? ''));
    player.send(1012, { delIconId: SysId.WENJUAN_PINGTAI });
  });
}
