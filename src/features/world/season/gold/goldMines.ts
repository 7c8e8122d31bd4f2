import { TableMng } from '../../../../core/data/TableMng';
import { HtmlText } from '../../../../core/text/HtmlText';
import { PBchanye } from '../industry/PBchanye';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';

const RENEWAL_ROW = 65;
const GREEN = { paper: '#27693c', scene: '#8fd29b' };

/** What the mines of the day are like. */
export interface GoldModel {
  readonly lv: number;
  readonly name: string;
  /** By the hour. */
  readonly awardStr: string;
}

export function goldModel(): GoldModel {
  const { goldId } = PBchanye;
  const text = (column: 'mingc' | 'shijlx') => TableMng.v_s('s2jinkuang', goldId, column);
  return { lv: goldId, name: text('mingc'), awardStr: text('shijlx') };
}

/** The city whose holders may enter a mine. */
export const gateOf = (mine: number): number => JiangHuPlusHelp.getCityModel(mine)?.nearCityIds[0] ?? 0;

/** When new mines appear. */
export function goldTimeText(on: keyof typeof GREEN = 'paper'): string {
  const hour = Number.parseInt(TableMng.v_s('s2jianghuconst', RENEWAL_ROW, 'args'), 10);
  return JiangHuPlusHelp.getLangStr('gold_0', HtmlText.font(hour, GREEN[on]));
}
