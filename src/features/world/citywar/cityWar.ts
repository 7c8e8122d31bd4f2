import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId, SysId, Uncheck } from '../../../defs/GameEnum';
import type { Label } from '../../../engine';
import type { GC_1522 } from '../../../proto';
import { ALL_STEPS, registerListWar, type WarButton, type WarCost } from '../../../ui/wars/ListWar';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { PLOT_CITY } from './firstWar';
import { JiangHuWarSettle } from './JiangHuWarSettle';
import { PBjianghuwar } from './PBjianghuwar';

const SEASON_SYSTEM = 10220;
const JOIN = { tokens: 3, yuanbao: 4 };
const AID = { tokens: 5, yuanbao: 6 };
/** Seconds of waiting that an ingot saves. */
const WAIT_ROW = 77;
const YES = 1;
const CITY_COLOR = '#70449b';

const isFirstWar = () => PBjianghuwar.warCityId === PLOT_CITY;
const isOwn = (armyId: string) => armyId !== '0' && armyId === PBrole.getSectID();
const defends = () => isOwn(PBjianghuwar.armyId);

function nameCity(label: Label): void {
  const { warCityId } = PBjianghuwar;
  label.text = JiangHuHelp.getCityName(warCityId);
  label.color = JiangHuHelp.getCityTypeColor(JiangHuHelp.getCityType(warCityId));
}

/** Only the war over a sect's city has an end that is known before. */
function ends(): number {
  const { warCityId, warEndTime } = PBjianghuwar;
  return JiangHuHelp.isMenpaiCity(warCityId) && !PBjianghu.isCityOrderId(warCityId) ? warEndTime : 0;
}

function shows(button: WarButton): boolean {
  if (button === 'rank') return PBjianghu.isCityOrderId(PBjianghuwar.warCityId);
  return true;
}

function cost(button: WarButton): WarCost | null {
  return button === 'join' ? { token: AttrId.JiangHuLing, count: JiangHuHelp.getConstNum(JOIN.tokens) } : null;
}

// ---- joining and help ----

function ask(key: Uncheck, question: string, agreed: () => void): void {
  UIOpen.ConfirmCheckShow?.(key, question, PBjianghuwar, (answer) => {
    if (answer === YES) agreed();
  });
}

/** The cities in which the player stands already, when he can stand in no other. */
function isTiedElsewhere(): boolean {
  const { fightMax, warCityId } = PBjianghuwar;
  const cities = PBjianghu.myFightCityIds;
  if (cities.length < fightMax || cities.includes(warCityId)) return false;
  const names = cities.map((id) => HtmlText.font(`【${JiangHuHelp.getCityName(id)}】`, CITY_COLOR)).join('');
  UIOpen.ConfirmYes?.(GameUtil.format(Lang.v('fight', 'upCityDes'), names));
  return true;
}

/** Ingots for the seconds that are left, and for missing tokens. */
function priceOfWaiting(hasTokens: boolean): number {
  const seconds = (ServerTime.changeTime(PBjianghuwar.goFightCD) - ServerTime.GetServerTime()) / 1000;
  const each = TableMng.v_n('s2jianghuconst', WAIT_ROW, 'args') || 1;
  return Math.max(1, Math.ceil(seconds / each)) + (hasTokens ? 0 : JiangHuHelp.getConstNum(JOIN.yuanbao));
}

function join(): void {
  if (isTiedElsewhere()) return;
  const tokens = JiangHuHelp.getConstNum(JOIN.tokens);
  const hasTokens = PBrole.getJiangHuLing() >= tokens;
  const goIn = () => use('ListWarMng')?.gInst().inBattle(!defends());
  if (ServerTime.changeTime(PBjianghuwar.goFightCD) > ServerTime.GetServerTime()) {
    ask(Uncheck.GoFightCd, GameUtil.format(Lang.v('fight', 'goFightCd'), priceOfWaiting(hasTokens)), goIn);
  } else if (hasTokens) goIn();
  else {
    const price = JiangHuHelp.getConstNum(JOIN.yuanbao);
    ask(Uncheck.inBattle, GameUtil.format(Lang.v('fight', 'inbattletip'), tokens, price), goIn);
  }
}

function callAid(): void {
  const tokens = JiangHuHelp.getConstNum(AID.tokens);
  const call = () => use('ListWarMng')?.gInst().onAid();
  if (PBrole.getYuanJunLing() >= tokens) call();
  else ask(Uncheck.aid, GameUtil.format(Lang.v('fight', 'aidtip'), tokens, JiangHuHelp.getConstNum(AID.yuanbao)), call);
}

registerListWar<GC_1522>({
  order: 1,
  queue: PBjianghuwar.queue,
  steps: ALL_STEPS,
  change: 'runOut',
  head: 'sides',
  system: () => (PBrole.getSaiJi() === 2 ? SEASON_SYSTEM : SysId.JIANGHU_MENPAIZHAN),
  place: () => (PBjianghuwar.warCityId === -1 ? null : PBjianghuwar.warCityId),
  map: () => TableMng.v_n('lingdi', PBjianghuwar.warCityId, 'zhanc'),
  name: nameCity,
  ends,
  flag(image, letter, { flag, sectName }) {
    image.skin = `res/faction/${TableMng.v_s('qizhi', flag || 1, 'tupianmm')}.png`;
    letter.text = PBjianghu.getSectNameMin(sectName);
  },
  bar: {
    buttons: ['aid', 'solo', 'queues', 'rank', 'close', 'join', 'leave'],
    shows,
    cost,
    joinsFrom: () => PBjianghuwar.goFightCD,
    defends,
    refuses: (button) => (isFirstWar() && button !== 'join' ? Lang.v('jianghuwar', 'guidenoclick') : ''),
    press: { join, aid: callAid, rank: () => PBjianghuwar.reqWarOrderRank(PBjianghuwar.warCityId) },
  },
  settle: (result) => JiangHuWarSettle.create(result),
  invites: isFirstWar,
  clear: () => PBjianghuwar.clearCityWarInfo(),
});
