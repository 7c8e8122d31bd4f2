import { SysId } from '../../../../src/defs/SysId';
import { perDay, periodsOf } from '../../core/days';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { leavesWithEach } from '../../kits/left';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { titleOf } from '../../state/offerDots';
import { everybody } from '../../state/people/people';

/** Friends are invited in rounds of so many days. */
const ROUND = periodsOf(30);
/** So many have followed whoever has been here for long. */
const FIRST = 2;

/** Who has followed a player's invitations, and the box that each of them opens. */
export function followers(server: GameServer): void {
  const roundOf = perDay(({ isVeteran }) => ({ friends: isVeteran ? FIRST : 0, boxes: [] as number[] }), {
    period: ROUND.now,
    renew: () => ({ friends: 0, boxes: [] }),
  });
  const comesToday = perDay(() => ({ isHere: false }));
  const presentOf = (id: number) => parseThings(server.row('yaoqingyouli', id)?.yqhyjl ?? '');
  const closedBoxes = (player: Player): number[] => {
    const { friends, boxes } = roundOf(player);
    return server.idsOf('yaoqingyouli').filter((id) => id <= friends && !boxes.includes(id));
  };
  leavesWithEach(server, ROUND.end, titleOf(server, SysId.YAO_QING_YOU_LI), (player) =>
    closedBoxes(player).flatMap(presentOf),
  );

  const send = (player: Player) => {
    const { friends, boxes } = roundOf(player);
    const travellers = everybody(server).filter((person) => !person.player);
    player.send(1704, {
      inviteList: travellers.slice(0, friends).map(({ head }) => ({ imgUrl: String(head) })),
      getIds: boxes,
      endTime: ROUND.end(server),
    });
  };
  server.on(1704, send);

  server.on(1705, (player, { id }) => {
    if (!closedBoxes(player).includes(id)) return;
    roundOf(player).boxes.push(id);
    give(player, presentOf(id));
    player.send(1705, { id });
  });

  // "friend": the page has told others of the game, and one a day follows.
  developerCommand(server, 'friend', (player) => {
    const today = comesToday(player);
    if (today.isHere) return;
    today.isHere = true;
    roundOf(player).friends++;
    send(player);
  });
}
