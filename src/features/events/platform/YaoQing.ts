/*
 * Shows the friends who came by invitation as a row of seats, each with a head and a chest, above
 * a bar that counts them. The store's `askInfo` feeds it all: who came, which chests are taken and
 * when the event ends. `init` builds the seats once and then asks for that data; later redraws
 * only update the seats that exist. Friends fill places in the order of the invite list, counted
 * from 1, and a place is also the id of its chest in the table.
 */
import { TableMng } from '../../../core/data/TableMng';
import { sdk_share } from '../../../core/host/ShareBridge';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { HeadItem, HeadType } from '../../../ui/widgets/HeadItem';
import { RewardTip } from '../../../ui/widgets/RewardTip';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PByunying as store } from '../welfare/questionnaire/PByunying';
import { invitedTo, inviteSeats } from './invitations';
import { YaoQingItemUI, YaoQingUI } from './views.ui';

const RULES = 54;
const PITCH = 124;
const BAR = 616;
const HEAD = 0.52;
const TICK = 1000;
const [CLOSED, OPEN] = ['res/toplight/baoxiang_01.png', 'res/toplight/baoxiang_02.png'];

/** A place beside the player, and the chest that somebody there opens. */
class YaoQingItem extends YaoQingItemUI {
  private readonly head = new HeadItem(HeadType.round);

  constructor(private readonly place: number) {
    super();
    this.head.body.scale(HEAD, HEAD);
    this.sp_head.addChild(this.head.body);
    this.lb_place.text = GameUtil.format(Lang.v('common', 'dijiming'), place);
    UIHelp.AddClick(this.btn_add, this, () => sdk_share(), [], true);
    UIHelp.AddClick(this.img_box, this, this.openBox, [], true);
  }

  /**
   * Runs on every redraw, possibly before `askInfo` is there; the seat then looks empty and its
   * chest closed.
   */
  update(): void {
    const friend = invitedTo(this.place);
    const isTaken = this.isTaken;
    // A place without a reward in the table has no chest, and then neither the mark nor the red
    // dot may show.
    this.img_box.visible = this.reward !== '';
    this.img_box.skin = isTaken ? OPEN : CLOSED;
    this.img_taken.visible = this.img_box.visible && isTaken;
    this.img_red.visible = this.img_box.visible && friend !== undefined && !isTaken;
    this.btn_add.visible = friend === undefined;
    this.sp_head.visible = friend !== undefined;
    this.showHead(friend?.imgUrl ?? '');
  }

  /** A head of the game by its number, or a picture of the platform. */
  private showHead(picture: string): void {
    // A web address is not a number and falls back to 0, after which its picture is put on the
    // icon. A text such as `12` just picks head 12.
    this.head.updateIcon(Number(picture) || 0);
    if (/^https?:\/\//.test(picture)) this.head.body.img_icon.skin = picture;
  }

  private get reward(): string {
    return TableMng.getTB('yaoqingyouli').has(this.place) ? TableMng.v_s('yaoqingyouli', this.place, 'yqhyjl') : '';
  }

  private get isTaken(): boolean {
    return store.askInfo?.getIds.includes(this.place) ?? false;
  }

  private openBox(): void {
    // The chest claims only when a friend sits here and it is not yet taken. Otherwise a touch
    // shows what is inside.
    if (invitedTo(this.place) && !this.isTaken) store.askGetReward(this.place);
    else RewardTip.create(this.reward);
  }
}

/** Friends who came because the player has called them. */
export class YaoQing extends view(YaoQingUI) {
  override uihideIgnore = true;
  private seats: readonly YaoQingItem[] = [];

  override init(): void {
    super.init();
    const { ui } = this;
    // Places count from 1 while positions count from 0: index 2 is place 3 and stands at x = 248.
    this.seats = Array.from({ length: inviteSeats() }, (_, index) => {
      const seat = ui.sp_seats.addChild(new YaoQingItem(index + 1));
      seat.x = index * PITCH;
      return seat;
    });
    UIHelp.AddClick(ui.btn_invite, this, () => sdk_share(), [], true);
    tellRules(ui.btn_sm, RULES);
    this.hear(RENEWALS, () => store.openAsk());
    this.every(TICK, () => this.showTime());
    this.shows(() => this.show());
    store.openAsk();
  }

  private show(): void {
    const { ui, seats } = this;
    for (const seat of seats) seat.update();
    // Friends beyond the number of seats are not counted, so the bar can't grow past its full
    // width.
    const came = Math.min(seats.length, store.askInfo?.inviteList.length ?? 0);
    // With 3 of 5 seats filled the bar is 0.6 * 616 = 369.6 wide. Without seats the division is
    // skipped.
    ui.pn_bar.width = seats.length > 0 ? (came / seats.length) * BAR : 0;
    ui.pn_bar.visible = came > 0;
    ui.lb_bar.text = store.askInfo ? `${came}/${seats.length}` : '';
    this.showTime();
  }

  /**
   * Runs each second apart from `show`, so the countdown moves without redrawing the seats. The
   * label stays blank until an end time is known.
   */
  private showTime(): void {
    const end = store.askInfo?.endTime ?? 0;
    const left = end > 0 ? ServerTime.distServerTimeStr(end) : '';
    this.ui.lb_time.text = left ? GameUtil.format(Lang.v('activityyunying', 'time_0'), left) : '';
  }
}
