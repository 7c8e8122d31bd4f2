/*
 * Answers a lesson's conditions about the player by reading the stores anew at each access, so no
 * copy kept here can fall behind them.
 */
import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { canRise, hasFreePlace } from '../heroes/heroGrowth';
import { getAllGens, getInitialId } from '../heroes/heroKinds';
import { PBgongfa } from '../manuals/PBgongfa';
import type { Learner } from './lessons';

/** The player as the stores know him. */
export const ownProgress: Learner = {
  hero(kind) {
    const hero = getAllGens().find((one) => getInitialId(one) === kind);
    if (!hero) return undefined;
    return { level: hero.lv, mayRise: canRise(hero), meridian: hero.jingmai, awakening: hero.juexingLv };
  },
  get hasFreePlace() {
    return hasFreePlace();
  },
  get wearsManual() {
    return [...PBgongfa.gongfaDict.values()].some(({ xiakeUid }) => xiakeUid !== '');
  },
  // A weapon counts as worn once its `gid` is filled; with no `PBshenbing` registered the answer
  // is false.
  get wearsWeapon() {
    return use('PBshenbing')?.shenbingList.some(({ gid }) => gid !== '') ?? false;
  },
  get isInGuild() {
    return PBrole.getSect() !== '';
  },
  did: () => false,
};
