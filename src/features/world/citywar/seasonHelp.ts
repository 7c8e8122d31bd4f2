/*
 * Offers the help that a season's war allows, reinforcements and siege machines, as two pick lists
 * and sends off what is picked. The pickers receive functions instead of finished lists, so a list
 * is built from the tables, `PBrole` and `PBjianghuwar` as they stand when it is asked for. Paying
 * for reinforcements runs through callbacks: owned tokens are compared with the cost, ingots are
 * offered for a shortfall, and `ListWarMng` is called at the end of that chain. Counts and waiting
 * times are read here, not changed.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { askOnce } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { sayOf } from '../../../core/text/sayOf';
import { textsOf } from '../../../core/text/textsOf';
import { Uncheck } from '../../../defs/GameEnum';
import type { Node } from '../../../engine';
import { type WarChoice, WarPicker } from '../../../kits/wars/WarPicker';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { mapCity } from './firstWar';
import { PBjianghuwar } from './PBjianghuwar';

/**
 * The kind that needs no unlocking and has no daily limit here.
 */
const COMMON = 0;
/** Row of table `jianghuconst`: tokens for common help. */
export const AID_TOKENS = 5;
const AID_YUANBAO = 6;

const text = textsOf('saiji');
const fly = sayOf('saiji');

/** Second season: which help is called, and with which machines the walls are stormed. */
export const pickAid = (button: Node, holder: Node) => WarPicker.open(holder, button, aidChoices);
export const pickMachine = (button: Node, holder: Node) => WarPicker.open(holder, button, machineChoices);

// ---- reinforcements ----

/** How many of a kind come each day at a level; nothing while it isn't unlocked. */
function limitAt(level: number, kind: number): number | null {
  const entries = level > 0 ? TableMng.v_s('yuanjunpy', level, 'bingzhongsl').split(',') : [];
  // An entry reads "kind_x_count", and the middle part isn't used: for "1_9_3,2_9_4" kind 2 gives
  // 4. A count of 0 is still an unlocked kind; null alone means locked.
  const entry = entries.map((text) => text.split('_').map(Number)).find(([id]) => id === kind);
  return entry?.[2] ?? null;
}

/**
 * Takes the first level in table order whose list names the kind, and 0 when no level does.
 */
function unlockedAt(kind: number): number {
  return Number(TableMng.getTB('yuanjunpy').aIds.find((level) => limitAt(Number(level), kind) !== null) ?? 0);
}

function aidChoices(): WarChoice[] {
  const rows = TableMng.getTB('yuanjunsz');
  return rows.aIds.map((id) => {
    const kind = Number(id);
    const icon = `res/saiji2/yuanjun/${rows.v_s(id, 'tubiao')}.png`;
    const name = rows.v_s(id, 'mingcheng');
    const tokens = rows.v_n(id, 'xiaohao');
    const price = text('aid_price', tokens);
    if (kind === COMMON) return { icon, name, price, note: text('yuanjun_tip6'), press: callCommonAid };
    const isGray = isBarred(kind);
    const barred = () => fly('yuanjun_tip3');
    const limit = limitAt(PBrole.getYuanJunLv(), kind);
    if (limit === null) {
      const note = text('yuanjun_tip2', unlockedAt(kind));
      // A locked kind is grey either way; when the city's rule bars it as well, that reason is the
      // one told.
      return { icon, name, note, isGray: true, press: isGray ? barred : () => fly('yuanjun_tip4') };
    }
    // Without a record the full daily limit is left and nothing is free. A `lastCnt` of 0 stays 0,
    // since defaults replace undefined only.
    const { lastCnt = limit, lastFreeCnt: free = 0 } = PBjianghuwar.yuanjunList.find(({ type }) => type === kind) ?? {};
    const press = isGray ? barred : () => callAid(kind, tokens, lastCnt, free);
    const cost = free > 0 ? `${text('yuanjun_tip1')}×${free}` : price;
    return { icon, name, price: cost, note: text('yuanjun_tip7') + lastCnt, isGray, press };
  });
}

/** Some kinds only fight for cities that powers want. */
const isBarred = (kind: number) =>
  TableMng.v_n('yuanjunsz', kind, 'yuanblxxs') === 1 && !JiangHuHelp.getCityTypeWar(mapCity(PBjianghuwar.warCityId));

/**
 * What is left is checked before payment, so nobody is asked for ingots when no help can come. A
 * free call goes on with a cost of 0.
 */
function callAid(kind: number, tokens: number, left: number, free: number): void {
  if (left <= 0) fly('yuanjun_tip8');
  else payTokens(free > 0 ? 0 : tokens, () => use('ListWarMng')?.gInst().onAid(kind));
}

/** Help that every war knows. */
export function callCommonAid(): void {
  const call = () => use('ListWarMng')?.gInst().onAid();
  const [tokens, price] = [JiangHuHelp.getConstNum(AID_TOKENS), JiangHuHelp.getConstNum(AID_YUANBAO)];
  if (PBrole.getYuanJunLing() >= tokens) call();
  else offer(tokens, price, call);
}

/** Missing tokens are paid in ingots, when the player agrees. */
function payTokens(tokens: number, call: () => void): void {
  const missing = tokens - PBrole.getYuanJunLing();
  if (missing <= 0) {
    call();
    return;
  }
  // With 5 tokens needed and 3 owned, 2 are missing, and the price is twice the constant.
  offer(missing, missing * JiangHuHelp.getConstNum(AID_YUANBAO), call);
}

/** Ingots in place of tokens. */
function offer(tokens: number, price: number, call: () => void): void {
  const question = GameUtil.format(Lang.v('fight', 'aidtip'), tokens, price);
  askOnce(Uncheck.aid, PBjianghuwar, question, () => call());
}

// ---- machines ----

function machineChoices(): WarChoice[] {
  const rows = TableMng.getTB('s2_machine');
  return rows.aIds.map((id) => {
    const type = Number(id);
    const { num = 0, cd = 0 } = PBjianghuwar.qixieList.find((one) => one.type === type) ?? {};
    const level = rows.v_n(id, 'openLv');
    const isOpen = PBrole.getMyPowerLv() >= level;
    return {
      icon: `res/saiji2/machine/${rows.v_s(id, 'icon')}.png`,
      name: rows.v_s(id, 'name'),
      note: isOpen ? `×${num}` : text('guanzhi_tip14', level),
      isGray: !isOpen,
      rests: cd,
      press: () => {
        // Locked and used-up machines both lead to the window; its second argument tells whether
        // the machine is locked.
        if (isOpen && num > 0) use('ListWarMng')?.gInst().useMachine(type);
        else UIOpen.SaijiMachine2Show?.(type, !isOpen);
      },
    };
  });
}
