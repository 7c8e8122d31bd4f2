/*
 * Draws one record of the private list, either as a partner or as the entry for new friends. A
 * cell can be filled again with another record, so refreshData sets each visibility both ways.
 */
import { GameColor } from '../../../core/text/GameColor';
import type { ChatMsgData } from '../../../proto';
import { ChatHelp } from '../../../state/chat/ChatHelp';
import { PBchat } from '../../../state/chat/PBchat';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { ChatPlyHeadUI } from './ChatPopups.ui';

/** A private partner in the list, or the entry that leads to new friends. */
export class ChatPlyHead extends ChatPlyHeadUI {
  private readonly head = HeadItemHelp.Create1(this.img_head, 110);

  refreshData(record: ChatMsgData): void {
    const { sender } = record;
    const isAdd = ChatHelp.isAddFriend(record);
    const isChosen = !isAdd && sender?.rid === PBchat.targTalkRid;
    this.img_add.visible = isAdd;
    this.img_head.visible = this.lb_name.visible = this.img_delete.visible = !isAdd;
    this.img_chocie.visible = isChosen;
    // The partner whose conversation is chosen gets no red dot, whatever the store says of him.
    this.img_red.visible = !isAdd && !isChosen && PBchat.getPlayerTipStatus(sender?.rid ?? '');
    // Without a sender there is nothing to take a name, icon or frame from.
    if (!sender) return;
    this.lb_name.text = sender.name;
    GameColor.setColor2(this.lb_name, ChatHelp.nameQuality(sender));
    this.head.updateIcon(sender.image);
    this.head.updateFrame(sender.headBox);
  }
}
