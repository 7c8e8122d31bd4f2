/*
 * Lays out an empty column, as large as one row of FlyWordSecond, which adds the rows and sets the
 * height.
 */
import { layout, layoutClass, vbox } from '../../engine';

const ui = layout('uilayer/common/FlyWordSecond.scene', 759, 48, { box_content: vbox({ width: 759 }) });
export default ui;
export class FlyWordSecondUI extends layoutClass<typeof ui>('uilayer/common/FlyWordSecond.scene') {}
