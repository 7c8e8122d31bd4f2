import type { JingJieNpc } from './JingJieUnits';

/** The people on the open map by their rows of table `npcgongn`. Stories speak through them. */
export const sceneNpcs = new Map<number, JingJieNpc>();
