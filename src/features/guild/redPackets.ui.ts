/*
 * Describes four scenes as data: the card of one packet, the page with the list of packets, the
 * window that opens a packet, and the row of one taker in it. Each layout call records a path, a
 * size and a tree of nodes, and the class after it takes the types of its members from that tree.
 * The keys are therefore the names by which other code reaches the nodes, and nothing here fills
 * in players or amounts.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../engine';
import {
  closeButton,
  hint,
  listRow,
  name,
  paper,
  plaque,
  redDot,
  secondButton,
  tabButton,
} from '../../ui/widgets/look';
import { INK, night } from './parts.ui';

const GOLD = '#f0ddac';
/**
 * Three cards side by side are 3 * 292 = 876 wide, exactly the width of lst_rp with its repeatX of
 * 3. Change one and the other has to follow.
 */
const PACKET = { width: 292, height: 393 } as const;
/**
 * Shared by the closed and the open picture, so that swapping them doesn't shift the envelope. 10
 * + 272 leaves 10 free on the right as well.
 */
const ENVELOPE = { x: 10, y: 8, width: 272, height: 372 } as const;

/** An amount with the icon of its coin. */
/* @__NO_SIDE_EFFECTS__ */
function coin(x: number, y: number) {
  return { x, y, width: 42, height: 42 };
}
const YUANBAO = 'res/common/resicon/105.png';

/**
 * btn_ok has the full size of the card, so the whole card is its touch area. img_qhb and img_wcf
 * are both centred on x 146, half of 292, and overlap if both are visible. The label lb_des lies
 * 10 inside its plaque on either side and shrinks text that is too long for the 64 of height.
 */
const packet = layout('uilayer/factionrp/FactionRPUnit.scene', PACKET.width, PACKET.height, {
  img_unrec: image('res/factionrp/hongbao.png', ENVELOPE),
  img_view: image('res/factionrp/hongbao_open.png', ENVELOPE),
  lb_plname: htmlLabel('', {
    x: 24,
    y: 26,
    width: 244,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 26,
    color: GOLD,
  }),
  img_qhb: image('res/factionrp/btn_qhb.png', { x: 86, y: 122, width: 120, height: 120 }),
  img_wcf: image('res/factionrp/vq_yz_wcf.png', { x: 76, y: 130, width: 140, height: 100 }),
  _des: plaque({ x: 22, y: 248, width: 248, height: 64 }),
  lb_des: name('', {
    on: 'night',
    x: 32,
    y: 248,
    width: 228,
    height: 64,
    fontSize: 26,
    align: 'center',
    valign: 'middle',
    wordWrap: true,
    overflow: 'shrink',
  }),
  img_gold: image(YUANBAO, coin(100, 320), { lb_sum: name('', { fontSize: 27, color: GOLD }) }),
  img_red: redDot(282, { y: 4 }),
  btn_ok: box({ ...PACKET, mouseEnabled: true }),
});
/**
 * The type argument is gone at runtime, so only the path ties this class to its layout; both
 * strings must stay the same.
 */
export class FactionRPUnitUI extends layoutClass<typeof packet>('uilayer/factionrp/FactionRPUnit.scene') {}

/**
 * The list ends at 556 + 904 = 1460, which leaves room for btn_lq at 1486. The hint is a child of
 * img_none and so is shown and hidden with it.
 */
const packets = layout('uilayer/factionrp/FactionRP.scene', 900, 1600, {
  _night: night,
  root: box(
    { width: 900, height: 1600 },
    {
      btn_qhb: tabButton('抢红包', { x: 40, y: 476, width: 200 }),
      btn_preview: tabButton('红包预览', { x: 248, y: 476, width: 200 }),
      lst_rp: list({ x: 12, y: 556, width: 876, height: 904, repeatX: 3 }),
      img_none: sprite(
        { y: 900 },
        { _none: hint('还没有人发红包，先替大家高兴着', { width: 900, align: 'center', fontSize: 26 }) },
      ),
      btn_lq: secondButton('领红包', { x: 310, y: 1486 }),
      red_lq: redDot(590, { y: 1480 }),
    },
  ),
});
export class FactionRPUI extends layoutClass<typeof packets>('uilayer/factionrp/FactionRP.scene') {}

// ---- one packet ----

const TAKER = { width: 738, height: 106 } as const;

/**
 * The background is 4 lower than the row, which leaves a gap between neighbours in the list. The
 * head is centred in those 102: 9 + 84 + 9.
 */
const taker = layout('uilayer/factionrp/FactionRPViewUnit.scene', TAKER.width, TAKER.height, {
  img_bg: listRow({ ...TAKER, height: TAKER.height - 4 }),
  img_head: box({ x: 20, y: 9, width: 84, height: 84 }),
  lb_name: htmlLabel('', { x: 128, y: 31, width: 250, font: 'serif', bold: true, fontSize: 28, color: INK }),
  img_sqzj: image('res/factionrp/text_sqzj.png', { x: 396, y: 25, width: 150, height: 52 }),
  _gold: image(YUANBAO, { x: 572, y: 30, width: 42, height: 42 }),
  lb_num: name('', { x: 624, y: 28, width: 100, fontSize: 30 }),
});
export class FactionRPViewUnitUI extends layoutClass<typeof taker>('uilayer/factionrp/FactionRPViewUnit.scene') {}

const SIZE = { width: 800, height: 1000 } as const;
/** The code centres amounts on x 329 of their pane. */
const PANE = { x: (SIZE.width - 658) / 2, width: 658 } as const;

/**
 * One window holds two states on the same ground: spr_rec with the button that opens the packet,
 * and spr_view with the amount and the takers. PANE.x is 71, so x 329 of a pane falls on 400, the
 * middle of the window. rec_eff sits at 329, 490, the centre of btn_rec, and must move with it.
 * view_img_gold and lb_ylq share one line.
 */
const receive = layout('uilayer/factionrp/FactionRPRec.scene', SIZE.width, SIZE.height, {
  root: box(SIZE, {
    img_bg: image('res/factionrp/hongbao.png', { x: 90, y: 60, width: 620, height: 860 }),
    view_img_bg: image('res/factionrp/hongbao_776x700.png', { x: 12, y: 36, width: 776, height: 700 }),
    spr_rec: sprite(
      { x: PANE.x, mouseThrough: true },
      {
        img_head: box({ x: 249, y: 100, width: 160, height: 160 }),
        lb_name: htmlLabel('', {
          x: 60,
          y: 276,
          width: 538,
          align: 'center',
          font: 'serif',
          bold: true,
          fontSize: 32,
          color: GOLD,
        }),
        btn_rec: image('res/factionrp/btn_kai.png', { x: 219, y: 380, width: 220, height: 220, mouseEnabled: true }),
        _des: plaque({ x: 99, y: 656, width: 460, height: 80 }),
        lb_des: name('', {
          on: 'night',
          x: 109,
          y: 656,
          width: 440,
          height: 80,
          fontSize: 28,
          align: 'center',
          valign: 'middle',
          wordWrap: true,
        }),
        img_gold: image(
          YUANBAO,
          { y: 790, width: 52, height: 52 },
          { lb_sum: name('', { fontSize: 38, color: GOLD }) },
        ),
        rec_eff: sprite({ x: 329, y: 490 }),
      },
    ),
    eff_view: sprite({ x: SIZE.width / 2, y: 330 }),
    spr_view: sprite(
      { mouseThrough: true },
      {
        view_spr_aima: sprite(
          { x: PANE.x },
          {
            view_img_head: box({ x: 254, y: 76, width: 150, height: 150 }),
            view_lb_name: htmlLabel('', {
              x: 60,
              y: 240,
              width: 538,
              align: 'center',
              font: 'serif',
              bold: true,
              fontSize: 30,
              color: GOLD,
            }),
            view_img_gold: image(
              YUANBAO,
              { x: 0, y: 300, width: 64, height: 64 },
              { view_lb_sum: name('', { fontSize: 46, color: GOLD }) },
            ),
            lb_ylq: name('', { x: 60, y: 308, width: 538, align: 'center', fontSize: 34, color: GOLD }),
          },
        ),
        _panel: paper({ y: 392, width: SIZE.width, height: SIZE.height - 392 }),
        _left: hint('还剩', { x: 54, y: 424, fontSize: 26 }),
        view_lb_num: name('', { x: 116, y: 418, fontSize: 29 }),
        view_lst_pl: list({ x: 31, y: 474, width: TAKER.width, height: 466 }),
      },
    ),
    btn_close: closeButton({ x: SIZE.width - 70, y: 10 }),
  }),
});
export class FactionRPRecUI extends layoutClass<typeof receive>('uilayer/factionrp/FactionRPRec.scene') {}
