/*
 * Fills one button of a city with its picture and, on the three war buttons, a plaque that tells
 * why war is closed there.
 */
import { CityStatus } from '../../../../defs/CityStatus';
import { CityOnBtn } from '../../../../defs/JiangHuConst';
import { type JiangHuCityBtnVo, JiangHuHelp } from '../JiangHuHelp';
import { PBjianghu } from '../PBjianghu';
import { JiangHuCityBtnUI } from './JiangHuCityPanel.ui';

const WAR_BTNS: readonly CityOnBtn[] = [CityOnBtn.War, CityOnBtn.Def, CityOnBtn.Atk];
/** Why there is no war, as texts. */
const CLOSED: Readonly<Partial<Record<CityStatus, string>>> = {
  [CityStatus.WarCd]: 'city_btn_status_1',
  [CityStatus.Day]: 'city_btn_status_0',
};

/** One round button of a city's panel. */
export class JiangHuCityBtn extends JiangHuCityBtnUI {
  setData({ id }: JiangHuCityBtnVo, cityId: number): void {
    this.btn_ok.skin = JiangHuHelp.getCityBtnSkin(id);
    // Gives undefined for other buttons, and also for a war button whose status has no entry in
    // `CLOSED`. Both cases hide the plaque, so an old text in it doesn't show.
    const closed = WAR_BTNS.includes(id) ? CLOSED[JiangHuHelp.getCityOpenStatus(cityId).status] : undefined;
    if (closed) this.lb_status.text = JiangHuHelp.getJiangHuLangStr(closed);
    // The guide's city keeps the plaque hidden even when there is a reason.
    this.img_status.visible = Boolean(closed) && !PBjianghu.getGuideCityWarGuide(cityId);
  }
}
