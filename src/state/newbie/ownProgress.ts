import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { XiakeHelp } from '../heroes/XiakeHelp';
import { PBgongfa } from '../manuals/PBgongfa';
import type { Learner } from './lessons';

/** The player as the stores know him. */
export const ownProgress: Learner = {
  hero(kind) {
    const hero = XiakeHelp.getAllGens().find((one) => XiakeHelp.getInitialId(one) === kind);
    if (!hero) return undefined;
    return { level: hero.lv, mayRise: XiakeHelp.canRise(hero), meridian: hero.jingmai, awakening: hero.juexingLv };
  },
  get hasFreePlace() {
    return XiakeHelp.hasFreePlace();
  },
  get wearsManual() {
    return [...PBgongfa.gongfaDict.values()].some(({ xiakeUid }) => xiakeUid !== '');
  },
  get wearsWeapon() {
    return use('PBshenbing')?.shenbingList.some(({ gid }) => gid !== '') ?? false;
  },
  get isInGuild() {
    return PBrole.getSect() !== '';
  },
  did: () => false,
};
