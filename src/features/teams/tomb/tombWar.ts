/*
 * Registers the tomb among the list wars, with a place only while the player is looking on; its
 * close button asks the server to stop that.
 */
import { SysId } from '../../../defs/SysId';
import { registerListWar } from '../../../kits/wars/ListWar';
import { PBgumu } from './PBgumu';

registerListWar({
  order: 4,
  queue: PBgumu.queue,
  steps: ['fight'],
  change: 'cut',
  system: () => SysId.GUMU_TANSUO,
  place: () => (PBgumu.isLooking ? 0 : null),
  waves: () => PBgumu.tombUnitData,
  bar: { buttons: ['close'], press: { close: () => PBgumu.askStopLooking() } },
  clear: () => PBgumu.clearWarInfo(),
});
