/*
 * Shows the collection window: tabs for heroes, weapons and manuals, cards grouped by quality, and
 * a bar for the xiayi level. Choosing a tab stores its type and requests its list; a 1221 message
 * for that type then rebuilds all groups. Between rebuilds `refresh` redraws the cards that
 * already stand, through the `cards` array that `addGroup` fills. That array and the children of
 * `box_groups` describe the same cells and have to be replaced together.
 */
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { PBtujian, TujianType } from '../../../state/heroes/PBtujian';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { BtnTextType, SecondBtnBar } from '../../../ui/widgets/SecondBtnBar';
import { GenXiayiUp } from '../heroes/GenXiayiUp';
import { groupsOf, type Piece } from './catalogue';
import { TujianItem } from './TujianItem';
import { CARD, TujianGroupUI, TujianSysUI } from './TujianSys.ui';

const BAR_WIDTH = 346;
const TABS_Y = 290;
const PICTURES = 'res/tujian/';
/**
 * The number in a picture's name stops here: quality 3 gives `_02`, while 7 and 8 both give `_06`.
 */
const BEST_PICTURE = 6;
const TYPES: Readonly<Record<number, TujianType>> = {
  [SysId.GEN_TUJIAN]: TujianType.heroes,
  [SysId.SHENB_TUJIAN]: TujianType.weapons,
  [SysId.GONGFA_TUJIAN]: TujianType.manuals,
};

/** The pictures count from the lowest quality. */
const pictureOf = (name: string, quality: number): string =>
  `${PICTURES}tj_${name}_0${Math.min(quality - 1, BEST_PICTURE)}.png`;

/** All heroes, divine weapons and manuals, and which of them the player has ever had. */
export class TujianSys extends UILayer<TujianSysUI> {
  private type = TujianType.heroes;
  private bar: SecondBtnBar | null = null;
  /**
   * The cells now on the page with their pieces, in display order: the rarest quality first.
   */
  private cards: { readonly piece: Piece; readonly cell: TujianItem }[] = [];

  private constructor(private readonly firstTab: number) {
    super(TujianSysUI);
  }

  static create(tab: number = SysId.GEN_TUJIAN): void {
    new TujianSys(tab).open();
  }

  override init(): void {
    super.init();
    // A new login asks again for the tab in view, as an earlier request may have gone unanswered.
    this.hear(LOGIN, () => PBtujian.reqList(this.type));
    // An answer for a tab that the player has since left is dropped; otherwise it would rebuild
    // the page of the current type for nothing.
    this.hear(1221, ({ type }) => type === this.type && this.showAll());
    UIHelp.AddClick(this.ui.btn_xyUp, this, this.onBtnClick, ['btn_xyUp'], true);
    this.bar = SecondBtnBar.create(this.ui.root)
      .setCallFunc(this, this.chooseTab)
      .setBtnNameType(BtnTextType.system, PBtujian.funcIdList, this.firstTab)
      .setOffY(TABS_Y);
    this.bar.build();
    this.shows(() => this.refresh());
    this.refreshRedTip();
  }

  /**
   * The statuses follow the order of `funcIdList`, the same list that names the buttons. The bar
   * doesn't exist before `init`, hence the optional call.
   */
  override refreshRedTip(): void {
    this.bar?.refreshRedTip(PBtujian.funcIdList.map(RedTipMng.getRedStatus));
  }

  onBtnClick(name: string): void {
    if (name === 'btn_xyUp') GenXiayiUp.create();
  }

  /** The first card with a reward that waits, moved into sight. */
  getCanLingquItem(): TujianItem | undefined {
    const found = this.cards.find(({ piece }) => PBtujian.canGetIds.includes(piece.id))?.cell;
    if (!found) return undefined;
    const { pn_item, box_groups } = this.ui;
    // The cards may have been added just now, so the box is laid out before positions are
    // measured.
    box_groups.refresh();
    // Card and box move together when the panel scrolls, so the difference of their global heights
    // is the card's place in the content, whatever the present scroll.
    pn_item.scrollTo(0, found.localToGlobal({ x: 0, y: 0 }).y - box_groups.localToGlobal({ x: 0, y: 0 }).y);
    return found;
  }

  /**
   * Only asks for the list. The old cards stay until the 1221 message for the new type arrives. A
   * system without an entry in `TYPES` falls back to heroes.
   */
  private chooseTab(sysId: SysId): void {
    this.type = TYPES[sysId] ?? TujianType.heroes;
    PBtujian.reqList(this.type);
  }

  private showAll(): void {
    const { box_groups, pn_item } = this.ui;
    box_groups.destroyChildren();
    pn_item.scrollTo(0, 0);
    // The old cells have just been destroyed, and `refresh` must not call `setData` on them.
    this.cards = [];
    for (const [quality, pieces] of groupsOf(this.type)) this.addGroup(quality, pieces);
    // The red dot has called the player for it.
    this.getCanLingquItem();
    // Sent last, when the cards exist and the scroll has settled.
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TujianItemList);
  }

  private addGroup(quality: number, pieces: readonly Piece[]): void {
    const group = this.ui.box_groups.addChild(new TujianGroupUI());
    const isHeroes = this.type === TujianType.heroes;
    const owned = pieces.filter(({ id }) => PBtujian.activeIds.includes(id)).length;
    group.img_title.skin = pictureOf('xktitle', quality);
    group.img_xiayi.skin = pictureOf('xiayi', quality);
    group.lb_count.text = GameUtil.format(Lang.v('tujian', 'owned'), owned, pieces.length);
    group.box_xiayi.visible = isHeroes;
    if (isHeroes) {
      // The figure comes from the first reward in the first hero's row and stands for the whole
      // group, so heroes of one quality need the same first reward.
      const [reward = ''] = TableMng.v_s('xktj', pieces[0]?.id ?? 0, 'jiangl').split(',');
      group.lb_xiayi.text = `+${ItemCreateHelp.createItemByString(reward).num}`;
    }
    for (const [index, piece] of pieces.entries()) {
      const cell = group.sp_item.addChild(new TujianItem());
      // Four cards to a row: index 5 gives column 1 and row 1, so x = 203 and y = 252.
      cell.pos((index % CARD.columns) * CARD.pitch, Math.floor(index / CARD.columns) * CARD.row);
      cell.setData(piece);
      this.cards.push({ piece, cell });
    }
    // The box stacks groups by height, and the layout's 60 covers just the title. Nine cards take
    // three rows: 62 + 3 * 252 = 818.
    group.height = group.sp_item.y + Math.ceil(pieces.length / CARD.columns) * CARD.row;
  }

  private refresh(): void {
    for (const { piece, cell } of this.cards) cell.setData(piece);
    this.showXiayi();
  }

  /** At the highest level the value is compared with what that level needed. */
  private showXiayi(): void {
    const { ui } = this;
    const isFull = XiakeHelp.isFullXiayi();
    const value = PBrole.getXiayiValue();
    // Below the top the goal is the next level's row: at level 3 it is row 4. With a value of 150
    // and a need of 200 the bar is 346 * 0.75 = 259.5 wide.
    const need = TableMng.v_n('xiayidengji', PBxiake.xiayiLv + (isFull ? 0 : 1), 'xiayiz');
    ui.fc_lv.text = String(PBxiake.xiayiLv);
    ui.lb_bar.text = `${value}/${need}`;
    ui.pn_bar.width = BAR_WIDTH * (isFull ? 1 : Math.min(1, value / need));
    ui.img_xyRed.visible = XiakeHelp.isEngoughXiayi();
  }
}
