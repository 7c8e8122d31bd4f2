import { TableMng } from '../../core/data/TableMng';

export interface Person {
  readonly rid: string;
  readonly name: string;
  readonly quality: number;
  readonly level: number;
  /** Whole numbers of 64 bits. */
  readonly power: string;
  readonly head: number;
  readonly frame: number;
}

/** Who stands opposite: a player, or somebody of the game's own. */
export interface Fighter extends Person {
  /** The line-up of somebody of the game's own; 0 for a player. */
  readonly npcId: number;
  /** The figure that shows him; 0 for none. */
  readonly model: number;
}

/** What a message leaves empty, the line-up of table `battleout` fills. */
export function fighter({ npcId = 0, ...known }: Partial<Fighter>): Fighter {
  const row = TableMng.getTB('battleout');
  const number = (value: number | undefined, column: 'pz' | 'dj' | 'tx') =>
    value || (npcId ? row.v_n(npcId, column) : 0);
  const model = known.model || (npcId ? row.v_n(npcId, 'tx') : headModel(known.head ?? 0));
  return {
    npcId,
    rid: known.rid ?? '',
    name: known.name || (npcId ? row.v_s(npcId, 'name') : ''),
    quality: number(known.quality, 'pz'),
    level: number(known.level, 'dj'),
    power: Number(known.power ?? 0) > 0 ? known.power! : npcId ? row.v_s(npcId, 'zhanl') : '0',
    head: number(known.head, 'tx'),
    frame: known.frame ?? 0,
    model,
  };
}

const headModel = (head: number): number => (head ? TableMng.v_n('toux', head, 'touxid') : 0);
