/*
 * Draws the reinforcement's level, attributes, skills and the price of the next level, and sends
 * the request to raise it. `init` builds the scene once, and `enterInit` redraws all of it from
 * the role's level, on entering and after certain messages. The figures come from `YJPlusHelp`;
 * this page keeps no state but its scene.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { PeiyangPage } from '../../../kits/PeiyangPage';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PAPER_Y, YJPlusAttrUI, YJPlusUnit1UI, YuanJunPlusUI } from './cultivation.ui';
import { skillName, skillPicture } from './showSkill';
import { type TroopSkill, YJPlusHelp } from './YJPlusHelp';
import { YJPlusYLTip } from './YJPlusYLTip';

const RULES = 125;
const RAISED = 2717;
const BAG = 1204;
const MONEY = 1002;
const SOON = '#a62e24';
const COST = { w: 112, spaceX: 90, center: true } as const;
const COUNT = { fontSize: 26, color: '#2b3538', enoughColor: '#27693c', noEnoughColor: '#a62e24', stroke: 0 } as const;

interface AttributeRow {
  readonly name: string;
  readonly now: string;
  /** Missing at the highest level. */
  readonly next?: string;
}

class YJPlusAttr extends YJPlusAttrUI {
  refreshData({ name, now, next }: AttributeRow): void {
    this.lb_name.text = name;
    this.lb_now.text = now;
    this.lb_next.text = next ?? '';
    this.img_arrow.visible = next !== undefined;
  }
}

/** Of one decimal place, cut and not rounded. */
const percent = (value: number) => `+${Math.floor(value * 10) / 10}%`;

/**
 * Sets each attribute at this level beside its value one level on, in the order given by the
 * `attrdefine` table. At the highest level `next` is left out altogether, which is what hides the
 * arrow in `YJPlusAttr`.
 */
function attributeRows(level: number): AttributeRow[] {
  const isMax = YJPlusHelp.isMax();
  const next = YJPlusHelp.attributesAt(level + 1).getDictData();
  const order = (type: number) => TableMng.v_n('attrdefine', type, 'zhandoupaix');
  const rows = YJPlusHelp.attributesAt(level)
    .getListData()
    .sort((a, b) => order(a.attrType) - order(b.attrType))
    .map((item) => ({
      name: `${Lang.v('yjplus', 'quanti')}${item.getName()}:`,
      now: `+${item.valueShow()}`,
      ...(!isMax && { next: `+${next.get(item.attrType)?.valueShow() ?? 0}` }),
    }));
  // The bonus is a plain sum of percentages and no attribute, so it gets its own row at the end.
  // As it is cut, 12.37 shows as +12.3%.
  const bonus = {
    name: `${Lang.v('yjplus', 'lb_yjparm')}:`,
    now: percent(YJPlusHelp.bonusAt(level)),
    ...(!isMax && { next: percent(YJPlusHelp.bonusAt(level + 1)) }),
  };
  return [...rows, bonus];
}

/** The reinforcement, a page of the cultivation hub. */
export class YuanJunPlus implements PeiyangPage {
  readonly paperY = PAPER_Y;
  scene: YuanJunPlusUI | null = null;

  init(): void {
    this.scene = new YuanJunPlusUI();
    const { btn_stron, btn_yulan, btn_tip } = this.scene;
    UIHelp.AddClick(btn_stron, this, () => PBsaiji.reqYJStron(), [], true);
    UIHelp.AddClick(btn_yulan, this, YJPlusYLTip.create, [], true);
    tellRules(btn_tip, RULES);
  }

  enterInit(): void {
    const ui = this.scene;
    // Messages may arrive before `init` or after `dispose`, when there is nothing to draw on.
    if (!ui) return;
    const level = PBrole.getYuanJunLv();
    const isMax = YJPlusHelp.isMax();
    ui.lb_level.text = GameUtil.format(Lang.v('yjplus', 'level'), level);
    UIHelp.fillList(ui.lst_attributes, YJPlusAttr, attributeRows(level));
    this.showTroops(ui);
    this.showNext(ui, level);
    // The highest level has no following row to read, hence 0, which any role level satisfies.
    const needed = isMax ? 0 : TableMng.v_n('yuanjunpy', level + 1, 'level');
    const isGrown = PBrole.getLV() >= needed;
    // Two obstacles look different: a role level that is too low hides the button and `lb_optx`
    // names the level needed, while a missing price leaves it visible but grey and dead.
    const canRise = !isMax && isGrown && YJPlusHelp.canPay(level + 1);
    ui.btn_stron.visible = !isMax && isGrown;
    ui.btn_stron.gray = !canRise;
    ui.btn_stron.mouseEnabled = canRise;
    ui.btn_stron.label = Lang.v('yjplus', 'lb_stron');
    ui.img_red.visible = canRise;
    ui.lb_optx.text = isMax
      ? Lang.v('saiji', 'tip4')
      : isGrown
        ? ''
        : GameUtil.format(Lang.v('yjplus', 'lb_open'), needed);
    GoodsItemMng.createXiaohaoItems(ui.sp_costs, isMax ? '' : YJPlusHelp.costAt(level + 1).join(','), COST, COUNT);
  }

  onEnter(): void {
    this.enterInit();
  }

  onExit(): void {}

  /**
   * Whether the next level can be paid for depends on what the player owns, so changes of `BAG`
   * and `MONEY` redraw the page as well as a raised level.
   */
  netResponse(cmd: number): void {
    if ([LOGIN, RAISED, BAG, MONEY].includes(cmd)) this.enterInit();
  }

  dispose(): void {
    this.scene = null;
  }

  private showTroops({ box_troops }: YuanJunPlusUI): void {
    // Every redraw builds the troops anew; without clearing, they would lie on top of the old
    // ones.
    box_troops.destroyChildren();
    for (const [index, skill] of YJPlusHelp.slots().entries()) {
      const troop = box_troops.addChild(new YJPlusUnit1UI());
      showTroop(troop.pos(index * troop.width, 0), skill);
    }
  }

  /** Which skill comes next, and how far it is. */
  private showNext({ lb_next }: YuanJunPlusUI, level: number): void {
    // At level 7 with the next skill at 10, the text says 3; 0 means no later level brings one,
    // and the line is hidden.
    const at = YJPlusHelp.showStronLv(level);
    lb_next.visible = at > 0;
    if (at === 0) return;
    const distance = GameUtil.format(Lang.v('yjplus', 'yjstronlv'), HtmlText.font(at - level, SOON));
    lb_next.html = `${distance}　${skillName(TableMng.v_n('yuanjunpy', at, 'jihuogn'))}`;
  }
}

function showTroop(ui: YJPlusUnit1UI, { id, isActive }: TroopSkill): void {
  ui.img_icon.skin = skillPicture(id);
  ui.img_icon.gray = !isActive;
  ui.img_lock.visible = !isActive;
  ui.lb_name.text = skillName(id);
  // Of an active skill's description just the part behind the last full-width comma is shown.
  // `split` returns at least one part, so `at(-1)` is never undefined.
  ui.lb_state.text = isActive
    ? TableMng.v_s('yuanjunms', id, 'miaoshu').split('，').at(-1)!
    : GameUtil.format(Lang.v('saiji', 'yuanjun_tip2'), YJPlusHelp.getYJLV(id));
  UIHelp.AddClick(ui.btn_ok, ui, YJPlusYLTip.create, [], true);
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    YuanJunPlus: typeof YuanJunPlus;
  }
}
// Registers the class, not a page: whoever fetches it creates the instance and has to call `init`
// before the page can draw.
provide('YuanJunPlus', YuanJunPlus);
