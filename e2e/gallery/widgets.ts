/*
 * Fills the client with sample data and builds three views that show its common widgets.
 * prepareWidgets replaces what some features answer, loads tables and texts, and gives the role
 * its attributes; it ends only when all this is in place, so views that read such data come after
 * it. Each view takes its layout from widgets.ui and fills the empty boxes there in init, after
 * the init of its base class.
 */
import { PBrole } from '../../src/core/data/PBrole';
import { provide } from '../../src/core/data/registry/helpers';
import { TableMng } from '../../src/core/data/TableMng';
import { Lang } from '../../src/core/text/Lang';
import { AttrId, GoodsPrefab } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { loader } from '../../src/engine';
import { GongFaHelp } from '../../src/state/manuals/GongFaHelp';
import { XiakeHelp } from '../../src/ui/heroes/XiakeHelp';
import '../../src/state/role/RoleHelp';
import { create } from '../../src/proto';
import '../../src/framework/openers';
import { UILayer } from '../../src/framework/UILayer';
import { ItemCreateHelp } from '../../src/state/ItemCreateHelp';
import { AttrSum } from '../../src/ui/widgets/AttrSum';
import { CommonBtnHelp } from '../../src/ui/widgets/CommonBtnHelp';
import { CommonTitle1, CommonTitle2 } from '../../src/ui/widgets/CommonTitle';
import { ConsumeHelp } from '../../src/ui/widgets/ConsumeHelp';
import { GoodsItem } from '../../src/ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../src/ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../src/ui/widgets/HeadItemHelp';
import '../../src/ui/widgets/PlugTitleClose';
import { SecondBtnBar } from '../../src/ui/widgets/SecondBtnBar';
import { TopAdapLayer } from '../../src/ui/widgets/TopAdapLayer';
import { TopResShow } from '../../src/ui/widgets/TopResShow';
import { BackUI, HeadsUI, ItemsUI } from './widgets.ui';

const TITLE = 'res/activityfuli/title_djlb.png';
/**
 * A unit id, not a count: getShenBingStar answers rongZhuLv 3 for this id and 0 for others, and
 * showThings gives it to one weapon.
 */
const FUSED = '2';

/** What the features of heroes, weapons and manuals answer for the sample things. */
const FEATURES = {
  XiakeHelp: {
    skillFontDict: { 1: 'skilllabel_04.png', 2: 'skilllabel_03.png' },
    shiliIconImgSmallDict: { 1: 'vq_zhiyeicon_gong3.png', 2: 'vq_zhiyeicon_dun3.png' },
    zhiyeBgSkinDict: { 3: 'vq_zhiyebg_blue.png' },
    // The quality plays no part here; only `scene` chooses between the light and the dark colour.
    getShowPinzColor: (_quality: number, scene = false) => (scene ? '#f4b468' : '#28619a'),
    getRolePinz: () => 5,
  },
  PBshenbing: {
    getShenBingInitNumById: () => 1,
    updateShenBingList: () => {},
    getShenBingLv: () => 12,
    getShenBingPz: () => 6,
    getShenBingStar: (unitId: string) => ({ star: 5, rongZhuLv: unitId === FUSED ? 3 : 0 }),
  },
  GongFaHelp: { getPinzEffect: () => 4100003 },
};

/**
 * Plain numbers for easy reading; prepareWidgets turns each into a string, since the ATTR message
 * is given its value as text.
 */
const ATTRS = [
  [AttrId.Lv, 68],
  [AttrId.Exp, 100000],
  [AttrId.Power, 1286000],
  [AttrId.VipLv, 12],
  [AttrId.YuanBao, 1500000],
  [AttrId.TongBi, 1234567],
  [AttrId.TiLi, 120],
] as const;

/** One thing of each kind, with short and long counts and names. */
const THINGS = [
  '111_3000101_1',
  '111_3000102_99',
  '111_3000021_1234',
  '111_3000022_12345',
  '111_3000103_1234567',
  '114_1000101_1',
  '171_620001_1',
  '171_620002_1',
  '169_610003_1',
  '105_0_1500000',
  '106_0_12345678',
  '138_13_1',
  '141_101_1',
  '111_3000013_3',
  '111_3001607_2',
  '111_3001801_12345678',
  '111_3001806_99',
  '111_3001803_20',
];

export async function prepareWidgets(): Promise<void> {
  // Assigning into the imported objects changes them in place, so everyone who imports them gets
  // these answers. PBshenbing is provided under its name instead.
  Object.assign(XiakeHelp, FEATURES.XiakeHelp);
  Object.assign(GongFaHelp, FEATURES.GongFaHelp);
  // The cast is needed because the sample has just the few methods that are listed in FEATURES.
  provide('PBshenbing', FEATURES.PBshenbing as never);
  Lang.loadSumFile = true;
  // Wraps the callback of the loader, so that the tables are read only after it. The callback
  // passes nothing on: a load that failed would not reject here, but show up in the steps below.
  await new Promise<void>((resolve) => {
    loader.load([{ url: TableMng.alldataName, type: 'packed' }, Lang.sumFileName], () => resolve());
  });
  TableMng.loadAllData();
  Lang.StoreToLgg();
  PBrole.setAttrs(ATTRS.map(([key, value]) => create('ATTR', { key, value: String(value) })));
  PBrole.rBInfo = create('GC_1001', { roleName: '沈清舟长长的名字', headId: 1, headBox: 108 });
  PBrole.resRed.set(AttrId.TongBi, true);
}

/** Cells of every kind, costs, and the signs over cells. */
export class ItemsView extends UILayer<ItemsUI> {
  constructor() {
    super(ItemsUI);
  }

  override init(): void {
    super.init();
    TopResShow.create(this, [AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao]);
    // The tabs go into posRoot where the view has one, otherwise straight into its layout.
    SecondBtnBar.create(this.posRoot ?? this.ui)
      .setBtnNameType(2, ['全部', '兵器', '丹药', '武学秘籍'], 1)
      .build();
    this.showThings();
    this.showCosts();
    this.showSigns();
  }

  private showThings(): void {
    // Two things get extra state. The one at index 13, '111_3000013_3', gets an expiry, so a line
    // put in before it in THINGS moves the mark to another thing. The weapon 620002 is found by
    // its text and gets the fused unit id.
    const things = THINGS.map((text, index) => ({
      ...ItemCreateHelp.createItemByString(text),
      unitId: text.startsWith('171_620002') ? FUSED : '1',
      expire: index === 13 ? 100 : 0,
    }));
    // The handler looks up the thing by the index of the cell, so it needs the same array that the
    // list is given next. It is set first, to be there when the list fills its cells.
    this.ui.list_item.renderHandler = (cell, index) => GoodsItem.of(cell).UpdateByItem(things[index]);
    this.ui.list_item.array = things;
    GoodsItem.of(this.ui.item_single).UpdateByStr('111_3000022_5');
  }

  private showCosts(): void {
    const { box_costs, box_line1, box_line2, box_line3 } = this.ui;
    // Costs are parted by commas, and each is written as type, id and count: '105_0_100' is 100 of
    // type 105 with id 0.
    const costs = '111_3000101_1000,106_0_2000000,105_0_100,171_620001_2';
    GoodsItemMng.createXiaohaoItems(box_costs, costs, {}, {}, true);
    const cost = ItemCreateHelp.createItemByString('106_0_1300000');
    ConsumeHelp.setConsumeLbShow(box_line1, cost, { isScene: true });
    // A copy with another type; `cost` itself stays as it is, because the button below uses it
    // again.
    ConsumeHelp.setConsumeLbShow(box_line2, { ...cost, type: AttrId.YuanBao }, { isScene: true, showMax: true });
    ConsumeHelp.setConsumeBtnShow(box_line3, cost, { isScene: true });
  }

  private showSigns(): void {
    // Seven cells of 90 with gaps of 10 take 690 points, so from x 190 of the box they end at 880,
    // within the width of 900.
    const cells = GoodsItemMng.CreateGoodsNum(this.ui.box_signs, GoodsPrefab.noname, 7, { w: 90, spaceX: 10 });
    for (const cell of cells) cell.UpdateByStr('111_3000022_5');
    // One name for each of the seven cells, in their order. With fewer cells the last names stay
    // undefined, and `?.` skips their signs.
    const [chosen, taken, stamped, missing, dark, grey, ready] = cells;
    chosen?.SetSelect(true);
    taken?.showEff_Ylq(true);
    stamped?.showEff_Ylq1(true);
    missing?.showEffAdd(true);
    dark?.setBlack(true);
    grey?.setGray(true);
    ready?.showEff_Klq(true);
  }
}

/** A half-screen view with the role's block, heads, titles and tabs. */
export class HeadsView extends TopAdapLayer<HeadsUI> {
  constructor() {
    super(HeadsUI);
  }

  override init(): void {
    super.init();
    const { ui } = this;
    this.addRoleInfo();
    this.changeTileImg(TITLE);
    this.showHeads();
    CommonTitle1.create(ui.box_titles, '', 1).labelTitle('群英<font color="#f0ddac">榜</font>');
    // Shares box_titles with the first title, so it is moved down by 110 to keep clear of it.
    CommonTitle2.create(ui.box_titles, TITLE, 1).ui.y = 110;
    // Type 1 takes the tabs as system ids, and the chosen one by its id too, where ItemsView gives
    // type 2 plain texts.
    SecondBtnBar.create(ui.box_tabs).setBtnNameType(1, [SysId.MAIL, SysId.BAG], SysId.BAG).setOffY(20).build();
    const sum = new AttrSum();
    // Attribute 202 comes twice, so the sum also meets one that it already holds.
    sum.parseOrAdd('202_1234567,203_50,202_20');
    ui.lb_attrs.text = sum
      .getListData()
      .map((attr) => `${attr.getName()} ${attr.valueShow()}`)
      .join('　');
  }

  private showHeads(): void {
    const heads = [1, 2, 1000101, 1000201, 0].map((headId, index) => {
      // Heads at odd places come from Create1, the others from Create2. The name hides the
      // imported `create` within this callback.
      const create = index % 2 ? HeadItemHelp.Create1 : HeadItemHelp.Create2;
      const head = create(this.ui.box_heads, 130);
      head.SetPos(index * 160, 0);
      head.updateIcon(headId);
      head.updateLv(index * 25);
      // The first head passes 0 as its frame, because `index &&` stops there; the others get 103,
      // 106, 109 and 112.
      head.updateFrame(index && 100 + index * 3);
      return head;
    });
    heads[2]?.setSelect(true);
    heads[3]?.setLock(true);
    heads[4]?.setGray(true);
  }
}

/** The buttons that lead back, and a panel with its own title and close button. */
export class BackView extends UILayer<BackUI> {
  constructor() {
    super(BackUI);
  }

  override init(): void {
    super.init();
    // Both bars show the same title picture. The panel needs no call here, as its layout names the
    // script for its title and close button.
    CommonBtnHelp.closeLeftTop(this.ui.box_top, TITLE);
    CommonBtnHelp.closeLeftTopBottom(this.ui.box_bottom, TITLE);
  }
}
