import * as rows from './manualRows';
import * as rules from './manualRules';

/** All that the rest of the client asks about manuals, under one name. */
export const GongFaHelp = { ...rows, ...rules, getNoDressTargNum: rules.getCanCostNum };
