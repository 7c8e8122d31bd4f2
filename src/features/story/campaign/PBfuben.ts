import { PBrole } from '../../../core/data/PBrole';
import { provide, use } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { callHost } from '../../../core/host/Host';
import { report, request, requestOne } from '../../../core/net/request';
import { Claim } from '../../../defs/Claim';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import {
  type ChapterSweep,
  create,
  type GC_3741,
  type GC_3742,
  type GC_3743,
  type GC_3745,
  type GC_4291,
  type GC_4292,
  type GC_4293,
  type GC_4294,
  type GC_4295,
  type GC_4297,
  type MissionVo,
} from '../../../proto';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { RoleHelp } from '../../../state/role/RoleHelp';

/** The story row in which a new player makes the role. */
const CREATES_ROLE = 29;
const FIGHTS_TOLD = 3;
const CHAPTER_MAP = 'fuben/FuBenMap';

/** Tells the host page how many campaign fights were asked for. */
function zhifubaohld_addnum(count: number): void {
  callHost('zhifubaohld_addnum', count);
}

function replaceById<T extends { id: number }>(list: T[], entry: T): void {
  const index = list.findIndex(({ id }) => id === entry.id);
  if (index < 0) list.push(entry);
  else list[index] = entry;
}

/** How far the player has come in the story campaign. */
export const PBfuben = new (class PBfuben extends Store {
  msg_GC_3741: GC_3741 | null = null;
  /** The chapter whose stages are played now. */
  passChap = 0;
  /** The stage that the player passed last; other features read it. */
  oldGKID = 0;
  /** Whether the last fight brought the player further. */
  passSuc = true;
  /** The chapter whose second map shows, by the player's choice in the story. */
  selResultMap = 0;
  /** The stage after which the player took the second way. */
  selBattleType = 0;

  protected override keep(): readonly (keyof this)[] {
    return ['oldGKID'];
  }

  // ---- requests ----

  tz(stageId: number): void {
    if (request(3742, { id: stageId })) zhifubaohld_addnum(1);
  }

  sd(id: number, count: number): void {
    if (requestOne(3743, { id, type: count })) zhifubaohld_addnum(count);
  }

  readonly sdcz = request(4291, 'id');
  /** The closing story of a chapter is over. */
  readonly plotEnd = report(4292, 'id');
  /** Claims every finished story mission. */
  readonly getMissReward = request(4293);
  /** -1 claims the rewards of all chapters. */
  readonly getReward = request(3745, 'id');
  readonly getViewReward = request(4294, 'id');

  /** Passes the stage without a fight. */
  passByClient(): void {
    if (request(4295, {})) zhifubaohld_addnum(1);
  }

  /** The player took the second way at a fork of the story. Into another chapter the server has to know it. */
  saveSelResult(): void {
    const progress = this.msg_GC_3741;
    if (!progress) return;
    this.selBattleType = progress.pass;
    const next = TableMng.v_n('trunk_event', progress.pass, 'next');
    const chapter = next ? this.chapterOf(next) : 0;
    if (!chapter || chapter === this.chapterOf(progress.pass)) return;
    this.selResultMap = chapter;
    report(4296, { jc: chapter });
  }

  sendPlotId(storyId: number): void {
    if (!PBrole.isCreateRole) return;
    report(3746, { plotId: Math.max(storyId, this.msg_GC_3741?.plotId ?? 0) });
  }

  savePlotId(storyId: number): void {
    if (this.msg_GC_3741) this.msg_GC_3741.plotId = Math.max(storyId, this.msg_GC_3741.plotId);
  }

  // ---- asking ----

  getSweepInfo(id: number): ChapterSweep | undefined {
    return this.msg_GC_3741?.sweepDatas.find((sweep) => sweep.id === id);
  }

  getMissStatus(missionId: number): Claim {
    const mission = this.msg_GC_3741?.missions.find(({ id }) => id === missionId);
    if (mission?.receive) return Claim.done;
    return mission?.finish ? Claim.ready : Claim.locked;
  }

  // ---- what the role's store asks for ----

  clearByZero(): void {
    if (this.msg_GC_3741) this.msg_GC_3741.sweepDatas = [];
  }

  /** Before there is a role, everybody finds an empty progress. */
  simu_3741(): void {
    this.msg_GC_3741 = create('GC_3741');
    this.oldGKID = 0;
    this.culaPassChap();
  }

  // ---- messages ----

  NDGC_3741(message: GC_3741): void {
    // The victory's own answer may have been lost with the line.
    if (this.msg_GC_3741 && this.msg_GC_3741.pass < message.pass) this.passSuc = true;
    // The server hears only after this of what was read as the line broke.
    message.plotId = Math.max(message.plotId, this.msg_GC_3741?.plotId ?? 0);
    this.msg_GC_3741 = message;
    this.oldGKID = message.pass;
    this.selResultMap = message.jc;
    this.culaPassChap();
    this.savePlotByUnNet(message);
    use('FuBenHelp')?.checkSaodangBtn(true);
  }

  NDGC_3742({ pass }: GC_3742): void {
    const progress = this.msg_GC_3741;
    if (progress) {
      this.passSuc = progress.pass < pass;
      progress.pass = pass;
      this.culaPassChap();
    }
    if (pass !== this.oldGKID) {
      RoleHelp.checkSpeOpen(pass);
      use('PBkezhan')?.checkGuanQia();
    }
    NewbieTask.checkClientGuide();
    NewbieTask.checkPetGuide(pass);
    SceneMng.gInst().updateRedTips();
    this.oldGKID = pass;
  }

  NDGC_3743({ id, type }: GC_3743): void {
    const sweep = this.getSweepInfo(id);
    if (sweep) sweep.useSweep += type;
    else this.msg_GC_3741?.sweepDatas.push({ id, useSweep: type, useReset: 0 });
  }

  NDGC_3745({ rewards }: GC_3745): void {
    if (!this.msg_GC_3741) return;
    this.msg_GC_3741.rewards = rewards;
    SceneMng.gInst().updateRedTips();
  }

  NDGC_4291({ sweepData }: GC_4291): void {
    if (this.msg_GC_3741 && sweepData) replaceById(this.msg_GC_3741.sweepDatas, sweepData);
  }

  NDGC_4292({ id }: GC_4292): void {
    if (this.msg_GC_3741) this.msg_GC_3741.maxId = id;
    // The map shows the way to the next chapter; pop-ups come after it.
    ReachTarget.waits = UILayerMng.gInst().checkExist(CHAPTER_MAP);
    use('FuBenHelp')?.checkSaodangBtn(false);
  }

  NDGC_4293({ update }: GC_4293): void {
    for (const mission of update) replaceById<MissionVo>(this.msg_GC_3741?.missions ?? [], mission);
  }

  NDGC_4294({ id }: GC_4294): void {
    this.msg_GC_3741?.ygRew.push(id);
  }

  /** A stage that was passed without a fight. */
  NDGC_4295({ pass }: GC_4295): void {
    this.passSuc = true;
    if (this.msg_GC_3741) this.msg_GC_3741.pass = pass;
  }

  NDGC_4297({ fightCnt }: GC_4297): void {
    if (fightCnt >= FIGHTS_TOLD) callHost('zhifubaoxingdsb');
  }

  private chapterOf(stageId: number): number {
    return TableMng.v_n('trunk_event', stageId, 'chapter');
  }

  /** Who has seen a chapter's end stands at the next one, also when the line has broken meanwhile. */
  private culaPassChap(): void {
    const { pass = 0, maxId = 0 } = this.msg_GC_3741 ?? {};
    const chapter = pass ? this.chapterOf(pass) : 1;
    const next = maxId >= chapter ? TableMng.v_n('trunk_event', pass, 'next') : 0;
    this.passChap = next ? this.chapterOf(next) : chapter;
    use('FuBenHelp')?.culaPassBat();
  }

  /** The story up to the role's creation is over for everybody who has a role. */
  private savePlotByUnNet(progress: GC_3741): void {
    const table = TableMng.getTB('trunk_story');
    const first = Number(table.aIds.find((id) => table.v_n(id, 'type') === CREATES_ROLE) ?? 0);
    progress.plotId = Math.max(progress.plotId, first);
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBfuben: typeof PBfuben;
  }
}
provide('PBfuben', PBfuben);
