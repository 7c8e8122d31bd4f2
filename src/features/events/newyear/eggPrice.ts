/*
 * Looks up the price of the current layer and tells whether the player can pay it. Without info
 * the layer counts as 1.
 */
import { TableMng } from '../../../core/data/TableMng';
import type { Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PByuandan as store } from './PByuandan';

export const eggLayer = (): number => store.info?.layer ?? 1;

/** What it costs to break an egg of the layer. */
export const eggPrice = (): Item => ItemCreateHelp.createItemByString(TableMng.v_s('yuandzjd', eggLayer(), 'xioahaos'));

/**
 * The null check stands first, so no price is looked up before the event has info.
 */
export const canBreakEgg = (): boolean => store.info !== null && CommonHelp.checkPropEnough(eggPrice());
