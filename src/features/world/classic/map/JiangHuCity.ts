/*
 * Draws one city of the map and keeps it up to date. `setData` stores the map's record, looks up
 * the matching record in `PBjianghu`, writes the name and picture, and ends in `updateData`. That
 * second step covers what changes in play, the flags and the fight effect, and can be called again
 * by itself.
 */
import { CityStatus } from '../../../../defs/CityStatus';
import { CiytWarStatus } from '../../../../defs/JiangHuConst';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import type { CityVo } from '../../../../gfx/map/CityVo';
import type { CityItem } from '../../../../gfx/map/JiangHuCityNode';
import { JiangHuHelp } from '../JiangHuHelp';
import type { JiangHuVoCity } from '../JiangHuVoCity';
import { PBjianghu } from '../PBjianghu';
import { JiangHuCityUI } from './JiangHuCity.ui';

const FIGHT = { effect: 20005, x: 125, y: 75 };

/** A city on the map: its name, whose it is, and whether it is fought over. */
export class JiangHuCity extends JiangHuCityUI implements CityItem {
  cityVoBase: CityVo | null = null;
  /**
   * Undefined when `PBjianghu` has no record for the id; the name and picture are then not written
   * and `updateData` returns at once.
   */
  voCity: JiangHuVoCity | undefined;
  private fight: EffectSprite | null = null;

  setData(city: CityVo): void {
    this.cityVoBase = city;
    this.voCity = PBjianghu.getVoCity(city.cityId);
    if (this.voCity) {
      const { cityName, type } = this.voCity;
      this.lb_name.text = cityName;
      JiangHuHelp.setCityTypeColor(this.lb_name, type, true);
      JiangHuHelp.setCityFace(this.img_city, city.cityId);
    }
    this.updateData();
  }

  updateData(): void {
    const { voCity } = this;
    // The city that the guide to the first war is using keeps the look it has; neither flags nor
    // effect are touched.
    if (!voCity || PBjianghu.getGuideCityWarGuide(voCity.cityId)) return;
    // Leans on the order of `CityStatus`: only a status ranked above Mist gets as far as the fight
    // effect.
    if (JiangHuHelp.getCityOpenStatus(voCity.cityId).status > CityStatus.Mist) this.showFight(voCity.cityId);
    const { show, name, skin } = PBjianghu.getCitySectName(voCity, true);
    this.img_army.visible = show;
    this.img_army.skin = skin;
    this.lb_army.text = name;
    this.img_flag.visible = PBjianghu.getCityIsMyHot(voCity);
  }

  /** Nothing on a city of this map runs out. */
  updateTime(): void {}

  private showFight(cityId: number): void {
    const isFight = JiangHuHelp.getFightStatus(cityId) === CiytWarStatus.Pk;
    // Acts only on a change. With a fight on and an effect present, true === true returns, so the
    // loop isn't restarted or doubled by each update. When the fight ends, false differs from
    // true, and the effect is removed and the field set back to null.
    if (isFight === (this.fight !== null)) return;
    EffectMng.removeEffect(this.fight);
    this.fight = isFight ? EffectMng.addEffect(FIGHT.effect, this, { x: FIGHT.x, y: FIGHT.y, loop: true }) : null;
  }
}
