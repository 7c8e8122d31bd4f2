/*
 * Describes the nodes of a city entrance once and makes two layouts of them, a small and a large
 * one. Both have the same node names, so code that fills an entrance can treat either class alike.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../../engine';
import { plaque, redDot } from '../../../ui/widgets/look';

/** A name that hangs left of its building; a touch on the building counts too. */
/* @__NO_SIDE_EFFECTS__ */
function entrance(width: number) {
  // The board starts without a picture, which comes later with the entrance's name. Name and red
  // dot are its children and so move with it, while the touch box is a separate node of full
  // building width.
  return {
    btn_click: box({ x: -30, width, height: 210 }),
    btn_bg: image(
      '',
      { x: -30 },
      {
        lb_name: label('', {
          x: 17,
          y: 26,
          width: 26,
          align: 'center',
          font: 'serif',
          bold: true,
          fontSize: 26,
          leading: -7,
          color: '#F0DDAC',
          height: 150,
          upright: true,
        }),
        img_red: redDot(60, { y: 8 }),
      },
    ),
    spr_mp: sprite(
      { x: 30, y: -60, visible: false },
      {
        _bubble: plaque({ width: 300, height: 62 }),
        lb_mp: label('', {
          width: 300,
          height: 62,
          align: 'center',
          valign: 'middle',
          fontSize: 26,
          color: '#FBF6EA',
          overflow: 'shrink',
        }),
      },
    ),
  };
}

const small = layout('uilayer/main/MainMapBtn0.scene', 270, 210, entrance(270));
export class MainMapBtn0UI extends layoutClass<typeof small>('uilayer/main/MainMapBtn0.scene') {}

/**
 * Only the width differs from the small one, 400 instead of 270, for the scene and the touch box
 * alike.
 */
const large = layout('uilayer/main/MainMapBtn3.scene', 400, 210, entrance(400));
export class MainMapBtn3UI extends layoutClass<typeof large>('uilayer/main/MainMapBtn3.scene') {}
