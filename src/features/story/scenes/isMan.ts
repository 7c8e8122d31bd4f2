import { PBrole, ROLE_HEROES } from '../../../core/data/PBrole';

/** Stories have words and pictures that differ for a man and a woman. */
export const isMan = (): boolean => PBrole.getXiaKe() === ROLE_HEROES.man;
