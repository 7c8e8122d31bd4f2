import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghuwar } from './PBjianghuwar';

const YES = 1;

/** The player's guild has declared war: he is asked once whether he comes along. */
export function tellOfDeclaration(): void {
  const cities = PBjianghuwar.hotCityList;
  if (cities.length === 0) return;
  PBjianghuwar.hotCityList = [];
  const names = cities.map((id) => JiangHuHelp.getCityNameHtml(id, false)).join('、');
  UIOpen.ConfirmShow?.(GameUtil.format(Lang.v('jianghuwar', 'hot_war_my'), names), PBjianghuwar, (answer) => {
    if (answer === YES) UIOpen.JiangHuSysShow?.(cities[0]);
  });
}
