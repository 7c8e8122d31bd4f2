/*
 * The card that only informs about a city: it adds a title picture to the shared card and a short
 * show for the guide. `create` builds and opens it; the base class does the requests and the
 * filling.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { CityType } from '../../../../defs/JiangHuConst';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { JiangHuTables } from '../JiangHuTables';
import { PBjianghu } from '../PBjianghu';
import { CityCard } from './CityCard';
import { JiangHuCityInfoUI } from './CityCard.ui';

const GUIDE_EFFECT = 4001028;
const GUIDE_TIME = 3000;

/** What there is to know of a city. */
export class JiangHuCityInfo extends CityCard<JiangHuCityInfoUI> {
  constructor(cityId: number) {
    super(JiangHuCityInfoUI, cityId);
  }

  static create(cityId: number): void {
    new JiangHuCityInfo(cityId).open();
  }

  override init(): void {
    super.init();
    // Picks between two title pictures; every type other than `TangMen` gets the second.
    const isHall = JiangHuTables.getCityType(this.cityId) === CityType.TangMen;
    this.ui.img_title.skin = `res/jianghu/title/${isHall ? 'title_tangmen' : 'title_menpai'}.png`;
  }

  /** The guide plants the player's own flag here. */
  newbieShowEff(): void {
    // Overwrites the owner only on screen. `PBjianghu.cityInfo` stays as it is, so a later `fill`
    // would write the real owner again.
    const { lb_army, box_newbieEff } = this.ui;
    lb_army.text = PBjianghu.getSectNameMin(PBrole.getName());
    box_newbieEff.destroyChildren();
    EffectMng.addEffect(GUIDE_EFFECT, box_newbieEff, { x: 10, y: 2, loop: true });
    // The effect loops and wouldn't end by itself, so it is cleared after `GUIDE_TIME`. Only then
    // does the event go out, which lets a listener go on once the show is over.
    this.after(GUIDE_TIME, () => {
      box_newbieEff.destroyChildren();
      EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.JiangHuCityInfoEffShow);
    });
  }
}
