/*
 * Decides which wudao skills a hero has, may learn and can pay for, by combining the `jxwd` table
 * with lists of learnt ids. `showRed` joins the single rules for one skill, and `isRed` asks it
 * about all skills of a hero. The object is also registered under its name for callers that go
 * through the helper registry.
 */
import { provide } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import type { XiaKeInfo } from '../../../../proto';
import { getAllGens } from '../../../../state/heroes/heroKinds';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { PBjuexingwudao } from './PBjuexingwudao';

const wudao = () => TableMng.getTB('jxwd');

/** Skills that one of must be learnt before. */
export const prerequisitesOf = (id: number): number[] =>
  wudao().v_s(id, 'lingwutiaojian').split('|').filter(Boolean).map(Number);

export function costOf(id: number) {
  return ItemCreateHelp.createItemByString(wudao().v_s(id, 'suoxudaoju'));
}

/**
 * A cell `11_12` gives [11, 12]. An empty cell gives an empty list, since the filter drops the
 * empty string that `Number` would turn into 0.
 */
export function skillsOf(kind: number): number[] {
  return TableMng.v_s('xiake', kind, 'wudao').split('_').filter(Boolean).map(Number);
}

/** The rules of learning; without a list of skills they ask about the hero whose page is open. */
export class JuexingwudaoHelp {
  static getIsActive(id: number, learnt = PBjuexingwudao.learnt): boolean {
    return learnt.includes(id);
  }

  /** Another branch of the same layer is learnt. */
  static getIsActiveOther(kind: number, id: number, learnt = PBjuexingwudao.learnt): boolean {
    // A skill with `fenzhilx` 0 is never blocked by others of its layer.
    if (wudao().v_n(id, 'fenzhilx') === 0) return false;
    const layer = wudao().v_n(id, 'weizhi');
    return skillsOf(kind).some(
      (other) => other !== id && wudao().v_n(other, 'weizhi') === layer && learnt.includes(other),
    );
  }

  static getIsCanLW(id: number, learnt = PBjuexingwudao.learnt): boolean {
    const before = prerequisitesOf(id);
    // One learnt prerequisite is enough, and a skill without any is open from the start.
    return before.length === 0 || before.some((other) => learnt.includes(other));
  }

  /** Enough skills of a layer are learnt by all heroes together. */
  static getIsCanLW1(id: number): boolean {
    const condition = wudao().v_s(id, 'lingwutiaojian2');
    if (!condition) return true;
    // `3_2` asks for three skills whose `weizhi` is 2.
    const [count = 0, layer] = condition.split('_').map(Number);
    // Ids aren't made unique, so a skill that two heroes have learnt counts twice.
    const learnt = getAllGens().flatMap(({ wudaoIds }) => wudaoIds);
    return learnt.filter((other) => wudao().v_n(other, 'weizhi') === layer).length >= count;
  }

  /** Whether a skill can be learnt now. */
  static showRed(kind: number, id: number, learnt = PBjuexingwudao.learnt): boolean {
    return (
      !JuexingwudaoHelp.getIsActive(id, learnt) &&
      !JuexingwudaoHelp.getIsActiveOther(kind, id, learnt) &&
      JuexingwudaoHelp.getIsCanLW(id, learnt) &&
      JuexingwudaoHelp.getIsCanLW1(id) &&
      ConsumeHelp.getItemNow(costOf(id)).status
    );
  }

  /**
   * Passes the hero's own ids on, so the answer doesn't depend on whose page is open.
   */
  static isRed({ sysId, wudaoIds }: XiaKeInfo): boolean {
    return skillsOf(sysId).some((id) => JuexingwudaoHelp.showRed(sysId, id, wudaoIds));
  }
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    JuexingwudaoHelp: typeof JuexingwudaoHelp;
  }
}
provide('JuexingwudaoHelp', JuexingwudaoHelp);
