import type { Point } from '../../../engine';
import { BlendModeHelp } from '../../../gfx/effect/BlendModeHelp';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { BattlePos } from '../fight/BattlePos';
import { BattleSpeed } from '../fight/BattleSpeed';
import { glide } from '../fight/glide';
import type { Run } from '../fight/Run';
import type { BattleUnit } from '../unit/BattleUnit';
import { BattleMagic } from './BattleMagic';
import type { FightSkillBase, SkillTarget } from './FightSkillBase';
import { ParabolaMagic } from './ParabolaMagic';
import type { EffDoingVo } from './skillItems';

export enum EffDoingType {
  CALL_HURT = 0,
  SINGLE = 1,
  GROUP = 2,
  TRAJECTORY = 3,
  PAOWUXIAN = 4,
  COL = 5,
  COL_ALL = 6,
  TRAJ_TO_AIR = 7,
  TRAJ_TO_FLOOR_SINGLE = 8,
  TRAJ_TO_FLOOR_GROUP = 9,
  QU_XIAN = 10,
  TRAJ_ANI = 11,
}

/** How a flying effect is turned. */
enum Turn {
  none = 0,
  flight = 1,
  side = 2,
  sideAndFlight = 3,
}

/** What the first player of a skill starts when it has placed its effects. */
type HurtStart = 'ordered' | 'normal' | 'onArrival';

interface PlayerKind {
  readonly place: (player: EffectPlayer) => void;
  readonly hurt: HurtStart;
}

const LOAD_PRIORITY = 3;
const SCREEN_CENTER = 3;
const CENTER_Y = 800;
const FAR_RIGHT = 2400;
const THROW_ANGLE = 30;

const radians = (degrees: number) => (degrees * Math.PI) / 180;
const degreesOf = (from: Point, to: Point) => (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;

/** `point` turned about `centre`. */
function turned(point: Point, centre: Point, degrees: number): Point {
  const [sin, cos] = [Math.sin(radians(degrees)), Math.cos(radians(degrees))];
  const [x, y] = [point.x - centre.x, point.y - centre.y];
  return { x: centre.x + x * cos - y * sin, y: centre.y + x * sin + y * cos };
}

/** Plays one effect that leads from an attacker to the targets. `KINDS` says how each kind does it. */
export class EffectPlayer {
  constructor(
    readonly effVo: EffDoingVo,
    private readonly effIndex: number,
    readonly fightSkill: FightSkillBase,
  ) {
    this.run.once(effVo.beginTime, () => this.play());
  }

  get run(): Run {
    return this.fightSkill.run;
  }

  remove(magic: BattleMagic): void {
    this.fightSkill.fight.units.removeMagic(magic);
  }

  private play(): void {
    const kind = KINDS[this.effVo.type] ?? CALL_HURT;
    kind.place(this);
    if (this.effIndex !== 0 || kind.hurt === 'onArrival') return;
    if (kind.hurt === 'ordered') this.fightSkill.doHurt();
    else this.fightSkill.doHurtNormal();
  }

  get attackSide(): number {
    return this.fightSkill.attUnit?.direct ?? 1;
  }

  /** The attacker that the effect starts from; without one the player shows nothing. */
  source(): BattleUnit | null {
    const { attUnit, attUnit2 } = this.fightSkill;
    const unit = this.effVo.buIndex === 1 ? attUnit : attUnit2;
    if (!unit) console.error('攻击者不存在');
    return unit;
  }

  /** Puts the effect on the field at a point. */
  add(at: Point, options: { loop?: boolean; rotation?: number; plain?: boolean } = {}): BattleMagic {
    const magic = new BattleMagic();
    this.dress(magic, at, options);
    return magic;
  }

  dress(
    magic: BattleMagic,
    at: Point,
    { loop = true, rotation = 0, plain = false }: { loop?: boolean; rotation?: number; plain?: boolean } = {},
  ): void {
    const { effId, layer, useTime, scaleX, scaleY, blendMode, effF } = this.effVo;
    magic.layer = layer;
    magic.setXY(at.x, at.y);
    this.fightSkill.fight.units.addMagic(magic);
    magic.addEff(effId, {
      time: BattleSpeed.getTime(useTime),
      loop,
      priority: LOAD_PRIORITY,
      replace: true,
      scaleX: plain ? 1 : scaleX,
      scaleY: plain ? 1 : scaleY,
      blend: BlendModeHelp.getBlendMode(blendMode),
      rotation,
      frames: effF,
    });
  }

  /** Removes a sprite that stands still after the effect's time. */
  removeLater(magic: BattleMagic): void {
    this.run.once(this.effVo.useTime, () => this.remove(magic));
  }

  orient(magic: BattleMagic, angle: number): void {
    const { followRotate } = this.effVo;
    if (followRotate === Turn.side || followRotate === Turn.sideAndFlight) magic.faceWay = this.attackSide;
    if (followRotate === Turn.flight) magic.rotation = angle;
    if (followRotate === Turn.sideAndFlight) magic.rotation = magic.faceWay === -1 ? angle - 180 : angle;
  }

  /** Straight to a point at the effect's speed; then the sprite goes. */
  fly(magic: BattleMagic, to: Point, arrived?: () => void): void {
    const distance = GeomHelp.apart(to, magic);
    const time = BattleSpeed.getTime((distance / Math.max(1, this.effVo.speed)) * 1000);
    glide(magic, time, { global_x: [magic.x, to.x], global_y: [magic.y, to.y] }, () => {
      if (!this.run.isOver) arrived?.();
      this.remove(magic);
    });
  }

  /** Hits that no projectile can bring land at once. */
  hitAll(): void {
    for (const target of this.fightSkill.targets) this.fightSkill.doHurtSingleItem(target);
  }

  /** Where a projectile hits a target. */
  aim({ unit }: SkillTarget, atFeet = false): Point {
    return { x: unit.global_x, y: unit.global_y + (atFeet ? 0 : unit.getHurtY()) };
  }
}

function placeOnTarget(player: EffectPlayer, { unit }: SkillTarget): void {
  const { offsetX, offsetY, extend, followRotate } = player.effVo;
  const at = { x: unit.global_x - unit.direct * offsetX, y: unit.global_y + offsetY };
  const magic = player.add(at, { loop: false, rotation: extend[0] ?? 0 });
  if (followRotate === Turn.side) magic.faceWay = player.attackSide;
  player.removeLater(magic);
}

/** On each direct target, or only on the one that `extend` names. */
function placeSingle(player: EffectPlayer): void {
  const { targets, skill } = player.fightSkill;
  const only = player.effVo.extend[1] ?? 0;
  if (only > 0) {
    const target = targets[only - 1];
    if (target) placeOnTarget(player, target);
    return;
  }
  for (const [index, target] of targets.entries()) {
    if (target.hits.isJianjie) continue;
    player.run.once(skill?.delayArr[index - 1] ?? 0, () => placeOnTarget(player, target));
  }
}

function placeGroup(player: EffectPlayer): void {
  const first = player.fightSkill.targets[0]?.unit;
  if (!first) return;
  const { offsetX, offsetY, followRotate, extend } = player.effVo;
  const isOwnSide = first.direct === player.attackSide;
  const centre = BattlePos.getCenter(isOwnSide ? -first.direct : first.direct);
  const x = centre.x + (isOwnSide ? first.direct : -first.direct) * offsetX;
  const magic = player.add({ x, y: centre.y + offsetY }, { loop: false, rotation: extend[0] ?? 0 });
  if (followRotate === Turn.side) magic.faceWay = player.attackSide;
  player.removeLater(magic);
}

/** One projectile for each target; it brings the hit. */
function placeTrajectories(player: EffectPlayer): void {
  const source = player.source();
  if (!source) {
    player.hitAll();
    return;
  }
  const { offsetX, offsetY, extend } = player.effVo;
  const centre = { x: source.global_x, y: source.global_y + offsetY };
  for (const target of player.fightSkill.targets) {
    const to = player.aim(target, extend[0] === 1);
    const angle = degreesOf(centre, to);
    const magic = player.add(turned({ x: centre.x + offsetX, y: centre.y }, centre, angle));
    player.orient(magic, angle);
    player.fly(magic, to, () => player.fightSkill.doHurtSingleItem(target));
  }
}

function placeThrown(player: EffectPlayer): void {
  const source = player.source();
  if (!source) {
    player.hitAll();
    return;
  }
  const { offsetX, offsetY, speed } = player.effVo;
  const angle = source.direct === 1 ? -THROW_ANGLE : THROW_ANGLE - 180;
  const centre = { x: source.global_x, y: source.global_y + offsetY };
  const from = turned({ x: centre.x + offsetX, y: centre.y }, centre, angle);
  for (const target of player.fightSkill.targets) {
    const magic: ParabolaMagic = new ParabolaMagic(from, player.aim(target), speed, () => {
      player.fightSkill.doHurtSingleItem(target);
      player.remove(magic);
    });
    magic.rotation = angle;
    player.dress(magic, from);
  }
}

/** Sweeps across the field, along the line of the first target or through the middle. */
function placeSweep(player: EffectPlayer, alongTarget: boolean): void {
  const source = player.source();
  const first = player.fightSkill.targets[0]?.unit;
  if (!source || !first) return;
  const { offsetX, offsetY, extend } = player.effVo;
  const start = alongTarget ? { x: source.global_x, y: first.global_y } : BattlePos.getCenter(source.direct);
  const magic = player.add({ x: start.x + source.faceWay * offsetX, y: start.y + offsetY });
  magic.faceWay = source.faceWay;
  const edge = first.direct === 1 ? 0 : FAR_RIGHT;
  player.fly(magic, { x: edge + magic.faceWay * (extend[0] ?? 0), y: magic.y });
}

function placeToAir(player: EffectPlayer): void {
  const source = player.source();
  if (!source) return;
  const { offsetX, offsetY, extend, followRotate } = player.effVo;
  const [height = 0, rise = 45] = extend;
  const angle = source.direct === 1 ? -rise : rise - 180;
  const centre = { x: source.global_x, y: source.global_y + offsetY };
  const magic = player.add(turned({ x: centre.x + offsetX, y: centre.y }, centre, angle));
  if (followRotate !== Turn.none) magic.rotation = angle;
  const top = -height;
  player.fly(magic, { x: centre.x + (top - centre.y) / Math.tan(radians(angle)), y: top });
}

function flyDown(player: EffectPlayer, from: Point, to: Point): void {
  const magic = player.add(from);
  player.orient(magic, degreesOf(from, to));
  player.fly(magic, to);
}

function placeToFloor(player: EffectPlayer): void {
  const { offsetX, offsetY, extend } = player.effVo;
  const [fromX = 0, fromY = 0] = extend;
  const { targets, skill } = player.fightSkill;
  for (const [index, { unit }] of targets.entries()) {
    player.run.once(skill?.delayArr[index - 1] ?? 0, () => {
      const to = { x: unit.global_x - unit.direct * offsetX, y: unit.global_y + offsetY };
      flyDown(player, { x: to.x - unit.direct * fromX, y: to.y + fromY }, to);
    });
  }
}

function placeToFloorGroup(player: EffectPlayer): void {
  const first = player.fightSkill.targets[0]?.unit;
  if (!first) return;
  const { offsetX, offsetY, extend } = player.effVo;
  const [fromX = 0, fromY = 0] = extend;
  const centre = BattlePos.getCenter(first.direct);
  const to = { x: centre.x - first.direct * offsetX, y: centre.y + offsetY };
  flyDown(player, { x: centre.x - first.direct * fromX, y: centre.y + fromY }, to);
}

/** A curve through the points that `extend` lists; the speed is the length of the flight in milliseconds. */
function placeCurve(player: EffectPlayer): void {
  const source = player.source();
  if (!source) return;
  const { offsetX, offsetY, extend, speed } = player.effVo;
  const centre = BattlePos.getCenter(source.direct);
  const magic = player.add({ x: centre.x + source.faceWay * offsetX, y: centre.y + offsetY });
  magic.faceWay = source.faceWay;
  const global_x = [magic.x];
  const global_y = [magic.y];
  for (let i = 0; i + 1 < extend.length; i += 2) {
    global_x.push(magic.x + source.direct * extend[i]!);
    global_y.push(magic.y + extend[i + 1]!);
  }
  const gone = () => player.remove(magic);
  glide(magic, BattleSpeed.getTime(speed), { global_x, global_y }, gone);
}

function placeAnimated(player: EffectPlayer): void {
  const { buIndex, offsetX, offsetY, followRotate, scaleX, scaleY, ani } = player.effVo;
  const side = player.attackSide;
  const source = buIndex === SCREEN_CENTER ? null : player.source();
  const start = source ? { x: source.global_x, y: source.global_y } : { x: BattlePos.CENTER_X, y: CENTER_Y };
  const magic = player.add({ x: start.x + side * offsetX, y: start.y + offsetY }, { plain: true });
  if (followRotate === Turn.side) magic.faceWay = side;
  magic.scaleX = scaleX * magic.faceWay;
  magic.scaleY = scaleY;
  if (ani.length > 0) magic.animate(ani, () => player.remove(magic));
  else player.removeLater(magic);
}

const CALL_HURT: PlayerKind = { place: () => {}, hurt: 'ordered' };
const KINDS: Readonly<Record<number, PlayerKind>> = {
  [EffDoingType.CALL_HURT]: CALL_HURT,
  [EffDoingType.SINGLE]: { place: placeSingle, hurt: 'normal' },
  [EffDoingType.GROUP]: { place: placeGroup, hurt: 'normal' },
  [EffDoingType.TRAJECTORY]: { place: placeTrajectories, hurt: 'onArrival' },
  [EffDoingType.PAOWUXIAN]: { place: placeThrown, hurt: 'onArrival' },
  [EffDoingType.COL]: { place: (player) => placeSweep(player, true), hurt: 'ordered' },
  [EffDoingType.COL_ALL]: { place: (player) => placeSweep(player, false), hurt: 'ordered' },
  [EffDoingType.TRAJ_TO_AIR]: { place: placeToAir, hurt: 'normal' },
  [EffDoingType.TRAJ_TO_FLOOR_SINGLE]: { place: placeToFloor, hurt: 'normal' },
  [EffDoingType.TRAJ_TO_FLOOR_GROUP]: { place: placeToFloorGroup, hurt: 'normal' },
  [EffDoingType.QU_XIAN]: { place: placeCurve, hurt: 'ordered' },
  [EffDoingType.TRAJ_ANI]: { place: placeAnimated, hurt: 'normal' },
};

/** Whether the hits of the targets come with the projectiles of such a player. */
export function bringsHits(type: number): boolean {
  return KINDS[type]?.hurt === 'onArrival';
}
