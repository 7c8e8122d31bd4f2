import { layout, layoutClass } from '../../../engine';
import { mainButton } from '../../../ui/widgets/look';

/** What the tower adds to the formation's window. */
const ui = layout('uilayer/yongchuang/YongChgBZ2.scene', 900, 1600, {
  btn_kaiz: mainButton('登楼', { x: 640, y: 130, width: 220, height: 78 }),
});
export default ui;
export class YongChgBZ2UI extends layoutClass<typeof ui>('uilayer/yongchuang/YongChgBZ2.scene') {}
