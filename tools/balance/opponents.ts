import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fightOut, ownSide } from '../../sample/server/fight';
import { enemiesWith } from '../../sample/server/strength';
import { luckyServer } from './campaign';
import { Role } from './Role';

const FILE = join(import.meta.dirname, '../../sample/tables/battleout.tsv');
/** Who is as strong as recommended loses no more than so many of his fights. */
const FIGHTS = 500;
const DEFEATS = 25;
/** Each one halves what isn't known yet of the opponents' power. */
const STEPS = 9;
const ROUND = 50;

/** Columns of table `battleout`: the opponents' power, and the one that is recommended to meet them. */
interface Strength {
  readonly zhanl: number;
  readonly tjzl: number;
}

/**
 * In the campaign the power is recommended that everybody can have who sees to his heroes; in the tower it stands in the
 * table. The opponents become as strong as such a power beats nearly always.
 */
export function writeOpponents(): void {
  const measured = measure();
  const [head = '', ...rows] = readFileSync(FILE, 'utf8').split('\n');
  const fields = head.split('\t');
  const written = rows.map((row) => {
    const values = row.split('\t');
    const strength = measured.get(Number(values[0]));
    return strength ? values.map((value, i) => strength[fields[i] as keyof Strength] ?? value).join('\t') : row;
  });
  writeFileSync(FILE, [head, ...written].join('\n'));
}

function measure(): Map<number, Strength> {
  const server = luckyServer();
  const role = new Role(server, 'keen');
  const measured = new Map<number, Strength>();
  const enter = (lineUp: number, tjzl: number) =>
    measured.set(lineUp, { tjzl, zhanl: round(tjzl * beatableShare(role, lineUp)) });
  for (const stage of server.idsOf('trunk_event')) {
    role.grow();
    const lineUp = Number(server.row('trunk_event', stage)?.npc);
    enter(lineUp, round(role.power));
    // Defeats teach something, and their number is luck: here nobody loses.
    Object.assign(server.row('battleout', lineUp)!, { zhanl: '1' });
    role.fight(stage);
    role.follow(stage);
  }
  for (const floor of server.idsOf('wanans')) {
    const lineUp = Number(server.row('wanans', floor)?.xingji);
    enter(lineUp, Number(server.row('battleout', lineUp)?.tjzl));
  }
  return measured;
}

const round = (power: number): number => Math.floor(power / ROUND) * ROUND;

/** So strong beside the role a line-up can be that he still beats it nearly always; never stronger than he is. */
function beatableShare(role: Role, lineUp: number): number {
  let [least, most] = [0, 2];
  for (let step = 0; step < STEPS; step++) {
    const middle = (least + most) / 2;
    if (beats(role, lineUp, middle * role.power)) least = middle;
    else most = middle;
  }
  return Math.min(1, least);
}

function beats({ player }: Role, lineUp: number, power: number): boolean {
  let lost = 0;
  for (let fight = 0; fight < FIGHTS && lost <= DEFEATS; fight++) {
    const own = ownSide(player);
    if (!fightOut(player.server, own, enemiesWith(player.server, lineUp, own, power)).won) lost++;
  }
  return lost <= DEFEATS;
}
