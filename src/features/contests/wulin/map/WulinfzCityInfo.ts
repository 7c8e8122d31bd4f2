/*
 * Shows one city in a window: the table gives its name, picture, sights and points, the store its
 * holder and guards. The id is fixed when the window is made. One method draws everything and is
 * handed to shows; it keeps nothing between runs, so it can be run again at any time.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { UILayer } from '../../../../framework/UILayer';
import { PBwulinfenzheng } from '../PBwulinfenzheng';
import { WulinfzHelp } from '../WulinfzHelp';
import { WulinfzCityInfoUI } from './WulinfzMap.ui';

/** Whose a city is, who guards it, and what it brings. */
export class WulinfzCityInfo extends UILayer<WulinfzCityInfoUI> {
  constructor(private readonly cityId: number) {
    super(WulinfzCityInfoUI);
  }

  static create(cityId: number): void {
    new WulinfzCityInfo(cityId).open();
  }

  override init(): void {
    super.init();
    this.shows(() => this.draw());
  }

  private draw(): void {
    const { ui, cityId } = this;
    const holder = WulinfzHelp.holderOf(cityId);
    // A city the store knows nothing of shows 0 guards of level 0.
    const { npcNum = 0, npcLv = 0 } = PBwulinfenzheng.cityInfoDict.get(cityId) ?? {};
    // The first part of the column is skipped: "1_30_5" gives 30 for the group and 5 for the
    // player. Missing parts count as 0.
    const [, group = '0', player = '0'] = TableMng.v_s('disputecity', cityId, 'continued').split('_');
    const everyMinute = (points: string) => GameUtil.format(Lang.v('wulinfenzheng', 'minute'), points);
    ui.lb_title.text = WulinfzHelp.getCityName(cityId);
    ui.img_city.skin = WulinfzHelp.getCityPicture(cityId);
    ui.lb_sight.text = TableMng.v_s('disputecity', cityId, 'fengjing');
    // A city without a holder needs its own word here, since getCityName(0) would give the name
    // used for those who belong to no group.
    ui.lb_army.text = holder > 0 ? WulinfzHelp.getCityName(holder) : Lang.v('wulinfenzheng', 'zhongli');
    ui.lb_army.color = WulinfzHelp.getGroupColor(holder);
    ui.lb_num.text = GameUtil.format(Lang.v('wulinfenzheng', 'guards'), npcNum, npcLv);
    ui.lb_sljifen.text = everyMinute(group);
    ui.lbl_grjifen.text = everyMinute(player);
  }
}
