import { ConstHelp } from '../../../core/data/ConstHelp';
import { EventMng } from '../../../core/data/registry/EventMng';
import { ActionName } from '../../../gfx/model/ActionName';
import { ActionUnit } from '../../../gfx/model/ActionUnit';
import { EffPointType } from '../../../gfx/model/EffPointType';
import { BattleLayerType, DieType, SideType, UnitType } from '../../../state/battle/battleTypes';
import { BattlePos } from '../fight/BattlePos';
import { BattleSpeed } from '../fight/BattleSpeed';
import type { FightRecord } from '../fight/FightRecord';
import { glide } from '../fight/glide';
import type { Run } from '../fight/Run';
import { BattleShenb } from '../hud/BattleShenb';
import type { BattleMagic } from '../skill/BattleMagic';
import { BattleHpBar } from './BattleHpBar';
import { BattleObjSpeedUI } from './BattleObjSpeed.ui';
import type { FightObjVo } from './FightObjVo';
import { UnitBuffMng } from './UnitBuffMng';

/** Row of table `const`: from this level on the speeds stand on a ground. */
const SPEED_BACK_LEVEL = 805;
const GROUND = 1;
const GROUND_TIME = 10_000;
const BAR_GAP = 50;
const BAR_WIDTH = 100;
const SPLASH_TIME = 1000;
const DEAD_ALPHA = 0.2;

/** What a unit needs of its fight. */
interface FightAround {
  readonly record: FightRecord;
  readonly run: Run;
  readonly units: {
    readonly all: readonly BattleUnit[];
    removeUnit(unit: BattleUnit): void;
    addMagic(magic: BattleMagic): void;
    removeMagic(magic: BattleMagic): void;
  };
  readonly heads: { addEff(unitId: string, effId: number, time: number): void };
  readonly words: { flyBufWord(unit: BattleUnit, word: string): void };
}

/** One unit on the battlefield. */
export class BattleUnit extends ActionUnit {
  readonly layer = BattleLayerType.SORT;
  readonly buId: string;
  readonly buffmng = new UnitBuffMng(this);
  /** The slot, and the real home while a skill has displaced the unit. */
  initX = 0;
  initY = 0;
  initTempX = 0;
  initTempY = 0;
  readonly row: number;
  readonly col: number;
  readonly direct: SideType;
  hpBar: BattleHpBar | null = null;
  isDie = false;
  /** Away from its slot to attack. */
  isOutSide = false;
  isFuhuoing = false;
  private look = 1;
  private shenb: BattleShenb | null = null;
  private objSpeed: BattleObjSpeedUI | null = null;
  /** Hits still to come; the unit does not fall before the last one. */
  private hurtCount = 0;

  constructor(
    readonly fight: FightAround,
    public fightObjVo: FightObjVo | null,
  ) {
    super();
    const { id = '', direct = SideType.ATK, pos = 1, initScale = 1, body = 0, type } = fightObjVo ?? {};
    this.buId = id;
    this.direct = direct;
    this.row = Math.floor((pos - 1) / 3) + 1;
    this.col = ((pos - 1) % 3) + 1;
    this.initScale = initScale;
    this.setAction(ActionName.stand);
    this.setBody(body);
    if (fightObjVo) {
      fightObjVo.battleUnit = this;
      if (type === UnitType.shenb) this.shenb = this.addChild(new BattleShenb(fightObjVo));
      else this.addGround(this.fight.record.bottomeff || GROUND);
      if (type !== UnitType.shenb && type !== UnitType.shensou) this.hpBar = this.addChild(new BattleHpBar(fightObjVo));
    }
    const home = BattlePos.getPos(pos, direct);
    this.initX = home.x;
    this.initY = home.y;
    this.faceWay = direct;
    this.setXY(home.x, home.y);
  }

  // ---- place and look ----

  get faceWay(): number {
    return this.look;
  }

  /** The model is mirrored; what is written over it is not. */
  set faceWay(value: number) {
    if (value === 0) return;
    this.look = value;
    this.scaleX = value;
    this.placeBars();
  }

  override setXY(x: number, y: number): void {
    super.setXY(x, y);
    this.scaleByDepth();
  }

  override get global_y(): number {
    return super.global_y;
  }

  override set global_y(value: number) {
    super.global_y = value;
    this.scaleByDepth();
  }

  /** To its slot, and to the real one when a skill had moved it elsewhere. */
  goHome(): void {
    if (this.initTempX || this.initTempY) {
      this.initX = this.initTempX;
      this.initY = this.initTempY;
      this.initTempX = this.initTempY = 0;
    }
    this.setXY(this.initX, this.initY);
  }

  addShuiHua(effId: number): void {
    if (!effId || !this.fight.record.bottomeff || this.isDisposed) return;
    this.addEff(effId, { time: SPLASH_TIME, point: EffPointType.BOTTOM_UNDER_BODY });
  }

  setBottomEffVis(visible: boolean): void {
    const ground = this.getEff(this.fight.record.bottomeff || GROUND);
    if (ground) ground.visible = visible;
  }

  showHpBar(): void {
    if (this.hpBar) this.hpBar.visible = true;
  }

  hideHPBar(): void {
    if (this.hpBar) this.hpBar.visible = false;
  }

  /** Before the fight begins the unit shows its speed in place of its bar. */
  showObjSpeed(): void {
    if (!this.hpBar || !this.fightObjVo) return;
    this.hideHPBar();
    this.objSpeed = this.addChild(new BattleObjSpeedUI());
    this.objSpeed.laSpeed.text = String(this.fightObjVo.speed);
    this.objSpeed.imgSpeedBack.visible = this.fight.record.roleLevel >= ConstHelp.getConstNumber(SPEED_BACK_LEVEL);
    this.placeBars();
  }

  /** It goes with the unit: the frame in which the fight begins has enough to do. */
  hideObjSpeed(): void {
    if (this.objSpeed) this.objSpeed.visible = false;
  }

  updateShenb(): void {
    this.shenb?.update();
  }

  setShenbVis(visible: boolean): void {
    this.shenb?.setShenbVis(visible);
  }

  // ---- death ----

  addHurtCount(): void {
    this.hurtCount++;
  }

  minusHurtCount(dieType: DieType): void {
    this.hurtCount--;
    if (this.hurtCount <= 0) this.dealDie(dieType);
  }

  /** Called whenever something that held back the death may have ended. */
  dealDie(dieType: DieType = DieType.play_death): void {
    const unit = this.fightObjVo;
    const isHeld = this.isOutSide || this.hurtCount > 0 || this.buffmng.hasWait();
    if (this.isDie || !unit || unit.hp > 0 || isHeld || ActionName.isAttackAction(this.getAction())) return;
    this.isDie = true;
    this.hpBar?.destroy();
    this.hpBar = null;
    EventMng.instance.event(EventMng.FightDieId, unit.id);
    this.playDie(dieType);
  }

  /** The state in which the fight ends; no step holds the unit any more. */
  showState(hp: number, hpMax: number, anger: number): void {
    const unit = this.fightObjVo;
    if (!unit) return;
    this.buffmng.clearBuf();
    this.hurtCount = 0;
    this.isOutSide = false;
    this.isFuhuoing = false;
    this.resetGameUnit();
    this.addGround(GROUND);
    this.goHome();
    this.faceWay = this.direct;
    this.setAction(ActionName.stand);
    unit.setHp(hp);
    unit.hpMax = hpMax;
    unit.angry = anger;
    this.showHpBar();
    this.hpBar?.showName(false);
    this.hpBar?.update();
    this.setShenbVis(true);
  }

  override dispose(): void {
    if (this.isDisposed) return;
    this.buffmng.clearBuf();
    if (this.fightObjVo) this.fightObjVo.battleUnit = null;
    this.fightObjVo = null;
    this.hpBar = null;
    super.dispose();
  }

  private playDie(dieType: DieType): void {
    const gone = () => this.fight.units.removeUnit(this);
    if (dieType === DieType.remove_direct) {
      gone();
      return;
    }
    this.fight.run.once(200, () => glide(this, BattleSpeed.getTime(600), { alpha: [1, DEAD_ALPHA] }));
    this.fight.run.once(800, gone);
  }

  private addGround(effId: number): void {
    this.addEff(effId, { time: GROUND_TIME, loop: true, point: EffPointType.BOTTOM_UNDER_BODY, replace: true });
  }

  private scaleByDepth(): void {
    const depth = BattlePos.getScale(this.global_y);
    this.scale(depth * this.initScale, depth * this.initScale);
    this.placeBars(depth);
  }

  private placeBars(depth = BattlePos.getScale(this.global_y)): void {
    const y = this.headPos * depth - BAR_GAP;
    for (const bar of [this.hpBar, this.objSpeed, this.shenb]) {
      if (!bar) continue;
      bar.scaleX = this.look;
      // A weapon has no body to hang over: it stands on its place.
      bar.pos((-BAR_WIDTH / 2) * this.look, bar === this.shenb ? -bar.height : y);
    }
  }
}
