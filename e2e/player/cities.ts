import { companyOf } from '../../sample/server/state/heroes';
import type { Node } from '../../src/engine';
import type { Player } from './Player';

const [OPENING, SECOND] = [2000, 1000];
const NOBODY = '0';
/** Seconds until the first fight, at most. */
const LONGEST_WAIT = 60;

/** One of the buttons round the city whose panel is open: its whole id, or the end of it. */
export async function touchPanel(player: Player, button: string | number): Promise<void> {
  await player.touchNode(`button "${button}" of the city`, () => {
    const panel = player.first((node) => 'cityBtns' in node) as { cityBtns?: Map<string, Node> } | undefined;
    return [...(panel?.cityBtns ?? [])].find(([id]) => id === button || id.endsWith(`_${button}`))?.[1];
  });
  await player.run(SECOND);
}

/** Brings the map to a city and touches one of the buttons round it. */
export async function touchCity(player: Player, cityId: number, button: string | number): Promise<void> {
  player.client.UIOpen.JiangHuSysShow?.(cityId, true);
  await player.run(OPENING);
  await touchPanel(player, button);
}

/** Only the first hero of the line-up comes along from now on. */
export function comeAlone(player: Player): void {
  const company = companyOf(player.role!);
  company.formation = company.formation.map((hero, place) => (place === 0 ? hero : NOBODY));
}

/** Waits until the queues over the city on the screen have begun to fight. */
export async function waitForFight(player: Player): Promise<void> {
  const war = player.use('ListWarMng')!.gInst();
  for (let second = 0; second < LONGEST_WAIT && !war.isFought; second++) await player.run(SECOND);
}
