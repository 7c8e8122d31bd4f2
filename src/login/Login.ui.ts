/*
 * Lays out the login view on a surface of 900 by 1600: a picture behind, signs down the right
 * edge, and in the lower part the server plaque, the login button and the consent rows. Small
 * helpers fix the style and size of repeated pieces, and one layout call nests them into a tree.
 * Nothing here handles a click or decides what is shown: the debug inputs and the second consent
 * row merely lie ready, hidden. The class at the end takes its type from that tree.
 */
import { box, button, htmlLabel, image, label, layout, layoutClass, sprite, textInput } from '../engine';
import { listRow, mainButton, name, plaque, tickBox } from '../ui/widgets/look';
import { low } from '../ui/widgets/low.ui';
import { largePicture } from './largePicture.ui';

const GOLD = '#f0ddac';
const LIGHT = '#f6ecd5';
/**
 * The outline of the light letters, so that they stay readable on bright parts of the picture too.
 */
const NIGHT = '#1f323b';
/** Texts over the picture. */
const overlay = { color: LIGHT, fontSize: 26, stroke: 4, strokeColor: NIGHT } as const;
/**
 * As wide as the whole layout, so that centred text lands in its middle without an x. Each label
 * adds its own y.
 */
const footer = { ...overlay, width: 900, align: 'center', fontSize: 26 } as const;

/** A sentence with links that open the agreements. Other languages need two lines for it. */
const consent = (html: string, x: number, width: number) =>
  htmlLabel(html, { ...overlay, x, y: -20, width, height: 80, valign: 'middle', overflow: 'shrink' });

/**
 * The href is a bare word, not an address, and differs from the one in PRIVACY, so that the two
 * links can be told apart. The font tag makes the title gold while the sentence around it keeps
 * the light colour.
 */
const AGREEMENT = `<a href='agreement'><font color='${GOLD}'>《用户协议》</font></a>`;
const PRIVACY = `<a href='privacy'><font color='${GOLD}'>《隐私政策》</font></a>`;

/** A round button of the right edge. */
const sign = (skin: string, y: number) => button(skin, { x: 806, y, width: 76, height: 76 });

/**
 * Centred under its sign: 794 + 100 / 2 and 806 + 76 / 2 both give 844. The name sits 74 below the
 * top of the sign, as with 28 and 102, so the two have to be moved together.
 */
const signName = (text: string, y: number) =>
  label(text, { ...overlay, x: 794, y, width: 100, align: 'center', font: 'serif', bold: true, fontSize: 26 });

/** A line to type in, for test logins. */
const typed = (prompt: string) =>
  textInput({ x: 16, width: 488, height: 72, prompt, promptColor: '#74746a', color: '#2b3538', fontSize: 26 });

/** The game's line, written downwards beside its name. */
const line = (text: string, x: number, y: number) =>
  label([...text].join('\n'), { x, y, font: 'serif', bold: true, fontSize: 30, leading: 2, color: '#22343b' });

/**
 * box_one and box_two share y 1420, so only one of them may be visible at a time. Their rows are
 * 40 high, but a consent sentence reaches from -20 to 60, which keeps it centred on the row even
 * with two lines. The debug box ends at 1000 + 156 = 1156, 20 above the server plaque.
 */
const ui = layout('uilayer/login/Login.scene', 900, 1600, {
  _ground: largePicture('res/loading/l_0.jpg'),
  root: box(
    { width: 900, height: 1600 },
    {
      img_bg: image('', { x: 450, y: 800, anchorX: 0.5, anchorY: 0.5 }),
      img_logo: image('res/loading/logo.png', { x: 108, y: 112 }),
      spr_line: sprite(
        {},
        {
          _first: line('灯还亮着', 392, 148),
          _second: line('路就还在', 340, 212),
        },
      ),
      spr_taiwan: sprite(
        { x: 24, y: 24, visible: false },
        { _warning: label('本遊戲情節涉及暴力，依遊戲軟體分級管理辦法分類為輔12級', { ...overlay, fontSize: 26 }) },
      ),
      btn_notice: sign('res/common/funcicon/gonggao.png', 28),
      lb_notice: signName('公告', 102),
      img_tip: sign('res/common/funcicon/age_guard.png', 146),
      _tip: signName('适龄', 220),
      btn_area: sign('res/common/funcicon/map.png', 264),
      lb_area: signName('地區', 338),
      _low: low({
        box_debug: box(
          { x: 190, y: 1000, width: 520, height: 156, visible: false },
          {
            _account: listRow({ width: 520, height: 72 }, { txt_account: typed('账号') }),
            _address: listRow({ y: 82, width: 520, height: 72 }, { txt_address: typed('服务器地址，留空用所选驿站') }),
          },
        ),
        btn_server: plaque(
          { x: 190, y: 1176, width: 520, height: 76, mouseEnabled: true },
          {
            lb_status: label('●', { x: 24, width: 28, height: 76, valign: 'middle', fontSize: 26 }),
            lb_server: name('', { on: 'night', x: 62, width: 310, height: 76, valign: 'middle', overflow: 'shrink' }),
            spr_change: sprite(
              {},
              {
                _line: label('│', { x: 380, height: 74, valign: 'middle', fontSize: 30, color: '#85632b' }),
                _change: label('换区', { x: 414, height: 76, valign: 'middle', fontSize: 26, color: GOLD }),
                _arrow: image('res/common/element/vq_arrow_02.png', { x: 474, y: 24, width: 28, height: 28 }),
              },
            ),
          },
        ),
        btn_login: mainButton('提灯上路', { x: 260, y: 1282, width: 380, height: 104, labelSize: 46, labelSpacing: 4 }),
        box_one: box(
          { x: 196, y: 1420, width: 520, height: 40 },
          {
            check_both: tickBox({}, 174),
            lb_consent: consent(`我已阅读并同意${AGREEMENT}与${PRIVACY}`, 52, 620),
          },
        ),
        box_two: box(
          { x: 130, y: 1420, width: 640, height: 40, visible: false },
          {
            check_agreement: tickBox({}, 56),
            lb_agreement: consent(`同意${AGREEMENT}`, 50, 270),
            check_privacy: tickBox({ x: 336 }, 56),
            lb_privacy: consent(`同意${PRIVACY}`, 386, 270),
          },
        ),
        spr_jkgg: sprite(
          {},
          {
            _health: label(
              '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
              { ...footer, y: 1482 },
            ),
          },
        ),
        lb_infobq0: label('', { ...footer, y: 1540, fontSize: 26 }),
        lb_infobq1: label('', { ...footer, y: 1566, fontSize: 26 }),
        lb_version: label('', { ...overlay, x: 16, y: 1564, fontSize: 26 }),
      }),
    },
  ),
});
export default ui;
/**
 * The path is the one given to layout above; change both together. As the type comes from ui,
 * renaming a key breaks the build wherever the old name is still read.
 */
export class LoginUI extends layoutClass<typeof ui>('uilayer/login/Login.scene') {}
