/*
 * Draws the state of one FightObjVo over its unit and raises events when anger changes. The
 * constructor fills it once through update; later callers either refresh everything from the unit
 * or pass single values to updateHp and updateAngry. Buff icons are kept by buff id and laid out
 * again after each change.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { EventMng } from '../../../core/data/registry/EventMng';
import { Image } from '../../../engine';
import { SideType, UnitType } from '../../../state/battle/battleTypes';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { HEALTH, HpBarUI, MORE_ANGER, NAME } from './BattleHpBar.ui';
import type { FightObjVo } from './FightObjVo';

const FULL_ANGER = 44;
const BUFF_PITCH = 26;
const BUFF_SIZE = 24;

export function fullAnger(): number {
  return ConstHelp.getConstNumber(FULL_ANGER);
}

/** Health, anger, name and buffs over a unit. */
export class BattleHpBar extends HpBarUI {
  /** What the bar says: less than the unit's own state while hits are on their way. */
  shown = { hp: 0, hpMax: 0 };
  /**
   * Starts below zero so that the first call gets through even with an anger of 0.
   */
  private lastAngry = -1;
  private readonly buffIconDic = new Map<number, Image>();

  constructor(private readonly info: FightObjVo) {
    super();
    this.laName.text = info.title;
    this.laName.color = XiakeHelp.getShowPinzColor(info.pinzi, true);
    this.laName.paintAhead();
    if (info.direct === SideType.DEF) this.imgHp.skin = 'res/common/element/vq_progress_red.png';
    else {
      this.fcAngryEx.align = 'right';
      this.fcAngryEx.x = MORE_ANGER.own;
    }
    this.update();
  }

  /** Only who acts bears his name, so that a full field can be read. */
  showName(visible: boolean): void {
    // The height is chosen only here, so a name already on show keeps its place when buffs come or
    // go.
    this.laName.y = this.buffIconDic.size > 0 ? NAME.overBuffs : NAME.overBar;
    this.laName.visible = visible;
  }

  /** Shows what the unit has now. */
  update(): void {
    this.updateHp(this.info.hp, this.info.hpMax);
    this.updateAngry(this.info.angry);
  }

  updateHp(hp: number, hpMax: number): void {
    this.shown = { hp: Math.max(0, hp), hpMax };
    // At least 1 wide even at 0 health, and the divisor is at least 1 in case the maximum is 0;
    // 500 of 1000 gives 41 of the 82.
    this.imgHp.width = Math.max(1, (hp / Math.max(1, hpMax)) * HEALTH.width);
  }

  updateAngry(anger: number): void {
    if (anger === this.lastAngry) return;
    const full = fullAnger();
    const { id, type, direct } = this.info;
    // Compares both sides of the threshold, so it must run before lastAngry is overwritten; a unit
    // that starts with full anger counts as crossing too.
    const isCrossed = anger >= full !== this.lastAngry >= full;
    this.lastAngry = anger;
    if (isCrossed) EventMng.instance.event(EventMng.FightAngryHeadEff, id);
    if (type === UnitType.zhujue && direct === SideType.ATK) {
      EventMng.instance.event(EventMng.FightZhuAngryChange, anger);
    }
    // With a threshold of 4, an anger of 6 reads "2+" for the attacker and "+2" for the other
    // side.
    const more = direct === SideType.ATK ? `${anger - full}+` : `+${anger - full}`;
    this.fcAngryEx.text = anger > full ? more : '';
    const { imgAngry1, imgAngry2, imgAngry3, imgAngry4 } = this;
    for (const [index, pip] of [imgAngry1, imgAngry2, imgAngry3, imgAngry4].entries()) pip.visible = index < anger;
  }

  addBuff(buffId: number, icon: string): void {
    // A buff without an icon takes no place in the row, and a repeated id keeps its first image.
    if (!icon || this.buffIconDic.has(buffId)) return;
    const image = this.sprBuff.addChild(new Image(`res/icon/bufficon/${icon}.png`));
    image.size(BUFF_SIZE, BUFF_SIZE);
    this.buffIconDic.set(buffId, image);
    this.layBuffs();
  }

  removeBuff(buffId: number): void {
    this.buffIconDic.get(buffId)?.destroy();
    this.buffIconDic.delete(buffId);
    this.layBuffs();
  }

  private layBuffs(): void {
    const icons = [...this.buffIconDic].sort(([a], [b]) => a - b);
    for (const [index, [, icon]] of icons.entries()) {
      // Centres the row on the parent's origin in order of buff id: three icons start at -38, -12
      // and 14, a single one at -12.
      icon.x = (index - (icons.length - 1) / 2) * BUFF_PITCH - BUFF_SIZE / 2;
    }
  }
}
