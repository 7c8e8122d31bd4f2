/*
 * Lays out the bar at the foot of the war and the one-line notice for aid, and makes a class of
 * each layout. The bar keeps its usual buttons and the skip button in separate containers, so the
 * panel can swap them as a whole. The panel reaches the nodes by the keys used here, so a key and
 * its uses must change together.
 */
import { htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { mainButton, name, namedSign, plaque, secondButton } from '../../../ui/widgets/look';

const DISC = 76;
const SIGNS = 'res/common/funcicon/';
/**
 * The lower edge of the bar is y 0 and negative values go up: the ground starts at -156 and is 156
 * high.
 */
const DISC_Y = -122;
/**
 * Join and leave share this frame, so one takes the exact place of the other. Its right edge, 136
 * + 298 = 434, mirrors the first disc at -434.
 */
const JOIN = { x: 136, y: -124, width: 298, height: 96 };

/** How long a round button waits, over its sign. */
const WAIT = {
  y: 22,
  x: -12,
  width: DISC + 24,
  align: 'center',
  fontSize: 26,
  bold: true,
  color: '#fbf6ea',
  stroke: 5,
  strokeColor: '#1b2326',
} as const;

/** How many tokens there are for it, at the upper corner of the sign; its name stands below. */
const HELD = { ...WAIT, y: -12, x: 18, width: DISC, align: 'right' } as const;

/**
 * The round buttons have a height but no x here, because `placeDiscs` spreads only those that are
 * shown. The ground is anchored at its middle, so it stays centred when `update` widens it to the
 * screen.
 */
const ui = layout('uilayer/battle/listWar/JiangHuOper.scene', 900, 190, {
  img_ground: image('res/common/element/vq_bottombar.png', { y: -156, width: 900, height: 156, anchorX: 0.5 }),
  sprBottom: sprite({ mouseThrough: true }),
  sprNormal: sprite(
    { mouseThrough: true },
    {
      btnAid: namedSign(`${SIGNS}haoyou.png`, '援军', DISC, { y: DISC_Y }, { laAidNeed: label('', HELD) }),
      btnQixie: namedSign(`${SIGNS}duanzao.png`, '器械', DISC, { y: DISC_Y }),
      btnSolo: namedSign(`${SIGNS}duizhan.png`, '单挑', DISC, { y: DISC_Y }, { laSoloTime: label('', WAIT) }),
      btnBattleList: namedSign(`${SIGNS}mingdan.png`, '队列', DISC, { y: DISC_Y }),
      btnPaihang: namedSign(`${SIGNS}paihang.png`, '排行', DISC, { y: DISC_Y }),
      btnCall: namedSign(`${SIGNS}yuyin.png`, '号召', DISC, { y: DISC_Y }, { laCallTime: label('', WAIT) }),
      btnClose: namedSign(`${SIGNS}likai.png`, '离开', DISC, { y: DISC_Y }),
      sprInBattle: sprite(
        { ...JOIN, mouseThrough: true },
        {
          btnInBattle: mainButton('上阵', { width: JOIN.width, height: JOIN.height }),
          box_need: sprite(
            { x: 176, y: 26, mouseEnabled: false },
            {
              iconInbattleNeed: image('', { width: 40, height: 40 }),
              laInbattleNeed: name('', { x: 44, y: 3, color: '#fff6e2', fontSize: 26 }),
            },
          ),
          sprFightTime: plaque(
            { x: 66, y: -48, width: 166, height: 42, mouseEnabled: false },
            { laFightTime: name('', { y: 5, width: 166, align: 'center', on: 'night', fontSize: 26 }) },
          ),
        },
      ),
      sprOutBattle: sprite(
        { ...JOIN, mouseThrough: true },
        { btnOutBattle: secondButton('撤退', { width: JOIN.width, height: JOIN.height }) },
      ),
    },
  ),
  sprJump: sprite({ mouseThrough: true }, { btnJump: secondButton('跳过', { x: 140, y: -116 }) }),
  sprNotice: sprite({ y: -1250, mouseEnabled: false }),
});
export default ui;
export class JiangHuOperUI extends layoutClass<typeof ui>('uilayer/battle/listWar/JiangHuOper.scene') {}

/**
 * The text shrinks to the width of 640 instead of wrapping, since the plate has room for one line.
 */
export const notice = layout('uilayer/battle/listWar/ListWarAidSucFly.scene', 640, 56, {
  _ground: image('res/common/element/vq_plaque.png', { width: 640, height: 56, sliceGrid: '16,16,16,16' }),
  laAid: htmlLabel('', {
    y: 11,
    width: 640,
    align: 'center',
    overflow: 'shrink',
    font: 'serif',
    bold: true,
    fontSize: 26,
    color: '#fbf6ea',
  }),
});

export class ListWarAidSucFlyUI extends layoutClass<typeof notice>('uilayer/battle/listWar/ListWarAidSucFly.scene') {}
