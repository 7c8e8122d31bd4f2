/*
 * Lays out the two windows for the small world map, plain and seasonal, from one builder. They
 * differ in picture size and legend only, and the names in the tree are the same, so one window
 * class can work with either.
 */
import { image, layout, layoutClass } from '../../../../engine';
import { closeButton, hint, popupFrame } from '../../../../ui/widgets/look';

const WIDTH = 890;

interface Picture {
  readonly width: number;
  readonly height: number;
}

/* @__NO_SIDE_EFFECTS__ */
function mapWindow({ width, height }: Picture, legend: string) {
  // The plain picture ends at 96 + 520 = 616, which makes the frame 616 + 84 = 700 high; the
  // season's ends at 871 and gives 955. The same heights are written out in the layout calls
  // below, so they must change together with the picture.
  const bottom = 96 + height;
  return {
    root: popupFrame(
      '江湖',
      { width: WIDTH, height: bottom + 84 },
      {
        img_thumb: image('', { x: (WIDTH - width) / 2, y: 96, width, height, mouseEnabled: true }),
        btn_close: closeButton({ x: WIDTH - 82, y: 2 }),
        _legend: hint(legend, { y: bottom + 18, width: WIDTH, align: 'center' }),
      },
    ),
  };
}

const ui = layout(
  'uilayer/jianghu/min/JiangHuMinMap.scene',
  WIDTH,
  700,
  mapWindow({ width: 830, height: 520 }, '绿顶是本帮会的城　红顶是别家的　黄顶还没有主人'),
);
export default ui;
export class JiangHuMinMapUI extends layoutClass<typeof ui>('uilayer/jianghu/min/JiangHuMinMap.scene') {}

const season = layout(
  'uilayer/jianghuplus/min/JiangHuPlusMapMin.scene',
  WIDTH,
  955,
  mapWindow({ width: 768, height: 775 }, '大旗是势力主营　小旗是谁家便归谁　没有旗的还没有主人'),
);
export class JiangHuPlusMapMinUI extends layoutClass<typeof season>(
  'uilayer/jianghuplus/min/JiangHuPlusMapMin.scene',
) {}
