import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { PBjianghuwar } from './PBjianghuwar';

/** Who was busy may come to read it after the war is over. */
function isStillOn(cityId: number): boolean {
  const own = PBrole.getSectID();
  const city = PBjianghu.getVoCity(cityId)?.server;
  if (city) return city.inFight || city.xuanzhanSectId === own;
  return PBjianghu.getManorCityModel(cityId)?.ownerId !== own;
}

/** The player's guild has declared war: he is asked once whether he comes along. */
export function tellOfDeclaration(): void {
  const cities = PBjianghuwar.hotCityList.filter(isStillOn);
  PBjianghuwar.hotCityList = [];
  if (cities.length === 0) return;
  const names = cities.map((id) => JiangHuHelp.getCityNameHtml(id, false)).join('、');
  ask(PBjianghuwar, GameUtil.format(Lang.v('jianghuwar', 'hot_war_my'), names), () =>
    UIOpen.JiangHuSysShow?.(cities[0], true),
  );
}
