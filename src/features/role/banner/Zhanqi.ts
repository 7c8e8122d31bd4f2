/*
 * Shows the stars of the war banner and lets the player buy the next one. `init` builds the scene,
 * `enterInit` asks the server for the star count, and `updateInfo` redraws everything from
 * `PBzhanqi` and the table whenever an answer matters. A raise runs from the button through `rise`
 * to the server; the page changes nothing itself and waits for the reply, so the store has to hold
 * the new count by the time `netResponse` runs.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { PeiyangPage } from '../../../kits/PeiyangPage';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { PBzhanqi } from './PBzhanqi';
import { PAPER_Y, ZhanqiItemUI, ZhanqiUI } from './Zhanqi.ui';

const INFO = 1361;
const RAISED = 1362;
/**
 * Redraws the page too, since the colour of the cost depends on what the player owns.
 */
const MONEY = 1002;
/** Where the role's power shows while the hub is open. */
const POWER_Y = 250;
const LIT = '#2b3538';
const UNLIT = '#787878';
const LACK = '#a62e24';
const STAR = 'res/common/element/vq_pinzhistar_';

interface Star {
  readonly star: number;
  readonly isLit: boolean;
}

class ZhanqiItem extends ZhanqiItemUI {
  refreshData({ star, isLit }: Star): void {
    const text = TableMng.v_s('zhanqi', star, 'xians');
    this.img_star.skin = `${STAR}${isLit ? '01' : '00'}.png`;
    this.lb_des.color = isLit ? LIT : UNLIT;
    // A colour inside the text would win over the label's, so an unlit star has it replaced in the
    // text itself.
    this.lb_des.html = isLit ? text : HtmlColorHelp.replaceHtmlColor(text, UNLIT);
  }
}

/** The war banner, a page of the cultivation hub. */
export class Zhanqi implements PeiyangPage {
  readonly paperY = PAPER_Y;
  scene: ZhanqiUI | null = null;
  /**
   * Price of the next star, left by `updateInfo` for `rise`.
   */
  private _yuanbao = 0;

  init(): void {
    this.scene = new ZhanqiUI();
    UIHelp.AddClick(this.scene.btn_up, this, this.rise, [], true);
  }

  enterInit(): void {
    PBrole.showPowerOffY = POWER_Y;
    PBzhanqi.reqInfo();
  }

  onEnter(): void {
    // Draws what the store already knows; the answer to `enterInit` may come later.
    this.updateInfo();
  }

  onExit(): void {}

  netResponse(cmd: number): void {
    if (cmd === INFO || cmd === RAISED || cmd === MONEY) this.updateInfo();
    if (cmd !== RAISED) return;
    // A star without words of its own gets the common ones.
    const words = TableMng.v_s('zhanqi', PBzhanqi.zhanqiLevel ?? 0, 'tis') || Lang.v('common', 'shengxSuc');
    say(words);
  }

  dispose(): void {
    // Answers that come after this find no scene, and `updateInfo` returns at once.
    this.scene = null;
  }

  private updateInfo(): void {
    const { scene } = this;
    if (!scene) return;
    const level = PBzhanqi.zhanqiLevel;
    // Hidden first, so that none of them shows while the level is unknown.
    for (const part of [scene.hbox_cost, scene.btn_up, scene.img_full]) part.visible = false;
    if (level === null) return;
    // Row ids are star numbers: at level 3 the rows 1 to 3 are lit.
    const stars = TableMng.getTB('zhanqi').aIds.map((id): Star => ({ star: Number(id), isLit: Number(id) <= level }));
    // Compares a level with a count of rows, so the ids have to run from 1 without gaps.
    const isFull = level >= stars.length;
    UIHelp.fillList(scene.list_item, ZhanqiItem, stars);
    scene.lbl_star.text = `${level}/${stars.length}`;
    scene.img_full.visible = isFull;
    scene.hbox_cost.visible = scene.btn_up.visible = !isFull;
    // Past the last star there is no row `level + 1` to take a price from.
    if (isFull) return;
    const cost = ItemCreateHelp.createItemByString(TableMng.v_s('zhanqi', level + 1, 'xiaohao'));
    this._yuanbao = cost.num;
    scene.img_cost.skin = `res/common/resicon/${cost.type}.png`;
    scene.lbl_cost.text = String(cost.num);
    // Owning exactly the price is enough.
    scene.lbl_cost.color = PBrole.getYB() >= cost.num ? LIT : LACK;
  }

  private rise(): void {
    // When the gold falls short nothing is sent.
    if (TipHelp.goldEnoughOrPopPay(this._yuanbao)) PBzhanqi.reqUp();
  }
}

/**
 * Tells only the compiler about the name; `provide` below registers the class when the module
 * loads.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    /** The war banner. */
    Zhanqi: typeof Zhanqi;
  }
}
provide('Zhanqi', Zhanqi);
