import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { request, requestLast, requestOne } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import { Unanswered } from '../../../core/net/Unanswered';
import { UILayerMng } from '../../../framework/UILayerMng';
import type {
  Adventure,
  AdventureNpc,
  AdventurePlayerInfo,
  GC_5201,
  GC_5203,
  GC_5204,
  GC_5205,
  GC_5206,
} from '../../../proto';
import { EnterTipHelp } from '../../../state/EnterTipHelp';

const NOTICE = 3;
/** Kind of a person who wants a fight. */
const DUELLIST = 3;

/** How far an encounter or one of its tasks has come. */
export enum QiYuStatus {
  hidden = 0,
  runs = 1,
  done = 2,
}

/** What the server's team knows: join it, leave it, put somebody out, call for more. */
export const TeamOperation = { join: 1, leave: 2, putOut: 3, call: 4 } as const;

/** The role's standing in a team. */
export enum TeamStanding {
  outside = 0,
  leader = 1,
  member = 2,
}

function isSameDuellist(one: AdventureNpc, other: AdventureNpc): boolean {
  const [before, now] = [one, other].map(({ npcId }) => TableMng.getLine('qynpc', npcId));
  return before?.v_n('type') === DUELLIST && now?.v_n('type') === DUELLIST && before.v_n('Model') === now.v_n('Model');
}

/** Encounters: small stories that people in the city begin. */
export const PBqiyu = new (class PBqiyu extends Store {
  /** The encounter whose tab the window opens on. */
  qiyuId = 0;
  /** The encounter whose people come first where several want to stand. */
  mapQiYuId = 0;
  adventures: Adventure[] = [];
  icon: GC_5203 | null = null;
  tip: GC_5204 | null = null;
  team: GC_5206 | null = null;
  /** Whose talk has just ended. */
  private parted: AdventureNpc | null = null;

  /** The answer only brings the list up to date. */
  readonly refresh = request(5201);
  readonly reqTeamHelp = request(5202);
  readonly reqNpc = requestOne(5205, 'adventureId', 'npcId', 'operation');
  readonly reqTipClose = request(5209, 'adventureId', 'isFinish');

  reqData(id = 0): void {
    if (id > 0) this.qiyuId = id;
    whenAnswered(5201, () => UIOpen.QiYuPage?.());
    request(5201, {});
  }

  reqTeam(teamId: number): void {
    whenAnswered(5206, ({ isFinish }) => !isFinish && UIOpen.QiYuTeamPage?.());
    requestLast(5206, { teamId });
  }

  /** The team may have changed while the line was broken, or be gone. */
  refreshTeam(): void {
    if (this.team) requestLast(5206, { teamId: this.team.teamId });
  }

  reqTeamUp(operation: number, targetRid?: string): void {
    if (this.team) requestLast(5207, { operation, teamId: this.team.teamId, targetRid });
  }

  /** Whoever comes back to the team sees it again, also when it has kept its number. */
  reqTeamClose(): void {
    this.team = null;
    request(5210, {});
  }

  reqTeamNpcPk(): void {
    if (this.team) request(5208, { adventureId: this.team.adventureId, npcId: this.team.npcId });
  }

  NDGC_5201({ adventures }: GC_5201): void {
    this.adventures = adventures;
  }

  NDGC_5203(message: GC_5203): void {
    this.icon = message;
    const { parted } = this;
    this.parted = null;
    const next = message.showNpc.find(({ adventureId }) => adventureId === parted?.adventureId);
    // Who has been promised a fight has an answer to that, and begins it.
    if (parted && next && isSameDuellist(parted, next) && UILayerMng.gInst().getLayerCount() === 0) {
      UIOpen.QiYuTalkShow?.(next.adventureId, next.npcId);
    }
  }

  NDGC_5204(message: GC_5204): void {
    this.tip = message;
    for (const { adventureId, isFinish } of message.popups) EnterTipHelp.open(NOTICE, [adventureId, isFinish]);
  }

  NDGC_5205({ adventureId, npcId, progress, isDel }: GC_5205): void {
    const npc = this.getQiYuNpc(adventureId, npcId);
    if (!this.icon || !npc) return;
    if (isDel) {
      this.icon.showNpc = this.icon.showNpc.filter((other) => other !== npc);
      this.parted = npc;
    } else npc.curProgress = progress;
  }

  /** A talk that ends in a fight for several opens the team, too: the server sends it then, and nothing else. */
  NDGC_5206(message: GC_5206): void {
    Unanswered.end(5205);
    const isOwn = message.playerInfos.some(({ rid, isLeader }) => isLeader && rid === PBrole.getRid());
    const isNew = message.teamId !== this.team?.teamId;
    this.team = message;
    if (!message.isFinish && isOwn && isNew) UIOpen.QiYuTeamPage?.();
  }

  // ---- encounters ----

  getQiYuInfo(id: number): Adventure | null {
    return this.adventures.find(({ adventureId }) => adventureId === id) ?? null;
  }

  getQiYuStatus(id: number): QiYuStatus {
    const adventure = this.getQiYuInfo(id);
    if (!adventure) return QiYuStatus.hidden;
    return adventure.isFinished ? QiYuStatus.done : QiYuStatus.runs;
  }

  /** The numbers of tasks rise along an encounter. */
  getQiYuTaskStatus(id: number, taskId: number): QiYuStatus {
    const adventure = this.getQiYuInfo(id);
    if (!adventure || (adventure.curMission > 0 && adventure.curMission < taskId)) return QiYuStatus.hidden;
    return adventure.curMission === taskId ? QiYuStatus.runs : QiYuStatus.done;
  }

  getQiYuNowId(): number {
    return this.adventures.find(({ isFinished }) => !isFinished)?.adventureId ?? 0;
  }

  getQiYuTabRed(tab: number): boolean {
    const isThere = (id: number) => TableMng.v_n('qy', id, 'Tab') === tab;
    return this.adventures.some(({ adventureId, isFinished }) => !isFinished && isThere(adventureId));
  }

  // ---- their people ----

  getQiYuNpcList(): readonly AdventureNpc[] {
    return this.icon?.showNpc ?? [];
  }

  getQiYuNpc(adventureId: number, npcId: number): AdventureNpc | null {
    const isWanted = (npc: AdventureNpc) => npc.adventureId === adventureId && npc.npcId === npcId;
    return this.getQiYuNpcList().find(isWanted) ?? null;
  }

  getQiYuInfoNpc(id: number): AdventureNpc | null {
    return this.getQiYuNpcList().find(({ adventureId }) => adventureId === id) ?? null;
  }

  /** For the icon of the main view. */
  getQiYuNum(): number {
    return this.icon?.showEntrance ?? 0;
  }

  // ---- the team ----

  getQiYuTeamInfo(place: number): AdventurePlayerInfo | null {
    return this.team?.playerInfos[place] ?? null;
  }

  getQiYuTeamMyStatus(): TeamStanding {
    const own = this.team?.playerInfos.find(({ rid }) => rid === PBrole.getRid());
    if (!own) return TeamStanding.outside;
    return own.isLeader ? TeamStanding.leader : TeamStanding.member;
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBqiyu: typeof PBqiyu;
  }
}
provide('PBqiyu', PBqiyu);
