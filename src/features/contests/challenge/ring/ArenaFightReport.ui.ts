/*
 * Gives the shared frame for reports its title and the words for an empty list.
 */
import { layout, layoutClass } from '../../../../engine';
import { REPORTS_SIZE, reportsFrame } from '../../../../kits/people/Reports.ui';

const ui = layout('uilayer/arenafight/ArenaFightReport.scene', REPORTS_SIZE.width, REPORTS_SIZE.height, {
  root: reportsFrame('演武战报', '还没有人上门讨教'),
});
export default ui;
export class ArenaFightReportUI extends layoutClass<typeof ui>('uilayer/arenafight/ArenaFightReport.scene') {}
