/*
 * Draws one city of the map in three steps, split by how often things change. setData sets the
 * name and picture for a city, updateData follows the holder and the fight, and updateTime writes
 * the countdown; each step calls the next. Holder, fight and rest time are read from the store by
 * id, so the node itself keeps just the id and the running effect.
 */
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import type { CityVo } from '../../../../gfx/map/CityVo';
import type { CityItem } from '../../../../gfx/map/JiangHuCityNode';
import { PBwulinfenzheng } from '../PBwulinfenzheng';
import { WulinfzHelp } from '../WulinfzHelp';
import { WulinfzCityUI } from './WulinfzMap.ui';

/**
 * x 125 is the middle of img_city, which spans 25 to 225 in the layout; move both together.
 */
const FIGHT = { effect: 20005, x: 125, y: 75 };

/** A city, the group that holds it, and how long the player's team rests there. */
export class WulinfzCity extends WulinfzCityUI implements CityItem {
  private cityId = 0;
  private fight: EffectSprite | null = null;

  setData({ cityId }: CityVo): void {
    this.cityId = cityId;
    WulinfzHelp.nameCity(this.lb_name, cityId);
    this.img_city.skin = WulinfzHelp.getCityPicture(cityId);
    this.updateData();
  }

  updateData(): void {
    const isFought = PBwulinfenzheng.cityInfoDict.get(this.cityId)?.inFight ?? false;
    this.img_army.skin = WulinfzHelp.getGroupFlag(WulinfzHelp.holderOf(this.cityId));
    this.updateTime();
    // Leaves when the effect already fits the state. Without this, each refresh during a fight
    // would remove the looping effect and start it again.
    if (isFought === (this.fight !== null)) return;
    EffectMng.removeEffect(this.fight);
    this.fight = isFought ? EffectMng.addEffect(FIGHT.effect, this, { x: FIGHT.x, y: FIGHT.y, loop: true }) : null;
  }

  updateTime(): void {
    // A city without an entry counts as ending at -1, so the label stays empty. With an end at
    // 1000 and a server time of 940, 60 seconds are shown; at 1001 the text is gone.
    const left = (PBwulinfenzheng.cdDict.get(this.cityId) ?? -1) - ServerTime.GetServerTimeSec();
    this.lbl_cd.text = left >= 0 ? Lang.v('wulinfenzheng', 'shangzhenCd') + ServerTime.toClockMS(left) : '';
  }
}
