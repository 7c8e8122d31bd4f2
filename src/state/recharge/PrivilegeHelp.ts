/*
 * Links privileges to the bags that carry them: the table `jianghutq` tells which bag brings what,
 * and `PBprivilege` whether the player holds that bag. Questions about a privilege first find its
 * bag, then ask about the bag.
 */
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { BagState, PBprivilege } from './PBprivilege';

const bags = () => TableMng.getTB('jianghutq');
const privilegesOf = (bag: number) => bags().v_s(bag, 'tequan').split(',').map(Number);

/** Which privileges the player has, and how far they go. */
export class PrivilegeHelp {
  static isActivePrivilegeBag(bag: number): boolean {
    // Both checks are needed: a bag whose award is unclaimed keeps its state `bought` even after
    // its time has run out.
    return PBprivilege.getState(bag) !== BagState.none && !PBprivilege.isOver(bag);
  }

  /** What a bag brings, a line for each privilege. */
  static getPrivilegeBagStrs(bag: number): string {
    const params = bags().v_s(bag, 'canshu').split(',');
    const lines = privilegesOf(bag).map((id, index) =>
      GameUtil.format(TableMng.v_s('vipdes', id, 'name'), params[index] ?? ''),
    );
    return lines.join('\n');
  }

  /** The bag that brings a privilege. */
  static getPrivilegeBagId(privilege: number): number | undefined {
    return bags()
      .aIds.map(Number)
      .find((bag) => privilegesOf(bag).includes(privilege));
  }

  static isActivePrivilege(privilege: number): boolean {
    const bag = PrivilegeHelp.getPrivilegeBagId(privilege);
    return bag !== undefined && PrivilegeHelp.isActivePrivilegeBag(bag);
  }

  static getPrivilegeParamStr(privilege: number): string {
    const bag = PrivilegeHelp.getPrivilegeBagId(privilege);
    if (bag === undefined) return '';
    // `canshu` runs parallel to `tequan`, so the privilege's position in one picks its parameter
    // in the other.
    return bags().v_s(bag, 'canshu').split(',')[privilegesOf(bag).indexOf(privilege)] ?? '';
  }
}
