/*
 * Runs the moving balls of one campaign and strikes the player when a ball is in the same cell.
 * addBallTimer sorts the events by type: swinging balls are created at once, rolling ones are
 * launched again and again by tick after their cooldown. Tweens move the balls, while tick
 * compares cells, reports hits and starts new balls. The map supplies the layers, the conversion
 * between cells and points, and the player's position.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import { ServerTime } from '../../../../../core/time/ServerTime';
import { TimerMgr } from '../../../../../core/time/TimerMgr';
import { type Point, Sprite, tweens } from '../../../../../engine';
import { isViewName, UILayerMng } from '../../../../../framework/UILayerMng';
import { EffectMng } from '../../../../../gfx/effect/EffectMng';
import { GeomUtil } from '../../../../../gfx/GeomUtil';
import type { AstarItem } from '../../../../../gfx/map/AstarItem';
import { fly } from '../fly';
import { PBzhanyi } from '../PBzhanyi';
import { EventType, WarId } from '../ZhanYiConst';
import { ZhanYiHelp } from '../ZhanYiHelp';
import type { ZhanYiHexMap } from './ZhanYiHexMap';

const MAP_VIEW = 'zhanyi/ZhanYiFB';
const TICK = 2;
const ROLLING = 4001110;
const SWINGING = 4001109;
/** About the height of a row; a ball takes its time for each. */
const STEP = 110;
const START_DELAY = 10;
const SECOND = 1000;

interface ZhanYiBallSpawn {
  readonly au: AstarItem;
  /**
   * In whole seconds of server time, like the value of seconds(). The initial 0 lets the first
   * tick that isn't at rest launch a ball.
   */
  endTime: number;
}

const seconds = () => Math.floor(ServerTime.GetServerTime() / SECOND);

export function ballTime(from: Point, to: Point, stepTime: number): number {
  // Only full steps count: a distance of 350 is 3 steps, so a step time of 200 gives 600. Below
  // 110 the result is 0.
  return Math.floor(GeomUtil.getPointDist(from.x, from.y, to.x, to.y) / STEP) * stepTime;
}

/** Something that rolls from the cell of its event to another one. */
class ZhanYiEventBall extends Sprite {
  /** A ball that stays on the player's cell strikes once. */
  hit = false;

  constructor(
    readonly eventId: number,
    readonly from: Point,
    readonly to: Point,
    effect: number,
  ) {
    super();
    this.pos(from.x, from.y);
    EffectMng.addEffect(effect, this, { loop: true });
  }

  get time(): number {
    return ballTime(this.from, this.to, TableMng.v_n('shijianlx', this.eventId, 'autime'));
  }
}

/** The balls of the windy pass: some come down again and again, others roll to and fro. */
export class HexBalls {
  private readonly rolling = new Set<ZhanYiEventBall>();
  private readonly swinging: ZhanYiEventBall[] = [];
  private spawns: ZhanYiBallSpawn[] = [];
  private timer = 0;

  constructor(private readonly map: ZhanYiHexMap) {}

  addBallTimer(items: readonly AstarItem[]): void {
    // In other campaigns neither balls nor a timer come into being.
    if (!PBzhanyi.isNowWarId(WarId.War_12)) return;
    const ofType = (type: EventType) => items.filter(({ id }) => ZhanYiHelp.getEventType(id) === type);
    for (const item of ofType(EventType.Type1039)) this.swing(this.create(item, SWINGING));
    this.spawns = ofType(EventType.Type1038).map((au) => ({ au, endTime: 0 }));
    this.timer = TimerMgr.AddTimer(TICK, -1, this, this.tick);
  }

  delBallTimer(): void {
    TimerMgr.RemoveTimer(this.timer);
  }

  private create({ id, x, y }: AstarItem, effect: number): ZhanYiEventBall {
    // "7,12" leads to column 7, row 12. With "7" alone the row stays that of the event.
    const [column = x, row = y] = TableMng.v_s('shijianlx', id, 'sjzdzb').split(',').map(Number);
    return new ZhanYiEventBall(id, this.map.getPoint(x, y), this.map.getPoint(column, row), effect);
  }

  /**
   * Swinging balls go into the layer of the events and stay in the list; tick doesn't remove them
   * after a hit.
   */
  private swing(ball: ZhanYiEventBall): void {
    this.swinging.push(this.map.citySprite.addChild(ball));
    const go = () => {
      const isAtEnd = ball.x === ball.to.x && ball.y === ball.to.y;
      const { x, y } = isAtEnd ? ball.from : ball.to;
      // The end of each tween starts the way back. Cells less than a step apart give a time of 0,
      // and the lower bound of 110 keeps go from restarting itself without a pause.
      tweens.to(ball, { x, y }, Math.max(STEP, ball.time), null, go);
    };
    go();
  }

  private launch(item: AstarItem): void {
    const ball = this.map.roleSprite.addChild(this.create(item, ROLLING));
    const { from, to } = ball;
    // Set once, since the ball rolls in a straight line.
    ball.rotation = GeomUtil.getPointAngle(from.x, from.y, to.x, to.y);
    this.rolling.add(ball);
    // A ball that hits nobody removes itself on arrival.
    tweens.to(ball, { x: to.x, y: to.y }, ball.time, null, () => this.remove(ball), START_DELAY);
  }

  private remove(ball: ZhanYiEventBall): void {
    this.rolling.delete(ball);
    ball.destroy();
  }

  /** Who can't step aside isn't struck: during stories and fights, below a window, and when nobody stands any more. */
  private get rests(): boolean {
    // With no window on top the name is empty and is compared with the map's like any other.
    const isOnTop = isViewName(UILayerMng.gInst().gCLayer()?.uiName ?? '', MAP_VIEW);
    return !isOnTop || PBzhanyi.isPking || this.map.checkGridUnClick() || PBzhanyi.getAllXkHpDieStatus();
  }

  private tick(): void {
    // At rest, hits and launches are both skipped, though tweens already under way aren't stopped
    // here. A cooldown that ran out meanwhile leads to a launch on the first tick afterwards.
    if (!this.map._horse || this.rests) return;
    const here = this.map.horseCell;
    for (const ball of [...this.rolling]) {
      ball.zOrder = ball.y;
      if (!this.isOn(ball, here)) continue;
      PBzhanyi.reqEvent1038(ball.eventId);
      this.remove(ball);
      this.strike('event_tip_1038');
    }
    for (const ball of this.swinging) {
      // Sorted by row, because the events in the same layer have their row as zOrder. The rolling
      // balls above lie in another layer and use their height in pixels.
      ball.zOrder = this.map.getIndex(ball.x, ball.y).y;
      const isHit = this.isOn(ball, here);
      if (isHit && !ball.hit) {
        PBzhanyi.reqEvent1039(ball.eventId);
        this.strike('event_tip_1039');
      }
      // Cleared as soon as the ball and the player are in different cells, so the next meeting
      // strikes again. Without it, each tick spent in the same cell would send another request.
      ball.hit = isHit;
    }
    const now = seconds();
    for (const spawn of this.spawns) {
      // The cooldown second itself still waits: launched at 100 with a cooldown of 3, the ball
      // gets endTime 103 and the next one starts at 104.
      if (spawn.endTime >= now) continue;
      spawn.endTime = now + TableMng.v_n('shijianlx', spawn.au.id, 'cdtime');
      this.launch(spawn.au);
    }
  }

  private isOn(ball: ZhanYiEventBall, cell: Point): boolean {
    const { x, y } = this.map.getIndex(ball.x, ball.y);
    return x === cell.x && y === cell.y;
  }

  private strike(tip: string): void {
    fly(tip);
    // Halts the player on the spot; setHorseStop would let the figure go on to the next cell.
    this.map.setEventHorseStop();
    this.map._horse?.showShanShuo();
  }
}
