import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import { GameMain } from '../../../login/session/GameMain';
import type {
  GC_5671,
  GC_5672,
  GC_5673,
  GC_5674,
  GC_5676,
  GC_5677,
  GC_5678,
  GC_5680,
  GC_5681,
  GC_5682,
} from '../../../proto';
import { PBact230611 } from './PBact230611';

/** Players who come back and stay: presents, tasks, the night watch's card, packs. */
export const PBact230610 = new (class PBact230610 extends EventStore<GC_5671> {
  readonly ask = request(5671);
  readonly reqSign = request(5672, 'day');
  readonly reqRewTask = request(5673, 'id');
  readonly reqBuyShop = request(5674, 'id', 'num');
  readonly reqCardRew = request(5676, 'day');
  readonly reqLeiChongRew = request(5677, 'id');
  readonly reqLiBaoRew = request(5679, 'id');
  /** Stays here, or goes to a new server. */
  readonly askAct = request(5681, 'go');

  /** The server takes the player for somebody who comes back. */
  checkOpenUnTip(): void {
    UIOpen.ReachTargetShow?.('chongfengTipShow', []);
  }

  NDGC_5671(info: GC_5671): void {
    this.opened(info);
  }

  NDGC_5672({ day }: GC_5672): void {
    this.info?.signDays.push(day);
  }

  NDGC_5673({ id }: GC_5673): void {
    this.claimed('tasks', id);
  }

  NDGC_5674({ update }: GC_5674): void {
    this.put('shopItems', update);
  }

  NDGC_5675(): void {
    this.patch({ card: true });
  }

  NDGC_5676({ day }: GC_5676): void {
    this.info?.claimedCardDays.push(day);
  }

  NDGC_5677({ id }: GC_5677): void {
    this.info?.claimedRechargeIds.push(id);
  }

  NDGC_5678({ update }: GC_5678): void {
    this.put('gifts', update);
  }

  NDGC_5680({ update }: GC_5680): void {
    this.put('tasks', ...update);
  }

  /** Who goes is led back to the login, who stays to the presents. */
  NDGC_5681({ go }: GC_5681): void {
    if (go) {
      GameMain.gInst().loginOut();
      return;
    }
    this.awaitedPage = 0;
    this.ask();
  }

  NDGC_5682({ rechargeNum }: GC_5682): void {
    this.patch({ rechargeNum });
    PBact230611.recharged(rechargeNum);
  }
})();

provide('PBact230610', PBact230610);
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBact230610: Pick<typeof PBact230610, 'checkOpenUnTip'>;
  }
}
