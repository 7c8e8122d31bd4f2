import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { TableMng } from '../../core/data/TableMng';
import { request } from '../../core/net/request';
import { create, type ForcePost, type GC_5801, type GC_5804, type PowerMember } from '../../proto';
import { Saiji2Help } from './SaijiHelp';

/** The leader's office of each set has an id that ends so. */
const LEADER = 1;
const SETS_BY = 10;

const table = () => TableMng.getTB('s2_position');

/** The levels of a power from which another set of offices holds. */
export const officeLevels = (): number[] => [...new Set(table().aIds.map((id) => table().v_n(id, 'lv')))];

export const officesOfLevel = (level: number): number[] =>
  table()
    .aIds.map(Number)
    .filter((id) => table().v_n(id, 'lv') === level);

/** The level of the set that a power has; the first set until its level is known. */
export function officeLevelOf(power: number): number {
  const levels = officeLevels();
  return levels.findLast((level) => level <= power) ?? levels[0] ?? 0;
}

/** The offices of the player's power, and the vote on its leader. */
export const PBsaiji2guanzhi = new (class PBsaiji2guanzhi extends Store {
  /** All offices of the set, also those that nobody holds. */
  forcePost: ForcePost[] = [];
  /** Offices that the power's cities have opened. */
  hasOpenList: number[] = [];
  impeachId: string[] = [];
  canImpeach = 0;
  isImpeach = 0;
  /** Server second until which the leader is left in peace. */
  protectTime = 0;
  private lastVote: GC_5804 | null = null;

  readonly askEnter = request(5801);
  readonly askMemberList = request(4823);
  /** Without a role id the office becomes vacant. */
  readonly askCefeng = request(5802, 'roleId', 'post');
  readonly askTanhe = request(5803);
  readonly askVoteInfo = request(5804);
  /** 1 for the challenger, 2 against him. */
  readonly askVote = request(5805, 'vote');

  NDGC_5801({ forcePost, impeachId, canImpeach, isImpeach, protectTime }: GC_5801): void {
    const offices = officesOfLevel(officeLevelOf(PBrole.getMyPowerLv()));
    this.hasOpenList = forcePost.map(({ postId }) => postId).filter((id) => offices.includes(id));
    this.forcePost = offices.map(
      (postId) => forcePost.find((post) => post.postId === postId) ?? create('ForcePost', { postId }),
    );
    Object.assign(this, { impeachId, canImpeach, isImpeach, protectTime });
    const info = PBrole.rBInfo?.powerInfo;
    if (info) info.official = this.ownPost;
  }

  /** Who is appointed or voted for shows with the next answer. */
  NDGC_5802(): void {
    this.askEnter();
  }

  NDGC_5803(): void {
    this.askEnter();
  }

  NDGC_5804(message: GC_5804): void {
    this.lastVote = message;
  }

  NDGC_5805(): void {
    this.askVoteInfo();
  }

  /** The vote that runs, or ran last. */
  get ballot(): GC_5804 {
    return this.lastVote ?? create('GC_5804');
  }

  /** The members of the player's power, after `askMemberList`. */
  get playerList(): readonly PowerMember[] {
    return use('PBjianghuplus')?.playerList ?? [];
  }

  /** The office that the player holds; 0 for none. */
  get ownPost(): number {
    return this.forcePost.find(({ roleId }) => PBrole.isSelf(roleId))?.postId ?? 0;
  }

  isMengzhu(): boolean {
    return this.ownPost % SETS_BY === LEADER;
  }

  /** Whether the player may call his power to the war over a city. */
  isShowHaozhao(cityId: number): boolean {
    const calls = this.ownPost > 0 && TableMng.v_n('s2_position', this.ownPost, 'haozl') === 1;
    return calls && Saiji2Help.isSaijiRuning() && (use('JiangHuPlusHelp')?.getCityTypeWar(cityId) ?? false);
  }
})();
