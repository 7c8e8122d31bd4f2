import { PBrole } from '../../../core/data/PBrole';
import { provide, use } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request, requestEach } from '../../../core/net/request';
import { ServerTime } from '../../../core/time/ServerTime';
import type {
  GC_5601,
  GC_5602,
  GC_5603,
  GC_5604,
  GC_5605,
  GC_5606,
  GC_5608,
  GC_5610,
  GC_5613,
  GC_5614,
  GC_5615,
  GC_5616,
  MasterBaseInfo,
  PrepareIcon,
  SwordPlayer,
} from '../../../proto';

/** What a master's room holds, forgotten with it. */
const emptyRoom = () => ({
  battleList: [] as GC_5608[],
  /** How the room has ended, and the player's own defeat, until they have been told. */
  bossDie: null as GC_5610 | null,
  playerDie: null as GC_5616 | null,
  hpRate: 0,
  /** The player's stay is over; the room closes when nothing is left to tell. */
  delIsMy: false,
  playerList: [] as SwordPlayer[],
  bossAppearTime: 0,
});

/** The sword war: masters whom everybody in their room fights, and a ladder for each player alone. */
export const PBdaojianwar = new (class PBdaojianwar extends Store {
  iconList: PrepareIcon[] = [];
  /** The master in whose room the player is; 0 for none. */
  myScene = 0;
  bossPkNum = 0;
  bossPayNum = 0;
  rolePkNum = 0;
  rolePayNum = 0;
  bossList: MasterBaseInfo[] = [];
  roleId = 0;
  /** The master of the room entered last. */
  masterId = 0;
  bossPkNumCdTime = 0;

  battleList = emptyRoom().battleList;
  bossDie = emptyRoom().bossDie;
  playerDie = emptyRoom().playerDie;
  hpRate = 0;
  delIsMy = false;
  playerList = emptyRoom().playerList;
  bossAppearTime = 0;
  isBossScene = false;

  readonly reqData = request(5601);
  readonly reqPkPay = request(5602, 'bossType', 'times');
  readonly reqRolePk = request(5603);
  readonly reqBossWar = request(5604, 'masterId');

  reqPlayerPk(rid: string): void {
    request(5607, { masterId: this.masterId, rid });
  }

  reqBossPk(): void {
    request(5609, { masterId: this.masterId });
  }

  reqBossWarClose(): void {
    Object.assign(this, emptyRoom());
    this.isBossScene = false;
    requestEach(5611, { masterId: this.masterId });
  }

  reqSysClose(): void {
    this.isBossScene = false;
    requestEach(5612, {});
  }

  /** Who logs in while he is in a room is brought back. Who has lost his place while the line was broken leaves it. */
  setLoginIcon(message: GC_5614): void {
    this.NDGC_5614(message);
    this.delIsMy = message.fightingId <= 0;
    if (this.delIsMy) return;
    this.isBossScene = true;
    this.reqData();
  }

  getBossInfo(masterId: number): MasterBaseInfo | undefined {
    return this.bossList.find((boss) => boss.masterId === masterId);
  }

  getPayerIsMy(): boolean {
    return this.playerList.some(({ rid }) => PBrole.isSelf(rid));
  }

  /** The master on the main view's icon: the own room first, else the highest who is announced. */
  getIconBossId(): number {
    const now = ServerTime.GetServerTimeSec();
    return this.myScene || (this.iconList.find(({ closeTime }) => closeTime > now)?.masterId ?? 0);
  }

  NDGC_5601(message: GC_5601): void {
    this.rolePkNum = message.singleCount;
    this.rolePayNum = message.singleBuyCount;
    this.bossPkNum = message.masterCurrentCount;
    this.bossPayNum = message.masterBuyCount;
    this.bossList = message.masterList;
    this.roleId = message.singleBossId;
    this.bossPkNumCdTime = message.nextRecoverTime;
    use('DaoJianWar')?.create();
  }

  NDGC_5602({ bossType, buyCount, masterCurrentCount, nextRecoverTime }: GC_5602): void {
    if (bossType === 0) {
      this.rolePayNum = buyCount;
      return;
    }
    this.bossPayNum = buyCount;
    this.bossPkNum = masterCurrentCount;
    this.bossPkNumCdTime = nextRecoverTime;
  }

  NDGC_5603({ singleCount, newBossId }: GC_5603): void {
    this.rolePkNum = singleCount;
    this.roleId = newBossId;
  }

  NDGC_5604(message: GC_5604): void {
    const { masterId, playerList, bossAppearTime, hpRate } = message;
    // Who comes in anew has nothing to do with what was told of him after his last visit.
    if (!this.getPayerIsMy()) Object.assign(this, emptyRoom());
    Object.assign(this, { masterId, playerList, bossAppearTime, hpRate, delIsMy: false });
    this.bossPkNum = message.masterCurrentCount;
    this.bossPkNumCdTime = message.nextRecoverTime;
    use('DaoJianWarBossScene')?.create();
  }

  NDGC_5605({ addOrUpdate, removeRid }: GC_5605): void {
    if (addOrUpdate) this.playerList = put(this.playerList, addOrUpdate, 'rid');
    if (removeRid.length <= 1) return;
    this.playerList = this.playerList.filter(({ rid }) => rid !== removeRid);
    // Who has been removed stays so, whoever is removed after him.
    this.delIsMy ||= PBrole.isSelf(removeRid);
  }

  NDGC_5606({ hpRate }: GC_5606): void {
    this.hpRate = hpRate;
  }

  NDGC_5608(message: GC_5608): void {
    this.battleList.push(message);
  }

  /** Who has beaten the master himself needs nobody to tell him. */
  NDGC_5610(message: GC_5610): void {
    if (!PBrole.isSelf(message.rid)) this.bossDie = message;
    this.delIsMy = true;
  }

  NDGC_5613({ update }: GC_5613): void {
    if (update) this.bossList = this.bossList.map((boss) => (boss.masterId === update.masterId ? update : boss));
  }

  NDGC_5614({ icons, fightingId }: GC_5614): void {
    this.iconList = [...icons].sort((a, b) => b.masterId - a.masterId);
    this.myScene = fightingId;
  }

  NDGC_5615({ icon }: GC_5615): void {
    if (!icon) return;
    const isNew = !this.iconList.some(({ masterId }) => masterId === icon.masterId);
    this.iconList = put(this.iconList, icon, 'masterId');
    if (isNew) this.iconList.sort((a, b) => b.masterId - a.masterId);
  }

  NDGC_5616(message: GC_5616): void {
    this.playerDie = message;
  }
})();

/** In the place of the one with the same key, else at the end. */
function put<Row, Key extends keyof Row>(rows: readonly Row[], row: Row, key: Key): Row[] {
  const isKnown = rows.some((one) => one[key] === row[key]);
  return isKnown ? rows.map((one) => (one[key] === row[key] ? row : one)) : [...rows, row];
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBdaojianwar: typeof PBdaojianwar;
  }
}
provide('PBdaojianwar', PBdaojianwar);
