/*
 * Lists the tools that call helpers to the field and uses them. A tap on a row's button stores its
 * index in QlfgameHelp, redraws the list through choose, and then either uses an owned tool or
 * asks whether to pay for one. When the server answers with 1453, the helper's name rises from the
 * row of that tool.
 */
import { askOnce } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { StageLayers } from '../../../core/host/StageLayers';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId, Uncheck } from '../../../defs/GameEnum';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { idsOf, rows } from '../../../ui/widgets/rows';
import { PBqlfgame } from './PBqlfgame';
import { BatLightToolsUI, BatLightToolsUnitUI } from './panels.ui';
import { QlfgameHelp } from './QlfgameHelp';

const RISES = { by: 82, time: 333 };
const PICTURES = 'res/sgame/battlelight/';

/** What can be called to the field. */
export class BatLightTools extends view(BatLightToolsUI) {
  override uihideIgnore = true;

  override init(): void {
    super.init();
    this.hear(1453, ({ itemId }) => this.showTips(itemId));
    this.shows(() => this.refList());
  }

  private refList(): void {
    // Every row gets the same way back to the list, because a new choice changes the picture of
    // two rows: the one left and the one taken.
    const tools = idsOf(rows('qlf_prop')).map((id) => ({ id, choose: () => this.refList() }));
    UIHelp.fillList(this.ui.list, BatLightToolsUnit, tools);
  }

  /** Who has come rises from the tool that was used. */
  private showTips(tool: number): void {
    const index = idsOf(rows('qlf_prop')).indexOf(tool);
    const cell = this.ui.list.getCell(index);
    // The used tool may have no cell at the moment, or no row in the table; then nothing rises.
    if (!cell) return;
    const label = UIHelp.createNewHDE({
      color: '#ffffff',
      fontSize: 30,
      bold: true,
      stroke: 4,
      strokeColor: '#1b2326',
    });
    label.html = QlfgameHelp.getNameAddCnt(QlfgameHelp.getNpcInfo(tool, PBqlfgame.getMyCamp()), 2);
    // The label lives in the tip layer and not in the list, so the point in the middle of the cell
    // is turned into stage coordinates first.
    const { x, y } = cell.localToGlobal({ x: cell.width / 2, y: 60 });
    // The text is centred by its measured width, so this must come after the html is set.
    StageLayers.tipLayer.addChild(label).pos(x - label.contentWidth / 2, y);
    // Rises by 82 and then fades, 333 milliseconds each; the label destroys itself at the end,
    // since nobody else holds it.
    tweens.to(label, { y: y - RISES.by }, RISES.time, null, () =>
      tweens.to(label, { alpha: 0 }, RISES.time, null, () => label.destroy()),
    );
  }
}

interface Row {
  readonly id: number;
  /** Another tool is chosen now. */
  choose(): void;
}

/**
 * A row of the list. It may be filled again with another tool, so the click handler is bound once
 * in the constructor and reads the row of the moment.
 */
class BatLightToolsUnit extends BatLightToolsUnitUI {
  private row: Row | null = null;
  private index = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_use, this, this.use, []);
  }

  refreshData(row: Row, index: number): void {
    this.row = row;
    this.index = index;
    // The choice lives in QlfgameHelp and not in the row, so it outlasts both a refill of the list
    // and the closing of the window.
    const isChosen = index === QlfgameHelp.selToolIndex;
    const price = ItemCreateHelp.createItemByString(TableMng.v_s('qlf_prop', row.id, 'cost'));
    const owned = CommonHelp.getItemOrPropNum(AttrId.Tool, row.id);
    this.img_ground.skin = `${PICTURES}jzqlf${isChosen ? 23 : 22}.png`;
    GoodsItem.of(this.sp_item).UpdateByItem(ItemCreateHelp.createItem(AttrId.Tool, row.id, owned));
    this.lb_npc.html = this.called;
    this.lb_own.visible = owned > 0;
    // The price shows only when the player owns none; otherwise the number he owns stands in its
    // place.
    this.img_cost.visible = this.lb_cost.visible = owned <= 0;
    this.img_cost.skin = CommonHelp.getAttrDefineSmallIcon(price.type);
    this.lb_cost.text = String(price.num);
  }

  private get called(): string {
    return QlfgameHelp.getNameAddCnt(QlfgameHelp.getNpcInfo(this.row?.id ?? 0, PBqlfgame.getMyCamp()));
  }

  private use(): void {
    const { row } = this;
    if (!row) return;
    // Must be set before choose, because the redraw compares each index with it.
    QlfgameHelp.selToolIndex = this.index;
    row.choose();
    // After the end a tap still moves the choice, but nothing is used or bought.
    if (QlfgameHelp.gameOver) return;
    // Counts anew at the tap, as the number may have changed since the row was filled.
    if (CommonHelp.getItemOrPropNum(AttrId.Tool, row.id) > 0) {
      PBqlfgame.useToolsCall(row.id);
      return;
    }
    const { num } = ItemCreateHelp.createItemByString(TableMng.v_s('qlf_prop', row.id, 'cost'));
    const question = GameUtil.format(Lang.v('qlfgame', 'expendgold'), num, this.called);
    // The same request serves for an owned and for a bought tool; here it only waits for the
    // answer to the question.
    askOnce(Uncheck.BATLIGHT_BUY, this, question, () => PBqlfgame.useToolsCall(row.id));
  }
}
