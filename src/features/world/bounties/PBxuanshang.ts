import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request, requestEach } from '../../../core/net/request';
import { OneAtATime } from '../../../framework/OneAtATime';
import type {
  ArmyXuanShang,
  GC_4161,
  GC_4164,
  GC_4165,
  GC_4166,
  GC_4170,
  GC_4171,
  GC_4173,
  GC_4174,
  GC_4176,
  GC_4177,
  GC_4178,
  GC_4179,
  GC_4180,
  OwnXuanShang,
} from '../../../proto';

/** The player's own bounties, and those of his guild. */
export enum BountyKind {
  own = 0,
  guild = 1,
}

/** Why new bounties are asked for. */
export enum Refresh {
  asked = 1,
  byTime = 2,
  expired = 3,
}

/** Somebody who waits on the world map. */
export interface Wanted {
  readonly kind: BountyKind;
  readonly onlyId: string;
  /** Row of the bounty's table. */
  readonly row: number;
  readonly npcId: number;
  readonly cityId: number;
  /** Server time in seconds. */
  readonly endTime: number;
  /** He has offered to surrender. */
  hasTalked: boolean;
}

/** How the last hunt ended, by a fight or without one. */
export interface HuntResult extends Pick<Wanted, 'kind' | 'row' | 'npcId' | 'cityId'> {
  readonly isWon: boolean;
  readonly players: number;
}

/** What a guild's bounty has in new messages. A seat that isn't named is free again. */
const copyOf = (before: ArmyXuanShang | null, after: ArmyXuanShang): ArmyXuanShang =>
  before?.id === after.id ? { ...after, cityId: after.cityId || before.cityId } : after;

/** Bounties: the board, the one in hand, and who waits on the map. */
export const PBxuanshang = new (class PBxuanshang extends Store {
  ownXuanShang: OwnXuanShang | null = null;
  /** The guild's bounty that the team view shows. */
  checkData: ArmyXuanShang | null = null;
  /** Rewards for helping that are left. */
  rewNum = 0;
  mapNpcList: Wanted[] = [];
  /** With whom the player talks. */
  talk: Wanted | null = null;
  result: HuntResult | null = null;
  /** Is taken as soon as one more has been paid for. */
  autoLingquId = '';
  /** What is bought on the board costs more each time. */
  readonly purchase = new OneAtATime();

  readonly askBoard = requestEach(4161);
  readonly leaveBoard = requestEach(4175);
  readonly askLingquOwn = request(4164, 'id');
  readonly askRefreshOwn = request(4165, 'type');
  readonly buyOne = () => {
    if (this.purchase.begin()) request(4179, {});
  };
  readonly fightOwn = request(4166);
  readonly fightArmy = request(4171);
  readonly claimOwn = request(4167);
  readonly claimArmy = request(4172);
  readonly askHelper = request(4169);
  readonly askTiren = request(4170);
  readonly askJionTeam = request(4173, 'id', 'armyId');
  readonly askLeveTeam = request(4174, 'id', 'armyId');
  readonly askYuanzuTask = request(4176, 'id', 'armyId', 'cid');
  readonly answerSurrender = request(4180, 'type', 'isSuc');

  fight(kind: BountyKind): void {
    if (kind === BountyKind.own) this.fightOwn();
    else this.fightArmy();
  }

  claim(kind: BountyKind): void {
    if (kind === BountyKind.own) this.claimOwn();
    else this.claimArmy();
  }

  // ---- the board

  NDGC_4161({ ownXuanShang }: GC_4161): void {
    this.ownXuanShang = ownXuanShang;
    this.rewNum = ownXuanShang.rewNum;
  }

  NDGC_4164({ id, endTime, cityId }: GC_4164): void {
    const own = this.ownXuanShang;
    if (!own) return;
    const nowTid = own.refreshIds.find(({ onlyId }) => onlyId === id)?.id ?? 0;
    Object.assign(own, { nowDoId: id, endTime, cityId, nowTid });
  }

  NDGC_4165({ ownXuanShang }: GC_4165): void {
    this.purchase.end();
    this.ownXuanShang = ownXuanShang;
  }

  NDGC_4179(message: GC_4179): void {
    this.purchase.end();
    if (this.ownXuanShang) Object.assign(this.ownXuanShang, message);
  }

  // ---- hunts

  /** A fight may come before the board was ever looked at; its reward waits all the same. */
  NDGC_4166({ offerNum, ...fight }: GC_4166): void {
    if (this.ownXuanShang) this.ownXuanShang.offerNum = offerNum;
    this.endFight(BountyKind.own, fight, 1);
  }

  NDGC_4171({ isMore, ...fight }: GC_4171): void {
    this.endFight(BountyKind.guild, fight, isMore === 1 ? 2 : 1);
  }

  private endFight(kind: BountyKind, fight: Omit<GC_4166, 'offerNum'>, players: number): void {
    const { isWin, tid: row, npcId, cityId, defeat } = fight;
    const isWon = isWin === 1;
    this.result = { kind, row, npcId, cityId, isWon, players };
    if (!isWon) {
      UIOpen.ReachTargetShow?.('XuanshangFailTalk');
      return;
    }
    this.mapNpcList = this.mapNpcList.filter((one) => one.kind !== kind || one.row !== row);
    if (defeat === 0) UIOpen.ReachTargetShow?.('XuanshangDrawShow');
  }

  NDGC_4178(message: GC_4178): void {
    const own = {
      kind: BountyKind.own,
      onlyId: message.ownTaskId,
      row: message.ownTid,
      npcId: message.ownNpc,
      cityId: message.ownCity,
      endTime: message.ownTime,
      hasTalked: message.ownIsDefeat !== 0,
    };
    const guild = {
      kind: BountyKind.guild,
      onlyId: message.armyTaskId,
      row: message.armyTid,
      npcId: message.armyNpc,
      cityId: message.armyCity,
      endTime: message.armyTime,
      hasTalked: message.armyIsDefeat !== 0,
    };
    this.mapNpcList = [own, guild].filter(({ onlyId }) => Number(onlyId) > 0);
  }

  /** Whoever keeps his word needs no fight; the others have to be fought. */
  NDGC_4180({ type, can }: GC_4180): void {
    const { talk } = this;
    if (talk?.kind !== type) return;
    if (can !== 0) this.result = { ...talk, isWon: true, players: 1 };
    UIOpen.XuanshangAnswerShow?.(talk, can !== 0);
  }

  // ---- the team of a guild's bounty

  NDGC_4170({ doArmyTask }: GC_4170): void {
    this.checkData = copyOf(this.checkData, doArmyTask);
  }

  NDGC_4173({ update }: GC_4173): void {
    this.checkData = copyOf(this.checkData, update);
    UIOpen.XuanshangTeamShow?.();
  }

  NDGC_4174({ update }: GC_4174): void {
    this.checkData = copyOf(this.checkData, update);
  }

  NDGC_4176({ one, rewNum }: GC_4176): void {
    this.checkData = one;
    this.rewNum = rewNum;
    UIOpen.XuanshangTeamShow?.();
  }

  NDGC_4177({ rewNum }: GC_4177): void {
    this.rewNum = rewNum;
  }
})();
