/*
 * Runs the row of buttons at the foot of a war over a place. What is offered, refused and priced
 * is read from the war's `bar` at each refresh, so the panel keeps no copy of that state. The
 * listed change events only schedule one late redraw of everything; two further events show an aid
 * notice and start the guide. A press is first checked for a refusal, then goes to the war's own
 * handler or to a shared one, which passes it on through `requests`.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import type { EventName } from '../../../core/data/registry/EventNames';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask, askOnce, say } from '../../../core/data/registry/prompts';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { Uncheck } from '../../../defs/GameEnum';
import { type Button, clock, type Label, type Node } from '../../../engine';
import { resourceIcon } from '../../../framework/resourceIcon';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import type { ListWar, WarBar, WarButton, WarCost } from '../../../kits/wars/ListWar';
import { WarPicker } from '../../../kits/wars/WarPicker';
import { CommonHelp } from '../../../state/CommonHelp';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { BattleFlowMng } from '../BattleFlowMng';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';
import { waitForTap } from '../hud/BattleGuide';
import { PBbattle } from '../PBbattle';
import { AidNotices } from './AidNotices';
import { JiangHuOperUI } from './ListWarBar.ui';

const FIRST_DISC = -434;
const PITCH = 104;
/**
 * Width kept for the row of discs. From -434 it reaches 126, which stops ten short of the join
 * button at 136.
 */
const ROOM = 560;
const ENOUGH = '#fff6e2';
const LACK = '#ffb9a8';
const JOIN_TALK = '1071';

/** After these something on the bar may look different. */
const CHANGES: readonly EventName[] = [
  EventMng.InBattleStatus,
  EventMng.ListWarStep,
  EventMng.AidStatus,
  EventMng.MachineStatus,
  EventMng.ListwarSoloTime,
  EventMng.ListwarCallTime,
  EventMng.JianghuwarGoFightTime,
  EventMng.FIGHT_TYPE_CHANGE,
  EventMng.BattleListInfo,
];

/** What the bar asks the server for. */
interface Requests {
  /** The fight on the screen has begun. */
  readonly isFought: boolean;
  inBattle(isAtk: boolean): void;
  onOutBattle(): void;
  onAid(): void;
  onSolo(): void;
  onClose(): void;
}

/** What the player can do in a war over a place. */
export class ListWarBar extends SubPanel<JiangHuOperUI> {
  private readonly notices = new AidNotices();

  constructor(
    private readonly war: ListWar<unknown>,
    private readonly requests: Requests,
    parent: Node,
    view: UILayer,
  ) {
    super(parent, view, JiangHuOperUI);
  }

  override initView(ui: JiangHuOperUI): void {
    // Each node brings its own key along as an argument, so one handler serves every button of the
    // war.
    for (const [button, node] of this.buttons(ui)) UIHelp.AddClick(node, this, this.press, [button, node], true);
    UIHelp.AddClick(ui.btnJump, this, () => BattleFlowMng.gInst().jumpBattle(), [], true);
    const events = EventMng.instance;
    // A message brings several changes, and the people of a fight: the bar follows once, after the heads.
    const updateSoon = () => clock.afterFrames(3, this, this.update, undefined, true);
    // The panel itself is the caller of these handlers, which lets `dispose` take them all off in
    // one call.
    for (const change of CHANGES) events.on(change, this, updateSoon);
    events.on(EventMng.AidSucFly, this, () => this.notices.show(ui.sprNotice));
    events.on(EventMng.GuideInbattle, this, () => this.invite(ui.btnInBattle));
  }

  override dispose(): void {
    EventMng.instance.offAllCaller(this);
    this.notices.end();
    this.scene?.destroy();
    super.dispose();
  }

  override show(): void {
    super.show();
    this.update();
  }

  /**
   * Redraws the whole bar from current state, so no caller has to say what changed. The countdowns
   * get it as their callback too, which lets a button wake up without news from the server.
   */
  private update(): void {
    const ui = this.scene;
    if (!ui) return;
    WarPicker.refresh();
    const { fight, isFighting } = BattleMng.gInst();
    // The type of the record counts only while a fight is running. A challenge then swaps the
    // usual buttons for the one that skips.
    const isSolo = isFighting && FightType.isSolo(fight.record.fightType);
    ui.img_ground.width = ScreenInfo.width;
    ui.sprNormal.visible = !isSolo;
    ui.sprJump.visible = isSolo;
    // Join and leave exclude each other through `isInBattle`. Join must also be listed by the war,
    // while leave appears whenever the player is in the battle.
    ui.sprInBattle.visible = !PBbattle.isInBattle && this.war.bar.buttons.includes('join');
    ui.sprOutBattle.visible = PBbattle.isInBattle;
    // A war without `defends` treats the player as an attacker, here and in the join request
    // below.
    ui.btnInBattle.label = Lang.v('fight', this.war.bar.defends?.() ? 'joindef' : 'joinatk');
    this.placeDiscs(ui);
    this.showCost(ui);
    this.showAidTokens(ui.laAidNeed);
    this.showWait(ui.btnSolo, ui.laSoloTime, PBbattle.soloCd);
    this.showWait(ui.btnCall, ui.laCallTime, PBbattle.callCd);
    const { bar } = this.war;
    const joins = bar.joinsFrom?.() ?? 0;
    // The plaque is a child of the join container, so this time is seen only while joining is
    // offered.
    ui.sprFightTime.visible = ServerTime.changeTime(joins) > ServerTime.GetServerTime();
    const wait = (seconds: number) => bar.waitText?.(seconds) ?? String(seconds);
    this.countDown(ui.laFightTime, joins, wait, () => this.update());
  }

  /**
   * The order of these pairs is the order of the discs from left to right, whatever order the war
   * lists its keys in.
   */
  private buttons(ui: JiangHuOperUI): readonly (readonly [WarButton, Button])[] {
    return [
      ['aid', ui.btnAid],
      ['machines', ui.btnQixie],
      ['solo', ui.btnSolo],
      ['queues', ui.btnBattleList],
      ['rank', ui.btnPaihang],
      ['call', ui.btnCall],
      ['close', ui.btnClose],
      ['join', ui.btnInBattle],
      ['leave', ui.btnOutBattle],
    ];
  }

  private placeDiscs(ui: JiangHuOperUI): void {
    const { buttons, shows } = this.war.bar;
    const discs = this.buttons(ui).filter(([button]) => button !== 'join' && button !== 'leave');
    // All discs are hidden first, because the war may have dropped one since the last refresh.
    // Then those return that it lists and `shows` does not veto; without `shows` nothing is
    // vetoed.
    for (const [, node] of discs) node.visible = false;
    const shown = discs.filter(([button]) => buttons.includes(button) && (shows?.(button) ?? true));
    // Up to five discs keep the full pitch of 104, as 560 / 5 is 112. Six move together to 93.3
    // and seven to 80. The 1 keeps an empty row from dividing by zero.
    const pitch = Math.min(PITCH, ROOM / Math.max(1, shown.length));
    for (const [index, [, node]] of shown.entries()) {
      node.visible = true;
      node.x = FIRST_DISC + index * pitch;
    }
  }

  private showCost(ui: JiangHuOperUI): void {
    const cost = this.war.bar.cost?.('join') ?? null;
    ui.box_need.visible = cost !== null;
    // The 110 makes room beside the label for icon and number; without a price the label gets the
    // whole button back.
    ui.btnInBattle.labelPadding = cost ? '0,110,5,0' : '0,0,5,0';
    if (!cost) return;
    ui.iconInbattleNeed.skin = resourceIcon(cost.token);
    showHeld(ui.laInbattleNeed, cost);
  }

  private showAidTokens(label: Label): void {
    const cost = this.war.bar.cost?.('aid') ?? null;
    label.visible = cost !== null;
    if (cost) showHeld(label, cost);
  }

  /**
   * Greys and locks a button until the given server time. The comparison is strict, so the button
   * is free at the very moment the time is reached.
   */
  private showWait(button: Button, label: Label, until: number): void {
    const waits = until > ServerTime.GetServerTime();
    button.gray = waits;
    button.mouseEnabled = !waits;
    this.countDown(label, until, clockText, () => this.update());
  }

  // ---- what they do ----

  private press(button: WarButton, node: Button): void {
    const { bar } = this.war;
    // The handlers of a war get this node along with the button, so without a scene a press does
    // nothing.
    const holder = this.scene?.sprBottom;
    if (!holder) return;
    const refusal = bar.refuses?.(button) ?? '';
    // The war's own handler wins over the shared one. `machines`, `rank` and `call` have no shared
    // handler, so they do nothing unless the war supplies one.
    if (refusal) say(refusal);
    else (bar.press[button] ?? this.shared[button])?.(node, holder);
  }

  private readonly shared: WarBar['press'] = {
    // The side is asked for at the press and not when the panel is built, so a change of side in
    // between counts.
    join: () => this.requests.inBattle(!this.war.bar.defends?.()),
    leave: () => {
      ask(this, Lang.v('fight', 'exittip'), () => this.requests.onOutBattle());
    },
    aid: () => this.requests.onAid(),
    solo: () => this.challenge(),
    queues: () => UIOpen.JiangHuWarBattleTeamShow?.(),
    close: () => this.requests.onClose(),
  };

  private challenge(): void {
    // Before the fight has begun the player only gets a message, and nothing is sent.
    if (!this.requests.isFought) {
      say(Lang.v('fight', 'solonouse'));
      return;
    }
    askOnce(Uncheck.solo, this, Lang.v('fight', 'solotip'), () => this.requests.onSolo());
  }

  /** The guide leads the player into his first war. */
  private invite(button: Button): void {
    // The tap goes through `press`, so a refusal or a handler of the war holds for the guide as
    // well.
    if (!PBbattle.isInBattle) waitForTap(button, JOIN_TALK, () => this.press('join', button));
  }
}

/** How many tokens the player has; the colour says whether they are enough. */
function showHeld(label: Label, { token, count, held = CommonHelp.getItemOrPropNum(token, 0) }: WarCost): void {
  // The bag is counted only if the cost brings no `held` of its own. Holding exactly the price is
  // enough: for a price of 5, 5 gets the first colour and 4 the second.
  label.text = GameUtil.numberShow(held);
  label.color = held >= count ? ENOUGH : LACK;
}

/**
 * From zero down the text is empty, so a wait that is over leaves no clock on the sign.
 */
function clockText(seconds: number): string {
  return seconds > 0 ? ServerTime.toClockHMS(seconds) : '';
}
