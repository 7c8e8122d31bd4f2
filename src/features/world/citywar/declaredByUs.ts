import { UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghuwar } from './PBjianghuwar';

/** The player's guild has declared war: he is asked once whether he comes along. */
export function tellOfDeclaration(): void {
  const cities = PBjianghuwar.hotCityList;
  if (cities.length === 0) return;
  PBjianghuwar.hotCityList = [];
  const names = cities.map((id) => JiangHuHelp.getCityNameHtml(id, false)).join('、');
  ask(PBjianghuwar, GameUtil.format(Lang.v('jianghuwar', 'hot_war_my'), names), () =>
    UIOpen.JiangHuSysShow?.(cities[0], true),
  );
}
