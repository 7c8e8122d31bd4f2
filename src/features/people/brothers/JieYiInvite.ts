/*
 * Asks for the friends on opening and fills the list when 5396 comes. A row invites the friend it
 * shows; the 5392 answer gives a notice and closes the window if the invitation was sent.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { JIEYI_TEAM_DATA } from '../../../proto';
import { JieYiInviteUI } from './brothers.ui';
import { fly } from './fly';
import { PBjieyi } from './PBjieyi';
import { PersonView } from './PersonView';
import { JieYiInviteUnitUI } from './persons.ui';

const SENT = 9;

/** Friends who may be invited into the group. */
export class JieYiInvite extends view(JieYiInviteUI) {
  override init(): void {
    super.init();
    this.hear(5396, () => this.showFriends());
    this.hear(5392, ({ state }) => {
      // The state is part of the text key: 9 gives yaoqinfh9. Each state the server can send needs
      // its own text.
      fly(`yaoqinfh${state}`);
      if (state === SENT) this.close();
    });
    // Sent after the listeners are set, so the answer finds them ready.
    PBjieyi.askFriendList();
  }

  private showFriends(): void {
    const friends = PBjieyi.getOnLineFriend();
    UIHelp.fillList(this.ui.lst_cnt, JieYiInviteUnit, friends);
    this.ui.img_list_no.visible = friends.length === 0;
  }
}

class JieYiInviteUnit extends JieYiInviteUnitUI {
  private readonly person = new PersonView(this);
  private rid = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_agree, this, () => PBjieyi.askFriend(this.rid), [], true);
  }

  refreshData(friend: JIEYI_TEAM_DATA): void {
    this.rid = friend.rid;
    this.person.show(friend);
  }
}
