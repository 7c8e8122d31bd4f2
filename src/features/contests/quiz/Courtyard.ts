import { GameUtil } from '../../../core/text/GameUtil';
import { type Node, type Point, platform, tweens } from '../../../engine';
import type { People } from '../../../proto';
import { DaTiAu } from './DaTiAu';
import { DaTiHelp } from './DaTiHelp';
import { facesByMood } from './faces';

const AREA = { width: 800, height: 400 };
const STEP = { points: 50, time: 800 };
/** Field `result` of a player. */
const [RIGHT, WRONG] = [1, 2];

const somewhere = (): Point => ({
  x: Math.floor(platform.random() * (AREA.width + 1)),
  y: Math.floor(platform.random() * (AREA.height + 1)),
});

/** The players of the palace exam stroll about while they think. */
export class Courtyard {
  private readonly figures = new Map<string, DaTiAu>();
  private readonly walking = new Set<string>();

  constructor(private readonly parent: Node) {}

  update(people: readonly People[]): void {
    for (const [rid, figure] of this.figures) {
      if (people.some((someone) => someone.rid === rid)) continue;
      figure.destroy();
      this.figures.delete(rid);
    }
    for (const someone of people) {
      const known = this.figures.get(someone.rid);
      if (known) known.data = someone;
      else this.add(someone);
    }
  }

  /** Somebody walks a little. */
  stroll(): void {
    const all = [...this.figures.entries()];
    const [rid, figure] = all[Math.floor(platform.random() * all.length)] ?? [];
    if (!rid || !figure || this.walking.has(rid)) return;
    const target = somewhere();
    const distance = Math.hypot(target.x - figure.x, target.y - figure.y);
    this.walking.add(rid);
    figure.run(GameUtil.getWayInFour(figure.x, figure.y, target.x, target.y));
    figure.zOrder = target.y;
    tweens.to(figure, { x: target.x, y: target.y }, Math.floor(distance / STEP.points) * STEP.time, null, () => {
      this.walking.delete(rid);
      figure.stand(figure.data.pos);
    });
  }

  react(): void {
    const faces = facesByMood();
    for (const [result, mood] of [
      [RIGHT, faces.cheers],
      [WRONG, faces.jeers],
    ] as const) {
      const group = [...this.figures.values()].filter(({ data }) => data.result === result);
      for (const figure of DaTiHelp.getRandomArr(group)) {
        figure.showFace(mood[Math.floor(platform.random() * mood.length)] ?? '');
      }
    }
  }

  private add(someone: People): void {
    const figure = this.parent.addChild(new DaTiAu(someone));
    const { x, y } = somewhere();
    figure.pos(x, y);
    figure.zOrder = y;
    this.figures.set(someone.rid, figure);
  }
}
