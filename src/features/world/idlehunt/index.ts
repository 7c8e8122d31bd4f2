// The privilege of fighting for cities while the player is away.
import { addOpeners } from '../../../core/data/registry/openers';
import { JianghuGuaji } from './JianghuGuaji';

const openers = { JianghuGuajiShow: JianghuGuaji.create };

declare module '../../../core/data/registry/openers' {
  interface Openers extends IdleHuntOpeners {}
}
type IdleHuntOpeners = typeof openers;
addOpeners(openers);
