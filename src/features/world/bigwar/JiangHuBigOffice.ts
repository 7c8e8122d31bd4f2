/*
 * Shows the offices of the big city in two columns and lets an entitled player fill them. The
 * cells come from a general kit that knows nothing of this war: cityOffices translates table
 * qinglfguanzhi and the PBjianghubigwar store into the Offices interface they work with. The
 * window builds its cells once and from then on only updates them.
 */
import { use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { CitySectStatus } from '../../../defs/JiangHuConst';
import { view } from '../../../framework/view';
import { OfficeCell } from '../../../kits/people/OfficeCell';
import type { Offices } from '../../../kits/people/Offices';
import { create, type MemberShortInfo } from '../../../proto';
import { tellRules } from '../../../ui/widgets/tellRules';
import { CityOfficeUI, JiangHuBigOfficeUI } from './bigwar.ui';
import { PBjianghubigwar } from './PBjianghubigwar';

const MAY_APPOINT = '16';
const HEAD_OFFICE = 1;
/** Row of table `shuoming`. */
const RULES = 91;
const COLUMN = { width: 422, height: 216 } as const;

interface Holder {
  readonly roleId: string;
  readonly name: string;
  readonly head: number;
  readonly headBox: number;
  readonly quality: number;
  readonly power?: string;
}

/**
 * Holders and candidates share these fields, so one conversion serves both. Where no power is
 * given, it becomes '0'.
 */
function member({ roleId, name, head, headBox, quality, power = '0' }: Holder): MemberShortInfo {
  return create('MemberShortInfo', { rid: roleId, name, avatar: head, headBox, quality, zl: power });
}

const isHead = (id: number) => TableMng.v_n('qinglfguanzhi', id, 'leixing') === HEAD_OFFICE;

const cityOffices: Offices = {
  office: (id) => ({
    id,
    name: TableMng.v_s('qinglfguanzhi', id, 'guanzhi'),
    picture: `res/jianghu/office/${TableMng.v_s('qinglfguanzhi', id, 'tupian')}.png`,
    privilege: TableMng.v_s('qinglfguanzhi', id, 'teqms').replaceAll('|', '<br/>'),
    isHead: isHead(id),
  }),
  holder: (id) => {
    const holder = PBjianghubigwar.getOfficeByPos(id);
    return holder ? member(holder) : null;
  },
  // No office is ever locked here; the head's office differs from the others only in the text of
  // its condition.
  state: (id) => ({ isOpen: true, condition: Lang.v('jianghubigwar', isHead(id) ? 'lb_0' : 'lb_1') }),
  // With tells left out the question is silent, so it can be asked just to decide what to show;
  // with true a refusal is explained to the player.
  mayAppoint: (tells = false) => {
    const isOurs = PBjianghubigwar.getBigWarArmyStatus() === CitySectStatus.My;
    // The power is looked up only if the player's side holds the city. Without a provided
    // FactionHelp the answer is no.
    const may = isOurs && (use('FactionHelp')?.getMyPower(MAY_APPOINT) ?? false);
    // A refusal has two reasons: tip_2 when the city isn't ours, tip_1 when it is but the player
    // lacks the power.
    if (!may && tells) say(Lang.v('jianghubigwar', isOurs ? 'tip_1' : 'tip_2'));
    return may;
  },
  // Sends the request and returns no list; candidates reads memberList from the store.
  askCandidates: () => PBjianghubigwar.reqPlayerList(),
  candidates: () => PBjianghubigwar.memberList.map(member),
  appoint: (rid, id) => PBjianghubigwar.reqOfficeUp(rid, id),
  commands: { candidates: 5513, changed: 5512 },
};

/** An office with what it is good for, whoever holds it. */
class CityOffice extends CityOfficeUI {
  private readonly cell: OfficeCell;

  constructor(id: number) {
    super();
    this.cell = this.sp_seat.addChild(new OfficeCell(cityOffices, id));
    // Privileges belong to the office and not to its holder, so they are set once and update
    // leaves them alone.
    this.lb_use.html = cityOffices.office(id).privilege;
  }

  update(): void {
    this.cell.update();
  }
}

/** The offices of the big city, which its holders fill. */
export class JiangHuBigOffice extends view(JiangHuBigOfficeUI) {
  override init(): void {
    super.init();
    const { sp_items, lb_holder, btn_sm } = this.ui;
    tellRules(btn_sm, RULES);
    const cells = TableMng.getTB('qinglfguanzhi').aIds.map((id, index) => {
      const cell = sp_items.addChild(new CityOffice(Number(id)));
      // Fills row by row: index 3 goes to the second column of the second row, at x 422 and y 216.
      return cell.pos((index % 2) * COLUMN.width, Math.floor(index / 2) * COLUMN.height);
    });
    this.shows(() => {
      for (const cell of cells) cell.update();
      const { armyName } = PBjianghubigwar;
      lb_holder.text = armyName
        ? GameUtil.format(Lang.v('jianghubigwar', 'msg_6'), armyName)
        : Lang.v('jianghubigwar', 'msg_7');
    });
  }
}
