/*
 * Replays one fight as a chain of callbacks: units enter, introduction and guides may follow, the
 * opening plays, and then nextStep hands step after step to FightSkill, which gets nextStep back
 * as its continuation. Plots break into that loop and return to it through tell. The continuations
 * are guarded by the Run taken in the constructor. Fight.cut ends that Run and gives the fight a
 * new one, so a Replay has to be built after the cut.
 */
import { use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { clock } from '../../engine';
import { activeListWar } from '../../kits/wars/ListWar';
import type { Juqing } from '../../proto';
import { SideType } from '../../state/battle/battleTypes';
import { BattleResLoader } from './BattleResLoader';
import type { Fight } from './fight/Fight';
import type { Run } from './fight/Run';
import { FightSkill } from './skill/FightSkill';
import { BattleEntranceMng } from './unit/BattleEntranceMng';

const BEGIN_EFFECT_TIME = 850;
const FIRST_STEP_AFTER = 150;
const SPEECH = 1000;
/** Building and painting it takes so many frames. */
const AFTER_SPEECH = 2;

/** Plays a fight, or one wave of it: entrance, beginning, and step by step to the last. */
export class Replay {
  /** When the begin effect started; -1 before. */
  beginTime = -1;
  private readonly run: Run;
  /**
   * Index in attackdata of the step to play next; the rounds of plots are compared with it too.
   */
  private curStep = 0;
  private hadSkill = false;
  private curJuqingIndex = 0;
  private isFiniJqAft = false;
  private lastAttId = '';

  constructor(
    private readonly fight: Fight,
    private readonly ended: () => void,
  ) {
    this.run = fight.run;
  }

  start(attackEntrance: number, defenseEntrance: number, withBeginning: boolean): void {
    const init = this.fight.record.fightData?.initdata;
    // Without fight data nothing starts, and ended is not called. A fight of several waves has
    // none until its driver puts it in, so that has to come first.
    if (!init) return;
    const next = this.run.guard(() => this.introduce(withBeginning));
    BattleEntranceMng.deal(this.fight, init.attack, init.defense, next, attackEntrance, defenseEntrance, withBeginning);
  }

  private introduce(withBeginning: boolean): void {
    console.log('入场完成');
    const next = this.run.guard(() => this.showButtons(withBeginning));
    const introduction = UIOpen.BattleQiangDi;
    if (this.fight.record.qiangDLX && introduction) introduction(next);
    else next();
  }

  /** New buttons are shown to the player before the fight begins. */
  private showButtons(withBeginning: boolean): void {
    const begin = this.run.guard(() => this.playBeginning(withBeginning));
    const { view } = this.fight;
    if (withBeginning && view) view.guideSpeed(this.run.guard(() => view.guideJump(begin)));
    else begin();
  }

  private playBeginning(withBeginning: boolean): void {
    const { fight, run } = this;
    this.beginTime = clock.now;
    fight.units.changeToHpBar();
    // On a slow phone it has taken long until everybody stood there.
    fight.record.catchUp();
    // Read after catchUp, which may have moved pastStep: a queued fight already under way skips
    // the effect and its wait.
    const isFromStart = withBeginning && fight.record.pastStep < 0;
    if (isFromStart) fight.view?.playBeginEff();
    const first = run.guard(() => {
      const step = run.guard(() => this.nextStep());
      // From the start and with a speech, the first step comes 850 + 150 + 1000 = 2000 ms after
      // the beginning; without either, after 150 ms.
      clock.once(FIRST_STEP_AFTER + this.speak(), this, step);
      const load = run.guard(() => BattleResLoader.gInst().loadFighting());
      clock.afterFrames(AFTER_SPEECH, this, load);
    });
    if (isFromStart) clock.once(BEGIN_EFFECT_TIME, this, first);
    else first();
  }

  /** Answers how long it takes. */
  private speak(): number {
    const { record, units, words } = this.fight;
    const speech = activeListWar()?.speech?.(record.fightData?.initdata.defInfo?.id ?? 0);
    const speaker = speech && units.bySysId(speech.speaker, SideType.DEF);
    if (!speaker) return 0;
    words.speak(speaker, speech.text);
    return SPEECH;
  }

  private nextStep(): void {
    const { fight, run } = this;
    const step = fight.record.fightData?.attackdata[this.curStep];
    if (!step) {
      this.afterLastStep();
      return;
    }
    // A plot leaves curStep alone, so the same step is tried again once the plot has been told.
    const plot = this.nextPlot();
    if (plot) {
      this.doJuqing(plot);
      return;
    }
    if (fight.curRound !== step.round) fight.units.addShenbCd();
    // Taken before curStep moves on: with pastStep 4, step 4 counts as past and step 5 is played.
    const isPast = this.curStep <= fight.record.pastStep;
    this.hadSkill ||= step.skillid > 0;
    this.curStep++;
    this.lastAttId = step.attid;
    const next = run.guard(() => this.nextStep());
    new FightSkill(fight, step, next, isPast, !this.hadSkill);
  }

  /** The plot that belongs before the present step. */
  private nextPlot(): Juqing | undefined {
    const plots = this.fight.record.fightData?.juqingdata ?? [];
    // Plots have to come in ascending order of round. With curStep 3 and rounds 1, 3, 3 the first
    // is passed over, the second returned, and the third follows on the next call. Past the end of
    // the list the fallback to curStep stops the loop.
    while ((plots[this.curJuqingIndex]?.round ?? this.curStep) < this.curStep) this.curJuqingIndex++;
    const plot = plots[this.curJuqingIndex];
    if (plot?.round !== this.curStep) return undefined;
    this.curJuqingIndex++;
    return plot;
  }

  /** New units join, and a story may play. */
  private doJuqing({ attack, defense, fightOrder, juqingId }: Juqing): void {
    const { fight, run } = this;
    const { entrance } = fight.record;
    const entered = run.guard(() => this.tell(juqingId));
    // Who comes at once begins the next step at once, and that may bring others.
    if (fightOrder.length > 0) fight.heads.changeWave(fightOrder, this.lastAttId);
    BattleEntranceMng.deal(fight, attack, defense, entered, entrance, entrance, false);
  }

  /** Who skips the fight skips what is told in it. */
  private tell(storyId: number): void {
    const { fight, run } = this;
    const stories = storyId ? use('StoryMng')?.gInst() : undefined;
    if (!stories || !fight.scene) {
      this.nextStep();
      return;
    }
    const endStory = run.hold(() => stories.disposeEndBattlePlot());
    const goOn = run.guard(() => {
      endStory();
      this.nextStep();
    });
    stories.battleStory(storyId, fight.scene, goOn);
  }

  private afterLastStep(): void {
    const last = this.fight.record.fightData?.juqingdataAft;
    // doJuqing leads back to nextStep, which finds no step and comes here again; the flag makes
    // that second pass end the replay instead of repeating the plot.
    if (last && !this.isFiniJqAft) {
      this.isFiniJqAft = true;
      this.doJuqing(last);
      return;
    }
    console.log('战斗总用时 >>> ', clock.now - this.beginTime);
    this.ended();
  }
}
