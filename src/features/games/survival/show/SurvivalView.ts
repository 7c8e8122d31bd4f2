/*
 * Runs a survival game on the screen and ties its rules to what is seen and heard. `begin` builds
 * a `Survival` and the parts that draw it, and hands it callbacks for hits, choices and the end.
 * `frame` advances `time`, which steps the round, and `draw` then copies the state to the nodes.
 * The clock is stopped and released by name (`files`, `pick`, `menu`, `over`), so that one reason
 * to wait doesn't lift another. `endRound` clears up before the next level and on disposal.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { SoundMng } from '../../../../core/host/SoundMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { clock, loader, platform, stage } from '../../../../engine';
import { SceneMng } from '../../../../framework/SceneMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectResMng } from '../../../../gfx/effect/EffectResMng';
import { Banner } from '../../../../kits/games/play/Banner';
import { GameClock } from '../../../../kits/games/play/GameClock';
import { Joystick } from '../../../../kits/games/play/Joystick';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { rows, textOf } from '../../../../ui/widgets/rows';
import { PBsgame } from '../../hub/PBsgame';
import type { SurvivalGame } from '../games';
import type { Hero } from '../rules/Hero';
import type { Monster } from '../rules/Monster';
import { FIELD_WIDTH, Survival } from '../rules/Survival';
import { cardOf, dataOf, iconsOf, risesOf, sizesOf } from '../tables';
import { BuffPick } from './BuffPick';
import { Damages } from './Damages';
import { Figures, figurePaths } from './Figures';
import { GameResult } from './GameResult';
import { Marks } from './Marks';
import { PauseView } from './PauseView';
import { SurvivalViewUI } from './SurvivalView.ui';

const MARGIN = 20;
/** Below the clock and the bars. */
const TOP = 240;
const MAP_HEIGHT = 2048;
const STICK_ABOVE = 350;
const NOTICE = 2000;
const RESULT_AFTER = 800;
/** The victory opens without rewards when the server doesn't answer; they fly over the screen when they come. */
const PATIENCE = 5000;
const LEVEL_UP = 4001056;
const HEALED = 4001055;
const SWORD_CUTS = 4001100;
const SHOT_HITS = 4001106;
const MUSIC = '6000504';
const Sound = { hit: 6109010, falls: 6109011, pearl: 6109013, danger: 6109014 };

/** A survival game on the whole screen, level after level. */
export class SurvivalView extends UILayer<SurvivalViewUI> {
  override keepForBattle = true;
  override hasPapers = false;
  private readonly time = new GameClock();
  /** Where the hero may run. */
  private readonly bounds = { left: MARGIN, right: FIELD_WIDTH - MARGIN, top: TOP, bottom: 0 };
  private round: Survival | null = null;
  private figures!: Figures;
  private marks!: Marks;
  private damages!: Damages;
  private banner!: Banner;
  /** Choices that the player has earned and not made yet. */
  private picks = 0;
  private picking: BuffPick | null = null;
  private bossIsAnnounced = false;

  private constructor(
    private readonly game: SurvivalGame,
    private level: number,
  ) {
    super(SurvivalViewUI);
  }

  static create(game: SurvivalGame, level: number): void {
    new SurvivalView(game, level).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    ui.img_head.skin = HeadItemHelp.getHeadIcon(PBrole.getHeadId(), true);
    ui.img_left.skin = ui.img_right.skin = this.game.ground;
    this.banner = new Banner(ui.sp_notice);
    // The joystick is made once and looks up `this.round` at each call, so it steers later rounds
    // too.
    ui.sp_stick.addChild(new Joystick(ui.box_click, STICK_ABOVE, (angle) => this.round?.steer(angle)));
    UIHelp.AddClick(ui.btn_stop, this, this.pause, [], true);
    EventMng.instance.on(EventMng.Close_YD, this, this.close);
    this.hear(5492, () => this.rewarded(PBsgame.ydrews));
    SoundMng.playBgMusic(MUSIC);
    loader.load(iconsOf(this.game.tables));
    // The banner has to exist by now, because `begin` shows a notice.
    this.begin(this.level);
    clock.everyFrames(1, this, this.frame);
  }

  override resize(): void {
    super.resize();
    const { img_left, img_right, box_click } = this.ui;
    // The map keeps to the lower edge: on a stage of 1600 it starts at 1600 - 2048 = -448.
    img_left.y = img_right.y = stage.height - MAP_HEIGHT;
    box_click.size(stage.width, stage.height);
    // Changed in place, because `begin` gave this very object to the round and `screen` reads it
    // at each call.
    this.bounds.bottom = stage.height - MARGIN;
  }

  override dispose(): void {
    clock.clearAll(this);
    // Rewards that come after this are ignored by `rewarded`.
    PBsgame.awaitsRewards = false;
    // Has to run before `super.dispose`, since it still empties the layers of `ui`.
    this.endRound();
    SceneMng.gInst().SceneSoundStatus(PBrole.getMusic());
    super.dispose();
  }

  override get holdsNews(): boolean {
    return true;
  }

  // ---- a round ----

  private begin(level: number): void {
    // Taken before `this.round` is replaced below. The first level has no earlier round and so no
    // hero to hand on.
    const before: Hero | undefined = this.game.keepsHero ? this.round?.hero : undefined;
    this.endRound();
    this.level = level;
    const { ui, game, time } = this;
    const { bounds } = this;
    const sizes = sizesOf(game.tables);
    const data = dataOf(game.tables, level);
    this.figures = new Figures(ui.spr_boss, game.figure(), sizes.hero);
    this.marks = new Marks(ui.spr_exp, ui.spr_eff, sizes);
    this.damages = new Damages(ui.spr_font, risesOf(game.tables));
    this.round = new Survival(
      level,
      data,
      {
        bounds,
        // A getter, so that the round learns the height at the moment it asks, even after a
        // resize.
        get height() {
          return stage.height;
        },
        // The part of the field in sight: with the map at -300 on a stage 900 wide it reaches from
        // 300 to 1200.
        screen: () => ({ ...bounds, left: -ui.spr_map.x, right: stage.width - ui.spr_map.x }),
      },
      time,
      {
        hit: (monster, damage) => this.showHit(monster, damage),
        cut: (monster) => this.spark(monster),
        hurt: (damage) => this.showHurt(damage),
        shot: () => this.figures.spark(this.figures.hero, SHOT_HITS),
        healed: () => EffectMng.addEffect(HEALED, this.figures.hero),
        ball: () => SoundMng.playSound(Sound.pearl),
        // `this.round` is assigned after the constructor has returned, so `Survival` mustn't
        // attack from within it.
        attack: () => this.figures.attack(this.round!.numbers.attackEvery),
        levelUp: () => this.levelUp(),
        warning: () => this.warn(),
        boss: () => this.announce(),
        over: (isWon) => this.finish(isWon),
      },
      () => platform.random(),
      before,
    );
    // Has to follow the assignment of `this.round`, which is remembered there for comparison.
    this.awaitFigures(data.waves.map(({ kind }) => kind.model));
    const levels = rows(`${game.tables}_level`);
    ui.lb_guan.text = GameUtil.format(Lang.v('ydgame', 'djg'), level);
    this.notice(textOf(levels, level, 'desc'));
    this.draw();
  }

  /** Nobody fights what he can't see. */
  private awaitFigures(monsters: readonly number[]): void {
    const { time, round, game } = this;
    time.stop('files');
    EffectResMng.whenThere(figurePaths(game.figure(), monsters), () => {
      // When another round has begun in the meantime, that one waits for its own files.
      if (this.round === round) time.go('files');
    });
  }

  private endRound(): void {
    // The stop named `over` has no `go` of its own; the next round relies on this reset.
    this.time.reset();
    this.banner?.clear();
    this.picks = 0;
    this.bossIsAnnounced = false;
    // Closing the choice from here doesn't call its callback, so no upgrade is taken and `picking`
    // has to be cleared by hand.
    this.picking?.close();
    this.picking = null;
    if (!this.round) return;
    // The parts give up their pools first; figures and marks still in use are children of the
    // layers and go with these.
    for (const part of [this.figures, this.marks, this.damages]) part.destroy();
    const { spr_exp, spr_boss, spr_eff, spr_font } = this.ui;
    for (const layer of [spr_exp, spr_boss, spr_eff, spr_font]) layer.destroyChildren();
  }

  private frame(): void {
    // A fight that comes late from elsewhere covers the game.
    if (SceneMng.gInst().isInBattle()) return;
    if (platform.isHidden()) {
      // Once paused, the clock no longer runs, so further hidden frames don't open a second
      // window.
      if (this.time.runs) this.pause();
      return;
    }
    // Drawing goes on while the clock is stopped, so that numbers in the air finish their way.
    this.time.advance(clock.delta, () => this.round?.step());
    this.draw();
  }

  private draw(): void {
    const { round, ui } = this;
    if (!round || ui.destroyed) return;
    const { hero, monsters, marks, now, boss } = round;
    // The hero stays in the middle of the screen except near the edges of the field. If the field
    // were 2000 wide and the stage 900, a hero at 300 would give 0, at 1000 he would give -550 and
    // at 1900 the limit of -1100.
    ui.spr_map.x = Math.min(0, Math.max(stage.width - FIELD_WIDTH, stage.width / 2 - hero.place.x));
    // Uses the position of the map set just above, so that figures are hidden by what this frame
    // shows.
    this.figures.update(hero, monsters, now, -ui.spr_map.x, stage.width - ui.spr_map.x);
    this.marks.update(marks);
    this.damages.update();
    ui.lb_time.text = ServerTime.toClockMS(Math.floor(now / 1000));
    // Experience beyond the need leaves the bar at its full 640.
    ui.img_exp.width = 640 * Math.min(1, hero.exp / hero.need);
    ui.lb_lv.text = GameUtil.format(Lang.v('ydgame', 'level'), hero.level);
    ui.sp_bosshp.visible = this.bossIsAnnounced && boss !== undefined;
    if (!boss) return;
    ui.lb_name.text = boss.kind.name;
    // A boss with 250 of 1000 points has a bar of 740 * 250 / 1000 = 185; points below zero give
    // 0.
    ui.pn_bar.width = (740 * Math.max(0, boss.hp)) / boss.kind.hp;
  }

  private showHit(monster: Monster, damage: number): void {
    this.damages.add(monster, monster.place, damage, monster.isBoss ? 'boss' : 'npc');
    // A monster may be hit while it has no figure; number and sound come all the same.
    const unit = this.figures.unitOf(monster);
    if (unit) this.figures.flash(unit);
    SoundMng.playSound(monster.isDead ? Sound.falls : Sound.hit);
  }

  private spark(monster: Monster): void {
    const unit = this.figures.unitOf(monster);
    if (unit) this.figures.spark(unit, SWORD_CUTS);
  }

  private showHurt(damage: number): void {
    const { hero } = this.figures;
    this.damages.add(hero, this.round!.place, damage, 'hero');
    this.figures.flash(hero);
  }

  // ---- notices and choices ----

  private notice(text: string, then?: () => void): void {
    this.banner.show(NOTICE, () => (this.ui.lb_notice.text = text), then);
  }

  /** Who has seen the warning may choose something against it. */
  private warn(): void {
    SoundMng.playSound(Sound.danger);
    const text = textOf(rows(`${this.game.tables}_level`), this.level, 'wave');
    this.notice(text, () => this.earn());
  }

  private announce(): void {
    this.bossIsAnnounced = true;
    SoundMng.playSound(Sound.danger);
    this.notice(textOf(rows(`${this.game.tables}_level`), this.level, 'lord'));
  }

  private levelUp(): void {
    EffectMng.addEffect(LEVEL_UP, this.figures.hero);
    this.earn();
  }

  /** The choice doesn't cover who is being announced. */
  private earn(): void {
    // Two level-ups in one step count two picks, which `pick` works off one after the other. The
    // clock stops here already, not when the card window opens, so the round stands still while a
    // notice is being read.
    this.picks += 1;
    this.time.stop('pick');
    this.banner.whenRead(() => this.pick());
  }

  private pick(): void {
    const { round, game } = this;
    // While a choice is open nothing has to be done: the pick is counted, and the callback of the
    // open window comes back here.
    if (!round || this.picking) return;
    const ids = this.picks > 0 ? round.offer() : [];
    // Reached when every pick is used up or the round has nothing to offer. Picks left over are
    // dropped, since the clock would otherwise wait for a window that can't open.
    if (ids.length === 0) {
      this.picks = 0;
      this.time.go('pick');
      return;
    }
    this.picks -= 1;
    // A card shows the level that it would lead to: an upgrade at level 2 is shown as level 3.
    const cards = ids.map((id) => cardOf(game.tables, id, round.levelOf(id) + 1));
    this.picking = BuffPick.create(cards, (id) => {
      // Cleared first, or the call of `pick` below would return at once. The choice is made before
      // that call, so that the next offer takes it into account.
      this.picking = null;
      round.choose(id);
      this.pick();
    });
  }

  private pause(): void {
    this.time.stop('menu');
    // Releases the menu's stop alone; a choice that is still open keeps the game waiting.
    PauseView.create(() => this.time.go('menu'));
  }

  // ---- the end ----

  private finish(isWon: boolean): void {
    this.time.stop('over');
    this.banner.clear();
    if (!isWon) {
      this.after(RESULT_AFTER, () => this.showResult(false));
      return;
    }
    // `report` tells whether rewards are to be awaited. If not, the victory opens at once.
    PBsgame.awaitsRewards = this.game.report(this.level);
    if (PBsgame.awaitsRewards) this.after(PATIENCE, () => this.rewarded('', true));
    else this.showResult(true);
  }

  private rewarded(rewards: string, isLate = false): void {
    // Both the server's answer and the end of the patience lead here. For one victory the first
    // clears the flag and the other finds it unset, so the result opens once: an answer after 2000
    // ms shows it at 2800, silence at 5000 + 800 = 5800, and then without a note.
    if (!PBsgame.awaitsRewards) return;
    PBsgame.awaitsRewards = false;
    this.after(RESULT_AFTER, () => this.showResult(true, rewards, isLate));
  }

  private showResult(isWon: boolean, rewards = '', isLate = false): void {
    const { game, level } = this;
    // `null` means that there is nothing to go on to; `goOn` is then left out and the result hides
    // its button.
    const next = isWon ? game.next(level) : game.again(level);
    GameResult.create({
      isWon,
      rewards,
      victor: game.victor(),
      text: isWon ? textOf(rows(`${game.tables}_level`), level, 'won') : Lang.v('ydgame', `${game.tables}_lost`),
      note: isWon && !isLate ? Lang.v('ydgame', `${game.tables}_won`) : '',
      ...(next !== null && { goOn: () => this.begin(next) }),
      // The listener set in `init` answers this event by closing the view.
      leave: () => EventMng.instance.event(EventMng.Close_YD),
    });
  }
}
