import { type Course, STORY_COURSE, USUAL_COURSE } from '../../sample/server/kits/battle/FightRounds';
import { fightOut, ownSide } from '../../sample/server/kits/battle/fight';
import { enemiesWith } from '../../sample/server/kits/battle/strength';
import { luckyServer } from './campaign';
import { Role } from './Role';
import { rewrite } from './table';

/** Who is as strong as recommended loses no more than so many of his fights. */
const FIGHTS = 500;
const DEFEATS = { story: 44, tower: 30 };
/** Fewer up to these chapters of the story: before the finger has shown how to raise heroes, and while newcomers still forget it. */
const UNTAUGHT = { chapter: 2, defeats: 1 };
const LEARNING = { chapter: 5, defeats: 32 };
/** Each one halves what isn't known yet of the opponents' power. */
const STEPS = 9;
const ROUND = 50;

/** Columns of table `battleout`: the opponents' power, and the one that is recommended to meet them. */
type Strength = {
  readonly zhanl: number;
  readonly tjzl: number;
};

/**
 * In the campaign the power is recommended that everybody can have who sees to his heroes; in the tower it stands in the
 * table. The opponents become as strong as such a power beats nearly always.
 */
export function writeOpponents(): void {
  const measured = measure();
  rewrite('battleout', ({ id }) => measured.get(Number(id)));
}

function measure(): Map<number, Strength> {
  const server = luckyServer();
  const role = new Role(server, 'keen');
  const measured = new Map<number, Strength>();
  const enter = (lineUp: number, tjzl: number, defeats: number, course: Course) => {
    const beats = (power: number) => lostOf(role, lineUp, power, course, defeats) <= defeats;
    measured.set(lineUp, { tjzl, zhanl: round(tjzl * beatableShare(role, beats)) });
  };
  for (const stage of server.idsOf('trunk_event')) {
    const chapter = server.number('trunk_event', stage, 'chapter');
    if (chapter > UNTAUGHT.chapter) role.grow();
    const lineUp = Number(server.row('trunk_event', stage)?.npc);
    const { defeats } = [UNTAUGHT, LEARNING].find((some) => chapter <= some.chapter) ?? { defeats: DEFEATS.story };
    enter(lineUp, round(role.power), defeats, STORY_COURSE);
    // Defeats teach something, and their number is luck: here nobody loses.
    Object.assign(server.row('battleout', lineUp)!, { zhanl: '1' });
    role.fight(stage);
    role.follow(stage);
  }
  for (const floor of server.idsOf('wanans')) {
    const lineUp = Number(server.row('wanans', floor)?.xingji);
    enter(lineUp, Number(server.row('battleout', lineUp)?.tjzl), DEFEATS.tower, USUAL_COURSE);
  }
  return measured;
}

const round = (power: number): number => Math.floor(power / ROUND) * ROUND;

/** So strong beside the role somebody can be whom he still beats nearly always; never stronger than he is. */
function beatableShare({ power }: Role, beats: (power: number) => boolean): number {
  let [least, most] = [0, 2];
  for (let step = 0; step < STEPS; step++) {
    const middle = (least + most) / 2;
    if (beats(middle * power)) least = middle;
    else most = middle;
  }
  return Math.min(1, least);
}

/** His lost fights, counted up to one more than `most`. */
function lostOf({ player }: Role, lineUp: number, power: number, course: Course, most: number): number {
  let lost = 0;
  for (let fight = 0; fight < FIGHTS && lost <= most; fight++) {
    const own = ownSide(player);
    if (!fightOut(player.server, own, enemiesWith(player.server, lineUp, own, power), 1, course).won) lost++;
  }
  return lost;
}
