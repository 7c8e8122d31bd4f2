import { ConstHelp } from '../../../core/data/ConstHelp';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { callHost } from '../../../core/host/Host';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { requestEach } from '../../../core/net/request';
import { clock } from '../../../engine';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';

const MOST_REWARDS = 1042;
/** Shorter recordings show nothing. */
const SHORTEST = 5;

/** Fights that the host page records, so that the player can share them. */
export const RecorderManager = new (class RecorderManager extends Store {
  /** Shares that were rewarded today; the server counts them. */
  douyinShareCnt = 0;
  private beginTime = 0;

  get mostRewards(): number {
    return ConstHelp.getConstNumber(MOST_REWARDS);
  }

  canShare(): boolean {
    const { fightType, sysguanQia } = BattleMng.gInst().record;
    if (!VexGlobal.isRecorderScreen || !FightType.is(fightType, 'isshare')) return false;
    return VexGlobal.isTishen || TableMng.v_n('trunk_event', sysguanQia, 'fenxguank') === 1;
  }

  start(): void {
    console.log('RecorderManager start');
    this.beginTime = clock.now;
    callHost('recorderStart');
  }

  /** Tells whether there is something to share. */
  stop(): boolean {
    console.log('RecorderManager stop');
    callHost('recorderStop');
    return clock.now - this.beginTime >= SHORTEST;
  }

  share(): void {
    console.log('RecorderManager share');
    callHost(
      'recorderShare',
      (value: unknown) => this.shareSuc(value),
      (value: unknown) => console.log('分享失败', value),
    );
  }

  NDGC_1720(): void {
    this.douyinShareCnt = Math.min(this.mostRewards, this.douyinShareCnt + 1);
  }

  /** The next login brings the count anew. */
  override clear(): void {}

  private shareSuc(value: unknown): void {
    console.log('分享成功', value);
    if (this.douyinShareCnt < this.mostRewards) requestEach(1720, {});
  }
})();
