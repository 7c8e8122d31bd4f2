import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Panel } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { ChatSysUI } from './ChatSys.ui';

const NEAR_END = 10;
/** A finger that lets go this close to the end has read everything. */
const AT_END = 8;
const MOST_SHOWN = 99;

enum UnreadStatus {
  off,
  counting,
  /** The player has jumped to the first unread message. */
  jumped,
}

/** Counts what arrives while the player reads further up, and leads to the first of it. */
export class ChatUnread {
  private unr_status = UnreadStatus.off;
  private unreadNum = 0;
  /** Scroll position at which the first unread message begins. */
  private unreadpos = 0;
  private readonly panel: Panel;

  constructor(private readonly ui: ChatSysUI) {
    this.panel = ui.pn_chat;
    this.panel.on('mouseup', this, this.released);
    UIHelp.AddClick(ui.img_unread, this, this.jump);
  }

  reset(): void {
    this.unr_status = UnreadStatus.off;
    this.unreadNum = 0;
    this.unreadpos = 0;
    this.show();
  }

  /** A message has arrived. */
  count(): void {
    if (this.unr_status === UnreadStatus.jumped || this.leftBelow() <= NEAR_END) return;
    if (this.unr_status === UnreadStatus.off) this.unreadpos = this.panel.maxScrollY;
    this.unr_status = UnreadStatus.counting;
    this.unreadNum++;
    this.show();
  }

  /** Older messages have joined above. */
  shift(height: number): void {
    if (this.unr_status === UnreadStatus.counting) this.unreadpos += height;
  }

  private jump(): void {
    const { panel, unreadpos } = this;
    this.unr_status = UnreadStatus.jumped;
    this.unreadNum = 0;
    this.show();
    if (unreadpos > panel.maxScrollY) return;
    const isLastPage = panel.maxScrollY - unreadpos <= panel.height;
    panel.scrollTo(0, isLastPage ? panel.maxScrollY : unreadpos + panel.height);
    if (isLastPage) this.unr_status = UnreadStatus.off;
  }

  private released(): void {
    if (this.leftBelow() <= AT_END) this.reset();
  }

  private leftBelow(): number {
    return this.panel.maxScrollY - this.panel.scrollY;
  }

  private show(): void {
    const { img_unread, lb_unread } = this.ui;
    img_unread.visible = this.unr_status === UnreadStatus.counting;
    const count = this.unreadNum > MOST_SHOWN ? `${this.unreadNum}+` : this.unreadNum;
    lb_unread.text = GameUtil.format(Lang.v('chat', 'weidumsg'), count);
  }
}
