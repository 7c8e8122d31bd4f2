// The hero's road: tasks that lead a role through its first weeks.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { PBxiakezl } from './PBxiakezl';
import { Xiakezl } from './Xiakezl';
import { XiakezlHelp } from './XiakezlHelp';

feature({
  stores: [PBxiakezl],
  dots: { [SysId.XIAKE_ZHILU]: { after: [4151, 4153, 4154], count: XiakezlHelp.getAllRed } },
});

const openers = {
  XiakezlShow: () => Xiakezl.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends RoadOpeners {}
}
type RoadOpeners = typeof openers;
addOpeners(openers);
