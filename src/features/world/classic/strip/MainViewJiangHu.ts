import { EventMng } from '../../../../core/data/registry/EventMng';
import { provide } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { StageLayers } from '../../../../core/host/StageLayers';
import { SysId } from '../../../../defs/GameEnum';
import type { Button } from '../../../../engine';
import { RedTipMng } from '../../../../ui/framework/RedTipMng';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { activeMap } from '../activeMap';
import { JiangHuHelp } from '../JiangHuHelp';
import { JiangHuMinMap } from './JiangHuMinMap';
import { MainViewJiangHuUI } from './MainViewJiangHu.ui';
import { MapThumb } from './MapThumb';

const ORDER = 9;
const LOWEST_SIDE = -250;
const SIDE_PITCH = 155;
const MANOR_INFO = 1;

const BUTTON_COMMANDS = [1101, 1017, 1010];
const CITY_COMMANDS = [1101, 1103, 1105, 5502, 5505];
const BAG = 1204;
const NEW_DAY = 1021;

/** What the main view adds over the world map: the map in small, and the ways to what goes on there. */
export class MainViewJiangHu {
  readonly sceneJiangHu = new MainViewJiangHuUI();
  private thumb: MapThumb | null = null;
  /** The main view of the city has a strip too, which stays empty. */
  private isOnMap = false;

  Init(): void {
    StageLayers.uiLayer.addChild(this.sceneJiangHu).zOrder = ORDER;
    this.isOnMap = activeMap() !== undefined;
    if (!this.isOnMap) return;
    const { btn_map, btn_manor, btn_hot, btn_team } = this.sceneJiangHu;
    UIHelp.AddClick(btn_map, this, this.openMinMap, [], true);
    UIHelp.AddClick(btn_manor, this, this.openManor, [], true);
    UIHelp.AddClick(btn_hot, this, () => UIOpen.JiangHuWarHotShow?.(), [], true);
    UIHelp.AddClick(btn_team, this, () => UIOpen.JiangHuWarTeamShow?.(), [], true);
    EventMng.instance.on(EventMng.LEVELUP, this, this.showButtons);
  }

  updateShow(shown: boolean): void {
    if (!this.isOnMap || !shown) return;
    if (this.thumb) this.thumb.update();
    else this.loadMap();
    this.showButtons();
    this.showWarDay();
  }

  netResponse(cmd: number): void {
    if (!this.isOnMap) return;
    if (CITY_COMMANDS.includes(cmd)) this.thumb?.update();
    if (BUTTON_COMMANDS.includes(cmd)) this.showButtons();
    if (cmd === BAG) this.refreshRedTip();
    if (cmd === NEW_DAY) this.showWarDay();
  }

  refreshRedTip(): void {
    if (!this.isOnMap) return;
    this.sceneJiangHu.img_red_manor.visible = RedTipMng.getRedStatus(SysId.LING_DI);
    this.sceneJiangHu.img_red_hot.visible = RedTipMng.redStatusCnt(SysId.JIANGHU_Hot) > 0;
  }

  dispose(): void {
    EventMng.instance.offAllCaller(this);
    this.thumb?.dispose();
    this.sceneJiangHu.destroy();
    this.isOnMap = false;
  }

  /** The map may still be loading; the next time that the strip shows, it is there. */
  private loadMap(): void {
    const mapVo = activeMap()?.mapVo;
    if (!mapVo) return;
    const { img_thumb } = this.sceneJiangHu;
    img_thumb.skin = JiangHuHelp.getHeFuMinMapSkin();
    this.thumb = new MapThumb(img_thumb, mapVo, JiangHuHelp.setCityMinIcon2);
  }

  /** The side buttons stand one above the other, without gaps for those that lead nowhere yet. */
  private showButtons(): void {
    const { btn_manor, btn_hot, btn_team } = this.sceneJiangHu;
    const buttons: readonly (readonly [Button, boolean])[] = [
      [btn_manor, Boolean(UIOpen.JiangHuManorShow)],
      [btn_hot, Boolean(UIOpen.JiangHuWarHotShow)],
      [btn_team, Boolean(UIOpen.JiangHuWarTeamShow) && RedTipMng.getRedStatus(SysId.JIANGHU_Team)],
    ];
    for (const [button, isShown] of buttons) button.visible = isShown;
    const shown = buttons.filter(([, isShown]) => isShown);
    for (const [index, [button]] of shown.entries()) button.y = LOWEST_SIDE - index * SIDE_PITCH;
    this.refreshRedTip();
  }

  /** Until the first wars, how many days are left. */
  private showWarDay(): void {
    const { status, str } = JiangHuHelp.getWarOpenInfo();
    this.sceneJiangHu.img_war.visible = !status;
    this.sceneJiangHu.lb_war.html = str;
  }

  private openMinMap(): void {
    const mapVo = activeMap()?.mapVo;
    if (mapVo) JiangHuMinMap.create(mapVo);
  }

  private openManor(): void {
    if (JiangHuHelp.isSectId()) UIOpen.JiangHuManorShow?.(MANOR_INFO);
  }
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    MainViewJiangHu: typeof MainViewJiangHu;
  }
}
provide('MainViewJiangHu', MainViewJiangHu);
