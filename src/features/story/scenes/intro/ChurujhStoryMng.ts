/*
 * Adds to the timed story a shared instance, a replaceable handler for the end of a scene, and the
 * nodes that events play on.
 */
import type { Node } from '../../../../engine';
import type { StoryLayerType } from '../../../../framework/UIType';
import { TimedStory } from '../timeline/TimedStory';
import type { ChurujhEvent } from './ChurujhEvent';

/** Plays the introduction of a new role. */
export class ChurujhStoryMng extends TimedStory<ChurujhEvent> {
  private static inst: ChurujhStoryMng | null = null;

  /** The scene's last group is over. */
  sceneEnded: () => void = () => {};
  private layers: ReadonlyMap<StoryLayerType, Node> = new Map();

  static gInst(): ChurujhStoryMng {
    ChurujhStoryMng.inst ??= new ChurujhStoryMng();
    return ChurujhStoryMng.inst;
  }

  private constructor() {
    // Looks the handler up when the story ends, so one assigned after construction is the one that
    // runs.
    super(() => this.sceneEnded());
  }

  saveStoryLayer(layers: ReadonlyMap<StoryLayerType, Node>): void {
    this.layers = layers;
  }

  /**
   * Gives undefined while no view has lent its layers.
   */
  GetStoryLayer(key: StoryLayerType): Node | undefined {
    return this.layers.get(key);
  }
}
