/*
 * Draws what lies over the walking field of the city war: the guards, the player's health, the
 * standing of the guilds, the revival notice and the battle reports. WalkHud supplies the frame,
 * and the overrides here feed it from PBjianghubigwar and PBrunscene. Orders take the other way,
 * through the field given to the constructor, which turns the view and sends the figure off.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { ChatChannel } from '../../../defs/GameEnum';
import type { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { type TopPlace, type WalkCamera, WalkHud } from '../../../kits/walk/WalkHud';
import type { FightReport } from '../../../kits/wars/BattleReport';
import type { BsNpcInfo } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { GUARD_BLOOD, GuardUI, JiangHuBigWarUI, OWN_BLOOD } from './bigwar.ui';
import { JiangHuBigAward } from './JiangHuBigAward';
import { PBjianghubigwar } from './PBjianghubigwar';
import { PBrunscene } from './PBrunscene';

const ATTACKER = '#a62e24';
const STRONG = '#f4b468';
const USUAL = '#fbf6ea';

/**
 * Share of health below which the own bar turns red: with a maximum of 1000, 299 is red and 300
 * still jade.
 */
const TIRED = 0.3;

/** The field below: its figures can be sent somewhere. */
interface BigWarField extends WalkCamera {
  go(x: number, y: number): void;
}

/**
 * The action travels with each guard, because a list row gets nothing but its data and has no way
 * to the field.
 */
interface Post {
  readonly guard: BsNpcInfo;
  go(guard: BsNpcInfo): void;
}

/** Somebody who guards the city, and how much he can still take. */
class GuardCell extends GuardUI {
  refreshData({ guard, go }: Post): void {
    const { npcId, curHp, maxHp } = guard;
    this.img_head.skin = HeadItemHelp.getHeadIcon(TableMng.v_n('battleout', npcId, 'tx'), true, true);
    this.lb_name.text = TableMng.v_s('battleout', npcId, 'name');
    showPart(this.pn_pro, GUARD_BLOOD, Number(curHp), Number(maxHp));
    // A refreshed row may stand for another guard, so the button is bound to the one it now shows.
    UIHelp.AddClick(this.btn_go, this, () => go(guard), [], true);
  }
}

function showPart(bar: Image, width: number, left: number, all: number): void {
  // A maximum of 0 counts as a full bar, which also avoids dividing by zero. Health above the
  // maximum is capped at the full width.
  const part = all > 0 ? Math.min(1, left / all) : 1;
  // At 0 the bar is hidden and keeps its old width; 150 of 600 gives a quarter of the full width.
  bar.visible = part > 0;
  if (part > 0) bar.width = width * part;
}

/** What lies over the war for the big city. */
export class JiangHuBigWar extends WalkHud<JiangHuBigWarUI> {
  protected override readonly rules = 90;
  protected override readonly channel = ChatChannel.sect;

  /**
   * WalkHud takes the field as its camera; it is kept here as well for go, which BigWarField adds.
   */
  constructor(private readonly field: BigWarField) {
    super(JiangHuBigWarUI, field);
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_award, this, () => JiangHuBigAward.create());
    UIHelp.AddClick(this.ui.btn_office, this, () => PBjianghubigwar.reqOfficeList());
    UIHelp.AddClick(this.ui.btn_own, this, () => this.field.watchOwn());
    this.shows(() => this.showGuards());
    this.shows(() => this.showOwn());
  }

  /** The commander first. */
  private showGuards(): void {
    // Sorts a copy, so the store's list keeps its order. ifBoss counts as 1 or 0; among equals the
    // lower uId comes first, which keeps rows from changing places between redraws.
    const guards = [...PBjianghubigwar.npcList].sort((a, b) => Number(b.ifBoss) - Number(a.ifBoss) || a.uId - b.uId);
    const go = ({ posX, posY }: BsNpcInfo) => {
      // The view goes back to the own figure first, so that the player sees it set out.
      this.field.watchOwn();
      this.field.go(posX, posY);
    };
    UIHelp.fillList(
      this.ui.list_guard,
      GuardCell,
      guards.map((guard): Post => ({ guard, go })),
    );
  }

  private showOwn(): void {
    const { pn_own, lb_streak } = this.ui;
    // While the store knows nothing of the player, these are all 0. The bar is then full, and
    // jade, since 0 is not less than 0.3 * 0.
    const { curHp = '0', maxHp = '0', killSeries = 0 } = PBjianghubigwar.getPlayerHp(PBrole.getRid()) ?? {};
    const [left, all] = [Number(curHp), Number(maxHp)];
    showPart(pn_own, OWN_BLOOD, left, all);
    pn_own.skin = `res/common/element/vq_progress_${left < TIRED * all ? 'red' : 'jade'}.png`;
    const streak = killSeries > 0 ? `　${GameUtil.format(Lang.v('jianghubigwar', 'streak'), killSeries)}` : '';
    lb_streak.text = GameUtil.format(Lang.v('jianghubigwar', 'hp'), left, all) + streak;
  }

  /** Only the best three are told of, and nobody has a place without points. */
  private showGuild(): void {
    const own = PBjianghubigwar.minRankList.find(({ armyId }) => armyId === PBrole.getSectID());
    // A guild missing from minRankList counts as one without points, and its line stays empty.
    const score = Number(own?.score ?? 0);
    const text = Lang.v('jianghubigwar', 'own_guild');
    this.ui.lb_guild.text = own && score > 0 ? GameUtil.format(text, own.rank, GameUtil.numberShow(score)) : '';
  }

  /**
   * The guild's own line reads the same minRankList as the top three, so the two are refreshed
   * together.
   */
  protected override showTop(): void {
    super.showTop();
    this.showGuild();
  }

  protected override endTime(): number {
    return PBjianghubigwar.endTime;
  }

  protected override notice(): string {
    // Without a record of the player this is 0, which has long passed, so no notice appears.
    const wakes = PBjianghubigwar.getPlayerHp(PBrole.getRid())?.liveTime ?? 0;
    if (wakes <= ServerTime.GetServerTimeSec()) return '';
    return GameUtil.format(Lang.v('jianghubigwar', 'fuhuodaojs'), ServerTime.distServerSecondStr(wakes));
  }

  /**
   * There is no separate flag for being down: it lasts just as long as the notice has a text,
   * until liveTime is reached.
   */
  protected override isDown(): boolean {
    return this.notice() !== '';
  }

  protected override topThree(): readonly TopPlace[] {
    const now = ServerTime.GetServerTimeSec();
    // Entries without points stay in the list with name and score blank, so that the others keep
    // their places.
    return PBjianghubigwar.minRankList.map(({ armyName, score, addEndTime }) => ({
      name: Number(score) > 0 ? armyName : '',
      colour: addEndTime > now ? STRONG : USUAL,
      score: Number(score) > 0 ? GameUtil.numberShow(Number(score)) : '',
    }));
  }

  protected override askRanking(): void {
    PBjianghubigwar.reqRankList();
  }

  protected override nextReport(): FightReport | undefined {
    // Takes the report out of the store's list, from the front, so the same one isn't handed out
    // twice.
    const report = PBjianghubigwar.battleList.shift();
    if (!report) return undefined;
    // The attacker may not be in the scene. The report is still returned, with quality 2 for him
    // and an empty text, as there is no name to put in.
    const attacker = PBrunscene.getScenePlayer(report.atkRid);
    const text = Lang.v('jianghubigwar', report.atkWin ? 'battleb_0' : 'battleb_1');
    return {
      hasAttackerWon: report.atkWin,
      attackers: report.atkResults,
      defenders: report.defResults,
      quality: {
        attacker: attacker?.quality ?? 2,
        own: PBrunscene.getScenePlayer(PBrole.getRid())?.quality ?? 2,
      },
      text: attacker ? GameUtil.format(text, HtmlText.font(nameHtml(attacker.name), ATTACKER)) : '',
    };
  }
}
