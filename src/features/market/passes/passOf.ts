/*
 * Turns the record of a pass and the token tables into what a pass page shows. `tokenPass` takes a
 * function instead of a record and calls it again for each question, so the page follows new
 * answers from the server. `stepsOf` joins the table's rows with the record's rewards, while
 * `isReady` and `isDone` judge the rewards alone.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import type { Pass, PassStep } from '../../../kits/kinds/pass';
import type { KaoShangInfo } from '../../../proto';
import { PBkaoshangling } from './PBkaoshangling';

/** Steps that are acts of the story; others are storeys. */
const ACTS = 3;
/**
 * Indexed by the server's status: 0 is locked, 1 ready, 2 done.
 */
const STATES = [Claim.locked, Claim.ready, Claim.done];

/**
 * A missing status is taken as 0, and one outside the list counts as locked.
 */
const stateOf = (status = 0): Claim => STATES[status] ?? Claim.locked;

/**
 * The table decides which steps there are, in rising order of id. A step that the record lacks
 * appears with both sides locked.
 */
function stepsOf(pass: KaoShangInfo): PassStep[] {
  const rows = TableMng.getTB('finishtoken').aIds.map(Number);
  const known = new Map(pass.rewards.map((reward) => [reward.id, reward]));
  return rows
    .filter((id) => TableMng.v_n('finishtoken', id, 'Token') === pass.id)
    .sort((a, b) => a - b)
    .map((id) => {
      const unit = TableMng.v_n('finishtoken', id, 'type') === ACTS ? 'pass_act' : 'pass_storey';
      const reward = known.get(id);
      return {
        id,
        label: GameUtil.format(Lang.v('act2307', unit), TableMng.v_s('finishtoken', id, 'name')),
        free: TableMng.v_s('finishtoken', id, 'free'),
        paid: TableMng.v_s('finishtoken', id, 'pay'),
        states: [stateOf(reward?.freeStatus), stateOf(reward?.payStatus)],
      };
    });
}

export const isReady = ({ rewards }: KaoShangInfo): boolean =>
  rewards.some(
    ({ freeStatus, payStatus }) => stateOf(freeStatus) === Claim.ready || stateOf(payStatus) === Claim.ready,
  );

/**
 * Both sides of a step must be taken, so a pass whose paid side is still locked isn't done. A
 * record without rewards counts as done.
 */
export const isDone = ({ rewards }: KaoShangInfo): boolean =>
  rewards.every(({ freeStatus, payStatus }) => stateOf(freeStatus) === Claim.done && stateOf(payStatus) === Claim.done);

/** Where the steps of a pass are reached. */
export const systemOf = ({ id }: KaoShangInfo): number => TableMng.v_n('rewardtoken', id, 'jump');

/** The page of a pass: what it shows follows the record that `passOf` finds. */
export function tokenPass(passOf: () => KaoShangInfo | undefined): Pass {
  const column = (name: 'payID' | 'jump' | 'discount') => TableMng.v_n('rewardtoken', passOf()?.id ?? 0, name);
  return {
    steps: () => {
      const pass = passOf();
      return pass ? stepsOf(pass) : [];
    },
    // A bought pass has no product left to sell, which 0 stands for.
    product: () => (passOf()?.buy ? 0 : column('payID')),
    claim: () => PBkaoshangling.reqAward(passOf()?.id ?? 0),
    worth: () => (column('discount') > 0 ? `${column('discount')}%` : ''),
    go: () => SysOpenMng.gInst().OpenSys(column('jump')),
  };
}
