/*
 * Measures the script time of an empty stage, of a runner game and of a crowded survival game, and
 * whether the survival game piles up nodes, timers, tweens, textures or memory over minutes of
 * play. The engine's own beat is all but stopped, so game time passes only through the steps taken
 * here, much faster than real time. The survival game is driven in a fixed order: rules, then what
 * is seen of them, then the engine's clock. Its one round lives through all the timings and
 * counts, so each stage starts from the state that the last one left.
 */
import { prepareWidgets } from '../../e2e/gallery/widgets';
import { clock, loader, type Node, Sprite, stage, startEngine, tweens } from '../../src/engine';
import { Skill, type SkillLevel, type SurvivalData, type Wave } from '../../src/features/games/survival/rules/data';
import { Survival } from '../../src/features/games/survival/rules/Survival';
import { Damages } from '../../src/features/games/survival/show/Damages';
import { Figures } from '../../src/features/games/survival/show/Figures';
import { Marks } from '../../src/features/games/survival/show/Marks';
import { dataOf, risesOf, sizesOf } from '../../src/features/games/survival/tables';
import { GameClock, STEP } from '../../src/kits/games/play/GameClock';
import { Runner } from '../../src/kits/games/runner/Runner';
import { wheatRunner } from '../../src/kits/games/runner/runners';
import type { Measure } from '../bench';
import { median, scriptTime } from '../measure';

const FRAMES = 600;
const AT_ONCE = 20;
const SECOND = 1000;
const MINUTE = 60 * SECOND;
const MEGABYTE = 2 ** 20;
const MONSTERS = 200;
const PROJECTILES = 100;
const NUMBERS = 60;
const SCREEN = { left: 572, right: 1472, top: 240, bottom: 1580 };
const FIELD = { left: 20, right: 2025, top: 240, bottom: 1580 };
const HERO = 1000001;
/** Each monster falls after so many steps, and another comes. */
const LIVES = 7200;
/**
 * More hit points than the skills are meant to use up, so that a monster falls only when it is
 * struck on purpose.
 */
const NEVER_FALLS = 1e12;
const nothing = () => {};

/** The tenth level's people in a crowd that stays as large as it is. */
function crowd(): SurvivalData {
  const data = dataOf('yd', 10);
  const kinds = data.waves.filter(({ isBoss }) => !isBoss).map(({ kind }) => kind);
  // Makes a wave of a single monster. The kinds take turns, blows do no damage, and every second
  // monster shoots, beginning with index 0; `rest` overrides any of it.
  const wave = (index: number, rest: Partial<Wave>): Wave => ({
    kind: { ...kinds[index % kinds.length]!, hp: NEVER_FALLS, blow: 0, shoots: index % 2 === 0 },
    count: 1,
    batches: 1,
    pause: 1,
    first: 0,
    side: 0,
    warns: false,
    isBoss: false,
    ...rest,
  });
  const [sword] = data.skill(Skill.volley);
  const [light] = data.skill(Skill.aura);
  const skills: Readonly<Record<number, readonly SkillLevel[]>> = {
    [Skill.volley]: [{ ...sword!, count: PROJECTILES, cooldown: 900 }],
    // Everybody is hit again and again.
    [Skill.aura]: [{ ...light!, range: FIELD.right, every: 500 }],
  };
  return {
    ...data,
    // Balls come to the hero wherever they lie, and swords fly through everybody.
    numbers: { ...data.numbers, hp: NEVER_FALLS, ballPull: FIELD.right, ballExp: 0, swordReach: 0 },
    waves: [
      ...Array.from({ length: MONSTERS }, (_, index) => wave(index, {})),
      wave(1, { first: 1, batches: 100_000, pause: LIVES / 60 / MONSTERS }),
    ],
    // Only the two skills above are replaced; any other, such as the circle, keeps the levels of
    // the tables.
    skill: (id) => skills[id] ?? data.skill(id),
  };
}

/** A round at its fullest, with all that is seen of it. */
class Load {
  readonly round: Survival;
  /**
   * A tenth of the size leaves few pixels to draw. The initialisers run from top to bottom, so the
   * field must come before its layers, and the layers before the figures, marks and damages that
   * use them.
   */
  private readonly field = stage.addChild(new Sprite()).scale(0.1, 0.1);
  private readonly ground = this.field.addChild(new Sprite());
  private readonly people = this.field.addChild(new Sprite());
  private readonly air = this.field.addChild(new Sprite());
  private readonly figures = new Figures(this.people, HERO, 1);
  private readonly marks = new Marks(this.ground, this.air, sizesOf('yd'));
  private readonly damages = new Damages(this.field.addChild(new Sprite()), risesOf('yd'));
  private readonly time = new GameClock();
  private steps = 0;

  constructor() {
    this.round = new Survival(
      10,
      crowd(),
      { bounds: FIELD, height: 1600, screen: () => SCREEN },
      this.time,
      {
        // The one event that shows something: each hit adds a number and lets the monster flash. A
        // monster may have no figure, hence the check.
        hit: (monster, damage) => {
          this.damages.add(monster, monster.place, damage, 'npc');
          const unit = this.figures.unitOf(monster);
          if (unit) this.figures.flash(unit);
        },
        cut: nothing,
        hurt: nothing,
        shot: nothing,
        healed: nothing,
        ball: nothing,
        attack: nothing,
        levelUp: nothing,
        warning: nothing,
        boss: nothing,
        over: nothing,
      },
      Math.random,
    );
    for (const skill of [Skill.volley, Skill.aura, Skill.circle]) this.round.choose(skill);
  }

  rules(): void {
    // The round was given this same clock, so its time has to be advanced here and nowhere else.
    this.time.advance(STEP, () => this.round.step());
    const { monsters } = this.round;
    this.steps += 1;
    // Every 36th step (7200 / 200) one monster falls. The endless wave brings one every 0.6 (7200
    // / 60 / 200), which is 36 steps at 60 a second, so the crowd keeps its size. It is never
    // struck down below 200.
    if (monsters.length > MONSTERS && this.steps % (LIVES / MONSTERS) === 0) {
      // Twice the hit points that any monster starts with, so one blow is enough.
      this.round.strike(monsters[0]!, 2 * NEVER_FALLS);
    }
  }

  draw(): void {
    const { hero, monsters, marks, now } = this.round;
    this.figures.update(hero, monsters, now, SCREEN.left, SCREEN.right);
    this.marks.update(marks);
    this.damages.update();
  }

  end(): void {
    this.field.destroy();
  }
}

/** Milliseconds of script in a frame: the median of many means, as the machine may be busy and its watch is coarse. */
function timeOf(run: () => void): number {
  // Twenty runs make a mean and 600 / 20 = 30 means make the median. Each call therefore moves the
  // game on by 600 runs.
  const mean = () => Array.from({ length: AT_ONCE }, () => scriptTime(run)).reduce((sum, ms) => sum + ms) / AT_ONCE;
  return median(Array.from({ length: FRAMES / AT_ONCE }, mean));
}

async function allLoaded(): Promise<void> {
  // The pause lets the browser deliver files, and the step lets the engine go on with them, as its
  // own beat stands still.
  while (loader.pending > 0) {
    await new Promise((resolve) => setTimeout(resolve, 10));
    clock.step(STEP);
  }
}

/**
 * The sum starts at 1 for the node itself: a node with two childless children counts 3.
 */
const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1);

function heap(): number {
  // Both exist only in some browsers or with a flag. Without `memory` each reading is 0, and so is
  // the growth.
  const { gc, performance } = globalThis as unknown as {
    gc?(): void;
    performance: { memory?: { usedJSHeapSize: number } };
  };
  gc?.();
  return (performance.memory?.usedJSHeapSize ?? 0) / MEGABYTE;
}

/** Lets the game run and draws one frame a second: the drawing library keeps what has changed until it draws. */
async function pass(load: Load, ms: number): Promise<void> {
  const { drawing } = clock.phases;
  for (let time = 0; time < ms; time += STEP) {
    // True for the first frame of each second. The time starts at 0 in every call, so a pass of
    // half a second draws once too.
    clock.phases.drawing = time % SECOND < STEP ? drawing : null;
    load.rules();
    load.draw();
    clock.step(STEP);
  }
  // Must be put back, or the frames timed afterwards would leave out the drawing.
  clock.phases.drawing = drawing;
  await allLoaded();
}

/** The most that is there at once within a minute, since monsters and numbers come and go in waves. */
async function most(load: Load): Promise<readonly number[]> {
  // One place for each of the four counts below, in the same order. Their peaks may come from
  // different moments.
  const seen = [0, 0, 0, 0];
  for (let time = 0; time < MINUTE; time += SECOND / 2) {
    await pass(load, SECOND / 2);
    const now = [countNodes(stage), clock.timerCount, tweens.count, loader.textureCount];
    for (const [kind, count] of now.entries()) seen[kind] = Math.max(seen[kind]!, count);
  }
  return seen;
}

async function survival(): Promise<Measure[]> {
  const load = new Load();
  await pass(load, MINUTE / 2);
  // A first run whose result is dropped: it warms up the code before the timing that counts. The
  // whole frame gets the same below.
  timeOf(() => load.rules());
  const rules = timeOf(() => load.rules());
  const frame = () => {
    load.rules();
    load.draw();
    clock.step(STEP);
  };
  timeOf(frame);
  const whole = timeOf(frame);
  const { monsters, marks } = load.round;
  const projectiles = [...marks].filter(({ kind }) => kind === 'volley' || kind === 'shot').length;
  await pass(load, MINUTE / 2);
  // The entries are awaited from left to right, so the heap is read after the minute of counting,
  // here as well as eight minutes later.
  const [before, weight] = [await most(load), heap()];
  await pass(load, 8 * MINUTE);
  const [after, later] = [await most(load), heap()];
  load.end();
  const name = `survival with ${monsters.length} monsters, ${projectiles} projectiles and ${NUMBERS} numbers`;
  return [
    { name: 'rules of the survival game', value: rules, unit: 'ms', limit: 0.2 },
    { name, value: whole, unit: 'ms', limit: 2 },
    ...['nodes', 'timers', 'tweens', 'textures'].map((what, kind) => ({
      name: `${what} after ten minutes, against one`,
      value: after[kind]! / Math.max(1, before[kind]!),
      unit: 'x',
      limit: 1.05,
    })),
    { name: 'heap after ten minutes, more than after one', value: later - weight, unit: 'MB', limit: 1 },
  ];
}

async function runner(): Promise<Measure[]> {
  const field = stage.addChild(new Sprite()).scale(0.1, 0.1);
  // So many hit points that he reaches the end.
  const run = new Runner(field, { ...wheatRunner(), figure: HERO, rows: [3, 7, 7, 8, 9, 10] }, nothing);
  await allLoaded();
  run.begin();
  // Brings the runner up to speed untimed; pictures asked for on the way are awaited before the
  // timing.
  for (let time = 0; time < 45_000; time += STEP) clock.step(STEP);
  await allLoaded();
  const value = timeOf(() => clock.step(STEP));
  run.end();
  field.destroy();
  return [{ name: 'runner at full speed', value, unit: 'ms', limit: 1.5 }];
}

/** The small games at their fullest. */
export default async function smallGames(): Promise<Measure[]> {
  console.log = nothing;
  await startEngine({ width: 900, height: 1600 });
  await prepareWidgets();
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  // Taken before a game is on the stage, as a base to hold the others against.
  const empty = timeOf(() => clock.step(STEP));
  // The games run one after the other: the runner has destroyed its field before the survival game
  // builds its own.
  return [{ name: 'frame of an empty stage', value: empty, unit: 'ms' }, ...(await runner()), ...(await survival())];
}
