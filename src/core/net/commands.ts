import { type GC_1005, TipEnum } from '../../proto';

/** Comes at the beginning, and again when a broken line is back: much may have happened meanwhile. */
export const LOGIN = 1001;
export const NEW_DAY = 1021;
/** What the server has to say: a refusal, or news. */
export const WORDS = 1005;
export const isRefusal = (words: Pick<GC_1005, 'type'>): boolean => words.type === TipEnum.FLOWORD;
/** What was asked for before these is old. */
export const RENEWALS = [LOGIN, NEW_DAY] as const;
