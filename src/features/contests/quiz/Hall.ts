import { PBrole } from '../../../core/data/PBrole';
import { followScreen } from '../../../core/host/plugins/followScreen';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { GameUtil } from '../../../core/text/GameUtil';
import { type Box, type Point, platform, tweens } from '../../../engine';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { freePlace } from '../../../kits/walk/freePlace';
import type { People } from '../../../proto';
import { QuizSide } from '../../../state/quiz/PBdati';
import { DaTiAu } from './DaTiAu';
import { DaTiHelp } from './DaTiHelp';
import { facesByMood } from './faces';

/**
 * Where the player himself stands, and between which corners the others do: their names stay on the screen. Long screens
 * have more floor.
 */
const OWN = { [QuizSide.left]: 222, [QuizSide.right]: 680 };
const OTHERS = { [QuizSide.left]: [95, 390], [QuizSide.right]: [510, 805] } as const;
const FIRST_ROW = 1040;
const lastRow = () => ScreenInfo.height - 230;
const OWN_ROW = 60;
/** A figure walks so many points in `time`; the next one starts a little later. */
const STEP = { points: 50, time: 100, pause: 2 };

/** The players who stand in the hall, each on the side of his answer. */
export class Hall {
  private readonly figures = new Map<string, DaTiAu>();
  /** Where everybody stands or goes. */
  private readonly places = new Map<string, Point>();

  /** `arrived` is told when the player's own figure stands on its new side. */
  constructor(
    private readonly parent: Box,
    private readonly moved: (side: QuizSide) => void,
    private readonly arrived: () => void,
  ) {
    followScreen(parent, () => this.standAnew());
  }

  update(people: readonly People[]): void {
    for (const [index, someone] of people.entries()) {
      const figure = this.figures.get(someone.rid);
      if (!figure) this.add(someone);
      else if (figure.data.pos !== someone.pos) this.walk(figure, someone, index);
      if (figure) figure.data = someone;
    }
  }

  /** Everybody else has left. */
  keep(people: readonly People[]): void {
    for (const rid of [...this.figures.keys()]) if (!people.some((someone) => someone.rid === rid)) this.remove(rid);
  }

  remove(rid: string): void {
    this.figures.get(rid)?.destroy();
    this.figures.delete(rid);
    this.places.delete(rid);
  }

  /** Another screen has more floor, or less. */
  private standAnew(): void {
    this.places.clear();
    for (const figure of this.figures.values()) this.put(figure);
  }

  private put(figure: DaTiAu): void {
    const { x, y } = this.placeFor(figure.data);
    figure.pos(x, y);
    figure.zOrder = y;
  }

  /** Some on each side cheer or jeer; true when anybody stands on the right one. */
  react(rightSide: QuizSide): boolean {
    const faces = facesByMood();
    for (const side of [QuizSide.left, QuizSide.right]) {
      const mood = side === rightSide ? faces.cheers : faces.jeers;
      for (const figure of DaTiHelp.getRandomArr(this.on(side))) {
        figure.showFace(GameUtil.oneOf(mood) ?? '');
      }
    }
    return this.on(rightSide).length > 0;
  }

  private on(side: QuizSide): DaTiAu[] {
    return [...this.figures.values()].filter(({ data }) => data.pos === side);
  }

  private add(someone: People): void {
    const figure = this.parent.addChild(new DaTiAu(someone));
    this.figures.set(someone.rid, figure);
    this.put(figure);
    if (isSelf(someone)) {
      this.moved(someone.pos);
      this.arrived();
    }
  }

  private walk(figure: DaTiAu, someone: People, index: number): void {
    const target = this.placeFor(someone);
    const distance = GeomHelp.apart(target, figure);
    const own = isSelf(someone);
    if (own) this.moved(someone.pos);
    figure.run(GameUtil.getWayInFour(figure.x, figure.y, target.x, target.y));
    figure.zOrder = target.y;
    const stand = () => {
      figure.stand(someone.pos);
      if (own) this.arrived();
    };
    tweens.to(
      figure,
      { x: target.x, y: target.y },
      Math.floor(distance / STEP.points) * STEP.time,
      null,
      stand,
      index * STEP.pause,
    );
  }

  private placeFor(someone: People): Point {
    const { rid } = someone;
    const side: QuizSide = someone.pos;
    // Both of the player's own places are kept for him.
    const own = [OWN[QuizSide.left], OWN[QuizSide.right]].map((x) => ({ x, y: lastRow() + OWN_ROW }));
    const others = [...this.places].filter(([other]) => other !== rid).map(([, place]) => place);
    const anywhere = () => ({ x: between(OTHERS[side]), y: between([FIRST_ROW, lastRow()]) });
    const place = isSelf(someone) ? { x: OWN[side], y: lastRow() + OWN_ROW } : freePlace([...own, ...others], anywhere);
    this.places.set(rid, place);
    return place;
  }
}

const isSelf = ({ rid }: People): boolean => PBrole.isSelf(rid);
const between = ([least, most]: readonly [number, number]): number =>
  Math.trunc(least + platform.random() * (most - least));
