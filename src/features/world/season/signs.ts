/*
 * Puts the signs on the seasons' map: homes of the powers, events, first rewards, industries, gold
 * mines, missions, raids and mobs. `addSeasonSigns` registers one marker set per kind, each with a
 * function that lists its data, a key, a city to stand at, a maker for the sign and the message
 * numbers that concern it. The signs take their texts, flags and effects from callbacks that read
 * the stores, and a tap leads to a window or a request. `openContest` and `openMine` are exported
 * as well, so the same action can be started from elsewhere.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { CityEventType } from '../../../defs/JiangHuConst';
import { escapeHtml } from '../../../engine';
import { CitySign } from '../../../kits/map/CitySign';
import { addMarkers } from '../../../kits/map/MarkerSet';
import type { CityInfo2, GoldChanYe, Jh2Thing } from '../../../proto';
import { PBjianghuwar } from '../citywar/PBjianghuwar';
import { type JiangHuLaiXiVo, RaidHelp } from '../classic/RaidHelp';
import { firstText } from './firstText';
import { gateOf, goldModel } from './gold/goldMines';
import { IndustrySign } from './industry/IndustrySign';
import { allIndustries, type Industry } from './industry/industries';
import { PBchanye } from './industry/PBchanye';
import { JiangHuPlusFirstAward } from './JiangHuPlusFirstAward';
import { JiangHuPlusHelp, type JiangHuPlusPowerModel } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { PBjianghuplustask, type TaskCity } from './task/PBjianghuplustask';
import { TaskSign } from './task/TaskSign';

/** The words stand under the name of the city. */
const BELOW_NAME = [0, -94] as const;
const GLOW = 4000991;
/** Raiders who are on their way, and who are there. */
const RAID = { comes: 4001271, runs: 4001270 };

const FLAG = [20, 29] as const;
const HOLDER = '#f4b468';

const text = JiangHuPlusHelp.getLangStr;

/** Contests are games of their own. */
export function openContest({ type, cityId }: Jh2Thing): void {
  // The table is built on each call, so it picks up the openers as they are registered at that
  // moment. A type without an entry and an opener that isn't there both give undefined and end in
  // the message below, except for `Order`, which stays silent.
  const open = { [CityEventType.BiWu]: UIOpen.BiWuLunDaoShow, [CityEventType.SheJian]: UIOpen.ArcheryShow }[type];
  if (open) open(cityId);
  else if (type !== CityEventType.Order) say(Lang.v('common', 'xitwkf'));
}

function homeOwner({ cityId }: JiangHuPlusPowerModel): string {
  const { name = '' } = PBjianghuplus.getCityInfo(cityId) ?? {};
  // A city that isn't loaded and one without an owner's name read the same: the home belongs to
  // nobody.
  if (!name) return text('power_home', text('power_no'));
  const flag = JiangHuPlusHelp.getPowerModel(PBjianghuplus.getOwner(cityId))?.minflag;
  // The name goes into HTML, so it is escaped; otherwise characters such as `<` in it would be
  // read as markup. The flag is simply left out if the owner has no model.
  return text('power_home', (flag ? HtmlText.img(flag, ...FLAG) : '') + HtmlText.font(escapeHtml(name), HOLDER));
}

/** Whose hour is full sees it; everybody else, how rich the mine is. */
function goldState(mine: GoldChanYe): string {
  const { name, lv } = goldModel();
  return PBchanye.hasGold(mine) ? text('gold_ready') : text('gold_lv', name, lv);
}

const ownFlag = () => JiangHuPlusHelp.getPowerModel(PBrole.getMyPowerId())?.minflag ?? '';

/** Collects what waits there, or opens the mine. */
export function openMine(mine: GoldChanYe): void {
  // The mine is reached through its gate city, and it is the gate that the player's power must
  // hold, not the city of the mine. The requests below still carry the mine's own id.
  const gate = gateOf(mine.cityId);
  if (!PBjianghuplus.isMyPowerCity(gate)) say(text('tip_11', JiangHuPlusHelp.getCityName(gate)));
  else if (PBchanye.hasGold(mine)) PBchanye.reqGoldAward(mine.cityId);
  else PBchanye.reqGoldData(mine.cityId);
}

/** What the seasons' map tells of its cities. */
export function addSeasonSigns(): void {
  addHomes();
  addEvents();
  addFirstRewards();
  addIndustries();
  addGoldMines();
  addMissions();
  addRaids();
  addMobs();
}

/** Where each power has its home. */
function addHomes(): void {
  addMarkers<JiangHuPlusPowerModel>(['season'], {
    // Lists the powers from the table, so the homes are there even before any city data has come;
    // `homeOwner` supplies the words for that case.
    list: () => JiangHuPlusHelp.getPlayerPowerList(),
    key: ({ id }) => id,
    at: ({ cityId }) => cityId,
    place: BELOW_NAME,
    make: () => new CitySign({ time: homeOwner }),
    commands: [4801, 4805],
  });
}

function addEvents(): void {
  addMarkers<Jh2Thing>(['season'], {
    list: () => PBjianghuplus.getEventList(),
    key: ({ cityId }) => cityId,
    at: ({ cityId }) => cityId,
    place: 'over',
    make: () =>
      new CitySign<Jh2Thing>({
        mark: 'council',
        shakes: true,
        // An event with a type above 0 is a contest and opens its own game. With type 0 the server
        // is asked about the event in that city.
        tap: (event) => (event.type > 0 ? openContest(event) : PBjianghuplus.reqEvent(event.cityId)),
      }),
    commands: [4801, 4816, 4817, 4818, 4819],
  });
}

/** The first powers to take a city are rewarded. */
function addFirstRewards(): void {
  addMarkers<number>(['season'], {
    list: () => JiangHuPlusHelp.getFirstAwardCityList(),
    key: (cityId) => cityId,
    at: (cityId) => cityId,
    place: 'over',
    make: () =>
      new CitySign<number>({
        mark: 'treasure',
        shakes: true,
        name: firstText,
        // Takes the first item of the first award as the picture: from `a,b` it keeps `a`. No
        // award gives an empty string instead of an error.
        award: (cityId) => JiangHuPlusHelp.getCityFirstAward(cityId)[0]?.split(',')[0] ?? '',
        tap: JiangHuPlusFirstAward.create,
      }),
    commands: [4801, 4805],
  });
}

function addIndustries(): void {
  addMarkers<Industry>(['season'], {
    list: allIndustries,
    // An industry's id is also the id of its city, so it serves as both key and place.
    key: ({ id }) => id,
    at: ({ id }) => id,
    place: 'on',
    make: () => new IndustrySign(),
    commands: [4801, 4805, 5831, 5833, 5834, 5835, 5836, 5837],
  });
}

function addGoldMines(): void {
  addMarkers<GoldChanYe>(['season'], {
    list: () => PBchanye.getGoldList(),
    key: ({ cityId }) => cityId,
    at: ({ cityId }) => cityId,
    place: 'over',
    make: () =>
      new CitySign<GoldChanYe>({
        mark: 'gold',
        effect: () => GLOW,
        name: ({ cityId }) => JiangHuPlusHelp.getCityName(cityId),
        time: goldState,
        // The player's own flag marks a mine from which a reward has been taken at least once; 0
        // means never.
        flag: ({ lastRewardTime }) => (lastRewardTime > 0 ? ownFlag() : ''),
        tap: openMine,
      }),
    commands: [5838, 5841],
  });
}

function addMissions(): void {
  addMarkers<TaskCity>(['season'], {
    // Gives an empty list once the end time has passed, so the signs have nothing left to stand
    // for. Messages 5821 and 5823, listed below, are the ones whose handlers replace the missions
    // in the store.
    list: () => PBjianghuplustask.getCityList(),
    key: ({ info }) => info.cityId,
    at: ({ info }) => info.cityId,
    place: 'over',
    make: () => new TaskSign(),
    commands: [4801, 5821, 5823],
  });
}

function addRaids(): void {
  addMarkers<JiangHuLaiXiVo>(['season'], {
    list: () => RaidHelp.getWarLaiXiList(),
    key: ({ cityId }) => cityId,
    at: ({ cityId }) => cityId,
    place: 'over',
    make: () =>
      new CitySign<JiangHuLaiXiVo>({
        mark: 'raid',
        // `status` separates a raid that is running from one still on its way, and the same flag
        // decides below whether a tap asks for the war or just tells the time.
        effect: (raid) => (RaidHelp.getWarLaiXiCityStatusStr(raid).status ? RAID.runs : RAID.comes),
        time: (raid) => RaidHelp.getWarLaiXiCityStatusStr(raid).str,
        flag: RaidHelp.getWarLaiXiFlag,
        tap: (raid) => {
          const { status, str } = RaidHelp.getWarLaiXiCityStatusStr(raid);
          // A player without a power gets neither the war nor the message.
          if (!JiangHuPlusHelp.isPowerId()) return;
          if (status) PBjianghuwar.reqWar(raid.cityId);
          else say(str);
        },
      }),
    commands: [1115],
  });
}

/** Cities to which a mob comes. */
function addMobs(): void {
  addMarkers<CityInfo2>(['season'], {
    // `showNpc` alone decides whether the sign stands; the time affects only its words.
    list: () => [...PBjianghuplus.cityDict.values()].filter(({ showNpc }) => showNpc === 1),
    key: ({ cityId }) => cityId,
    at: ({ cityId }) => cityId,
    place: 'over',
    make: () =>
      new CitySign<CityInfo2>({
        mark: 'war',
        time: ({ npcTime }) => {
          // With `npcTime` 1000 and the server at 900 the sign tells the time; from 1000 on the
          // words vanish while the sign may stay.
          const isAhead = npcTime > ServerTime.GetServerTimeSec();
          return isAhead ? text('mob_time', ServerTime.distServerTimeStr(npcTime)) : '';
        },
      }),
    commands: [4801, 4805],
  });
}
