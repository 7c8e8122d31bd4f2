/*
 * Offers the actions of one city as buttons. `setData` takes the list that `JiangHuHelp` gives for
 * the city, `setDataNewbie` a fixed set of three; both pass through `buttonOf` and end in the base
 * panel's `show`. A press comes back by `onCityBtn`, which looks the id up in `actions`.
 * Conditions such as the hours of war or having a guild are checked at the press, so a button may
 * be shown and still refuse.
 */
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { Lang } from '../../../../core/text/Lang';
import { CityStatus } from '../../../../defs/CityStatus';
import { BigWarType, CityBtnType, CityOnBtn, CitySectStatus } from '../../../../defs/JiangHuConst';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { type CityButton, CityPanel } from '../../../../kits/map/CityPanel';
import type { CityBtn } from '../../../../kits/map/CityPanel.ui';
import { XingShangHelp } from '../../../../state/trade/XingShangHelp';
import { type JiangHuCityBtnVo, JiangHuHelp } from '../JiangHuHelp';
import { PBjianghu } from '../PBjianghu';
import { JiangHuCityInfo } from './JiangHuCityInfo';

const CITY_RULES = 48;
const BIG_WAR_RULES = 90;
const TRADE = 'res/jianghu/btn/xingshang_icon_01.png';
const GUIDE_BTNS = [CityOnBtn.See, CityOnBtn.Help, CityOnBtn.Atk];
const CLOSED: readonly CityStatus[] = [CityStatus.WarCd, CityStatus.Day];
const WAR_BTNS: readonly CityOnBtn[] = [CityOnBtn.War, CityOnBtn.Def, CityOnBtn.Atk];
/** Why there is no war, as texts. */
const REASONS: Readonly<Partial<Record<CityStatus, string>>> = {
  [CityStatus.WarCd]: 'city_btn_status_1',
  [CityStatus.Day]: 'city_btn_status_0',
};

/** Calls a feature, or says that it isn't open. */
function withFeature<Feature>(feature: Feature | undefined, run: (feature: Feature) => void): void {
  // `feature` is whatever a registry lookup gave, and undefined leads to the message. The callback
  // gets it already narrowed, so it needs no check of its own.
  if (feature) run(feature);
  else say(Lang.v('common', 'xitwkf'));
}

/** What can be done in a city of the world map. */
export class JiangHuCityPanel extends CityPanel {
  /**
   * Partial on purpose of the lookup in `onCityBtn`: an id without an entry does nothing when
   * pressed. The arrows put off `this.cityId` and each `use` until the press, so a feature
   * registered after the panel was built is still found.
   */
  private readonly actions: Readonly<Partial<Record<CityOnBtn, () => void>>> = {
    [CityOnBtn.See]: () => JiangHuCityInfo.create(this.cityId),
    [CityOnBtn.War]: () => this.declareWar(),
    [CityOnBtn.Atk]: () => this.goToWar(),
    // Defending ends in the same request as attacking, but asks for a guild first.
    [CityOnBtn.Def]: () => this.goToWar(true),
    [CityOnBtn.Build]: () => this.build(),
    [CityOnBtn.NameList]: () => withFeature(use('PBjianghubigwar'), (war) => war.reqArmyList()),
    [CityOnBtn.Goto]: () =>
      withFeature(use('PBjianghubigwar'), (war) => {
        if (war.getBigWarMyJoinStatus()) UIOpen.JiangHuBigWarShow?.();
        else war.showNoJiangHuWarTip();
      }),
    [CityOnBtn.Office]: () => withFeature(use('PBjianghubigwar'), (war) => war.reqOfficeList()),
    [CityOnBtn.Help]: () => this.showRules(),
  };

  setData(): void {
    const buttons = JiangHuHelp.getCityBtnList(this.cityId).map((button) => this.buttonOf(button));
    // The trade button is only an addition: with no city buttons the list stays empty, even where
    // the caravan passes.
    this.show(buttons.length > 0 ? [...buttons, ...this.trade()] : []);
  }

  /** The buttons that the guide speaks of. */
  setDataNewbie(): void {
    // Built directly from ids, so the state of the city has no say in which buttons appear. They
    // use the type `City`, the one that `getBtnItem` searches for.
    const buttons = GUIDE_BTNS.map((id) => JiangHuHelp.setCityBtnInfo(CityBtnType.City, id, SysId.JIANGHU));
    this.show(
      buttons.map((button) => this.buttonOf(button)),
      false,
    );
  }

  getBtnItem(id: CityOnBtn): CityBtn | undefined {
    // Keys join type and id with an underscore. Undefined when the panel has no such button, so
    // callers have to allow for that.
    return this.cityBtns.get(`${CityBtnType.City}_${id}`);
  }

  /** Does what a button does; the panel stays. */
  onCityBtn(id: CityOnBtn): void {
    this.actions[id]?.();
  }

  /** Where the caravan comes through. */
  private trade(): CityButton[] {
    const { cityId } = this;
    // The city has to be on the route and the trade system open. Otherwise the result is an empty
    // array, which adds nothing when spread.
    const isThere = XingShangHelp.isOnRoute(cityId) && SysOpenMng.gInst().checkOpenSys(SysId.JIANGHU_XINGSHANG, false);
    const press = () => UIOpen.XingShangShow?.(cityId);
    return isThere ? [{ uid: 'xingshang', skin: TRADE, press }] : [];
  }

  private buttonOf({ id, uid }: JiangHuCityBtnVo): CityButton {
    // A function rather than a text, so the reason can be worked out from the status at the time
    // it is asked for.
    const badge = () => (WAR_BTNS.includes(id) ? this.whyPeace() : '');
    return { uid, badge, skin: JiangHuHelp.getCityBtnSkin(id), press: () => this.onCityBtn(id) };
  }

  private whyPeace(): string {
    const reason = REASONS[JiangHuHelp.getCityOpenStatus(this.cityId).status];
    // The badge is just a hint. It is silent for the guide's city, while a press still goes
    // through `isWarTime`, which doesn't ask about the guide.
    return reason && !PBjianghu.getGuideCityWarGuide(this.cityId) ? JiangHuHelp.getJiangHuLangStr(reason) : '';
  }

  /** Tells the player when the city is closed for wars. */
  private isWarTime(): boolean {
    const { status, tipStr } = JiangHuHelp.getCityOpenStatus(this.cityId);
    // Only `WarCd` and `Day` count as closed; any other status passes.
    const isOpen = !CLOSED.includes(status);
    if (!isOpen) say(tipStr);
    return isOpen;
  }

  private declareWar(): void {
    // The time is checked first, so during closed hours the guild isn't looked at and the player
    // gets the tip about the time.
    if (!this.isWarTime() || !JiangHuHelp.isSectId()) return;
    withFeature(UIOpen.JiangHuWarHotTipShow, (open) => open(this.cityId));
  }

  private goToWar(needsGuild = false): void {
    // For an attack `needsGuild` is false, which skips `isSectId` altogether.
    if (!this.isWarTime() || (needsGuild && !JiangHuHelp.isSectId())) return;
    withFeature(use('PBjianghuwar'), (wars) => wars.reqWar(this.cityId));
  }

  private build(): void {
    if (!JiangHuHelp.isSectId()) return;
    // `getCityIsMySect` yields a status, not a yes or no, so it has to be compared with `My`.
    const isMine = PBjianghu.getCityIsMySect(PBjianghu.getVoCity(this.cityId)) === CitySectStatus.My;
    if (isMine) withFeature(use('PBsaijibuild'), (buildings) => buildings.reqCity(this.cityId));
    else say(JiangHuHelp.getJiangHuLangStr('tip_20'));
  }

  private showRules(): void {
    // Rules 90 are for a city whose big war is open, rules 48 for the rest.
    const isBigWar = PBjianghu.getBigCityOpenType(this.cityId) === BigWarType.OpenYes;
    UIOpen.WanFaShouMShow?.(isBigWar ? BIG_WAR_RULES : CITY_RULES);
  }
}
