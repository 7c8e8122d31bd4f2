/*
 * Keeps one comment board for each region and answers the requests to write on it, to reply and to
 * like. A board is filled with the starting comments when it is first asked for, and from then on
 * lives in the memory of the server. Its comment objects are shared by all players, while likes
 * are remembered by player; commentsFor joins the two when a player looks.
 */
import type { GameComment } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, perServer } from '../../../core/Player';
import { everybody } from '../../../state/people/people';
import { looksOf } from '../../../state/role';

const LONGEST = 60;
/** So many replies stand below a comment. */
const REPLIES = 50;

/** Somebody wrote these before the player came; who likes a puzzle says so. Lists show seven characters of a reply. */
const WORDS = [
  ['我解开了。手还在抖，先喝口水。', '是我家鸡踩的。'],
  ['别急着动手，先看一圈。', '看完，钟响了。'],
  ['做到一半想起锅里还炖着汤。', '汤好了吗？'],
] as const;

/**
 * `last` counts through all regions, so a cid is unique on the whole server and likedBy can do
 * without the region.
 */
const boardsOf = perServer(() => ({ regions: new Map<number, GameComment[]>(), last: 0 }));
const likedBy = perPlayer(() => new Set<string>());

/**
 * The length is that of the untrimmed text, so spaces around it count towards the 60.
 */
const isText = (text: string) => text.trim() !== '' && text.length <= LONGEST;

function firstComments(server: GameServer, region: number): GameComment[] {
  const people = everybody(server).filter(({ player }) => !player);
  return WORDS.map(([content, reply], index) => {
    // The remainder wraps round the list, which needs at least one person in it. With 12 people,
    // region 2 begins its writers at 10 and goes on with 11 and 0.
    const writer = people[(region * 5 + index) % people.length]!;
    const replier = people[(region * 7 + index + 9) % people.length]!;
    return {
      cid: String(++boardsOf(server).last),
      avatar: writer.head,
      name: writer.name,
      rid: writer.rid,
      likes: 9 - index * 4,
      content,
      discuss: [`${replier.name}_${reply}`],
      ts: server.seconds() - (index + 1) * 5000 * region,
      isLiked: false,
    };
  });
}

function boardOf(server: GameServer, region: number): GameComment[] {
  // The empty list isn't stored, so the map holds only regions that have a row.
  if (!server.row('travel_region', region)) return [];
  const { regions } = boardsOf(server);
  const board = regions.get(region) ?? firstComments(server, region);
  regions.set(region, board);
  return board;
}

/** The comments on a region's puzzle as the player sees them. */
export function commentsFor(player: Player, region: number): GameComment[] {
  const liked = likedBy(player);
  // Each comment is copied, because isLiked differs by player and must not get into the shared
  // object.
  return boardOf(player.server, region).map((one) => ({ ...one, isLiked: liked.has(one.cid) }));
}

/** What players write about a region's puzzle: one comment each, replies and likes. */
export function puzzleBoard(server: GameServer): void {
  server.on(3943, (player, { id, content }) => {
    const board = boardOf(server, id);
    const { rid, name } = player;
    if (!isText(content) || board.some((one) => one.rid === rid)) return;
    const comment: GameComment = {
      cid: String(++boardsOf(server).last),
      avatar: looksOf(player).head,
      name,
      rid,
      likes: 0,
      content,
      discuss: [],
      ts: server.seconds(),
      isLiked: false,
    };
    board.push(comment);
    player.send(3943, { hasComment: true, comment });
  });

  server.on(3944, (player, { regionId, cid, content }) => {
    const comment = boardOf(server, regionId).find((one) => one.cid === cid);
    if (!comment || !isText(content)) return;
    const reply = `${player.name}_${content}`;
    // Keeps the newest: the 51st reply pushes out the oldest. A new array leaves lists that were
    // handed out before as they were.
    comment.discuss = [...comment.discuss, reply].slice(-REPLIES);
    player.send(3944, { regionId, cid, content: reply });
  });

  server.on(3946, (player, { regionId, cid }) => {
    const comment = boardOf(server, regionId).find((one) => one.cid === cid);
    const liked = likedBy(player);
    if (!comment || liked.has(cid)) return;
    liked.add(cid);
    comment.likes += 1;
    player.send(3946, { regionId, cid, likes: comment.likes });
  });
}
