/*
 * Hands the generated `ownTexts` to `Lang` as its fallback on import.
 */
import { ownTexts } from '../../defs/gen/ownTexts';
import { Lang } from './Lang';

Lang.fallBackOn(ownTexts);
