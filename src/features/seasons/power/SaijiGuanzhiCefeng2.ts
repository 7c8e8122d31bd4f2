/*
 * Lists members of the player's power so that one of them can be named to the office passed to
 * `create`. Opening the window asks for the member list, and message 4823 then shows those who
 * hold no office, without the player himself. A search reads the same `playerList` but keeps
 * office holders in. Pressing a row sends the request with that row's `rid` and the office, and
 * 5802 closes the window.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { type ListedPerson, showPeople } from '../../../kits/people/PersonList';
import type { PowerMember } from '../../../proto';
import { FriendHelp } from '../../../state/friends/FriendHelp';
import { PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import { SaijiGuanzhiCefeng2UI } from './offices.ui';

/**
 * Zero and below count as present; a positive `state` is turned into words by `getOnlineStr` in
 * `row`.
 */
const isHere = ({ state }: PowerMember) => state <= 0;

/** Whoever is here comes first, then the weaker before the stronger: the strong have enough to do. */
const inOrder = (a: PowerMember, b: PowerMember) =>
  Number(isHere(b)) - Number(isHere(a)) || Number(a.score) - Number(b.score);

/** Who in the power could hold an office. */
export class SaijiGuanzhiCefeng2 extends UILayer<SaijiGuanzhiCefeng2UI> {
  private constructor(private readonly office: number) {
    super(SaijiGuanzhiCefeng2UI);
  }

  static create(office: number): void {
    new SaijiGuanzhiCefeng2(office).open();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_find, this, this.find, [], true);
    this.hear(4823, () => this.show(freeMembers()));
    this.hear(5802, () => this.close());
    PBsaiji2guanzhi.askMemberList();
  }

  /** A search looks through everybody, also those who have an office. */
  private find(): void {
    const wanted = this.ui.txt_input.text.trim();
    // Every name contains the empty string, so a blank search would otherwise list everybody.
    if (wanted === '') {
      say(Lang.v('saiji', 'guanzhi_tip2'));
      return;
    }
    const found = PBsaiji2guanzhi.playerList.filter(({ name }) => name.includes(wanted));
    // Without a match the list stays as it was and only a notice appears.
    if (found.length > 0) this.show(found);
    else say(Lang.v('saiji', 'guanzhi_tip3'));
  }

  private show(members: readonly PowerMember[]): void {
    showPeople(
      this.ui,
      members.map((member) => this.row(member)),
    );
  }

  private row(member: PowerMember): ListedPerson {
    const { rid, name, quality, lv: level, score: power, head, headBox: frame, state } = member;
    const text = isHere(member) ? Lang.v('saiji', 'guanzhi_tip4') : FriendHelp.getOnlineStr(state);
    return {
      rid,
      name,
      quality,
      level,
      power,
      head,
      frame,
      state: { text, isHere: isHere(member) },
      deeds: [{ label: '任命', press: () => PBsaiji2guanzhi.askCefeng(rid, this.office) }],
    };
  }
}

function freeMembers(): PowerMember[] {
  const holders = PBsaiji2guanzhi.forcePost.map(({ roleId }) => roleId);
  // `filter` makes a new array, so sorting leaves the shared `playerList` in its own order.
  // Present members with scores 900 and 300 and an absent one with 100 come out as 300, 900, 100.
  return PBsaiji2guanzhi.playerList.filter(({ rid }) => !PBrole.isSelf(rid) && !holders.includes(rid)).sort(inOrder);
}
