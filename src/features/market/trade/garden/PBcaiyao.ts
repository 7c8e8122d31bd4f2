/*
 * Keeps what the server tells about the gardens and sends the player's requests. The state of all
 * gardens and the full picture of the current one are replaced by newer messages, whereas leavers,
 * arrivals, gatherings and walks pile up in lists. The map reads such a list, draws it and then
 * clears it; on a new entry it clears all four unread.
 */
import { Store } from '../../../../core/data/Store';
import { request, requestEach, requestLast } from '../../../../core/net/request';
import type {
  GC_1236,
  GC_1237,
  GC_1238,
  GC_1239,
  GC_1240,
  GC_1241,
  GC_1242,
  YaoYuan,
  YaoYuanArea,
  YaoYuanPlayer,
} from '../../../../proto';

/** The herb gardens. What happens in the one where the player is waits in lists until the view has drawn it. */
export const PBcaiyao = new (class PBcaiyao extends Store {
  status: YaoYuan[] = [];
  yaoYuanData: GC_1237 | null = null;
  exitPlayerIds: string[] = [];
  addPlayers: YaoYuanPlayer[] = [];
  caiYaoDatas: GC_1239[] = [];
  walkDatas: GC_1241[] = [];

  /** Without a position the player is there already and asks how the garden is. */
  enter(id: number, pos?: string): void {
    requestEach(1237, pos === undefined ? { id } : { id, pos });
  }

  readonly exit = requestEach(1238);
  readonly caiYao = request(1239, 'index');
  readonly walk = requestLast(1241, 'route');

  getStatus(): readonly YaoYuan[] {
    return this.status;
  }

  /**
   * Null until the first answer to an entry, for which getFields and getPlayers give empty lists.
   */
  getYaoYuanData(): GC_1237 | null {
    return this.yaoYuanData;
  }

  getFields(): readonly YaoYuanArea[] {
    return this.yaoYuanData?.areas ?? [];
  }

  getPlayers(): readonly YaoYuanPlayer[] {
    return this.yaoYuanData?.players ?? [];
  }

  getExitPlayerIds(): readonly string[] {
    return this.exitPlayerIds;
  }

  getAddPlayers(): readonly YaoYuanPlayer[] {
    return this.addPlayers;
  }

  getCaiYaoDatas(): readonly GC_1239[] {
    return this.caiYaoDatas;
  }

  getWalkDatas(): readonly GC_1241[] {
    return this.walkDatas;
  }

  /**
   * A new array is set instead of emptying the old one, so a list that a caller has already
   * fetched stays whole. The other clear methods do the same.
   */
  clearExitPlayerIds(): void {
    this.exitPlayerIds = [];
  }

  clearAddPlayers(): void {
    this.addPlayers = [];
  }

  clearCaiYaoDatas(): void {
    this.caiYaoDatas = [];
  }

  clearWalkDatas(): void {
    this.walkDatas = [];
  }

  NDGC_1236({ list }: GC_1236): void {
    this.status = list;
  }

  NDGC_1237(message: GC_1237): void {
    this.yaoYuanData = message;
  }

  NDGC_1238({ targetRid }: GC_1238): void {
    this.exitPlayerIds.push(targetRid);
  }

  NDGC_1239(message: GC_1239): void {
    this.caiYaoDatas.push(message);
  }

  NDGC_1240({ info }: GC_1240): void {
    // Replaces the one garden with the same id and keeps the order; a garden that isn't in the
    // list yet is not added.
    if (info) this.status = this.status.map((garden) => (garden.id === info.id ? info : garden));
  }

  NDGC_1241(message: GC_1241): void {
    this.walkDatas.push(message);
  }

  NDGC_1242({ addPlayer }: GC_1242): void {
    if (addPlayer) this.addPlayers.push(addPlayer);
  }
})();
