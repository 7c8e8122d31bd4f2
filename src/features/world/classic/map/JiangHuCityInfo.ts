import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { TableMng } from '../../../../core/data/TableMng';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import { CityType } from '../../../../defs/JiangHuConst';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { UILayer } from '../../../../ui/framework/UILayer';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { JiangHuTables } from '../JiangHuTables';
import { PBjianghu } from '../PBjianghu';
import { JiangHuCityInfoUI } from './JiangHuCityInfo.ui';

const GUIDE_EFFECT = 4001028;
const GUIDE_TIME = 3000;

/** Who holds a city, how it is guarded and what it yields. */
export class JiangHuCityInfo extends UILayer<JiangHuCityInfoUI> {
  constructor(private readonly _cityId: number) {
    super(JiangHuCityInfoUI);
  }

  static create(cityId: number): void {
    new JiangHuCityInfo(cityId).open();
  }

  override init(): void {
    super.init();
    this.hear(1102, () => this.fill());
    const { img_title, lb_name, lb_sight } = this.ui;
    const type = JiangHuTables.getCityType(this._cityId);
    img_title.skin = `res/jianghu/title/${type === CityType.TangMen ? 'title_tangmen' : 'title_menpai'}.png`;
    lb_name.text = JiangHuTables.getCityName(this._cityId);
    lb_name.color = JiangHuTables.getCityTypeColor(type, false);
    lb_sight.text = TableMng.v_s('lingdi', this._cityId, 'fengjing');
    PBjianghu.reqCityInfo(this._cityId);
  }

  /** The guide plants the player's own flag here. */
  newbieShowEff(): void {
    const { lb_army, box_newbieEff } = this.ui;
    lb_army.text = PBjianghu.getSectNameMin(PBrole.getName());
    box_newbieEff.destroyChildren();
    EffectMng.addEffect(GUIDE_EFFECT, box_newbieEff, 10, 2, 0, true);
    this.after(GUIDE_TIME, () => {
      box_newbieEff.destroyChildren();
      EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.JiangHuCityInfoEffShow);
    });
  }

  private fill(): void {
    const city = PBjianghu.cityInfo;
    if (!city) return;
    const { img_city, lb_army, lb_lv, lb_num, sp_good } = this.ui;
    lb_army.text = city.ownerName || JiangHuTables.getJiangHuLangStr('lb_4');
    lb_lv.text = String(city.npcLv);
    lb_num.text = String(city.npcNum);
    JiangHuTables.setCityTypeIcon(img_city, JiangHuTables.getCityType(city.cityId));
    const items = JiangHuTables.getManorCityAwardItemList(city.cityId);
    sp_good.destroyChildren();
    const cells = GoodsItemMng.CreateGoodsNum(sp_good, GoodsPrefab.noname, items.length, { center: true });
    GoodsItemMng.UpdateGoodsItems(cells, items);
  }
}
