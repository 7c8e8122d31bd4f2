// The hero's road: tasks that lead a role through its first weeks.

import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { SysId } from '../../../defs/GameEnum';
import { ClientRedMng } from '../../../ui/framework/ClientRedMng';
import { PBxiakezl } from './PBxiakezl';
import { Xiakezl } from './Xiakezl';
import { XiakezlHelp } from './XiakezlHelp';

ProtoReg.reg(PBxiakezl);
ClientRedMng.register(SysId.XIAKE_ZHILU, [4151, 4153, 4154], XiakezlHelp.getAllRed);

const openers = {
  XiakezlShow: () => Xiakezl.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends RoadOpeners {}
}
type RoadOpeners = typeof openers;
addOpeners(openers);
