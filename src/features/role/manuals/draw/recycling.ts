import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import type { Item, ZhaoMuItem } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';

/** Up to which quality drawn manuals are turned into study notes. */
export function getSelPinZhiStr(quality: number): string {
  if (quality === 0) return Lang.v('cangjingge', 'msg_0');
  const name = HtmlText.font(Lang.v('cangjingge', `pz_${quality}`), GameColor.getColorScene(quality));
  return GameUtil.format(Lang.v('cangjingge', 'msg_1'), ` ${name} `);
}

/** What the recycling of a draw brings; equal things are added up. */
export function getHuiShouList(items: readonly ZhaoMuItem[], quality: number): Item[] {
  const yields = items
    .filter(({ type, id }) => type === AttrId.GongFa && GongFaHelp.getPinz(id) <= quality)
    .map(({ id }) => TableMng.v_s('xkgongfa', id, 'hswp'))
    .filter((text) => text.length > 1);
  return ItemCreateHelp.overlayItemNums([], ItemCreateHelp.createItemsByStrings(yields));
}
