/*
 * Lays out the round head, the square head and the marks that lie over either. Both heads have the
 * same nodes and differ only in their ground, so HeadItem can treat one like the other.
 */
import { image, layout, layoutClass, sprite } from '../../engine';
import { headCellNodes } from './look';

const SIZE = { width: 150, height: 150 };

/** The marks, which most heads never show: a head builds them when it needs the first one. */
/* @__NO_SIDE_EFFECTS__ */
function markNodes() {
  const { img_lv, img_lock, img_select } = headCellNodes();
  return { img_lv, img_lock, img_select };
}

/**
 * As large as a head, so the marks fit over it without being moved.
 */
const marks = layout('uilayer/common/HeadMarks.scene', 150, 150, markNodes());
export class HeadMarksUI extends layoutClass<typeof marks>('uilayer/common/HeadMarks.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function headNodes(ground: string) {
  return {
    img_bg: image(`res/common/element/${ground}.png`, SIZE),
    img_icon: headCellNodes().img_icon,
    img_frame: image('', { ...SIZE, visible: false }),
    spr_eff: sprite({ x: 75, y: 75, visible: false }),
  };
}

const round = layout('uilayer/common/HeadItem1.scene', 150, 150, headNodes('vq_skillbg_01'));
export class HeadItem1UI extends layoutClass<typeof round>('uilayer/common/HeadItem1.scene') {}

const square = layout('uilayer/common/HeadItem2.scene', 150, 150, headNodes('vq_rolebg_01'));
export class HeadItem2UI extends layoutClass<typeof square>('uilayer/common/HeadItem2.scene') {}
