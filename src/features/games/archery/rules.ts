import { ConstHelp } from '../../../core/data/ConstHelp';
import { rows } from '../../../ui/widgets/rows';
import type { ArcheryRules } from './ArcheryView';

/** Rows of table `const`. */
const Row = { flight: 321, tremor: 322, push: 324 };

/** How arrows fly at the cities of both maps. */
export const cityRules = (): ArcheryRules => ({
  flight: ConstHelp.getConstNumber(Row.flight),
  tremor: ConstHelp.getConstNumber(Row.tremor),
  push: ConstHelp.getConstNumber(Row.push),
  winds: 'ysfengsu',
  names: 'ysbaoba',
});

export const CITY_REWARDS = { ...rows('ysleijihuanshu', { point: 'ljhs', reward: 'jl' }), bar: 'half' } as const;
