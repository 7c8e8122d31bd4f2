/*
 * Exercises the scene stack and the view stack together on a started engine, with the big loading
 * screen and the console silenced. Tests enter scenes through `Open`, lay views over them and then
 * read visibility and the `isdelete` flags. Both managers are singletons, so they are emptied
 * before each test, views first and then scenes. Where a test needs time to pass, `frames` steps
 * the engine clock and settles the view stack after each step.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { StageLayers } from '../core/host/StageLayers';
import { Errand } from '../core/net/Errand';
import { SceneType } from '../defs/GameEnum';
import { box, clock, layout, layoutClass, Sprite, startEngine } from '../engine';
import { SceneBase } from './SceneBase';
import { SceneMng } from './SceneMng';
import { UILayer } from './UILayer';
import { UILayerMng } from './UILayerMng';
import { UIType } from './UIType';

const ownView = layout('uilayer/test/SceneView.scene', 900, 1600, { root: box() });
const fullView = layout('uilayer/test/SceneFull.scene', 900, 1600, { root: box() });
const popUp = layout('uilayer/test/ScenePop.scene', 600, 400, { root: box() });
class OwnUI extends layoutClass<typeof ownView>('uilayer/test/SceneView.scene') {}
class FullUI extends layoutClass<typeof fullView>('uilayer/test/SceneFull.scene') {}
class PopUI extends layoutClass<typeof popUp>('uilayer/test/ScenePop.scene') {}

class View extends UILayer {}

/**
 * Builds a bare sprite and a plain view on the spot, so that a test can read `sceneView` right
 * after `enter`.
 */
class Place extends SceneBase {
  override loadSceneViewBack(): void {
    this.sceneView = new Sprite();
    this.createUI(new View(OwnUI));
    this.Show();
  }
}

const scenes = SceneMng.gInst();
const views = UILayerMng.gInst();

function enter(name: string, type: SceneType): Place {
  const place = new Place();
  scenes.Open(name, type, place);
  return place;
}

/**
 * The options are assigned before `open()`, so flags such as `keepForBattle` already hold when the
 * view enters the stack.
 */
function open(ui: ConstructorParameters<typeof View>[0], options: Partial<View> = {}): View {
  const view = Object.assign(new View(ui), options);
  view.open();
  return view;
}

/**
 * Runs whole steps of 16 ms until at least `ms` have passed: 1400 takes 88 steps, which is 1408
 * ms.
 */
function frames(ms: number): void {
  for (let passed = 0; passed < ms; passed += 16) {
    clock.step(16);
    scenes.checkUIOP();
  }
}

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(LoadingBig, 'show').mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  views.removeAll();
  scenes.Clear();
});

describe('the scene stack', () => {
  it('returns from a battle to the scene and the views that it interrupted', () => {
    const city = enter('FuncScene', SceneType.Manor);
    const [kept, gone] = [open(FullUI, { keepForBattle: true }), open(PopUI)];
    enter('BattleScene', SceneType.Battle);
    // The fight deletes the pop-up, which lacks the flag, but only hides the kept view and the
    // city.
    expect([gone.isdelete, kept.isdelete, kept.scene?.visible, city.sceneView?.visible]).toEqual([
      true,
      false,
      false,
      false,
    ]);
    scenes.RemoveActive();
    expect(scenes.activityScene).toBe(city);
    expect([kept.scene?.visible, city.sceneView?.visible]).toEqual([true, true]);
  });

  it('opens nothing over a battle that was asked for before it', () => {
    enter('FuncScene', SceneType.Manor);
    open(FullUI, { keepForBattle: true });
    Errand.ask(2551);
    frames(32);
    enter('BattleScene', SceneType.Battle);
    // The fight is the ground by now, not the window that stood there when the errand was asked,
    // so the callback opens nothing. The count of one is the kept view.
    Errand.answer(2551, () => open(OwnUI));
    expect(views.getLayerCount()).toBe(1);
  });

  it('never closes the main city', () => {
    const city = enter('FuncScene', SceneType.Manor);
    scenes.RemoveActive();
    expect(city.isdelete).toBe(false);
  });

  it('opens an active scene only once, and lets one world map replace the other', () => {
    const first = enter('JiangHuScene', SceneType.JiangHu);
    enter('JiangHuScene', SceneType.JiangHu);
    expect(scenes.activityScene).toBe(first);
    // Another name under the same type: the first map is destroyed before the second starts, hence
    // a stack of one.
    const second = enter('WulinfzScene', SceneType.JiangHu);
    expect([first.isdelete, scenes.activityScene === second, SceneMng.GetQueueScene().length]).toEqual([true, true, 1]);
  });

  it.each([SceneType.Manor, SceneType.JiangHu])('keeps the shown scene (%i) when there is nothing to open', (type) => {
    const shown = enter('ShownScene', type);
    // Without an instance, the name would have to match the live scene of that type. Either no
    // such scene lives, or it is called `ShownScene`, so `Open` returns before it hides anything.
    scenes.Open('JiangHuScene', SceneType.JiangHu, null);
    expect([scenes.activityScene === shown, shown.isdelete, shown.sceneView?.visible]).toEqual([true, false, true]);
  });
});

describe('a scene under views', () => {
  it('hides 1.5 s after a full view covers it, and shows at once when that closes', () => {
    const city = enter('FuncScene', SceneType.Manor);
    const view = open(FullUI);
    frames(1400);
    expect(city.sceneView?.visible).toBe(true);
    // With the 1408 ms from before, 13 more steps make 1616 ms, past the delay of 1.5 s.
    frames(200);
    expect(city.sceneView?.visible).toBe(false);
    view.close();
    expect(city.sceneView?.visible).toBe(true);
  });

  it('stays in sight under a pop-up', () => {
    const city = enter('FuncScene', SceneType.Manor);
    open(PopUI);
    frames(2000);
    expect(city.sceneView?.visible).toBe(true);
  });

  it('is back above a half-screen view that takes the place of a full one', () => {
    const city = enter('FuncScene', SceneType.Manor);
    open(FullUI);
    // Long enough for the full view to have hidden the city, so the next check proves that it was
    // shown again.
    frames(1600);
    open(OwnUI, { uiType: UIType.HalfUI, uihideIgnore: true });
    expect(city.sceneView?.visible).toBe(true);
  });

  it('is entered again in the frame after the last view has closed', () => {
    const city = enter('FuncScene', SceneType.Manor);
    const entered = vi.spyOn(city.uiLayer!, 'onEnter');
    open(FullUI).close();
    // Closing only leaves a mark in the view manager; `checkUIOP` reads it and enters the scene's
    // view.
    expect(entered).not.toHaveBeenCalled();
    scenes.checkUIOP();
    expect(entered).toHaveBeenCalledOnce();
  });
});
