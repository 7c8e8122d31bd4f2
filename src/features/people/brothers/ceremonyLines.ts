import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { escapeHtml } from '../../../engine';
import type { YISHI_ROOM_INFO } from '../../../proto';
import { TalkInfo } from '../../../state/scenes/TalkInfo';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';

/** The dialogues of the ceremony. */
export enum CeremonyTalk {
  opening = 1,
  /** Goes on after the opening for the first of the brothers. */
  vow,
  toast,
  banquet,
}

const skeletonOf = (heroId: number) => TableMng.v_n('xiake', heroId, 'moxingid');

/** All names as markup. */
function namesOf(members: readonly YISHI_ROOM_INFO[]): string {
  return members
    .map(({ roleName, quality }) => HtmlText.font(escapeHtml(roleName), GameColor.getColor(quality)))
    .join('、');
}

/** The lines of a dialogue. The player speaks them, but the opening goes round all brothers. */
export function ceremonyLines(talk: CeremonyTalk, members: readonly YISHI_ROOM_INFO[], isSworn: boolean): TalkInfo[] {
  const table = TableMng.getTB('jieyijq');
  const texts = table.aIds.filter((id) => table.v_n(id, 'bianzu') === talk).map((id) => table.v_s(id, 'content'));
  const own = { talkName: PBrole.getName(), skeId: XiakeHelp.getRoleModelID() };
  const lines = texts.map((content, index) => {
    const member = talk === CeremonyTalk.opening ? members[index] : undefined;
    if (member) {
      const text = index === 0 ? GameUtil.format(content, namesOf(members)) : content;
      return new TalkInfo({ talkName: member.roleName, skeId: skeletonOf(member.xiaKeId), content: text });
    }
    const nameLeft = talk !== CeremonyTalk.opening || members.length % 2 === 0;
    return new TalkInfo({ ...own, content, nameLeft });
  });
  // Brothers and guests begin their toast with different words.
  if (talk === CeremonyTalk.toast) lines.splice(isSworn ? 0 : 1, 1);
  return lines;
}
