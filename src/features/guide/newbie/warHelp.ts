import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { request } from '../../../core/net/request';
import { Claim } from '../../../defs/Claim';
import { SceneType } from '../../../defs/GameEnum';
import { CityOnBtn } from '../../../defs/JiangHuConst';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { clock, tweens } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { NewbieTaskId } from '../../../state/newbie/NewbieTaskId';
import { PBnewbie, WarGuide } from '../../../state/newbie/PBnewbie';
import type { JiangHuCity } from '../../world/classic/map/JiangHuCity';
import type { JiangHuCityPanel } from '../../world/classic/map/JiangHuCityPanel';
import type { JiangHuMap } from '../../world/classic/map/JiangHuMap';
import type { JiangHuScene } from '../../world/classic/map/JiangHuScene';
import { front } from './guidedViews';
import type { Locator } from './guideSteps';
import { eventNewbieMsg, getCurLayerChild, mainView } from './NewbieHelp';

// What the guide through the first war over a city points at and does.

const FIRST_CITY = 1;
/** The place of the war that is staged for the player alone. */
const STAGED_WAR = 99_999;
const FIRST_STEP = 1;
/** The player's flag is raised, large at first. */
const FLAG = { skin: 'res/faction/bp_flag04.png', width: 269 / 66, height: 266 / 69, effect: 4001029 };
const RAISING = { glows: 1000, shrinks: 600, told: 2000 };

const worldMap = (): JiangHuMap | null => {
  const scene = SceneMng.gInst().activityScene;
  const map = scene?.sceneType === SceneType.JiangHu ? ((scene as JiangHuScene).map as JiangHuMap | null) : null;
  // The maps of later seasons have no first city.
  return map && 'addCityPanelNewbie' in map ? map : null;
};
const firstCity = (): JiangHuCity | undefined => worldMap()?.getCityById(FIRST_CITY)?.cityItem;
const cityPanel = () => worldMap()?._cityPanel as JiangHuCityPanel | null | undefined;

export const checkNotInWorld = (): boolean => !SceneMng.gInst().isIn(SceneType.JiangHu);

/** Runs on the world map; elsewhere the guide stays where it is. */
const onMap = (run: (map: JiangHuMap) => void) => (): boolean => {
  const map = worldMap();
  if (map) run(map);
  return map !== null;
};

export const delCityTip = onMap((map) => map.delCityPanel());
export const moveToCity = onMap((map) => map.watchCity(FIRST_CITY));
export const openCityPanel = (): void => worldMap()?.addCityPanelNewbie(FIRST_CITY);
export const getWorldMapCity: Locator = () => firstCity()?.img_city;

export const getCityTableChild =
  (button: CityOnBtn): Locator =>
  () =>
    cityPanel()?.getBtnItem(button);
/** The panel is needed until it has asked. */
export const lookAtCity = (): void => {
  cityPanel()?.onCityBtn(CityOnBtn.See);
  worldMap()?.delCityPanel();
};
export const attackFirstCity = (): void => {
  worldMap()?.delCityPanel();
  use('PBjianghuwar')?.reqWar(STAGED_WAR);
};

/** The flag with the first character of the player's name rises over the city. */
export const playCityQizhiAnim = onMap(() => {
  const city = firstCity();
  if (!city) return;
  const { img_army, lb_army } = city;
  lb_army.text = PBrole.getName().slice(0, 1);
  img_army.skin = FLAG.skin;
  img_army.visible = true;
  img_army.scale(FLAG.width, FLAG.height);
  const glow = EffectMng.addEffect(FLAG.effect, img_army, { loop: true });
  clock.once(RAISING.glows, img_army, () => {
    EffectMng.removeEffect(glow);
    tweens.to(img_army, { scaleX: 1, scaleY: 1 }, RAISING.shrinks);
  });
  clock.once(RAISING.told, img_army, () => {
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.JianghuCityQizhiShow);
  });
});

export const getJianghuMainChild =
  (name: 'btn_score'): Locator =>
  () =>
    mainView()?.jiangHu?.sceneJiangHu[name];
export const openWarScore = (): void => mainView()?.jiangHu?.onScoreNewbie();

const firstScore = () => front('JiangHuWarScore')?._scoreDict.get(FIRST_STEP);
export const getFirstScore: Locator = firstScore;
export const claimFirstScore = (): void => firstScore()?.press();
/** The score counts for a day: at midnight there is nothing to claim any more. */
export const isFirstScoreReady = (): boolean => {
  const wars = use('JiangHuWarHelp');
  const first = wars?.getScoreData().list.find(({ id }) => id === FIRST_STEP);
  return first !== undefined && wars?.getScoreClaim(first) === Claim.ready;
};

export const playCityInfoEff = (): boolean => {
  if (!getCurLayerChild('box_newbieEff')()) return false;
  front('JiangHuCityInfo')?.newbieShowEff();
  return true;
};

/** Either of the two guides ends the other one, too. */
export const endWarGuide = (told: string) => (): void => {
  const { cityGuideTask1, cityGuideTask2 } = NewbieTaskId;
  PBnewbie.many = PBnewbie.many.filter((id) => id !== cityGuideTask1 && id !== cityGuideTask2);
  PBnewbie.warState = WarGuide.none;
  eventNewbieMsg();
  request(1101, {});
  console.log(told);
};
