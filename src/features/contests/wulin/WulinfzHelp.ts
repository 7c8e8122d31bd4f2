import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import type { Image, Label } from '../../../engine';
import { rankReward } from '../../../kits/people/rankReward';
import { PBwulinfenzheng } from './PBwulinfenzheng';

const FOLDER = 'res/wulinfenzheng/';
const HOMES = [1, 2, 3];
const GROUP_COLORS = ['#45516b', '#a1760f', '#2c6099', '#9b3695'];
/** The same over the map. */
const GROUP_COLORS_SCENE = ['#c3cbd6', '#f0cd6c', '#93c4ef', '#e3a4df'];
const FLAGS = ['', 'flag_qlf', 'flag_wds', 'flag_bsj'];
/** Small icons by holder: nobody and the three groups; the larger the city, the lower the number. */
const ICONS = ['iconzl', 'iconql', 'iconwd', 'iconbs'];
const ICON_SIZE = 80;
const SIZES = ['', 'village', 'county', 'prefecture'];

/** Names, colours and icons of the wulin's cities and groups. */
export class WulinfzHelp {
  static isHome(cityId: number): boolean {
    return HOMES.includes(cityId);
  }

  /** A group is called after its home; 0 are those who belong to none. */
  static getCityName(cityId: number): string {
    return cityId > 0 ? TableMng.v_s('disputecity', cityId, 'name') : Lang.v('wulinfenzheng', 'manzu');
  }

  static getCityColor(cityId: number, onScene = true): string {
    const quality = cityId > 0 ? TableMng.v_n('disputecity', cityId, 'quality') : 0;
    return GameColor.getColor(quality, onScene);
  }

  static getCityNameHtml(cityId: number, onScene = true): string {
    return HtmlText.font(WulinfzHelp.getCityName(cityId), WulinfzHelp.getCityColor(cityId, onScene));
  }

  static nameCity(label: Label, cityId: number): void {
    label.text = WulinfzHelp.getCityName(cityId);
    label.color = WulinfzHelp.getCityColor(cityId);
  }

  static getGroupColor(groupId: number, onScene = false): string {
    const colors = onScene ? GROUP_COLORS_SCENE : GROUP_COLORS;
    return colors[groupId] ?? colors[0]!;
  }

  static getGroupFlag(groupId: number): string {
    return groupId > 0 ? `${FOLDER}${FLAGS[groupId]}.png` : '';
  }

  static setShumbMapCityIcon(image: Image, cityId: number): void {
    const holder = WulinfzHelp.holderOf(cityId);
    const size = 4 - TableMng.v_n('disputecity', cityId, 'type');
    image.size(ICON_SIZE, ICON_SIZE);
    image.skin = `${FOLDER}${ICONS[holder]}${WulinfzHelp.isHome(cityId) ? '' : `_0${size}`}.png`;
  }

  /** The city on the map; homes are sects, the others grow with their size. */
  static getCityPicture(cityId: number): string {
    const kind = WulinfzHelp.isHome(cityId) ? 'sect' : SIZES[TableMng.v_n('disputecity', cityId, 'type')];
    return `res/jianghu/city/${kind}_2.png`;
  }

  /** A city that nobody has told of belongs to nobody. */
  static holderOf(cityId: number): number {
    return PBwulinfenzheng.cityInfoDict.get(cityId)?.groupId ?? 0;
  }

  /** Whether the player's group may act there: it holds the city, or one beside it. */
  static judgeLianjie(cityId: number): boolean {
    const neighbours = TableMng.v_s('disputecity', cityId, 'linkId').split('_').map(Number);
    return [cityId, ...neighbours].some((id) => WulinfzHelp.holderOf(id) === PBwulinfenzheng.groupId);
  }

  static getPlayerReward(rank: number): string {
    return rankReward(TableMng.getTB('disputesinglereward'), rank);
  }

  static getGroupReward(rank: number): string {
    return rank > 0 ? TableMng.v_s('disputeteamreward', rank, 'reward') : '';
  }
}
