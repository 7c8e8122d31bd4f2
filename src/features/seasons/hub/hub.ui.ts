import { box, button, image, label, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { plaque, redDot } from '../../../ui/widgets/look';
import { SCENE, SCENE_REST, sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

const COLUMN = { y: 250, width: 150, height: 740, mouseThrough: true };
/** On tall screens the platform stands lower, so that the floor before it doesn't get too long. */
const LOWER = spare({ sinks: 0.34 });

/* @__NO_SIDE_EFFECTS__ */
const hub = () =>
  sceneFrame(
    // The title is a picture of up to four characters; the blanks keep its room between the ornaments.
    '　　　　',
    '',
    {
      img_title: image('', { x: 450, y: 54, height: 64, anchorX: 0.5, anchorY: 0.5 }),
      sp_left: box({ x: 16, ...COLUMN, ...LOWER }),
      sp_right: box({ x: 734, ...COLUMN, ...LOWER }),
      _time: plaque(
        { x: 270, y: 1452, width: 360, height: 64, ...LOWER },
        {
          lb_time: label('', {
            width: 360,
            height: 64,
            align: 'center',
            valign: 'middle',
            fontSize: 28,
            color: '#f0ddac',
          }),
        },
      ),
    },
    {
      under: {
        img_bottom: image('', { ...SCENE, ...LOWER }),
        img_rest: image('', { ...SCENE_REST, ...LOWER }),
        sp_flag1: sprite({ x: 250, y: 1396, ...LOWER }),
        sp_flag2: sprite({ x: 650, y: 1396, ...LOWER }),
        sp_model: sprite({ x: 450, y: 1318, ...LOWER }),
      },
    },
  );

/** One way out of a hub: its sign, its name and its dot. */
const way = layout('uilayer/saiji/SaijiWay.scene', 150, 186, {
  btn_go: button(
    '',
    { x: 17, width: 116, height: 116 },
    {
      // A touch on the name is one on the sign.
      _name: plaque(
        { x: -14, y: 116, width: 144, height: 42, mouseEnabled: true },
        {
          lb_name: label('', {
            width: 144,
            height: 42,
            align: 'center',
            valign: 'middle',
            font: 'serif',
            bold: true,
            fontSize: 26,
            color: '#f0ddac',
            overflow: 'shrink',
          }),
        },
      ),
    },
  ),
  img_red: redDot(136, { y: 2 }),
});
export class SaijiWayUI extends layoutClass<typeof way>('uilayer/saiji/SaijiWay.scene') {}

const first = layout('uilayer/saiji/SaijiSys.scene', 900, 1600, { root: hub() });
export class SaijiSysUI extends layoutClass<typeof first>('uilayer/saiji/SaijiSys.scene') {}

const second = layout('uilayer/saiji2/SaijiSys2.scene', 900, 1600, { root: hub() });
export class SaijiSys2UI extends layoutClass<typeof second>('uilayer/saiji2/SaijiSys2.scene') {}
