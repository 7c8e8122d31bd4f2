/*
 * Turns the unlock text of a campaign into a list of conditions, each with its wording and whether
 * it holds now. lockConditions splits the text, check judges each part, and isLocked looks for one
 * that fails. No result is stored here, so a later call judges afresh.
 */
import { PBrole } from '../../../../../core/data/PBrole';
import { TableMng } from '../../../../../core/data/TableMng';
import { GameUtil } from '../../../../../core/text/GameUtil';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiHelp } from '../ZhanYiHelp';

/** What a campaign waits for. */
enum LockType {
  level = 1,
  chapter = 2,
  campaign = 3,
}

export interface ZhanYiLockCond {
  readonly canOpen: boolean;
  /** The condition in words. */
  readonly text: string;
}

/**
 * Returns the verdict together with the values for the gaps in the wording. A kind outside the
 * enum falls through to the last line and counts as unmet, so it keeps the campaign shut.
 */
function check(type: LockType, value: number, amount: number): [canOpen: boolean, values: (string | number)[]] {
  if (type === LockType.level) return [PBrole.getLV() >= value, [value]];
  if (type === LockType.chapter) {
    return [PBzhanyi.getWarLockTypeStatus(type, value), [TableMng.v_s('trunk_chapter', value, 'number')]];
  }
  const isCampaign = type === LockType.campaign;
  const name = isCampaign ? TableMng.v_s('fubenzhangjie', value, 'name') : '';
  return [isCampaign && ZhanYiHelp.getWarExpInfo(value).exp >= amount, [name, amount]];
}

/** Everything that must hold before a campaign can be played: "kind_value_amount", joined by ",". */
export function lockConditions(campaignId: number): ZhanYiLockCond[] {
  const text = TableMng.v_s('fubenzhangjie', campaignId, 'jiesuo');
  // A text of one character or none, such as "0", means no condition: the list is empty and
  // isLocked gives false.
  if (text.length <= 1) return [];
  return text.split(',').map((part) => {
    // Absent parts become 0: "1_30" gives type 1, value 30 and amount 0, which asks for level 30.
    const [type = 0, value = 0, amount = 0] = part.split('_').map(Number);
    const [canOpen, values] = check(type, value, amount);
    return { canOpen, text: GameUtil.format2(TableMng.v_s('zhanyijstj', type, 'tjms'), values) };
  });
}

/** Whether something still keeps the campaign shut. */
export const isLocked = (campaignId: number): boolean => lockConditions(campaignId).some(({ canOpen }) => !canOpen);
