/*
 * Fills the view of one city from the answer that PBjianghuplus holds in cityInfo, so that answer
 * must be there before the view is opened. Names, guards, neighbours and yield are written once in
 * init. The power goes through showPower, as it can change while the view is open.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GoodsPrefab } from '../../../defs/GameEnum';
import { view } from '../../../framework/view';
import type { CityInfo2 } from '../../../proto';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusMapInfoUI, NEIGHBOURS_END } from './windows.ui';

const NOBODY = '#787878';

/** A city of the seasons' map: its power, its guards, its neighbours and what it yields. */
export class JiangHuPlusMapInfo extends view(JiangHuPlusMapInfoUI) {
  override init(): void {
    super.init();
    const city = PBjianghuplus.cityInfo?.cityInfo;
    // Without an answer the view keeps the plain look of its layout.
    if (!city) return;
    const { lb_title, img_city, lb_name, lb_lv, lb_num, lb_near, lb_sight, box_yield, sp_good } = this.ui;
    const { cityId, npcLv, npcNum } = city;
    lb_title.text = '城池';
    lb_name.text = JiangHuPlusHelp.getCityName(cityId);
    lb_name.color = JiangHuPlusHelp.getCityNameColor(cityId, false);
    lb_lv.text = String(npcLv);
    lb_num.text = String(npcNum);
    lb_sight.text = TableMng.v_s('s2lingdi', cityId, 'fengjing');
    JiangHuPlusHelp.setCityFace(img_city, cityId);
    const near = JiangHuPlusHelp.getCityModel(cityId)?.nearCityIds ?? [];
    lb_near.html = near.map((id) => JiangHuPlusHelp.getCityNameHtml(id, false)).join('，');
    // The yield moves down when the neighbours need more lines, but never above NEIGHBOURS_END.
    // The height depends on the text, so this has to follow the line that sets it.
    box_yield.y = Math.max(NEIGHBOURS_END, lb_near.y + lb_near.height);
    const items = JiangHuPlusHelp.getManorCityAwardItemList(cityId);
    const cells = GoodsItemMng.CreateGoodsNum(sp_good, GoodsPrefab.noname, items.length, { center: true });
    GoodsItemMng.UpdateGoodsItems(cells, items);
    // The store's own entry for the city is preferred to the answer, which is as old as the view.
    this.shows(() => this.showPower(PBjianghuplus.getCityInfo(cityId) ?? city));
  }

  /** It may be taken meanwhile. */
  private showPower({ powerId }: CityInfo2): void {
    const { lb_power } = this.ui;
    // Nobody's city has no model, which leads to the text for no power and the grey colour.
    const power = JiangHuPlusHelp.getPowerModel(Number(powerId));
    lb_power.text = power?.name ?? JiangHuPlusHelp.getLangStr('power_no');
    lb_power.color = power ? JiangHuPlusHelp.getPowerColor(power.id) : NOBODY;
  }
}
