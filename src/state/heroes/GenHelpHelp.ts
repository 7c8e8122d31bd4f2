import * as bonds from './activeBonds';
import * as slots from './assistSlots';

/** All rules of bonds and assists under one name. */
export const GenHelpHelp = { ...bonds, ...slots };
