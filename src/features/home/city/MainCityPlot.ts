/*
 * Stages a story over the city. The main story event hides the city's ordinary layers, lends two
 * nodes to the main view as story layers and starts the story that waits to be played. While it
 * runs, its commands arrive through a second event and lock the map or move it, until 'storyend'
 * puts the city back and announces the end. The introduction event moves the same map node without
 * any of that staging. Nothing happens before `listen`, and `dispose` must run when the city goes,
 * since the event registry and the scene flag live outside this object.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { type Point, tweens } from '../../../engine';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { BottomShowType, StoryLayerType, TopShowType, UICountChange } from '../../../framework/UIType';
import type { MainView } from '../main/MainView';
import type { FuncSceneUI } from './FuncScene.ui';
import type { MainBgMove } from './MainBgMove';

/** Plays a story in the city: people and entrances make room, and the story moves the camera. */
export class MainCityPlot {
  constructor(
    private readonly ui: FuncSceneUI,
    private readonly scroller: MainBgMove,
    private readonly mainLayer: MainView,
  ) {}

  listen(): void {
    EventMng.instance.on(EventMng.StoryEventMain, this, this.begin);
    EventMng.instance.on(EventMng.CrjhEventCall, this, this.introduction);
  }

  /** A story that is cut off, by a log-out for example, leaves neither its rules nor its rest to the next city. */
  dispose(): void {
    // This also takes off `step`, which `begin` adds and which otherwise goes only with
    // 'storyend'.
    EventMng.instance.offAllCaller(this);
    SceneMng.unCheckLayerC = false;
    const stories = use('StoryMng')?.gInst();
    // Stories that play in another view are left running.
    if (stories?.uiLayer === this.mainLayer) stories.clearAndDispose();
    use('ChurujhSceneMng')?.gInst().stop();
  }

  private begin(): void {
    UILayerMng.uiCountCg = UICountChange.none;
    this.showCity(false);
    // The listener is in place before the story starts, so a command sent during `start` already
    // finds it.
    EventMng.instance.on(EventMng.StoryEventCall, this, this.step);
    const layers = new Map([
      [StoryLayerType.MapBg, this.ui.viewRoot],
      [StoryLayerType.NpcCtr, this.ui.storyroot],
    ]);
    this.mainLayer.saveStoryLayer(layers);
    this.mainLayer.setSceneDynVisible(false);
    this.mainLayer.onOpenHalfUI(TopShowType.Hide);
    this.mainLayer.onShowBottomUI(BottomShowType.Show);
    const stories = use('StoryMng')?.gInst();
    const slot = stories?.getWantPlaySlot();
    if (slot) stories?.start(slot, this.mainLayer);
  }

  /**
   * A command is a list by position. 'lockrole' reads the second place, 'movecamera' skips it and
   * reads the third and fourth; other kinds are ignored.
   */
  private step(command: readonly unknown[]): void {
    const [kind, value, point, duration] = command;
    if (kind === 'lockrole') this.scroller.canClickMap = value !== true;
    else if (kind === 'movecamera') this.moveCamera(null, point as Point, duration as number);
    else if (kind === 'storyend') this.end();
  }

  /**
   * Here the second place is the starting point, which `step` has no use for.
   */
  private introduction([kind, start, end, duration]: readonly unknown[]): void {
    if (kind === 'movecamera') this.moveCamera(start as Point, end as Point, duration as number);
  }

  /**
   * The camera goes right when the map goes left, so an end at x 300 puts the map at -300; y plays
   * no part. Without a duration the map jumps there and the start is ignored.
   */
  private moveCamera(start: Point | null, end: Point, duration: number): void {
    const { mapRoot } = this.ui;
    if (!duration) {
      mapRoot.x = -end.x;
      return;
    }
    // With a null start the move begins wherever the map is now.
    if (start) mapRoot.x = -start.x;
    tweens.to(mapRoot, { x: -end.x }, duration, null, null, 0, true);
  }

  private end(): void {
    const campaign = use('PBfuben');
    campaign?.plotEnd(campaign.passChap);
    this.showCity(true);
    this.mainLayer.onOpenHalfUI(TopShowType.ShowAll);
    this.mainLayer.onShowBottomUI(BottomShowType.Show);
    EventMng.instance.off(EventMng.StoryEventCall, this, this.step);
    this.ui.storyroot.destroyChildren();
    this.leaveCamera();
    this.mainLayer.saveStoryLayer(new Map());
    this.mainLayer.setSceneDynVisible(true);
    ReachTarget.showOutFb();
    EventMng.instance.event(EventMng.NewbieMainStoryOver);
  }

  /** Whatever the story did to it, the city can be dragged and touched again in its own place. */
  private leaveCamera(): void {
    // The tween has to go first, or one that still runs would pull the map away from 0 again.
    tweens.clearAll(this.ui.mapRoot);
    this.ui.mapRoot.x = 0;
    this.scroller.canClickMap = true;
  }

  private showCity(shown: boolean): void {
    const { playRoot, buildRoot, redRoot } = this.ui;
    for (const root of [playRoot, buildRoot, redRoot]) root.visible = shown;
    SceneMng.unCheckLayerC = !shown;
  }
}
