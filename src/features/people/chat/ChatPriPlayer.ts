/*
 * Lists the private partners and carries out what the player does with them. The field records is
 * what the list shows at the moment, and the cells find their partner by index in it, so show
 * replaces both together. Choices are written to PBchat first; the chat window is told afterwards
 * through onPrivateSelect.
 */
import { ask } from '../../../core/data/registry/prompts';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import type { ChatMsgData } from '../../../proto';
import { ChatHelp } from '../../../state/chat/ChatHelp';
import { PBchat } from '../../../state/chat/PBchat';
import { ChatPlyHead } from './ChatPlyHead';
import { ChatPriPlayerUI } from './ChatPopups.ui';

const LOSS = '说过的话都会清掉，找不回来。清掉吗？';

/** What the list needs of the chat window. */
interface Conversation {
  onPrivateSelect(): void;
}

/** The private partners: choose one, drop one, or go and find new friends. */
export class ChatPriPlayer extends UILayer<ChatPriPlayerUI> {
  private records: readonly ChatMsgData[] = [];

  constructor(private readonly chat: Conversation) {
    super(ChatPriPlayerUI);
  }

  static create(chat: Conversation): void {
    new ChatPriPlayer(chat).open();
  }

  override init(): void {
    super.init();
    this.show(ChatHelp.showPrivateMsg());
  }

  /** The list anew, and the chosen partner's conversation in the window below. */
  showAllMsg(): void {
    this.show(ChatHelp.showPrivateMsg());
    this.chat.onPrivateSelect();
  }

  /**
   * Takes one row out of the records at hand instead of asking ChatHelp again. Drawing the rest
   * anew gives the later rows their new indexes.
   */
  justUpdatePriList(index: number): void {
    this.show(this.records.filter((_, i) => i !== index));
  }

  private show(records: readonly ChatMsgData[]): void {
    this.records = records;
    const { lst_pri } = this.ui;
    lst_pri.cellClass = ChatPlyHead;
    lst_pri.renderHandler = (cell, index) => this.showPartner(cell as ChatPlyHead, index);
    lst_pri.array = records;
  }

  private showPartner(cell: ChatPlyHead, index: number): void {
    const record = this.records[index]!;
    cell.refreshData(record);
    // A cell is drawn more than once, perhaps for another record. Without this, one click would
    // also run the handlers of earlier drawings.
    for (const button of [cell.img_delete, cell.img_add, cell.img_head]) button.offAll('click');
    UIHelp.AddClick(cell.img_delete, this, () => ask(this, LOSS, () => this.drop(index)));
    UIHelp.AddClick(cell.img_add, this, this.findFriends);
    UIHelp.AddClick(cell.img_head, this, this.choose, [record]);
  }

  private choose(record: ChatMsgData): void {
    PBchat.choosePartner(record.sender);
    this.close();
    this.chat.onPrivateSelect();
  }

  private drop(index: number): void {
    // The rid is read before anything is removed, because the index fits the present records
    // alone.
    const rid = this.records[index]?.sender?.rid ?? '';
    PBchat.deletePlayerInList(rid);
    PBchat.deletePrivate(rid);
    // Dropping somebody else leaves the open conversation as it is. Dropping the chosen partner
    // needs a new choice, and both the list and the window must follow.
    if (rid !== PBchat.targTalkRid) {
      this.justUpdatePriList(index);
      return;
    }
    PBchat.choosePartner();
    this.showAllMsg();
  }

  private findFriends(): void {
    const systems = SysOpenMng.gInst();
    // Checked before the windows are closed, so that a player without access to friends stays
    // where he is.
    if (!systems.checkOpenSys(SysId.FRIEND)) return;
    UILayerMng.gInst().removeAll();
    systems.OpenSys(SysId.FRIEND);
  }
}
