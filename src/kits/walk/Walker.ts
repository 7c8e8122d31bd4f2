/*
 * Shows one person on the battlefield and moves the figure along its route by the clock. `update`
 * takes over a record and its position, `walk` hands a route to the `PathRunner`, and `step`,
 * called by the scene for each frame, reads the present position from that runner. Each point
 * passed is reported through `way`, and the end of the route after its last point. Looks come
 * separately through `show`, which can be repeated without touching the movement.
 */
import { PBrole } from '../../core/data/PBrole';
import { Image, type Node, type Point } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { MapUnit } from '../../gfx/map/MapUnit';
import { PathRunner } from '../../gfx/map/PathRunner';
import { PathRunStatus } from '../../gfx/map/PathRunStatus';
import { ActionName } from '../../gfx/model/ActionName';
import type { ActionUnit } from '../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../gfx/model/actionUnits';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import { BLOOD_WIDTH, WalkerUI } from './Walker.ui';
import type { WalkerIcon, WalkerLooks, WalkingPerson, WalkNumbers, WalkRoute } from './WalkField';

const OWN_ARROW = 4001059;
const SAFE = 11022;
const [RIGHT, LEFT] = [1, 5];
const ARROW_Y = -70;
const ARROW_OVER_ICONS = -105;
const ICON_GAP = 8;
const FRIEND = 'res/common/element/vq_progress_jade.png';
const FOE = 'res/common/element/vq_progress_red.png';

/** What the player's own figure tells of its way. */
export interface OwnWay {
  /**
   * Walkers of other people call this as well; `WalkScene` checks whose figure it is before it
   * sends anything.
   */
  point(point: Readonly<Point>): void;
  end(): void;
}

/** Somebody on a battlefield. He walks by the clock along the routes that the server sends. */
export class Walker<One extends WalkingPerson> extends MapUnit {
  /**
   * Field initialisers run straight after `super()`, so `sprRoot` must exist before `Init` is
   * called.
   */
  readonly ui = this.sprRoot.addChild(new WalkerUI());
  readonly isSelf: boolean;
  readonly runner = new PathRunner();
  private readonly unit: ActionUnit;
  private safe: EffectSprite | null = null;
  /**
   * Starts as the key of an empty list, so a figure without icons has nothing to build.
   */
  private shownIcons = '';

  constructor(
    parent: Node,
    public person: One,
    private readonly numbers: WalkNumbers,
    private readonly way: OwnWay,
  ) {
    super();
    this.Init(parent);
    this.isSelf = PBrole.isSelf(person.rid);
    const { tap, scale, above } = numbers;
    this.InitArea_C_B(tap.width, tap.height, 0, 0);
    const body = this.isSelf ? XiakeHelp.getRoleModelID() : person.modelId;
    this.unit = getActionUnitNoShadow(
      null,
      this.ui.spr_model,
      0,
      0,
      body,
      scale,
      0,
      ActionName.stand,
      undefined,
      false,
    );
    this.ui.spr_info.y = -above;
    if (this.isSelf) EffectMng.addEffect(OWN_ARROW, this.ui.spr_arrow, { loop: true });
  }

  get isWalking(): boolean {
    return this.runner.plyStatus === PathRunStatus.move;
  }

  /** Puts him where his record says, and on his way. */
  update(person: One): void {
    this.person = person;
    // The position comes before the route, because `walk` starts from `getPos`.
    this.setPos(person.posX, person.posY);
    if (person.moveRoute?.route) this.walk(person.moveRoute);
    else this.stop();
  }

  show({ name, colour, side, isFriend, hp: [left, all], icons, streak = 0, isSafe = false }: WalkerLooks): void {
    const { ui } = this;
    ui.pn_pro.skin = isFriend ? FRIEND : FOE;
    ui.img_ring.skin = `res/war/ring_${side}.png`;
    ui.img_name.skin = `res/war/name_${side}.png`;
    ui.lb_name.text = name;
    ui.lb_name.color = colour;
    // Many stand close together: a bar over each would cover the faces behind.
    const isHurt = left < all;
    ui.img_blood.visible = isHurt;
    ui.pn_pro.visible = isHurt && left > 0;
    // With 30 of 120 left the bar is 104 * 30 / 120 = 26 wide. It is reached only when 0 < `left`
    // < `all`, so `all` can't be zero here.
    if (ui.pn_pro.visible) ui.pn_pro.width = (BLOOD_WIDTH * left) / all;
    ui.fc_zhan.text = streak > 0 ? `+${streak}` : '';
    this.showIcons(icons);
    ui.spr_arrow.y = icons.length > 0 || streak > 0 ? ARROW_OVER_ICONS : ARROW_Y;
    this.showSafe(isSafe);
  }

  showName(shown: boolean): void {
    this.ui.img_name.visible = this.ui.lb_name.visible = shown;
  }

  /** Takes the route out of its record, so that the record doesn't start it again. */
  walk(route: WalkRoute): void {
    const { x, y } = this.getPos();
    // The route's speed is a factor: 1.5 makes a base of 200 into 300, while zero or less counts
    // as 1.
    const speed = this.numbers.speed * (route.speed > 0 ? route.speed : 1);
    const isOver = this.runner.checkRun(x, y, route, speed) === 1;
    // Read before `stop`, which resets the runner that holds these points.
    const last = this.runner.leavePoint.at(-1);
    if (!isOver) return;
    this.stop();
    if (last) this.way.point(last);
  }

  /** Goes on to where he is at this moment. */
  step(now: number): void {
    const { runner } = this;
    if (!this.isWalking) return;
    const { x, y } = runner.getNowPos(now);
    this.setPos(x, y);
    this.unit.setWay(runner.e_pos.x < runner.b_pos.x ? LEFT : RIGHT);
    this.act(ActionName.run);
    // One late frame can outlast several legs, so points are passed until the current leg ends
    // after `now` or the walk is over.
    while (this.isWalking && now >= runner.beginMoveTime + runner.moveAllTime) this.passPoint();
  }

  stop(): void {
    this.runner.resetData();
    this.act(ActionName.stand);
  }

  private passPoint(): void {
    const { runner } = this;
    // Copied before the runner moves on to the next leg or is reset, so that the point reported is
    // the one just reached.
    const point = { x: runner.e_pos.x, y: runner.e_pos.y };
    runner.calcuIndex++;
    const isLast = runner.isLast();
    // Stopping comes before the callbacks, so they meet a standing figure and nothing they start
    // is reset afterwards.
    if (isLast) this.stop();
    else runner.calcuRunPar(point.x, point.y);
    this.way.point(point);
    if (isLast) this.way.end();
  }

  private act(name: string): void {
    // Setting an action only on a change keeps `step` from setting the running one again in each
    // frame.
    if (this.unit.getAction() !== name) this.unit.setAction(name);
  }

  private showIcons(icons: readonly WalkerIcon[]): void {
    // Only the skins and their order decide whether the row is rebuilt.
    const key = icons.map(({ skin }) => skin).join();
    if (key === this.shownIcons) return;
    this.shownIcons = key;
    const row = this.ui.spr_allimg;
    row.destroyChildren();
    // Starting the sum at -`ICON_GAP` drops the gap after the last icon. Two icons of 30 make 68,
    // so they begin at -34 and 4 and the row is centred.
    let x = -(icons.reduce((sum, { width }) => sum + width + ICON_GAP, -ICON_GAP) / 2);
    for (const { skin, width } of icons) {
      const image = row.addChild(new Image(skin).size(width, width));
      image.pos(x, -width / 2);
      x += width + ICON_GAP;
    }
  }

  private showSafe(isSafe: boolean): void {
    // The kept effect itself is the state: a repeated call neither adds a second one nor removes
    // one that isn't there.
    if (isSafe === (this.safe !== null)) return;
    if (!isSafe) EffectMng.removeEffect(this.safe);
    this.safe = isSafe
      ? EffectMng.addEffect(SAFE, this.ui, {
          y: ARROW_Y,
          loop: true,
          scaleX: this.numbers.scale,
          scaleY: this.numbers.scale,
        })
      : null;
  }
}
