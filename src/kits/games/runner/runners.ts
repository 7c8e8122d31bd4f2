import { PBrole, ROLE_HEROES } from '../../../core/data/PBrole';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { setting } from '../../../ui/widgets/rows';
import type { RunnerGame } from './RunnerGame';

const tablesOf = (prefix: string): RunnerGame['tables'] => ({
  items: `${prefix}pkgrid`,
  road: `${prefix}pkdata`,
  roadside: `${prefix}building`,
  control: `${prefix}cont`,
});

/** The runner through the wheat, with the player's own hero. */
export const wheatRunner = (): RunnerGame => ({
  tables: tablesOf('may'),
  music: setting('maycont', 20),
  art: 'res/sgame/paoku',
  figure: XiakeHelp.getRoleModelID(),
  fliesIcons: true,
});

/** An event's runner: its tables begin with `prefix`, `figures` are a man's and a woman's. */
export const eventRunner = (prefix: string, art: string, figures: readonly [number, number]): RunnerGame => ({
  tables: tablesOf(prefix),
  music: setting('maycont', 20),
  art,
  figure: figures[PBrole.getXiaKe() === ROLE_HEROES.man ? 0 : 1],
  cycle: Number(setting(`${prefix}cont`, 5)),
});
