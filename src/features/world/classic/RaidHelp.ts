import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { cityLinks } from '../../../kits/map/cityLinks';
import { JiangHuTables } from './JiangHuTables';
import { PBjianghu } from './PBjianghu';

const INK = { paper: '#27693c', map: '#8fd29b' };
const RUNNING_SHOWN = 3;
const AWARD_COLUMNS = ['yuanblxjl', 'yuanblxjl1', 's2yuanblxjl'] as const;

/** Raiders in a city, or on their way to it. */
export interface JiangHuLaiXiVo {
  readonly cityId: number;
  /** When they come, in seconds; 0: they are there. */
  readonly time: number;
}

type RaidText = 'laixi_time' | 'laixi_pk' | 'laixi_city' | 'laixi_plan' | 'laixi_run';

/** On the map of the seasons raiders stand before the cities. */
const textOf = (key: RaidText) => Lang.v('jianghuwar', JiangHuTables.isJiangHuPlus() ? `${key}_plus` : key);
const isAhead = (time: number) => time > ServerTime.GetServerTimeSec();
const countDown = (time: number, ink: string) =>
  HtmlText.font(ServerTime.distServerTimeStr(time), ink, 0, false, '', ink, 1);

/** The cities that are told of; without any, the first that are raided. */
function announced(): readonly number[] {
  const { yugaoCityIds = [], cityIds = [] } = PBjianghu.laiXiIcon ?? {};
  return yugaoCityIds.length > 0 ? yugaoCityIds : cityIds.slice(0, RUNNING_SHOWN);
}

/** What the world map tells of raids. */
export class RaidHelp {
  static getWarLaiXiCityId(): number {
    return announced()[0] ?? 0;
  }

  static getWarLaiXiList(): JiangHuLaiXiVo[] {
    const { laiXiIcon } = PBjianghu;
    if (!laiXiIcon) return [];
    const { yugaoCityIds, cityIds, beginTs } = laiXiIcon;
    const running = cityIds.filter((id) => !yugaoCityIds.includes(id));
    return [
      ...yugaoCityIds.map((cityId) => ({ cityId, time: beginTs })),
      ...running.map((cityId) => ({ cityId, time: 0 })),
    ];
  }

  static getWarLaiXiTimeStr(): string {
    const begin = PBjianghu.laiXiIcon?.beginTs ?? 0;
    return isAhead(begin) ? GameUtil.format(textOf('laixi_time'), countDown(begin, INK.paper)) : textOf('laixi_pk');
  }

  /** Names that lead to the cities. */
  static getWarLaiXiCityStr(nameOf: (cityId: number) => string = JiangHuTables.getCityName): string {
    return PBjianghu.laiXiIcon ? GameUtil.format(textOf('laixi_city'), cityLinks(announced(), nameOf)) : '';
  }

  static getWarLaiXiCityStatusStr({ time }: JiangHuLaiXiVo): { status: boolean; str: string } {
    if (!isAhead(time)) return { status: true, str: textOf('laixi_run') };
    return { status: false, str: GameUtil.format(textOf('laixi_plan'), countDown(time, INK.map)) };
  }

  /** A flag stands where raiders have come. */
  static getWarLaiXiFlag(raid: JiangHuLaiXiVo): string {
    return RaidHelp.getWarLaiXiCityStatusStr(raid).status ? 'res/war/mark_war.png' : '';
  }

  static getWarLaiXiAwardStr(): string {
    const last = TableMng.getTB('menpnpc').aIds.at(-1) ?? 0;
    return JiangHuTables.bySeason('menpnpc', Math.min(PBrole.getWorldLv(), Number(last)), AWARD_COLUMNS);
  }
}
