/*
 * Drives the level-up popup and the opening tips through their registered openers, with small
 * tables, a stubbed socket and a clock stepped by hand. Each test starts without layers and with a
 * fresh button on the stage. The checks look at what is on top, what was sent and whether the
 * button is visible, as those show the order of flight, report and bounce.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { NetSocket } from '../../../core/net/NetSocket';
import { AttrId } from '../../../defs/GameEnum';
import { clock, Image, startEngine } from '../../../engine';
import { PBbag } from '../../../state/bag/PBbag';
import '../../../state/role/RoleHelp';
import { ReachTarget } from '../../../framework/ReachTarget';
import { UILayerMng } from '../../../framework/UILayerMng';
import { FuncBtnHelp, FuncBtnType } from '../../../state/FuncBtnHelp';
import { PopAniQueueMng } from '../../../ui/prompts/PopAniQueueMng';
import '../../../core/host/plugins/PlugAnchor';
import './index';
import type { ShengJi } from './ShengJi';
import type { SysOpenTip } from './SysOpenTip';

/**
 * Nothing reaches the network; the calls are kept for the checks.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
/**
 * The cast lets each test name the view it expects. Null means that no layer is open.
 */
const top = <View>() => UILayerMng.gInst().gCLayer() as unknown as View | null;
const [WITH_BUTTON, WITHOUT] = [3, 71];
let button: Image;

// The first string of a table names its columns, the others are rows. At level 12, system 3 has
// long been open (8), 71 has just opened (12) and 9 is still to come (30).
beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  fillTables({
    open: ['id name lv', '3 福 8', '71 友 12', '9 远 30'],
    rolelv: ['id shengjzstl shengjzsjl', '9 10 1', '10 20 2', '11 40 4', '12 80 8'],
    kqxgn: ['id GNKFID SFXS paixu miaoshu dytb', '1 3 1 1 a a', '2 71 1 2 b b', '3 9 1 3 c c'],
    gnkqbx: ['id mctb long dytb weizhi', '3 n3 100 i3 0', '71 n71 200 i71 0'],
    gnkqts: ['id mctb long dytb weizhi', '71 g71 300 j71 0'],
  });
  await startEngine();
  StageLayers.Init();
  vi.spyOn(PBrole, 'getLV').mockReturnValue(12);
  vi.spyOn(PBbag, 'getResouceNum').mockImplementation((type) => (type === AttrId.TiLi ? 200 : 5));
});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  // Lets timers left over from the previous test run out before the new button is made.
  clock.step(1000);
  button = StageLayers.getTipsCh().addChild(new Image('res/main/a.png')).pos(100, 900).size(80, 80);
  vi.spyOn(FuncBtnHelp, 'getBtnInfo').mockImplementation((funcid) => {
    const hasButton = funcid === WITH_BUTTON;
    return { funcid, uicomp: hasButton ? button : null, btnType: hasButton ? FuncBtnType.mainView : FuncBtnType.none };
  });
  sent.mockClear();
});

/**
 * Small steps let a tween or timer started by another one run on in time. A remainder is rounded
 * up: 410 takes 21 steps, which is 420.
 */
function pass(time: number): void {
  for (let passed = 0; passed < time; passed += 20) clock.step(20);
}

it('a rise over several levels sums what each one gave, and names what opened and what comes', () => {
  UIOpen.LvUpShow?.(9);
  const { ui } = top<ShengJi>()!;
  // Levels 10, 11 and 12 give 20 + 40 + 80 = 140 stamina, so 200 now was 60 before. The other
  // resource gained 2 + 4 + 8 = 14 but stands at 5, and the old value stops at 0 instead of -9.
  expect([ui.lb_tl0.text, ui.lb_tl1.text, ui.lb_jinli0.text]).toEqual(['60', '200', '0']);
  const rows = ui.item.children as unknown as readonly { lb_name: { text: string }; img_status: Image }[];
  // System 3 is missing because it was open before the rise from 9.
  expect(rows.map(({ lb_name, img_status }) => [lb_name.text, img_status.visible])).toEqual([
    ['友', true],
    ['远', false],
  ]);
  pass(1500);
  expect([ui.item.visible, ui.spr_lv.visible, ui.item.children.map(({ x }) => x)]).toEqual([true, true, [0, 0]]);
});

it('a rise that is told while a scene loads waits for another moment, and holds up no reward', () => {
  UILayerMng.sceneLoading = true;
  UIOpen.LvUpShow?.(9);
  UILayerMng.sceneLoading = false;
  // No layer and no running queue, yet the rise is still noted in `ReachTarget` for later.
  expect([top(), PopAniQueueMng.getInstance().getIsPlaying(), ReachTarget.checkExist('LvUpShow')]).toEqual([
    null,
    false,
    true,
  ]);
  // The noted rise would otherwise carry over into the following tests.
  ReachTarget.clear();
});

it('a rise that opens nothing more shows nothing', () => {
  // No system in the table opens above 30, so there is nothing left to name.
  UIOpen.LvUpShow?.(30);
  expect(top()).toBeNull();
});

it('the icon flies to its button, which takes it with a bounce, before the server hears of the next', () => {
  UIOpen.SysOpenTipShow?.([WITH_BUTTON!, WITHOUT!]);
  const view = top<SysOpenTip>()!;
  expect([view.ui.img_sys.skin, view.ui.img_namebg.width]).toEqual(['res/common/funcuntext/i3.png', 269]);
  pass(400);
  view.ui.btn_next.event('click');
  pass(320);
  // A click during the flight must neither skip it nor report early.
  view.ui.btn_next.event('click');
  expect(sent).not.toHaveBeenCalled();
  while (sent.mock.calls.length === 0) clock.step(20);
  // The report goes out on landing, while the copy still bounces and the real button is hidden.
  expect([sent.mock.calls, button.visible]).toEqual([[[1031, { openId: WITH_BUTTON }]], false]);
  // Slightly more than the 400 of the whole bounce.
  pass(420);
  expect([button.visible, view.ui.img_sys.skin]).toEqual([true, 'res/common/funcuntext/i71.png']);
  pass(320);
  view.ui.btn_next.event('click');
  // System 71 has no button, so the click reports and closes at once, without a flight.
  expect([sent.mock.lastCall, top()]).toEqual([[1031, { openId: WITHOUT }], null]);
});

it('a tip that closes early gives the button back', () => {
  UIOpen.SysOpenTipShow?.([WITH_BUTTON!]);
  pass(400);
  top<SysOpenTip>()!.ui.btn_next.event('click');
  // The button turns invisible on landing, so the removal that follows falls into the bounce.
  while (button.visible) clock.step(20);
  UILayerMng.gInst().removeAll();
  expect(button.visible).toBe(true);
});

it('the guide has its own pictures and tells the server nothing', () => {
  UIOpen.SysOpenTipShowNewbie?.([WITHOUT!]);
  const view = top<SysOpenTip>()!;
  // `j71` comes from `gnkqts`; the game's own table would give `i71`.
  expect(view.ui.img_sys.skin).toBe('res/common/funcuntext/j71.png');
  pass(400);
  view.ui.btn_next.event('click');
  expect([sent.mock.calls, top()]).toEqual([[], null]);
});

it('the sweep tip reports once, closes, and tells the guide a flight later', () => {
  const heard: string[] = [];
  // The array also serves as the listeners' owner, so one call at the end removes both.
  EventMng.instance.on(EventMng.NewbieSaodangShow, heard, () => heard.push('show'));
  EventMng.instance.on(EventMng.NewbieCloseOpensys, heard, () => heard.push('closed'));
  UIOpen.FuBenSDOpenShow?.();
  pass(400);
  top<SysOpenTip>()!.ui.btn_next.event('click');
  while (top()) clock.step(20);
  // On closing, only the first of the two events has been sent.
  expect([sent.mock.calls, heard]).toEqual([[[3747, {}]], ['closed']]);
  pass(1000);
  expect(heard).toEqual(['closed', 'show']);
  EventMng.instance.offAllCaller(heard);
});
