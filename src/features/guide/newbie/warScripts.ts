/*
 * Builds the two guides around the first city war from shared parts. The longer one travels to the
 * city, attacks it, claims the first score and then reads the city's details; the shorter one goes
 * from travel straight to reading. Steps that start an animation are followed by a loaded step
 * that waits for its signal.
 */
import { CityOnBtn } from '../../../defs/JiangHuConst';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { NewbieTaskId } from '../../../state/newbie/NewbieTaskId';
import { answered, awardClosed, call, end, finger, loaded, type NewbieStep, plot } from './guideSteps';
import { closeCurLayer, getCurLayerChild, getHomeUiButton } from './NewbieHelp';
import { MAIN, unlock } from './scriptParts';
import {
  attackFirstCity,
  checkNotInWorld,
  claimFirstScore,
  delCityTip,
  endWarGuide,
  getCityTableChild,
  getFirstScore,
  getJianghuMainChild,
  getWorldMapCity,
  isFirstScoreReady,
  lookAtCity,
  moveToCity,
  openCityPanel,
  openWarScore,
  playCityInfoEff,
  playCityQizhiAnim,
} from './warHelp';

const SCORE = 'JiangHuWarScore';
const CITY = 'JiangHuCityInfo';

/** On the world map the first city comes into sight. */
const goToCity = (plotId: number): NewbieStep[] => [
  loaded(MAIN),
  unlock(SysId.JIANGHU),
  finger(MAIN, getHomeUiButton('btn_fight'), { factor: checkNotInWorld, factorFailNum: 1 }),
  loaded(MAIN, NewbieLoadUIType.JianghuMapInitOver),
  call(delCityTip),
  call(moveToCity),
  plot(MAIN, plotId),
  call(moveToCity),
];

/**
 * Needed before any finger at a button of the city's panel, since getCityTableChild looks inside
 * that panel. Both lookAtCity and attackFirstCity remove it, so readCity has to open it again.
 */
const touchCity = (): NewbieStep[] => [
  finger(MAIN, getWorldMapCity, { act: openCityPanel, isGoon: true }),
  loaded(MAIN, NewbieLoadUIType.JiangHuCityTipList),
];

/** What a city yields, whose it is, and how it is guarded. */
const readCity = (told: string): NewbieStep[] => [
  ...touchCity(),
  finger(MAIN, getCityTableChild(CityOnBtn.See), { act: lookAtCity, isGoon: true }),
  answered(CITY, 1102),
  call(playCityInfoEff),
  loaded(CITY, NewbieLoadUIType.JiangHuCityInfoEffShow),
  plot(CITY, 43),
  end(endWarGuide(told)),
];

/** The first war over a city. */
export const warScripts: Readonly<Record<number, () => NewbieStep[]>> = {
  // The flag's signal comes 2000 ms after playCityQizhiAnim starts, while the shrinking ends at
  // 1000 + 600 = 1600, so plot 41 follows a flag at its final size.
  [NewbieTaskId.cityGuideTask1]: () => [
    ...goToCity(40),
    ...touchCity(),
    finger(MAIN, getCityTableChild(CityOnBtn.Atk), { act: attackFirstCity, isGoon: true }),
    // After the war the map builds its cities anew.
    loaded(MAIN, NewbieLoadUIType.JianghuMapInitOver),
    call(playCityQizhiAnim),
    loaded(MAIN, NewbieLoadUIType.JianghuCityQizhiShow),
    plot(MAIN, 41),
    finger(MAIN, getJianghuMainChild('btn_score'), {
      act: openWarScore,
      talkId: '1072',
      factor: isFirstScoreReady,
      factorFailNum: 3,
      isGoon: true,
    }),
    finger(SCORE, getFirstScore, {
      act: claimFirstScore,
      factor: isFirstScoreReady,
      factorFailNum: 1,
      isGoon: true,
    }),
    awardClosed(SCORE),
    finger(SCORE, getCurLayerChild('btn_close'), { act: closeCurLayer, isGoon: true }),
    plot(MAIN, 42),
    ...readCity('结束城战指引===领取奖励任务'),
  ],
  // Plot 42 is what the longer guide plays after the score, so both reach readCity from the same
  // point of the story.
  [NewbieTaskId.cityGuideTask2]: () => [...goToCity(42), ...readCity('结束城战指引===查看信息')],
};
