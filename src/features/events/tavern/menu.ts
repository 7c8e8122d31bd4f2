import { PBrole } from '../../../core/data/PBrole';

const FIRST = 0;
const LATER = 2;

/** The menu changes with the second season. */
export const menu = () => (PBrole.getSaiJi() >= LATER ? LATER : FIRST);
