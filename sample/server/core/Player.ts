import { AttrId } from '../../../src/defs/GameEnum';
import { TipEnum } from '../../../src/proto';
import type { Connection } from './Connection';
import type { GameServer } from './GameServer';
import type { Push, PushFields } from './wire';

/** One role on the server, with or without a connection. What a feature keeps of it stands in the feature (`perPlayer`). */
export class Player {
  connection: Connection | undefined;
  /** Resources and attributes by `AttrId`. */
  readonly attributes = new Map<number, number>();
  /** What has been sent since the player's last request came. */
  readonly answers = new Map<Push, unknown>();
  /** Why the last request can't be done. The player hears it when the request's feature says nothing. */
  excuse = '';

  constructor(
    readonly server: GameServer,
    readonly account: string,
    readonly rid: string,
    /** 1000001 the man, 1000002 the woman. */
    readonly heroId: number,
    public name: string,
    /** When the role was made, in seconds. */
    readonly born: number,
    /** A role that is there from the start has long been on the road. However far others come, they began with nothing. */
    readonly isVeteran = false,
  ) {}

  /** Sends a message; a player who is away misses it and gets everything with the next login. */
  send<C extends Push>(command: C, fields: PushFields<C>): void {
    this.answers.set(command, fields);
    this.connection?.send(command, fields);
  }

  get level(): number {
    return this.get(AttrId.Lv);
  }

  get(attribute: AttrId): number {
    return this.attributes.get(attribute) ?? this.server.countFirst(attribute, this);
  }

  /** Changes resources or attributes and tells the client. */
  set(...changes: readonly (readonly [attribute: AttrId, value: number])[]): void {
    for (const [attribute, value] of changes) this.attributes.set(attribute, value);
    this.send(1002, { attrs: changes.map(([key, value]) => ({ key, value: String(value) })) });
  }
}

/** Shows a text for a moment: what happened, or why nothing did. */
export function tell(player: Player, content: string): void {
  player.send(1005, { type: TipEnum.FLOWORD, content });
}

/** The attributes after some more experience: full levels bring stamina and travel energy with them. */
export function levelUp(player: Player, gain: number): [AttrId, number][] {
  let level = player.level;
  let experience = player.get(AttrId.Exp) + gain;
  let stamina = 0;
  let energy = 0;
  for (;;) {
    const next = player.server.row('rolelv', level + 1);
    const needed = Number(next?.maxExp ?? 0);
    if (!next || experience < needed) break;
    experience -= needed;
    stamina += Number(next.shengjzstl);
    energy += Number(next.shengjzsjl);
    level++;
  }
  if (level === player.level) return [[AttrId.Exp, experience]];
  return [
    [AttrId.Exp, experience],
    [AttrId.TiLi, player.get(AttrId.TiLi) + stamina],
    [AttrId.Travel, player.get(AttrId.Travel) + energy],
    [AttrId.Lv, level],
    [AttrId.ZhenMaxNum, placesAt(player, level)],
  ];
}

/** How many heroes can fight at a level; the table only says it in words. */
export function placesAt({ server }: Player, level: number): number {
  const needed = (place: number) => Number(/\d+/.exec(server.row('zwkf', place)?.miaos ?? '')?.[0] ?? 0);
  return server.idsOf('zwkf').filter((place) => needed(place) <= level).length;
}

/** State that is made when it is first asked for, and forgotten with the object that it hangs on. */
export function keptWith<Owner, T>(objectOf: (owner: Owner) => object, make: (owner: Owner) => T): (owner: Owner) => T {
  const states = new WeakMap<object, T>();
  return (owner) => {
    let state = states.get(objectOf(owner));
    if (state === undefined) {
      state = make(owner);
      states.set(objectOf(owner), state);
    }
    return state;
  };
}

/** State that a feature keeps for each role. */
export function perPlayer<T>(make: (player: Player) => T): (player: Player) => T {
  return keptWith((player) => player, make);
}

/** State that a feature keeps once for the whole server, which all players share; a reset begins it anew. */
export function perServer<T extends object>(make: (server: GameServer) => T): (server: GameServer) => T {
  return keptWith((server) => server.players, make);
}
