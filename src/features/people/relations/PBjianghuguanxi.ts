import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_5531, GC_5532, GC_5533, IntimacyInfo, Item, JiangHuSkillInfo } from '../../../proto';

/** The list with this entry in the place of the one it replaces, or at the end. */
function replaced<T>(list: readonly T[], entry: T, isSame: (other: T) => boolean): T[] {
  return list.some(isSame) ? list.map((other) => (isSame(other) ? entry : other)) : [...list, entry];
}

/** How close the heroes are to the player, and what their company has taught him. */
export const PBjianghuguanxi = new (class PBjianghuguanxi extends Store {
  intimacyInfos: IntimacyInfo[] = [];
  /** The skill of each unlocked slot. */
  skills: JiangHuSkillInfo[] = [];
  /** The fame level. */
  lv = 0;
  /** The last gift has raised its hero's level; the gift page takes note of it. */
  isXiaKeExpUp = false;
  /** What was given last, for the picture that flies to the hero. */
  xhRes: Item | null = null;

  readonly reqData = request(5531);
  /** `index` is the gift's place in the list of gifts. */
  readonly reqGift = request(5532, 'generalId', 'index', 'num');
  readonly reqSkill = request(5533, 'pos');

  getInfo(heroId: string): IntimacyInfo | undefined {
    return this.intimacyInfos.find(({ generalId }) => generalId === heroId);
  }

  /** The closeness of all heroes together is the fame. */
  getNowExp(): number {
    return this.intimacyInfos.reduce((sum, { value }) => sum + value, 0);
  }

  getSkill(slot: number): JiangHuSkillInfo | undefined {
    return this.skills.find(({ pos }) => pos === slot);
  }

  updateInfo(info: IntimacyInfo): void {
    this.intimacyInfos = replaced(this.intimacyInfos, info, ({ generalId }) => generalId === info.generalId);
  }

  updateSkill(skill: JiangHuSkillInfo): void {
    this.skills = replaced(this.skills, skill, ({ pos }) => pos === skill.pos);
  }

  NDGC_5531({ intimacyInfos, skills, renown }: GC_5531): void {
    this.intimacyInfos = intimacyInfos;
    this.skills = skills;
    this.lv = renown;
    UIOpen.JiangHuGuanXiShow?.();
  }

  /** A renown of 0 says nothing about the fame level. */
  NDGC_5532({ intimacyInfo, renown, skillInfo }: GC_5532): void {
    const fameBefore = this.lv;
    if (renown > 0) this.lv = renown;
    if (intimacyInfo) {
      if (intimacyInfo.level > (this.getInfo(intimacyInfo.generalId)?.level ?? 0)) this.isXiaKeExpUp = true;
      this.updateInfo(intimacyInfo);
    }
    if (this.lv > fameBefore) UIOpen.ReachTargetShow?.('JiangHuGuanXiLvTipShow', this.lv);
    for (const skill of skillInfo) this.updateSkill(skill);
  }

  NDGC_5533({ skillInfo }: GC_5533): void {
    if (!skillInfo) return;
    const before = this.getSkill(skillInfo.pos)?.skillId;
    if (before && before !== skillInfo.skillId) UIOpen.JiangHuGuanXiSkillLvTipShow?.(before, skillInfo.skillId);
    this.updateSkill(skillInfo);
  }
})();
