import { SoundPlayer } from './SoundPlayer';

/** The client's sounds. */
export const sound = new SoundPlayer();
