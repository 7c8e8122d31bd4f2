import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { UISound } from '../../../../core/host/UISound';
import { Lang } from '../../../../core/text/Lang';
import { CityStatus } from '../../../../defs/CityStatus';
import { SysId } from '../../../../defs/GameEnum';
import { BigWarType, CityBtnType, CityOnBtn, CitySectStatus } from '../../../../defs/JiangHuConst';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { ease, tweens } from '../../../../engine';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { type JiangHuCityBtnVo, JiangHuHelp } from '../JiangHuHelp';
import { PBjianghu } from '../PBjianghu';
import { JiangHuCityBtn } from './JiangHuCityBtn';
import { JiangHuCityInfo } from './JiangHuCityInfo';
import { JiangHuCityPanelUI } from './JiangHuCityPanel.ui';

const RADIUS = 200;
const OPEN_TIME = 200;
const CITY_RULES = 48;
const BIG_WAR_RULES = 90;
const GUIDE_BTNS = [CityOnBtn.See, CityOnBtn.Help, CityOnBtn.Atk];
const CLOSED: readonly CityStatus[] = [CityStatus.WarCd, CityStatus.Day];

function fly(words: string): void {
  UIOpen.FlyWordShow?.(words);
}

/** Calls a feature, or says that it isn't open. */
function withFeature<Feature>(feature: Feature | undefined, run: (feature: Feature) => void): void {
  if (feature) run(feature);
  else fly(Lang.v('common', 'xitwkf'));
}

/** What can be done in a city: round buttons that open over it. */
export class JiangHuCityPanel extends JiangHuCityPanelUI {
  cityId = 0;
  /** By the `uid` of their records. */
  readonly cityBtns = new Map<string, JiangHuCityBtn>();

  private readonly actions: Readonly<Partial<Record<CityOnBtn, () => void>>> = {
    [CityOnBtn.See]: () => JiangHuCityInfo.create(this.cityId),
    [CityOnBtn.War]: () => this.declareWar(),
    [CityOnBtn.Atk]: () => this.goToWar(),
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

  constructor() {
    super();
    // A touch on a button gets here too; it comes too soon after the first to count.
    UIHelp.AddClick(this.box_btns, this, this.close);
  }

  setData(cityId: number): void {
    UISound.playUISound(UISound.tytc_5);
    this.show(cityId, JiangHuHelp.getCityBtnList(cityId));
  }

  /** The buttons that the guide speaks of. */
  setDataNewbie(cityId: number): void {
    const buttons = GUIDE_BTNS.map((id) => JiangHuHelp.setCityBtnInfo(CityBtnType.City, id, SysId.JIANGHU));
    this.show(cityId, buttons);
  }

  getBtnItem(id: CityOnBtn): JiangHuCityBtn | undefined {
    return this.cityBtns.get(`${CityBtnType.City}_${id}`);
  }

  /** Does what a button does; the panel stays. */
  onCityBtn(id: CityOnBtn): void {
    this.actions[id]?.();
  }

  private show(cityId: number, buttons: readonly JiangHuCityBtnVo[]): void {
    this.cityId = cityId;
    PBjianghu.setCityPanelId(cityId);
    this.addButtons(buttons);
    const opened = () => EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.JiangHuCityTipList);
    this.box_main.scale(0.1, 0.1);
    tweens.to(this.box_main, { scaleX: 1, scaleY: 1 }, OPEN_TIME, ease.backOut, opened);
  }

  private addButtons(buttons: readonly JiangHuCityBtnVo[]): void {
    const { width, height } = this.box_btns;
    const points = JiangHuHelp.getCityBtnPoints(width / 2, height, RADIUS, buttons.length);
    for (const [index, { x, y }] of points.entries()) {
      const record = buttons[index]!;
      const button = this.box_btns.addChild(new JiangHuCityBtn());
      button.pivot(button.width / 2, button.height / 2).pos(x, y);
      button.setData(record, this.cityId);
      UIHelp.AddClick(button, this, this.act, [record.id]);
      this.cityBtns.set(record.uid, button);
    }
  }

  private act(id: CityOnBtn): void {
    this.onCityBtn(id);
    this.close();
  }

  private close(): void {
    EventMng.instance.event(EventMng.JiangHuCityPanelClose);
  }

  /** Tells the player when the city is closed for wars. */
  private isWarTime(): boolean {
    const { status, tipStr } = JiangHuHelp.getCityOpenStatus(this.cityId);
    const isOpen = !CLOSED.includes(status);
    if (!isOpen) fly(tipStr);
    return isOpen;
  }

  private declareWar(): void {
    if (!this.isWarTime() || !JiangHuHelp.isSectId()) return;
    withFeature(UIOpen.JiangHuWarHotTipShow, (open) => open(this.cityId));
  }

  private goToWar(needsGuild = false): void {
    if (!this.isWarTime() || (needsGuild && !JiangHuHelp.isSectId())) return;
    withFeature(use('PBjianghuwar'), (wars) => wars.reqWar(this.cityId));
  }

  private build(): void {
    if (!JiangHuHelp.isSectId()) return;
    const isMine = PBjianghu.getCityIsMySect(PBjianghu.getVoCity(this.cityId)) === CitySectStatus.My;
    if (isMine) withFeature(use('PBsaijibuild'), (buildings) => buildings.reqCity(this.cityId));
    else fly(JiangHuHelp.getJiangHuLangStr('tip_20'));
  }

  private showRules(): void {
    const isBigWar = PBjianghu.getBigCityOpenType(this.cityId) === BigWarType.OpenYes;
    UIOpen.WanFaShouMShow?.(isBigWar ? BIG_WAR_RULES : CITY_RULES);
  }
}
