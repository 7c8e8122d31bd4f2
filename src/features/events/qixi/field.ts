/*
 * Works out from the store what the field can do now: the state of a bed, the price in dew and the
 * news for the red dots. The functions keep no copy, so a call after an answer sees the new state.
 */
import { taskPopup } from '../../../kits/kinds/taskPopup';
import { toldTask } from '../../../kits/kinds/tasks';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { rows, setting } from '../../../ui/widgets/rows';
import { PBact230822 as store } from './PBact230822';

export enum Bed {
  empty,
  planted,
  ripe,
}

export const BEDS = [1, 2, 3, 4, 5, 6] as const;
const FULL = -1;

/**
 * A bed without an entry counts as empty.
 */
export const bedState = (id: number): Bed => store.find('fieldInfos', id)?.state ?? Bed.empty;
export const isRipe = () => BEDS.some((id) => bedState(id) === Bed.ripe);
/** The first free bed, or -1. */
export const freeBed = () => BEDS.find((id) => bedState(id) === Bed.empty) ?? FULL;
export const dew = () => ItemCreateHelp.createItemByString(setting('qx_const', 17));
export const hasDew = () => CommonHelp.checkPropEnough(dew());

export const errands = taskPopup(store, {
  ...rows('qx_renwu'),
  record: (id) => toldTask(store.find('tasks', id)),
  claim: store.reqTaskAward,
});

/**
 * Picking needs no dew; planting needs both dew and a free bed.
 */
export const canWork = () => isRipe() || (hasDew() && freeBed() !== FULL);
export const hasFieldNews = () => canWork() || errands.red();
