import { EventMng } from '../../../core/data/registry/EventMng';
import { clock, type Node } from '../../../engine';
import { BattleHead } from './BattleHead';
import { BattleRound } from './BattleRound';
import type { ShownFight } from './ShownFight';

/** The queue of heads over the field that shows who acts next. */
export class BattleHeadMng {
  /** In the order of the turns; the marker of the round goes with them. */
  private headArr: (BattleHead | BattleRound)[] = [];
  /** Whose heads are still to be made. */
  private coming: string[] = [];
  private lastIndex = 0;
  private parent: Node | null = null;

  constructor(private readonly fight: ShownFight) {}

  init(parent: Node): void {
    this.reset();
    this.parent = parent;
    const round = parent.addChild(new BattleRound(this.fight));
    round.setIndex(0, true);
    this.headArr = [round];
    this.coming = [...(this.fight.record.fightData?.initdata.fightOrder ?? [])];
    this.addNext();
    const events = EventMng.instance;
    events.on(EventMng.FightAttack, this, this.setCurId);
    events.on(EventMng.FightDieId, this, this.dealDie);
    events.on(EventMng.FightAngryHeadEff, this, this.updateAngry);
  }

  reset(): void {
    EventMng.instance.offAllCaller(this);
    clock.clearAll(this);
    this.coming = [];
    for (const head of this.headArr) head.destroy();
    this.headArr = [];
    this.lastIndex = 0;
    this.parent = null;
  }

  /** New units came: the queue starts anew, with the last attacker in the middle. */
  changeWave(order: readonly string[], lastAttacker: string): void {
    const { parent, lastIndex } = this;
    const { fightData } = this.fight.record;
    if (!parent || !fightData || this.headArr.length === 0) return;
    fightData.initdata.fightOrder = [...order];
    this.init(parent);
    this.lastIndex = lastIndex;
    if (lastAttacker) this.setCurId(lastAttacker);
  }

  addEff(unitId: string, effId: number, time: number): void {
    this.headOf(unitId)?.addEff(effId, time);
  }

  /** A unit has come onto the field. */
  unitCame(unitId: string): void {
    this.headOf(unitId)?.showUnit();
  }

  /** A unit takes its turn: it moves to the middle, with about as many on each side. */
  setCurId(unitId: string): void {
    this.addRest();
    const heads = this.headArr;
    let current = Math.max(
      0,
      heads.findIndex((head) => head instanceof BattleHead && head.unitId === unitId),
    );
    if (current < this.lastIndex) {
      heads.push(...heads.splice(0, current + 1));
      current = heads.length - 1;
    }
    this.lastIndex = current;
    while (heads.length - 1 - current < current) {
      heads.push(heads.shift()!);
      current--;
    }
    for (const [index, head] of heads.entries()) head.setIndex(current - index);
  }

  /** One in each frame: all at once would take long. */
  private addNext(): void {
    this.addOne();
    if (this.coming.length > 0) clock.afterFrames(1, this, this.addNext);
  }

  private addRest(): void {
    while (this.coming.length > 0) this.addOne();
  }

  private addOne(): void {
    const id = this.coming.shift();
    if (!id || !this.parent) return;
    const head = this.parent.addChildAt(new BattleHead(id, this.fight), 0);
    head.setIndex(-this.headArr.length, true);
    this.headArr.push(head);
  }

  private dealDie(unitId: string): void {
    this.addRest();
    const head = this.headOf(unitId);
    head?.setDie();
    this.headArr = this.headArr.filter((other) => other !== head);
  }

  private updateAngry(unitId: string): void {
    this.headOf(unitId)?.updateAngry();
  }

  private headOf(unitId: string): BattleHead | undefined {
    return this.headArr.find((head): head is BattleHead => head instanceof BattleHead && head.unitId === unitId);
  }
}
