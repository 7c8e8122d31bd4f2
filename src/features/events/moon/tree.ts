/*
 * Works out the state of the tree and of the axes from the store and the tables, and sends the
 * requests for axes. The count of blows is the base: the round, the hanging gifts and whether the
 * tree is felled all follow from it. Nothing is cached here, so each call reflects the store as it
 * is then. The ways to get axes are sorted by axeWays and turned one by one into rows by axeOffer,
 * whose press handlers claim, pay or lead elsewhere.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { ask, askOnce } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { Uncheck } from '../../../defs/GameEnum';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import type { PrizeGroup } from '../../../kits/kinds/kit/PrizeGroups';
import { closedFor, taskState } from '../../../kits/kinds/tasks';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { askPrice } from '../../../ui/widgets/goodsTexts';
import type { Offer } from '../../../ui/widgets/OfferRow';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { AxeCard } from './AxeCard';
import { PBact230912 as store } from './PBact230912';

/** What one blow after the other brings; the row is the blow's number. */
const BLOWS = rows('gq_bonus');
const WAYS = rows('gq_hqtjtpye');
/** The way that leads to the card of the axe smith. */
const CARD_WAY = 3;
/** What a request for axes asks for. */
enum AxeRequest {
  /**
   * The numbers go out with the request: claim is 1, one is 2 and all is 3. Reordering the members
   * would change what is asked for.
   */
  claim = 1,
  one,
  all,
}

// ---- the tree ----

export const axe = () => ItemCreateHelp.createItemByString(setting('gq_const', 17));
export const blows = () => store.info?.cutCnt ?? 0;
/**
 * The number of rows is the number of blows the tree takes. Until the store has its info, blows()
 * is 0.
 */
export const isFelled = () => blows() >= idsOf(BLOWS).length;
export const rewardOf = (blow: number) => textOf(BLOWS, blow, 'reward');

/** The round of the next blow; after the last one it stays. */
export function roundNow(): number {
  // The count of rows doubles as the last id, so the ids have to run from 1 without gaps. With 24
  // rows, 5 blows look up row 6, while 24 blows stay at row 24 instead of asking for row 25.
  const last = idsOf(BLOWS).length;
  return numberOf(BLOWS, Math.min(blows() + 1, last), 'round');
}

/** The blows of this round, in the order in which they hang on the tree. */
export const hanging = () =>
  isFelled() ? [] : idsOf(BLOWS).filter((id) => numberOf(BLOWS, id, 'round') === roundNow());

const inWords = (count: number) => Lang.v('common', `num${count}`);

export function roundPrizes(): PrizeGroup[] {
  // A Set keeps the order in which values were added, so the rounds come out in the order of the
  // table.
  const rounds = [...new Set(idsOf(BLOWS).map((id) => numberOf(BLOWS, id, 'round')))];
  return rounds.map((round) => ({
    name: GameUtil.format(Lang.v('act2309', 'lb_jjl1'), inWords(round)),
    rewards: idsOf(BLOWS)
      .filter((id) => numberOf(BLOWS, id, 'round') === round)
      .map(rewardOf)
      .join(),
  }));
}

// ---- axes ----

export const axesMissed = () => store.info?.buLinCnt ?? 0;
const isMakeUp = (id: number) => numberOf(WAYS, id, 'buling') > 0;
const stateOf = (id: number) => taskState(store.find('axeInfos', id)?.state);

/** What can be claimed comes first, then what was missed; what is claimed goes last. */
export function axeWays(): readonly number[] {
  const weight = (id: number) => {
    if (stateOf(id) === Claim.done) return 3;
    return stateOf(id) === Claim.ready ? 0 : isMakeUp(id) ? 1 : 2;
  };
  // filter returns a new array, so sorting leaves the list of ids from the table alone. Equal
  // weights fall back to the id: with way 1 claimed, way 2 ready and way 3 open, the order is 2,
  // 3, 1.
  return idsOf(WAYS)
    .filter((id) => !isMakeUp(id) || axesMissed() > 0)
    .sort((a, b) => weight(a) - weight(b) || a - b);
}

/**
 * The unit price is copied before its number is multiplied, so a price of 5 for 3 missed axes
 * gives 15 and the parsed item stays as it was.
 */
const makeUpPrice = (count: number) => {
  const price = ItemCreateHelp.createItemByString(setting('gq_const', 3));
  return { ...price, num: price.num * count };
};

function makeUpText(count: number): string {
  return UIHelp.resContent(askPrice(Lang.v('act2309', 'lb_tips1'), makeUpPrice(count), count));
}

function payFor(count: number, request: AxeRequest, way: number): void {
  const price = makeUpPrice(count);
  if (CommonHelp.checkPropEnough(price)) store.reqAxeRew(way, request);
  else UIOpen.ToolsGetLocalShow?.(price);
}

/**
 * The count is read once for the question and again on confirming, so the payment follows what is
 * missed at that moment. Way 0 is sent because the request belongs to no single way.
 */
export const makeUpAll = () => ask(null, makeUpText(axesMissed()), () => payFor(axesMissed(), AxeRequest.all, 0));

const makeUpOne = (way: number) =>
  askOnce(Uncheck.ACT_230912_BL, store, makeUpText(1), () => payFor(1, AxeRequest.one, way));

function goThere(way: number): void {
  if (way === CARD_WAY) AxeCard.create();
  else SysOpenMng.gInst().OpenSys(numberOf(WAYS, way, 'lianjie'));
}

/** "登梯　来坡上1回，看月亮爬梯子" */
const inLine = (way: number, text: string) => `${textOf(WAYS, way, 'title')}　${text}`;

/**
 * A make-up row depends on the number of missed axes and not on a state of its own. Other rows
 * show their task state, but an open one that leads nowhere is locked, and one whose system is
 * closed gets a note in place of its button. The card's way counts as leading somewhere even
 * without a system.
 */
export function axeOffer(id: number): Offer {
  const missed = axesMissed();
  if (isMakeUp(id)) {
    return {
      name: inLine(id, missed > 0 ? GameUtil.format(textOf(WAYS, id, 'desc'), missed) : Lang.v('act2309', 'lb_zwbl')),
      rewards: setting('gq_const', 17),
      claim: missed > 0 ? Claim.open : Claim.locked,
      label: Lang.v('act2309', 'lb_buling'),
      press: () => makeUpOne(id),
    };
  }
  const claim = stateOf(id);
  const system = numberOf(WAYS, id, 'lianjie');
  const leads = system > 0 || id === CARD_WAY;
  const closed = claim === Claim.open && system > 0 ? closedFor(system) : '';
  return {
    name: inLine(id, textOf(WAYS, id, 'desc')),
    rewards: setting('gq_const', 17),
    claim: claim === Claim.open && !leads ? Claim.locked : claim,
    ...(closed ? { note: closed, hasNoButton: true } : {}),
    ...(claim === Claim.open ? { label: Lang.v('activity', 'btn_qw') } : {}),
    press: () => (claim === Claim.ready ? store.reqAxeRew(id, AxeRequest.claim) : goThere(id)),
  };
}

// ---- what is new ----

export const hasAxes = () => !isFelled() && idsOf(WAYS).some((id) => stateOf(id) === Claim.ready);
export const hasCard = () => taskState(store.info?.tqstate) === Claim.ready;
/**
 * A felled tree silences the axes, both those held and those to be claimed, but a card that is
 * ready still counts.
 */
export const hasTreeNews = () => (!isFelled() && CommonHelp.checkPropEnough(axe())) || hasAxes() || hasCard();
