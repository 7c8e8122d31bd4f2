/*
 * Runs the fishing screen on top of the PBfish store. A tick each second compares server time with
 * the start of the current cycle, shows what is left, plays the pull of the rod near its end and
 * asks for the catch until the answer 3326 arrives. Baskets, ranking and comments are redrawn from
 * the store, while messages that need an immediate reaction are heard in listen. Closing tells the
 * server that the player leaves, unless the server has ended the stay itself.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { SoundMng } from '../../../core/host/SoundMng';
import { UISound } from '../../../core/host/UISound';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Texts } from '../../../defs/Texts';
import { clock, platform } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../gfx/effect/EffectSprite';
import type { GC_3332 } from '../../../proto';
import { PBfish } from '../../../state/fishing/PBfish';
import { BarrageItem } from '../../../ui/prompts/BarrageItem';
import { BarragePanel } from '../../../ui/prompts/BarragePanel';
import { CommentBar } from '../../../ui/widgets/CommentBar';
import { FishUI } from './Fish.ui';
import { FishBoxUnit } from './FishBoxUnit';
import { FishHelp } from './FishHelp';
import { FishLoot } from './FishLoot';
import { FishLootLog } from './FishLootLog';
import { FishRank } from './FishRank';
import { FishUnit } from './FishUnit';

/** Rows of table `const`. */
const COMMENT_PAUSE = 117;
/**
 * Row with the length of a cycle in seconds; it is added to fishStartTime, which is in seconds
 * too.
 */
const CYCLE = 118;
const IDLE = 4000355;
/**
 * The pull shows for `time` milliseconds, and at least `pause` milliseconds pass between the
 * starts of two pulls.
 */
const PULL = { effect: 4000356, time: 1650, pause: 18_000 };
/** Ticks after which an unanswered request goes out again. */
const RETRY = 5;
const BARRAGE_ROWS = 8;
/**
 * Baskets stand in a row from the left, one pitch apart: -286.5, -139.5, 7.5 and so on.
 */
const BASKET = { pitch: 147, from: -286.5, y: -66 };
/**
 * Seconds between two sounds of the water: the least pause, and how much chance may add to it.
 */
const SOUNDS = { least: 3, spread: 7 };
const GUILD = '#fbf6ea';
const OWN_GUILD = '#f0ddac';

enum RankType {
  personal = 1,
  guild = 2,
}

/**
 * Puts one value into a text of the table `fish`.
 */
const text = (key: Texts['fish'], value: string | number): string => GameUtil.format(Lang.v('fish', key), value);

/** The fishing: a fish bites at the end of each cycle, and lies in the net until the player takes it home. */
export class Fish extends UILayer<FishUI> {
  override keepForBattle = true;
  private listBox: readonly FishBoxUnit[] = [];
  /**
   * Ticks since the last request for a catch, from 0 to RETRY - 1; at 0 the next due tick asks.
   */
  private waitShouGan = 0;
  /**
   * Holds until init reads the real length from the table.
   */
  private shouganCd = 60;
  private eff_stand: EffectSprite | null = null;
  private choiceRankType = RankType.personal;
  /** The server has ended the stay. */
  private fwqzdts = false;
  /**
   * Minus infinity lets the first pull through, whatever the clock says.
   */
  private playTime = Number.NEGATIVE_INFINITY;

  static create(): void {
    if (!UILayerMng.gInst().checkExist('Fish')) new Fish(FishUI).open();
  }

  override init(): void {
    super.init();
    this.listen();
    this.bindButtons();
    const { ui } = this;
    this.shouganCd = ConstHelp.getConstNumber(CYCLE);
    BarragePanel.gInst().addToParent(ui.rootdm, { rowNum: BARRAGE_ROWS });
    this.listBox = FishHelp.kinds().map((id, index) => {
      const basket = ui.spr_yk.addChild(new FishBoxUnit(id));
      basket.pos(BASKET.from + index * BASKET.pitch, BASKET.y);
      return basket;
    });
    this.every(1000, () => this.showEndTime());
    this.showEndTime();
    this.eff_stand = EffectMng.addEffect(IDLE, ui.spr_eff, { loop: true });
    // Loaded ahead, so that the first pull needn't wait for its pictures.
    EffectSprite.preloadRes(PULL.effect);
    this.shows(() => this.btnDM());
    // Reads the chosen ranking at the time of drawing, so new data doesn't throw the player back
    // to the personal one.
    this.shows(() => this.showTop(this.choiceRankType));
    this.shows(() => {
      for (const basket of this.listBox) basket.refresh();
    });
    ui.red_log.visible = false;
    this.playSoonAgain();
    SoundMng.playBgMusic(SoundMng.MUSIC_FISH);
  }

  private listen(): void {
    // A new day brings new loots.
    this.hear([1001, 1021], () => PBfish.enterFish(false));
    this.hear(3330, () => {
      this.ui.red_log.visible = true;
    });
    this.hear(3329, () => {
      this.ui.red_log.visible = false;
    });
    this.hear(3332, (message) => {
      if (PBfish.msg_GC_3321?.show === 0) this.playComment(message);
    });
    // The catch has been answered, so the counter starts over and the next finished cycle asks at
    // once.
    this.hear(3326, () => {
      this.waitShouGan = 0;
      this.showEndTime();
    });
    this.hear(3328, () => {
      // Set before closing, because dispose reads it and would otherwise send the farewell to a
      // server that has already ended the stay.
      this.fwqzdts = true;
      this.close();
    });
  }

  private bindButtons(): void {
    const { ui } = this;
    ui.btn_sm.visible = false;
    UIHelp.AddClick(ui.btn_qwqy, this, () => FishLoot.create(), [], true);
    UIHelp.AddClick(ui.btn_sy, this, () => PBfish.getFish(0), [], true);
    UIHelp.AddClick(ui.btn_dm, this, () => PBfish.showMsg(), [], true);
    UIHelp.AddClick(ui.btn_log, this, () => FishLootLog.create(), [], true);
    // An empty text from pauseText means that no pause is left and the comment may go out.
    new CommentBar(ui.txt_input, ui.btn_send, { send: (line) => PBfish.sendMsg(line), refuses: pauseText });
    UIHelp.AddClick(ui.btn_player, this, this.showTop, [RankType.personal]);
    UIHelp.AddClick(ui.btn_country, this, this.showTop, [RankType.guild]);
    UIHelp.AddClick(ui.btn_more, this, () => FishRank.create(this.choiceRankType === RankType.guild), [], true);
  }

  protected override missed(): void {
    PBfish.exitFish();
  }

  override dispose(): void {
    if (!this.fwqzdts) PBfish.exitFish();
    BarragePanel.gInst().removeSelf();
    super.dispose();
    // init has put on the fishing music, so the scene gets its own sound back once this layer is
    // gone.
    SceneMng.gInst().SceneSoundStatus();
  }

  // ---- the clock ----

  private showEndTime(): void {
    const { lb_time, lb_shougan } = this.ui;
    const info = PBfish.msg_GC_3321;
    // Both are cleared first, so without data from the server nothing old stays on the screen.
    lb_time.html = lb_shougan.html = '';
    if (!info) return;
    const now = ServerTime.GetServerTimeSec();
    // An endTime of 0 doesn't count as over, although it is below the present time; it has its own
    // text.
    const isOver = info.endTime > 0 && info.endTime <= now;
    if (info.endTime === 0) lb_time.html = Lang.v('fish', 'wks');
    else lb_time.html = isOver ? Lang.v('fish', 'yjs') : text('jsdjs', ServerTime.distServerTimeStr(info.endTime));
    // Never below 0. With a start at 1000 and a cycle of 60, 1045 gives 15 and 1070 gives 0.
    const left = Math.max(0, info.fishStartTime + this.shouganCd - now);
    if (!isOver) lb_shougan.html = text('shougant', left);
    // The pull begins in the last second, so it is under way when the catch is asked for. The tick
    // at 0 calls again, and the pause in playSG turns it away.
    if (left <= 1) this.playSG();
    this.askForCatch(left);
  }

  /** At once when the cycle has run out, then again every few seconds until the answer comes. */
  private askForCatch(left: number): void {
    if (left > 0) {
      this.waitShouGan = 0;
      return;
    }
    if (this.waitShouGan === 0) PBfish.getMyFish();
    // Counts 1, 2, 3, 4 and back to 0, so an unanswered request is repeated on the fifth tick
    // after it.
    this.waitShouGan = (this.waitShouGan + 1) % RETRY;
  }

  /** The rod is pulled, once for each fish. */
  private playSG(): void {
    if (clock.now - this.playTime < PULL.pause) return;
    this.playTime = clock.now;
    UISound.playUISound(UISound.sg_35);
    const pull = EffectMng.addEffect(PULL.effect, this.ui.spr_eff, { loop: true });
    // Both effects share one sprite, so the resting one is hidden to keep two rods from showing.
    if (this.eff_stand) this.eff_stand.visible = false;
    this.after(PULL.time / 2, () => UISound.playUISound(UISound.pg_34));
    this.after(PULL.time, () => {
      if (this.eff_stand) this.eff_stand.visible = true;
      // The effect loops and wouldn't end by itself, so it is removed by hand when the resting one
      // returns.
      pull.destroy();
    });
  }

  /** The water is heard now and then. */
  private playSoonAgain(): void {
    // Between 3 and 10 seconds; a random value of 0.5 gives 6.5.
    const pause = 1000 * (SOUNDS.least + SOUNDS.spread * platform.random());
    this.after(pause, () => {
      UISound.playUISound(platform.random() < 0.5 ? UISound.lshj_36 : UISound.fwhj_37);
      // Each sound plans the next one, so one wait is pending at a time and every pause is drawn
      // anew.
      this.playSoonAgain();
    });
  }

  // ---- the ranking ----

  private showTop(type: RankType): void {
    const { ui } = this;
    this.choiceRankType = type;
    ui.btn_player.selected = type === RankType.personal;
    ui.btn_country.selected = type === RankType.guild;
    UIHelp.fillList(ui.lst_rank, FishUnit, type === RankType.guild ? topGuilds() : topPlayers());
  }

  // ---- comments ----

  private btnDM(): void {
    // Comments count as shown while the server's data hasn't come yet.
    const isHidden = PBfish.msg_GC_3321?.show === 1;
    this.ui.rootdm.visible = !isHidden;
    this.ui.btn_dm.skin = `res/common/element/vq_danmu_0${isHidden ? 2 : 1}.png`;
  }

  private playComment({ msg }: GC_3332): void {
    BarragePanel.gInst().playBarrage([BarrageItem.comment(msg)]);
  }
}

/** The first three; the own guild is marked. */
const topGuilds = () =>
  FishHelp.getBPRank3().map((guild) => {
    // An empty rank stays in the list as undefined, so the ones after it keep their places.
    if (!guild) return undefined;
    const { armyName, svrId, score } = guild;
    // The server is compared along with the name, since the name alone might not tell two guilds
    // apart.
    return { name: armyName, score, color: PBrole.isMySect(armyName, svrId) ? OWN_GUILD : GUILD };
  });

const topPlayers = () =>
  FishHelp.getGRRank3().map(
    (player) => player && { name: player.name, score: player.score, color: GameColor.getColorScene(player.quality) },
  );

/** How long the pause after the last comment still lasts. */
function pauseText(): string {
  // With a last comment at 1000 and a pause of 10, second 1004 gives a wait of 6, and from 1010 on
  // the text is empty.
  const end = (PBfish.msg_GC_3321?.bcd ?? 0) + ConstHelp.getConstNumber(COMMENT_PAUSE);
  const wait = end - ServerTime.GetServerTimeSec();
  return wait > 0 ? text('dsmhkfs', wait) : '';
}
