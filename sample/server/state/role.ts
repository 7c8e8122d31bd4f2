import { type Player, perPlayer } from '../core/Player';
import { grown } from './heroes';

/** The looks that a notice tells of, with their kinds there. */
const NOTICES: Readonly<Partial<Record<Look, number>>> = { titles: 1, touxian: 2 };

/** Something worn for show: a title, a head frame, a badge of honour. */
export interface Badge {
  id: number;
  expireTime: number;
  redDot: boolean;
}

const badges = (...ids: number[]): Badge[] => ids.map((id, i) => ({ id, expireTime: 0, redDot: i === ids.length - 1 }));

/** What somebody has earned who begins further on. The last one is worn for three days only. */
const firstTitles = (player: Player): Badge[] => [
  ...badges(1, 2),
  { id: 3, expireTime: player.server.seconds() + 3 * 24 * 3600, redDot: true },
];

/** What a role shows of itself, and its settings. */
export const looksOf = perPlayer((player) => ({
  settings: new Map([
    [1, 1],
    [2, 1],
  ]),
  renamePrice: 0,
  head: player.heroId,
  heads: [player.heroId],
  title: player.isVeteran ? 2 : 0,
  /** The last one that he has put on himself. */
  chosenTitle: player.isVeteran ? 2 : 0,
  titles: player.isVeteran ? firstTitles(player) : [],
  frame: 101,
  frames: badges(101, 102, 103),
  badge: 0,
  touxian: badges(1),
  codes: new Set<string>(),
}));

export const owns = (list: readonly Badge[], id: number): boolean => id === 0 || list.some((badge) => badge.id === id);

/** A player has won a title, which he wears at once, or has lost it and wears his own choice again. */
export function awardTitle(player: Player, id: number, isWon: boolean): void {
  const looks = looksOf(player);
  if (owns(looks.titles, id) === isWon) return;
  looks.titles = isWon ? [...looks.titles, ...badges(id)] : looks.titles.filter((badge) => badge.id !== id);
  if (isWon) looks.title = id;
  else if (looks.title === id) looks.title = owns(looks.titles, looks.chosenTitle) ? looks.chosenTitle : 0;
  TOLD.titles(player);
  player.send(1029, { titleId: looks.title, change: true });
  if (isWon) player.send(1035, { type: NOTICES.titles, id });
  grown(player);
}

/** Kinds of looks that are earned, with the message that tells who has which. */
export const TOLD = {
  titles: (player: Player) => player.send(1028, { titleList: looksOf(player).titles }),
  frames: (player: Player) => player.send(1040, { boxList: looksOf(player).frames }),
  touxian: (player: Player) => player.send(1026, { touxianList: looksOf(player).touxian }),
};
export type Look = keyof typeof TOLD;

/** Somebody has earned a title, a head frame or a badge of honour, and may wear it. */
export function earn(player: Player, kind: Look, id: number): void {
  const looks = looksOf(player);
  if (owns(looks[kind], id)) return;
  looks[kind] = [...looks[kind], ...badges(id)];
  TOLD[kind](player);
  const notice = NOTICES[kind];
  if (notice) player.send(1035, { type: notice, id });
  if (kind === 'titles') grown(player);
}

/** The role has changed his clothes: whoever wears his own face wears the new one. */
export function showFace(player: Player, face: number): void {
  const looks = looksOf(player);
  if (!looks.heads.includes(face)) looks.heads.push(face);
  const isOwn = player.server.findRow('pifu', { gid: player.heroId, pifzsid: looks.head }) !== undefined;
  if (!isOwn || looks.head === face) return;
  looks.head = face;
  player.send(1023, { headId: face });
}
