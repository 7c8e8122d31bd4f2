/*
 * Runs the strip that the main view lays over the world map. Init puts the layer on the stage and,
 * if a map is active, builds the parts and wires the buttons. After that two things drive it:
 * updateShow, which redraws everything when the strip appears, and netResponse, which redraws only
 * what a given message touches. Parts that are skipped while the strip is hidden are caught up by
 * the next updateShow. Red dots are renewed together with the buttons, and dispose ends listeners,
 * timers and parts.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { provide } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { StageLayers } from '../../../../core/host/StageLayers';
import { LOGIN, NEW_DAY, RENEWALS } from '../../../../core/net/commands';
import { SysId } from '../../../../defs/SysId';
import { type Button, clock } from '../../../../engine';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { activeMap } from '../../../../kits/map/CityMapScene';
import { MapThumb } from '../../../../kits/map/MapThumb';
import { PBsaiji2mubiao } from '../../../../state/season/PBsaiji2mubiao';
import { RewardLight } from '../../../../ui/widgets/RewardLight';
import { JiangHuPlusHelp } from '../../season/JiangHuPlusHelp';
import { JiangHuHelp } from '../JiangHuHelp';
import { PBjianghu } from '../PBjianghu';
import { GuajiRow } from './GuajiRow';
import { CITY_CHANGES, JiangHuMinMap } from './JiangHuMinMap';
import { MainViewJiangHuUI } from './MainViewJiangHu.ui';
import { ScoreRing } from './ScoreRing';
import { WarIcons } from './WarIcons';

const ORDER = 9;
/**
 * The side buttons are laid out with a side of 72, so a step of 100 leaves 28 between two of them.
 */
const SIDE_PITCH = 100;
/** Round the sign of a goal that has been reached. */
const REACHED = { x: 38, y: 62 } as const;
const MANOR_INFO = 1;
/** So much wider is the plaque under the small map. */
const THUMB_EDGE = 20;

/** What is drawn anew after which messages; the first three also while the strip is hidden. */
const AFTER = {
  buttons: [1101, 4801, 1017, 1010],
  cities: CITY_CHANGES,
  icons: [NEW_DAY, 1101, 1111, 1115, 5361, 5362, 4801, 4808, 4815, 4828, 4830, 5824, 5838],
  score: [1101, 4801, 1106, 1002, NEW_DAY],
  guaji: [...RENEWALS, 1124],
  goal: [4801, 5766],
} as const;
const BAG = 1204;

const isSeason = () => JiangHuHelp.isJiangHuPlus();
const hears = (commands: readonly number[], cmd: number) => commands.includes(cmd);

interface Parts {
  readonly icons: WarIcons;
  readonly ring: ScoreRing;
  readonly guaji: GuajiRow;
}

/** What the main view adds over the world map: the map in small, and the ways to what goes on there. */
export class MainViewJiangHu {
  readonly sceneJiangHu = new MainViewJiangHuUI();
  private thumb: MapThumb | null = null;
  /** None over the city, where the main view has a strip too, which stays empty. */
  private parts: Parts | null = null;
  /**
   * Kept by updateShow and read by netResponse, which leaves out score, hunt and goal while it is
   * false.
   */
  private isShown = false;
  /**
   * Field initialisers run from top to bottom, so this has to stay below sceneJiangHu, whose
   * button it takes.
   */
  private readonly reached = new RewardLight(this.sceneJiangHu.btn_maintask, REACHED);

  Init(): void {
    const { sceneJiangHu } = this;
    StageLayers.uiLayer.addChild(sceneJiangHu).zOrder = ORDER;
    // Without an active map the layer is on the stage, but no part is built and no click is wired.
    // As parts stays null, updateShow, netResponse and refreshRedTip all return early.
    if (activeMap() === undefined) return;
    const icons = new WarIcons(sceneJiangHu.sp_war_icon);
    this.parts = { icons, ring: new ScoreRing(sceneJiangHu), guaji: new GuajiRow(sceneJiangHu) };
    const { btn_map, btn_manor, btn_power, btn_chanye, btn_hot, btn_team } = sceneJiangHu;
    UIHelp.AddClick(btn_map, this, this.openMinMap, [], true);
    UIHelp.AddClick(sceneJiangHu.btn_maintask, this, () => UIOpen.Saiji2MuBiaoShow?.(), [], true);
    UIHelp.AddClick(btn_manor, this, this.openManor, [], true);
    UIHelp.AddClick(btn_power, this, this.openPower, [], true);
    UIHelp.AddClick(btn_chanye, this, this.openIndustries, [], true);
    UIHelp.AddClick(
      btn_hot,
      this,
      () => (isSeason() ? UIOpen.JiangHuPlusHotShow?.() : UIOpen.JiangHuWarHotShow?.()),
      [],
      true,
    );
    UIHelp.AddClick(
      btn_team,
      this,
      () => (isSeason() ? UIOpen.JiangHuPlusTeamShow?.() : UIOpen.JiangHuWarTeamShow?.()),
      [],
      true,
    );
    // A new level can open systems, and the war icons are filtered by what is open, so they are
    // gathered anew here without waiting for a message. The listener is bound to this, which is
    // how dispose finds it.
    EventMng.instance.on(EventMng.LEVELUP, this, () => {
      this.showButtons();
      icons.updateInfo();
    });
  }

  updateShow(shown: boolean): void {
    this.isShown = shown;
    // The flag is stored before this return, so hiding the strip still stops the costlier updates
    // in netResponse. Nothing else happens on hiding.
    if (!this.parts || !shown) return;
    this.showButtons();
    this.showWarDay();
    this.parts.icons.updateInfo();
    // All at once would hold up the frame in which the map comes.
    clock.afterFrames(1, this, this.showMap);
    // One frame after the map, so that the two heavier steps don't share a frame. Both calls are
    // bound to this, and dispose clears them if they are still waiting.
    clock.afterFrames(2, this, this.showProgress);
  }

  netResponse(cmd: number): void {
    const { parts } = this;
    if (!parts) return;
    // Done ahead of the refreshes below, so that none of them reads what was left from before the
    // login.
    if (cmd === LOGIN) PBjianghu.guaJiIcon = null;
    if (hears(AFTER.cities, cmd)) this.thumb?.update();
    if (hears(AFTER.buttons, cmd)) this.showButtons();
    if (hears(AFTER.icons, cmd)) parts.icons.updateInfo();
    if (cmd === BAG) this.refreshRedTip();
    if (cmd === NEW_DAY) this.showWarDay();
    // Everything above also runs while the strip is hidden; what follows waits, and showProgress
    // makes up for it when the strip shows again.
    if (!this.isShown) return;
    if (hears(AFTER.score, cmd)) parts.ring.update();
    if (hears(AFTER.guaji, cmd)) parts.guaji.update();
    if (hears(AFTER.goal, cmd)) this.showGoal();
  }

  refreshRedTip(): void {
    if (!this.parts) return;
    const { img_red_manor, img_red_hot, lb_red_hot, img_red_guaji } = this.sceneJiangHu;
    const hot = RedTipMng.redStatusCnt(SysId.JIANGHU_Hot);
    img_red_manor.visible = RedTipMng.getRedStatus(SysId.LING_DI);
    img_red_guaji.visible = RedTipMng.getRedStatus(SysId.JIANGHU_GUAJI);
    // The number and its dot come and go together, so a count of 0 is never seen although the text
    // is set to it.
    img_red_hot.visible = lb_red_hot.visible = hot > 0;
    lb_red_hot.text = String(hot);
  }

  /** The guide opens the rewards of the war score. */
  onScoreNewbie(): void {
    this.parts?.ring.onScoreNewbie();
  }

  dispose(): void {
    EventMng.instance.offAllCaller(this);
    // Drops a showMap or showProgress that still waits for its frame; otherwise it would work on a
    // destroyed layer.
    clock.clearAll(this);
    this.thumb?.dispose();
    this.parts?.icons.dispose();
    this.reached.dispose();
    this.sceneJiangHu.destroy();
    // From here on a late message finds no parts and netResponse returns at once.
    this.parts = null;
  }

  private showMap(): void {
    // The thumb is built on the first showing that finds a map and is only updated on later ones.
    if (this.thumb) this.thumb.update();
    else this.loadMap();
  }

  private showProgress(): void {
    this.parts?.ring.update();
    this.parts?.guaji.update();
    this.showGoal();
  }

  /** The map may still be loading; the next time that the strip shows, it is there. */
  private loadMap(): void {
    const mapVo = activeMap()?.mapVo;
    if (!mapVo) return;
    const { img_thumb, img_thumb_bg, btn_map } = this.sceneJiangHu;
    if (isSeason()) {
      // Its map is narrower.
      const width = (img_thumb.height * mapVo.mapWidth) / mapVo.mapHeight;
      // Worked from the fixed height of 250: a map as wide as it is high gets a picture of 250, a
      // plaque of 270 and the button at 230. It is done before the thumb is built on the picture.
      img_thumb.width = width;
      img_thumb_bg.width = width + THUMB_EDGE;
      btn_map.x = width - THUMB_EDGE;
    }
    img_thumb.skin = JiangHuHelp.getHeFuMinMapSkin();
    // Both helpers have the two functions under the same names. They are handed over by
    // themselves, so they must not count on being called as methods of their class.
    const Rules = isSeason() ? JiangHuPlusHelp : JiangHuHelp;
    this.thumb = new MapThumb(img_thumb, mapVo, {
      ids: JiangHuHelp.getCityIds(),
      draw: Rules.setCityMinIcon2,
      effect: Rules.getCityMinEffeId,
    });
  }

  /** The side buttons stand side by side, without gaps for those that lead nowhere yet. */
  private showButtons(): void {
    const { btn_manor, btn_power, btn_chanye, btn_hot, btn_team } = this.sceneJiangHu;
    // The order in this list is the order on the screen. The team button needs more than a window
    // to open: it also stays away until its red status is set.
    const buttons: readonly (readonly [Button, boolean])[] = [
      [btn_power, isSeason()],
      [btn_chanye, isSeason()],
      [btn_manor, !isSeason() && Boolean(UIOpen.JiangHuManorShow)],
      [btn_hot, Boolean(UIOpen.JiangHuWarHotShow)],
      [btn_team, Boolean(UIOpen.JiangHuWarTeamShow) && RedTipMng.getRedStatus(SysId.JIANGHU_Team)],
    ];
    for (const [button, isShown] of buttons) button.visible = isShown;
    const shown = buttons.filter(([, isShown]) => isShown);
    // Places are counted among the shown buttons only. On the season map with the hot button,
    // power stands at 0, industries at 100 and hot at 200; on the plain map manor takes 0 and hot
    // moves up to 100.
    for (const [index, [button]] of shown.entries()) button.x = index * SIDE_PITCH;
    this.refreshRedTip();
  }

  /** What the player's power works for. */
  private showGoal(): void {
    const { btn_maintask, lb_main_desc, lb_main_progress, img_red_maintask } = this.sceneJiangHu;
    btn_maintask.visible = isSeason() && PBsaiji2mubiao.isHasMuBiao();
    // A hidden goal keeps its old texts; they are set again before it is next seen, because
    // visibility is decided in this same method.
    if (!btn_maintask.visible) return;
    const [text, count] = PBsaiji2mubiao.setMuBiaoTast(PBsaiji2mubiao.showForceId());
    lb_main_desc.html = text;
    lb_main_progress.html = count;
    img_red_maintask.visible = PBsaiji2mubiao.hasReward();
    this.reached.show(PBsaiji2mubiao.hasReward());
  }

  /** Until the first wars, how many days are left. */
  private showWarDay(): void {
    const { status, str } = JiangHuHelp.getWarOpenInfo();
    this.sceneJiangHu.img_war.visible = !status;
    this.sceneJiangHu.lb_war.html = str;
  }

  private openMinMap(): void {
    const mapVo = activeMap()?.mapVo;
    // Until the map's data is there, a touch opens nothing.
    if (mapVo) JiangHuMinMap.create(mapVo);
  }

  private openPower(): void {
    // The button is shown to everyone on the season map, so the condition is checked at the touch;
    // if it fails, nothing opens. The industries and the manor work the same way.
    if (JiangHuPlusHelp.isPowerId()) UIOpen.JiangHuPlusPowerShow?.();
  }

  private openIndustries(): void {
    if (JiangHuPlusHelp.isPowerId()) UIOpen.SaijiChanyeShow?.();
  }

  private openManor(): void {
    if (JiangHuHelp.isSectId()) UIOpen.JiangHuManorShow?.(MANOR_INFO);
  }
}

/**
 * This only tells the compiler about the name. The class itself is registered by provide below,
 * which runs as soon as the module is imported.
 */
declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    MainViewJiangHu: typeof MainViewJiangHu;
  }
}
provide('MainViewJiangHu', MainViewJiangHu);
