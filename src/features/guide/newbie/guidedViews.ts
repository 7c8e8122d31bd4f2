import type { UILayer } from '../../../framework/UILayer';
import { isViewName, UILayerMng } from '../../../framework/UILayerMng';
import type { TiaozhanSys } from '../../contests/challenge/hub/TiaozhanSys';
import type { ArenaFight } from '../../contests/challenge/ring/ArenaFight';
import type { MainFuncTrain } from '../../home/main/MainFuncTrain';
import type { MainView } from '../../home/main/MainView';
import type { TujianSys } from '../../role/collection/TujianSys';
import type { GenStrongSys } from '../../role/heroes/GenStrongSys';
import type { KeZhan } from '../../role/heroes/inn/KeZhan';
import type { PeiyangView } from '../../role/player/fame/PeiyangView';
import type { FuBen } from '../../story/campaign/stage/FuBen';
import type { JiangHuWarScore } from '../../world/citywar/JiangHuWarScore';
import type { JiangHuCityInfo } from '../../world/classic/map/JiangHuCityInfo';

/** Views of other features whose own parts guides use, by the names of their layouts. */
interface GuidedViews {
  ArenaFight: ArenaFight;
  FuBen: FuBen;
  GenStrongSys: GenStrongSys;
  JiangHuCityInfo: JiangHuCityInfo;
  JiangHuWarScore: JiangHuWarScore;
  KeZhan: KeZhan;
  MainFuncTrain: MainFuncTrain;
  MainView: MainView;
  PeiyangView: PeiyangView;
  TiaozhanSys: TiaozhanSys;
  TujianSys: TujianSys;
}

/** The view, when it is the one of this name. */
export function ifIs<Name extends keyof GuidedViews>(
  name: Name,
  view: UILayer | null | undefined,
): GuidedViews[Name] | undefined {
  return view && isViewName(view.uiName, name) ? (view as GuidedViews[Name]) : undefined;
}

/** The view in front, when it is the one of this name. */
export const front = <Name extends keyof GuidedViews>(name: Name): GuidedViews[Name] | undefined =>
  ifIs(name, UILayerMng.gInst().gCLayer());
