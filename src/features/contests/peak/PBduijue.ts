import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { request, requestEach } from '../../../core/net/request';
import { Unanswered } from '../../../core/net/Unanswered';
import type {
  GC_4551,
  GC_4552,
  GC_4553,
  GC_4554,
  GC_4555,
  GC_4556,
  GC_4557,
  GC_4558,
  GC_4561,
  GC_4562,
  PeakGongFaInfo,
  PeakPartRew,
  PeakRankInfo,
} from '../../../proto';

const PLACES = 5;

/** The peak duel: everybody has the same heroes and manuals, and only the line-up counts. */
export const PBduijue = new (class PBduijue extends Store {
  /** The player's tier, a row of table `peak_sjreward`, and his stars in it. */
  partId = 0;
  star = 0;
  /** Heroes by slot; 0 for an empty one. */
  xiakeZhenDict = new Map<number, number>();
  gongFaGroupDict = new Map<number, PeakGongFaInfo>();
  /** The group of manuals that each slot uses. */
  posGongFaIdDict = new Map<number, number>();
  endTime = 0;
  /** The number of the season; null until the server has told of the player's duels. */
  peakId: number | null = null;
  hadFight = 0;
  /** 0 while a line-up with gaps still earns a warning. */
  arraying = 0;
  hadRew: PeakPartRew[] = [];
  dailyStart = 0;
  dailyEnd = 0;
  /** As many places as the table has; nobody holds the last ones. Null until the server has told of them. */
  rankList: (PeakRankInfo | null)[] | null = null;
  myRank: PeakRankInfo | null = null;
  /** The last match, until its result has been seen. */
  msg_4557: GC_4557 | null = null;

  readonly askEnter = request(4551);
  readonly askChangeGroupName = request(4553, 'id', 'name');
  readonly askDress = request(4554, 'id', 'num', 'gongFaId');
  readonly askOffDress = request(4555, 'id', 'num');
  readonly askChangeGroup = request(4556, 'pos', 'id');
  /** The answer comes with an opponent; who has given up the search and begins anew has to ask again. */
  readonly askPipei = requestEach(4557);
  readonly askRank = request(4558);
  readonly askCanclePipei = requestEach(4560);
  readonly askGetReward = request(4562);

  /** Puts a hero into a slot of the line-up; the heroes of two slots change places. */
  askUpZhen(pos: number, xiaKe: number): void {
    Unanswered.begin(4552, { pos });
    requestEach(4552, { pos, xiaKe });
  }

  askDownZhen(hero: number): void {
    const pos = this.slotOf(hero);
    if (pos > 0) request(4561, { pos });
  }

  /** Where a hero stands; 0 for nowhere. */
  slotOf(hero: number): number {
    return [...this.xiakeZhenDict].find(([, placed]) => placed === hero)?.[0] ?? 0;
  }

  NDGC_4551(message: GC_4551): void {
    const { partId, star, endTime, peakId, hadFight, arraying, dailyStart, dailyEnd } = message;
    Object.assign(this, { partId, star, endTime, peakId, hadFight, arraying, dailyStart, dailyEnd });
    this.xiakeZhenDict = new Map(message.arrayList.map(({ pos, xiaKe }) => [pos, xiaKe]));
    this.gongFaGroupDict = new Map(message.gongFaGroupList.map((group) => [group.id, group]));
    this.posGongFaIdDict = new Map(message.posGongFaIdList.map(({ pos, id }) => [pos, id]));
    this.hadRew = [...message.hadRew];
  }

  NDGC_4552({ update }: GC_4552): void {
    for (const { pos, xiaKe } of update) this.xiakeZhenDict.set(pos, xiaKe);
  }

  NDGC_4553({ id, name }: GC_4553): void {
    const group = this.gongFaGroupDict.get(id);
    if (group) group.name = name;
  }

  NDGC_4554({ putInfo }: GC_4554): void {
    for (const { id, num, gongFaId } of putInfo) this.put(id, num, gongFaId);
  }

  NDGC_4555({ id, num }: GC_4555): void {
    const group = this.gongFaGroupDict.get(id);
    for (const slot of group?.gongFaList ?? []) if (slot.num === num) slot.gongFaId = 0;
  }

  NDGC_4556({ update }: GC_4556): void {
    if (update) this.posGongFaIdDict.set(update.pos, update.id);
  }

  NDGC_4557(message: GC_4557): void {
    const { partId, star, hadFight } = message;
    this.msg_4557 = message;
    Object.assign(this, { partId, star, hadFight });
  }

  NDGC_4558({ rankList, myRank }: GC_4558): void {
    const free = Math.max(0, TableMng.v_n('peak_cont', PLACES, 'args') - rankList.length);
    this.rankList = [...rankList, ...Array.from({ length: free }, () => null)];
    this.myRank = myRank ?? null;
  }

  NDGC_4561({ pos }: GC_4561): void {
    this.xiakeZhenDict.set(pos, 0);
  }

  NDGC_4562({ add }: GC_4562): void {
    this.hadRew.push(...add);
  }

  private put(id: number, num: number, gongFaId: number): void {
    const slots = this.gongFaGroupDict.get(id)?.gongFaList;
    const worn = slots?.filter((slot) => slot.num === num) ?? [];
    for (const slot of worn) slot.gongFaId = gongFaId;
    if (worn.length === 0) slots?.push({ num, gongFaId });
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBduijue: typeof PBduijue;
  }
}
provide('PBduijue', PBduijue);
