import { EventMng } from '../../../core/data/registry/EventMng';
import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request, requestEach, requestLast } from '../../../core/net/request';
import {
  create,
  type GC_5361,
  type GC_5362,
  type GC_5363,
  type GC_5364,
  type GC_5366,
  type GC_5368,
  type JHDZEnemy,
} from '../../../proto';

/** Bandits on the world map, and the tree that grows while they are hunted. */
export const PBjianghudaozei = new (class PBjianghudaozei extends Store {
  /** The tree; none until the server has told. */
  info: GC_5363 | null = null;
  readonly daozeiUnits = new Map<string, JHDZEnemy>();
  /** From when on each of them can be challenged again. */
  readonly cdTimeDic = new Map<string, number>();
  /** A new tree has begun; the window clears it. */
  treeChang = false;
  usedFreeCnt = 0;

  readonly reqInfo = requestEach(5363);
  readonly reqExit = requestEach(5365);
  /** 1 the free watering, 2 a full one. */
  readonly reqJiaoGao = request(5366, 'type');
  readonly reqSoLoUnit = requestLast(5367, 'targetUid');
  readonly reqLookUnit = requestLast(5368, 'targetUid');

  /** The map brings all of them at once. */
  ud5361By1101(message: GC_5361): void {
    this.daozeiUnits.clear();
    this.NDGC_5361(message);
  }

  NDGC_5361({ enemys }: GC_5361): void {
    for (const unit of enemys) this.daozeiUnits.set(unit.uid, unit);
  }

  NDGC_5362({ delEnemys }: GC_5362): void {
    for (const { uid } of delEnemys) this.daozeiUnits.delete(uid);
  }

  NDGC_5363(message: GC_5363): void {
    this.info = message;
  }

  /** Others water, too. */
  NDGC_5364({ treeId, curProgress }: GC_5364): void {
    this.info ??= create('GC_5363', {});
    const { info } = this;
    if (treeId < info.treeId || (treeId === info.treeId && curProgress <= info.curProgress)) return;
    const isNew = treeId > info.treeId;
    Object.assign(info, { treeId, curProgress });
    if (isNew) this.beginTree();
  }

  NDGC_5366({ resp }: GC_5366): void {
    const { treeId, curProgress } = this.info ?? { treeId: 0, curProgress: 0 };
    if (!resp || resp.treeId < treeId || (resp.treeId === treeId && resp.curProgress < curProgress)) return;
    this.info = resp;
    if (resp.treeId > treeId) this.beginTree();
  }

  NDGC_5368({ enemy, availableTs, usedFreeCnt }: GC_5368): void {
    if (!enemy) return;
    this.daozeiUnits.set(enemy.uid, enemy);
    this.cdTimeDic.set(enemy.uid, availableTs);
    this.usedFreeCnt = usedFreeCnt;
  }

  private beginTree(): void {
    this.treeChang = true;
    EventMng.instance.event(EventMng.DaoZeiTreeChang);
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBjianghudaozei: typeof PBjianghudaozei;
  }
}
provide('PBjianghudaozei', PBjianghudaozei);
