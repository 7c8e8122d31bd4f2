import { provide } from '../../../../core/data/registry/helpers';
import * as bonds from './activeBonds';
import * as slots from './assistSlots';

/** All rules of bonds and assists under one name. */
export const GenHelpHelp = { ...bonds, ...slots };

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    GenHelpHelp: typeof GenHelpHelp;
  }
}
provide('GenHelpHelp', GenHelpHelp);
