import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { PBjingjie } from '../../../../state/scenes/PBjingjie';

export enum JingJieTaskState {
  unacc = 0,
  accept = 1,
  finish = 2,
}

/** What a task wants to be done when its story has been told. */
export enum JingJieTalkType {
  none = 0,
  /** The role must be strong enough. */
  gengu = 1,
  /** Listening is all. */
  duihua = 3,
  picai = 4,
  batboss = 5,
  tupo = 6,
}

/** The realms of the role. */
export class JingJieHelp {
  /** The realm whose tasks are open: the next one, as long as there is one. */
  static showJingJieId(): number {
    const realm = PBrole.rBInfo?.jingJie ?? 0;
    return Math.min(realm + 1, JingJieHelp.maxJingJieId());
  }

  static maxJingJieId(): number {
    return Number(TableMng.getTB('zhujuejj').aIds.at(-1) ?? 0);
  }

  static getTaskId(): number {
    return PBjingjie.task?.renWuId ?? 0;
  }

  static getTaskStatus(): JingJieTaskState {
    return PBjingjie.task?.nowRenWuState ?? JingJieTaskState.unacc;
  }
}
