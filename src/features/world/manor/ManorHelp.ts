import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { CityType } from '../../../defs/JiangHuConst';
import type { Item } from '../../../proto';
import { PBfaction } from '../../../state/guild/PBfaction';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { JiangHuTables } from '../classic/JiangHuTables';
import { type JiangHuManorCityVo, PBjianghu } from '../classic/PBjianghu';

const KINDS_ROW = { before: 24, season: 50 };
const ICON = 40;

/** How many cities of a kind the guild holds, and may hold. */
export interface CityCount {
  readonly now: number;
  readonly most: number;
}

const sameKind = (a: Item, b: Item) => a.type === b.type && a.id === b.id;

/** What the guild's cities are and bring. */
export class ManorHelp {
  /** The guild's cities, the largest first. On the map of the powers no guild has any; others bear their numbers there. */
  static cities(): JiangHuManorCityVo[] {
    if (JiangHuTables.isJiangHuPlus()) return [];
    return PBjianghu.getManorCityMySectList().sort((a, b) => b.type - a.type || a.cityId - b.cityId);
  }

  static getManorCitySectLvNum(): { halls: CityCount; sects: CityCount } {
    const held = ManorHelp.cities();
    const halls = held.filter(({ type }) => type === CityType.TangMen).length;
    const level = PBrole.getSectLv();
    const most = (column: 'fenduozhanl' | 'menpzhanl') => (level > 0 ? TableMng.v_n('jtshengji', level, column) : 0);
    return {
      halls: { now: halls, most: most('fenduozhanl') },
      sects: { now: held.length - halls, most: most('menpzhanl') },
    };
  }

  /** What waits for the player, by the kinds that cities bring. */
  static getManorCityAwardList(): Item[] {
    const row = JiangHuTables.isHeFuStatus() ? KINDS_ROW.season : KINDS_ROW.before;
    const waiting = ManorHelp.getManorAwardRed() ? ItemCreateHelp.itemsIn(PBfaction.manorRewards) : [];
    const kinds = ItemCreateHelp.itemsIn(TableMng.v_s('jianghuconst', row, 'args'));
    const rest = waiting.filter((item) => !kinds.some((kind) => sameKind(kind, item)));
    return [...kinds, ...rest.filter((item, i) => rest.findIndex((other) => sameKind(other, item)) === i)].map(
      (kind) => {
        const num = waiting.filter((item) => sameKind(item, kind)).reduce((sum, item) => sum + item.num, 0);
        return { ...kind, num };
      },
    );
  }

  static getManorAwardRed(): boolean {
    return PBfaction.manorRewards.length > 1;
  }

  /** Items as a line of pictures and counts. */
  static line(items: readonly Item[], perDay = true): string {
    const parts = items.map((item) => {
      const count = GameUtil.numberShow(item.num);
      const text = perDay ? GameUtil.format(Lang.v('jianghu', 'msg_13'), count) : count;
      return HtmlText.img(ConsumeHelp.getItemInfo(item).iconskin, ICON, ICON) + text;
    });
    return parts.join(HtmlText.nbsp(4));
  }
}
