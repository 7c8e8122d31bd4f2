import { use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import type { Offices } from '../../../kits/people/Offices';
import { PBfaction } from '../../../state/guild/PBfaction';

const MAY_APPOINT = '16';
const LEADER = 1;

const offices = () => TableMng.getTB('guanzhibiao').aIds.map(Number);
const isLeader = (id: number) => TableMng.v_n('guanzhibiao', id, 'leixing') === LEADER;
const leaderFor = (id: number) => TableMng.v_n('guanzhibiao', id, 'tiaojian2');
const citiesOf = (id: number) => TableMng.v_n('guanzhibiao', id, 'tiaojian1');
const nameOf = (id: number) => TableMng.v_s('guanzhibiao', id, 'guanzhi');

/** The highest leader office that the guild's cities have opened, or the first one. */
export function headOffice(): number {
  return PBfaction.officeBoss || (offices().find(isLeader) ?? 0);
}

export function memberOffices(): number[] {
  return offices().filter((id) => !isLeader(id));
}

/** All of them as the list of privileges wants them. */
export function officesByPlace(): number[] {
  const placeOf = (id: number) => TableMng.v_n('guanzhibiao', id, 'paix');
  return offices().sort((a, b) => placeOf(a) - placeOf(b));
}

/** Leaders rise with the number of cities; the other offices come with them. */
function stateOf(id: number): { isOpen: boolean; condition: string } {
  const leader = leaderFor(id);
  if (leader > 0) {
    return {
      isOpen: PBfaction.officeBoss >= leader,
      condition: GameUtil.format(Lang.v('jianghu', 'office_lock_1'), nameOf(leader)),
    };
  }
  return { isOpen: citiesOf(id) > 0 && PBfaction.officeBoss >= id, condition: citiesFor(id) };
}

/** The cities that open an office, or the leader it comes with. */
function citiesFor(id: number, numberColor?: string): string {
  const cities = citiesOf(leaderFor(id) || id);
  return GameUtil.format(Lang.v('jianghu', 'office_lock_0'), numberColor ? HtmlText.font(cities, numberColor) : cities);
}

/** The offices of the player's guild. */
export const guildOffices: Offices = {
  office: (id) => ({
    id,
    name: nameOf(id),
    picture: `res/jianghu/office/${TableMng.v_s('guanzhibiao', id, 'tupian')}.png`,
    privilege: TableMng.v_s('guanzhibiao', id, 'teqms'),
    isHead: isLeader(id),
  }),
  holder: (id) => PBfaction.getOfficeByPos(id),
  state: stateOf,
  howToOpen: citiesFor,
  mayAppoint: (tells = false) => {
    const may = use('FactionHelp')?.getMyPower(MAY_APPOINT) ?? false;
    if (!may && tells) say(Lang.v('jianghu', 'tip_6'));
    return may;
  },
  askCandidates: () => PBfaction.reqOfficePlayer(),
  candidates: () => PBfaction.officePlayerList,
  appoint: (rid, id) => PBfaction.reqOfficeUp(rid, id),
  commands: { candidates: 2592, changed: 2593 },
};
