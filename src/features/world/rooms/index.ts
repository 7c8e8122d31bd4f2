// What happens in the event cities of the world map.
import { addOpeners } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import { feature } from '../../../framework/feature';
import { CitySign } from '../../../kits/map/CitySign';
import { addMarkers } from '../../../kits/map/MarkerSet';
import type { GC_5351 } from '../../../proto';
import { JiangHuEvent } from './JiangHuEvent';
import { PBjianghuevent } from './PBjianghuevent';

const GLOW = 4000991;

feature({ stores: [PBjianghuevent] });

// The list of current events drives the signs on both maps, and one maker serves the two.
addMarkers<GC_5351>(['classic', 'season'], {
  list: () => PBjianghuevent.getEventList(),
  // The city id is key and place at once, so this relies on a city having one event at a time.
  key: ({ cityId }) => cityId,
  at: ({ cityId }) => cityId,
  place: 'on',
  make: () =>
    new CitySign<GC_5351>({
      mark: 'treasure',
      effect: () => GLOW,
      name: ({ type }) => TableMng.v_s('jhshijian', type, 'mingc'),
      time: ({ endTs }) => ServerTime.distServerTimeStr(endTs),
      tap: ({ cityId }) => PBjianghuevent.reqEventData(cityId),
    }),
  commands: [1101, 4801, 5351],
});

const openers = {
  /** The rooms that have just arrived. */
  JiangHuEventShow: JiangHuEvent.create,
};

/**
 * Merges the openers below into the shared interface, so that callers elsewhere see their names
 * and parameters.
 */
declare module '../../../core/data/registry/openers' {
  interface Openers extends EventOpeners {}
}
/**
 * Taken from the object itself: an opener added there is declared without a second edit.
 */
type EventOpeners = typeof openers;
addOpeners(openers);
