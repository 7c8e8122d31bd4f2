import { TimerMgr } from '../core/time/TimerMgr';
import { RedTipMng } from './RedTipMng';
import { SceneMng } from './SceneMng';

const RECOUNT_AFTER = 1000;
/** Heartbeat, system lines and chat come often and never change a count. */
const IGNORED = new Set([1015, 1005, 1401]);

interface Counter {
  readonly commands: ReadonlySet<number>;
  readonly count: () => number;
}

/** Red dots that the client counts itself, recounted in one batch after the commands that can change them. */
export class ClientRedMng {
  private static readonly counters = new Map<number, Counter>();
  private static WAIT_PROTOS: number[] = [];

  /** The count of a system, and the commands that can change it. */
  static register(sysId: number, commands: readonly number[], count: () => number): void {
    ClientRedMng.counters.set(sysId, { commands: new Set(commands), count });
  }

  static counts(sysId: number): boolean {
    return ClientRedMng.counters.has(sysId);
  }

  static checkUpdateClientRed(cmd: number): void {
    if (IGNORED.has(cmd) || ClientRedMng.WAIT_PROTOS.includes(cmd)) return;
    ClientRedMng.WAIT_PROTOS.push(cmd);
    if (ClientRedMng.WAIT_PROTOS.length === 1) ClientRedMng.recountSoon();
  }

  /** Nobody sees the dots during a fight, and counting takes its time. */
  private static recountSoon(): void {
    TimerMgr.AddTimer(RECOUNT_AFTER, 1, ClientRedMng, () => {
      if (SceneMng.gInst().isInBattle()) ClientRedMng.recountSoon();
      else ClientRedMng.updateReds();
    });
  }

  static updateReds(): void {
    const commands = ClientRedMng.WAIT_PROTOS;
    ClientRedMng.WAIT_PROTOS = [];
    const touched = [...ClientRedMng.counters].filter(([, counter]) =>
      commands.some((cmd) => counter.commands.has(cmd)),
    );
    ClientRedMng.updateSysReds(touched.map(([sysId]) => sysId));
  }

  static updateSysReds(sysIds: readonly number[]): void {
    let changed = false;
    for (const sysId of sysIds) {
      const counter = ClientRedMng.counters.get(sysId);
      if (!counter) continue;
      const count = counter.count();
      changed ||= count !== RedTipMng.redStatusCnt(sysId);
      RedTipMng.setRedStatu(sysId, count);
    }
    if (changed) SceneMng.gInst().updateRedTips();
  }

  static updataSomeSys(sysId: number, count: number): void {
    RedTipMng.setRedStatu(sysId, count);
    SceneMng.gInst().updateRedTips();
  }
}
