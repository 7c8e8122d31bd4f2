// Secret pieces: six for each hero, in suits.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { PBsecret } from './PBsecret';
import { Secret } from './Secret';

ProtoReg.reg(PBsecret);

const openers = {
  /** The secret pieces of a hero. */
  SecretShow: (heroId?: string) => Secret.create(heroId),
};

declare module '../core/registry/openers' {
  interface Openers extends SecretOpeners {}
}
type SecretOpeners = typeof openers;
addOpeners(openers);
