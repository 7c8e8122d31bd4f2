import { provide } from '../../../../core/data/registry/helpers';
import * as rows from './manualRows';
import * as rules from './manualRules';

/** All that the rest of the client asks about manuals, under one name. */
export const GongFaHelp = { ...rows, ...rules, getNoDressTargNum: rules.getCanCostNum };

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    GongFaHelp: typeof GongFaHelp;
  }
}
provide('GongFaHelp', GongFaHelp);
