/*
 * Lets the leader choose who gets the next gift. Opening asks for the players, and each 6002 sorts
 * them and fills the list; a renewal asks again, since the day's counts may have changed. A press
 * on a row writes the player into the `Bestowal` given by the window beneath and closes this one,
 * so the result travels through that shared object and not through a return value.
 */
import { TableMng } from '../../../core/data/TableMng';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UILayer } from '../../../framework/UILayer';
import { type ListedPerson, showPeople } from '../../../kits/people/PersonList';
import type { AwardPlayer } from '../../../proto';
import { FriendHelp } from '../../../state/friends/FriendHelp';
import { PBsaiji2shangci } from '../../../state/season/PBsaiji2shangci';
import { type Bestowal, limitOf, receivedBy } from './Bestowal';
import { SaijiShangciList2UI } from './bestowal.ui';

/**
 * Full from the limit upwards; such players move to the end of the list but can still be picked.
 */
const isFull = (player: AwardPlayer) => receivedBy(player).length >= limitOf(player);

/** Whoever can still get something comes first, and of those whoever has earned most. */
const inOrder = (a: AwardPlayer, b: AwardPlayer) => Number(isFull(a)) - Number(isFull(b)) || b.zhangong - a.zhangong;

/** The members who have earned a reward today. */
export class SaijiShangciList2 extends UILayer<SaijiShangciList2UI> {
  private constructor(private readonly bestowal: Bestowal) {
    super(SaijiShangciList2UI);
  }

  static create(bestowal: Bestowal): void {
    new SaijiShangciList2(bestowal).open();
  }

  override init(): void {
    super.init();
    this.hear(6002, () => {
      // Sorted as a copy, because `sort` works in place and the players belong to the shared
      // state. A full player with merit 900 and two others with 300 and 500 come out as 500, 300,
      // 900.
      const players = [...PBsaiji2shangci.players].sort(inOrder);
      showPeople(
        this.ui,
        players.map((player) => this.row(player)),
      );
    });
    this.hear(RENEWALS, () => PBsaiji2shangci.askPlayer());
    PBsaiji2shangci.askPlayer();
  }

  private row(player: AwardPlayer): ListedPerson {
    const { rid, name, quality, head, headBox: frame, zhangong, pos, offline } = player;
    const isHere = offline <= 0;
    // A `pos` of 0 or less is no office, and gets a fixed text in place of a table lookup.
    const office = pos > 0 ? TableMng.v_s('s2_position', pos, 'name') : Lang.v('saiji', 'shangci_tip5');
    const count = `${receivedBy(player).length}/${limitOf(player)}`;
    // `level` and `power` get only zeros here; `figure` carries what counts for this choice, the
    // merit and the gifts received out of the limit.
    return {
      rid,
      name,
      quality,
      head,
      frame,
      level: 0,
      power: '0',
      figure: GameUtil.format(Lang.v('saiji', 'shangci_merit'), GameUtil.numberShow(zhangong), count),
      office,
      state: { text: isHere ? Lang.v('saiji', 'guanzhi_tip4') : FriendHelp.getOnlineStr(offline), isHere },
      deeds: [{ label: '选他', press: () => this.choose(player) }],
    };
  }

  private choose(player: AwardPlayer): void {
    this.bestowal.chooseMember(player);
    this.close();
  }
}
