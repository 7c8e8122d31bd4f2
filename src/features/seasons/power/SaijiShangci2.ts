/*
 * Lets the leader pick a member, put together a gift from the common stores and send it. One
 * `Bestowal` holds the member and the chosen items; this window, its cells, the member list and
 * the amount popup all work on that object, and its callback redraws the window. The usual path is
 * member, thing, amount, then `bestow`; the other button leaves the sharing out to `askOnekey`. A
 * success message or a renewal clears the choice, so nothing chosen carries over into the next
 * gift.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { RENEWALS } from '../../../core/net/commands';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import type { Texts } from '../../../defs/Texts';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBsaiji2shangci } from '../../../state/season/PBsaiji2shangci';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { tellRules } from '../../../ui/widgets/tellRules';
import { Bestowal, kindOf, limitOf, receivedBy } from './Bestowal';
import { SaijiShangci2UI, SaijiShangciItem2UI } from './bestowal.ui';
import { SaijiShangciList2 } from './SaijiShangciList2';
import { SaijiShangciPop2 } from './SaijiShangciPop2';

const RULES = 150;
/** Row of table `s2jianghuconst`: the merit that a member needs. */
const MERIT = 74;
/**
 * The grid is filled up with empty places to at least this many cells.
 */
const LEAST_CELLS = 20;
const HEAD = 150;
const NOBODY = '#fbf6ea';
const CHOSEN = { w: 110, spaceX: 18, center: true } as const;

const fly = (key: Texts['saiji']) => say(Lang.v('saiji', key));

interface Stored {
  /** "type_id_count"; nothing for an empty place. */
  readonly entry: string;
  /**
   * The same object in each cell, so a cell can tell what is chosen and for whom without asking
   * the window.
   */
  readonly bestowal: Bestowal;
}

/**
 * One place of the stores. It reads the choice from the shared `Bestowal` at each refresh and
 * keeps no count of its own.
 */
class SaijiShangciItem2 extends SaijiShangciItem2UI {
  private stored: Stored | null = null;
  /**
   * The item's own tips are off because a press on it has to open the amount popup.
   */
  private readonly item = GoodsItem.of(this.box_item, { opensTips: false });

  constructor() {
    super();
    this.item.addClick(this, () => this.press());
  }

  refreshData(stored: Stored): void {
    const { entry, bestowal } = stored;
    this.stored = stored;
    // An empty place has no item: picture, tick and text are all blanked below, which also clears
    // what a reused cell showed before.
    const item = entry ? ItemCreateHelp.createItemByString(entry) : null;
    const chosen = bestowal.countOf(kindOf(entry));
    this.box_item.visible = item !== null;
    this.item.UpdateByItem(item);
    this.item.SetNumNull();
    this.item.setBlack(item !== null && bestowal.isGiven(kindOf(entry)));
    this.img_chosen.visible = item !== null && chosen > 0;
    // What remains after the present choice, over the whole stock: 50 in store with 8 chosen reads
    // 42/50. Nothing has left the stores at this point.
    this.lb_left.text = item ? `${GameUtil.numberBrief(item.num - chosen)}/${GameUtil.numberBrief(item.num)}` : '';
  }

  private press(): void {
    // `stored` is null until the first refresh; the defaults turn that case and an empty place
    // into the same quiet return.
    const { entry = '', bestowal } = this.stored ?? {};
    if (!entry || !bestowal) return;
    // A member has to come first, since what has been given already is judged for the chosen
    // member.
    if (!bestowal.member) fly('shangci_tip2');
    else if (bestowal.isGiven(kindOf(entry))) fly('shangci_tip4');
    else SaijiShangciPop2.create(bestowal, entry);
  }
}

/** The leader of a power rewards its members from the common stores. */
export class SaijiShangci2 extends view(SaijiShangci2UI) {
  private readonly bestowal = new Bestowal(() => this.show());

  override init(): void {
    super.init();
    const { btn_head, btn_change, btn_ok, btn_all, btn_sm, lb_need } = this.ui;
    TopResShow.create(this, [AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao]);
    lb_need.text = GameUtil.format(Lang.v('saiji', 'shangci_tip7'), TableMng.v_s('s2jianghuconst', MERIT, 'args'));
    for (const button of [btn_head, btn_change]) UIHelp.AddClick(button, this, this.chooseMember, [], true);
    UIHelp.AddClick(btn_ok, this, this.bestow, [], true);
    UIHelp.AddClick(btn_all, this, () => PBsaiji2shangci.askOnekey(), [], true);
    tellRules(btn_sm, RULES);
    // Answers to the single gift and to the sharing-out; both clear the choice and differ only in
    // the words.
    this.hear(6003, () => this.done('已送到他手上'));
    this.hear(6004, () => this.done('按战功分下去了'));
    // What the chosen member has got today may have changed.
    this.hear(RENEWALS, () => {
      this.bestowal.clear();
      PBsaiji2shangci.askEnter();
    });
    this.shows(() => this.show());
    PBsaiji2shangci.askEnter();
  }

  private show(): void {
    const { ui, bestowal } = this;
    // An empty store is an empty text, which splits into one empty part; the filter removes it, so
    // it isn't taken for a thing.
    const pool = PBsaiji2shangci.rewards.split(',').filter(Boolean);
    // 13 things get 7 empty places; 25 get none.
    const empty = Array.from({ length: Math.max(0, LEAST_CELLS - pool.length) }, () => '');
    UIHelp.fillList(
      ui.lst_pool,
      SaijiShangciItem2,
      [...pool, ...empty].map((entry) => ({ entry, bestowal })),
    );
    // Only the leader can touch these two. The head and the change button stay active for
    // everyone, and `chooseMember` tells the others why nothing opens.
    for (const button of [ui.btn_ok, ui.btn_all]) {
      button.gray = !PBsaiji2shangci.leader;
      button.mouseEnabled = PBsaiji2shangci.leader;
    }
    this.showMember();
    ui.sp_chosen.destroyChildren();
    if (bestowal.items.length > 0) GoodsItemMng.CreateAndUpdate(ui.sp_chosen, bestowal.items.join(','), CHOSEN);
  }

  private showMember(): void {
    const { ui, bestowal } = this;
    const { member } = bestowal;
    ui.sp_head.destroyChildren();
    ui.img_add.visible = member === null;
    ui.lb_nobody.visible = member === null;
    ui.btn_change.label = member ? '换一位' : '选成员';
    ui.lb_member.text = member?.name ?? '赏给谁';
    ui.lb_member.color = member ? GameColor.getColorScene(member.quality) : NOBODY;
    // Blanked before the early return, so the count of the last member doesn't stay once nobody is
    // chosen.
    ui.lb_count.text = '';
    if (!member) return;
    // Things received today and things now chosen are counted together: 2 received and 1 chosen
    // show as 3 against the limit.
    ui.lb_count.text = GameUtil.format(
      Lang.v('saiji', 'shangci_today'),
      receivedBy(member).length + bestowal.items.length,
      limitOf(member),
    );
    const head = HeadItemHelp.Create1(ui.sp_head, HEAD);
    head.updateIcon(member.head);
    head.updateFrame(member.headBox);
    head.setLvShow(false);
  }

  private done(words: string): void {
    say(words);
    // Clearing is what empties the picture after a gift; the stores themselves come from
    // `PBsaiji2shangci`.
    this.bestowal.clear();
  }

  private chooseMember(): void {
    if (PBsaiji2shangci.leader) SaijiShangciList2.create(this.bestowal);
    else fly('shangci_tip6');
  }

  private bestow(): void {
    const { member, items } = this.bestowal;
    // Tells the first thing that is lacking: a member, then items, then room under the day's
    // limit. The items go out joined by commas, in the form in which the choice holds them.
    if (!member) fly('shangci_tip2');
    else if (items.length === 0) fly('shangci_tip3');
    else if (receivedBy(member).length >= limitOf(member)) fly('shangci_tip1');
    else PBsaiji2shangci.askFenpei(member.rid, items.join(','));
  }
}
