/*
 * Shows one bandit and leads the player into the fight with him. Everything drawn comes from the
 * unit that `PBjianghudaozei` holds under `uid` and from the tables its `confId` points to, and
 * `redraw` builds it all again. The button's look and the cost are display only: `chase` works out
 * rest time, free tries and items anew at the press. Then it fights, offers the substitute item,
 * or points to where that item can be had.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { askOnce, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId, GoodsPrefab, Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { banditInk, ink } from './banditInk';
import { JiangHuDZBossUI } from './JiangHuDZBoss.ui';
import { PBjianghudaozei } from './PBjianghudaozei';

const COST_ROW = 12;
const SUBSTITUTE_ROW = 17;
const FREE_ROW = 18;
const TITLES: Readonly<Record<number, string>> = { 1: 'title_ptdz', 2: 'title_dzsl' };
/**
 * A chance of 10000 is a sure drop, so 2500 would be one in four.
 */
const CERTAIN = 10000;
const IN_ROW = 3;
const BAR = 621;

const costOf = (row: number) => ItemCreateHelp.createItemByString(TableMng.v_s('dzconst', row, 'args'));

/** One bandit: whom he brings, what he drops, and the way into the fight. */
export class JiangHuDZBoss extends UILayer<JiangHuDZBossUI> {
  constructor(private readonly uid: string) {
    super(JiangHuDZBossUI);
  }

  static create(uid: string): void {
    new JiangHuDZBoss(uid).open();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_click, this, this.chase, [], true);
    // Free challenges are back with the new day.
    this.hear(RENEWALS, () => PBjianghudaozei.reqLookUnit(this.uid));
    this.shows(() => this.redraw());
  }

  private redraw(): void {
    const unit = PBjianghudaozei.daozeiUnits.get(this.uid);
    // Until the store knows the unit there is nothing to draw, and the window stays as it is.
    if (!unit) return;
    const { img_title, img_figure, lb_name, lb_taunt, lb_hp, pn_bar } = this.ui;
    const kind = unit.confId;
    const title = TITLES[TableMng.v_n('jianghudz', kind, 'leixing')];
    // A kind without an entry in `TITLES` keeps the picture it had.
    if (title) img_title.skin = `res/daozei/${title}.png`;
    // Each redraw adds a new figure, so the former one has to go first.
    img_figure.destroyChildren();
    UIHelp.getActionUnitNoShadow(null, img_figure, 0, 0, TableMng.v_n('jianghudz', kind, 'guaiwumx'));
    lb_name.text = TableMng.v_s('jianghudz', kind, 'guaiwumc');
    lb_taunt.text = TableMng.v_s('jianghudz', kind, 'taici');
    lb_hp.text = `${unit.hpPercent}%`;
    // 45 percent gives 279.45 of the 621; more than 100 percent still fills the bar just once.
    pn_bar.width = Math.min(1, unit.hpPercent / 100) * BAR;
    // Two steps through the tables: the bandit's `neirong` names the row of `battleout` whose
    // `zdz` is the line-up.
    this.showLineUp(TableMng.v_s('battleout', TableMng.v_n('jianghudz', kind, 'neirong'), 'zdz'));
    this.showDrops(TableMng.v_s('jianghudz', kind, 'diaoluo'));
    this.showButton();
    this.showCost();
  }

  /** Three to a row as they stand in the fight, the best first. */
  private showLineUp(lineUp: string): void {
    const { spr_npc } = this.ui;
    spr_npc.destroyChildren();
    const ids = lineUp.split(',').map(Number);
    // A line-up `0,12,0,7,8,9` gives a row with 12 alone and a row with 7, 8 and 9 sorted by
    // quality. Zeros are empty places. They are filtered out only after the cut into threes, or
    // members would slip into another row.
    for (let row = 0; row * IN_ROW < ids.length; row++) {
      const members = ids.slice(row * IN_ROW, (row + 1) * IN_ROW).filter((id) => id > 0);
      members.sort((a, b) => TableMng.v_n('battleinside', b, 'quality') - TableMng.v_n('battleinside', a, 'quality'));
      if (members.length === 0) continue;
      const items = members.map((id) =>
        ItemCreateHelp.createItem(AttrId.Npc, id, TableMng.v_n('battleinside', id, 'lvl')),
      );
      // The offset follows the row's number in the line-up, so an empty row that was skipped still
      // leaves its gap.
      const layout = { offsetY: row * 150, spaceX: 80, isShowNum: false };
      const cells = GoodsItemMng.CreateGoodsNum(spr_npc, GoodsPrefab.noname, items.length, layout, IN_ROW, false);
      GoodsItemMng.UpdateGoodsItems(cells, items);
    }
  }

  /** One list for before the seasons, one for since. */
  private showDrops(drops: string): void {
    // Without a semicolon both lists are the same. With `a;` the second is empty rather than
    // missing, so nothing is shown since the seasons.
    const [before = '', since = before] = drops.split(';');
    const entries = (PBrole.getSaiJi() > 0 ? since : before).split(',').filter(Boolean);
    const cells = GoodsItemMng.CreateAndUpdate(this.ui.spr_item, entries.join(','), {
      center: true,
      w: 130,
      spaceX: 30,
    });
    entries.forEach((entry, index) => {
      // The fourth part of an entry is its chance: `106_0_1` has none and counts as certain, while
      // `106_0_1_2500` gets the mark. Cells are matched to entries by index, so both must keep the
      // same order.
      const [, , , chance = CERTAIN] = entry.split('_').map(Number);
      if (chance < CERTAIN) cells[index]?.showGailv();
    });
  }

  private get availableAt(): number {
    // A bandit without a recorded time gives 0 and so is not resting.
    return PBjianghudaozei.cdTimeDic.get(this.uid) ?? 0;
  }

  private get isResting(): boolean {
    // The second of `availableAt` itself still counts as rest.
    return ServerTime.GetServerTimeSec() <= this.availableAt;
  }

  private showButton(): void {
    const isOpen = SysOpenMng.gInst().checkOpenSys(SysId.JIANGHU_DAOZEI, false);
    this.ui.btn_click.gray = !isOpen || this.isResting;
    if (!isOpen || !this.isResting) return;
    // One second is added because of that last second of rest: with 97 now and 100 recorded, the
    // wait is 4000 ms and the check runs at 101, when the button can light up.
    const wait = (this.availableAt - ServerTime.GetServerTimeSec() + 1) * 1000;
    this.after(wait, () => this.showButton());
  }

  private get freeLeft(): number {
    // Can drop to 0 or below once the free tries are used, so callers test for more than 0.
    return TableMng.v_n('dzconst', FREE_ROW, 'args') - PBjianghudaozei.usedFreeCnt;
  }

  private showCost(): void {
    const { lb_xh } = this.ui;
    const most = TableMng.v_n('dzconst', FREE_ROW, 'args');
    if (this.freeLeft > 0) {
      lb_xh.html = GameUtil.format(Lang.v('daozei', 'wuxh'), ink(`${this.freeLeft}/${most}`));
      return;
    }
    const cost = costOf(COST_ROW);
    // `status` tells whether the player has enough, and picks the colour of the amount.
    const { status } = ConsumeHelp.getItemNow(cost);
    const icon = HtmlText.img(ConsumeHelp.getItemInfo(cost).iconskin, 40, 40);
    lb_xh.html = icon + ink(`x${cost.num}`, status ? banditInk.plain : banditInk.lack);
  }

  private chase(): void {
    // Asked again at the press, since the button may have been drawn some time ago.
    if (!SysOpenMng.gInst().checkOpenSys(SysId.JIANGHU_DAOZEI)) return;
    if (this.isResting) {
      const left = ServerTime.upTimeShow(this.availableAt);
      say(GameUtil.format(Lang.v('daozei', 'cdtime'), left));
      return;
    }
    const [cost, substitute] = [costOf(COST_ROW), costOf(SUBSTITUTE_ROW)];
    // Free tries go first, then the usual item; both start the fight without a question. The
    // substitute is offered only when the usual item falls short, and if that is lacking too, the
    // window for getting it opens.
    if (this.freeLeft > 0 || ConsumeHelp.getItemNow(cost).status) this.fight();
    else if (ConsumeHelp.getItemNow(substitute).status) this.offer(cost, substitute);
    else UIOpen.ToolsGetLocalShow?.(substitute);
  }

  /**
   * The player must agree before the substitute is used. The request for the fight carries only
   * `uid`, so this choice is not sent along.
   */
  private offer(cost: Item, substitute: Item): void {
    const text = GameUtil.format(Lang.v('fight', 'inbattletip'), cost.num, substitute.num);
    askOnce(Uncheck.DAO_ZEI, this, text, () => this.fight());
  }

  /** The fight begins with the pop-up gone. */
  private fight(): void {
    this.close();
    PBjianghudaozei.reqSoLoUnit(this.uid);
  }
}
