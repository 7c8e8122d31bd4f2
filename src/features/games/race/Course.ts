import { TableMng } from '../../../core/data/TableMng';
import { Image, Sprite, stage } from '../../../engine';
import { FlyRaceHelp, type RaceState } from './FlyRaceHelp';
import { FlyRacingItem, type Gait } from './FlyRacingItem';

/** One picture of the course; the next one joins it. */
const PICTURE = { width: 1800, height: 2048 };
const PICTURES = 5;
/** Where the lanes begin on the first picture, and end on the last. */
const EDGE = 170;
const LENGTH = PICTURES * PICTURE.width;
/** They wait beside each other and not head over head; at the end nothing is left of it. */
const STAGGER = [-76, 14, 96, 154];
/** How high they leap over the gap between two roofs. */
const LEAP = 90;
/** Where the first one is on the screen, as part of its width. */
const LEADER = 0.74;
const POLE = { width: 120, height: 420 };

interface Roof {
  readonly left: number;
  readonly right: number;
  readonly y: number;
}

/** The roofs of the town, and who runs over them. */
export class Course extends Sprite {
  private readonly pictures = [0, 1].map(() => this.addChild(new Image('res/flyrace/bg_01.jpg')));
  private readonly poles = (['start', 'end'] as const).map((name) =>
    this.addChild(new Image(`res/flyrace/${name}.png`).size(POLE.width, POLE.height)),
  );
  private readonly roofs = roofsByLane();
  private runners: readonly FlyRacingItem[] = [];

  constructor() {
    super();
    for (const picture of this.pictures) picture.size(PICTURE.width, PICTURE.height);
    this.resize();
    this.look(0);
  }

  resize(): void {
    this.y = (stage.height - PICTURE.height) / 2;
  }

  /** The far lane comes first. */
  lineUp(runners: readonly number[], hasBet: (npcId: number) => boolean): void {
    const isSame = runners.length === this.runners.length && runners.every((id, i) => this.runners[i]?.npcId === id);
    if (!isSame) {
      for (const runner of this.runners) runner.destroy();
      this.runners = runners.map((npcId) => this.addChild(new FlyRacingItem(npcId, false)));
    }
    for (const runner of this.runners) runner.updateSupport(hasBet(runner.npcId));
    this.show([]);
  }

  /** Shows everybody where he is; who isn't named waits at the start. */
  show(states: readonly RaceState[]): void {
    let first = 0;
    this.runners.forEach((runner, lane) => {
      const part = (states.find(({ index }) => index === lane + 1)?.dis ?? 0) / FlyRaceHelp.way;
      const way = Math.min(1, part);
      const x = EDGE + way * LENGTH + (1 - way) * (STAGGER[lane] ?? 0);
      const [y, gait] = this.footing(lane, x);
      runner.pos(x, y);
      runner.go(part > 0 && part < 1 ? gait : 'stand');
      first = Math.max(first, x);
    });
    this.look(first);
  }

  runnerOn(lane: number): FlyRacingItem | undefined {
    return this.runners[lane - 1];
  }

  /** The height of the roof under somebody, or of his leap to the next one. */
  private footing(lane: number, x: number): [y: number, gait: Gait] {
    const roofs = this.roofs[lane % this.roofs.length] ?? [];
    const place = x % PICTURE.width;
    const under = roofs.find(({ left, right }) => left <= place && place <= right);
    if (under) return [under.y, 'run'];
    const next = roofs.find(({ left }) => left > place);
    const before = roofs.findLast(({ right }) => right < place);
    const [from, to] = [before ?? roofs.at(-1), next ?? roofs[0]];
    if (!from || !to) return [PICTURE.height / 2, 'run'];
    const start = before ? from.right : from.right - PICTURE.width;
    const end = next ? to.left : to.left + PICTURE.width;
    const part = (place - start) / (end - start);
    return [from.y + (to.y - from.y) * part - 4 * LEAP * part * (1 - part), part < 0.5 ? 'up' : 'down'];
  }

  /** Follows the first one. Two pictures are enough: they go ahead in turn. */
  private look(first: number): void {
    const most = LENGTH + PICTURE.width - stage.width;
    const left = Math.min(most, Math.max(0, first - stage.width * LEADER));
    this.x = -left;
    const shown = Math.floor(left / PICTURE.width);
    for (const [i, picture] of this.pictures.entries()) picture.pos((shown + i) * PICTURE.width, 0);
    const [start, end] = this.poles;
    start?.pos(EDGE - POLE.width, 470);
    end?.pos(EDGE + LENGTH - POLE.width / 2, 470);
  }
}

function roofsByLane(): Roof[][] {
  const table = TableMng.getTB('flyroof');
  const lanes: Roof[][] = [];
  for (const id of table.aIds) {
    const lane = table.v_n(id, 'lane') - 1;
    const roof = { left: table.v_n(id, 'left'), right: table.v_n(id, 'right'), y: table.v_n(id, 'y') };
    lanes[lane] = [...(lanes[lane] ?? []), roof];
  }
  return lanes;
}
