import { provide } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { VexGlobal } from '../../core/host/VexGlobal';
import { report, requestEach } from '../../core/net/request';
import { Unanswered } from '../../core/net/Unanswered';
import type { GC_4241, GC_4243, GC_4244, GC_4245, GC_4247, GC_4250, GuidePlotVo } from '../../proto';
import { NewbieTaskId } from './NewbieTaskId';

/** How far the guide through the war over a city has come. */
export enum WarGuide {
  none = 0,
  attack = 1,
  cityInfo = 2,
  over = 3,
}

/** The server hears that a guide is over. */
const OVER = 4249;
/** It didn't know yet when it sent what has arrived now. */
const isOver = (id: number): boolean => Unanswered.has(OVER, { id });

function without(list: readonly number[], ids: readonly number[]): number[] {
  return list.filter((id) => !ids.includes(id));
}

/** Which guides the server asks for, and which the player has seen. */
export const PBnewbie = new (class PBnewbie extends Store {
  /** The guide that has to be run now; 0 for none. */
  must = 0;
  /** Guides that wait for their turn. */
  many: number[] = [];
  /** Hints that were shown once. */
  weak: number[] = [];
  plotList: GuidePlotVo[] = [];
  warState = WarGuide.none;
  /** The guide that runs; 0 for none. */
  curId = 0;

  /** The next login replaces everything; a reconnect goes on with what is here. */
  override clear(): void {}

  addTask(id: number): void {
    if (!this.many.includes(id) && !isOver(id)) this.many.push(id);
  }

  // ---- requests ----

  sendNewbieLog(step: number): void {
    if (step <= 0) return;
    console.log(`发送打点数据：${step}`);
    requestEach(4242, { step, openid: VexGlobal.getOpenID() });
  }

  readonly sendFubenJuq = report(4250, 'id');
  readonly sendOpenTask = report(OVER, 'id');

  sendWeakGuide(kind: number): void {
    this.weak.push(kind);
    report(4246, { id: kind });
  }

  /** A guide is over, however that came about. */
  end(id: number): void {
    if (this.must === id) this.must = 0;
    this.many = without(this.many, [id]);
    this.sendOpenTask(id);
  }

  // ---- messages ----

  NDGC_4241({ must, many, weak, plotList, warState }: GC_4241): void {
    Object.assign(this, { many: many.filter((id) => !isOver(id)), weak: [...weak], plotList });
    const isSkipped = this.skipsCharge(must);
    this.must = isSkipped || isOver(must) ? 0 : must;
    if (isSkipped) return;
    this.updateCityTask(warState);
    console.log(`NDGC_4241==============================================${this.many.join('_')}`);
  }

  NDGC_4243({ must }: GC_4243): void {
    this.must = this.skipsCharge(must) ? 0 : must;
  }

  NDGC_4244({ many }: GC_4244): void {
    for (const id of many) if (!this.skipsCharge(id)) this.addTask(id);
    console.log(`NDGC_4244==============================================${many.join('_')}`);
  }

  NDGC_4245({ finish }: GC_4245): void {
    this.many = without(this.many, finish);
  }

  NDGC_4247({ warState }: GC_4247): void {
    this.updateCityTask(warState);
  }

  NDGC_4250({ plotList }: GC_4250): void {
    this.plotList = plotList;
  }

  updateCityTask(state: WarGuide): void {
    const { cityGuideTask1, cityGuideTask2 } = NewbieTaskId;
    this.warState = state;
    if (state === WarGuide.attack) this.addTask(cityGuideTask1);
    if (state === WarGuide.attack || state === WarGuide.cityInfo) this.addTask(cityGuideTask2);
    if (state === WarGuide.none || state === WarGuide.over)
      this.many = without(this.many, [cityGuideTask1, cityGuideTask2]);
  }

  /** A build without recharging has nothing to show of the first charge. */
  private skipsCharge(id: number): boolean {
    if (id !== NewbieTaskId.shouchongTaskId || !VexGlobal.iosNoChongzhi) return false;
    this.sendOpenTask(id);
    return true;
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBnewbie: typeof PBnewbie;
  }
}
provide('PBnewbie', PBnewbie);
