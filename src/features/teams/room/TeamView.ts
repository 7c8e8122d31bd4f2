/*
 * Runs the main window of a dungeon for three, which shows either the list of open rooms or the
 * player's own room. The room kind holds the state: buttons send requests through `kind.ask`, and
 * `draw` reads the kind afresh and sets every part from it. Whether `seats()` is null decides
 * between the two faces. `init` must build the figures and cards before the first draw, since
 * `drawSeats` indexes them by place. Ways into a room pass through `enter`, which checks the
 * attempts left.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { LOGIN, NEW_DAY } from '../../../core/net/commands';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { nameHtml } from '../../../core/text/nameHtml';
import { escapeHtml, HtmlLabel, type Node } from '../../../engine';
import { ReachTarget } from '../../../framework/ReachTarget';
import { UIHelp } from '../../../framework/UIHelp';
import { CommentBar } from '../../../ui/widgets/CommentBar';
import { CreateRoomView } from './CreateRoomView';
import { InviteView } from './InviteView';
import { RoomCardRow } from './RoomCardRow';
import type { RoomAbout, RoomKind, Seat } from './RoomKind';
import { RoomView } from './RoomView';
import { CHAT, PAPER_HEIGHT, type TeamUI } from './room.ui';
import { SeatCard } from './SeatCard';
import { SeatFigure } from './SeatFigure';
import { ShareView } from './ShareView';

const FULL = 3;
const PLACES = [0, 1, 2] as const;
/**
 * Taking 20 off the chat's 800 leaves 780, and with each line at x 10 there is a margin of 10 on
 * both sides.
 */
const LINE = { width: CHAT.width - 20, gap: 8, color: '#2b3538', fontSize: 26 } as const;
/** The dungeon that has just begun waits among the pop-ups, and whoever lost it would stay behind. */
const BEGINS = 'pro5436';

/** The rooms of a dungeon for three, and the player's own with its seats and its talk. */
export class TeamView extends RoomView<TeamUI> {
  override keepForBattle = true;
  private about: RoomAbout | null = null;
  private figures: readonly SeatFigure[] = [];
  private cards: readonly SeatCard[] = [];
  /**
   * The talk as last drawn, so that `drawLines` can skip unchanged text.
   */
  private shownLines = '';

  constructor(kind: RoomKind) {
    super(kind, 'TeamView');
  }

  static create(kind: RoomKind): void {
    new TeamView(kind).open();
  }

  override init(): void {
    super.init();
    const { ui, kind } = this;
    const { ask } = kind;
    this.about = ui.sp_about.addChild(new kind.about());
    // Figure and card holders are found by name, so the layout needs `sp_figure_` and `sp_card_`
    // for each place from 0 to 2.
    this.figures = PLACES.map((place) => {
      const holder = ui.named(`sp_figure_${place}`)!;
      return holder.addChild(new SeatFigure(() => this.invite()));
    });
    this.cards = PLACES.map((place) => ui.named(`sp_card_${place}`)!.addChild(new SeatCard(kind, place)));
    this.bind(ui.btn_sm, () => kind.rules && UIOpen.WanFaShouMShow?.(kind.rules));
    this.bind(ui.btn_res, () => kind.buy?.());
    this.bind(ui.btn_create, () => this.enter(() => CreateRoomView.create(kind)));
    // `quick`, `dissolve`, `leave` and `say` are handed over as bare functions and called without
    // `ask` as their `this`, so a kind must not write them to depend on it.
    this.bind(ui.btn_join, () => this.enter(ask.quick));
    this.bind(ui.btn_jiesan, ask.dissolve);
    this.bind(ui.btn_tuichu, ask.leave);
    this.bind(ui.btn_share, () => ShareView.create(kind));
    this.bind(ui.btn_ready, () => ask.ready?.());
    this.bind(ui.btn_enterMap, () => this.start());
    // The same window as for creating a room, told by the second argument that it is about the
    // existing one.
    this.bind(ui.img_limit, () => CreateRoomView.create(kind, true));
    this.bind(ui.img_queue, () => ask.turn?.());
    new CommentBar(ui.txt_input, ui.img_sendChat, { send: ask.say });
    this.hear(LOGIN, () => ask.status());
    this.hear(NEW_DAY, () => ask.rooms());
    this.shows(() => this.draw());
  }

  override onEnter(): void {
    super.onEnter();
    this.kind.ask.rooms();
    this.kind.news?.();
  }

  override refByNetData(): void {
    // News is passed on only while this layer is active; `onEnter` asks for it again on coming
    // back.
    if (this.layerActive) this.kind.news?.();
  }

  /** The talk takes what the paper gains on tall screens. */
  override resize(): void {
    super.resize();
    const { ui } = this;
    // A paper of 700 gives 66 more: the chat grows from 160 to 226, and the input box moves from
    // 414 to 480. At the base height of 634 nothing moves.
    const more = ui.img_paper.height - PAPER_HEIGHT;
    ui.pn_chat.height = CHAT.height + more;
    ui.box_say.y = ui.pn_chat.y + ui.pn_chat.height + 10;
  }

  protected override missed(): void {
    this.kind.ask.exit?.();
  }

  override dispose(): void {
    // The flag is read before the base class disposes, so a view already marked as deleted does
    // not send `exit` again.
    if (!this.isdelete) this.kind.ask.exit?.();
    super.dispose();
  }

  /**
   * Wraps each button's action so that pending reach targets are dropped first, except those of
   * `BEGINS`. The filter runs before the action, so a target which the action itself adds is kept.
   */
  private bind(node: Node, act: () => unknown): void {
    const press = () => {
      ReachTarget.listTars = ReachTarget.listTars.filter(({ funcName }) => funcName === BEGINS);
      act();
    };
    UIHelp.AddClick(node, this, press, [], true);
  }

  private draw(): void {
    const { ui, kind } = this;
    // Comes before everything else, so a player who was sent away sees no half-updated window.
    if (kind.isOver?.()) {
      this.close();
      return;
    }
    const seats = kind.seats();
    const isInside = seats !== null;
    this.about?.update(isInside);
    // Blank until the count is known, so that no misleading 0 appears; a negative count shows as
    // 0.
    ui.lb_res.text = this.isCounted ? String(Math.max(0, kind.tries.left())) : '';
    ui.btn_res.visible = kind.buy !== undefined;
    ui.btn_close.visible = !(isInside && kind.holds);
    ui.lst_rooms.visible = ui.btn_create.visible = ui.btn_join.visible = !isInside;
    ui.box_seats.visible = isInside;
    const rooms = isInside ? [] : kind.rooms();
    // Null rooms, not yet told by the server, do not count as none: the hint needs a known list of
    // length 0.
    ui.lb_nobody.visible = !isInside && rooms?.length === 0;
    const enter = (go: () => void) => this.enter(go);
    UIHelp.fillList(
      ui.lst_rooms,
      RoomCardRow,
      rooms?.map((room) => ({ room, kind, enter })),
    );
    // No room is passed on as an empty array, which `drawSeats` recognises by its length.
    this.drawSeats(seats ?? []);
    this.drawCommands(seats ?? []);
    if (isInside) this.drawLines();
  }

  private drawSeats(seats: readonly (Seat | null)[]): void {
    const isInside = seats.length > 0;
    const own = this.ownSeat(seats);
    const mayInvite = own?.isCaptain === true && !this.kind.isBusy?.();
    for (const place of PLACES) {
      const seat = seats[place] ?? null;
      const figure = this.figures[place]!;
      if (isInside) figure.show(seat, mayInvite);
      else figure.wait(place === 0 ? this.kind.figure() : 0);
      this.cards[place]!.show(seats, own?.isCaptain === true);
    }
  }

  private drawCommands(seats: readonly (Seat | null)[]): void {
    const { ui, kind } = this;
    const own = this.ownSeat(seats);
    const count = seats.filter(Boolean).length;
    // Busy rules out `isFree` and with it `leads`, so during a war only the button for watching
    // remains of the commands below.
    const isFree = own !== null && !kind.isBusy?.();
    const leads = isFree && own.isCaptain;
    ui.btn_jiesan.visible = leads;
    ui.btn_share.visible = leads && count < FULL;
    // A war that is on can be watched again.
    const isOn = own !== null && kind.isBusy?.() === true;
    // Where two suffice, the captain sees the button even when alone, and `start` then explains
    // that people are missing. Where three are needed, it appears only with the third.
    ui.btn_enterMap.visible = isOn || (leads && (kind.least < FULL || count >= kind.least));
    ui.btn_enterMap.label = isOn ? '观战' : '出发';
    ui.btn_tuichu.visible = isFree && !own.isCaptain;
    // Builds on the leave button's visibility, so it is for free members who are not captain, and
    // only where the kind tells of readiness.
    ui.btn_ready.visible = ui.btn_tuichu.visible && own?.isReady !== undefined;
    ui.btn_ready.label = Lang.v('qunxiahuicui', own?.isReady ? 'quxiaoZb' : 'zhunbei');
    ui.img_limit.visible = leads && kind.ask.changeLimit !== undefined;
    ui.img_queue.visible = leads && kind.ask.turn !== undefined && count > 1;
  }

  private ownSeat(seats: readonly (Seat | null)[]): Seat | null {
    return seats.find((seat) => seat && PBrole.isSelf(seat.rid)) ?? null;
  }

  /** Names and talk are text, whatever stands in them. */
  private drawLines(): void {
    const lines = this.kind.lines();
    // Another room may begin with the same words.
    const key = lines.map(({ name, text }) => `${name}：${text}`).join('\n');
    if (key === this.shownLines) return;
    this.shownLines = key;
    const { sp_chat, pn_chat } = this.ui;
    // The lines are rebuilt from nothing and stacked by a running `y`.
    sp_chat.destroyChildren();
    let y = 0;
    for (const { name, quality, text } of lines) {
      const line = new HtmlLabel();
      const { width, color, fontSize } = LINE;
      Object.assign(line, { x: 10, y, width, color, fontSize, wordWrap: true });
      // Both parts go into HTML, so the spoken text is escaped here and the name goes through
      // `nameHtml`; inserting either raw would let its characters act as markup.
      line.html = `${HtmlText.font(nameHtml(name), GameColor.getColor(quality))}：${escapeHtml(text)}`;
      sp_chat.addChild(line);
      y += line.height + LINE.gap;
    }
    // The content gets its new size before the panel refreshes and scrolls, since the scroll range
    // depends on it.
    sp_chat.size(LINE.width, y);
    pn_chat.refresh();
    // Goes to the newest line: content of 400 in a panel of 160 scrolls to 240, while content of
    // 106 stays at 0.
    pn_chat.scrollTo(0, Math.max(0, y - pn_chat.height));
  }

  // ---- commands ----

  /** The server has told how many attempts are left. */
  private get isCounted(): boolean {
    // A kind whose tries have no `isKnown` counts as known from the start.
    return this.kind.tries.isKnown?.() ?? true;
  }

  /** Only who has an attempt left goes into a room. */
  private enter(go: () => void): void {
    const { tries, buy } = this.kind;
    // Before the count is known a press does nothing, neither entering nor offering to buy.
    if (!this.isCounted) return;
    if (tries.left() > 0) go();
    else if (buy) buy();
    else say(Lang.v('gumu', 'notime'));
  }

  private invite(): void {
    // Checked again at the press, as the kind may have become busy since the figure was drawn.
    if (!this.kind.isBusy?.()) InviteView.create(this.kind);
  }

  private start(): void {
    const count = this.kind.seats()?.filter(Boolean).length ?? 0;
    // Null seats count as 0 people, so outside a room this ends in the notice as well.
    if (count < this.kind.least) say(Lang.v('gumu', 'renLimit'));
    else this.kind.ask.start();
  }
}
