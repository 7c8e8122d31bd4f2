import { EventMng } from '../../../core/data/registry/EventMng';
import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request, requestLast } from '../../../core/net/request';
import { ServerTime } from '../../../core/time/ServerTime';
import { WarQueue } from '../../../kits/wars/WarQueue';
import type { GC_1521, GC_1522, GC_1523, GC_1524, GC_1525, GC_1527, QiXieInfo, YuanJunInfo } from '../../../proto';
import { EnterTipHelp } from '../../../state/EnterTipHelp';
import { PBsaiji2shangci } from '../../../state/season/PBsaiji2shangci';
import { PBjianghu } from '../classic/PBjianghu';

const NOWHERE = -1;
const DECLARED = 11;

/** The war over a city that the player watches, and the help that he can bring there. */
export const PBjianghuwar = new (class PBjianghuwar extends Store {
  readonly queue = new WarQueue<GC_1522>();
  warCityId = NOWHERE;
  /** In how many cities the player's line-ups may stand. */
  fightMax = 0;
  /** The guild that holds the city; "0" for nobody. */
  armyId = '0';
  warEndTime = 0;
  /** Server time from which on the player joins without paying. */
  goFightCD = 0;
  yuanjunList: YuanJunInfo[] = [];
  qixieList: QiXieInfo[] = [];
  /** Cities on which the player's guild has declared war. */
  hotCityList: number[] = [];
  /** A city that was given up. */
  upCityId = 0;
  private asked = NOWHERE;

  /** Leads the player into the war over a city. */
  reqWar(cityId: number): void {
    this.asked = cityId;
    requestLast(1521, { cityId });
  }

  readonly reqWarHot = requestLast(1523, 'cityId');
  readonly reqWarOrderRank = requestLast(1524, 'cityId');
  readonly reqCityDel = request(1525, 'cityId');

  NDGC_1521(message: GC_1521): void {
    const { cityId } = message;
    const isNew = cityId !== this.warCityId;
    // The player has left meanwhile.
    if (isNew && cityId !== this.asked) return;
    this.asked = NOWHERE;
    if (isNew) PBsaiji2shangci.resultAward = '';
    this.takePlace(message);
    this.queue.open(message);
    use('PBbattle')?.setWarStatus(message.inFight, message.soloCD, message.callCd);
    use('ListWarMng')?.gInst().showPlace(isNew);
  }

  NDGC_1522(message: GC_1522): void {
    if (message.cityId !== this.warCityId) return;
    this.queue.show({ result: message });
    use('ListWarMng')?.gInst().dealData();
  }

  NDGC_1523({ cityId }: GC_1523): void {
    this.hotCityList = cityId;
    EnterTipHelp.open(DECLARED);
  }

  NDGC_1524(message: GC_1524): void {
    UIOpen.JiangHuWarRankShow?.(message);
  }

  readonly buyMachine = request(2718, 'type', 'buyNum');

  /** How many machines of a kind the player has after a purchase. */
  setMachines(type: number, num: number): void {
    const machine = this.qixieList.find((one) => one.type === type);
    if (machine) machine.num = num;
    else this.qixieList.push({ type, num, cd: 0 });
    EventMng.instance.event(EventMng.MachineStatus);
  }

  NDGC_1525({ cityId }: GC_1525): void {
    this.upCityId = cityId;
    PBjianghu.loseCity(cityId);
  }

  NDGC_1527({ cityId, cd }: GC_1527): void {
    if (cityId !== this.warCityId) return;
    this.goFightCD = ServerTime.after(cd);
    EventMng.instance.event(EventMng.JianghuwarGoFightTime);
  }

  clearCityWarInfo(): void {
    this.warCityId = NOWHERE;
    this.fightMax = 0;
    this.armyId = '0';
    this.warEndTime = 0;
    this.queue.clear();
  }

  override clear(): void {
    super.clear();
    this.queue.clear();
  }

  protected override keep(): readonly (keyof this)[] {
    return ['queue'];
  }

  private takePlace({ cityId, fightMax, ownerId, endTime, fightCD, yuanjun, qixie }: GC_1521): void {
    this.warCityId = cityId;
    this.fightMax = fightMax;
    this.armyId = ownerId;
    this.warEndTime = endTime;
    this.goFightCD = ServerTime.after(fightCD);
    this.yuanjunList = yuanjun;
    const now = ServerTime.GetServerTimeSec();
    this.qixieList = qixie.map((machine) => ({ ...machine, cd: machine.cd > 0 ? now + machine.cd : 0 }));
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBjianghuwar: typeof PBjianghuwar;
  }
}
provide('PBjianghuwar', PBjianghuwar);
