/*
 * Registers the war over a city with the common list-war kit and supplies what is particular to
 * it: name, prices, which buttons show or refuse, and what they do. The state lives in
 * PBjianghuwar and is read at each call, so the answers follow the war that is being watched. Two
 * cases run through the code: the guide's first war, whose id is mapped to a real city before map
 * data is looked up, and the second season, where sides and joined cities come from PBjianghuplus.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask, askOnce } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId, Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import type { Label } from '../../../engine';
import { ALL_STEPS, registerListWar, type WarButton, type WarCost } from '../../../kits/wars/ListWar';
import type { GC_1522 } from '../../../proto';
import { PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { PBjianghuplus } from '../season/PBjianghuplus';
import { mapCity, PLOT_CITY } from './firstWar';
import { PBjianghuwar } from './PBjianghuwar';
import { AID_TOKENS, callCommonAid, pickAid, pickMachine } from './seasonHelp';
import { settleCity } from './settleCity';

/**
 * Keys for getConstNum, not amounts: one leads to the tokens that joining takes, the other to the
 * ingots paid when they are missing.
 */
const JOIN = { tokens: 3, yuanbao: 4 };
/** Seconds of waiting that an ingot saves. */
const WAIT_ROW = 77;
/** Row of table `s2jianghuconst`: ingots for a call to arms. */
const CALL_PRICE = 37;
const CITY_COLOR = '#70449b';

const isSeason2 = () => PBrole.getSaiJi() === 2;
const isFirstWar = () => PBjianghuwar.warCityId === PLOT_CITY;
/**
 * An owner of "0" is nobody, so it is ruled out first; two zeros must not count as a match.
 */
const isOwn = (armyId: string) => armyId !== '0' && armyId === PBrole.getSectID();
/** In the second season cities belong to powers. */
const defends = () => (isSeason2() ? PBjianghuplus.isOnMySide(PBjianghuwar.warCityId) : isOwn(PBjianghuwar.armyId));
const fightCities = () => (isSeason2() ? PBjianghuplus : PBjianghu).myFightCityIds;

function nameCity(label: Label): void {
  const cityId = mapCity(PBjianghuwar.warCityId);
  label.text = JiangHuHelp.getCityName(cityId);
  label.color = JiangHuHelp.getCityTypeColor(JiangHuHelp.getCityType(cityId));
}

/** Only the war over a sect's city has an end that is known before. */
function ends(): number {
  const { warCityId, warEndTime } = PBjianghuwar;
  // 0 means that no end is known. The order check takes the watched id, the sect check the mapped
  // one.
  return JiangHuHelp.isMenpaiCity(mapCity(warCityId)) && !PBjianghu.isCityOrderId(warCityId) ? warEndTime : 0;
}

function shows(button: WarButton): boolean {
  const { warCityId, queue } = PBjianghuwar;
  if (button === 'rank') return PBjianghu.isCityOrderId(warCityId);
  if (button === 'call') return PBsaiji2guanzhi.isShowHaozhao(mapCity(warCityId));
  if (button !== 'machines') return true;
  // Without lengths both counts are 0 and the machines stay hidden. They also need fighters on
  // both sides: 5 against 0 isn't enough.
  const { atkNum = 0, defNum = 0 } = queue.lengths ?? {};
  const isHere = use('PBbattle')?.isInBattle && fightCities().includes(warCityId);
  return isSeason2() && atkNum > 0 && defNum > 0 && Boolean(isHere);
}

/** The guide goes one way only; in the second season the strip of help opens all the same. */
function refuses(button: WarButton): string {
  // An empty string lets the press through. In the first war joining passes in both cases, help
  // only in the second season.
  const isFree = button === 'join' || (button === 'aid' && isSeason2());
  return isFirstWar() && !isFree ? Lang.v('jianghuwar', 'guidenoclick') : '';
}

function cost(button: WarButton): WarCost | null {
  // null means no price, and this comes first so that the guided war is free even for help and
  // joining.
  if (isFirstWar()) return null;
  if (button === 'aid') return { token: AttrId.YuanJunLing, count: JiangHuHelp.getConstNum(AID_TOKENS) };
  return button === 'join' ? { token: AttrId.JiangHuLing, count: JiangHuHelp.getConstNum(JOIN.tokens) } : null;
}

// ---- joining and help ----

/** The cities in which the player stands already, when he can stand in no other. */
function isTiedElsewhere(): boolean {
  const { fightMax, warCityId } = PBjianghuwar;
  const cities = fightCities();
  // Below the limit he may go anywhere, and a city he already fights in stays open at the limit.
  // With fightMax 2 and cities 5 and 8, a war over 8 gives false; one over 9 shows a notice with
  // both names and gives true.
  if (cities.length < fightMax || cities.includes(warCityId)) return false;
  const names = cities.map((id) => HtmlText.font(`【${JiangHuHelp.getCityName(id)}】`, CITY_COLOR)).join('');
  UIOpen.ConfirmYes?.(GameUtil.format(Lang.v('fight', 'upCityDes'), names));
  return true;
}

/** Ingots for the seconds that are left, and for missing tokens. */
function priceOfWaiting(hasTokens: boolean): number {
  const seconds = (ServerTime.changeTime(PBjianghuwar.goFightCD) - ServerTime.GetServerTime()) / 1000;
  // A value of 0 falls back to 1, so the division below can't run to infinity.
  const each = TableMng.v_n('s2jianghuconst', WAIT_ROW, 'args') || 1;
  // A started unit costs a whole ingot, and the wait costs at least one. With 95 seconds left and
  // 30 seconds to an ingot that is 4; if tokens are missing and cost 20, it is 24.
  return Math.max(1, Math.ceil(seconds / each)) + (hasTokens ? 0 : JiangHuHelp.getConstNum(JOIN.yuanbao));
}

function join(): void {
  // The hurdles come in this order: being tied to other cities ends it with a notice, a running
  // wait asks for ingots, and missing tokens ask on their own only when there is no wait. With a
  // wait their price is already in the first question, so he isn't asked twice.
  if (isTiedElsewhere()) return;
  const tokens = JiangHuHelp.getConstNum(JOIN.tokens);
  const hasTokens = isFirstWar() || PBrole.getJiangHuLing() >= tokens;
  // The side is worked out when he goes in, not when he is asked, so a change of owner during the
  // question still counts; true means that he attacks.
  const goIn = () => use('ListWarMng')?.gInst().inBattle(!defends());
  if (ServerTime.changeTime(PBjianghuwar.goFightCD) > ServerTime.GetServerTime()) {
    askOnce(
      Uncheck.GoFightCd,
      PBjianghuwar,
      GameUtil.format(Lang.v('fight', 'goFightCd'), priceOfWaiting(hasTokens)),
      goIn,
    );
  } else if (hasTokens) goIn();
  else {
    const price = JiangHuHelp.getConstNum(JOIN.yuanbao);
    askOnce(Uncheck.inBattle, PBjianghuwar, GameUtil.format(Lang.v('fight', 'inbattletip'), tokens, price), goIn);
  }
}

/** An officer calls his power to this war. */
function callToArms(): void {
  const question = GameUtil.format(Lang.v('saiji', 'yuanjun_tip9'), TableMng.v_n('s2jianghuconst', CALL_PRICE, 'args'));
  ask(PBjianghuwar, question, () => PBjianghuplus.reqOrder(PBjianghuwar.warCityId));
}

/** The defenders of the first war have something to say. */
function speech(defender: number) {
  // Outside the first war, or for a defender without a row, the result is null and nothing is
  // said.
  const row = isFirstWar() ? TableMng.getLine('ziyjq', defender) : undefined;
  return row ? { speaker: row.v_n('maopao'), text: row.v_s('mingc') } : null;
}

registerListWar<GC_1522>({
  order: 1,
  queue: PBjianghuwar.queue,
  steps: ALL_STEPS,
  change: 'runOut',
  system: () => (isSeason2() ? SysId.JIANGHU_MENPAIZHAN2 : SysId.JIANGHU_MENPAIZHAN),
  // -1 is what the store holds at the start and after clearCityWarInfo, when no war is watched.
  place: () => (PBjianghuwar.warCityId === -1 ? null : PBjianghuwar.warCityId),
  // Asks again for the war already watched; the store takes such an answer as a refresh, not as a
  // new war.
  ask: () => PBjianghuwar.reqWar(PBjianghuwar.warCityId),
  // The plot city is looked up as city 1 here.
  map: () => TableMng.v_n('lingdi', mapCity(PBjianghuwar.warCityId), 'zhanc'),
  name: nameCity,
  ends,
  flag(image, letter, { flag, sectName }) {
    // A flag of 0 or none falls back to row 1, so there is a row to read the picture from.
    image.skin = `res/faction/${TableMng.v_s('qizhi', flag || 1, 'tupianmm')}.png`;
    letter.text = PBjianghu.getSectNameMin(sectName);
  },
  bar: {
    buttons: ['aid', 'machines', 'solo', 'queues', 'rank', 'call', 'close', 'join', 'leave'],
    shows,
    cost,
    joinsFrom: () => PBjianghuwar.goFightCD,
    defends,
    refuses,
    press: {
      join,
      aid: (button, holder) => (isSeason2() ? pickAid(button, holder) : callCommonAid()),
      machines: pickMachine,
      call: callToArms,
      rank: () => PBjianghuwar.reqWarOrderRank(PBjianghuwar.warCityId),
    },
  },
  // defends rests on warCityId or armyId, which clear resets, so the side has to be worked out
  // before that.
  settle: (result) => settleCity(result, defends()),
  invites: isFirstWar,
  speech,
  clear: () => PBjianghuwar.clearCityWarInfo(),
});
