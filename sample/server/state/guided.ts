import { perPlayer } from '../core/Player';

/** Whom the guide leads a newcomer to recruit at the moment; 0 for nobody. */
export const guidedRecruit = perPlayer(() => ({ hero: 0 }));
