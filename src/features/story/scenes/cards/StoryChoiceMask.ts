import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { StageLayers } from '../../../../core/host/StageLayers';
import { clock, type Node, type Point, Sprite } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';

const HINT = 4_001_218;
const HINT_TIME = 300;
const SHOWN = 1000;
const SHADE = 'rgba(0, 0, 0, 0.5)';
/** The corners that an answer's button leaves free. */
const NOTCH = 14;

/** Points out the two answers of a choice when the player touches beside them: all else gets dark for a moment. */
export class StoryChoiceMask {
  private mask: Sprite | null = null;

  private constructor(
    private readonly first: Node,
    private readonly second: Node,
  ) {}

  /** `target` takes the touches. The answers stand one below the other and are equally large. */
  static build(target: Node, first: Node, second: Node): void {
    const hint = new StoryChoiceMask(first, second);
    UIHelp.AddClick(target, hint, hint.show);
  }

  private show(): void {
    this.mask?.destroy();
    const mask = StageLayers.plotLayer.addChild(new Sprite());
    this.mask = mask;
    const { width, height } = this.first;
    const [above, below] = [this.centreOf(this.first), this.centreOf(this.second)];
    for (const [x, y, w, h] of around(above, below, width, height)) mask.graphics.drawRect(x, y, w, h, SHADE);
    for (const centre of [above, below]) this.shadeCorners(mask, centre);
    EffectMng.addEffect(HINT, mask, { x: above.x, y: (above.y + below.y) / 2, time: HINT_TIME });
    clock.once(SHOWN, mask, () => mask.destroy());
  }

  private shadeCorners({ graphics }: Sprite, { x, y }: Point): void {
    const [right, low] = [this.first.width / 2, this.first.height / 2];
    const corners = [
      [-right, -low],
      [right, -low],
      [right, low],
      [-right, low],
    ] as const;
    for (const [turn, [left, top]] of corners.entries()) {
      graphics.drawPie(x + left, y + top, NOTCH, turn * 90, turn * 90 + 90, SHADE);
    }
  }

  private centreOf(answer: Node): Point {
    const { x, y } = answer.localToGlobal({ x: this.first.width / 2, y: this.first.height / 2 });
    return { x: Math.ceil(x), y: Math.ceil(y) };
  }
}

/** Everything but two equal areas one below the other: above, right, below, left and between them. */
function around(first: Point, second: Point, width: number, height: number): [number, number, number, number][] {
  const top = first.y - height / 2;
  const bottom = second.y + height / 2;
  const left = first.x - width / 2;
  const right = second.x + width / 2;
  return [
    [0, 0, ScreenInfo.width, top],
    [right, top, ScreenInfo.width - right, bottom - top],
    [0, bottom, ScreenInfo.width, ScreenInfo.height - bottom],
    [0, top, left, bottom - top],
    [left, top + height, width, bottom - top - 2 * height],
  ];
}
