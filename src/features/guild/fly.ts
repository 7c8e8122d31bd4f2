import { sayOf } from '../../core/text/sayOf';

/** Shows one of the guild's texts for a moment. */
export const fly = sayOf('faction');
