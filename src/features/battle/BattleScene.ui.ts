import { image, layout, layoutClass, sprite } from '../../engine';

const ui = layout('scene/BattleScene.scene', 900, 1600, {
  battlescene: sprite(
    {},
    {
      // Shakes move this one, so that they don't meet the camera's moves.
      shaken: sprite(
        {},
        {
          zhongJ: image('', { x: 450, y: 1600, anchorX: 0.5, anchorY: 1 }),
          sprLayers: sprite({}, { unitLayer: sprite(), bubbleSp: sprite() }),
        },
      ),
    },
  ),
});
export default ui;
export class BattleSceneUI extends layoutClass<typeof ui>('scene/BattleScene.scene') {}
