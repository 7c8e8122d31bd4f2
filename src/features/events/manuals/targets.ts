import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import type { Milestones } from '../../../kits/kinds/milestones';
import { numberOf, rows } from '../../../ui/widgets/rows';
import { PBshengong as store } from './PBshengong';
import { periodIds } from './period';

const TARGETS = rows('skillactivityculture', { point: 'gongfadj' });
const [OPEN, , CLAIMED] = [0, 1, 2];

const ids = (): readonly number[] => periodIds('Culture');
const statusOf = (id: number): number => store.find('targets', id)?.status ?? OPEN;

/** The server tells only which targets are reached: the level is that of the last one before the first open one. */
export function levelOf(targets: readonly { readonly level: number; readonly status: number }[]): number {
  const open = targets.findIndex(({ status }) => status === OPEN);
  return (open < 0 ? targets.at(-1) : targets[open - 1])?.level ?? 0;
}

const level = (): number =>
  levelOf(ids().map((id) => ({ level: numberOf(TARGETS, id, 'gongfadj'), status: statusOf(id) })));

/** The manual of the period, which the targets follow. */
function manual(): string {
  const id = numberOf(TARGETS, ids()[0] ?? 0, 'zixuangf');
  return `${AttrId.GongFa}_${TableMng.v_n('xkgongfa', id, 'tubiao')}_0`;
}

/** What reading the manual of the period brings. */
export const targets: Milestones = {
  ...TARGETS,
  ids,
  text: () => Lang.v('shengong', 'target'),
  value: level,
  taken: () => ids().filter((id) => statusOf(id) === CLAIMED),
  claim: store.reqgetTarget,
  bar: 'plain',
  now: () => GameUtil.format(Lang.v('shengong', 'nowlv'), level()),
  best: manual,
};
