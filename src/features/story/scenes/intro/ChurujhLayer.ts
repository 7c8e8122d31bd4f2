/*
 * Builds a room with a layer for people and lends these nodes to the story manager for as long as
 * the view lives.
 */
import { Image, Sprite } from '../../../../engine';
import { StoryLayerType } from '../../../../framework/UIType';
import { view } from '../../../../framework/view';
import { ChurujhLayerUI } from './ChurujhLayer.ui';
import { ChurujhStoryMng } from './ChurujhStoryMng';

const ROOM = 'res/jingjie/jqbg_02.jpg';

/** The place of those scenes of the introduction that don't play in the city. */
export class ChurujhLayer extends view(ChurujhLayerUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    const { mapcontrol } = this.ui;
    const map = mapcontrol.addChild(new Sprite());
    const people = mapcontrol.addChild(new Sprite());
    map.addChild(new Image(ROOM));
    // The camera node is the parent of the other two, so moving it moves room and people together.
    const layers = new Map([
      [StoryLayerType.Camera, mapcontrol],
      [StoryLayerType.MapBg, map],
      [StoryLayerType.NpcCtr, people],
    ]);
    ChurujhStoryMng.gInst().saveStoryLayer(layers);
  }

  override dispose(): void {
    // Takes the nodes back, so that events can't reach into a disposed view.
    ChurujhStoryMng.gInst().saveStoryLayer(new Map());
    super.dispose();
  }
}
