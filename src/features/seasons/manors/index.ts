// What players build in the cities of their guild or power.
import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { Build } from './Build';
import { BuildManor } from './BuildManor';
import { PBsaijibuild } from './PBsaijibuild';

feature({ stores: [PBsaijibuild] });

const openers = {
  /** The buildings of a city, once they are known: `PBsaijibuild.reqCity` asks for them. */
  BuildManorShow: (cityId: number) => BuildManor.create(cityId),
  SaijiBuildShow: Build.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ManorOpeners {}
}
type ManorOpeners = typeof openers;
addOpeners(openers);
