import type { GameServer } from '../../core/GameServer';
import { type Player, perServer, tell } from '../../core/Player';
import type { PushFields } from '../../core/wire';

/** Older fights can't be watched again. */
const KEPT = 200;

/** The last fights of a contest, which can be watched again by their paths. */
export class Replays {
  private readonly stateOf = perServer(() => ({ last: 0, records: new Map<string, PushFields<1801>>() }));

  constructor(
    private readonly server: GameServer,
    private readonly contest: string,
  ) {}

  /**
   * Answers the path of the fight. What it brought was told to him who fought; others see only who has won, and the
   * defender that he has.
   */
  keep(record: PushFields<1801>, defRid = record.defRid ?? ''): string {
    const state = this.stateOf(this.server);
    const path = `${this.contest}/${++state.last}`;
    const result = record.result && { ...record.result, otherKey: '', otherValue: '', reward: [] };
    state.records.set(path, { ...record, defRid, ...(result && { result }) });
    state.records.delete(`${this.contest}/${state.last - KEPT}`);
    return path;
  }

  /** Reports last longer than fights: whoever asks too late hears it. */
  show(player: Player, path: string): void {
    const record = this.stateOf(this.server).records.get(path);
    if (record) player.send(1801, record);
    else tell(player, '这一场没人记得了。');
  }
}
