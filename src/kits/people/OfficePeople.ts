/*
 * Shows the candidates for one office and appoints the one that is picked. Opening asks for the
 * list, the answer fills the rows, and a row's button sends the appointment; the window closes
 * when the answer about a changed office arrives. `chooseHolder` is the way in, and lets the
 * offices put a choice of their own in place of this window.
 */
import { UISound } from '../../core/host/UISound';
import { GameUtil } from '../../core/text/GameUtil';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import type { MemberShortInfo } from '../../proto';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';
import type { Offices } from './Offices';
import { CandidateUI, OfficePeopleUI } from './offices.ui';

const HEAD = 100;

interface Candidate {
  readonly member: MemberShortInfo;
  choose(): void;
}

class CandidateRow extends CandidateUI {
  private readonly head = HeadItemHelp.Create1(this.sp_head, HEAD);
  /**
   * The click handler is set once and reads this field at the click, so a row can be filled again
   * for somebody else.
   */
  private candidate: Candidate | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => this.candidate?.choose(), [], true);
  }

  refreshData(candidate: Candidate): void {
    const { name, zl, avatar, headBox, lv } = candidate.member;
    this.candidate = candidate;
    this.lb_name.text = name;
    this.lb_zl.text = GameUtil.numberShow(Number(zl));
    this.head.updateIcon(avatar);
    this.head.updateFrame(headBox);
    this.head.updateLv(lv);
  }
}

/** Those who could hold an office. */
export class OfficePeople extends UILayer<OfficePeopleUI> {
  constructor(
    private readonly offices: Offices,
    private readonly id: number,
  ) {
    super(OfficePeopleUI);
  }

  static create(offices: Offices, id: number): void {
    new OfficePeople(offices, id).open();
  }

  override init(): void {
    super.init();
    const { candidates, changed } = this.offices.commands;
    // Listening starts before the request, so that its answer finds a handler.
    this.hear(candidates, () => this.fill());
    this.hear(changed, () => {
      this.close();
      UISound.playUISound(UISound.officeSeal_59);
    });
    this.offices.askCandidates();
  }

  private fill(): void {
    const { list_item, img_list_no } = this.ui;
    const rows = this.offices.candidates().map((member) => ({
      member,
      // This leaves the window open; hearing `changed` closes it.
      choose: () => this.offices.appoint(member.rid, this.id),
    }));
    UIHelp.fillList(list_item, CandidateRow, rows);
    img_list_no.visible = rows.length === 0;
  }
}

/** Lets the player choose who holds an office. */
export function chooseHolder(offices: Offices, id: number): void {
  if (offices.choose) offices.choose(id);
  else OfficePeople.create(offices, id);
}
