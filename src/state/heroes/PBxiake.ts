import { provide } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { TableMng } from '../../core/data/TableMng';
import { request, requestEach, requestLast, requestOne } from '../../core/net/request';
import { Unanswered } from '../../core/net/Unanswered';
import type {
  AssistXiaKe,
  BattleXiaKe,
  GC_1150,
  GC_1155,
  GC_1156,
  GC_1157,
  GC_1158,
  GC_1165,
  GC_1166,
  GC_1167,
  GC_1169,
  GC_1170,
  GC_1171,
  GC_1172,
  GC_1176,
  GC_1177,
  GC_1180,
  GC_1181,
  LineUpLikeInfo,
  XiaKeInfo,
  ZhaoMuItem,
} from '../../proto';
import { showSpeXiake } from './newHero';

export const FORMATION_SLOTS = 6;

/** The role's heroes and the formation, as the server last sent them. */
export const PBxiake = new (class PBxiake extends Store {
  /** By hero id. A record stays the same object while its hero changes. */
  allGenDict = new Map<string, XiaKeInfo>();
  /** Kinds ever owned. */
  yetHasGenDict = new Set<number>();
  /** Hero ids by formation slot, "" for one that was emptied; null until a role is logged in. */
  zhenDict: Map<number, string> | null = null;
  xiayiLv = 0;
  /** Assists by hero id. */
  zhuzhengDic = new Map<string, AssistXiaKe>();
  /** Likes of the recommended line-ups. */
  zhenRongMap = new Map<number, LineUpLikeInfo>();
  /** The skin of the last activation. */
  yetActiveSkinId = 0;
  /** Set once the formation window was seen, which ends the red dot for a free slot. */
  Zheng_Enter = false;

  // The draw of martial-art manuals.
  tongBiNum = 1;
  chouList: ZhaoMuItem[] = [];
  chouVipNum = 0;
  maxTongBi = 0;
  maxYuanBao = 0;
  s_huiShouPinZhi = 0;

  // ---- heroes ----

  getNumById(kind: number): number {
    let count = 0;
    for (const hero of this.allGenDict.values()) if (hero.sysId === kind) count++;
    return count;
  }

  /** The first hero of a kind; a hero's own id is the key of `allGenDict`. */
  getGenById(kind: number): XiaKeInfo | undefined {
    for (const hero of this.allGenDict.values()) if (hero.sysId === kind) return hero;
    return undefined;
  }

  updateOneXiake(target: XiaKeInfo, source: XiaKeInfo): void {
    Object.assign(target, source);
  }

  updateGen({ list, historyGids }: Pick<GC_1150, 'list' | 'historyGids'>): void {
    const known = this.allGenDict;
    this.allGenDict = new Map(list.map((hero) => [hero.id, Object.assign(known.get(hero.id) ?? hero, hero)]));
    this.yetHasGenDict = new Set(historyGids);
  }

  // ---- formation ----

  initZhen(heroes: readonly BattleXiaKe[]): void {
    this.zhenDict = new Map();
    this.updateZhen(heroes);
  }

  updateZhen(heroes: readonly BattleXiaKe[]): void {
    this.zhenDict ??= new Map();
    for (const { pos, id } of heroes) this.zhenDict.set(pos, id);
  }

  getZhenGenId(slot: number): string {
    return this.zhenDict?.get(slot) ?? '';
  }

  /** The heroes in the formation, by slot. */
  getZhenHeroes(): XiaKeInfo[] {
    const heroes: XiaKeInfo[] = [];
    for (let slot = 1; slot <= FORMATION_SLOTS; slot++) {
      const hero = this.allGenDict.get(this.getZhenGenId(slot));
      if (hero) heroes.push(hero);
    }
    return heroes;
  }

  getZhenNum(): number {
    return [...(this.zhenDict?.values() ?? [])].filter(Boolean).length;
  }

  /** The first free slot to which nobody is on the way; 0 when as many are taken as the role may fill. */
  getZhenFreePos(most = FORMATION_SLOTS): number {
    const slots = Array.from({ length: FORMATION_SLOTS }, (_, index) => index + 1);
    const [first = 0, ...others] = slots.filter((pos) => !this.getZhenGenId(pos) && !Unanswered.has(1170, { pos }));
    return others.length >= FORMATION_SLOTS - most ? first : 0;
  }

  getZhenZhanli(): number {
    return this.getZhenHeroes().reduce((sum, hero) => sum + Number(hero.zhanli), 0);
  }

  /** Whether a hero of the kind, or an awakened form of it, stands in the formation. */
  isInZhen(kind: number): boolean {
    return this.getZhenHeroes().some(
      ({ sysId }) => sysId === kind || (kind > 0 && TableMng.v_n('xiake', sysId, 'initialId') === kind),
    );
  }

  isInZhenByInfo(hero: Pick<XiaKeInfo, 'id'>): boolean {
    return hero.id !== '' && [...(this.zhenDict?.values() ?? [])].includes(hero.id);
  }

  // ---- requests ----

  /** Asks for one level more than all that is on its way: a held button raises as many on a slow line. */
  askUpLv(hero: XiaKeInfo): void {
    const { id } = hero;
    if (Unanswered.begin(1151, { id, lv: this.levelToCome(hero) + 1 })) requestEach(1151, { id });
  }

  /** The level that a hero has when all has come that he was asked for. */
  levelToCome({ id, lv }: XiaKeInfo): number {
    let level = lv;
    while (Unanswered.has(1151, { id, lv: level + 1 })) level++;
    return level;
  }

  /** The next meridian step. */
  readonly askChongmai = request(1153, 'id');
  readonly askJuexing = request(1154, 'id');
  readonly askActivePifu = request(1157, 'id', 'skinId');
  readonly askChangePifu = requestLast(1158, 'id', 'skinId');
  readonly askActiveYF = request(1174, 'fateId');
  readonly reqChouNum = request(1165);

  /** Only one lies on the table. */
  readonly reqChou = requestOne(1166, 'type', 'cnt');

  reqSetHuiShouPinZhi(quality: number): void {
    this.s_huiShouPinZhi = quality;
    requestLast(1167, { quality });
  }

  /** Puts a hero into a slot of the formation; the heroes of two slots change places. */
  reqShangZhen(id: string, pos: number): void {
    Unanswered.begin(1170, { pos });
    requestEach(1170, { id, pos });
  }

  /** The server fills the free slots with the strongest heroes. */
  readonly reqOneKeyZhen = request(1171);
  readonly reqXiaZhen = requestEach(1172, 'id');
  /** A hero of the formation and another one exchange their skills. */
  readonly reqChuanGong = request(1173, 'id', 'targetId');
  readonly reqzhenRongInfo = request(1176);
  readonly reqZhenRongZan = request(1177, 'id');
  /** An empty `gid` takes the assist of the position away. */
  readonly reqZhuZhen = requestLast(1182, 'pos', 'gid');

  // ---- messages ----

  NDGC_1155({ updateList }: GC_1155): void {
    for (const hero of updateList) {
      const known = this.allGenDict.get(hero.id);
      if (known) this.updateOneXiake(known, hero);
      else this.allGenDict.set(hero.id, hero);
      this.yetHasGenDict.add(hero.sysId);
    }
  }

  NDGC_1156({ delIds }: GC_1156): void {
    for (const id of delIds) this.allGenDict.delete(id);
  }

  /** An activated skin counts for all heroes of the kind. */
  NDGC_1157({ id, skinId }: GC_1157): void {
    const owner = this.allGenDict.get(id);
    if (!owner) return;
    this.yetActiveSkinId = skinId;
    for (const { sysId, activeSkinIds } of this.allGenDict.values()) {
      if (sysId === owner.sysId && !activeSkinIds.includes(skinId)) activeSkinIds.push(skinId);
    }
  }

  NDGC_1158({ id, skinId }: GC_1158): void {
    const hero = this.allGenDict.get(id);
    if (hero) hero.skinId = skinId;
  }

  NDGC_1165({ fiveTimes, quality, teQuanFreeCnt, must_tb, must_yb }: GC_1165): void {
    this.tongBiNum = fiveTimes ? 5 : 1;
    this.s_huiShouPinZhi = quality;
    this.countDraws(teQuanFreeCnt, must_tb, must_yb);
  }

  NDGC_1166({ items, teQuanFreeCnt, must_tb, must_yb }: GC_1166): void {
    this.chouList = items;
    this.countDraws(teQuanFreeCnt, must_tb, must_yb);
  }

  NDGC_1167({ quality }: GC_1167): void {
    this.s_huiShouPinZhi = quality;
  }

  NDGC_1169({ xiakeId, isFirst }: GC_1169): void {
    showSpeXiake(xiakeId, isFirst);
  }

  NDGC_1170({ data }: GC_1170): void {
    this.updateZhen(data);
  }

  NDGC_1171({ data }: GC_1171): void {
    this.updateZhen(data);
  }

  NDGC_1172({ id }: GC_1172): void {
    const slots = [...(this.zhenDict?.keys() ?? [])].sort((a, b) => a - b);
    const slot = slots.find((pos) => this.zhenDict?.get(pos) === id);
    if (slot !== undefined) this.zhenDict?.set(slot, '');
  }

  NDGC_1176({ likeInfos }: GC_1176): void {
    this.updateLikes(likeInfos);
  }

  NDGC_1177({ infos }: GC_1177): void {
    this.updateLikes(infos);
  }

  NDGC_1180({ xiayiLv }: GC_1180): void {
    this.xiayiLv = xiayiLv;
  }

  NDGC_1181({ assists }: GC_1181): void {
    this.zhuzhengDic = new Map(assists.map((assist) => [assist.gid, assist]));
  }

  private updateLikes(likes: readonly LineUpLikeInfo[]): void {
    for (const like of likes) this.zhenRongMap.set(like.id, like);
  }

  private countDraws(free: number, copper: number, yuanbao: number): void {
    this.chouVipNum = free;
    this.maxTongBi = copper;
    this.maxYuanBao = yuanbao;
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBxiake: typeof PBxiake;
  }
}
provide('PBxiake', PBxiake);
