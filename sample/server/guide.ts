import { firstForm } from './forms';
import type { GameServer } from './GameServer';
import { companyOf } from './heroes';
import { type Player, perPlayer } from './Player';

/** The first guides lead through the fights of the first chapter. */
const BEGINS = 2001;
const RAISE_COMPANION = 2006;
const RECRUIT = 2009;
const FORMATION = 2011;
/** The guide that a role needs after a stage of the campaign. */
const AFTER_STAGE: Readonly<Record<number, number>> = {
  1001: 2002,
  1002: 2003,
  1003: 2014,
  3001: RAISE_COMPANION,
  5005: RECRUIT,
};
const LED_UNTIL_LEVEL = 15;

/** Of whom the guides speak: the ferryman's son, who has to be there, and the cook of the inn. */
const FERRYMAN = 1000101;
const COOK = 1000311;

const RAISE = 1151;
const FILL_FORMATION = 1171;

const guideOf = perPlayer(({ level }) => ({ must: level < LED_UNTIL_LEVEL ? BEGINS : 0 }));

const owns = (player: Player, heroKind: number) =>
  companyOf(player).heroes.some(({ sysId }) => firstForm(player.server, sysId) === heroKind);

function lead(player: Player, must: number): void {
  guideOf(player).must = must;
  player.send(4243, { must });
}

/** Who is being recruited under the guide's finger; 0 for nobody. */
export const guidedRecruit = (player: Player): number => (guideOf(player).must === RECRUIT ? COOK : 0);

export function leadAfterStage(player: Player, stage: number): void {
  const next = AFTER_STAGE[stage] ?? 0;
  const isLed = player.level < LED_UNTIL_LEVEL && (next !== RAISE_COMPANION || owns(player, FERRYMAN));
  if (isLed) lead(player, next);
}

/** The guide for new players. */
export function guide(server: GameServer): void {
  server.atLogin((player) => ({
    guideData: { must: guideOf(player).must, many: [], weak: [], plotList: [], warState: 0 },
  }));

  server.on(4249, (player, { id }) => {
    if (id === guideOf(player).must) lead(player, 0);
  });

  // How far the player has come in a guide; nobody counts it here.
  server.on(4242, () => {});

  // Some guides are over when the player has done what they show.
  server.afterRequest((player, command) => {
    const { must } = guideOf(player);
    if (must === RAISE_COMPANION && command === RAISE) lead(player, 0);
    else if (must === RECRUIT && owns(player, COOK)) lead(player, FORMATION);
    else if (must === FORMATION && command === FILL_FORMATION) lead(player, 0);
  });
}
