/*
 * Lays out the node trees of the garden view: a field, a person, the scrolling map and the layer
 * that holds them. Each tree is turned into a class, so the names in it become typed properties
 * that the item classes, the map and the layer fill at run time. Sprites without settings are
 * empty holders for such content.
 */
import { box, image, label, layout, layoutClass, panel, sprite } from '../../../../engine';
import { name, plaque } from '../../../../ui/widgets/look';
import { high, low } from '../../../../ui/widgets/low.ui';

/**
 * The picture is 200 high while the field counts as 170, so it hangs 30 over the lower edge. The
 * field item empties sp_herbs whenever new data comes, so nothing but herbs may be put there.
 */
const field = layout('uilayer/caiyao/CaiYaoFieldItem.scene', 340, 170, {
  img_field: image('res/caiyao/cy_field.png', { width: 340, height: 200 }),
  sp_herbs: sprite({}),
});
export class CaiYaoFieldItemUI extends layoutClass<typeof field>('uilayer/caiyao/CaiYaoFieldItem.scene') {}

/** The feet stand at 0, 0. */
const player = layout('uilayer/caiyao/CaiYaoPlayerItem.scene', 0, 0, {
  img_shadow: image('res/common/element/touying.png', { x: -44, y: -14, width: 88, height: 28 }),
  sp_action: sprite({}),
  lb_name: label('', {
    x: -120,
    y: -200,
    width: 240,
    height: 32,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    bold: true,
    stroke: 3,
    strokeColor: '#1b2326',
  }),
});
export class CaiYaoPlayerItemUI extends layoutClass<typeof player>('uilayer/caiyao/CaiYaoPlayerItem.scene') {}

/**
 * Touch scrolling is off because the map sets the scroll position itself at short intervals to
 * follow the own player. The size here is only a start, as fit replaces it with that of the
 * screen.
 */
const map = layout('uilayer/caiyao/CaiYaoMap.scene', 900, 1600, {
  pl_content: panel(
    { width: 900, height: 1600, horizontal: true, vertical: true, touchScroll: false },
    { box_map: box({ width: 2000, height: 2048 }) },
  ),
});
export class CaiYaoMapUI extends layoutClass<typeof map>('uilayer/caiyao/CaiYaoMap.scene') {}

/**
 * The map is added to sp_map when the layer starts. The time label begins hidden and appears only
 * while the garden isn't ripe.
 */
const ui = layout('uilayer/caiyao/CaiYao.scene', 900, 1600, {
  sp_map: sprite({}),
  _high: high({
    _title: plaque(
      { x: 210, y: 24, width: 480, height: 76 },
      {
        _name: name('百草园', {
          on: 'night',
          width: 480,
          height: 76,
          align: 'center',
          valign: 'middle',
          fontSize: 36,
        }),
      },
    ),
    lb_time: name('', {
      on: 'night',
      y: 112,
      width: 900,
      height: 44,
      align: 'center',
      valign: 'middle',
      fontSize: 30,
      stroke: 3,
      strokeColor: '#1b2326',
      visible: false,
    }),
  }),
  _foot: low({
    _hint: plaque(
      { x: 170, y: 1474, width: 680, height: 56 },
      {
        _text: label('点药田走过去，到了再点一次就能采药', {
          width: 680,
          height: 56,
          align: 'center',
          valign: 'middle',
          fontSize: 26,
          color: '#fbf6ea',
        }),
      },
    ),
  }),
  sp_close: sprite({}),
});
export default ui;
export class CaiYaoUI extends layoutClass<typeof ui>('uilayer/caiyao/CaiYao.scene') {}
