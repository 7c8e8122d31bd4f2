/*
 * Base layer for popups about one city. `init` writes what the tables know of the city straight
 * away and sends a request for the rest; `fill` writes that live part from the shared
 * `PBjianghu.cityInfo` when 1102 is heard. A 1103 that names this city sends the request again, so
 * an open card follows changes. Subclasses hand in their layout and may extend both steps.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import { type LayoutClass, UILayer } from '../../../../framework/UILayer';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { JiangHuTables } from '../JiangHuTables';
import { PBjianghu } from '../PBjianghu';
import type { CityCardUI } from './CityCard.ui';

/** Who holds a city, how it is guarded and what it yields. */
export abstract class CityCard<UI extends CityCardUI> extends UILayer<UI> {
  constructor(
    layout: LayoutClass<UI>,
    protected readonly cityId: number,
  ) {
    super(layout);
  }

  override init(): void {
    super.init();
    // Listening starts before the request at the end of `init`, so even a quick answer finds its
    // listener.
    this.hear(1102, () => this.fill());
    this.hear(1103, ({ cityInfo }) => {
      if (cityInfo?.cityId === this.cityId) PBjianghu.reqCityInfo(this.cityId);
    });
    const { lb_name, lb_sight } = this.ui;
    lb_name.text = JiangHuTables.getCityName(this.cityId);
    lb_name.color = JiangHuTables.getCityTypeColor(JiangHuTables.getCityType(this.cityId), false);
    lb_sight.text = TableMng.v_s('lingdi', this.cityId, 'fengjing');
    PBjianghu.reqCityInfo(this.cityId);
  }

  protected fill(): void {
    const city = PBjianghu.cityInfo;
    if (!city) return;
    const { img_city, lb_army, lb_lv, lb_num, sp_good } = this.ui;
    lb_army.text = city.ownerName || JiangHuTables.getJiangHuLangStr('lb_4');
    lb_lv.text = String(city.npcLv);
    lb_num.text = String(city.npcNum);
    JiangHuTables.setCityFace(img_city, city.cityId);
    const items = JiangHuTables.getManorCityAwardItemList(city.cityId);
    // `fill` runs again on a later 1102, and without this the new cells would lie on top of the
    // old ones.
    sp_good.destroyChildren();
    const cells = GoodsItemMng.CreateGoodsNum(sp_good, GoodsPrefab.noname, items.length, { center: true });
    GoodsItemMng.UpdateGoodsItems(cells, items);
  }
}
