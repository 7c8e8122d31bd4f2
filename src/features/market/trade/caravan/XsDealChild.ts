/*
 * Runs the dealing page: the map with its city markers, the list of goods, the chest and the
 * countdowns. The data lives in `PBtrade`; the page asks for it with `reqShopInfo` and draws from
 * `PBtrade.info`, so drawing stops early while there is no scene or no info. `initView` makes the
 * markers once, `updateInfo` redraws list and map, and `tick` refreshes the times and asks the
 * server again once one of them has run out.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { TableMng } from '../../../../core/data/TableMng';
import { ScreenAdapt } from '../../../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { RENEWALS } from '../../../../core/net/commands';
import { textsOf } from '../../../../core/text/textsOf';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { PBtrade } from '../../../../state/trade/PBtrade';
import { XingShangHelp } from '../../../../state/trade/XingShangHelp';
import { SubPanel } from '../../../../ui/widgets/SubPanel';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { tradeColor } from './tradeColor';
import type { XsDealChildUI } from './XingShang.ui';
import { XsCityItem } from './XsCityItem';
import { XsDealChildItem } from './XsDealChildItem';

const RULES = 26;
/**
 * The key under which `ConstHelp` finds the limit, not the limit itself.
 */
const DAILY_LIMIT = 650;
const CHEST_EFFECT = 4000243;
const CHEST_LOWER = 15;
const DESIGN_WIDTH = 900;
const WIDEST_MAP = 1024;
/** What stands above and below the goods. */
const BESIDE_LIST = 955;
const INK = '#2b3538';

const text = textsOf('xingshang');

/** The city's goods, for buying or for selling, below the map of the period. */
export class XsDealChild extends SubPanel<XsDealChildUI> {
  private cities: readonly XsCityItem[] = [];
  /**
   * Held so that the chest carries at most one effect; null means that none is running.
   */
  private chestEffect: EffectSprite | null = null;

  override initView(ui: XsDealChildUI): void {
    this.hear(RENEWALS, () => PBtrade.reqShopInfo(PBtrade.cityId));
    UIHelp.AddClick(ui.img_award, PBtrade, PBtrade.reqGetAwardTime, [], true);
    tellRules(ui.btn_tip, RULES);
    UIHelp.AddClick(ui.lb_noshop, this, () => EventMng.instance.event(EventMng.JiangHuXsGoShop));
    // The markers are made once, in the order of the places; `updateInfo` relies on that order to
    // match them by index.
    this.cities = XingShangHelp.getCityPlaceId(PBtrade.openid).map((city) => {
      const marker = ui.spr_city.addChild(new XsCityItem());
      marker.show(city);
      return marker;
    });
    this.resize();
  }

  /** Every city has prices of its own, so each showing asks for them. */
  override show(): void {
    super.show();
    if (this.scene) PBtrade.reqShopInfo(PBtrade.cityId);
  }

  override resize(): void {
    const { scene } = this;
    if (!scene) return;
    const topBar = ScreenAdapt.getTopBarH();
    const width = Math.min(ScreenInfo.width, WIDEST_MAP);
    scene.y = topBar;
    // At a screen width of 1140 the map takes 1024 and starts at (900 - 1024) / 2 = -62, while the
    // sky takes the full 1140 from -120.
    scene.pn_scene.width = width;
    scene.pn_scene.x = (DESIGN_WIDTH - width) / 2;
    scene.img_sky.x = (DESIGN_WIDTH - ScreenInfo.width) / 2;
    scene.img_sky.width = ScreenInfo.width;
    // A height of 1600 without a top bar gives 1600 - 955 = 645, as in the layout. The page is
    // moved down by the top bar, so the list has to lose as much.
    scene.list_item.height = ScreenInfo.height - BESIDE_LIST - topBar;
  }

  override updateInfo(): void {
    const { scene } = this;
    if (!scene || PBtrade.errorFlag || !PBtrade.info) return;
    // Buying lists the rows of the whole table; selling lists what `getSellShopData` returns, and
    // an empty result brings up `spr_noshop`.
    const goods = PBtrade.goShopping ? TableMng.getTB('xingshangwp').aIds.map(Number) : XingShangHelp.getSellShopData();
    UIHelp.fillList(scene.list_item, XsDealChildItem, goods);
    scene.spr_noshop.visible = goods.length === 0;
    scene.img_bg.skin = XingShangHelp.getScenBg(PBtrade.openid);
    const places = XingShangHelp.getCityPlaceId(PBtrade.openid);
    // Showing a marker again also updates the head, since `show` compares the marker's id with the
    // current city.
    for (const [index, marker] of this.cities.entries()) if (places[index]) marker.show(places[index]);
    this.updateCd();
  }

  /** Every second: what is over is asked for again, until the server names a later time. */
  tick(): void {
    this.updateCd();
    // A missing count reads as 1 here, so that it does not pass for a used-up one. With 0 left, a
    // recovery at 4000 and a refresh at 5000, requests go out from 4000 on; with 2 left, from
    // 5000.
    const { nextRefreshTs = 0, todayLeftCnt = 1, buyCntRecoverTs = 0 } = PBtrade.info ?? {};
    const now = ServerTime.GetServerTimeSec();
    const isOver = now >= nextRefreshTs || (todayLeftCnt <= 0 && now >= buyCntRecoverTs);
    if (PBtrade.info && isOver) PBtrade.reqShopInfo(PBtrade.cityId);
  }

  override updateCd(): void {
    if (!this.scene || !PBtrade.info) return;
    this.showRefresh(this.scene);
    this.showChest(this.scene);
    this.showCount(this.scene);
  }

  override dispose(): void {
    EffectMng.removeEffect(this.chestEffect);
    this.chestEffect = null;
    super.dispose();
  }

  private showRefresh({ box_time, lab_time }: XsDealChildUI): void {
    const refresh = PBtrade.info?.nextRefreshTs ?? 0;
    box_time.visible = ServerTime.GetServerTimeSec() < refresh;
    lab_time.text = ServerTime.distServerTimeStr(refresh) + text('afterrefresh');
  }

  private showChest({ img_award, lab_time2 }: XsDealChildUI): void {
    const canOpen = XingShangHelp.isArward();
    img_award.skin = `res/xingshang/xsbaoxiang_icon_0${canOpen ? 1 : 2}.png`;
    lab_time2.color = canOpen ? tradeColor(true) : INK;
    lab_time2.text = canOpen
      ? text('getyp')
      : ServerTime.distServerTimeStr(PBtrade.info?.rewardTs ?? 0) + text('afterTimegain');
    if (canOpen) {
      const { width, height } = img_award;
      // `updateCd` runs every second, so `??=` keeps a running effect instead of adding another.
      // In the 104 by 104 picture the effect stands at 52, 67.
      this.chestEffect ??= EffectMng.addEffect(CHEST_EFFECT, img_award, {
        x: width / 2,
        y: height / 2 + CHEST_LOWER,
        loop: true,
      });
    } else {
      EffectMng.removeEffect(this.chestEffect);
      this.chestEffect = null;
    }
  }

  private showCount({ lab_num }: XsDealChildUI): void {
    const { todayLeftCnt = 0, buyCntRecoverTs = 0 } = PBtrade.info ?? {};
    lab_num.text =
      todayLeftCnt > 0
        ? `${text('jrmr')} ${todayLeftCnt}/${ConstHelp.getConstNumber(DAILY_LIMIT)}`
        : ServerTime.distServerTimeStr(buyCntRecoverTs) + text('hhf');
  }
}
