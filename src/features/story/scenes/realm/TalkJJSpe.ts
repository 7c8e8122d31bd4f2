/*
 * Fills the dialogue's paper with what a task asks for and decides what its button does. A gengu
 * task shows the role's attributes beside the needed ones, a tupo task shows items, and both read
 * them from `limit1` of the task in JingJieTaskHelp.told. A touch closes the dialogue first; then
 * the task is either reported as finished or, for picai, the chopping scene opens and reports it
 * after the stroke.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { JingJieTalkType } from './JingJieHelp';
import { JingJiePiChai } from './JingJiePiChai';
import type { JingJieTalkInfo } from './JingJieTalkInfo';
import { JingJieTaskHelp } from './JingJieTaskHelp';
import type { TalkJJUI } from './TalkJJ.ui';
import { TalkJJGGUI, TalkJJTPUI } from './TalkJJSpe.ui';

const ENOUGH = '#0b8940';
const LACKING = '#ce5344';
const ITEMS = { w: 132, spaceX: 18, center: true };
/**
 * For these types the touch itself reports the task. The type picai is not among them, because
 * JingJiePiChai does so when the log is split.
 */
const FINISHED_AT_ONCE: readonly JingJieTalkType[] = [
  JingJieTalkType.gengu,
  JingJieTalkType.batboss,
  JingJieTalkType.tupo,
];

/** What a task asks for, in the place of a line of dialogue. */
export class TalkJJSpe {
  static buildSpe(ui: TalkJJUI, line: JingJieTalkInfo, close: () => void): void {
    const { spr_other, spr_othercnt, btn_spe } = ui;
    const { talkType } = line;
    spr_other.visible = true;
    // A line without a task has no button.
    const task = talkType as Exclude<JingJieTalkType, JingJieTalkType.none | JingJieTalkType.duihua>;
    // The label is found by the number of the type, so a new type also needs its own `btntype`
    // text in the language table.
    btn_spe.label = Lang.v('jingjie', `btntype${task}`);
    if (talkType === JingJieTalkType.gengu) spr_othercnt.addChild(strengthPanel(line.content));
    if (talkType === JingJieTalkType.tupo) spr_othercnt.addChild(pricePanel(line.content));
    const act = () => {
      close();
      TalkJJSpe.speTalkEnd(talkType);
    };
    UIHelp.AddClick(btn_spe, TalkJJSpe, act, [], true);
  }

  /** The button was touched. */
  static speTalkEnd(type: JingJieTalkType): void {
    if (type === JingJieTalkType.picai) JingJiePiChai.create();
    else if (FINISHED_AT_ONCE.includes(type)) JingJieTaskHelp.toFinish();
  }
}

const getLimit = (): string => TableMng.v_s('jingjrenwu', JingJieTaskHelp.told, 'limit1');

/** The role's attributes beside what is needed: "attribute_value,attribute_value". */
function strengthPanel(content: string): TalkJJGGUI {
  // Takes the part of the limit before the first ";" and checks each need in it. With "202_500" an
  // own value of 600 is enough and turns green, while 499 is lacking and turns red; exactly 500 is
  // enough. Without a role each own value counts as 0.
  const role = XiakeHelp.getRole();
  const [needs = ''] = getLimit().split(';');
  const checks = needs.split(',').map((need) => {
    const [attribute = 0, value = 0] = need.split('_').map(Number);
    const own = role ? XiakeHelp.getGenAttr(role, attribute) : 0;
    return { own, isEnough: own >= value };
  });
  // The count is a single yes or no for all needs together: one lacking attribute makes it 0/1.
  const isReady = checks.every(({ isEnough }) => isEnough);
  const count = GameUtil.format('{0}/1', HtmlText.font(isReady ? '1' : '0', isReady ? ENOUGH : LACKING));
  const values = checks.map(({ own, isEnough }) => HtmlText.font(String(own), isEnough ? ENOUGH : LACKING));
  const panel = new TalkJJGGUI();
  // The values fill the places {0}, {1} and so on in the order of the needs, so the text and the
  // limit must list the attributes alike. A "|" in the text starts a new line.
  panel.lb_des1.html = `${GameUtil.format(content.replaceAll('|', '<br />'), ...values)} ${count}`;
  return panel;
}

/**
 * Here the whole limit is the list of items, unlike the attribute pairs of strengthPanel.
 */
function pricePanel(content: string): TalkJJTPUI {
  const panel = new TalkJJTPUI();
  panel.lb_des1.html = content;
  GoodsItemMng.CreateAndUpdate(panel.spr_item, getLimit(), ITEMS);
  return panel;
}
