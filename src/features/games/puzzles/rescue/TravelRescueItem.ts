/*
 * Shows one element of the rescue field, as a figure on a coloured ring or as a picture, and moves
 * it. The constructor places it from its `data`, which keeps the starting values, while x and y of
 * the sprite follow the movement. move() asks goalOf() for the end point, which for a fall comes
 * from the target's getStandY(), and calls `done` on arrival.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { Image, type Point, Sprite, tweens } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { GeomHelp } from '../../../../gfx/GeomHelp';
import { ActionName } from '../../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../../../gfx/model/actionUnits';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import type { Placed } from './elements';
import { Kind, type Step, Way } from './rules';
import { TravelRescueItemUI } from './TravelRescue.ui';

/** Milliseconds for each point of the way. */
const SPEED = 1.2;
const FIGURE_SCALE = 0.56;
/** The ground under people says on whose side they are. */
const SIDES: Readonly<Record<number, string>> = {
  [Kind.hero]: '#f0ddac',
  [Kind.friend]: '#5fb89a',
  [Kind.enemy]: '#d0402c',
};
/**
 * Scaled to 0.3 in height, the circle looks like a ring lying on the ground, 92 wide and about 28
 * high.
 */
const RING = { radius: 46, flat: 0.3 };
const FOLDER = 'res/travelgame/travelrescue/';

const tangent = (degrees: number): number => Math.tan((degrees * Math.PI) / 180);

/** The figure of somebody: the player's own, a hero's, or that of a beast. */
function modelOf({ type, contentIds: [id = 0] }: Placed): number {
  if (type === Kind.hero) return XiakeHelp.getRoleModelID();
  const heroes = TableMng.getTB('xiake');
  // An id found in the hero table leads to that hero's model; another id is taken as the model
  // itself.
  return heroes.has(id) ? heroes.v_n(id, 'moxingid') : id;
}

/** An element of a rescue, and how it moves. */
export class TravelRescueItem extends TravelRescueItemUI {
  private model: ActionUnit | null = null;

  constructor(
    readonly data: Placed,
    pressed: (id: number) => void,
  ) {
    super();
    const { x, y, width, height, anchorX, anchorY, rotation, scaleX, scaleY, type, roleDir } = data;
    this.size(width, height);
    this.anchorX = anchorX;
    this.anchorY = anchorY;
    this.pos(x, y).scale(scaleX, scaleY);
    this.rotation = rotation;
    this.sp_content.scaleX = 1;
    this.box_click.size(width, height).mouseEnabled = type === Kind.pin;
    if (type === Kind.pin) this.box_click.on('mousedown', this, () => pressed(data.id));
    this.draw();
    // Must follow draw(), which makes the model.
    if (this.model) this.model.scaleX = roleDir;
  }

  /** The height at which something stands on it. */
  getStandY(x: number): number {
    const { type, height, anchorY, rotation } = this.data;
    const isGround = type === Kind.block || type === Kind.pin || type === Kind.ball;
    // On a block, pin or ball one stands on the upper edge: at y 300, height 40 and anchorY 0.5
    // that is 280, and with a rotation of 10 degrees, 100 points further right, about 298. For
    // anything else it is the lower edge, so a mover comes down to the level of its feet.
    return isGround ? this.y - height * anchorY + tangent(rotation) * (x - this.x) : this.y + height * (1 - anchorY);
  }

  /** Goes a step towards what is there, or what lies below; `stand` is what it stood on. */
  move(step: Step, target: TravelRescueItem | undefined, stand: Placed | undefined, done: () => void): void {
    const goal = target && this.goalOf(step, target, stand);
    // Without a target, or when already there, `done` is called at once and no tween starts.
    const distance = goal ? GeomHelp.apart(goal, this) : 0;
    if (!goal || distance === 0) {
      done();
      return;
    }
    // A purely vertical way is a fall: the figure keeps its direction and doesn't run.
    const walks = goal.x !== this.x;
    if (this.model) {
      if (walks) this.model.scaleX = goal.x > this.x ? 1 : -1;
      this.model.setAction(walks ? ActionName.run : ActionName.stand);
    }
    const turns = this.data.type === Kind.ball && walks;
    // One full turn for each circumference: a ball 100 wide that goes 314 points turns by about
    // 360 degrees.
    const rotation = turns ? (360 * distance) / (Math.PI * this.data.width) : this.rotation;
    tweens.to(
      this,
      { ...goal, rotation },
      distance * SPEED,
      null,
      () => {
        this.model?.setAction(ActionName.stand);
        // The tween's goal is an absolute angle, so the next roll has to begin from 0 or it would
        // turn too little.
        if (turns) this.rotation = 0;
        done();
      },
      0,
      true,
    );
  }

  override destroy(): void {
    if (this.destroyed) return;
    // Stops a running movement, so its callback doesn't touch a destroyed element.
    tweens.clearAll(this);
    this.model?.dispose();
    super.destroy();
  }

  private goalOf({ direction, col }: Step, target: TravelRescueItem, stand: Placed | undefined): Point {
    const { type, height, anchorX, anchorY } = this.data;
    const isBall = type === Kind.ball;
    // A ball's centre has to stay above the ground by its anchor's share of the height; others put
    // their anchor point right on it.
    if (direction === Way.down) return { x: this.x, y: target.getStandY(this.x) - (isBall ? height * anchorY : 0) };
    const slope = stand?.rotation ?? 0;
    const { width, anchorX: targetAnchor, standX } = target.data;
    // Shifts from the target's anchor to the mover's share of its width: for a target 100 wide
    // with anchor 0 and a mover with anchor 0.5 this is 50, and on a slope of 60 degrees 25.
    const beside = width * (anchorX - targetAnchor) * (slope ? Math.cos((slope * Math.PI) / 180) : 1);
    // A place set for this column comes first; 0 counts as not set.
    const x = standX.get(col) || target.x + beside;
    // Only a ball on a slope changes height as it goes sideways: 100 points along 10 degrees lower
    // it by about 18.
    return { x, y: isBall && slope ? this.y + tangent(slope) * (x - this.x) : this.y };
  }

  private draw(): void {
    const { data, sp_content } = this;
    const { type, width, height, anchorX, anchorY, imgRes, contentIds } = data;
    const isRole = type === Kind.hero || type === Kind.friend || type === Kind.enemy;
    if (type === Kind.star && contentIds[0]) {
      const light = sp_content.addChild(new Sprite()).pos(width * anchorX, height * anchorY);
      EffectMng.addEffect(contentIds[0], light, { loop: true });
    }
    // A person without content ids falls through to the plain picture, if there is one.
    if (isRole && contentIds.length > 0) {
      // Added before the figure, so that it lies beneath the feet.
      this.addRing(SIDES[type] ?? '');
      this.model = getActionUnitNoShadow(null, sp_content, width / 2, height - 6, modelOf(data), FIGURE_SCALE);
    } else if (imgRes) this.addPicture(imgRes);
  }

  private addRing(colour: string): void {
    const { width, height } = this.data;
    const ring = this.sp_content.addChild(new Sprite()).pos(width / 2, height - 8);
    ring.graphics.drawCircle(0, 0, RING.radius, null, colour, 9);
    ring.scale(1, RING.flat);
  }

  private addPicture(name: string): void {
    const { width, height, anchorX, anchorY } = this.data;
    const picture = this.sp_content.addChild(new Image(`${FOLDER}${name}.png`));
    // Placed by its own anchor, the picture covers the element's box exactly, whatever the anchor
    // is.
    picture.size(width, height).pos(width * anchorX, height * anchorY);
    picture.anchorX = anchorX;
    picture.anchorY = anchorY;
  }
}
