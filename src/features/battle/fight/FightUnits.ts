import type { Node } from '../../../engine';
import type { generalTongJi } from '../../../proto';
import { BattleLayerType, SideType, UnitType } from '../../../state/battle/battleTypes';
import type { BattleMagic } from '../skill/BattleMagic';
import type { BattleUnit } from '../unit/BattleUnit';

const SORT_EVERY = 100;

type Member = BattleUnit | BattleMagic;

/** Everything that stands on the field of a fight. */
export class FightUnits {
  /** Where they are drawn. */
  parent: Node | null = null;
  private readonly buDic = new Map<string, BattleUnit>();
  private list: Member[] = [];
  /** Who lined up before the fight. */
  private lineUp: BattleUnit[] = [];
  private lastUpdateTime = 0;
  private mustSort = false;

  get all(): BattleUnit[] {
    return [...this.buDic.values()];
  }

  get(id: string): BattleUnit | undefined {
    return this.buDic.get(id);
  }

  get hasLineUp(): boolean {
    return this.lineUp.length > 0;
  }

  /** Whoever has lined up on this field stays there until somebody of the fight takes his place. */
  takeLineUp(other: FightUnits): void {
    this.lineUp = other.all;
    this.list.push(...this.lineUp);
    other.list = other.list.filter((member) => !other.isUnit(member));
    other.buDic.clear();
  }

  /** Nobody of the fight stands in their places. */
  dismissLineUp(): void {
    for (const unit of this.lineUp) this.remove(unit);
    this.lineUp = [];
  }

  addUnit(unit: BattleUnit): void {
    const { fightObjVo } = unit;
    if (unit.parent || !fightObjVo) {
      console.error(`加重复了 ${unit.buId} 名字:${fightObjVo?.name} 类型：${fightObjVo?.type}`);
      return;
    }
    this.buDic.set(fightObjVo.id, unit);
    this.add(unit);
    const { direct, row, col } = unit;
    const predecessor = this.lineUp.find((one) => one.direct === direct && one.row === row && one.col === col);
    if (predecessor) this.remove(predecessor);
  }

  removeUnit(unit: BattleUnit): void {
    if (!this.list.includes(unit)) return;
    this.buDic.delete(unit.buId);
    this.remove(unit);
  }

  addMagic(magic: BattleMagic): void {
    this.add(magic);
  }

  removeMagic(magic: BattleMagic): void {
    this.remove(magic);
  }

  clear(): void {
    for (const member of this.list) member.dispose();
    this.list = [];
    this.lineUp = [];
    this.buDic.clear();
  }

  /** Hides all but the background; a skill shows again whom it needs. */
  setAllBlack(black = true): void {
    this.mustSort = true;
    if (!black) {
      for (const unit of this.buDic.values()) if (!unit.isFuhuoing) unit.visible = true;
      return;
    }
    for (const member of this.list) {
      if (member.layer < BattleLayerType.BG_2 || member.layer > BattleLayerType.Environment) member.visible = false;
    }
  }

  changeToHpBar(): void {
    for (const unit of this.buDic.values()) {
      unit.hideObjSpeed();
      unit.showHpBar();
    }
  }

  addShenbCd(): void {
    for (const unit of this.buDic.values()) {
      if (unit.fightObjVo?.type !== UnitType.shenb) continue;
      unit.fightObjVo.addRound();
      unit.updateShenb();
    }
  }

  /** Puts every unit into the state in which the fight ends. Whom the server doesn't name keeps the state that he has. */
  jumpEnd(end: generalTongJi | undefined): void {
    for (const member of [...this.list]) if (!this.isUnit(member)) this.remove(member);
    const ends = new Map([...(end?.att ?? []), ...(end?.def ?? [])].map((state) => [state.unitid, state]));
    for (const unit of this.all) {
      const state = ends.get(unit.buId);
      const own = unit.fightObjVo;
      if (!state && own?.type === UnitType.shenb) {
        unit.setShenbVis(true);
        continue;
      }
      const hp = Number(state?.hp ?? own?.hp ?? 0);
      if (hp <= 0) this.removeUnit(unit);
      else unit.showState(hp, Number(state?.maxHp ?? own?.hpMax), state?.anger ?? own?.angry ?? 0);
    }
  }

  /** The first unit with this id in the tables. */
  bySysId(sid: number, side: SideType = SideType.ATK, anySide = false): BattleUnit | undefined {
    return this.all.find(({ fightObjVo: unit }) => unit?.sid === sid && (anySide || unit.direct === side));
  }

  /** One frame: the depth order now and then, and everybody's own update. */
  update(now: number): void {
    if (this.mustSort || now - this.lastUpdateTime > SORT_EVERY) this.sort(now);
    for (const member of [...this.list]) member.update(now);
  }

  private sort(now: number): void {
    this.mustSort = false;
    this.lastUpdateTime = now;
    this.list.sort((a, b) => a.layer - b.layer || a.y - b.y);
    for (const [index, member] of this.list.entries()) {
      if (this.parent && this.parent.getChildIndex(member) !== index) this.parent.setChildIndex(member, index);
    }
  }

  private isUnit(member: Member): boolean {
    return this.buDic.get((member as BattleUnit).buId) === member;
  }

  private add(member: Member): void {
    this.list.push(member);
    this.parent?.addChild(member);
    this.mustSort = true;
  }

  private remove(member: Member): void {
    this.list = this.list.filter((other) => other !== member);
    member.dispose();
  }
}
