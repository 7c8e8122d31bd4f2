/*
 * Lays out the two title windows from one builder, which takes the heading, the background and the
 * token picture. Since both scenes get the same named members, one base window can fill either of
 * them without asking which it has. The holder's name, the two texts and the effect start empty
 * and are filled in at run time.
 */
import { htmlLabel, image, label, layout, layoutClass, panel, sprite } from '../../../engine';
import { hint, mainButton, paper, plaque } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Shared by the description and the text on how the title is won. Its width equals that of
 * pn_text, so lines wrap at the panel's edge.
 */
const TEXT = { width: 740, wordWrap: true, fontSize: 27, leading: 12, color: '#2b3538' } as const;

/** A title of the season, who bears it, and where it is won. */
/* @__NO_SIDE_EFFECTS__ */
const titleFrame = (name: string, place: string, token: string) =>
  sceneFrame(name, place, {
    sp_effect: sprite({ x: 450, y: 560 }),
    // Covered down to its foot by the plaque of who holds it.
    _stand: image('res/room/pedestal_stone_280x640.png', { x: 310, y: 636, width: 280, height: 640 }),
    img_token: image(token, { x: 300, y: 380, width: 300, height: 300 }),
    _holder: plaque(
      { x: 210, y: 790, width: 480, height: 110 },
      {
        _held: label('现在拿着它的', { y: 12, width: 480, align: 'center', fontSize: 26, color: '#d5dddd' }),
        lb_name: label('', {
          y: 44,
          width: 480,
          height: 54,
          align: 'center',
          valign: 'middle',
          font: 'serif',
          bold: true,
          fontSize: 36,
          color: '#f0ddac',
          overflow: 'shrink',
        }),
      },
    ),
    _low: low({
      _paper: paper({ x: 30, y: 980, width: 840, height: 480 }),
      pn_text: panel({ x: 80, y: 1024, width: 740, height: 120, vertical: true }, { lb_text: htmlLabel('', TEXT) }),
      _how: hint('怎么得来', { x: 80, y: 1166, fontSize: 26 }),
      lb_how: htmlLabel('', { ...TEXT, x: 80, y: 1206 }),
      btn_qianwan: mainButton('前往', { x: 310, y: 1340, width: 280 }),
    }),
  });

/**
 * The root of a scene 900 wide, on which the parts are centred: the token spans 300 to 600 and the
 * plaque 210 to 690, both around 450.
 */
const guild = layout('uilayer/saiji/zhizunling/ZhiZunLing.scene', 900, 1600, {
  root: titleFrame('添油令', 'res/season/place_hall.jpg', 'res/season/token_ladle_300x300.png'),
});
export class ZhiZunLingUI extends layoutClass<typeof guild>('uilayer/saiji/zhizunling/ZhiZunLing.scene') {}

/**
 * Differs from the guild's scene only in path, heading and pictures. A member added for one title
 * has to go through titleFrame and so appears in both.
 */
const power = layout('uilayer/saiji2/bazhu/Bazhu.scene', 900, 1600, {
  root: titleFrame('看锅人', 'res/season/place_tent.jpg', 'res/season/token_stewpot_300x300.png'),
});
export class BazhuUI extends layoutClass<typeof power>('uilayer/saiji2/bazhu/Bazhu.scene') {}
