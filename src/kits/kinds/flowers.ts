import { UIOpen } from '../../core/data/registry/openers';
import { GameColor } from '../../core/text/GameColor';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { escapeHtml } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { PBroleSys } from '../../login/PBroleSys';
import type { GiveFriend, GivenRecord, Responses } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { FriendHelp } from '../../state/friends/FriendHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';
import { pickCount } from '../../ui/widgets/pickCount';
import { FlowerFriendUI, FlowerGiftUI, FlowerRecordUI, FlowersUI } from './flowers.ui';
import type { Ranking } from './RankPage';

/** Friends give each other flowers, and both climb in the ranking. */
export interface Flowers {
  /** An item text: the flower, and how many there must be to give any. */
  item(): string;
  /** The words on both tabs, with a comma between them; by default friends and boxes. */
  tabs?(): string;
  /** A line of the records, with {0} for the giver, {1} for the flowers and {2} for what they were worth. */
  line(): string;
  friends(): readonly GiveFriend[];
  records(): readonly GivenRecord[];
  askFriends(): void;
  askRecords(): void;
  give(count: number, rid: string): void;
  /** Flowers came that the player hasn't seen in the records yet. */
  hasNews(): boolean;
  seen(): void;
  /** The commands that bring friends, records and news. */
  readonly answers: readonly (keyof Responses)[];
}

const HEAD = 124;
const ONLINE = '#0b8940';
const AWAY = '#787878';

const heldOf = (flowers: Flowers) => {
  const { id, type } = ItemCreateHelp.createItemByString(flowers.item());
  return CommonHelp.getItemOrPropNum(type, id);
};
const canGive = (flowers: Flowers) => CommonHelp.checkPropEnough(ItemCreateHelp.createItemByString(flowers.item()));

/** Those who are here first, then those who left last; among equals the strongest. */
export function byPresence(a: GiveFriend, b: GiveFriend): number {
  if (a.offlineTime === b.offlineTime) return Number(b.zhanli) - Number(a.zhanli);
  if (a.offlineTime === 0 || b.offlineTime === 0) return a.offlineTime - b.offlineTime;
  return b.offlineTime - a.offlineTime;
}

/** How many flowers a friend gets. */
class FlowerGift extends UILayer<FlowerGiftUI> {
  constructor(
    private readonly flowers: Flowers,
    private readonly rid: string,
  ) {
    super(FlowerGiftUI);
  }

  override init(): void {
    super.init();
    const { ui, flowers, rid } = this;
    const held = heldOf(flowers);
    const { id, type } = ItemCreateHelp.createItemByString(flowers.item());
    GoodsItem.of(ui.box_cell).UpdateByStr(flowers.item());
    const { name } = GoodsInfoHelp.getNIQInfo(id, type);
    ui.lb_name.text = name;
    ui.lb_held.text = GameUtil.format(Lang.v('act2308', 'held'), held);
    const picker = pickCount(this, held);
    UIHelp.AddClick(ui.btn_ok, this, () => {
      picker.clean();
      flowers.give(picker.count, rid);
      this.close();
    });
  }
}

interface FriendRow {
  readonly friend: GiveFriend;
  readonly flowers: Flowers;
}

class FlowerFriend extends FlowerFriendUI {
  private readonly head = HeadItemHelp.Create2(this.btn_head, HEAD);
  private row: FriendRow | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_head, this, () => this.row && PBroleSys.openPlayerInfo(this.row.friend.rid));
    UIHelp.AddClick(this.btn_give, this, this.give, [], true);
  }

  refreshData(row: FriendRow): void {
    this.row = row;
    const { sex, headBox, level, roleName, quality, charm, offlineTime } = row.friend;
    this.head.updateIcon(sex);
    this.head.updateFrame(headBox);
    this.head.updateLv(level);
    this.lb_name.text = roleName;
    GameColor.setColor2(this.lb_name, quality);
    this.lb_charm.text = `${Lang.v('act2307', 'rank_charm')} ${GameUtil.numberShowM(charm, true)}`;
    this.lb_online.text = FriendHelp.getOnlineStr(offlineTime);
    this.lb_online.color = offlineTime > 0 ? AWAY : ONLINE;
    this.btn_give.disabled = !canGive(row.flowers);
  }

  private give(): void {
    if (this.row && canGive(this.row.flowers)) new FlowerGift(this.row.flowers, this.row.friend.rid).open();
  }
}

class FlowerRecord extends FlowerRecordUI {
  refreshData({ text, time }: { readonly text: string; readonly time: number }): void {
    this.lb_text.html = text;
    this.lb_time.text = ServerTime.getDistNowTimeStr(time);
  }
}

const FRIENDS = 0;

/** To whom the player may give flowers, and from whom he got some. */
class FlowerWindow extends UILayer<FlowersUI> {
  private tab = FRIENDS;
  /** The server has told who or what stands on the tab. */
  private isTold = false;

  constructor(private readonly flowers: Flowers) {
    super(FlowersUI);
  }

  override init(): void {
    super.init();
    const { ui, flowers } = this;
    UIHelp.AddClick(ui.btn_add, this, () => UIOpen.FriendShow?.(SysId.FRIEND_ADD), [], true);
    ui.tab_view.labels = flowers.tabs?.() ?? `${Lang.v('act2308', 'lb_hylb')},${Lang.v('act2308', 'lb_lhjl')}`;
    ui.tab_view.selectHandler = (index) => this.choose(index);
    this.choose(FRIENDS);
    this.hear(flowers.answers, () => {
      this.isTold = true;
      this.draw();
    });
    this.shows(() => this.draw());
  }

  /** A gift or a visit may have changed what the server knows of friends. */
  override onEnter(): void {
    const isBack = this.onenterCallOnce;
    super.onEnter();
    if (isBack) this.choose(this.tab);
  }

  private choose(tab: number): void {
    this.tab = tab;
    this.isTold = false;
    if (tab === FRIENDS) this.flowers.askFriends();
    else {
      this.flowers.askRecords();
      this.flowers.seen();
    }
    this.draw();
  }

  private draw(): void {
    const { ui, flowers, tab } = this;
    const isFriends = tab === FRIENDS;
    const friends = [...flowers.friends()].sort(byPresence).map((friend) => ({ friend, flowers }));
    const records = [...flowers.records()].sort((a, b) => b.time - a.time);
    ui.lst_friends.visible = isFriends;
    ui.lst_records.visible = !isFriends;
    UIHelp.fillList(ui.lst_friends, FlowerFriend, friends);
    UIHelp.fillList(
      ui.lst_records,
      FlowerRecord,
      records.map((record) => ({ text: this.textOf(record), time: record.time })),
    );
    ui.lb_held.text = GameUtil.format(Lang.v('act2308', 'held'), heldOf(flowers));
    const isEmpty = (isFriends ? friends : records).length === 0;
    ui.lb_none.text = isEmpty && this.isTold ? Lang.v('act2308', isFriends ? 'nofriends' : 'noflowers') : '';
    ui.img_red_friends.visible = canGive(flowers);
    ui.img_red_records.visible = flowers.hasNews();
  }

  private textOf({ name, quality, giveCnt, charmCnt }: GivenRecord): string {
    const giver = HtmlText.font(escapeHtml(name), GameColor.getColor(quality));
    return GameUtil.format(this.flowers.line(), giver, giveCnt, charmCnt);
  }
}

/** The button in the ranking that leads to the flowers. */
export const flowerButton = (flowers: Flowers): NonNullable<Ranking['button']> => ({
  // Records are made before the texts have come.
  get text() {
    return Lang.v('act2308', 'giveflowers');
  },
  press: () => new FlowerWindow(flowers).open(),
  isRed: () => canGive(flowers) || flowers.hasNews(),
});
