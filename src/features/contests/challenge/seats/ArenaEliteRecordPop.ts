/*
 * Lists who has challenged a seat, with result, power, age and a replay for each fight. It asks
 * the server for nothing: the records are part of the seat detail that the challenge pop-up has
 * already fetched into the store. They are read once on opening, so fights that come in later
 * don't appear until it is opened again. A row is filled by refreshData and sends its replay
 * request through the store.
 */
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { ServerTime } from '../../../../core/time/ServerTime';
import { escapeHtml } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { ChallengeRecord } from '../../../../proto';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { text } from './ArenaEliteHelp';
import { ArenaEliteRecordItemUI, ArenaEliteRecordPopUI } from './ArenaEliteRecordPop.ui';
import { PBarenaelite } from './PBarenaelite';

const HEAD = 112;
const NAME_SIZE = 28;
const WON = 'res/common/artword/vq_bg_sl.png';
const LOST = 'res/arenaelite/ltqy_sb.png';

/** One challenge of the seat that the pop-up shows. */
class ArenaEliteRecordItem extends ArenaEliteRecordItemUI {
  /**
   * Made after the parent's constructor has run, since it needs the row's spr_head. It lasts as
   * long as the row; refreshData just changes icon and frame.
   */
  private readonly head = HeadItemHelp.Create2(this.spr_head, HEAD);
  /**
   * Read at the time of the click, so the one listener from the constructor serves whichever
   * record the row shows.
   */
  private replay = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_replay, this, this.lookReplay, [], true);
  }

  refreshData({ avatar, headBox, name, quality, zhanli, ts, isWin, replayPath }: ChallengeRecord): void {
    this.replay = replayPath;
    // The name goes into an html label, so it is escaped before the colour is put around it;
    // otherwise a name with markup would be drawn as markup.
    const who = HtmlText.font(escapeHtml(name), GameColor.getColor(quality), NAME_SIZE);
    this.lb_name.html = text('challenge_name', who);
    this.lb_power.text = text('challenge_power', GameUtil.numberShowM(Number(zhanli), true));
    this.lb_age.text = ServerTime.getDistNowTimeStr(ts);
    this.img_result.skin = isWin ? WON : LOST;
    this.head.updateIcon(avatar);
    this.head.updateFrame(headBox);
  }

  private lookReplay(): void {
    // A record doesn't tell its seat here, so the seat comes from the detail in the store; without
    // one it is 0.
    PBarenaelite.lookReplay(PBarenaelite.getEliteDetail()?.seatId ?? 0, this.replay);
  }
}

/** Who has challenged a seat. */
export class ArenaEliteRecordPop extends UILayer<ArenaEliteRecordPopUI> {
  private constructor(private readonly seatId: number) {
    super(ArenaEliteRecordPopUI);
  }

  static create(seatId: number): void {
    new ArenaEliteRecordPop(seatId).open();
  }

  override init(): void {
    super.init();
    const detail = PBarenaelite.getEliteDetail();
    // A detail of another seat would show the wrong fights; the list stays empty instead.
    const records = detail?.seatId === this.seatId ? detail.record : [];
    UIHelp.fillList(this.ui.list_record, ArenaEliteRecordItem, records);
    this.ui.img_empty.visible = records.length === 0;
  }
}
