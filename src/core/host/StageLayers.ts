/*
 * Builds the display tree that the rest of the client draws into and keeps it in step with the
 * screen size. The layers exist as soon as the class loads, but they reach the stage only through
 * `Init`. From then on a resize of the stage waits a few frames, measures the screen anew and then
 * tells the start-up's callback.
 */
import { Box, clock, type Node, type Point, Sprite, stage } from '../../engine';
import { UIOpen } from '../data/registry/openers';
import { ScreenInfo } from './ScreenInfo';

const RESIZE_DELAY_FRAMES = 2;

function layer(name: string): Sprite {
  const sprite = new Sprite();
  sprite.name = name;
  return sprite;
}

/** The fixed stack of display layers; every view, scene, prompt and tip goes into one of them. */
export class StageLayers {
  static readonly rootNode = layer('rootNode');
  static readonly mapLayer = layer('mapLayer');
  static readonly battleLayer = layer('battleLayer');
  static readonly chatLayer = layer('chatLayer');
  static readonly uiLayer = layer('uiLayer');
  static readonly uiLayerUnClick = layer('uiLayerUnClick');
  static readonly plotLayer = layer('plotLayer');
  static readonly loadingLayer = layer('loadingLayer');
  static readonly comfireLayer = layer('comfireLayer');
  static readonly tipLayer = layer('tipLayer');
  static readonly videoLayer = layer('videoLayer');
  static readonly powerLayer = layer('powerLayer');
  static readonly unClickLayer = layer('unClickLayer');
  static readonly breakTips = layer('breakTips');

  /** Called after every settled resize; the start-up sets it. */
  static resizeCallback: (() => void) | null = null;

  /**
   * The order of the children is the stacking order: a later layer lies over the earlier ones, so
   * moving a line here changes what covers what.
   */
  static Init(): void {
    stage.addChild(StageLayers.rootNode);
    StageLayers.rootNode.addChildren(
      StageLayers.mapLayer,
      StageLayers.battleLayer,
      StageLayers.chatLayer,
      StageLayers.uiLayer,
      StageLayers.uiLayerUnClick,
      StageLayers.plotLayer,
      StageLayers.loadingLayer,
      StageLayers.comfireLayer,
      StageLayers.tipLayer,
      StageLayers.videoLayer,
      StageLayers.powerLayer,
      StageLayers.unClickLayer,
      StageLayers.breakTips,
    );
    StageLayers.fillClickCatcher();
    stage.on('resize', StageLayers, StageLayers.onResize);
    // The first measurement is made at once, without the delay; `resizeCallback` is called here
    // too if it is already set.
    StageLayers.onResize2();
  }

  static onResize(): void {
    clock.afterFrames(RESIZE_DELAY_FRAMES, StageLayers, StageLayers.onResize2, undefined, true);
  }

  static onResize2(): void {
    console.log('onResize2');
    // The measurements come first, so that the callback lays out by the new size.
    ScreenInfo.onResize();
    StageLayers.resizeCallback?.();
  }

  static localToGlobal(node: Node, point: Point): Point {
    return node.localToGlobal(point);
  }

  static getTipsCh(): Sprite {
    return StageLayers.tipLayer;
  }

  private static fillClickCatcher(): void {
    // Reaches from -1000 to 4000 across and from -1000 to 3000 down, so it also covers space
    // outside the design area.
    const catcher = new Box().size(5000, 4000).pos(-1000, -1000);
    catcher.mouseEnabled = true;
    catcher.on('click', StageLayers, () => UIOpen.ShowNewGuideUnClickLog?.());
    StageLayers.uiLayerUnClick.addChild(catcher);
    // Hidden together with its layer, the catcher takes no clicks until the layer is made visible.
    StageLayers.uiLayerUnClick.visible = false;
  }
}
