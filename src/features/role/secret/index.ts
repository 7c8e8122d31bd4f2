// Secret pieces: six for each hero, in suits.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBsecret } from './PBsecret';
import { Secret } from './Secret';

feature({ stores: [PBsecret] });

const openers = {
  /** The secret pieces of a hero. */
  SecretShow: (heroId?: string) => Secret.create(heroId),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SecretOpeners {}
}
type SecretOpeners = typeof openers;
addOpeners(openers);
