/*
 * Fills the paged pop-up with opponents who can be challenged. The base class decides who is
 * listed and calls fillPages; each page then looks up the line-up, its power and the reward by the
 * event's confId. A press on a page and the beginner's guide end in the same challenge function.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { UIHelp } from '../../../framework/UIHelp';
import { enemiesOf, showLineup } from '../../../kits/people/Lineup';
import type { TravelEvent } from '../../../proto';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { pointAt } from '../../../state/newbie/pointAt';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { showMeetingHead } from './MeetingHead';
import { TravelFightItemUI, TravelFightPopUI } from './meetings.ui';
import { PBtravel } from './PBtravel';
import { type MeetingAsk, TravelEventPop } from './TravelEventPop';
import { Meeting } from './TravelHelp';

const CELLS = { w: 132, h: 132, spaceX: 15, isShowNum: false };
const AWARDS = { w: 110, h: 110, spaceX: 20 };
const GUIDE_LOG = 193;
const GUIDE_HOLE = 130;

/**
 * TravelStopAuto is heard by the journey's window, which turns off both automatic switches, so no
 * dice are thrown behind the fight.
 */
function challenge(event: TravelEvent): void {
  PBtravel.fight(event.eventUid);
  EventMng.instance.event(EventMng.TravelStopAuto);
}

class TravelFightItem extends TravelFightItemUI {
  /**
   * The click is bound once in the constructor and reads this field when pressed, so refreshing
   * the cell with another event needs no new binding. Until the first refresh a press does
   * nothing.
   */
  private event_: TravelEvent | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_challenge, this, () => this.event_ && challenge(this.event_), [], true);
  }

  refreshData(event: TravelEvent): void {
    this.event_ = event;
    const { confId } = event.type;
    const lineUp = TableMng.v_n('travel_event2', confId, 'npcid');
    const qualityOf = (id: number) => TableMng.v_n('battleinside', id, 'quality');
    // Highest quality first: 3, 5, 4 becomes 5, 4, 3.
    const enemies = enemiesOf(lineUp).sort((a, b) => qualityOf(b.id) - qualityOf(a.id));
    showMeetingHead(this.head, event.type);
    showLineup(this.spr_npc, enemies, CELLS, enemies.length);
    this.font_zl.value = GameUtil.numberPower(TableMng.v_n('battleout', lineUp, 'tjzl'));
    GoodsItemMng.CreateAndUpdate(this.sp_awards, TableMng.v_s('travel_event2', confId, 'reward'), AWARDS);
  }
}

/** Those who bar the way. It stays open through the fight. */
export class TravelFightPop extends TravelEventPop<TravelFightPopUI> {
  override keepForBattle = true;
  protected readonly kind = Meeting.fight;
  protected readonly leaveText = 'pop_fight_leave';
  protected readonly leftText = 'fight_cd';

  static create(ask: MeetingAsk = {}): void {
    new TravelFightPop(TravelFightPopUI, ask).open();
  }

  /**
   * Runs when the opening has ended, since the finger needs a page that is already there. It
   * points only during the travel task, with an active event and a first cell of this class.
   */
  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    const event = PBtravel.activeEvent;
    const target = this.ui.list_pages.cells[0];
    if (!NewbieTask.isYouliTask() || !event || !(target instanceof TravelFightItem)) return;
    const go = () => {
      PBnewbie.sendNewbieLog(GUIDE_LOG);
      challenge(event);
    };
    pointAt(target.box_newbie, go, { hole: GUIDE_HOLE, isForced: true });
  }

  /**
   * Called by the base class after it has renewed the events, and again whenever the list is
   * checked and somebody is left.
   */
  protected fillPages(): void {
    UIHelp.fillList(this.ui.list_pages, TravelFightItem, this.events);
  }
}
