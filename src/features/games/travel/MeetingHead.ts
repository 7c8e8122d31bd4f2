import { TableMng } from '../../../core/data/TableMng';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import type { TravelEventInfo } from '../../../proto';
import type { MeetingHeadUI } from './meetings.ui';

/** The country behind the people, by region. */
const PLACES = [2000003, 2000011, 2000007, 2000010, 2000008, 2000006];

/** Shows who stands by the road; tables without people leave the place empty. */
export function showMeetingHead(ui: MeetingHeadUI, { confId }: TravelEventInfo): void {
  const table = TableMng.getTB('travel_event2');
  if (!table.has(confId)) return;
  const place = PLACES[table.v_n(confId, 'region') - 1] ?? PLACES[0];
  ui.img_place.skin = `resself/map/${place}.jpg`;
  ui.lb_who.text = table.v_s(confId, 'name');
  ui.lb_words.text = table.v_s(confId, 'text');
  const model = table.v_n(confId, 'model');
  ui.sp_person.destroyChildren();
  if (model) getActionUnitNoShadow(null, ui.sp_person, 0, 0, model, 1.15);
}
