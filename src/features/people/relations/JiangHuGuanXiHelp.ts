/*
 * Turns table rows and the player's state into plain values for the relation views: heroes,
 * levels, attributes, fame, skills and lines. Nothing is cached; each call reads TableMng, PBxiake
 * and PBjianghuguanxi anew, so a result is a snapshot. Level data is found from a hero's id
 * through his present sysId to his initial one, under which the table lists him. Some methods rely
 * on the order of the table rows, because they look at a neighbouring row, the last one or the
 * first match.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Texts } from '../../../defs/Texts';
import { GeomUtil } from '../../../gfx/GeomUtil';
import type { XiaKeInfo } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { PBjianghuguanxi } from './PBjianghuguanxi';

/** A hero who takes gifts. */
export interface GuanXiXiaKeVo {
  /**
   * The key of the hero in PBxiake.allGenDict, not the number under which tables list him.
   */
  readonly xkId: string;
  readonly xkInfo: XiaKeInfo;
  /** The kind he was before any awakening. */
  readonly sysId: number;
  readonly lv: number;
  readonly exp: number;
  /** 1 at the top level. */
  readonly lvStatus: 0 | 1;
  readonly pz: number;
}

/** The place of a hero on the map. */
export interface GuanXiPosVo {
  readonly id: number;
  readonly x: number;
  readonly y: number;
  readonly isRole: boolean;
}

export interface GuanXiAttrVo {
  readonly id: number;
  readonly num: number;
  readonly type: number;
  readonly numStr: string;
  readonly name: string;
  readonly nameHtml: string;
  readonly order: number;
  /** What it has more than on the level before. */
  readonly upNum: number;
}

/** One level of a hero's closeness; a top level has no upper end. */
export interface GuanXiExpVo {
  readonly id: number;
  readonly sysId: number;
  readonly lv: number;
  /**
   * The exp of the table row before, so the levels of a hero join without gaps.
   */
  readonly expMin: number;
  /**
   * 0 on a top level, which is how callers recognise one.
   */
  readonly expMax: number;
  readonly name: string;
  readonly attrList: readonly GuanXiAttrVo[];
}

export interface GuanXiSkillVo {
  readonly id: number;
  readonly lv: number;
  readonly pos: number;
  readonly res: string;
}

/** The highest level that a slot's skill may have from a fame level on. */
export interface GuanXiSkillCapVo {
  readonly lv: number;
  readonly pos: number;
  readonly skilllv: number;
}

export interface GuanXiLineVo {
  readonly id: number;
  readonly type: number;
  readonly name: string;
  /**
   * The first hero named in the table row, and xkIdMin the second; the two are not compared.
   */
  readonly xkIdMax: number;
  readonly xkIdMin: number;
  readonly x: number;
  readonly y: number;
  readonly len: number;
  readonly angle: number;
}

/**
 * The attribute type whose values are shown as percentages.
 */
export const PERCENT = 100;

/**
 * "1_20,2_5" becomes [[1, 20], [2, 5]]. A text of fewer than two characters can't hold a pair and
 * counts as empty.
 */
const pairsOf = (text: string) => (text.length < 2 ? [] : text.split(',').map((entry) => entry.split('_').map(Number)));
/**
 * The player's own protagonist is left out: he neither takes gifts nor adds to the granted
 * attributes.
 */
const ownedHeroes = () => [...PBxiake.allGenDict.values()].filter((hero) => !XiakeHelp.isRole(hero));

function valueText(value: number, type: number): string {
  // Percentages keep one decimal and are not scaled; other values are rounded up, so 12.2 is shown
  // as 13.
  return type === PERCENT ? `${GameUtil.toFixed(value, 1)}%` : GameUtil.numberShow(Math.ceil(value));
}

/** Adds up what an attribute gives; the result has the order in which attributes are shown. */
function attributesOf(entries: readonly (readonly number[])[]): GuanXiAttrVo[] {
  const sums = new Map<number, number>();
  // Equal ids are added together: [1, 20], [2, 5], [1, 3] give 23 for 1 and 5 for 2. Formatting
  // comes afterwards, so the total is rounded and not its parts.
  for (const [id = 0, value = 0] of entries) sums.set(id, (sums.get(id) ?? 0) + value);
  const table = TableMng.getTB('attrdefine');
  const attributes = [...sums].map(([id, num]): GuanXiAttrVo => {
    const type = table.v_n(id, 'sjlx');
    const names = { name: table.v_s(id, 'name'), nameHtml: table.v_s(id, 'namexs') };
    return { id, num, type, numStr: valueText(num, type), ...names, order: table.v_n(id, 'zhandoupaix'), upNum: 0 };
  });
  return attributes.sort((a, b) => a.order - b.order);
}

/** The rules of the hero relations, over their tables. */
export class JiangHuGuanXiHelp {
  static getLangStr(key: Texts['jianghuguanxi'], ...values: unknown[]): string {
    return GameUtil.format(Lang.v('jianghuguanxi', key), ...values);
  }

  // ---- heroes ----

  static getGiftXiaKeList(): GuanXiXiaKeVo[] {
    return ownedHeroes().map((hero) => {
      // A hero without an entry has had no gifts yet and counts as level 0 with value 0.
      const { level = 0, value = 0 } = PBjianghuguanxi.getInfo(hero.id) ?? {};
      // A missing level row gives undefined, which is not 0, so such a hero still counts as having
      // room.
      const isTop = JiangHuGuanXiHelp.getXiaKeExpInfo(hero.id, level)?.expMax === 0;
      const sysId = XiakeHelp.getXiaKeInitIdBySysId(hero.sysId);
      return { xkId: hero.id, xkInfo: hero, sysId, lv: level, exp: value, lvStatus: isTop ? 1 : 0, pz: hero.quality };
    });
  }

  /** All heroes of the map; of the two protagonists only the player's own. */
  static getXiaKeList(): GuanXiPosVo[] {
    const heroes = TableMng.getTB('jhgxxiake').aIds.map((id) => JiangHuGuanXiHelp.getXiaKeModel(Number(id)));
    return heroes.filter(({ id, isRole }) => !isRole || id === PBrole.getXiaKe());
  }

  static getXiaKeModel(id: number): GuanXiPosVo {
    // "120_340" is x 120 and y 340; missing parts become 0.
    const [x = 0, y = 0] = TableMng.v_s('jhgxxiake', id, 'coordinate').split('_').map(Number);
    return { id, x, y, isRole: XiakeHelp.isRole1(id) };
  }

  /** Something that the hero says, or "". */
  static getXiaKeChat(id: number): string {
    const lines = TableMng.v_s('jhgxxiake', id, 'dialogue');
    // Lines are separated by "_" and one of them is picked. A text of fewer than two characters
    // means that the hero has none.
    return lines.length < 2 ? '' : (GameUtil.oneOf(lines.split('_')) ?? '');
  }

  static getXiakeInfo(initId: number): XiaKeInfo | undefined {
    // Compares initial ids, so a hero is also found after an awakening has changed his sysId.
    return [...PBxiake.allGenDict.values()].find(({ sysId }) => XiakeHelp.getXiaKeInitIdBySysId(sysId) === initId);
  }

  static getXiaKeExpList(initId: number): GuanXiExpVo[] {
    const table = TableMng.getTB('jhgxdengji');
    return table.aIds.flatMap((row, index) => {
      // Rows of other heroes are skipped here and not filtered out beforehand, because `index`
      // must count in the whole table to reach the row before. Rows ending at 0, 100 and 250, of
      // which the first is another hero's top level, give the ranges 0 to 100 and 100 to 250.
      if (table.v_n(row, 'xiake') !== initId) return [];
      // A hero's first level follows another one's top level, which ends at 0.
      const before = table.aIds[index - 1];
      return {
        id: Number(row),
        sysId: initId,
        lv: table.v_n(row, 'lv'),
        expMin: before ? table.v_n(before, 'exp') : 0,
        expMax: table.v_n(row, 'exp'),
        name: table.v_s(row, 'name'),
        attrList: JiangHuGuanXiHelp.getAttrInfo(table.v_s(row, 'attr')),
      };
    });
  }

  static getXiaKeExpInfo(heroId: string, level: number): GuanXiExpVo | undefined {
    const hero = PBxiake.allGenDict.get(heroId);
    const levels = hero ? JiangHuGuanXiHelp.getXiaKeExpList(XiakeHelp.getXiaKeInitIdBySysId(hero.sysId)) : [];
    // Undefined for a hero the player doesn't own and for a level past the top; the gift page
    // takes the latter as "no next level".
    return levels.find(({ lv }) => lv === level);
  }

  // ---- attributes ----

  static getAttrInfo(text: string): GuanXiAttrVo[] {
    return attributesOf(pairsOf(text));
  }

  /** What all heroes grant together. */
  static getAllAtrrList(): GuanXiAttrVo[] {
    const granted = ownedHeroes().flatMap(({ id }) => {
      const level = PBjianghuguanxi.getInfo(id)?.level ?? 0;
      return JiangHuGuanXiHelp.getXiaKeExpInfo(id, level)?.attrList ?? [];
    });
    // Goes back to bare pairs, so that what several heroes grant is summed by id and formatted
    // anew.
    return attributesOf(granted.map(({ id, num }) => [id, num]));
  }

  /** The attributes of a level, with what they have more than on the level before. */
  static raisedFrom(before: GuanXiExpVo | undefined, now: GuanXiExpVo): GuanXiAttrVo[] {
    return now.attrList.map((attribute) => {
      const old = before?.attrList.find(({ id }) => id === attribute.id);
      // 30 now and 20 before give an upNum of 10. An attribute that is new on this level keeps its
      // upNum of 0.
      return old ? { ...attribute, upNum: attribute.num - old.num } : attribute;
    });
  }

  // ---- fame ----

  static gexExpInfo(level: number) {
    const table = TableMng.getTB('jhgxmingsheng');
    // The ids are strings. For the first row the index before it is -1, which finds nothing, so
    // expMin becomes 0.
    const index = table.aIds.indexOf(String(level));
    const before = table.aIds[index - 1];
    // Takes the last row for the highest level, so the table has to be sorted by level.
    const maxLv = Number(table.aIds.at(-1) ?? 0);
    return {
      lv: level,
      expMin: before ? table.v_n(before, 'exp') : 0,
      expMax: table.v_n(level, 'exp'),
      maxLv,
      isMax: level >= maxLv,
    };
  }

  /** The skill that a new fame level is about. */
  static gexExpSkillIdByLv(level: number): number {
    return TableMng.v_n('jhgxmingsheng', level, 'biaoxian');
  }

  // ---- skills ----

  static getSkillList(): GuanXiSkillVo[] {
    return TableMng.getTB('jhgxjineng').aIds.map((row) => {
      const id = Number(row);
      // Taken off the class and called bare, which works only as long as these three don't use
      // `this`.
      const { getSkillLv, getSkillPos, getSkillUpRes } = JiangHuGuanXiHelp;
      return { id, lv: getSkillLv(id), pos: getSkillPos(id), res: getSkillUpRes(id) };
    });
  }

  static getSkillPosList(): number[] {
    // Each slot once, in the order in which the table first names it.
    return [...new Set(JiangHuGuanXiHelp.getSkillList().map(({ pos }) => pos))];
  }

  static getSkillInfo(slot: number, level: number): GuanXiSkillVo | undefined {
    return JiangHuGuanXiHelp.getSkillList().find(({ pos, lv }) => pos === slot && lv === level);
  }

  static getSkillInfoById(skillId: number): GuanXiSkillVo | undefined {
    return JiangHuGuanXiHelp.getSkillList().find(({ id }) => id === skillId);
  }

  /** The slot's skill, or what it will be once it is unlocked. */
  static skillOf(slot: number): GuanXiSkillVo | undefined {
    const own = PBjianghuguanxi.getSkill(slot);
    // A slot without a skill of its own shows the one of level 1.
    return own ? JiangHuGuanXiHelp.getSkillInfoById(own.skillId) : JiangHuGuanXiHelp.getSkillInfo(slot, 1);
  }

  static getSkillUpList(slot: number): GuanXiSkillCapVo[] {
    const table = TableMng.getTB('jhgxmingsheng');
    // An effect of "1_3,2_4" in row 5 gives, for slot 2, the cap { lv: 5, pos: 2, skilllv: 4 }.
    // Rows that don't name the slot add nothing.
    return table.aIds.flatMap((row) =>
      pairsOf(table.v_s(row, 'effect'))
        .filter(([pos]) => pos === slot)
        .map(([pos = 0, skilllv = 0]) => ({ lv: Number(row), pos, skilllv })),
    );
  }

  /** How high the slot's skill may be now, how high next, and from which fame level on. */
  static getSkillUpLv(slot: number) {
    const caps = JiangHuGuanXiHelp.getSkillUpList(slot);
    // Only a row for exactly the present fame level counts; without one the cap is 0.
    const skillLv = caps.find(({ lv }) => lv === PBjianghuguanxi.lv)?.skilllv ?? 0;
    // The first higher cap in table order, so rows must rise by level. With caps 1, 1, 2 on fame
    // levels 1 to 3 and a fame of 1, the next cap is 2 from level 3 on. If none is higher,
    // skillNextLv is 0 and upSwLv the present fame level.
    const next = caps.find(({ skilllv }) => skilllv > skillLv);
    return {
      skillLv,
      skillUpLv: skillLv,
      skillNextLv: next?.skilllv ?? 0,
      upSwLv: next?.lv ?? PBjianghuguanxi.lv,
    };
  }

  static getSkillUpRes(skillId: number): string {
    return TableMng.v_s('jhgxjineng', skillId, 'cost');
  }

  static getSkillLv(skillId: number): number {
    return TableMng.v_n('jhgxjineng', skillId, 'lv');
  }

  static getSkillPos(skillId: number): number {
    return TableMng.v_n('jhgxjineng', skillId, 'lanwei');
  }

  // ---- lines ----

  static getXiaKeLineList(): GuanXiLineVo[] {
    const table = TableMng.getTB('jhgxguanxi');
    return table.aIds.map((row) => {
      // The row names its two heroes as "a_b". Their map positions give the line's centre, length
      // and angle, so moving a hero in the table moves his lines too.
      const [a = 0, b = 0] = table.v_s(row, 'xiake').split('_').map(Number);
      const { x: xa, y: ya } = JiangHuGuanXiHelp.getXiaKeModel(a);
      const { x: xb, y: yb } = JiangHuGuanXiHelp.getXiaKeModel(b);
      return {
        id: Number(row),
        type: table.v_n(row, 'line'),
        name: table.v_s(row, 'desc'),
        xkIdMax: a,
        xkIdMin: b,
        ...GeomUtil.getPointCenterPos(xa, ya, xb, yb),
        len: GeomUtil.getPointDist(xa, ya, xb, yb),
        angle: GeomUtil.getPointAngle(xa, ya, xb, yb),
      };
    });
  }
}
