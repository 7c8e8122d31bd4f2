// The war of three groups over the cities of the wulin.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { inviteToWulin, openWulinEntry } from './enterWulin';
import { WulinfzScene } from './map/WulinfzScene';
import { PBwulinfenzheng } from './PBwulinfenzheng';
import './wulinWar';

feature({
  stores: [PBwulinfenzheng],
  // The war has gone on while the connection was broken.
  entered: (isFresh) => {
    const { warCityId } = PBwulinfenzheng;
    if (isFresh || warCityId <= 0) return;
    PBwulinfenzheng.askEnterMap();
    PBwulinfenzheng.askEnterCity(warCityId);
  },
  scenes: { WulinfzScene: () => new WulinfzScene() },
});

const openers = {
  WulinfzEnterShow: openWulinEntry,
  WulinfzAutoEnterShow: inviteToWulin,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends WulinOpeners {}
}
type WulinOpeners = typeof openers;
addOpeners(openers);
