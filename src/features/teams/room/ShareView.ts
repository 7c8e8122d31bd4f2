/*
 * Offers three channels for calling others to the room; a press sends the call through the room
 * kind, confirms it and closes the window.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { Audience, RoomKind } from './RoomKind';
import { RoomView } from './RoomView';
import type { ShareUI } from './room.ui';

/** Calls for others in one of the chat's channels. */
export class ShareView extends RoomView<ShareUI> {
  constructor(kind: RoomKind) {
    super(kind, 'ShareView');
  }

  static create(kind: RoomKind): void {
    new ShareView(kind).open();
  }

  override init(): void {
    super.init();
    const { img_kuafu, img_world, img_bang } = this.ui;
    UIHelp.AddClick(img_kuafu, this, this.share, ['all'], true);
    UIHelp.AddClick(img_world, this, this.share, ['world'], true);
    UIHelp.AddClick(img_bang, this, this.share, ['guild'], true);
  }

  private share(to: Audience): void {
    // A section id that converts to 0 or to no number means no guild: the player gets a notice,
    // nothing is sent, and the window stays open for another channel.
    if (to === 'guild' && !Number(PBrole.getSectID())) {
      say(Lang.v('saiji', 'noBang'));
      return;
    }
    this.kind.ask.share(to);
    say(Lang.v('qunxiahuicui', 'shareSuc'));
    this.close();
  }
}
