import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { GenHelpHelp } from '../../../../state/heroes/GenHelpHelp';
import { getGenNameText } from '../../../../state/heroes/heroKinds';
import { getShowPinzColor } from '../../../../ui/heroes/heroPictures';

const ACTIVE = '#0b8940';
const IDLE = '#787878';
const PRESENT = '#575047';
const SIZE = 28;

const part = (text: string, color: string) => HtmlText.font(text, color, SIZE, false, '', color, 1);

/** How many bonds are active, or would be. */
export function countText(count: number): string {
  return GameUtil.format(Lang.v('genhelp', 'active'), HtmlText.font(count, ACTIVE));
}

/** All bonds of a kind of hero, the active ones first. */
export function ownBondLines(kind: number): string[] {
  return GenHelpHelp.getYuanFenData(GenHelpHelp.getYuanFanDicId(kind)).map(({ id, active }) => {
    const members = GenHelpHelp.membersOf(id).map(getGenNameText).join('，');
    return part(`${TableMng.v_s('yuanfen', id, 'name')}（${members}）`, active ? ACTIVE : IDLE);
  });
}

/** The bonds that a hero would complete from an assist slot, and who of them is there already. */
export function gainedBondLines(heroId: string, slot: number): string[] {
  const gained = GenHelpHelp.filtrYuanFACT(GenHelpHelp.needCoutYFids(heroId), heroId, slot);
  const isPresent = (kind: number) => GenHelpHelp.presentKinds(0).has(kind);
  return GenHelpHelp.firstOfTypes(gained).map((id) => {
    const name = part(TableMng.v_s('yuanfen', id, 'name'), getShowPinzColor(TableMng.v_n('yuanfen', id, 'pinzhi')));
    const members = GenHelpHelp.membersOf(id).map((kind) =>
      part(getGenNameText(kind), isPresent(kind) ? PRESENT : IDLE),
    );
    return `${name}${part('（', PRESENT)}${members.join(part('，', PRESENT))}${part('）', PRESENT)}`;
  });
}
