import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { Fields } from '../../src/proto';
import type { JIEYI_TEAM_DATA, YISHI_ROOM_INFO } from '../../src/proto/gen/types';
import { take } from './bag';
import { circleOf } from './circle';
import { strengthOf, travellerById, travellersOf } from './crowd';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { levelUp, type Player, perPlayer } from './Player';
import { looksOf } from './role';

type Member = Fields<JIEYI_TEAM_DATA>;

interface Ceremony {
  readonly end: number;
  readonly level: number;
  /** Role ids of the brothers; everybody else is a guest. */
  readonly brothers: readonly string[];
  toasts: number;
  toastEnd: number;
  banquets: number;
  seen: boolean;
}

const SWORN = 1;
const FORMING = 2;
const MOST = 4;
const DAY = 86_400;
const ANSWER_AFTER = 2_000;
const CEREMONY_TIME = 300;
const TOASTS = 3;
const TOAST_PAUSE = 20;
const TOAST_EXPERIENCE = 600;
const BANQUET_EXPERIENCE = 5_000;
const FIRST_COST = 5;
const BANQUET_COST = 12;
const TAKEN_NAME = '一碗面';
const ANOTHER_NAME = '同路人';

const swornOf = perPlayer(() => ({
  title: '',
  isSworn: false,
  /** Role ids, the leader first. */
  members: [] as string[],
  brokenOff: 0,
  invitations: [] as string[],
  ceremony: null as Ceremony | null,
}));

/** The sworn brotherhood. The travellers accept, invite and come as guests. */
export function brothers(server: GameServer): void {
  const member = (player: Player, rid: string): Member => {
    const isOwn = rid === player.rid;
    const traveller = travellerById(server, rid);
    const { lv, power } = isOwn ? { lv: player.level, power: String(player.get(AttrId.Power)) } : strengthOf(rid);
    return {
      rid,
      roleName: isOwn ? player.name : (traveller?.name ?? ''),
      headBox: isOwn ? looksOf(player).frame : 101 + (lv % 6),
      zhanli: power,
      avatar: isOwn ? looksOf(player).head : (traveller?.modelId ?? 0),
      quality: traveller?.zizhi ?? 2,
      lv,
      isCaptain: swornOf(player).members[0] === rid,
      xiaKeId: isOwn ? player.heroId : (traveller?.modelId ?? 0),
    };
  };

  const sendGroup = (player: Player): void => {
    const { title, isSworn, members, brokenOff } = swornOf(player);
    const data = members.map((rid) => member(player, rid));
    player.send(5395, { data, state: isSworn ? SWORN : FORMING, titleName: title, dyTime: brokenOff });
  };
  const showIcon = (player: Player, id: SysId, leftTime = 0): void =>
    player.send(1012, { updateIcon: { id, cnt: 1, leftTime }, delIconId: 0 });
  const later = (run: () => void): void => {
    setTimeout(run, ANSWER_AFTER).unref();
  };

  const beginCeremony = (player: Player, level: number, members: readonly string[]): void => {
    const end = server.seconds() + CEREMONY_TIME;
    const counts = { toasts: TOASTS, toastEnd: 0, banquets: 1, seen: false };
    swornOf(player).ceremony = { end, level, brothers: [...members], ...counts };
    showIcon(player, SysId.JIE_YI, CEREMONY_TIME);
  };

  /** The ceremony that goes on, or nothing; one that has ended makes brothers of its group. */
  const ceremonyOf = (player: Player): Ceremony | null => {
    const sworn = swornOf(player);
    if (sworn.ceremony && sworn.ceremony.end <= server.seconds()) {
      if (sworn.ceremony.brothers.includes(player.rid)) sworn.isSworn = true;
      sworn.ceremony = null;
    }
    return sworn.ceremony;
  };

  const isOnTheRoad = perPlayer((player) => {
    if (player.level <= 1) return false;
    const rids = travellersOf(server).map(({ rid }) => rid);
    swornOf(player).invitations = rids.slice(5, 7);
    beginCeremony(player, 1, rids.slice(7, 10));
    return true;
  });

  server.afterLogin((player) => {
    if (!isOnTheRoad(player)) return;
    if (swornOf(player).invitations.length > 0) showIcon(player, SysId.JIEYI_YAOQ);
    const ceremony = ceremonyOf(player);
    if (ceremony) showIcon(player, SysId.JIE_YI, ceremony.end - server.seconds());
  });

  const leave = (player: Player): void => {
    Object.assign(swornOf(player), { title: '', members: [], isSworn: false });
  };

  // ---- the group ----

  server.on(5395, (player) => {
    ceremonyOf(player);
    sendGroup(player);
  });

  server.on(5402, (player, { titleName }) => {
    const sworn = swornOf(player);
    if (sworn.brokenOff > 0 && server.seconds() - sworn.brokenOff <= DAY) player.send(5402, { state: 1 });
    else if (titleName === TAKEN_NAME) player.send(5402, { state: 2 });
    else if (!sworn.title) {
      Object.assign(sworn, { title: titleName, members: [player.rid] });
      sendGroup(player);
    }
  });

  server.on(5396, (player) => {
    player.send(5396, { data: [...circleOf(player).friends].map((rid) => member(player, rid)) });
  });

  server.on(5392, (player, { rid }) => {
    const { members } = swornOf(player);
    if (members.length >= MOST || !circleOf(player).friends.has(rid)) {
      player.send(5392, { state: 4 });
      return;
    }
    player.send(5392, { state: 9 });
    later(() => {
      if (members !== swornOf(player).members || members.length >= MOST || members.includes(rid)) return;
      members.push(rid);
      sendGroup(player);
    });
  });

  server.on(5405, (player) => {
    leave(player);
    player.send(5405, {});
  });
  server.on(5406, (player) => {
    leave(player);
    player.send(5406, {});
  });
  server.on(5407, (player, { rid }) => {
    const sworn = swornOf(player);
    if (rid === player.rid || sworn.members[0] !== player.rid) return;
    sworn.members = sworn.members.filter((other) => other !== rid);
    player.send(5407, { rid });
    sendGroup(player);
  });

  // ---- invitations to the player ----

  server.on(5403, (player) => {
    player.send(5403, { data: swornOf(player).invitations.map((rid) => member(player, rid)) });
  });

  /** Whoever invites has company already, and soon begins. */
  server.on(5393, (player, { state, rid }) => {
    const sworn = swornOf(player);
    if (!sworn.invitations.includes(rid)) return;
    sworn.invitations = sworn.invitations.filter((other) => other !== rid);
    if (state === 1 && sworn.title) player.send(5393, { state: 2 });
    else player.send(5393, { state });
    if (state !== 1 || sworn.title) return;
    const friend = travellersOf(server).find((other) => other.rid !== rid)?.rid ?? '';
    Object.assign(sworn, { title: ANOTHER_NAME, members: [rid, friend, player.rid] });
    sendGroup(player);
  });

  server.on(5408, (player) => {
    swornOf(player).invitations = [];
    player.send(5408, {});
  });

  // ---- the ceremony ----

  server.on(5391, (player, { level }) => {
    const { members } = swornOf(player);
    const [cost = ''] = server.row('jiebaiconst', FIRST_COST + level)?.args?.split(',') ?? [];
    if (members[0] !== player.rid || members.length < 2 || !take(player, parseThings(cost))) return;
    player.send(5391, { state: 0 });
    later(() => {
      beginCeremony(player, level, members);
      player.send(5409, {});
    });
  });

  const sendRoom = (player: Player, { brothers, toasts, toastEnd, banquets }: Ceremony): void => {
    const people = [...new Set([...brothers, player.rid, ...travellersOf(server).map(({ rid }) => rid)])];
    const data = people.map((rid): Fields<YISHI_ROOM_INFO> => {
      const { roleName, quality, xiaKeId } = member(player, rid);
      return { rid, roleName, quality, xiaKeId, type: brothers.includes(rid) ? 1 : 2 };
    });
    const jingJiuCd = Math.max(0, toastEnd - server.seconds());
    player.send(5400, { data, jingJiuCd, jingJiuCnt: toasts, dybkCnt: banquets });
  };

  server.on(5397, (player) => {
    const ceremony = ceremonyOf(player);
    if (!ceremony) {
      player.send(5397, { state: 2 });
      return;
    }
    const { end, level, seen } = ceremony;
    player.send(5397, { state: 0, time: end - server.seconds(), yishiLevel: level, juqing: seen });
    sendRoom(player, ceremony);
  });

  server.on(5398, (player) => {
    const ceremony = ceremonyOf(player);
    if (!ceremony) return;
    const isEarly = ceremony.toastEnd > server.seconds();
    if (ceremony.toasts <= 0 || isEarly) {
      player.send(5398, { state: isEarly ? 2 : 1 });
      return;
    }
    ceremony.toasts--;
    ceremony.toastEnd = server.seconds() + TOAST_PAUSE;
    player.set(...levelUp(player, TOAST_EXPERIENCE));
    player.send(5398, { state: 3, jingJiuCnt: ceremony.toasts, jingJiuCd: TOAST_PAUSE });
  });

  server.on(5399, (player) => {
    const ceremony = ceremonyOf(player);
    const cost = parseThings(server.row('jiebaiconst', BANQUET_COST)?.args ?? '');
    if (!ceremony || ceremony.banquets <= 0 || !take(player, cost)) return;
    ceremony.banquets--;
    player.set(...levelUp(player, BANQUET_EXPERIENCE));
    player.send(5399, { state: 2 });
  });

  server.on(5410, (player) => {
    const ceremony = ceremonyOf(player);
    if (ceremony) ceremony.seen = true;
  });

  server.on(5404, (player) => {
    const sworn = swornOf(player);
    const isBusy = ceremonyOf(player)?.brothers.includes(player.rid);
    player.send(5404, { state: isBusy ? 1 : 0 });
    if (isBusy || !sworn.isSworn) return;
    leave(player);
    sworn.brokenOff = server.seconds();
  });
}
