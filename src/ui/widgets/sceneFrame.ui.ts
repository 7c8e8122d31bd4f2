import { box, type Children, image, type NoChildren } from '../../engine';
import { backButton, helpButton, titleBar } from './look';

/** A place fills the whole window, up to the widest screen and the longest phone. */
export const SCENE = { x: -120, y: -200, width: 1140, height: 2300 };
/** On still longer screens its ground goes on, mirrored at the picture's lower edge. */
export const SCENE_REST = { ...SCENE, y: SCENE.y + 2 * SCENE.height, scaleY: -1 };

/** A full window that is a place and not a sheet of paper. What stands `under` the title bar may reach behind it. */
/* @__NO_SIDE_EFFECTS__ */
export function sceneFrame<C extends Children, U extends Children = NoChildren>(
  text: string,
  skin: string,
  children: C,
  { under, help = true }: { readonly under?: U; readonly help?: boolean } = {},
) {
  return box(
    { width: 900, height: 1600, fitAs: 'window' },
    {
      _place: image(skin, SCENE),
      _rest: image(skin, SCENE_REST),
      ...(under as U),
      ...titleBar(text),
      btn_close: backButton({ x: 16, y: 18 }),
      btn_sm: helpButton({ x: 826, y: 24, visible: help }),
      ...children,
    },
  );
}
