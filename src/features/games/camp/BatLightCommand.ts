/*
 * Shows who commands the own camp, lets the player reach for the command and tells him when it
 * changes hands. Everything is read from the commander in the store's message 1450. BattleLight
 * calls updateInfo when message 1456 comes and showTime once a second; the panel itself keeps only
 * the last leader's id, to notice a change.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Texts } from '../../../defs/Texts';
import { escapeHtml } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { QlfPlayer } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { BatLightCommandUI } from './BattleLight.ui';
import { PBqlfgame } from './PBqlfgame';
import { QlfgameClock } from './QlfgameClock';
import { QlfgameHelp } from './QlfgameHelp';

const POWER = '#ecb81a';
const HEAD = 150;
const CLOSES = 5000;

/** The own camp's version of a text, with a player's name in it. */
export function campText(key: string, { name, quality }: QlfPlayer, overField = true): string {
  const color = GameColor.getColor(quality, overField);
  // The camp's number is the end of the key: 'duodaozhg' in camp 1 reads 'duodaozhg1'.
  const text = Lang.v('qlfgame', `${key}${PBqlfgame.getMyCamp()}` as Texts['qlfgame']);
  // The name is a player's own text and goes into html, so its markup is escaped before the colour
  // is put around it.
  return GameUtil.format(text, HtmlText.font(escapeHtml(name), color));
}

/** Who leads the own camp. Until the last seconds before the start everybody may take the command. */
export class BatLightCommand extends BatLightCommandUI {
  private readonly head = HeadItemHelp.Create1(this.sp_head, HEAD);
  /** Who led it when we looked last; nothing before the first look. */
  private before: string | undefined;

  constructor() {
    super();
    const isFirst = PBqlfgame.getMyCamp() === 1;
    this.img_bg.skin = `res/sgame/battlelight/jzqlf${isFirst ? 19 : 20}.png`;
    this.img_title.skin = `res/sgame/battlelight/jzqlf${isFirst ? 17 : 18}.png`;
    this.lb_gain.html = Lang.v('qlfgame', 'zhgjc');
    UIHelp.AddClick(this.btn_qiang, this, this.take, [], true);
    this.updateInfo();
    this.showTime();
  }

  updateInfo(): void {
    const leader = PBqlfgame.msg_1450?.commander;
    // An empty string means that nobody leads, also when the message itself hasn't come.
    const now = leader?.rid ?? '';
    this.img_nobody.visible = !now;
    this.head.setBody(now !== '');
    // The leader himself gets no button, since he has nothing to take.
    this.btn_qiang.visible = !now || !PBrole.isSelf(now);
    this.lb_name.text = leader?.name || Lang.v('qlfgame', 'xwyd');
    this.lb_name.color = GameColor.getColorScene(leader?.quality ?? 1);
    this.lb_power.html = leader
      ? GameUtil.format(Lang.v('qlfgame', 'zhanli'), HtmlText.font(String(leader.zhanli), POWER))
      : '';
    if (leader) {
      this.head.updateIcon(leader.headId);
      this.head.updateFrame(leader.headBox);
      // The first look only records who leads. Without the check for undefined, opening the panel
      // would announce a leader who has long been there.
      if (this.before !== undefined && this.before !== now) this.announce(leader, this.before);
    }
    // Comes after the announcement, which needs the former leader.
    this.before = now;
  }

  showTime(): void {
    // The command closes dumiaotime seconds before the start: with a target of 1000, a dumiaotime
    // of 10 and a server time of 950, 40 seconds are left. Past that the clock stays at zero.
    const left = QlfgameClock.targetTime - QlfgameHelp.dumiaotime - ServerTime.GetServerTimeSec();
    this.lb_left.text = GameUtil.format(Lang.v('qlfgame', 'daojishi'), ServerTime.toClockMS(Math.max(0, left)));
  }

  private announce(leader: QlfPlayer, before: string): void {
    // Three cases: the player has won the command, somebody else has it and the player didn't lead
    // before, or the player has just lost it. The last one opens a window that closes after five
    // seconds.
    if (PBrole.isSelf(leader.rid)) say(campText('duodaozhg', leader));
    else if (!before || !PBrole.isSelf(before)) say(campText('duoquzhg', leader));
    else UIOpen.ShowCountDown?.(campText('bqzzhg', leader, false), CLOSES, Lang.v('dati', 'dsmhzdgb'), this, () => {});
  }

  private take(): void {
    const leader = PBqlfgame.msg_1450?.commander;
    // Only a leader with more power refuses the player; equal power still sends the request. The
    // power goes through Number before it is compared.
    if (leader && Number(leader.zhanli) > PBrole.getPower()) say(Lang.v('qlfgame', 'zljdwufqd'));
    else PBqlfgame.zhihui();
  }
}
