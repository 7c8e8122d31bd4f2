/*
 * Draws one figure of the city with its name, title and plate, and moves it over the road. Records
 * come in through update, which does nothing for an unchanged look. A stroll starts in caluWalk
 * and keeps itself going, as each finished tween calls nextLeg; the own role gets a target from
 * selfMoveTo and nears it with each call of updatePos. Both move root, which carries model and
 * info and is also the position that getPos hands out.
 */
import { PBrole } from '../../core/data/PBrole';
import { ActionMode } from '../../defs/GameEnum';
import { clock, Image, Label, type Node, type Point, type Rect, Sprite, tweens } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { GeomHelp } from '../../gfx/GeomHelp';
import { ActionName } from '../../gfx/model/ActionName';
import type { ActionUnit } from '../../gfx/model/ActionUnit';
import { SceneUnitBase } from '../../gfx/model/SceneUnitBase';
import type { ShowRole } from '../../proto';
import { RoleHelp } from '../../state/role/RoleHelp';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import type { CrowdWalkArea, CrowdWalkPath } from './CrowdWalkArea';
import { CrowdWalkConf } from './CrowdWalkConf';

/** Heights over the feet of a figure in full size. */
const NAME_Y = -231;
const NAME_END = -192;
/** A title is as large as its words need to be read. */
const TITLE = { y: -233, scale: 1.1, width: 220, height: 62 };
const TITLE_EFFECT_Y = -294;
/**
 * Lower edges, as the plate is anchored at its foot. A title reaches from -233 up to -233 - 62 =
 * -295, so the plate above it stands at -297.
 */
const PLATE = { y: { bare: -233, title: -297, effect: -331 }, width: 200, height: 48 };
const HEAD_Y = -190;
/** Names are written smaller than that, so that they don't outshine the people. */
const INFO_SCALE = 0.75;
const OWN_SPEED = 100;
/** Nearer targets are not worth a step. */
const NEAR = 3;
const LOWEST_QUALITY = 2;

const LEVEL_WAYS = { right: 1, left: 5 };
const SLANTED_WAYS = { right: 2, left: 6 };

type RoleLook = Pick<ShowRole, 'name' | 'modelId' | 'zizhi' | 'title' | 'jieyiTitle'>;

/** One person of the city: another player who strolls, or the own role that goes where the player points. */
export class MainCityRole extends SceneUnitBase {
  readonly isSelf: boolean;
  iswalking = false;
  private readonly root = new Sprite();
  private readonly info = new Sprite();
  private readonly nameLabel = this.info.addChild(new Label());
  private readonly title = this.info.addChild(new Image());
  private titleEffect: EffectSprite | null = null;
  private titleEffectId = 0;
  private plate: Image | null = null;
  private model: ActionUnit | null = null;
  private builtBody = 0;
  private look: RoleLook | null = null;
  private path: CrowdWalkPath | null = null;
  private legs = 0;
  /**
   * Points of the stroll still to go, already without the leg that is under way.
   */
  private left = 0;
  private target: Point | null = null;

  constructor(
    parent: Node,
    readonly rid: string,
    record: ShowRole,
    private readonly road: CrowdWalkArea,
    others: readonly Point[],
  ) {
    super();
    this.isSelf = PBrole.isSelf(rid);
    const { x, y } = road.placeFor(this.isSelf, others);
    this.root.pos(x, y);
    this.root.addChild(this.info).scale(INFO_SCALE, INFO_SCALE);
    Object.assign(this.nameLabel, { fontSize: 34, bold: true, stroke: 6, strokeColor: '#1b2326', y: NAME_Y });
    Object.assign(this.title, { anchorX: 0.5, anchorY: 1, y: TITLE.y });
    this.title.scale(TITLE.scale, TITLE.scale);
    parent.addChild(this.root);
    // The model has to exist before setScale, which scales it; update builds it.
    this.update(record);
    this.setScale(road.getScale(y));
  }

  override getPos(): Point {
    return this.root;
  }

  /** What name and title cover, in the points of the road. */
  get infoArea(): Rect {
    const above = [...(this.look?.title ? [TITLE] : []), ...(this.plate ? [this.plate] : [])];
    const width = Math.max(this.nameLabel.textWidth, ...above.map((one) => one.width)) * INFO_SCALE;
    // With a title, scale 1 and root.y 1000, info.y is -47.5 and top is (-233 - 62) * 0.75 =
    // -221.25, so the area reaches from 731.25 down to 808.5.
    const top = Math.min(NAME_Y, ...above.map((one) => one.y - one.height)) * INFO_SCALE;
    const { x, y } = this.root;
    return { x: x - width / 2, y: y + this.info.y + top, width, height: NAME_END * INFO_SCALE - top };
  }

  set showsInfo(shown: boolean) {
    this.info.visible = shown;
  }

  override setZOrder(zOrder: number): void {
    this.root.zOrder = zOrder;
  }

  /**
   * HEAD_Y inside info lands at -190 * 0.75 + info.y, which comes to -190 * scale, the figure's
   * own head. At scale 0.6 info moves down by 28.5 and that point lies at -114.
   */
  override setScale(scale: number): void {
    this.model?.scale(scale, scale);
    // The name stays on the head, whatever the figure's size.
    this.info.y = HEAD_Y * (scale - INFO_SCALE);
  }

  update(record: ShowRole): void {
    const look = this.isSelf ? this.ownLook(record) : record;
    const old = this.look;
    if (old && sameLook(old, look)) return;
    // A copy, so that a record changed in place still differs from it at the next update.
    this.look = { ...look };
    if (old?.modelId !== look.modelId) this.buildModel();
    this.showInfo(look);
  }

  /**
   * The own body comes from XiakeHelp first, and from the record when that gives none. An
   * unchanged body is kept; a new one takes over the action of the old, so a walk goes on.
   */
  buildModel(): void {
    const modelId = this.isSelf ? XiakeHelp.getRoleModelID() : undefined;
    const body = modelId || this.look?.modelId || 0;
    if (this.model && body === this.builtBody) return;
    this.builtBody = body;
    const action = this.model?.getAction() || ActionName.relax;
    const { Loop } = ActionMode;
    this.model = UIHelp.getActionUnitNoShadow(this.model, this.root, 0, 0, body, 1, 0, action, Loop, false);
    this.root.setChildIndex(this.model, 0);
  }

  /** Sets out on a stroll that ends beside the others. */
  caluWalk(others: readonly Point[]): void {
    if (this.iswalking) return;
    this.path = this.road.walkAmong(others, this.root);
    if (this.path.sum_distace < 1) return;
    this.iswalking = true;
    this.legs = 0;
    this.left = this.path.sum_distace;
    this.act(ActionName.walk);
    this.nextLeg();
  }

  /** The player pointed there. */
  selfMoveTo(point: Point): void {
    const target = this.road.getRoleWalkPos(this.root, point);
    if (GeomHelp.apart(this.root, target) <= NEAR) return;
    this.target = target;
    this.act(ActionName.walk);
  }

  /** One step of the own role; called in every frame. */
  updatePos(): void {
    const { target } = this;
    if (!target) return;
    const far = GeomHelp.apart(this.root, target);
    const step = (OWN_SPEED * clock.delta) / 1000;
    // At 100 points a second a frame of 16 ms gives a step of 1.6, which is 0.01 of a way of 160.
    // The last step yields the target object itself, which marks the arrival below, and a distance
    // of 0 is never divided by.
    const next = far <= step ? target : GeomHelp.along(this.root, target, step / far);
    const isOnRoad = this.road.inWalkRange(next);
    if (isOnRoad) {
      this.face(LEVEL_WAYS, target);
      this.root.pos(next.x, next.y);
    }
    // Arrived, or the next step would leave the road, in which case the figure stays where it was.
    if (isOnRoad && next !== target) return;
    this.target = null;
    this.act(ActionName.relax);
  }

  dispose(): void {
    EffectMng.removeEffect(this.titleEffect);
    this.model?.dispose();
    this.root.destroy();
  }

  /**
   * Name, title and quality are read afresh from the player's own data, so update can find a new
   * look even in the same record.
   */
  private ownLook(record: ShowRole): RoleLook {
    return {
      name: PBrole.getName(),
      title: PBrole.getTitle(),
      zizhi: XiakeHelp.getRolePinz(),
      modelId: record.modelId,
      jieyiTitle: record.jieyiTitle,
    };
  }

  private act(action: string): void {
    if (this.model?.getAction() === action) return;
    this.model?.setAction(action, action === ActionName.walk ? CrowdWalkConf.getAnimTime(true) : 0);
  }

  private face(ways: { left: number; right: number }, to: Point): void {
    this.model?.setWay(to.x < this.root.x ? ways.left : ways.right);
  }

  private nextLeg(): void {
    const { path } = this;
    // Ends the chain of tweens once dispose has destroyed root.
    if (!path || this.root.destroyed) return;
    if (this.left <= 1) {
      this.iswalking = false;
      this.act(ActionName.relax);
      return;
    }
    // Goes to and fro between the limits until `left` is used up. With 250 to go, 40 points from
    // the first limit and 100 between the two, the legs are 40, 100, 100 and 10.
    const goal = this.legs++ % 2 === 0 ? path.limit_first : path.limit_second;
    const far = GeomHelp.apart(this.root, goal);
    const length = Math.min(far, this.left);
    // At least 1 is taken off, so that a leg of no length, as when both limits are one point,
    // still brings the end nearer.
    this.left -= Math.max(length, 1);
    this.face(path.walk_type < 2 ? LEVEL_WAYS : SLANTED_WAYS, goal);
    const { x, y } = GeomHelp.along(this.root, goal, far > 0 ? length / far : 0);
    const ms = (length / CrowdWalkConf.getRunSpeed(true)) * 1000;
    tweens.to(this.root, { x, y }, ms, null, () => this.nextLeg(), 0, true);
  }

  private showInfo(look: RoleLook): void {
    this.nameLabel.text = look.name;
    this.nameLabel.color = XiakeHelp.getShowPinzColor(Math.max(LOWEST_QUALITY, look.zizhi), true);
    // Centres the name, so the text has to be set before its width is read.
    this.nameLabel.x = -this.nameLabel.textWidth / 2;
    const effect = RoleHelp.getSkin_CH_Eff(look.title, this.isSelf);
    this.showTitleEffect(effect);
    this.title.visible = effect === 0;
    if (effect === 0) RoleHelp.setImgSkin_CH(this.title, look.title, this.isSelf);
    this.showPlate(look, effect > 0);
  }

  private showTitleEffect(effect: number): void {
    // The same effect keeps running instead of starting over whenever name or plate changes.
    if (effect === this.titleEffectId) return;
    this.titleEffectId = effect;
    EffectMng.removeEffect(this.titleEffect);
    this.titleEffect = effect > 0 ? EffectMng.addEffect(effect, this.info, { y: TITLE_EFFECT_Y, loop: true }) : null;
  }

  /** The plate of a sworn brotherhood, above the title. */
  private showPlate({ jieyiTitle, title }: RoleLook, isEffect: boolean): void {
    this.plate?.destroy();
    this.plate = null;
    if (!jieyiTitle) return;
    const plate = new Image('res/main/jy_chbg.png');
    const { y, width, height } = PLATE;
    plate.size(width, height).pos(0, isEffect ? y.effect : title ? y.title : y.bare);
    plate.anchorX = 0.5;
    plate.anchorY = 1;
    const label = new Label(jieyiTitle);
    Object.assign(label, {
      color: '#fffbe6',
      fontSize: 28,
      stroke: 6,
      strokeColor: '#392318',
      anchorX: 0.5,
      anchorY: 0.5,
    });
    plate.addChild(label).pos(100, 24);
    this.plate = this.info.addChild(plate);
  }
}

/**
 * A field added to RoleLook has to be compared here, or update misses its change.
 */
function sameLook(a: RoleLook, b: RoleLook): boolean {
  return (
    a.name === b.name &&
    a.modelId === b.modelId &&
    a.zizhi === b.zizhi &&
    a.title === b.title &&
    a.jieyiTitle === b.jieyiTitle
  );
}
