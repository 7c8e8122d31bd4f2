/*
 * Opens the popup for the player's own seat by joining RoomGain to the event store: 5357 fills it,
 * 5354 or 5351 closes it.
 */
import { JiangHuEventAwardUI } from './JiangHuEvent.ui';
import { PBjianghuevent } from './PBjianghuevent';
import { RoomGain } from './RoomGain';

/** What the player's own seat has brought so far. */
export const JiangHuEventAward = {
  create(roomId: number): void {
    new RoomGain(JiangHuEventAwardUI, {
      told: 5357,
      taken: [5354, 5351],
      ask: () => PBjianghuevent.reqEventRoomInfo(roomId),
      claim: () => PBjianghuevent.reqEventAward(roomId),
      room: () => PBjianghuevent.roomInfo,
    }).open();
  },
};
