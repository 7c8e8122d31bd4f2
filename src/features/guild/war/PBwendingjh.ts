import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { Errand } from '../../../core/net/Errand';
import { request, requestEach, requestLast } from '../../../core/net/request';
import { ServerTime } from '../../../core/time/ServerTime';
import {
  create,
  type GC_5051,
  type GC_5052,
  type GC_5053,
  type GC_5054,
  type GC_5055,
  type GC_5056,
  type GC_5058,
  type GC_5059,
  type GC_5061,
  type GC_5063,
  type GC_5066,
  type GC_5067,
  type GC_5069,
  type WenDingJhPlayer,
  type WenDingTask,
} from '../../../proto';

/** Replaces the entry with the same key as a whole, or adds it. */
function merge<One>(list: One[], updates: readonly One[], key: (one: One) => unknown): void {
  for (const update of updates) {
    const known = list.findIndex((one) => key(one) === key(update));
    if (known < 0) list.push(update);
    else list[known] = update;
  }
}

/** The war of the guilds on a field where everybody walks. */
export const PBwendingjh = new (class PBwendingjh extends Store {
  /** The whole field; changes are written into it. */
  msg_5051: GC_5051 | null = null;
  msg_5056: GC_5056 | null = null;
  msg_5063: GC_5063 | null = null;
  /** Fights in which the player was attacked and that he hasn't seen yet, the oldest first. */
  listMsg_5066: GC_5066[] = [];
  /** The thing that the next tap on somebody throws; 0 for none. */
  selbuffId = 0;
  autoTipEnter = false;
  private wantsIn = false;

  /** The answer only brings the field up to date. */
  readonly refresh = requestEach(5051);
  readonly move = requestLast(5054, 'route');
  /** Step 0 begins to gather, 1 ends it, 2 throws away what one carries. */
  readonly caiji = requestEach(5057, 'uid', 'step');
  readonly pkPlayer = request(5060, 'targetRid', 'npcUid');
  readonly exitScene = requestEach(5062);
  readonly shangjiao = requestEach(5064);
  readonly askRank = request(5056);
  readonly useBuff = request(5065, 'targetRid', 'buffId');
  readonly getTaskRw = request(5068, 'id');

  /** The answer leads onto the field. */
  enterScene(): void {
    this.msg_5063 = null;
    // Somebody may attack him before his field has loaded: only what is older goes.
    this.listMsg_5066 = [];
    this.wantsIn = true;
    this.refresh();
  }

  place(posX: number, posY: number, stop: boolean): void {
    requestEach(5055, stop ? { posX, posY, stop } : { posX, posY });
  }

  getTaskInfo(id: number): WenDingTask {
    return this.msg_5051?.tasks.find((task) => task.id === id) ?? create('WenDingTask', { id });
  }

  getPlayerInfo(rid: string): WenDingJhPlayer | undefined {
    return this.msg_5051?.players.find((player) => player.rid === rid);
  }

  getMyPlayerInfo(): WenDingJhPlayer | undefined {
    return this.msg_5051?.players.find(({ rid }) => PBrole.isSelf(rid));
  }

  /** People of other guilds who are on their feet. */
  getEnemy(): WenDingJhPlayer[] {
    const now = ServerTime.GetServerTimeSec();
    const own = PBrole.getSectID();
    const players = this.msg_5051?.players ?? [];
    return players.filter(({ rid, armyId, liveTime }) => !PBrole.isSelf(rid) && armyId !== own && liveTime < now);
  }

  NDGC_5051(message: GC_5051): void {
    this.msg_5051 = message;
    if (!this.wantsIn) return;
    this.wantsIn = false;
    // Whoever has gone elsewhere meanwhile stays there.
    if (Errand.isLate) this.exitScene();
    else UIOpen.OpenWenDingJH?.();
  }

  NDGC_5052({ updates }: GC_5052): void {
    if (this.msg_5051) merge(this.msg_5051.players, updates, ({ rid }) => rid);
  }

  NDGC_5053({ updates }: GC_5053): void {
    if (this.msg_5051) merge(this.msg_5051.armys, updates, ({ armyId }) => armyId);
  }

  /** A field that is still loading finds the way in the record. */
  NDGC_5054({ moveRid, moveRoute }: GC_5054): void {
    const player = this.getPlayerInfo(moveRid);
    if (player && moveRoute) player.moveRoute = { ...moveRoute };
  }

  NDGC_5055({ moveRid, posX, posY }: GC_5055): void {
    const player = this.getPlayerInfo(moveRid);
    if (player) Object.assign(player, { posX, posY });
  }

  NDGC_5056(message: GC_5056): void {
    this.msg_5056 = message;
  }

  NDGC_5058({ updates, npcUpdates }: GC_5058): void {
    if (!this.msg_5051) return;
    merge(this.msg_5051.resources, updates, ({ uid }) => uid);
    merge(this.msg_5051.npcs, npcUpdates, ({ uid }) => uid);
  }

  NDGC_5059({ uid, npcUid }: GC_5059): void {
    if (!this.msg_5051) return;
    this.msg_5051.resources = this.msg_5051.resources.filter((one) => one.uid !== uid);
    this.msg_5051.npcs = this.msg_5051.npcs.filter((one) => one.uid !== npcUid);
  }

  NDGC_5061({ armyTop3, playerTop3 }: GC_5061): void {
    if (this.msg_5051) Object.assign(this.msg_5051, { armyTop3, playerTop3 });
  }

  NDGC_5063(message: GC_5063): void {
    this.msg_5063 = message;
    UIOpen.ReachTargetShow?.('WenDingOverShow');
  }

  NDGC_5066(message: GC_5066): void {
    this.listMsg_5066.push(message);
  }

  NDGC_5067({ task }: GC_5067): void {
    if (this.msg_5051 && task) merge(this.msg_5051.tasks, [task], ({ id }) => id);
  }

  NDGC_5069({ rid, targetRid }: GC_5069): void {
    if (PBrole.isSelf(rid)) UIOpen.ReachTargetShow?.('WenDingBeBomb', targetRid);
  }

  protected override keep(): readonly (keyof this)[] {
    return ['autoTipEnter'];
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBwendingjh: typeof PBwendingjh;
  }
}
provide('PBwendingjh', PBwendingjh);
