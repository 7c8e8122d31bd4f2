/*
 * Shows the seats of a running event as a paged board, below a header with the gains, the city's
 * bonus, the time left and the tries. Requests go out through PBjianghuevent, whose handlers write
 * the answers into its fields; the board and the header read them from there. A 5352 answer for
 * the same event rebuilds the page, while update redraws the seats that already stand. A press
 * goes to the award popup, the challenge popup or a request for the seat, depending on who holds
 * it.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { escapeHtml } from '../../../engine';
import { view } from '../../../framework/view';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { JiangHuTables } from '../classic/JiangHuTables';
import { PBjianghu } from '../classic/PBjianghu';
import { JiangHuEventUI } from './JiangHuEvent.ui';
import { JiangHuEventAward } from './JiangHuEventAward';
import { JiangHuEventUp } from './JiangHuEventUp';
import { PBjianghuevent, RoomPage } from './PBjianghuevent';
import { RoomBoard } from './RoomBoard';
import type { RoomHolder } from './RoomSlot';

const RULES = 63;
const MOST_ROW = 54;
const GREEN = '#8fd29b';
const RED = '#ff2020';
const BONUS = '+20%';
const CERTAIN = 10000;
/** Words on the seats of the better bands. */
const BANDS: Readonly<Record<number, string>> = { 5: '三倍', 4: '两倍', 3: '一倍' };

const text = (
  key: 'lb_4' | 'lb_10' | 'lb_12' | 'lb_14' | 'event_city' | 'event_num' | 'event_num_cd' | 'event_tip_up',
) => Lang.v('jianghu', key);

/** Seats in a city where something goes on: whoever sits there longer gets more. */
export class JiangHuEvent extends view(JiangHuEventUI) {
  override keepForBattle = true;
  private board!: RoomBoard;

  override init(): void {
    super.init();
    const { btn_sm, lb_title } = this.ui;
    lb_title.text = TableMng.v_s('jhshijian', PBjianghuevent.eventId, 'mingc');
    // The board gets functions instead of values, so each redraw reads the store as it is then. An
    // empty own() is what switches its button to looking for a free seat.
    this.board = new RoomBoard(this.ui, {
      first: () => PBjianghuevent.nowOccupyRoomId,
      taken: () => ({ highest: PBjianghuevent.maxOccupyRoomId, count: PBjianghuevent.occupyRoomCnt }),
      holder: holderOf,
      own: () => (PBjianghuevent.myRoomId > 0 ? '我的位子' : ''),
      // Only qualities 3 to 5 have a word: pz 4 gives 两倍, while pz 2, or no bands at all, gives an
      // empty string, which hides the plaque.
      band: (roomId) => BANDS[PBjianghuevent.getEventRoomPz(roomId)?.pz ?? 0] ?? '',
      ask: (page) => PBjianghuevent.reqEventRoomPage(page, RoomPage.given),
      find: () => this.findRoom(),
      press: (roomId) => this.press(roomId),
    });
    tellRules(btn_sm, RULES);
    this.hear(LOGIN, () => this.board.renew());
    const { eventId } = PBjianghuevent;
    // When it is over, the next one has other seats, in another city.
    this.hear(5351, ({ type }) => {
      // Compared with the id taken when the view opened. The store's own eventId is overwritten by
      // 5352, so it can't tell that the event has changed.
      if (type !== eventId) this.close();
    });
    this.hear(5352, ({ type }) => {
      if (type === eventId) this.build();
      else this.close();
    });
    this.every(1000, () => this.showTries());
    // The city beside it may change hands.
    this.shows(() => this.showEvent());
    // When reqEventData opens this view, the 5352 answer has already come, so the first page is
    // built here without waiting for another. The slots are made in build; update alone would find
    // none to fill.
    this.build();
    this.shows(() => this.update());
  }

  protected override missed(): void {
    PBjianghuevent.reqEventClose();
  }

  override dispose(): void {
    PBjianghuevent.reqEventClose();
    super.dispose();
  }

  private build(): void {
    this.board.build();
    this.countDown(this.ui.lb_time, PBjianghuevent.endTime, (seconds) => ServerTime.toClockHMS(seconds));
  }

  private update(): void {
    this.board.update();
    this.showTries();
  }

  /** What the event brings, which city it belongs to, and whom that city helps. */
  private showEvent(): void {
    const { lb_num, lb_city, lb_buff } = this.ui;
    const column = (name: 'shijlx' | 'suijjl' | 'zhanljl') => TableMng.v_s('jhshijian', PBjianghuevent.eventId, name);
    // The fourth part of the column is the chance: "3_8_2_2500" gives 2500, which is below 10000
    // and adds the words of lb_10. With three parts the default of 10000 holds and nothing is
    // added.
    const [, , , chance = CERTAIN] = column('suijjl').split('_').map(Number);
    lb_num.html = `${perMinute(column('shijlx'))}，${perMinute(column('suijjl'))}${chance < CERTAIN ? text('lb_10') : ''}`;
    const cityId = JiangHuTables.getEventByCityId(PBjianghuevent.cityId);
    lb_city.html = JiangHuTables.getCityNameHtml(cityId);
    const owner = ownerOf(cityId) || text('lb_4');
    const icon = iconOf(column('zhanljl'));
    // The owner's name is plain text going into HTML, so it is escaped; the icon and the coloured
    // bonus are markup and must not be.
    lb_buff.html = escapeHtml(owner) + GameUtil.format(text('event_city'), icon, '', HtmlText.font(BONUS, GREEN));
  }

  private showTries(): void {
    const { occupyCnt, recoverTime } = PBjianghuevent;
    // True while a try is still on its way back, not once it has returned. Then the count turns
    // red and the wait is appended.
    const isBack = recoverTime > 0;
    const wait = isBack ? HtmlText.font(ServerTime.distServerTimeStr(recoverTime), GREEN) : '';
    this.ui.lb_pk.html = GameUtil.format(
      text('event_num'),
      HtmlText.font(occupyCnt, isBack ? RED : GREEN),
      TableMng.v_s('jianghuconst', MOST_ROW, 'args'),
      isBack ? GameUtil.format(text('event_num_cd'), wait) : '',
    );
  }

  private findRoom(): void {
    PBjianghuevent.reqEventRoomPage(0, PBjianghuevent.myRoomId > 0 ? RoomPage.mine : RoomPage.free);
  }

  private press(roomId: number): void {
    const holder = holderOf(roomId);
    // The own seat must be tested before any other holder, or pressing it would open the
    // challenge. Taking a free seat while holding one asks first, because the 5353 answer empties
    // the former seat.
    if (holder?.rid === PBrole.getRid()) JiangHuEventAward.create(roomId);
    else if (holder) JiangHuEventUp.create(roomId);
    else if (PBjianghuevent.myRoomId === 0) PBjianghuevent.reqEventRoomGo(roomId);
    else ask(this, text('event_tip_up'), () => PBjianghuevent.reqEventRoomGo(roomId));
  }
}

/** A guild, or on the seasons' map a power. */
function ownerOf(cityId: number): string | undefined {
  if (!JiangHuTables.isJiangHuPlus()) return PBjianghu.getVoCity(cityId)?.server?.ownerName;
  return TableMng.v_s('s2shili', use('PBjianghuplus')?.getOwner(cityId) ?? 0, 'name');
}

function holderOf(roomId: number): RoomHolder | null {
  const room = PBjianghuevent.getEventRoomInfo(roomId);
  // A room absent from the list and one without a rid both count as free. NDGC_5353 relies on
  // this: it replaces the player's former room with a record that has just a roomId.
  if (!room?.rid) return null;
  return {
    rid: room.rid,
    name: room.playerName,
    quality: room.playerQuality,
    model: room.xiakeId,
    guild: room.armyName,
    line: GameUtil.format(text('lb_14'), GameUtil.numberShow(Number(room.zhanl))),
  };
}

function iconOf(item: string): string {
  return HtmlText.img(ConsumeHelp.getItemInfo(ItemCreateHelp.createItemByString(item)).iconskin, 32, 32);
}

function perMinute(item: string): string {
  return (
    iconOf(item) + GameUtil.format(text('lb_12'), GameUtil.numberShow(ItemCreateHelp.createItemByString(item).num))
  );
}
