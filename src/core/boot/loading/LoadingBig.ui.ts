/*
 * Lays out the full-screen loading view on a design area of 900 by 1600 and makes the class that
 * LoadingBig creates. LoadingBig fills in the texts, shows the groups that start hidden and sets
 * the width of the bar. The script named on the root is the one that PlugLoadingBar registers
 * under the same string; it moves the bar on each update.
 */
import { box, image, label, layout, layoutClass, panel, sprite } from '../../../engine';

/**
 * Top of the trough; the mask (+4) and the text (-50) are placed from it and move along.
 */
const BAR_Y = 1372;
const notice = { width: 900, align: 'center', fontSize: 26, color: '#DDE7E2' } as const;

/**
 * Only spr_jd grows, from 1 to 729, while the picture in it keeps its full width and so isn't
 * stretched. That 729 is also LoadingBig.max_width, and both must change together. Without
 * la_jyshow, LoadingBig moves the two lines below it up by 40, from 1530 and 1560 to 1490 and
 * 1520.
 */
const ui = layout('uilayer/loading/LoadingBig.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, scripts: { 'script/plugins/PlugLoadingBar': {} } },
    {
      img_bg: image('res/loading/l_0.jpg', { x: 450, y: 800, anchorX: 0.5, anchorY: 0.5 }),
      spr_logogroup: sprite(
        { x: 450, y: 250, visible: false },
        {
          spr_logo: sprite({}, { img_logo: image('', { anchorX: 0.5, anchorY: 0.5 }) }),
        },
      ),
      spr_taiwan: sprite(
        { x: 24, y: 24, visible: false },
        {
          _warning: label('本遊戲情節涉及暴力，依遊戲軟體分級管理辦法分類為輔12級', { fontSize: 26, color: '#DDE7E2' }),
        },
      ),
      spr_pro: sprite(
        {},
        {
          _trough: image('res/common/element/vq_bar_bg.png', { x: 82, y: BAR_Y, width: 736, height: 26 }),
          pn_mask: panel(
            { x: 85, y: BAR_Y + 4, width: 729, height: 18 },
            {
              spr_jd: panel(
                { width: 1, height: 18 },
                {
                  _fill: image('res/common/element/vq_bar_green.png', { width: 729, height: 18 }),
                },
              ),
              img_guang: image('res/loading/loading_guang.png', {
                x: 1,
                y: 9,
                width: 36,
                height: 36,
                anchorX: 0.5,
                anchorY: 0.5,
              }),
            },
          ),
          lb_pro: label('', {
            y: BAR_Y - 50,
            width: 900,
            align: 'center',
            fontSize: 26,
            color: '#F6ECD5',
            stroke: 4,
            strokeColor: '#1F323B',
          }),
        },
      ),
      spr_jkgg: sprite(
        { visible: false },
        {
          _health: label(
            '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
            {
              ...notice,
              y: 1424,
              leading: 6,
            },
          ),
        },
      ),
      la_jyshow: label('', { ...notice, y: 1500 }),
      lb_infobq0: label('', { ...notice, y: 1530 }),
      lb_infobq1: label('', { ...notice, y: 1560 }),
    },
  ),
});
export default ui;
/**
 * The layout is passed as a type only, so at run time the path alone ties the class to it: keep
 * both strings equal.
 */
export class LoadingBigUI extends layoutClass<typeof ui>('uilayer/loading/LoadingBig.scene') {}
