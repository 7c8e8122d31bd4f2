/*
 * Runs a master's room, where the players walk about and can be challenged. Messages 5604 and 5605
 * hand PBdaojianwar.playerList to the Crowd, which gets new figures from arrive and refreshes them
 * through renew. One timer moves the crowd and shows whether the master is there; a faster one
 * lets tell bring up waiting news, one piece at a time. Closing the room also tells the server.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { ask, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { SceneLoadType } from '../../../defs/GameEnum';
import { SceneMng } from '../../../framework/SceneMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { ActionName } from '../../../gfx/model/ActionName';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import { Crowd } from '../../../kits/walk/Crowd';
import { BattleReport } from '../../../kits/wars/BattleReport';
import type { GC_5608, SwordPlayer } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { masterTitle, text } from './DaoJianWarHelp';
import { PBdaojianwar } from './PBdaojianwar';
import { SwordEnd } from './SwordEnd';
import { BLOOD, DaoJianWarBossSceneUI, DaoJianWarPlayerUI } from './sword.ui';

const SECOND = 1000;
const CHECK_EVERY = 500;
const PACE = 100;
const APPEARS = 2000;
const MASTER = 1.9;
const PERSON = 0.75;
const OWN_ARROW = 4001059;
const [OWN, OTHER] = ['#7fe0a0', '#ff8f7a'];

/** Whether the player may still challenge somebody here. */
function isIn(): boolean {
  // A refusal is announced here, so callers only need to put this before their request with &&.
  if (PBdaojianwar.getPayerIsMy()) return true;
  say(text('tip_1'));
  return false;
}

class DaoJianWarPlayer extends DaoJianWarPlayerUI {
  private readonly unit;

  constructor({ rid, modeId, name }: SwordPlayer) {
    super();
    const isOwn = PBrole.isSelf(rid);
    this.unit = getActionUnitNoShadow(null, this.spr_model, 0, 0, modeId, PERSON, 0, ActionName.stand);
    this.lb_name.text = name;
    this.lb_name.color = isOwn ? OWN : OTHER;
    if (isOwn) {
      this.pn_pro.skin = 'res/common/element/vq_progress_jade.png';
      EffectMng.addEffect(OWN_ARROW, this.spr_arrow, { loop: true });
      // The player's own figure takes no touches, so he can't challenge himself.
      this.btn_ok.mouseEnabled = false;
    } else UIHelp.AddClick(this.btn_ok, this, () => isIn() && PBdaojianwar.reqPlayerPk(rid));
  }

  renew({ curHp, maxHp }: SwordPlayer): void {
    const all = Number(maxHp);
    // Health of 30 out of 120 gives 0.25, a quarter of the bar's full width. Without a maximum the
    // bar counts as full, which also avoids a division by zero, and health above the maximum is
    // cut to 1.
    const share = all > 0 ? Math.min(1, Number(curHp) / all) : 1;
    this.pn_pro.visible = share > 0;
    this.pn_pro.width = BLOOD * share;
  }

  run(way: number): void {
    this.unit.setAction(ActionName.run);
    this.unit.setWay(way);
  }

  stand(): void {
    this.unit.setAction(ActionName.stand);
  }
}

/** A master's room: everybody may challenge him, and everybody else. */
export class DaoJianWarBossScene extends view(DaoJianWarBossSceneUI) {
  override keepForBattle = true;
  private crowd!: Crowd<SwordPlayer, DaoJianWarPlayer>;
  private isAsking = false;

  static override get create(): () => void {
    return () => {
      if (!UILayerMng.gInst().checkExist('DaoJianWarBossScene')) new DaoJianWarBossScene().open();
    };
  }

  override init(): void {
    super.init();
    const { ui } = this;
    // The crowd has to exist before the listeners and the first update below use it.
    this.crowd = new Crowd(
      ui.sp_player,
      (one) => this.arrive(one),
      (figure, one) => figure.renew(one),
      PACE,
    );
    UIHelp.AddClick(ui.btn_close, this, this.askToLeave, [], true);
    UIHelp.AddClick(ui.btn_ok, this, () => isIn() && PBdaojianwar.reqBossPk(), [], true);
    // A touch on the floor leads the player's own figure there; the point is measured within
    // box_player.
    ui.box_player.on('mousedown', this, () => {
      this.crowd.lead(PBrole.getRid(), { x: ui.box_player.mouseX, y: ui.box_player.mouseY });
    });
    this.hear(1001, () => PBdaojianwar.reqBossWar(PBdaojianwar.masterId));
    this.hear([5604, 5605], () => this.crowd.update(PBdaojianwar.playerList));
    this.every(CHECK_EVERY, () => this.tell());
    this.every(SECOND, () => {
      this.crowd.stroll(PBrole.getRid());
      this.showMaster();
    });
    // The master's row names a row of table 'battleout', and that one names his model.
    const row = TableMng.v_n('sword_master', PBdaojianwar.masterId, 'npc');
    getActionUnitNoShadow(null, ui.sp_boss, 0, 0, TableMng.v_n('battleout', row, 'tx'), MASTER);
    ui.lb_boss.text = masterTitle(PBdaojianwar.masterId);
    this.crowd.update(PBdaojianwar.playerList);
    this.showMaster();
  }

  override dispose(): void {
    PBdaojianwar.reqBossWarClose();
    super.dispose();
  }

  /** Others come in a moment later. */
  private arrive(one: SwordPlayer): DaoJianWarPlayer {
    const figure = new DaoJianWarPlayer(one);
    figure.renew(one);
    // The player's own figure is seen at once, the others after 2000 milliseconds.
    figure.visible = PBrole.isSelf(one.rid);
    if (!figure.visible) {
      this.after(APPEARS, () => {
        // The figure may have been destroyed during the wait.
        if (!figure.destroyed) figure.visible = true;
      });
    }
    return figure;
  }

  private showMaster(): void {
    const { ui } = this;
    const { bossAppearTime } = PBdaojianwar;
    // Counted in seconds of server time. At 0 or below, the master and the button to fight him
    // appear together; before that, only the countdown shows.
    const left = bossAppearTime - ServerTime.GetServerTimeSec();
    ui.sp_boss.visible = ui.btn_ok.visible = left <= 0;
    ui.lb_time.text = left > 0 ? text('time_0', ServerTime.toClockDH(left)) : text('time_1');
  }

  private askToLeave(): void {
    // While the question is open, tell holds back its news. Only staying clears the flag, since
    // the other answer closes the room.
    this.isAsking = true;
    const stay = () => {
      this.isAsking = false;
    };
    ask(null, text('tip_3'), () => this.close(), stay);
  }

  /** First the fights, then the player's own defeat, then the end of the room, then out. */
  private tell(): void {
    const scenes = SceneMng.gInst();
    const isBusy = scenes.isInBattle() || scenes.loadType === SceneLoadType.loading_;
    // This check comes before anything is taken from the queue, so news that can't be shown now
    // waits for a later call.
    if (this.isAsking || isBusy || UILayerMng.gInst().gCLayer() !== this) return;
    // Takes the oldest report. With three reports waiting, a defeat is told at the fourth
    // successful call at the earliest.
    const report = PBdaojianwar.battleList.shift();
    const { playerDie, bossDie } = PBdaojianwar;
    if (report) tellFight(report);
    else if (playerDie) {
      // Cleared before it is shown, so that the next check doesn't tell it again.
      PBdaojianwar.playerDie = null;
      SwordEnd.ofPlayer(playerDie);
    } else if (bossDie) {
      PBdaojianwar.bossDie = null;
      SwordEnd.ofRoom(bossDie);
    } else if (PBdaojianwar.delIsMy) {
      PBdaojianwar.delIsMy = false;
      this.close();
    }
  }
}

/**
 * Reads the report from the player's side. If he isn't the attacker, he is taken for the defender,
 * and the name and its colour are those of the other one.
 */
function tellFight(report: GC_5608): void {
  // When the player attacked and won, atkWin is true but hasAttackerWon becomes false, and both
  // the result lists and the quality change sides with it. When he was attacked, everything is
  // passed on unchanged.
  const { atkWin, atkRid, atkName, atkQuality, atkResults, defName, defQuality, defResults } = report;
  const isOwn = PBrole.isSelf(atkRid);
  const name = HtmlText.font(nameHtml(isOwn ? defName : atkName), GameColor.getColor(isOwn ? defQuality : atkQuality));
  const words = isOwn ? text(atkWin ? 'battleb_2' : 'battleb_3', name) : text(atkWin ? 'battleb_0' : 'battleb_1', name);
  BattleReport.create({
    // The report's attacker is always the other one.
    hasAttackerWon: isOwn ? !atkWin : atkWin,
    attackers: isOwn ? defResults : atkResults,
    defenders: isOwn ? atkResults : defResults,
    quality: { attacker: isOwn ? defQuality : atkQuality, own: XiakeHelp.getRolePinz() },
    text: words,
  });
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    DaoJianWarBossScene: typeof DaoJianWarBossScene;
  }
}
provide('DaoJianWarBossScene', DaoJianWarBossScene);
