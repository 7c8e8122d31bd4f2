// Bounties: a board of people who are wanted, and who wait on the world maps.

import { addOpeners } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { ActionName } from '../../../gfx/model/ActionName';
import { JiangHuNpcAu, type JiangHuNpcVo } from '../../../kits/map/JiangHuNpcAu';
import { addMarkers } from '../../../kits/map/MarkerSet';
import { PBxuanshang, type Wanted } from './PBxuanshang';
import { XuanshangDraw } from './XuanshangDraw';
import { XuanshangHelp } from './XuanshangHelp';
import { XuanshangSys } from './XuanshangSys';
import { onClickNpc, placeOf, showAnswer, showFailTalk, tableOf } from './XuanshangUtil';

feature({ stores: [PBxuanshang] });

function markerOf(data: Wanted): JiangHuNpcVo<Wanted> {
  const { x, y } = placeOf(data);
  const row = TableMng.getTB('battleout');
  return {
    uid: data.onlyId,
    openId: SysId.XUANSHANG_TASK,
    mx_x: x,
    mx_y: y,
    mxId: row.v_n(data.npcId, 'tx'),
    name: TableMng.v_s(tableOf(data.kind), data.row, 'name'),
    npcPz: row.v_n(data.npcId, 'pz'),
    action: ActionName.stand,
    data,
  };
}

addMarkers<JiangHuNpcVo<Wanted>>(['classic', 'season'], {
  list: () => PBxuanshang.mapNpcList.map(markerOf),
  key: ({ uid }) => uid,
  at: ({ mx_x: x, mx_y: y }) => ({ x, y }),
  place: 'feet',
  make: () => new JiangHuNpcAu(({ data }) => onClickNpc(data)),
  commands: [4178, 4166, 4171],
});

const openers = {
  XuanshangShow: XuanshangSys.create,
  /** Asks for the team of a guild's bounty; the answer shows it. */
  XuanshangHelpShow: (bountyId: string, guildId: string, ownerId: string) =>
    PBxuanshang.askYuanzuTask(bountyId, guildId, ownerId),
  XuanshangTeamShow: XuanshangHelp.create,
  /** What the last hunt brings. */
  XuanshangDrawShow: XuanshangDraw.create,
  XuanshangFailTalk: showFailTalk,
  /** Whether he keeps his word after he has surrendered. */
  XuanshangAnswerShow: showAnswer,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends BountyOpeners {}
}
type BountyOpeners = typeof openers;
addOpeners(openers);
