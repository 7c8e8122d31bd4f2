/*
 * Holds the people of the opened battlefield, together with their positions and routes. A 1260
 * message brings the whole field, and the later ones change the stored record in place; those that
 * come while there is none are dropped. allowEnter goes up with each 1260 and is lowered by the
 * scene that takes the field over.
 */
import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { requestEach, requestLast } from '../../../core/net/request';
import type { GC_1260, GC_1261, GC_1262, GC_1263, ScenePlayer } from '../../../proto';

/** The people of the battlefield that a system has opened. */
export const PBrunscene = new (class PBrunscene extends Store {
  msg_1260: GC_1260 | null = null;
  /** The next scene that can lead there does. */
  allowEnter = false;

  readonly askSceneOpen = requestEach(1260, 'openId');
  readonly move = requestLast(1262, 'route');
  readonly leave = requestEach(1264);

  updatePos(posX: number, posY: number, stop = false): void {
    // Sends the position along with whether the walker has stopped there; a caller that says
    // nothing is still walking.
    requestEach(1263, { posX, posY, stop });
  }

  getScenePlayer(rid: string): ScenePlayer | undefined {
    return this.msg_1260?.players.find((player) => player.rid === rid);
  }

  /** Somebody has left the field. */
  remove(rid: string): void {
    // Puts a new array into the record, so a list that somebody fetched earlier still contains the
    // person.
    if (this.msg_1260) this.msg_1260.players = this.msg_1260.players.filter((player) => player.rid !== rid);
  }

  NDGC_1260(message: GC_1260): void {
    this.msg_1260 = message;
    this.allowEnter = true;
  }

  NDGC_1261({ updates }: GC_1261): void {
    if (!this.msg_1260) return;
    const changed = new Map(updates.map((player) => [player.rid, player]));
    const players = this.msg_1260.players.map((player) => {
      const update = changed.get(player.rid) ?? player;
      // Taking out the updates that were used leaves the newcomers in the map, to be added at the
      // end: A, B updated with B2, C gives A, B2, C.
      changed.delete(player.rid);
      return update;
    });
    this.msg_1260.players = [...players, ...changed.values()];
  }

  /** A field that is still loading finds the way in the record. */
  NDGC_1262({ moveRid, moveRoute }: GC_1262): void {
    const player = this.getScenePlayer(moveRid);
    // The copy keeps the stored route apart from the message's object. Without a route in the
    // message the old one stays.
    if (player && moveRoute) player.moveRoute = { ...moveRoute };
  }

  NDGC_1263({ moveRid, posX, posY }: GC_1263): void {
    const player = this.getScenePlayer(moveRid);
    // Changes the record itself, so whoever holds this player sees the new position.
    if (player) Object.assign(player, { posX, posY });
  }

  protected override keep(): readonly (keyof this)[] {
    return ['allowEnter'];
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    /**
     * Users of the helper registry see these two fields; the requests and the handlers stay out of
     * its type.
     */
    PBrunscene: Pick<typeof PBrunscene, 'allowEnter' | 'msg_1260'>;
  }
}
provide('PBrunscene', PBrunscene);
