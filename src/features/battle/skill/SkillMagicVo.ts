import { TableMng } from '../../../core/data/TableMng';
import { ActionMode } from '../../../defs/GameEnum';
import { ShakeVo } from '../../../state/battle/ShakeVo';
import type { SkillRecord } from './skillFile';
import {
  type ActionVo,
  type AniBgKeyVo,
  type AttEffVo,
  type BehaviorVo,
  type BgEffVo,
  type EffDoingVo,
  type HurtInfoVo,
  readActions,
  readAttackEffects,
  readBackgrounds,
  readBehaviors,
  readCamera,
  readHurts,
  readPlayers,
} from './skillItems';

/** What one of up to three attackers does. */
export interface AttackerPart {
  readonly actions: readonly ActionVo[];
  readonly effects: readonly AttEffVo[];
  readonly behaviors: readonly BehaviorVo[];
  /** From the start of the skill until this attacker acts. */
  readonly begin: number;
  /** Until this attacker's attack is complete. */
  readonly totalTime: number;
  readonly standPos: number;
  readonly distance: number;
}

const numbers = (text: string) => text.split('_').map((part) => Number.parseInt(part, 10));

/** How a skill looks, in parts that can be played. Made once for each presentation and then shared. */
export class SkillMagicVo {
  readonly id: number;
  readonly attackers: readonly AttackerPart[];
  /** The first attacker acts at once and runs this much later. */
  readonly moveDelayTime: number;
  readonly entrance: number;
  readonly hurtEffArr: readonly HurtInfoVo[];
  readonly hurtOrder: number;
  readonly delayArr: readonly number[];
  readonly effDoingArr: readonly EffDoingVo[];
  readonly bgArr: readonly BgEffVo[];
  readonly aniBgArr: readonly AniBgKeyVo[];
  readonly shakeArr: readonly ShakeVo[];
  /** Extra delays of a hit, counted from 1, by the index of the target. */
  readonly delayAdjustDic: ReadonlyMap<number, readonly number[]>;

  readonly dieType: number;
  readonly attSoundTime: number;
  readonly attSound: string;
  readonly hitSound: string;
  readonly nameSound: string;
  readonly isHide: boolean;
  readonly isHideName: boolean;
  readonly shuihua: number;
  readonly isHideTargetShadow: boolean;
  /** How the damage is split over the hits, in per cent. */
  readonly hitCut: readonly number[] | null;

  constructor(record: SkillRecord) {
    this.id = record.id;
    this.attackers = record.attackers.map((part) => {
      const actions = readActions(part.action);
      // An attack lasts until the last action that leads back has ended.
      const ends = actions
        .filter(({ playMode }) => playMode === ActionMode.EndToDefault)
        .map(({ beginTime, useTime }) => beginTime + useTime);
      return {
        actions,
        effects: readAttackEffects(part.effect),
        behaviors: readBehaviors(part.behavior),
        begin: part.begin,
        totalTime: Math.max(part.totalTime, ...ends),
        standPos: part.standPos,
        distance: part.distance,
      };
    });
    this.moveDelayTime = record.moveDelayTime;
    this.entrance = record.entrance;
    this.hurtEffArr = readHurts(record.hurtInfo);
    this.hurtOrder = numbers(record.sequence)[0] || 0;
    this.delayArr = record.delay ? numbers(record.delay) : [];
    this.effDoingArr = readPlayers(record.effInDoing);
    this.bgArr = readBackgrounds(record.bg);
    this.aniBgArr = readCamera(record.aniBg);
    this.shakeArr = ShakeVo.parse(record.shake);
    this.delayAdjustDic = new Map(
      record.delayAdjust
        .split('|')
        .filter(Boolean)
        .map((entry) => {
          const [hit = '', delays = ''] = entry.split(':');
          return [Number(hit), numbers(delays)];
        }),
    );

    const row = TableMng.getLine('skillmagic', record.id);
    const flag = (column: Parameters<NonNullable<typeof row>['v_n']>[0]) => row?.v_n(column) === 1;
    const [attSoundTime = '', attSound = ''] = (row?.v_s('attSound') ?? '').split('_');
    const cut = row?.v_s('Cutting') ?? '';
    this.dieType = row?.v_n('DieType') ?? 0;
    this.attSoundTime = Number(attSoundTime) || 0;
    this.attSound = attSound;
    this.hitSound = row?.v_s('hitSound') ?? '';
    this.nameSound = row?.v_s('mcyx') ?? '';
    this.isHide = flag('isHide');
    this.isHideName = row ? flag('isHideName') : true;
    this.shuihua = row?.v_n('shuihua') ?? 0;
    this.isHideTargetShadow = flag('hidetarshadow');
    this.hitCut = cut && cut !== '0' ? numbers(cut) : null;
  }
}
