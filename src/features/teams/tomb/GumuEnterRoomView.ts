/*
 * Takes four digits from the player and sends them with the request to join the room. The window
 * closes without waiting for the answer; the store opens the room when that comes.
 */
import { say } from '../../../core/data/registry/prompts';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { isKey } from '../room/roomKey';
import { text } from './GumuHelp';
import { PBgumu } from './PBgumu';
import { GumuEnterRoomViewUI } from './tomb.ui';

/** Asks for what locks a room. */
export class GumuEnterRoomView extends UILayer<GumuEnterRoomViewUI> {
  constructor(private readonly room: string) {
    super(GumuEnterRoomViewUI);
  }

  static create(room: string): void {
    new GumuEnterRoomView(room).open();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_create, this, this.enter, [], true);
  }

  private enter(): void {
    const key = this.ui.txt_input.text;
    // An input such as `12a` gets a hint and leaves the window open to be corrected.
    if (!isKey(key)) {
      say(text('mimaLimit'));
      return;
    }
    PBgumu.askJoinTeam(this.room, key);
    this.close();
  }
}
