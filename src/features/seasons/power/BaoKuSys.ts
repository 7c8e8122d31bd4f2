/*
 * Shows a window with two tabs: the yields and bonuses from PBsaiji2baoku.info, and the cities of
 * the player's power. Opening it asks for both the treasury and the cities, and show draws
 * whatever is known by then. Each redraw sets both tabs and reads the stores again, so show can be
 * called at any time after init. The map and city helpers come through use and may be absent, in
 * which case the city list stays empty.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import type { Texts } from '../../../defs/Texts';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { bands } from '../../../kits/people/Bands';
import type { GC_5761, Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PBsaiji2baoku } from './PBsaiji2baoku';
import { BaoKuSLUnitUI, BaoKuSysUI, BaoKuTaxUnitUI } from './treasury.ui';

export const BaoKuTabType = { SHI_LI: 100, SHUI_SHOU: 200 } as const;

const RULES = 123;
/** Row of table `const`: from which weekday on the chest looks how. */
const CHEST_DAYS = 1114;
/** Row of table `s2jianghuconst`: all kinds of things that cities bring. */
const KINDS = 16;
const INK = '#45516b';
const ICON = 44;
const HOME = 4;

/**
 * Only the value is coloured; the words around it keep the label's own colour.
 */
const text = (key: Texts['saiji'], value: string | number) =>
  GameUtil.format(Lang.v('saiji', key), HtmlText.font(value, INK));

const allKinds = () => ItemCreateHelp.itemsIn(TableMng.v_s('s2jianghuconst', KINDS, 'args'));

/** "icon 1200　icon 3". */
function written(items: readonly Item[], between = '　　', text = '{0}'): string {
  // Each part is an icon and its number, the number set into the given text: with "+{0}" a count
  // of 5 reads "+5". The default leaves the number bare.
  const parts = items.map(({ type, id, num }) => {
    const icon = HtmlText.img(GoodsInfoHelp.getNIQInfo(id, type).iconskin, ICON, ICON);
    return `${icon} ${GameUtil.format(text, GameUtil.numberShow(num))}`;
  });
  return parts.join(between);
}

interface Bonus {
  readonly icon: string;
  readonly text: string;
  readonly percent: number;
}

/** By the power's level, the player's place among its fighters, and his office. */
function bonuses({ forceLevel, rank, position }: GC_5761): Bonus[] {
  // Unranked fighters are sorted out here, before getBaokuZGid is asked: it answers 1 for a place
  // in no band, so rank 0 could earn the bonus of row 1.
  return [
    {
      icon: 'shengji',
      text: text('shili_lv', GameUtil.format(Lang.v('saiji', 'lb_lv'), forceLevel)),
      percent: TableMng.v_n('bk_level', forceLevel, 'jiacheng'),
    },
    {
      icon: 'paihang',
      text: text('lb_myrank', rank > 0 ? rank : Lang.v('saiji', 'lb_norank')),
      percent: rank > 0 ? TableMng.v_n('bk_zhangong', getBaokuZGid(rank), 'jiacheng') : 0,
    },
    {
      icon: 'guanzhi',
      text: text('lb_mygz', TableMng.v_s('bk_guanzhi', position, 'name') || Lang.v('saiji', 'lb_member')),
      percent: TableMng.v_n('bk_guanzhi', position, 'jiacheng'),
    },
  ];
}

/** The band that a place falls into; the first when none has it. */
function getBaokuZGid(rank: number): number {
  const rows = TableMng.getTB('bk_zhangong');
  // The bands are built from the whole table on each call, with the row's id as the answer.
  return bands(rows.aIds.map((id) => [Number(id), rows.v_s(id, 'zhangongpm')])).rowOf(rank) ?? 1;
}

class BaoKuSLUnit extends BaoKuSLUnitUI {
  refreshData({ icon, text: bonus, percent }: Bonus): void {
    this.img_icon.skin = `res/common/funcicon/${icon}.png`;
    this.lb_text.html = bonus;
    // A bonus of 0 shows a word instead of "0%".
    this.lb_bonus.html = text('lb_addeff', percent > 0 ? `${percent}%` : Lang.v('saiji', 'lb_wu'));
  }
}

class BaoKuTaxUnit extends BaoKuTaxUnitUI {
  refreshData(cityId: number): void {
    const cities = use('JiangHuPlusHelp');
    // Without the helper the row is left as it was.
    if (!cities) return;
    cities.setCityFace(this.img_city, cityId);
    this.lb_name.text = cities.getCityName(cityId);
    this.lb_name.color = cities.getCityTypeColor(cities.getCityType(cityId), false);
    this.lb_yield.html = written(cities.getManorCityAwardItemList(cityId), '<br/>', Lang.v('jianghu', 'msg_13'));
  }
}

/** The cities of the player's power, the largest first. */
function cityIds(): number[] {
  const [map, cities] = [use('PBjianghuplus'), use('JiangHuPlusHelp')];
  // Ownership comes from the map and types from the helper, so neither is of use alone.
  if (!map || !cities) return [];
  const typeOf = (id: number) => cities.getCityType(id);
  const own = [...map.cityDict.keys()].filter((id) => map.getOwner(id) === PBrole.getMyPowerId());
  // Types above 4 are left out and the rest go from high to low: 2, 5, 4 and 1 become 4, 2 and 1.
  return own.filter((id) => typeOf(id) <= HOME).sort((a, b) => typeOf(b) - typeOf(a));
}

/** The treasury of the player's power, and the taxes that fill it. */
export class BaoKuSys extends UILayer<BaoKuSysUI> {
  private constructor(private readonly firstTab: number) {
    super(BaoKuSysUI);
  }

  static create(tab: number): void {
    new BaoKuSys(tab).open();
  }

  override init(): void {
    super.init();
    const { btn_sm, tab_pages } = this.ui;
    TopResShow.create(this, [AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao]);
    tellRules(btn_sm, RULES);
    // The info is asked for again on these commands, as what is held may be out of date after
    // them.
    this.hear(RENEWALS, () => PBsaiji2baoku.askNet());
    // Chosen before the handler is set, so the first choice doesn't run it. Any tab value other
    // than SHUI_SHOU opens the first tab.
    tab_pages.selectedIndex = this.firstTab === BaoKuTabType.SHUI_SHOU ? 1 : 0;
    tab_pages.selectHandler = () => {
      UISound.playUISound(UISound.qhan_7);
      this.show();
    };
    this.shows(() => this.show());
    // Asked last, when the hearing and the drawing are in place for the answers.
    PBsaiji2baoku.askNet();
    use('PBjianghuplus')?.learnCities();
  }

  private show(): void {
    const { ui } = this;
    const isTax = ui.tab_pages.selectedIndex === 1;
    ui.box_power.visible = !isTax;
    ui.box_tax.visible = isTax;
    // The number goes straight into the file name: chest 2 is bk_icon02.png.
    ui.img_box.skin = `res/saiji2/baoku/bk_icon0${chestOfToday()}.png`;
    const cities = cityIds();
    UIHelp.fillList(ui.lst_cities, BaoKuTaxUnit, cities);
    // An empty list alone proves nothing, as the map may not have come yet; the note waits until
    // it is known. Comparing with true also covers an absent store.
    ui.lb_none.visible = cities.length === 0 && use('PBjianghuplus')?.knowsMap === true;
    // Until the first answer there is no info, and the labels for yields are left alone.
    if (PBsaiji2baoku.info) this.showYields(PBsaiji2baoku.info);
  }

  private showYields(info: GC_5761): void {
    const { lb_total, lb_share, lb_tax, lst_bonus } = this.ui;
    // The names on the left follow the order of the fields on the right; change both together.
    const [total, share, tax] = [info.totalReward, info.personalReward, info.todayTax].map(ItemCreateHelp.itemsIn);
    // The total is stacked line by line, while share and tax below run along one line.
    lb_total.html = written(ItemCreateHelp.overlayItemNums(total!, allKinds()), '<br/>');
    lb_share.html = written(ItemCreateHelp.overlayItemNums(allKinds(), share!));
    lb_tax.html = written(ItemCreateHelp.overlayItemNums(allKinds(), tax!));
    UIHelp.fillList(lst_bonus, BaoKuSLUnit, bonuses(info));
  }
}

/** The fullest chest is picture 1; the list names the latest weekday first. */
function chestOfToday(): number {
  const today = ServerTime.getWeekDay(ServerTime.GetServerTime());
  // The first entry not later than today wins, so the falling order is needed. With entries for
  // days 5, 3 and 1, day 4 finds index 1 and gives picture 2. A day before all entries gives -1,
  // which is raised to 0, so picture 1.
  const days = ConstHelp.getConstString(CHEST_DAYS).split(';');
  return (
    Math.max(
      0,
      days.findIndex((entry) => Number(entry.split('_')[0]) <= today),
    ) + 1
  );
}
