/*
 * Shows one set of emoticons at a time and sends the touched one to the channel and partner held
 * in PBchat. Choosing a set rebuilds the buttons, and each button carries its set and number to
 * sendFace.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { TextShield } from '../../../core/text/TextShield';
import { Button } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBchat } from '../../../state/chat/PBchat';
import { ChatFaceUI } from './ChatPopups.ui';

const FACES = 16;
const COLUMNS = 6;
const SIZE = 88;
const PITCH = 104;
const MARGIN = 8;

/** The emoticons, in three sets. A touched one is sent at once. */
export class ChatFace extends view(ChatFaceUI) {
  override init(): void {
    super.init();
    for (const [set, button] of this.setButtons().entries()) UIHelp.AddClick(button, this, this.showSet, [set]);
    this.showSet(0);
  }

  private setButtons(): Button[] {
    const { btn_face0, btn_face1, btn_face2 } = this.ui;
    return [btn_face0, btn_face1, btn_face2];
  }

  private showSet(set: number): void {
    const { img_choice, pn_cnt } = this.ui;
    const chosen = this.setButtons()[set]!;
    // Centres the frame on the chosen button: at x 56, 80 wide, with a frame of 100, it lands at
    // 46.
    img_choice.x = chosen.x + (chosen.width - img_choice.width) / 2;
    pn_cnt.destroyChildren();
    pn_cnt.scrollTo(0, 0);
    for (let index = 0; index < FACES; index++) {
      const face = pn_cnt.addChild(new Button());
      face.skin = `res/icon/chat/${set}/${index + 1}.png`;
      face.size(SIZE, SIZE);
      // Six to a row: index 7 is column 1 of row 1, at 112, 112.
      face.pos(MARGIN + (index % COLUMNS) * PITCH, MARGIN + Math.floor(index / COLUMNS) * PITCH);
      UIHelp.AddClick(face, this, this.sendFace, [set, index + 1]);
    }
  }

  private sendFace(set: number, face: number): void {
    // A locked set can be looked at; a touch then tells the reason and leaves the window open.
    if (!PBchat.chatFaceUnLock(set)) {
      say(TableMng.v_s('emoticon', set, 'tips'));
      return;
    }
    const { msgSendType, targTalkRid, targTalkSid } = PBchat;
    // An emoticon travels as text, number 3 of set 1 as "1_3"; the true tells it from a typed
    // line.
    TextShield.chatShield(msgSendType, `${set}_${face}`, targTalkRid, true, targTalkSid);
    this.close();
  }
}
