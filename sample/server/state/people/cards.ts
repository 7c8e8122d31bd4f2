import type { Fields } from '../../../../src/proto';
import type { GC_1013, XiaKeInfo, XiaKeSimple } from '../../../../src/proto/gen/types';
import { Added } from '../../core/Added';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';

/** What a feature shows of a player on his card: of himself, and of each hero. */
interface CardPart {
  role?: (player: Player) => Fields<GC_1013>;
  hero?: (player: Player, hero: XiaKeInfo) => Fields<XiaKeSimple>;
}

export const cardParts = new Added<CardPart>();

export function onCard(server: GameServer, part: CardPart): void {
  cardParts.add(server, part);
}
