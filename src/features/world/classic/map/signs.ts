/*
 * Defines the signs that the classic map puts on its cities, and registers them. Each `SignLook`
 * holds functions that work out texts and taps from one entry, and `addCitySigns` pairs it with a
 * list of entries, a key, a city to stand at and the commands that concern it. `meetTroops` serves
 * both the tap on an order's sign and the map itself.
 */
import { use } from '../../../../core/data/registry/helpers';
import { say } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { BigWarStatus, BigWarType, CityMistStatus } from '../../../../defs/JiangHuConst';
import { CitySign, type SignLook } from '../../../../kits/map/CitySign';
import { addMarkers } from '../../../../kits/map/MarkerSet';
import type { LundaoInfo } from '../../../../proto';
import { openTimes } from '../../bigwar/openTimes';
import { JiangHuHelp } from '../JiangHuHelp';
import { PBjianghu } from '../PBjianghu';
import { type JiangHuLaiXiVo, RaidHelp } from '../RaidHelp';

/** The words stand under the name of the city. */
const BELOW_NAME = [0, -58] as const;

/** The guide to the first war marks its city itself. */
const isFree = (cityId: number) => !PBjianghu.getGuideCityWarGuide(cityId);

/** Into the fight with the troops of an order. Outside of the hours of wars it tells them. */
export function meetTroops(cityId: number): void {
  // Passing `true` makes the two checks tell the player why not; the sign's `name` makes the same
  // checks without it, so drawing a sign raises no messages.
  if (!JiangHuHelp.isWarOpen(true) || !JiangHuHelp.getWarOpenTimeStatus(true)) return;
  const wars = use('PBjianghuwar');
  if (wars) wars.reqWar(cityId);
  else say(Lang.v('common', 'xitwkf'));
}

const order: SignLook<number> = {
  mark: 'order',
  shakes: true,
  // Empty while a tap would lead to the fight; otherwise it gives the reason that the troops can't
  // be met now.
  name: () =>
    JiangHuHelp.isWarOpen() && JiangHuHelp.getWarOpenTimeStatus()
      ? ''
      : JiangHuHelp.getJiangHuLangStr('city_btn_status_0'),
  tap: meetTroops,
};

const council: SignLook<LundaoInfo> = {
  mark: 'council',
  shakes: true,
  tap: ({ cityId }) => PBjianghu.reqCityEvent(cityId),
};

/**
 * `flag` and `award` are handed over as bare functions, so `this` inside them would not be
 * `RaidHelp`.
 */
const raid: SignLook<JiangHuLaiXiVo> = {
  mark: 'raid',
  time: (one) => RaidHelp.getWarLaiXiCityStatusStr(one).str,
  flag: RaidHelp.getWarLaiXiFlag,
  award: RaidHelp.getWarLaiXiAwardStr,
};

const bigWar: SignLook<number> = {
  name: () => {
    // `||` also passes over empty names: first the army from the big war, then the owner in the
    // city's record, and with neither the text `msg_7`.
    const owner = use('PBjianghubigwar')?.armyName || PBjianghu.getVoCity(PBjianghu.bigCityId)?.server?.ownerName;
    return owner ? GameUtil.format(Lang.v('jianghubigwar', 'msg_6'), owner) : Lang.v('jianghubigwar', 'msg_7');
  },
  // A feature that isn't registered gives undefined, which isn't `Run`, so the starting time is
  // shown.
  time: () => {
    const isRunning = use('PBjianghubigwar')?.getBigWarStatus() === BigWarStatus.Run;
    return isRunning ? Lang.v('common', 'jingxingz') : openTimes().begin;
  },
};

/** What the world map itself tells of its cities. */
export function addCitySigns(): void {
  addMarkers<number>(['classic'], {
    // An order gets a sign only once its city is out of the mist, and not while the guide marks
    // that city.
    list: () =>
      PBjianghu.getCityOrderList().filter(
        (id) => isFree(id) && PBjianghu.getCityMistStatus(id) === CityMistStatus.Unlock,
      ),
    // The city id serves as key and as place, so an entry keeps its identity when the list is
    // built anew.
    key: (cityId) => cityId,
    at: (cityId) => cityId,
    place: 'over',
    make: () => new CitySign(order),
    commands: [1101, 1111],
  });
  addMarkers<LundaoInfo>(['classic'], {
    list: () => PBjianghu.getCityYiShiList().filter(({ cityId }) => isFree(cityId)),
    key: ({ cityId }) => cityId,
    at: ({ cityId }) => cityId,
    place: 'over',
    make: () => new CitySign(council),
    commands: [1113, 1114],
  });
  addMarkers<JiangHuLaiXiVo>(['classic'], {
    list: () => RaidHelp.getWarLaiXiList().filter(({ cityId }) => isFree(cityId)),
    key: ({ cityId }) => cityId,
    at: ({ cityId }) => cityId,
    place: 'over',
    make: () => new CitySign(raid),
    commands: [1115],
  });
  addMarkers<number>(['classic'], {
    // There is one big city, so the list holds one entry or none. Wrapping the id in an array lets
    // the same filter pattern drop it while its war isn't open.
    list: () => [PBjianghu.bigCityId].filter((id) => PBjianghu.getBigCityOpenType(id) === BigWarType.OpenYes),
    key: (cityId) => cityId,
    at: (cityId) => cityId,
    place: BELOW_NAME,
    make: () => new CitySign(bigWar),
    commands: [5502, 5505],
  });
}
