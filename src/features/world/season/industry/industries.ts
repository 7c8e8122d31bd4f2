import { TableMng } from '../../../../core/data/TableMng';
import { textsOf } from '../../../../core/text/textsOf';

/** Rows of table `s2jianghuconst`. */
const Row = { levies: 57, occupied: 58, secondsForYuanbao: 63 };

/** A site of production beside a city of the seasons' map; it stands there at the point with its id. */
export interface Industry {
  readonly id: number;
  readonly name: string;
  readonly type: number;
  readonly level: number;
  /** Whoever holds this city can work there. */
  readonly cityId: number;
  readonly picture: string;
  /** What it brings in an hour. */
  readonly output: string;
  readonly firstReward: string;
  /** What a hero on a levy brings back. */
  readonly levy: string;
}

export function industryOf(id: number): Industry {
  const text = (column: 'name' | 'chanl' | 'shouzjl' | 'zhenscl' | 'tup') => TableMng.v_s('s2chanye', id, column);
  const number = (column: 'leix' | 'dengj' | 'linkId') => TableMng.v_n('s2chanye', id, column);
  return {
    id,
    name: text('name'),
    type: number('leix'),
    level: number('dengj'),
    cityId: number('linkId'),
    picture: `res/saiji2/chanye/${text('tup')}.png`,
    output: text('chanl'),
    firstReward: text('shouzjl'),
    levy: text('zhenscl'),
  };
}

export const allIndustries = (): Industry[] => TableMng.getTB('s2chanye').aIds.map((id) => industryOf(Number(id)));

export const mostLevies = (): number => TableMng.v_n('s2jianghuconst', Row.levies, 'args');
export const mostIndustries = (): number => TableMng.v_n('s2jianghuconst', Row.occupied, 'args');

/** What it costs to end a levy that has so many seconds left. */
export function priceOfEnd(seconds: number): number {
  const bought = Number.parseInt(TableMng.v_s('s2jianghuconst', Row.secondsForYuanbao, 'args'), 10);
  return bought > 0 ? Math.ceil(seconds / bought) : 0;
}

export const sayIndustry = textsOf('saiji');
