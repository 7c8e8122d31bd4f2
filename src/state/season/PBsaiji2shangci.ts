import { use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { Store } from '../../core/data/Store';
import { TableMng } from '../../core/data/TableMng';
import { request } from '../../core/net/request';
import type { AwardPlayer, GC_6001, GC_6002, GC_6003, GC_6004, GC_6005 } from '../../proto';

/** Row of table `s2jianghuconst`: how much each kind of office may get a day, "kind_count,…". */
const LIMITS = 75;
const USUAL = 1;

/** The stores of the player's power, from which its leader rewards members. */
export const PBsaiji2shangci = new (class PBsaiji2shangci extends Store {
  /** The player may hand out. */
  leader = true;
  rewards = '';
  players: AwardPlayer[] = [];
  /** What the player has got and not seen yet. */
  resultAward = '';

  readonly askEnter = request(6001);
  readonly askPlayer = request(6002);
  readonly askFenpei = request(6003, 'rid', 'items');
  readonly askOnekey = request(6004);

  NDGC_6001({ leader, rewards }: GC_6001): void {
    this.leader = leader;
    this.rewards = rewards;
  }

  NDGC_6002({ players }: GC_6002): void {
    this.players = players;
  }

  NDGC_6003({ updatePlayer, rewards }: GC_6003): void {
    this.rewards = rewards;
    const known = this.players.find(({ rid }) => rid === updatePlayer?.rid);
    if (!known || !updatePlayer) return;
    // Whether he is here isn't told again.
    const { offline } = known;
    Object.assign(known, updatePlayer, { offline });
  }

  NDGC_6004({ players, rewards }: GC_6004): void {
    this.players = players;
    this.rewards = rewards;
  }

  /** During a war it waits until the war is settled. */
  NDGC_6005({ rewards }: GC_6005): void {
    this.resultAward = rewards;
    if (!((use('PBjianghuwar')?.warCityId ?? 0) > 0)) UIOpen.SaijiShangciAwardShow?.();
  }

  getMaxGiveNum(office: number): number {
    const type = office > 0 ? TableMng.v_n('s2_position', office, 'zhiweilx') : 0;
    const limits = TableMng.v_s('s2jianghuconst', LIMITS, 'args').split(',');
    const limit = limits.map((entry) => entry.split('_').map(Number)).find(([kind]) => kind === type);
    return limit?.[1] ?? USUAL;
  }
})();
