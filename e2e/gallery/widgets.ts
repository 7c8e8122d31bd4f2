import { Lang } from '../../src/core/Lang';
import { provide } from '../../src/core/registry/helpers';
import { TableMng } from '../../src/core/TableMng';
import { AttrId, GoodsPrefab, SysId } from '../../src/defs/GameEnum';
import { loader } from '../../src/engine';
import { PBrole } from '../../src/player/PBrole';
import '../../src/player/RoleHelp';
import { create } from '../../src/proto';
import '../../src/ui/framework/openers';
import { UILayer } from '../../src/ui/framework/UILayer';
import { AttrSum } from '../../src/ui/widgets/AttrSum';
import { CommonTitle1, CommonTitle2 } from '../../src/ui/widgets/CommonTitle';
import { ConsumeHelp } from '../../src/ui/widgets/ConsumeHelp';
import { GoodsItem } from '../../src/ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../src/ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../src/ui/widgets/HeadItemHelp';
import { ItemCreateHelp } from '../../src/ui/widgets/ItemCreateHelp';
import { SecondBtnBar } from '../../src/ui/widgets/SecondBtnBar';
import { TopAdapLayer } from '../../src/ui/widgets/TopAdapLayer';
import { TopResShow } from '../../src/ui/widgets/TopResShow';
import { HalfWidgetsUI, ItemsUI } from './widgets.ui';

const colors = ['green', 'blue', 'purple', 'yellow', 'red', 'silver'];
const jobs = ['gong', 'dun', 'liao', 'fu', 'kong'];
/** What the hero, weapon and manual features answer. */
const others = {
  XiakeHelp: {
    skillFontDict: { 1: 'skilllabel_04.png', 2: 'skilllabel_03.png', 3: 'skilllabel_01.png' },
    shiliIconImgSmallDict: Object.fromEntries(jobs.map((job, i) => [i + 1, `vq_zhiyeicon_${job}3.png`])),
    zhiyeBgSkinDict: Object.fromEntries(colors.map((color, i) => [i + 2, `vq_zhiyebg_${color}.png`])),
    getShowPinzColor: (_quality: number, scene?: boolean) => (scene ? '#f4b468' : '#964a14'),
    getRolePinz: () => 5,
    getSkinNum: () => 0,
  },
  PBshenbing: {
    getShenBingInitNumById: () => 1,
    getShenBingLv: (unitId: string) => (unitId ? 12 : 0),
    getShenBingPz: () => 6,
    getShenBingStar: (unitId: string) => ({ star: 5, rongZhuLv: unitId === '2' ? 3 : 0 }),
  },
  GongFaHelp: { getPinzEffect: () => 4100004, getCanCostNum: () => 2 },
};

const ITEMS = [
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
  for (const [name, helper] of Object.entries(others)) provide(name as never, helper as never);
  Lang.loadSumFile = true;
  await new Promise<void>((resolve) => loader.load([TableMng.alldataName, Lang.sumFileName], () => resolve()));
  TableMng.loadAllData();
  Lang.StoreToLgg();
  const attrs = [
    [AttrId.YuanBao, 1500000],
    [AttrId.TongBi, 1234567],
    [AttrId.TiLi, 120],
    [AttrId.Lv, 68],
    [AttrId.Power, 1286000],
    [AttrId.VipLv, 12],
    [AttrId.Exp, 100000],
  ];
  PBrole.setAttrs(attrs.map(([key, value]) => ({ key: key!, value: String(value) })));
  PBrole.rBInfo = create('GC_1001', { roleName: '沈清舟长长的名字', headId: 1, headBox: 108 });
  PBrole.resRed.set(AttrId.TongBi, true);
}

/** Cells of every kind, costs and marks. */
export class ItemsView extends UILayer<ItemsUI> {
  constructor() {
    super(ItemsUI);
  }

  override init(): void {
    super.init();
    const { ui } = this;
    TopResShow.create(this, [AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao]);
    SecondBtnBar.create(ui.posRoot ?? this.posRoot!)
      .setCallFunc(this, () => {})
      .setBtnNameType(2, ['全部', '兵器', '丹药', '武学秘籍'], 1)
      .build();
    const items = ITEMS.map((text, i) => ({
      ...ItemCreateHelp.createItemByString(text),
      unitId: String(i % 5),
      expire: i === 13 ? 100 : 0,
    }));
    ui.list_item.renderHandler = (cell, index) => GoodsItem.of(cell).UpdateByItem(items[index]);
    ui.list_item.array = items;
    GoodsItemMng.createXiaohaoItems(
      ui.box_costs,
      '111_3000101_1000,106_0_2000000,105_0_100,171_620001_2',
      {},
      {},
      true,
    );
    const cost = ItemCreateHelp.createItemByString('106_0_1300000');
    ConsumeHelp.setConsumeLbShow(ui.box_line1, cost, { isScene: true });
    ConsumeHelp.setConsumeLbShow(ui.box_line2, { ...cost, type: AttrId.YuanBao }, { isScene: true, showMax: true });
    ConsumeHelp.setConsumeBtnShow(ui.box_line3, cost, { isScene: true });
    GoodsItem.of(ui.item_wrapped).UpdateByStr('111_3000022_5');
    const marks = GoodsItemMng.CreateGoodsNum(ui.box_marks, GoodsPrefab.noname, 7, { w: 90, spaceX: 10 });
    for (const cell of marks) cell.UpdateByStr('111_3000022_5');
    marks[0]!.SetSelect(true);
    marks[1]!.showEff_Ylq(true);
    marks[2]!.showEff_Ylq1(true);
    marks[3]!.showEffAdd(true);
    marks[4]!.setBlack(true);
    marks[5]!.setGray(true);
    marks[6]!.showEff_Klq(true);
  }
}

/** A half-screen view with the role's block, heads, titles and tabs. */
export class HalfView extends TopAdapLayer<HalfWidgetsUI> {
  constructor() {
    super(HalfWidgetsUI);
  }

  override init(): void {
    super.init();
    const { ui } = this;
    this.addRoleInfo();
    this.changeTileImg('res/activityfuli/title_djlb.png');
    const heads = [1, 2, 1000101, 1000102, 0].map((headId, index) => {
      const head = index % 2 ? HeadItemHelp.Create1(ui.box_heads, 130) : HeadItemHelp.Create2(ui.box_heads, 130);
      head.SetPos(index * 160, 0);
      head.updateIcon(headId);
      head.updateLv(index * 25);
      head.updateFrame(index === 0 ? 0 : 100 + index * 3);
      return head;
    });
    heads[2]!.setSelect(true);
    heads[3]!.setLock(true);
    heads[4]!.setGray(true);
    CommonTitle1.create(ui.box_titles, '', 1).labelTitle('群英<font color="#f0ddac">榜</font>');
    CommonTitle2.create(ui.box_titles, 'res/activityfuli/title_djlb.png', 1).ui.y = 110;
    SecondBtnBar.create(ui.box_tabs)
      .set_btn1_pop(this, () => {}, 191, 1, [SysId.MAIL, SysId.BAG], SysId.BAG, 20)
      .build();
    const sum = new AttrSum();
    sum.parseOrAdd('202_100,203_50,202_20');
    ui.lb_attrs.text = sum
      .getListData()
      .map((attr) => `${attr.getName()} ${attr.valueShow()}`)
      .join('　');
  }
}
