/*
 * Builds a guide's dialogue from the table rows of one group, hands the lines to the talk view and
 * passes on the callback for its end. Names and figures fall back to the player's own where a row
 * gives none, and the start is logged before the view opens.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';

/** The hero of male roles. */
const manId = 1000001;

/** The dialogues of the guide. */
export class NewbieTalkHelp {
  static createByTB(group: number, ended: () => void = () => {}): void {
    const table = TableMng.getTB('juqduih');
    const ownHero = PBrole.getXiaKe();
    const lines = table.aIds
      .filter((id) => table.v_n(id, 'bianzu') === group)
      .map((id) => {
        // A cell "he_she" gives "he" to the male hero and "she" to others; without "_" the second
        // part is empty, so others see nothing in place of {0}.
        const [his = '', hers = ''] = table.v_s(id, 'maopaodit').split('_');
        const speaker = table.v_n(id, 'xiakeid');
        return {
          talkName: table.v_s(id, 'duimingc') || PBrole.getName(),
          skeId: speaker ? figureOf(speaker) : XiakeHelp.getRoleModelID(),
          content: table.v_s(id, 'content').replace('{0}', () => (ownHero === manId ? his : hers)),
          nameLeft: table.v_n(id, 'xianszy') === 1,
          mirrorLeft: table.v_n(id, 'shifjx') === 1,
        };
      });
    PBnewbie.sendNewbieLog(logOf(group));
    UIOpen.TalkShow?.(lines, ended);
  }
}

/** Who is no hero is named by the number of his figure. */
const figureOf = (speaker: number) =>
  XiakeHelp.presentModel(TableMng.getTB('xiake').find(speaker)?.v_n('moxingid') ?? speaker);

function logOf(group: number): number {
  const table = TableMng.getTB('chaozuo');
  // Group 0 matches no row and logs 0.
  return Number(table.aIds.find((id) => group > 0 && table.v_n(id, 'juqing') === group) ?? 0);
}
