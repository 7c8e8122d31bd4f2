/*
 * Runs the world map from the server's answers down to the screen: stored cities, the rules for
 * their state, the map with its panel, and the small map. Answers are built with `create` and
 * handed to the store's handlers directly, so a test decides what the server has said and when.
 * What isn't an answer comes from shared fixtures: `role`, the day and the tables, which the rules
 * read when they are asked. A test may change these halfway through, and `beforeEach` puts them
 * back together with an emptied store.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { Errand } from '../../../core/net/Errand';
import { NetSocket } from '../../../core/net/NetSocket';
import { runSequel } from '../../../core/net/then';
import { Unanswered } from '../../../core/net/Unanswered';
import { ServerTime } from '../../../core/time/ServerTime';
import { CityStatus } from '../../../defs/CityStatus';
import { CityMistKeyType, CityOnBtn } from '../../../defs/JiangHuConst';
import { clock, Image, pointer, stage, startEngine } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { CityVo } from '../../../gfx/map/CityVo';
import { MapWatchEvent } from '../../../gfx/map/MapWatchEvent';
import { mapOf } from '../../../gfx/map/testing';
import { MapThumb } from '../../../kits/map/MapThumb';
import { type CityInfo, create, type Fields } from '../../../proto';
import { JiangHuHelp } from './JiangHuHelp';
import { JiangHuCityPanel } from './map/JiangHuCityPanel';
import { JiangHuMap } from './map/JiangHuMap';
import { PBjianghu } from './PBjianghu';

const MY_GUILD = '71';
const OTHER_GUILD = '72';
const SUMMIT = 61;
const ALL_DAY = '00:00_23:59';
/**
 * The stubs of `PBrole` read this object at each call, so a test changes season or level by
 * assignment. It must be altered in place: a copy would not reach the stubs.
 */
const role = { season: 0, level: 10 };
const day = vi.spyOn(ServerTime, 'getKaifuDay');
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const fly = vi.fn();

/**
 * Each row is split by spaces under the names in its first line. A link such as `0_2,2_3;2_9,3`
 * depends on the season: season 0 gets `2_3`, and season 2, which both ranges touch, gets `3`.
 * Only the hours of war vary between tests.
 */
const tables = (warTimes: string) =>
  fillTables({
    lingdi: [
      'id name type linkId qianzhild days kaifangtj lingdisy lingdisy1',
      '1 one 1 0_2,2_3;2_9,3 0 1 1_1 106_0_100_1,111_5_2 106_0_1',
      '2 two 2 0_9,1_3 1 1 2_10 106_0_1 106_0_1',
      '3 three 1 0_9,1_2 2 30 2_10 106_0_1 106_0_1',
      '5 feast 5 0_9,2 0 1 1_1 106_0_1 106_0_1',
      `${SUMMIT} summit 3 0_9,3 0 1 2_1 106_0_1 106_0_1`,
    ],
    saijdt: ['id qishu mingc mist', '1 01 100001 1', '2 25 100001 0', '3 5x 100003 1'],
    jianghuconst: ['id args', `8 ${warTimes}`],
    openchild: ['id openServerDay', '10087 9'],
  });

const city = (cityId: number, fields: Fields<CityInfo> = {}) => ({
  cityId,
  ownerId: '0',
  xuanzhanSectId: '0',
  ...fields,
});

/**
 * By default the mist ends at 99, above the highest id, 61, so that no city is hidden unless a
 * test passes a lower number.
 */
function receive(cities: Fields<CityInfo>[] = [], orders: number[] = [], outOfMist = 99): void {
  PBjianghu.NDGC_1101(create('GC_1101', { cityList: cities, haolingCitys: orders, mistCityId: outOfMist }));
}

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // The spy does nothing, so tests can count how often the map would open without a scene being
  // built.
  vi.spyOn(SceneMng, 'OpenJiangHuScene').mockImplementation(() => {});
  stub(PBrole, { getSaiJi: () => role.season, getLV: () => role.level, getSectID: () => MY_GUILD });
  addOpeners({ FlyWordShow: fly });
  fillLang({
    common: ['time_period=at {0}', 'xitwkf=closed'],
    jianghu: [
      ...['tip_lock=merged', 'tip_day=day {0}', 'tip_lv=level {0}', 'tip_mu=act {0}', 'tip_19=far', 'tip_20=not yours'],
      ...['tip_up_order=order {0}', 'tip_up_mist=mist {0}', 'big_tip=summit', 'city_btn_status_1=peace'],
    ],
  });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  Unanswered.end(1001);
  PBjianghu.clear();
  Object.assign(role, { season: 0, level: 10 });
  day.mockReturnValue(25);
  tables(ALL_DAY);
  // This wipes the recorded calls but keeps return values, so the day set above stays 25 and
  // `sendMsg` still sends nothing. Without it the exact call counts on `fly` and the scene spy
  // would include earlier tests.
  vi.clearAllMocks();
});

describe('a season', () => {
  // Seasons 2 and 4 both land on row 2, so its `25` is a span and not a list, and season 5 already
  // belongs to row 3. Season 8 falls back to row 1, while its link still follows the season.
  it.each([
    [0, 1, '2_3'],
    [2, 2, '3'],
    [4, 2, '3'],
    [5, 3, '3'],
    [8, 1, '3'],
  ])('%i plays on the map of row %i and links the cities', (season, row, link) => {
    role.season = season;
    expect([JiangHuHelp.getHeFuId(), JiangHuHelp.getHeFuCityLink(1)]).toEqual([row, link]);
    expect(JiangHuHelp.isJiangHuPlus()).toBe(row === 3);
  });
});

it('opens the map and contests with their answers, and nothing when the open map only refreshes itself', () => {
  const contest = vi.fn();
  addOpeners({ BiWuLunDaoShow: contest });
  PBjianghu.refreshMap();
  receive();
  expect(SceneMng.OpenJiangHuScene).not.toHaveBeenCalled();
  // Both a refresh and a visit are pending here. The visit must win, and one answer opens the map
  // once.
  PBjianghu.refreshMap();
  PBjianghu.goWatchCity();
  receive();
  expect(SceneMng.OpenJiangHuScene).toHaveBeenCalledOnce();
  const answer = create('GC_1113', { lundao: { cityId: 2, evtId: 1 } });
  PBjianghu.NDGC_1113(answer);
  expect(contest).not.toHaveBeenCalled();
  // The same answer counts only after the player has asked. The handler stores it, then
  // `runSequel` is called by hand for what follows an answer.
  PBjianghu.reqCityEvent(2);
  PBjianghu.NDGC_1113(answer);
  runSequel(1113, answer);
  expect(contest).toHaveBeenCalledOnce();
});

it('opens no map over a fight that has begun since it was asked for', () => {
  PBjianghu.goWatchCity();
  clock.step(32);
  // The place is swapped after the request has gone out, so the answer arrives somewhere else than
  // where it was asked for. The spy is restored before the check, so a failure can't leak it into
  // later tests.
  const fight = vi.spyOn(Errand, 'whereabouts').mockReturnValue({ ground: {}, views: [] });
  Errand.answer(1101, () => receive());
  fight.mockRestore();
  expect(SceneMng.OpenJiangHuScene).not.toHaveBeenCalled();
});

describe('a city', () => {
  const status = (id: number) => {
    const { status, tipStr } = JiangHuHelp.getCityOpenStatus(id);
    // Looks the number up in the enum to get its name, which makes a failed comparison readable.
    return [CityStatus[status], tipStr];
  };

  it('comes out of the mist by its conditions and after the city before', () => {
    receive();
    // City 3 needs day 30 and it is day 25, hence `day 5`: the tip counts the days left.
    expect([status(2), status(3)]).toEqual([
      ['WarPeace', ''],
      ['Day', 'day 5'],
    ]);
    role.level = 9;
    expect(status(2)).toEqual(['Mist', 'level 10']);
    role.level = 10;
    // The mist now ends at city 1, so city 2 is locked although its level condition is met.
    receive([], [], 1);
    expect(status(2)).toEqual(['Lock', '']);
    // With an order open on city 1, city 2 names that order as its obstacle, and city 3 names city
    // 2, which is still in the mist itself.
    receive([], [1], 1);
    expect([status(1), status(2), status(3)]).toEqual([
      ['Lock', ''],
      ['Mist', 'order one'],
      ['Mist', 'mist two'],
    ]);
  });

  // It is day 25, so 25 is met with nothing left and 26 lacks one day. A day of 0 is no date: it
  // is never met here and has a tip of its own.
  it.each([
    [CityMistKeyType.Day, 0, false, 'merged'],
    [CityMistKeyType.Day, 25, true, 'day 0'],
    [CityMistKeyType.Day, 26, false, 'day 1'],
    [CityMistKeyType.Mu, 1, false, 'act 1'],
  ])('with the condition %i_%i', (type, value, isMet, tip) => {
    expect(JiangHuHelp.getCityMistOpenStatus(type, value)).toMatchObject({ status: isMet, tipStr: tip });
  });

  it('ignores mist and orders in a season', () => {
    Object.assign(role, { season: 2, level: 1 });
    // Level 1, an order on city 2 and a mist that ends at 0 would each hold cities back in season
    // 0. Only the day still counts, as city 3 shows.
    receive([city(2, { inFight: true })], [2], 0);
    expect([status(1), status(2), status(3)]).toEqual([
      ['WarPeace', ''],
      ['WarPk', ''],
      ['Day', 'day 5'],
    ]);
    tables('00:00_00:00_1');
    // The false answer serves one call, then the real check is back. City 2 is still marked as
    // fighting, yet the closed hours outweigh that.
    vi.spyOn(ServerTime, 'getInTimeStatus').mockReturnValueOnce(false);
    expect(status(2)).toEqual(['WarCd', 'at 00:00-00:00']);
  });

  it('offers the war that fits its state', () => {
    const buttons = (id: number) => JiangHuHelp.getCityBtnList(id).map((button) => CityOnBtn[button.id]);
    // City 1 has an owner and can be attacked, while city 2 has none and must first be declared
    // war on.
    receive([city(1, { ownerId: OTHER_GUILD })]);
    expect([buttons(1), buttons(2)]).toEqual([
      ['See', 'Help', 'Atk'],
      ['See', 'Help', 'War'],
    ]);
    // Holding city 1 turns attack into defence. A declaration by another guild turns `War` into
    // `Atk` for city 2, even without an owner.
    receive([city(1, { ownerId: MY_GUILD }), city(2, { xuanzhanSectId: OTHER_GUILD })]);
    expect([buttons(1), buttons(2)]).toEqual([
      ['See', 'Help', 'Def'],
      ['See', 'Help', 'Atk'],
    ]);
    role.season = 2;
    expect([buttons(2), buttons(SUMMIT)]).toEqual([
      ['See', 'Help', 'Atk', 'Build'],
      ['Help', 'Office'],
    ]);
    role.season = 0;
    // City 2 asks for level 10, so at level 1 it is in the mist and offers no buttons at all.
    role.level = 1;
    expect(buttons(2)).toEqual([]);
  });

  it('can be declared war on only beside the cities of the guild', () => {
    receive();
    expect(JiangHuHelp.getWarCityHotStatus(SUMMIT)).toBe(true);
    // City 1 links to 2 and 3 in season 0, so the summit is out of reach. A guild without a city
    // was allowed to pick it.
    receive([city(1, { ownerId: MY_GUILD })]);
    expect([JiangHuHelp.getWarCityHotStatus(2), JiangHuHelp.getWarCityHotStatus(SUMMIT)]).toEqual([true, false]);
    expect(fly).toHaveBeenCalledExactlyOnceWith('far');
  });

  it('yields by the hour or by the day', () => {
    // The first award ends in `_1` and counts by the hour: 100 × 24 = 2400. The second has no such
    // mark and stays 2 for the day.
    expect(JiangHuHelp.getManorCityAwardItemList(1).map(({ num }) => num)).toEqual([2400, 2]);
  });
});

describe('the store', () => {
  it('takes over what the server says, and forgets cities that it leaves out', () => {
    receive([city(1, { ownerId: MY_GUILD }), city(5)]);
    PBjianghu.NDGC_1103(create('GC_1103', { cityInfo: city(2, { ownerId: MY_GUILD }) }));
    // City 5 is missing although both the table and the server name it: its type, 5, has no place
    // among the cities of this map. The single answer for city 2 leaves city 1 as it was.
    expect([...PBjianghu.cityDict.keys()]).toEqual([1, 2, 3, SUMMIT]);
    expect(PBjianghu.updateCityId).toBe(2);
    expect(PBjianghu.getManorCityMySectList().map(({ cityId }) => cityId)).toEqual([1, 2]);
    // A full list replaces what was known: the city object stays, but its server data becomes
    // null.
    receive();
    expect([PBjianghu.getVoCity(1)?.server, PBjianghu.getManorCityMySectList()]).toEqual([null, []]);
  });

  it('looks at the first city with an order, else at the first of all', () => {
    receive();
    // Without orders the lowest order is one past the highest id, 62, so a comparison with it
    // holds no city back.
    expect([PBjianghu.watch.watchCityId, PBjianghu.minOrderCityId]).toEqual([1, SUMMIT + 1]);
    PBjianghu.watch.take();
    receive([], [3, 2]);
    // The lowest id wins, whatever the order in which the server lists them.
    expect(PBjianghu.watch.watchCityId).toBe(2);
  });

  it('notes which cities to redraw after an order', () => {
    const orders = (haolingCitys: number[]) =>
      PBjianghu.NDGC_1111(create('GC_1111', { haolingCitys, showIcon: false, mistCityId: 9 }));
    receive();
    orders([2, 3]);
    expect(PBjianghu.upWarOrderCitys).toEqual([]);
    orders([3]);
    // Only an order that has gone counts: new ones left the list empty above. City 3 keeps its
    // order and is not listed, and 4 is not in the table, so users of the list must cope with
    // unknown ids.
    expect(PBjianghu.upWarOrderCitys).toEqual([2, 4]);
    expect(PBjianghu.getWarOrderIcon().status).toBe(false);
  });
});

describe('the map', () => {
  const cities = [1, 2, SUMMIT].map((id) => new CityVo(id, id === SUMMIT ? 3000 : id * 1000, 2000));
  const cityVoDic = Object.fromEntries(cities.map((vo) => [vo.cityId, vo]));
  const mist = [1, 2].map((id) => ({ effId: 4001401, id, type: 0, x: id * 1000, y: 2000 }));

  // The map data is handed over directly instead of being loaded, so the cities can be used as
  // soon as this returns. Each test closes its map itself.
  function open(): JiangHuMap {
    const map = new JiangHuMap();
    map.open(100001, 5000, 4000, 1, stage);
    map.setMapVo(mapOf('.', { mapWidth: 5000, mapHeight: 4000, cityVoDic, astarItems: mist }), () => {});
    return map;
  }

  /** A city stands 80 below the middle of the screen when it is looked at. */
  function tap(moveX = 0): void {
    // 60 below the middle is 20 above the city's own point, so the tap hits its picture.
    const [x, y] = [stage.width / 2, stage.height / 2 + 60];
    pointer.down(x, y);
    pointer.move(x + moveX, y);
    pointer.up(x + moveX, y);
  }

  it('looks once at the wanted city and opens its panel', () => {
    receive();
    PBjianghu.goWatchCity(2, true);
    expect(sent).toHaveBeenCalledWith(1101, {});
    const map = open();
    // City 2 lies at (2000, 2000). The view aims 80 higher, at 1920, and half a screen is taken
    // off to get the top left corner.
    expect(map.getWathPos()).toEqual([2000 - stage.width / 2, 1920 - stage.height / 2]);
    expect([map._cityPanel?.cityId, PBjianghu.cityPanelId, PBjianghu.watch.isSet]).toEqual([2, 2, false]);
    EventMng.instance.event(EventMng.JiangHuCityPanelClose);
    expect([map._cityPanel, PBjianghu.cityPanelId]).toEqual([null, 0]);
    map.close();
  });

  it('tells taps from drags', () => {
    receive();
    PBjianghu.watch.lookAtCity(2);
    const map = open();
    tap(5);
    expect(map._cityPanel).toBeNull();
    // The drag may have moved the map, so the city is brought back under the finger. Moving by 5
    // is a drag, by 4 still a tap.
    map.watchCity(2);
    tap(4);
    expect(map._cityPanel?.cityId).toBe(2);
    map.close();
  });

  it('tells why a city is closed', () => {
    role.level = 9;
    receive();
    const map = open();
    map.addCityPanel(2);
    map.addCityPanel(SUMMIT);
    role.level = 10;
    receive([], [3], 1);
    map.addCityPanel(2, true);
    expect(fly.mock.calls).toEqual([['level 10'], ['summit'], ['order three']]);
    expect(map._cityPanel).toBeNull();
    map.close();
  });

  it('lifts the mist when an order is done, and is rebuilt when it is shown again', () => {
    receive([], [1]);
    const map = open();
    const pieces = () => map.maskSprite.children.map(({ numChildren }) => numChildren);
    expect(pieces()).toEqual([1, 1]);
    PBjianghu.NDGC_1111(create('GC_1111', { haolingCitys: [], showIcon: false, mistCityId: 99 }));
    // The store must have the new orders before the map is told, since the map draws from the
    // store.
    map.netResponse(1111);
    expect(pieces()).toEqual([0, 0]);
    map.Hide();
    expect([map.citySprite.numChildren, map._cityDict.size]).toEqual([0, 0]);
    map.Show();
    // Only what is near the screen is built.
    expect(map.citySprite.numChildren).toBe(1);
    map.watchCity(SUMMIT);
    expect(map.citySprite.numChildren).toBe(2);
    map.close();
    clock.step(20);
  });
});

describe('the panel of a city', () => {
  const press = (id: CityOnBtn) => {
    const panel = new JiangHuCityPanel(2);
    panel.setData();
    // Pressed through the method and not the picture, so even a button that the city doesn't offer
    // can be tried, such as `Build` in season 0.
    panel.onCityBtn(id);
    panel.destroy();
  };

  it('says why there is no war until one begins', () => {
    receive();
    const panel = new JiangHuCityPanel(2);
    const badge = () => panel.getBtnItem(CityOnBtn.War)?.lb_status.text;
    const time = vi.spyOn(ServerTime, 'getInTimeStatus').mockReturnValue(false);
    panel.setData();
    expect(badge()).toBe('peace');
    time.mockRestore();
    // The tick alone has to notice that the war hours have begun; `setData` isn't called again.
    panel.tick();
    expect(badge()).toBe('');
    panel.destroy();
  });

  it('leads into the war only while one can be fought', () => {
    const reqWar = vi.fn();
    receive();
    press(CityOnBtn.Atk);
    expect(fly).toHaveBeenLastCalledWith('closed');
    // Until this store is provided the war counts as closed, so the first press must come before
    // it. The third press fails on the hours, which leaves one request.
    provide('PBjianghuwar', { reqWar } as never);
    press(CityOnBtn.Atk);
    const time = vi.spyOn(ServerTime, 'getInTimeStatus').mockReturnValue(false);
    press(CityOnBtn.Atk);
    time.mockRestore();
    expect(reqWar.mock.calls).toEqual([[2]]);
  });

  it('lets only the holders build', () => {
    receive();
    press(CityOnBtn.Build);
    expect(fly).toHaveBeenLastCalledWith('not yours');
    receive([city(2, { ownerId: MY_GUILD })]);
    press(CityOnBtn.Build);
    // The holder gets past the check of ownership and then meets the tip for a closed system, as
    // nothing here provides the building.
    expect(fly).toHaveBeenLastCalledWith('closed');
  });
});

it('the small map leads the large one where a touch begins and ends', () => {
  const picture = stage.addChild(new Image()).size(800, 500);
  const cityVoDic = { 1: new CityVo(1, 4000, 2500), 5: new CityVo(5, 0, 0) };
  const thumb = new MapThumb(picture, mapOf('.', { mapWidth: 8000, mapHeight: 5000, cityVoDic }), {
    ids: [1],
    draw: () => {},
  });
  const aims: unknown[] = [];
  const owner = {};
  MapWatchEvent.instance.on(MapWatchEvent.WACTH_BY_SMALL, owner, (aim: unknown) => aims.push(aim));
  const [icon, frame] = picture.children;
  // The picture is a tenth of the map, so the city at (4000, 2500) gets its icon at (400, 250).
  // City 5 isn't among the ids and gets none; the second child is the frame.
  expect([icon?.x, icon?.y, picture.numChildren]).toEqual([400, 250, 2]);
  pointer.down(100, 100);
  pointer.move(300, 200);
  // The move to (300, 200) sent nothing: only the touch down and the release lead the large map.
  expect(aims).toEqual([{ x: 1000, y: 1000, centre: true }]);
  pointer.move(799, 499);
  // The frame follows the finger but stops at the edge of the picture, so at (799, 499) it sits in
  // the bottom right corner.
  expect([frame?.x, frame?.y]).toEqual([800 - stage.width / 10, 500 - stage.height / 10]);
  pointer.up(700, 400);
  expect(aims.at(-1)).toEqual({ x: 7000, y: 4000, centre: true });
  MapWatchEvent.instance.offAllCaller(owner);
  thumb.dispose();
  picture.destroy();
});
