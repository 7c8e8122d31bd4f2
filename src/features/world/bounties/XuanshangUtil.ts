import { ConstHelp } from '../../../core/data/ConstHelp';
import { UIOpen } from '../../../core/data/registry/openers';
import { askOnce } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Uncheck } from '../../../defs/GameEnum';
import type { Point } from '../../../engine';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { JiangHuTables } from '../classic/JiangHuTables';
import { BountyKind, PBxuanshang, type Wanted } from './PBxuanshang';

/** Rows of table `const`. */
const Row = { refresh: 494, most: 506, prices: 507, refreshes: 509 } as const;
/** When somebody who is wanted talks. */
const Talk = { before: 0, lost: 1, surrender: -1, accepted: -2, refused: -3 } as const;
/** The answer to an offer to surrender that begins the fight. */
const FIGHT = 1;
const FIRST = 0;

export const text = (key: string, ...values: readonly (string | number)[]): string =>
  GameUtil.format(Lang.v('xuanshang', key), ...values);

export const tableOf = (kind: BountyKind): 'myxs' | 'bhxs' => (kind === BountyKind.own ? 'myxs' : 'bhxs');

/** "0,105_0_20;3,105_0_40": the last step that has been reached, or the first. */
export function priceAt(steps: string, reached: number): string {
  const all = steps.split(';').map((step) => step.split(','));
  return (all.findLast(([from]) => Number(from) <= reached) ?? all[0])?.[1] ?? '';
}

/** What other bounties cost. */
export function getFreshCost(): Item {
  const price = priceAt(ConstHelp.getConstString(Row.refresh), PBxuanshang.ownXuanShang?.payNum ?? 0);
  return ItemCreateHelp.createItemByString(price);
}

export const canPayRefresh = (): boolean =>
  (PBxuanshang.ownXuanShang?.payNum ?? 0) < ConstHelp.getConstNumber(Row.refreshes);

/** Asks, and buys one more bounty of the day. */
export function buyAgain(): void {
  const left = PBxuanshang.ownXuanShang?.ownBuyNum ?? 0;
  const made = Math.max(0, ConstHelp.getConstNumber(Row.most) - left);
  const prices = ConstHelp.getConstString(Row.prices).split(',');
  const [type = '', , count = ''] = (prices[made] ?? prices.at(-1) ?? '').split('_');
  askOnce(
    Uncheck.XuanshangBuy,
    PBxuanshang,
    text('Tip17', type, count),
    () => PBxuanshang.buyOne(),
    () => {
      PBxuanshang.autoLingquId = '';
    },
  );
}

/** Where somebody waits: the first point of a city is for the player's own, the second for the guild's. */
export function placeOf({ kind, cityId }: Pick<Wanted, 'kind' | 'cityId'>): Point {
  const points = JiangHuTables.bySeason('ccxz', cityId, ['point', 'point', 'S2point']);
  const [x = 0, y = 0] = (points.split(',')[kind] ?? '').split('_').map(Number);
  return { x, y };
}

/** Leads to him on the world map. */
export function goTo(wanted: Pick<Wanted, 'kind' | 'cityId'>): void {
  const { x, y } = placeOf(wanted);
  UIOpen.JiangHuWatchPoint?.(x, y, true);
}

export const descriptionOf = (kind: BountyKind, row: number, cityId: number): string =>
  GameUtil.format(TableMng.v_s(tableOf(kind), row, 'desc'), JiangHuTables.getCityName(cityId));

// ---- talks

type Spoken = Pick<Wanted, 'kind' | 'row' | 'npcId'>;

function speak(moment: number, { kind, row, npcId }: Spoken, answered: (answer?: number) => void, players = 1): void {
  UIOpen.XuanSTalkShow?.({ tbid: row, npcid: npcId, ttype: kind, battleAfter: moment, playerNum: players }, answered);
}

/** The first time he offers to surrender; later there is only the fight. */
export function onClickNpc(wanted: Wanted): void {
  const { kind, row } = wanted;
  PBxuanshang.talk = wanted;
  if (wanted.hasTalked) {
    speak(Talk.before, wanted, (answer) => {
      if (answer === FIRST) PBxuanshang.fight(kind);
    });
    return;
  }
  speak(Talk.surrender, wanted, (answer) => {
    if (answer === undefined) return;
    wanted.hasTalked = true;
    const code = Number(TableMng.v_s(tableOf(kind), row, 'surrenderdesc').split(';')[answer]?.split('_')[0]);
    if (code === FIGHT) PBxuanshang.fight(kind);
    else PBxuanshang.answerSurrender(kind, code);
  });
}

/** What he does when the player has let him go. */
export function showAnswer(wanted: Wanted, keepsWord: boolean): void {
  if (keepsWord) speak(Talk.accepted, wanted, () => UIOpen.XuanshangDrawShow?.());
  else speak(Talk.refused, wanted, () => PBxuanshang.fight(wanted.kind));
}

/** After a lost fight. */
export function showFailTalk(): void {
  const { result } = PBxuanshang;
  if (!result) return;
  const again = (answer?: number) => {
    if (answer === FIRST) PBxuanshang.fight(result.kind);
  };
  speak(Talk.lost, result, again, result.players);
}
