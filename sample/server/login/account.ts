import { AttrId } from '../../../src/defs/GameEnum';
import { TipEnum } from '../../../src/proto';
import type { Connection } from '../core/Connection';
import { MERGES, openedAt } from '../core/days';
import type { GameServer } from '../core/GameServer';
import { Player, perPlayer } from '../core/Player';
import { MAN, WOMAN } from '../state/forms';
import { powerOf } from '../state/heroes';
import { whyNotNamed } from '../state/people/names';
import { looksOf } from '../state/role';
import { worldLevel } from '../state/worldLevel';

/** Roles that are there from the start, for looking at screens: open id "achi" on the first server, or typed as account. */
const READY_ROLES = [
  ['1-achi', '檐下阿迟', MAN],
  ['achi', '桥头阿迟', 1000207],
] as const;

/** What a new role owns. */
const FIRST_ATTRIBUTES: readonly (readonly [AttrId, number])[] = [
  [AttrId.Lv, 1],
  [AttrId.YuanBao, 300],
  [AttrId.TongBi, 20_000],
  [AttrId.TiLi, 120],
  [AttrId.Travel, 60],
  [AttrId.JiangHuLing, 20],
  [AttrId.ZhenMaxNum, 2],
  [AttrId.XingShang, 200],
];
export const READY_ATTRIBUTES: readonly (readonly [AttrId, number])[] = [
  [AttrId.Lv, 68],
  [AttrId.Exp, 41_000],
  [AttrId.YuanBao, 128_600],
  [AttrId.TongBi, 34_560_000],
  [AttrId.VipLv, 6],
  [AttrId.VipExp, 41_000],
  [AttrId.ZhenMaxNum, 6],
  [AttrId.Xiayi, 4_450],
  [AttrId.MingWang, 2_400],
  [AttrId.GeneralExp, 86_000],
  [AttrId.Xiuwei, 42_000],
  [AttrId.JiangHuLing, 18],
  [AttrId.SoulStone, 4_200],
  [AttrId.FactionGongXian, 6_800],
  [AttrId.ZhanGong, 1_500],
  [AttrId.SaijiBi, 1_800],
  [AttrId.YuanJunLing, 12],
  [AttrId.Miling, 8],
  [AttrId.XingShang, 2_400],
];

/** All resources and attributes; the power comes with the heroes. */
const valuesOf = (player: Player) => [...new Map([...player.attributes, [AttrId.Power, powerOf(player)]])];

/** An account begins with the id of its server. */
const personOf = ({ account }: Player): string => account.replace(/^\d+-/, '');

/** Who has another role knows the stories, and may skip them. */
const hasReadStories = (player: Player): boolean =>
  [...player.server.players.values()].some((other) => other !== player && personOf(other) === personOf(player));

/** Login and role creation. A role belongs to the account name that the client gives. */
export function account(server: GameServer): void {
  let roles = 0;

  const addRole = (name: string, roleName: string, heroId: number, isVeteran = false): Player => {
    roles++;
    const player = new Player(server, name, `10000${roles}`, heroId, roleName, server.seconds(), isVeteran);
    for (const [attribute, value] of FIRST_ATTRIBUTES) player.attributes.set(attribute, value);
    server.players.set(name, player);
    return player;
  };

  const enter = (connection: Connection, player: Player): void => {
    const before = player.connection;
    if (before && before !== connection) {
      before.send(1005, { type: TipEnum.OTHER_LOGIN, content: '你的账号在别处点起了灯。' });
      // Nobody may have noticed yet that the old line is dead.
      server.leave(before);
      before.player = undefined;
      before.close();
    }
    server.enter(connection, player);
  };

  server.atReset(() => {
    openedAt(server);
    roles = 0;
    for (const [name, roleName, head] of READY_ROLES) {
      const ready = addRole(name, roleName, MAN, true);
      // Contests show them one beside the other.
      looksOf(ready).head = head;
      for (const [attribute, value] of READY_ATTRIBUTES) ready.attributes.set(attribute, value);
    }
  });

  server.onConnection(1001, (connection, request) => {
    const player = server.players.get(request.account);
    if (player) enter(connection, player);
    else connection.send(1003, { randomName: server.randomName('both'), sex: server.random() < 0.5 ? 1 : 2 });
  });

  server.onConnection(1004, (connection, request) => {
    const name = request.roleName.trim();
    const refuse = (content: string) => connection.send(1005, { type: TipEnum.FLOWORD, content });
    const obstacle = whyNotNamed(server, name);
    if (obstacle) refuse(obstacle);
    else {
      const heroId = request.xiakeId === WOMAN ? WOMAN : MAN;
      enter(connection, server.players.get(request.account) ?? addRole(request.account, name, heroId));
    }
  });

  server.onConnection(1015, (connection) => connection.send(1015, {}));

  /** What the page's analytics service has heard of a role, so that it hears nothing twice. */
  const milestones = perPlayer(() => new Set<number>());
  server.on(1044, (player, { id }) => void milestones(player).add(id));

  server.atLogin((player) => ({
    roleName: player.name,
    svrIndex: Number.parseInt(player.account, 10) || 1,
    isOld: hasReadStories(player),
    xiakeId: player.heroId,
    rid: player.rid,
    uid: player.rid,
    createRoleTime: player.born,
    openserverTime: openedAt(server),
    mergeServerCnt: MERGES,
    worldLv: worldLevel(server),
    haiwaiDadian: [...milestones(player)],
    roleAttr: { attrs: valuesOf(player).map(([key, value]) => ({ key, value: String(value) })) },
  }));
}
