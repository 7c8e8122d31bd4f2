import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';

const PERCENT = 100;

interface Fact {
  readonly label: string;
  readonly text: string;
}

/** A pill works at `percent` until a hero has taken `until` of it. */
export interface Tier {
  readonly until: number;
  readonly percent: number;
}

export const tiersOf = (pill: number): Tier[] =>
  TableMng.v_s('drugbranch', pill, 'ratio')
    .split(',')
    .filter(Boolean)
    .map((entry) => {
      const [until = 0, percent = 0] = entry.split('_').map(Number);
      return { until, percent };
    });

/** The place of the tier to which the next pill belongs after so many; who has had more than all tiers has none. */
export function tierAfter(tiers: readonly Tier[], taken: number): number {
  const next = tiers.findIndex(({ until }) => until > taken);
  return next < 0 ? tiers.findIndex(({ until }) => until === taken) : next;
}

/** What a pill does, who may take it, and how often. */
export function factsOf(pill: number): Fact[] {
  const text = (key: string, ...values: readonly unknown[]) => GameUtil.format(Lang.v('liandan', key), ...values);
  const row = TableMng.getTB('drugbranch');
  const facts: Fact[] = [];
  const add = (label: string, line: string) => facts.push({ label: text(label), text: line });
  const [attribute = 0, value = 0] = row.v_s(pill, 'Basics').split('_').map(Number);
  const power = row.v_n(pill, 'getPower');
  const uses = usesOf(pill);
  if (attribute > 0) {
    const unit = TableMng.v_n('attrdefine', attribute, 'sjlx') === PERCENT ? '%' : '';
    add('basemes', `${TableMng.v_s('attrdefine', attribute, 'name')}+${value}${unit}`);
  }
  if (power > 0) add('basemes', text('neilimes', text('neili'), power));
  if (row.v_n(pill, 'show') === 0) add('fytj', text('neliijj', ...row.v_s(pill, 'stage').split('_')));
  if (uses) add('danyaopec', text(uses));
  return facts;
}

function usesOf(pill: number): string {
  if (TableMng.v_n('drugbranch', pill, 'limit') > 0) return 'everuse';
  if (TableMng.v_n('drugbranch', pill, 'dailyLimit') > 0) return 'limituse';
  return tiersOf(pill).length > 0 ? 'ratiouse' : '';
}
