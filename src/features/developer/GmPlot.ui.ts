/*
 * Lays out the popup in which a guide is picked, started or cleared, with the waiting ones shown
 * above the drop-down.
 */
import { comboBox, layout, layoutClass } from '../../engine';
import { body, mainButton, popupFrame, quietButton } from '../../ui/widgets/look';

/**
 * Used for both the scene and its frame, which have to agree.
 */
const SIZE = { width: 760, height: 520 } as const;

const ui = layout('uilayer/gm/GmPlot.scene', SIZE.width, SIZE.height, {
  root: popupFrame('指引测试', SIZE, {
    _open: body('等着的指引', { x: 60, y: 130 }),
    lbl_curTask: body('', { x: 210, y: 130, width: 490, height: 100, wordWrap: true, overflow: 'shrink' }),
    cb_taskid: comboBox({ x: 60, y: 250, width: 640, height: 60 }),
    btn_clear: quietButton('清空', { x: 80, y: 380 }),
    btn_confirm2: mainButton('开始', { x: 400, y: 380 }),
  }),
});
export class GmPlotUI extends layoutClass<typeof ui>('uilayer/gm/GmPlot.scene') {}
