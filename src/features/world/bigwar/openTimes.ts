/*
 * Splits the system's opening text into weekdays and times and turns both into texts for display,
 * empty where nothing is known.
 */
import { OpenTimeSlot } from '../../../core/time/OpenTimeSlot';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';

/** When the system opens next, and the last weekday that its times name. */
export function openTimes(): { readonly begin: string; readonly day: string } {
  const text = SysOpenMng.gInst().getOpenTime(SysId.JIANGHU_BIG_WAR);
  // A text of "1,3,5|20:00" gives the days "1,3,5" and day 周五; without the bar the whole text
  // counts as times and day stays empty.
  const [days = '', times = days] = text.split('|');
  const slots: OpenTimeSlot[] = [];
  if (text) OpenTimeSlot.parseMoreSlot(times, slots, null);
  const day = text.includes('|') ? (days.split(',').at(-1) ?? '') : '';
  return {
    begin: OpenTimeSlot.getSlot(slots)?.getBeginShow(1) ?? '',
    day: day ? '一二三四五六日'.charAt(Number(day) - 1).replace(/^/, '周') : '',
  };
}
