import { type Callback, clock, type EventDispatcher, type Node, runCallback, stage } from '../../../engine';
import { ConstHelp } from '../../data/ConstHelp';
import { TimerMgr } from '../../time/TimerMgr';
import { DadianStep } from '../DadianStep';
import { VexGlobal } from '../VexGlobal';

const SKIP_AFTER_ROW = 841;
const START_AT_MOST = 3000;
const PAUSE_CHECK = 500;

/** One request to play a film. */
export interface VideoPara {
  readonly videoName: string;
  readonly callBackfunc: Callback | null;
  /** Holds the film; without one it fills the video layer. */
  readonly videoParent: Node | null;
  readonly videoWidth: number;
  readonly videoHeight: number;
  /** Story films get a skip button after a while. */
  readonly isPlot: boolean;
}

/** What the players of the hosts share: start, skip button and one end. */
export abstract class PlayVideoBase {
  private started = false;
  private ended = false;
  private addjumped = false;
  private playFirstTime = 0;
  private readonly addJumpTime = ConstHelp.getConstNumber(SKIP_AFTER_ROW);
  private timers: number[] = [];

  constructor(
    protected readonly playPara: VideoPara,
    private readonly finished: () => void,
  ) {}

  /** Shows the film and starts its download. */
  abstract init(): void;

  playEnd(withCallback = true): void {
    if (this.ended) return;
    this.ended = true;
    console.log('播放结束！');
    DadianStep.sendStep(1);
    for (const timer of this.timers) TimerMgr.RemoveTimer(timer);
    this.timers = [];
    this.removeFilm();
    this.finished();
    if (withCallback) runCallback(this.playPara.callBackfunc);
  }

  protected abstract removeFilm(): void;
  protected abstract addJump(): void;
  protected abstract play(): void;
  protected abstract isPaused(): boolean;
  /** The film is gone. */
  protected abstract isNull(): boolean;

  protected getVideoName(): string {
    return VexGlobal.GetRealVesionFile(`resself/video/${this.playPara.videoName}.mp4`);
  }

  /** Follows the events of the film, and gives up when it doesn't begin. */
  protected rigEvent(film: EventDispatcher): void {
    film.on('loadedmetadata', this, this.loadedmetadata);
    film.on('ended', this, () => this.playEnd());
    film.on('error', this, this.errorBack);
    this.timers.push(TimerMgr.AddTimer(START_AT_MOST, 1, this, this.checkPlay));
  }

  private loadedmetadata(): void {
    if (this.started || this.ended) return;
    this.started = true;
    if (this.isNull()) {
      this.playEnd();
      return;
    }
    this.play();
    this.playFirstTime = clock.now;
    this.timers.push(TimerMgr.AddTimer(PAUSE_CHECK, -1, this, this.checkPause));
    this.timers.push(TimerMgr.AddTimer(1, -1, this, this.checkProgress));
  }

  private errorBack(): void {
    console.log('视频报错===》');
    this.playEnd();
  }

  private checkPlay(): void {
    if (!this.started) this.playEnd();
  }

  private checkPause(): void {
    if (stage.hidden || !this.isPaused()) return;
    console.log('checkPause play');
    this.play();
  }

  private checkProgress(): void {
    if (this.isNull()) {
      this.playEnd();
      return;
    }
    if (!this.playPara.isPlot || this.addjumped || clock.now - this.playFirstTime <= this.addJumpTime) return;
    this.addjumped = true;
    this.addJump();
  }
}
