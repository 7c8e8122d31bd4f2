/*
 * Holds each player's secret pieces and lets heroes wear them and pieces be fed to one another. A
 * piece enters through the first stock or through addPiece; its gid names the hero who wears it
 * and is empty otherwise. Wearing changes gid, feeding changes exp and lv and removes the food,
 * and both then call grown for the hero concerned. His attributes are worked out from the pieces
 * that carry his id, together with the skills of their suits.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { create, type Secret, TipEnum } from '../../../../src/proto';
import { chance } from '../../../art/src/canvas';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { type Pairs, pairsOf } from '../../state/attributes';
import { keeps, take } from '../../state/bag';
import { companyOf, gives, grown } from '../../state/heroes';

/**
 * An operation other than this one takes the piece off.
 */
const WEAR = 2;
const MATERIAL = -1;
/**
 * Material starts at this level, which marks it as food of full worth in worthOf.
 */
const MATERIAL_LEVEL = 999;
const UNLOCK_STEP = 3;
const COPPER = 106;
/** So many pieces of a suit bring its next skill. */
const PIECES_A_SKILL = 2;
/** Attributes that a piece can have. */
const MAIN = [203, 202, 204, 217, 208];
const RANDOM = [203, 202, 204, 217, 208, 210];

/**
 * An unknown part gives an empty row, so its position becomes NaN and matches no other.
 */
const rowOf = (server: GameServer, partId: number) => server.row('secret_parts', partId) ?? {};

/**
 * The caller brings the draw: the first stock uses a repeatable one, found pieces use the
 * server's.
 */
function newPiece(server: GameServer, partId: number, sid: number, pick: (ids: readonly number[]) => number): Secret {
  const isMaterial = Number(rowOf(server, partId).pos) === MATERIAL;
  return create('Secret', {
    sid: String(sid),
    partId,
    lv: isMaterial ? MATERIAL_LEVEL : 0,
    mainAttr: pick(MAIN),
    viceAttrs: isMaterial ? [] : [pick(RANDOM)],
    lockedAttrs: isMaterial ? [] : [pick(RANDOM), pick(RANDOM), pick(RANDOM)],
  });
}

/** A role that is there from the start owns every piece once, some twice, and food for them. */
function firstPieces({ server, rid, isVeteran }: Player): Secret[] {
  if (!isVeteran) return [];
  const kinds = server.idsOf('secret_parts');
  const isDouble = ({ pos, rarity }: ReturnType<typeof rowOf>) => Number(pos) === MATERIAL || Number(rarity) === 3;
  // Material and pieces of rarity 3 are added twice more below, so they come three times: kinds 1,
  // 2, 3 with only 3 among them give 1, 2, 3, 3, 3 and the sids 1 to 5.
  const again = kinds.filter((id) => isDouble(rowOf(server, id)));
  // Drawn by chances of their own: they are the same whoever asks for them first.
  const random = chance(Number(rid));
  const pick = (ids: readonly number[]) => ids[Math.floor(random() * ids.length)] ?? 0;
  return [...kinds, ...again, ...again].map((partId, index) => newPiece(server, partId, index + 1, pick));
}

const secretsOf = perPlayer((player) => {
  const pieces = firstPieces(player);
  // last is the highest sid given so far. It is kept apart from the list's length because feeding
  // shortens the list, and a length would hand out a sid that is still in use.
  return { pieces, last: pieces.length };
});

/** Somebody finds a piece; what it can do is drawn. */
export function addPiece(player: Player, partId: number): void {
  const { server } = player;
  const own = secretsOf(player);
  const piece = newPiece(server, partId, ++own.last, (ids) => server.oneOf(ids) ?? 0);
  own.pieces.push(piece);
  player.send(3835, { secret: [piece] });
}

/** The secret pieces of a role: who wears them, and how far each is raised. */
export function secret(server: GameServer): void {
  keeps(server, AttrId.Secret, addPiece);
  const kindOf = (partId: number) => rowOf(server, partId);
  const posOf = ({ partId }: Secret) => Number(kindOf(partId).pos);
  const levelRow = ({ partId }: Secret, level: number) => {
    // The cost and worth of a level depend on the rarity, not on the single part.
    return server.findRow('secret_levelup', { rarity: kindOf(partId).rarity ?? '', level });
  };
  const piecesOf = (player: Player) => secretsOf(player).pieces;
  const pieceOf = (player: Player, sid: string) => piecesOf(player).find((piece) => piece.sid === sid);

  const attributesOf = ({ partId, mainAttr, viceAttrs, lv }: Secret): Pairs => {
    // The main attribute takes its value from ability1, the others from ability2, with 0 where the
    // row lacks them. Above level 0 the column for the rarity adds more. Locked attributes give
    // nothing yet.
    const { ability1 = 0, ability2 = 0, rarity } = kindOf(partId);
    const main = pairsOf(server.row('secret_ability', ability1)?.ability).filter(([id]) => id === mainAttr);
    const random = new Map(pairsOf(server.row('secret_ability', ability2)?.ability));
    const raised = lv > 0 ? server.findRow('secret_main_ability', { level: lv, ability_id: mainAttr }) : undefined;
    return [
      ...main,
      ...viceAttrs.map((id) => [id, random.get(id) ?? 0] as const),
      ...pairsOf(raised?.[`rarity${rarity}`]),
    ];
  };

  /** What several pieces of a suit bring together. */
  const suitOf = (worn: readonly Secret[]): Pairs => {
    const suits = worn.map(({ partId }) => kindOf(partId).suit ?? '');
    return [...new Set(suits)].flatMap((suit) => {
      // Five pieces of a suit reach floor(5 / 2) = 2, so its first two skills count; a single
      // piece brings none. The Set above keeps a suit from being counted once for each of its
      // pieces.
      const reached = Math.floor(suits.filter((other) => other === suit).length / PIECES_A_SKILL);
      const { Secret1 = 0, Secret2 = 0, Secret3 = 0 } = server.row('secret_suit', suit) ?? {};
      const skills = [Secret1, Secret2, Secret3].slice(0, reached);
      return skills.flatMap((skill) => pairsOf(server.row('skillsys', skill)?.beAddAttr));
    });
  };

  gives(server, (player, { id }) => {
    const worn = piecesOf(player).filter(({ gid }) => gid === id);
    return [...worn.flatMap(attributesOf), ...suitOf(worn)];
  });

  const sendAll = (player: Player) => player.send(3832, { secrets: piecesOf(player) });

  server.afterLogin(sendAll);
  server.on(3832, sendAll);

  server.on(3833, (player, { gid, operation, sid }) => {
    const piece = pieceOf(player, sid);
    const isHero = companyOf(player).heroes.some(({ id }) => id === gid);
    if (!piece || !isHero || posOf(piece) === MATERIAL) return;
    // A hero wears one piece at each position. The one found here may be the wanted piece itself.
    const old = piecesOf(player).find((other) => other.gid === gid && posOf(other) === posOf(piece));
    if (operation !== WEAR) {
      piece.gid = '';
      grown(player, gid);
      player.send(3833, { secrets: [piece], operation });
      return;
    }
    // The old piece comes off before the former wearer is read. If it is the same piece, before is
    // then empty and the piece simply goes back on.
    if (old) old.gid = '';
    const before = piece.gid;
    piece.gid = gid;
    grown(player, gid, before);
    // A piece put on where it already was is sent once, not twice.
    player.send(3833, { secrets: old && old !== piece ? [piece, old] : [piece], operation });
  });

  const worthOf = (piece: Secret): number => {
    // Fresh pieces and material count in full, raised ones by the factor of the setting. With 0.8,
    // a return_exp of 100 and 25 left over, a raised piece is worth 100.
    const factor = piece.lv === 0 || piece.lv === MATERIAL_LEVEL ? 1 : Number(server.setting(131));
    return (Number(levelRow(piece, piece.lv)?.return_exp ?? 0) + piece.exp) * factor;
  };

  /** Raises a piece as far as its experience goes, and reveals an attribute at every third level. */
  const raise = (piece: Secret) => {
    // With 250 experience and levels that cost 100, 120 and 150, the piece rises twice and keeps
    // 30. The next row is looked up again after each level.
    for (let next = levelRow(piece, piece.lv + 1); next; next = levelRow(piece, piece.lv + 1)) {
      const need = Number(next.exp);
      if (piece.exp < need) return;
      piece.exp -= need;
      piece.lv++;
      // shift takes the locked attributes in their order; when none is left, nothing is revealed.
      const revealed = piece.lv % UNLOCK_STEP === 0 ? piece.lockedAttrs.shift() : undefined;
      if (revealed) piece.viceAttrs.push(revealed);
    }
    // Reached only when there is no higher level; what is left over is then dropped.
    piece.exp = 0;
  };

  server.on(3834, (player, { sid, materailSids }) => {
    const piece = pieceOf(player, sid);
    // Sids that the player does not own fall out here; if none remain, the request ends without an
    // answer.
    const food = materailSids.flatMap((id) => pieceOf(player, id) ?? []);
    // Worn pieces must be taken off first, and a piece cannot eat itself.
    if (!piece || food.length === 0 || food.some((other) => other.gid !== '' || other === piece)) return;
    const exp = food.reduce((sum, other) => sum + worthOf(other), 0);
    const price = Math.round(exp * Number(server.setting(130)));
    if (!take(player, [{ type: COPPER, id: 0, num: price }])) {
      player.send(1005, { type: TipEnum.FLOWORD, content: '铜币不够' });
      return;
    }
    // Rounded down because the factor can leave fractions, and exp must stay whole.
    piece.exp = Math.floor(piece.exp + exp);
    raise(piece);
    grown(player, piece.gid);
    const left = piecesOf(player).filter((other) => !food.includes(other));
    // The list is emptied and refilled in place, because the player's state holds this very array;
    // a new one would not be seen there.
    piecesOf(player).splice(0, Number.POSITIVE_INFINITY, ...left);
    player.send(3834, { secret: piece, deletedItems: food.map((other) => other.sid) });
  });
}
