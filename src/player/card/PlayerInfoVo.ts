import { PlayerRelation } from '../../defs/GameEnum';
import type { GC_1013 } from '../../proto';

/** Another player as the card shows it, and from where the card was opened. */
export class PlayerInfoVo {
  rid = '';
  name = '';
  title = 0;
  touxian = 0;
  headId = 0;
  headBox = 0;
  lv = 0;
  power = 0;
  factionName = '';
  relation = PlayerRelation.DEFAULT;

  constructor(
    /** The system that opened the card; 0 for none. */
    readonly sysId = 0,
    /** The player's server; 0 is the own one. */
    readonly svrId = 0,
    /** What that system adds. */
    readonly argument: unknown = null,
  ) {}

  get isFriend(): boolean {
    return this.relation === PlayerRelation.FRIEND;
  }

  fill(message: GC_1013): void {
    this.rid = message.rid;
    this.name = message.name;
    this.title = message.title;
    this.touxian = message.touxian;
    this.headId = message.headId;
    this.headBox = message.headBox;
    this.lv = message.lv;
    this.power = Number(message.zhanli);
    this.factionName = message.armyName;
    this.relation = message.friendStatus;
  }

  changeFriendState(rid: string, relation = PlayerRelation.DEFAULT): void {
    if (rid === this.rid) this.relation = relation;
  }
}
