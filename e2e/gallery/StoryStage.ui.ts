/*
 * Lays out the story view. The ground and the people share the camera sprite, so moving or scaling
 * it carries both along, with the people drawn over the ground. The skip button lies outside it
 * and keeps its place.
 */
import { box, image, layout, layoutClass, sprite } from '../../src/engine';
import { quietButton } from '../../src/ui/widgets/look';

const ui = layout('gallery/StoryStage.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      spr_maproot: sprite(
        {},
        {
          spr_camera: sprite(
            {},
            {
              spr_map: sprite({}, { _ground: image('res/map/night_story.jpg', { width: 900, height: 1600 }) }),
              spr_people: sprite(),
            },
          ),
        },
      ),
      btn_jump: quietButton('跳过', { x: 716, y: 39, small: true }),
    },
  ),
});
export default ui;
export class StoryStageUI extends layoutClass<typeof ui>('gallery/StoryStage.scene') {}
