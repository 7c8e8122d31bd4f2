import { followScreen } from '../../../core/host/plugins/followScreen';
import { Image, type Node, Sprite, stage } from '../../../engine';
import { hold } from './hold';

const RADIUS = 83;
const DEAD_ZONE = 2;
const RESTING = 0.5;
const ART = 'res/sgame/ydgame/';
const DEGREES = 180 / Math.PI;

/** A stick that comes up under the thumb. It tells where it points, in degrees, and null when it is let go. */
export class Joystick extends Sprite {
  private readonly base = this.picture('joystick');
  private readonly knob = this.picture('knob');

  /** Presses anywhere on `area` steer; between them the stick rests so far `above` the lower edge of the screen. */
  constructor(
    area: Node,
    private readonly above: number,
    steer: (angle: number | null) => void,
  ) {
    super();
    followScreen(this, () => this.toRest());
    const start = { x: 0, y: 0 };
    let moves = false;
    hold(area, {
      press: (x, y) => {
        Object.assign(start, this.globalToLocal({ x, y }));
        moves = false;
        this.base.alpha = this.knob.alpha = 1;
        this.base.pos(start.x, start.y);
        this.knob.pos(start.x, start.y);
      },
      move: (x, y) => {
        const point = this.globalToLocal({ x, y });
        const [dx, dy] = [point.x - start.x, point.y - start.y];
        moves ||= Math.abs(dx) > DEAD_ZONE || Math.abs(dy) > DEAD_ZONE;
        const length = Math.hypot(dx, dy);
        if (!moves || length === 0) return;
        const share = Math.min(1, RADIUS / length);
        this.knob.pos(start.x + dx * share, start.y + dy * share);
        steer((Math.atan2(dy, dx) * DEGREES + 360) % 360);
      },
      release: () => {
        this.toRest();
        steer(null);
      },
    });
  }

  private toRest(): void {
    const [x, y] = [stage.width / 2, stage.height - this.above];
    this.base.alpha = this.knob.alpha = RESTING;
    this.base.pos(x, y);
    this.knob.pos(x, y);
  }

  private picture(name: string): Image {
    const image = this.addChild(new Image(`${ART}${name}.png`));
    image.anchorX = image.anchorY = 0.5;
    return image;
  }
}
