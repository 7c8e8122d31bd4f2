import { again, fightOut, type Side } from '../../sample/server/kits/battle/fight';
import { type Fighter, newFighter } from '../../sample/server/kits/battle/fighter';
import { Effect, sumOf, USUAL_CRITICAL } from '../../sample/server/state/attributes';
import { passiveOf } from '../../sample/server/state/heroes';
import { luckyServer } from './campaign';
import { type Numbers, usualNumbers } from './heroes';

/** Column `leixing` of table `xiake`, as they stand: who takes blows in front, who needs cover behind. */
const CALLINGS = ['2', '4', '1', '5', '3'];
/** The man and the woman whom a new player chooses from, at a quality that has heroes of every calling. */
const [MAN, WOMAN] = [1000011, 1000021];
const QUALITY = 4;
/** At this level heroes know all that they can do. */
const LEVEL = 10;

/** Those from whom teams of one hero of each calling are drawn. */
class Muster {
  private readonly server = luckyServer();
  /** By their places. */
  readonly heroes = CALLINGS.map((calling) =>
    this.server.idsOf('xiake').filter((id) => {
      const row = this.server.row('xiake', id);
      return Number(row?.pinzhi) === QUALITY && row?.leixing === calling && id !== MAN && id !== WOMAN;
    }),
  );

  team = (): number[] => this.heroes.map((some) => this.oneOf(some));
  oneOf = (some: readonly number[]): number => this.server.oneOf(some)!;

  /** One more joins a team: each stands where his calling does. */
  joined(team: readonly number[], more: number): Fighter[] {
    const placeOf = (sid: number) => CALLINGS.indexOf(this.server.row('xiake', sid)?.leixing ?? '');
    return [...team, more].sort((a, b) => placeOf(a) - placeOf(b)).map((sid, place) => this.fighter(sid, place));
  }

  fighter(sid: number, place: number, numbers = this.numbersOf(sid)): Fighter {
    const { qixue: hpMax, gongji: attack, fangyu: defence, sudu: speed } = numbers;
    const row = this.server.row('xiake', sid);
    const [skill, rage] = [row?.pugongjn, row?.nuqijn].map((text = '') => Number.parseInt(text, 10));
    const effects = sumOf([[Effect.critical, USUAL_CRITICAL]], passiveOf(this.server, sid, LEVEL));
    const pos = place + 1;
    return newFighter(`${pos}`, { sid, pos }, { hpMax, attack, defence, speed, effects, skill, rage });
  }

  /** Fights that the first side wins, of a hundred. Each side begins as often as the other. */
  wins(fights: number, sides: () => readonly (readonly Fighter[])[]): number {
    const won = Array.from({ length: fights }, (_, fight) => {
      const [first, second] = sides().map((fighters, side) =>
        again({ fighters: [...fighters], info: {} as Side['info'] }, `${side}`, true),
      );
      return fight % 2 ? fightOut(this.server, first!, second!).won : !fightOut(this.server, second!, first!).won;
    });
    return (100 * won.filter(Boolean).length) / fights;
  }

  private numbersOf(sid: number): Numbers {
    const numberIn = (column: string) => this.server.number('xiake', sid, column);
    return { qixue: numberIn('qixue'), gongji: numberIn('gongji'), fangyu: numberIn('fangyu'), sudu: numberIn('sudu') };
  }
}

/** What a calling's own numbers do for a hero whose team mates and opponents all have the usual ones. */
export function callingsOf(fights: number): Map<string, number> {
  const muster = new Muster();
  const usual = usualNumbers(QUALITY);
  const winsOf = (changed: number) =>
    muster.wins(fights, () => {
      const team = muster.team();
      const own = team.map((sid, place) => muster.fighter(sid, place, place === changed ? undefined : usual));
      return [own, team.map((sid, place) => muster.fighter(sid, place, usual))];
    });
  return new Map(CALLINGS.map((calling, place) => [calling, winsOf(place)]));
}

/** A sixth hero of one calling against one of another, and the man against the woman. */
export function choicesOf(fights: number): Map<string, number> {
  const muster = new Muster();
  const against = (some: readonly number[], others: readonly number[]) =>
    muster.wins(fights, () => {
      const team = muster.team();
      return [some, others].map((choice) => muster.joined(team, muster.oneOf(choice)));
    });
  const wins = new Map([['man woman', against([MAN], [WOMAN])]]);
  for (const [place, some] of muster.heroes.entries()) {
    for (const [other, others] of muster.heroes.entries()) {
      if (other > place) wins.set(`${CALLINGS[place]} ${CALLINGS[other]}`, against(some, others));
    }
  }
  return wins;
}
