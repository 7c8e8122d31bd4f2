import type { Game } from './Game';

/** From the login screen into the main city. */
export async function enterGame(game: Game): Promise<void> {
  await game.waitFor('btn_login');
  await game.touch('btn_login');
}
