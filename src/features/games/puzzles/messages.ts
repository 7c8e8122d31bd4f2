import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';
import { escapeHtml } from '../../../engine';
import { create, type GameComment, type RegionRankInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { PBtravel } from '../travel/PBtravel';
import { MAX_STAR, TravelGameHelp } from './TravelGameHelp';

const REPLIER = '#9b3695';
/** Longer texts are cut in the list. */
const SHOWN_MESSAGE = 30;
const SHOWN_REPLY = 7;
const MORE = '...';

/** All regions: those whose puzzle is open first. None before the server has told which are. */
export function hallRows(): number[] {
  if (!PBtravel.games) return [];
  const isOpen = (region: number) => TravelGameHelp.getGameData(region) !== undefined;
  const regions = TableMng.getTB('travel_region').aIds.map(Number).filter(Boolean);
  return regions.sort((a, b) => Number(isOpen(b)) - Number(isOpen(a)) || a - b);
}

export interface RewardBox {
  readonly id: number;
  readonly star: number;
  readonly isFinish: boolean;
  readonly isReceive: boolean;
}

export function getGameRewardItemDatas(id: number): RewardBox[] {
  const { star: reached = 0, receivedReward = [] } = PBtravel.gameDetail ?? {};
  return Array.from({ length: MAX_STAR }, (_, index) => {
    const star = index + 1;
    return { id, star, isFinish: reached >= star, isReceive: receivedReward.includes(star) };
  });
}

/** The best liked first, then the newest. */
export function getGameMessages(): GameComment[] {
  const comments = PBtravel.gameDetail?.comments ?? [];
  return [...comments].sort((a, b) => b.likes - a.likes || b.ts - a.ts);
}

export const messageOf = (rid: string): GameComment | undefined => getGameMessages().find((one) => one.rid === rid);

/** The player's row, also when he isn't in the ranking: his place is 0 then. */
export function getMyGameRankData(): RegionRankInfo {
  const rid = PBrole.getRid();
  const { star = 0, myTime: time = -1 } = PBtravel.gameDetail ?? {};
  const own = {
    avatar: PBrole.getHeadId(),
    name: PBrole.getName(),
    star,
    time,
    rank: 0,
    rid,
    quality: XiakeHelp.getRolePinz(),
  };
  return PBtravel.gameRanks.find((one) => one.rid === rid) ?? create('RegionRankInfo', own);
}

export const shortMessage = (text: string): string =>
  text.length > SHOWN_MESSAGE ? text.slice(0, SHOWN_MESSAGE - 2) + MORE : text;

/** A reply is written "name_text"; the text may have more of these lines. */
export function replyHtml(reply: string, isShort = false): string {
  const split = reply.indexOf('_');
  const [name, text] = split < 0 ? ['', reply] : [reply.slice(0, split), reply.slice(split + 1)];
  const shown = isShort && text.length > SHOWN_REPLY ? text.slice(0, SHOWN_REPLY) + MORE : text;
  return HtmlText.font(`${escapeHtml(name)}：`, REPLIER, 0, false, '', REPLIER, 1) + escapeHtml(shown);
}

/** The newest replies first. */
export const latestReplies = ({ discuss }: GameComment, count: number): string =>
  discuss
    .slice(-count)
    .reverse()
    .map((reply) => replyHtml(reply, true))
    .join('<br />');
