import { PBrole } from '../../../../core/data/PBrole';
import type { Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { allIndustries, type Industry } from './industries';
import { PBchanye } from './PBchanye';

/** What the player looks for; 0 stands for all. */
export interface IndustryFilter {
  type: number;
  level: number;
}

export interface IndustrySums {
  readonly own: readonly Industry[];
  readonly others: readonly Industry[];
  /** What the own ones bring in an hour, by type. */
  readonly yields: readonly Item[];
  /** One of the kind that the player looks for. */
  readonly fitting: Industry | undefined;
}

const byType = (a: Industry, b: Industry) => a.type - b.type || b.level - a.level;

/** The industries beside the cities of the player's power. Only a type together with a level narrows them down. */
export function industrySums({ type, level }: IndustryFilter): IndustrySums {
  const all = allIndustries();
  const fits = (one: Industry) => one.type === type && one.level === level;
  const isNarrow = type > 0 && level > 0;
  const shown = all.filter((one) => PBjianghuplus.isMyPowerCity(one.cityId) && (!isNarrow || fits(one))).sort(byType);
  const own = shown.filter(({ id }) => PBchanye.getZhanLing(id));
  const types = [...new Set(all.map((one) => one.type))].sort((a, b) => a - b);
  const yields = types.map((wanted): Item => {
    const first = all.find((one) => one.type === wanted);
    const countOf = ({ output }: Industry) => ItemCreateHelp.createItemByString(output).num;
    const num = own.filter((one) => one.type === wanted).reduce((sum, one) => sum + countOf(one), 0);
    return { ...ItemCreateHelp.createItemByString(first?.output ?? ''), num };
  });
  return {
    own,
    others: shown.filter((one) => !own.includes(one)),
    yields,
    fitting: isNarrow ? all.findLast(fits) : undefined,
  };
}

export const hasPower = (): boolean => PBrole.getMyPowerId() > 0;
