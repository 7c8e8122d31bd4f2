/*
 * Runs the guide against the real engine, with a clock and a pointer moved by hand and with the
 * network, the tables and most surrounding views replaced. Server messages and events go in; the
 * tests then look at the waiting guides in PBnewbie, at the mask, at the messages recorded in
 * `sent` and at the lock of the screen recorded in `blocked`. The guide, the mask and the stores
 * are shared by all tests, so beforeEach resets the stores, and a test that starts a guide has to
 * bring it to rest itself.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide, use } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillTables, stub } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { CnnStatus, NetSocket } from '../../../core/net/NetSocket';
import { Unanswered } from '../../../core/net/Unanswered';
import { SceneType } from '../../../defs/GameEnum';
import { TEST_ACCOUNT } from '../../../defs/Installation';
import { Box, clock, pointer, startEngine } from '../../../engine';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SceneMng } from '../../../framework/SceneMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { AccountHelp } from '../../../login/AccountHelp';
import { create } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import './jumpStoryGm';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { GuideWatch } from './GuideWatch';
import { guideScripts } from './guideScripts';
import { finger, NewbieStepType } from './guideSteps';
import { NewbieMask } from './NewbieMask';
import { NewbieMng } from './NewbieMng';

/**
 * Nothing goes over the network; the recorded calls are read as pairs of message number and
 * fields.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
/**
 * Ids of the systems that count as open; the replaced checkOpenSys reads this set.
 */
const opened = new Set<number>();
/**
 * What the UnClickLayer opener was told, in order. The last entry says whether the screen is
 * locked.
 */
const blocked: boolean[] = [];
/**
 * Placed at (300, 500), it covers 300 to 400 across and 500 to 540 down, so the many touches at
 * (350, 520) hit its centre.
 */
const target = new Box().size(100, 40);
let touched = 0;

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // The first string names the columns. Guide 3011 has the lower `paix`, 2 against 5, so it comes
  // before 3017; guide 3017 depends on system 55.
  fillTables({ renwu: ['id paix', '3017 5', '3011 2'], qiandzy: ['id gongnid', '3017 55'], maopao: ['id zuob Price'] });
  vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys').mockImplementation((id) => opened.has(id));
  addOpeners({ UnClickLayer: (shown: boolean) => void blocked.push(shown) } as object);
  await startEngine();
  StageLayers.Init();
  NetSocket.gInst().cnnStatus = CnnStatus.open;
  StageLayers.uiLayer.addChild(target).pos(300, 500);
  target.on('click', target, () => touched++);
});

beforeEach(() => {
  Object.assign(PBnewbie, { must: 0, many: [], weak: [], curId: 0, warState: 0 });
  PBxiake.allGenDict.clear();
  opened.clear();
  // The chained assignment empties the array and sets the counter to 0.
  blocked.length = touched = 0;
  sent.mockClear();
});

/**
 * A touch also costs a second of the clock, which counts in the tests that measure time.
 */
function touch(x: number, y: number): void {
  clock.step(1000);
  pointer.down(x, y);
  pointer.up(x, y);
}

// State 1 of the war adds 9001 and 9002. The second message names 3011 again, and state 3 has to
// remove both war guides, because the last message finishes just 3011 and 5. The 5 was never
// waiting and does no harm.
test('the server adds and takes away guides; the war over a city brings its own', () => {
  PBnewbie.NDGC_4241(create('GC_4241', { must: 2001, many: [3011], warState: 1 }));
  expect([PBnewbie.must, PBnewbie.many]).toEqual([2001, [3011, 9001, 9002]]);
  PBnewbie.NDGC_4244(create('GC_4244', { many: [3011, 3017] }));
  PBnewbie.NDGC_4247(create('GC_4247', { warState: 3 }));
  PBnewbie.NDGC_4245(create('GC_4245', { finish: [3011, 5] }));
  expect(PBnewbie.many).toEqual([3017]);
});

test('a list that was on its way when a guide ended does not bring it back', () => {
  PBnewbie.end(3013);
  PBnewbie.end(2014);
  PBnewbie.NDGC_4241(create('GC_4241', { must: 2014, many: [3013, 3017] }));
  PBnewbie.NDGC_4244(create('GC_4244', { many: [3013] }));
  expect([PBnewbie.must, PBnewbie.many]).toEqual([0, [3017]]);
  // beforeEach doesn't touch Unanswered, so what the two ended guides left there is settled here,
  // before later tests use 2014 again.
  Unanswered.end(1001);
});

test('a build without recharging skips the first charge', () => {
  VexGlobal.iosNoChongzhi = true;
  PBnewbie.NDGC_4241(create('GC_4241', { must: 2013, warState: 1 }));
  PBnewbie.NDGC_4244(create('GC_4244', { many: [2013] }));
  // Switched back before the checks, so a failing one can't leave the flag on for the tests that
  // follow.
  VexGlobal.iosNoChongzhi = false;
  expect([PBnewbie.must, PBnewbie.many, PBnewbie.warState]).toEqual([0, [], 0]);
  // Two reports for 2013: one for its place in `must`, one for its place in `many`.
  expect(sent.mock.calls).toEqual([
    [4249, { id: 2013 }],
    [4249, { id: 2013 }],
  ]);
});

test('what must be comes first, then the running guide, then the waiting ones in their order', () => {
  Object.assign(PBnewbie, { must: 2004, curId: 3011, many: [3017, 3011] });
  expect(NewbieTask.getCurrTaskId()).toBe(2004);
  PBnewbie.must = 0;
  expect(NewbieTask.getCurrTaskId()).toBe(3011);
  PBnewbie.curId = 0;
  // Asking has an effect: with nothing running, the chosen guide is taken out of `many`. 3011 wins
  // by its `paix`, although 3017 stands first in the list.
  expect([NewbieTask.getCurrTaskId(), PBnewbie.many]).toEqual([3011, [3017]]);
});

// The guide runs for 100 seconds, so a pause follows in which 3017 isn't offered. Another role has
// no pause, what must be ignores it, and 70 seconds later it is over.
test('after long guides the player has the screen for himself before the next one', () => {
  const guide = NewbieMng.gInst();
  clock.step(100_000);
  guide.install(3011);
  clock.step(100_000);
  guide.resetData();
  PBnewbie.many = [3017];
  expect([NewbieTask.isHasTask(), NewbieTask.getCurrTaskId()]).toEqual([false, 0]);
  // Holds for a single call; the next check sees the usual role again.
  vi.spyOn(PBrole, 'getRid').mockReturnValueOnce('another role');
  expect(NewbieTask.isHasTask()).toBe(true);
  PBnewbie.must = 2011;
  expect(NewbieTask.getCurrTaskId()).toBe(2011);
  PBnewbie.must = 0;
  clock.step(70_000);
  expect([NewbieTask.isHasTask(), NewbieTask.getCurrTaskId()]).toEqual([true, 3017]);
});

test('guides of systems that open later wait for them', () => {
  NewbieTask.fillClientTasks();
  NewbieTask.checkClientGuide();
  expect(PBnewbie.many).toEqual([]);
  opened.add(55);
  NewbieTask.checkClientGuide();
  // The second check must not add 3017 twice.
  NewbieTask.checkClientGuide();
  expect(PBnewbie.many).toEqual([3017]);
});

test('the mask takes touches at its place only', () => {
  const mask = NewbieMask.gInst();
  mask.showMaskDir({ x: 350, y: 520 }, null, () => target.event('click'), 60);
  touch(600, 900);
  expect([touched, mask.isCreate]).toEqual([0, true]);
  // This point is 40 below the centre and so outside the target, which ends at 540. It counts all
  // the same, because the area of the mask decides and its callback does the click.
  touch(390, 560);
  expect([touched, mask.isCreate]).toEqual([1, false]);
  // With the last argument false, a touch beside the place ends the pointing. A reward lying above
  // gets the first such touch for itself, so the mask outlives it; the second touch removes the
  // mask without calling back, and `touched` stays 1.
  mask.showMaskDir({ x: 350, y: 520 }, null, () => touched++, 60, '', false, false);
  const reward = StageLayers.tipLayer.addChild(new Box().size(900, 1600));
  reward.on('click', reward, () => reward.destroy());
  touch(600, 900);
  expect([reward.destroyed, mask.isCreate]).toEqual([true, true]);
  touch(600, 900);
  expect([touched, mask.isCreate]).toEqual([1, false]);
});

test('a step is done by the touch on its target, and the end frees the screen', () => {
  const view = { uiName: 'uilayer/main/MainView.scene' };
  vi.spyOn(SceneMng.gInst(), 'activityScene', 'get').mockReturnValue({
    sceneType: SceneType.Manor,
    uiLayer: view,
  } as never);
  const guide = NewbieMng.gInst();
  guide.newbieLogin();
  PBnewbie.many = [5002];
  addOpeners({ TalkShow: (_lines: unknown, ended: () => void) => ended() } as object);
  // Guide 5002 waits for a scene, and TalkShow here calls back at once, so this one event carries
  // it to its end: nothing runs, nothing waits and the screen is unlocked.
  EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
  expect([PBnewbie.curId, PBnewbie.many, blocked.at(-1)]).toEqual([0, [], false]);
  guide.show({ guigdeType: 1, uiName: 'MainView', isGoon: false, target: () => target, sendId: 12 });
  // A finger isn't there at once after its step begins; 300 milliseconds bring it, here and in the
  // tests below.
  clock.step(300);
  touch(350, 520);
  expect([touched, sent.mock.lastCall]).toEqual([1, [4242, { step: 12, openid: VexGlobal.getOpenID() }]]);
  guide.close();
});

test('a guide waits for the pop-up that shows, and then begins whatever its first step is', () => {
  const view = { uiName: 'uilayer/main/MainView.scene' };
  vi.spyOn(SceneMng.gInst(), 'activityScene', 'get').mockReturnValue({ uiLayer: view } as never);
  const unlocked = vi.fn();
  addOpeners({ SysOpenTipShowNewbie: unlocked } as object);
  const guide = NewbieMng.gInst();
  guide.open();
  PBnewbie.many = [9002];
  // The same event is sent twice. While the pop-up shows, it starts nothing; once the flag is
  // false, it opens the first step of 9002. The flag ends as false, as later tests need it.
  const calls = [true, false].map((isShown) => {
    ReachTarget.isShowTarg = isShown;
    EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
    return unlocked.mock.calls.length;
  });
  guide.resetData();
  guide.close();
  expect(calls).toEqual([0, 1]);
});

test('a target that never comes frees the screen, and the server hears that the guide is over', () => {
  const view = { uiName: 'uilayer/main/MainView.scene' };
  vi.spyOn(SceneMng.gInst(), 'activityScene', 'get').mockReturnValue({ uiLayer: view } as never);
  const guide = NewbieMng.gInst();
  Object.assign(PBnewbie, { must: 2014, curId: 2014 });
  guide.show({ guigdeType: 1, uiName: 'MainView', isGoon: false, target: () => undefined });
  clock.step(300);
  // The mask is up although there is no target yet, which is why giving up has to free the screen.
  expect(NewbieMask.gInst().isCreate).toBe(true);
  for (let second = 0; second < 6; second++) clock.step(1000);
  expect([NewbieMask.gInst().isCreate, blocked.at(-1), sent.mock.lastCall]).toEqual([
    false,
    false,
    [4249, { id: 2014 }],
  ]);
});

// Message 1005 alone doesn't end the guide. The watch waits for the reply to 1015: if the screen
// is still locked two seconds after it, the guide is given up, and just once.
test('words of the server end a guide only when nothing has come by its next sign of life', () => {
  const giveUp = vi.fn();
  const watch = new GuideWatch(giveUp);
  const pass = (seconds: number) => {
    for (let second = 0; second < seconds; second++) clock.step(1000);
  };
  pass(3);
  // The watch is tried with the screen locked; the last line of the test unlocks it for the
  // others.
  StageLayers.uiLayerUnClick.visible = true;
  watch.begin();
  watch.hear(1005);
  pass(5);
  expect([sent.mock.lastCall?.[0], giveUp.mock.calls.length]).toEqual([1015, 0]);
  watch.hear(1015);
  pass(2);
  expect(giveUp).toHaveBeenCalledOnce();
  watch.end();
  StageLayers.uiLayerUnClick.visible = false;
});

test('a button is held until the hero has the level, or can rise no further', () => {
  const hero = { sysId: 1000101, lv: 3 };
  let mayRise = true;
  stub(XiakeHelp, { getAllGens: () => [hero], canRise: () => mayRise });
  const done = vi.fn();
  const hold = () => NewbieMask.gInst().showMaskPressLv(target, hero.sysId, 8, done);
  hold();
  touch(350, 520);
  // The button is still down in effect for the hold: at level 3 of 8, with a rise possible, time
  // alone doesn't finish it.
  clock.step(500);
  expect(done).not.toHaveBeenCalled();
  mayRise = false;
  clock.step(500);
  expect(done).toHaveBeenCalledOnce();
  // A hero who can't rise finishes the step at once, without a touch.
  hold();
  expect(done).toHaveBeenCalledTimes(2);
});

test('on a slow line a held button is enough when the levels are on their way', () => {
  const hero = create('XiaKeInfo', { id: '7', sysId: 1000101, lv: 6 });
  stub(XiakeHelp, { getAllGens: () => [hero], canRise: () => true });
  const done = vi.fn();
  NewbieMask.gInst().showMaskPressLv(target, hero.sysId, 8, done);
  const raise = () => PBxiake.askUpLv(hero);
  target.on('mousedown', target, raise);
  touch(350, 520);
  expect(done).not.toHaveBeenCalled();
  // The hero has level 6 and needs 8. The first press asks for one level, which makes 7; the
  // second makes 8 and finishes the step, although hero.lv still reads 6 because no answer has
  // come.
  touch(350, 520);
  target.off('mousedown', target, raise);
  expect([done.mock.calls.length, hero.lv]).toEqual([1, 6]);
});

test('the first stages show no stamina, and after a lost fight the finger points at the enemy again', () => {
  const topRes = { newbieHide: false, setVisible: vi.fn() };
  const view = { uiName: 'uilayer/fuben/FuBen.scene', topRes };
  const stage = vi.spyOn(UILayerMng.gInst(), 'getLayerByName').mockReturnValue(view as never);
  vi.spyOn(SceneMng.gInst(), 'activityScene', 'get').mockReturnValue({ uiLayer: view } as never);
  PBnewbie.must = 2001;
  const guide = NewbieMng.gInst();
  guide.open();
  EventMng.instance.event(EventMng.NewbieStoryBtn, [target, target, undefined, 0, 301001]);
  clock.step(300);
  touch(350, 520);
  expect([touched, NewbieMask.gInst().isCreate]).toEqual([1, false]);
  // Coming back to the stage without having won sends this event, and the finger has to return to
  // the same enemy.
  EventMng.instance.event(EventMng.NewbieOnEnter);
  clock.step(300);
  expect(NewbieMask.gInst().isCreate).toBe(true);
  expect([topRes.newbieHide, topRes.setVisible.mock.lastCall]).toEqual([true, [false]]);
  guide.close();
  stage.mockRestore();
});

test('when the line comes back, the finger points again at what was asked last', () => {
  const view = { uiName: 'zhen/ZhengSys.scene', scene: new Box() };
  const views = vi.spyOn(UILayerMng.gInst(), 'gCLayer').mockReturnValue(view as never);
  const button = view.scene.addChild(new Box().size(100, 40));
  button.name = 'btnOneKey';
  StageLayers.uiLayer.addChild(view.scene).pos(300, 500);
  const guide = NewbieMng.gInst();
  const steps = guideScripts[3016]!();
  guide.open();
  guide.install(
    3016,
    steps.findIndex(({ uiName }) => uiName === 'ZhengSys'),
  );
  guide.run();
  clock.step(300);
  touch(350, 520);
  expect(NewbieMask.gInst().isCreate).toBe(false);
  // The touch has led to the wait for 1171, which never comes. This finger isn't marked isPaid, so
  // the returning line sets the guide back to it instead of going on.
  EventMng.instance.event(EventMng.NewbieNet, 1001);
  clock.step(300);
  expect(NewbieMask.gInst().isCreate).toBe(true);
  guide.resetData();
  guide.close();
  views.mockRestore();
});

/** A guide begins in a window with these buttons, one 400 points below the other. */
function beginIn(window: string, guideId: number, ...names: string[]) {
  const scene = StageLayers.uiLayer.addChild(new Box());
  const buttons = names.map((name, index) => {
    const button = scene.addChild(Object.assign(new Box().size(100, 40), { name }));
    return button.pos(300, 500 + 400 * index);
  });
  const front = vi.spyOn(UILayerMng.gInst(), 'gCLayer');
  // Puts a view in front, tells the guide of it, and answers whether a mask stands 300
  // milliseconds later.
  const enter = (uiName: string) => {
    front.mockReturnValue({ uiName, scene } as never);
    EventMng.instance.event(EventMng.NewbieOnEnter);
    clock.step(300);
    return NewbieMask.gInst().isCreate;
  };
  const guide = NewbieMng.gInst();
  guide.open();
  guide.install(
    guideId,
    guideScripts[guideId]!().findIndex((step) => step.guigdeType === NewbieStepType.Finger && step.uiName === window),
  );
  enter(window);
  // Has to run before the checks: a failing one would otherwise leave the guide, the buttons and
  // the replaced gCLayer to the next test.
  const leave = () => {
    guide.resetData();
    guide.close();
    scene.destroy();
    front.mockRestore();
  };
  return { buttons, enter, leave };
}

test('a finger goes when another view covers its own, and comes back with it', () => {
  const { enter, leave } = beginIn('DaoJianWar', 3027, 'btn_role');
  const shown = ['GeneralTip', 'DaoJianWar'].map(enter);
  leave();
  expect(shown).toEqual([false, true]);
});

test('who has been led away from where the finger points is led back', () => {
  const { buttons, leave } = beginIn('DaoJianWar', 3027, 'btn_role', 'btn_ok');
  const [, fight] = buttons;
  // With 'btn_ok' hidden, the step after 'btn_role' finds no target. After five seconds the guide
  // is back at 'btn_role', whose second touch leads on to 'btn_ok' at (350, 920), and that touch
  // ends the guide.
  fight!.visible = false;
  touch(350, 520);
  for (let second = 0; second < 5; second++) clock.step(1000);
  fight!.visible = true;
  touch(350, 520);
  clock.step(300);
  const guides = [PBnewbie.curId];
  touch(350, 920);
  guides.push(PBnewbie.curId);
  leave();
  expect(guides).toEqual([3027, 0]);
});

test('the screen is free when a touch has not opened what it should', () => {
  // The touch on 'img_buzhen' should open 'ZhengSys', which never comes in front here. The lock
  // set by the touch is therefore lifted within three seconds.
  const { leave } = beginIn('GenStrongSys', 3016, 'img_buzhen');
  touch(350, 520);
  const held = [blocked.at(-1)];
  clock.step(3000);
  held.push(blocked.at(-1));
  leave();
  expect(held).toEqual([true, false]);
});

test('the finger goes with its target, and points at nothing beside the screen', () => {
  vi.spyOn(SceneMng.gInst(), 'activityScene', 'get').mockReturnValue({ uiLayer: { uiName: 'main/MainView' } } as never);
  const guide = NewbieMng.gInst();
  guide.show(finger('any', () => target));
  clock.step(300);
  // At x 1000 the target is beside the screen and the mask asks for nothing; at 500 its centre is
  // (550, 520), where the touch below lands.
  const points = [1000, 500].map((x) => {
    target.pos(x, 500);
    clock.step(1000);
    clock.step(300);
    return NewbieMask.gInst().asks();
  });
  touch(550, 520);
  // Other tests rely on the shared target being at its old place.
  target.pos(300, 500);
  expect([points, touched]).toEqual([[false, true], 1]);
});

test('a story that asks for it shows once where to touch', () => {
  fillTables({ trunk_story: ['id xinshouzy', '7 1', '8 0'] });
  const view = { uiName: 'uilayer/talk/Talk.scene', scene: new Box() };
  const button = view.scene.addChild(new Box().size(100, 40));
  button.name = 'btn_continue';
  StageLayers.uiLayer.addChild(view.scene).pos(300, 500);
  const views = vi.spyOn(UILayerMng.gInst(), 'gCLayer').mockReturnValue(view as never);
  PBnewbie.must = 2001;
  const guide = NewbieMng.gInst();
  guide.open();
  const isPointing = (storyId: number) => {
    NewbieMask.gInst().removeMask();
    NewbieTask.newbieStoryId = storyId;
    EventMng.instance.event(EventMng.NewbieOnEnter);
    clock.step(300);
    return NewbieMask.gInst().isCreate;
  };
  // Story 7 asks for the finger, story 8 doesn't. The id is back at 0 after the pointing, so the
  // same story doesn't show it again.
  expect([isPointing(8), isPointing(7), NewbieTask.newbieStoryId]).toEqual([false, true, 0]);
  NewbieMask.gInst().removeMask();
  guide.close();
  views.mockRestore();
});

test('a tester skips what shows; nobody else does', () => {
  const mask = NewbieMask.gInst();
  const account = vi.spyOn(AccountHelp, 'getLcAccount').mockReturnValue('xinren');
  mask.showMaskDir({ x: 350, y: 520 }, null, () => target.event('click'), 60);
  use('NewbieHelp')?.jumpStoryGm();
  expect(touched).toBe(0);
  // The added 7 shows that containing the test name is enough.
  account.mockReturnValue(`${TEST_ACCOUNT}7`);
  use('NewbieHelp')?.jumpStoryGm();
  expect(touched).toBe(1);
});

test('every guide can be told, and comes to an end', () => {
  for (const [id, tell] of Object.entries(guideScripts)) {
    // findIndex gives the first end step, so its being the last one also proves that no other
    // stands before it.
    expect(
      tell().findIndex(({ guigdeType }) => guigdeType === NewbieStepType.End),
      id,
    ).toBe(tell().length - 1);
  }
});

test('on the map of the chapters a guide that begins at home leads there', () => {
  const views = vi.spyOn(UILayerMng.gInst(), 'gCLayer').mockReturnValue({ uiName: 'fuben/FuBenMap.scene' } as never);
  const ui = new Box();
  const button = ui.addChild(new Box().size(100, 40));
  button.name = 'btn_main';
  StageLayers.uiLayer.addChild(ui).pos(300, 500);
  button.on('click', button, () => touched++);
  vi.spyOn(SceneMng.gInst(), 'activityScene', 'get').mockReturnValue({
    uiLayer: { uiName: 'main/MainView.scene', ui },
  } as never);
  const guide = NewbieMng.gInst();
  guide.open();
  // 2014 begins at home, but the map is in front. The finger therefore goes to 'btn_main' of the
  // scene's own layer instead of waiting for the main view.
  PBnewbie.must = 2014;
  EventMng.instance.event(EventMng.NewbieFubenMap);
  clock.step(300);
  const isPointing = NewbieMask.gInst().isCreate;
  touch(350, 520);
  expect([isPointing, touched]).toEqual([true, 1]);
  guide.close();
  views.mockRestore();
});

test('who has come by himself to what a guide teaches is not held up by it, and the server hears of it', () => {
  // No table says what a level costs, so nobody can rise.
  PBxiake.allGenDict.set('1', create('XiaKeInfo', { id: '1', sysId: 1000101, lv: 3, juexingLv: 1 }));
  Object.assign(PBnewbie, { must: 2006, many: [4001, 3017] });
  // Asking drops both 2006 and 4001, as their lesson is already behind this hero, and reports them
  // in that order; 3017 is then the first guide left.
  expect([NewbieTask.isBattleToGuide(), NewbieTask.getCurrTaskId()]).toEqual([false, 3017]);
  expect(sent.mock.calls.map(([, fields]) => fields)).toEqual([{ id: 2006 }, { id: 4001 }]);
});

test('a guide that needs a weapon waits for one, and nothing else waits for the guide', () => {
  let weapons: { gid: string }[] = [];
  provide('PBshenbing', {
    // A getter, so that the list assigned further down is the one the guide sees on its next look.
    get shenbingList() {
      return weapons;
    },
  } as never);
  PBnewbie.many = [3024];
  expect([NewbieTask.isHasTask(), NewbieTask.getCurrTaskId()]).toEqual([false, 0]);
  weapons = [{ gid: '' }];
  expect([NewbieTask.isHasTask(), NewbieTask.getCurrTaskId()]).toEqual([true, 3024]);
});
