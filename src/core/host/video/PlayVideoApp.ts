/*
 * Plays a film as a node of the stage, in the parent of the request or else in the video layer.
 * init places it, connects the events and starts loading; from then on the base class decides when
 * to play, offer the skip button or end, and calls back into the methods here.
 */
import { Image, loader, Video } from '../../../engine';
import { UIOpen } from '../../data/registry/openers';
import { TimerMgr } from '../../time/TimerMgr';
import { ScreenAdapt } from '../ScreenAdapt';
import { ScreenInfo } from '../ScreenInfo';
import { StageLayers } from '../StageLayers';
import { PlayVideoBase } from './PlayVideoBase';

const SKIP_PICTURE = 'res/story/tiaoguojiqing_01.png';

/** Plays a film in the stage, inside the phone app. */
export class PlayVideoApp extends PlayVideoBase {
  private readonly film = new Video();

  override init(): void {
    console.log('PlayVideoApp init');
    if (!Video.canPlayMp4()) {
      // The end comes by timer, after init has returned. If playEnd was called before that, the
      // second call does nothing.
      TimerMgr.AddTimer(1, 1, this, () => this.playEnd());
      return;
    }
    const { videoParent, videoWidth, videoHeight } = this.playPara;
    this.film.size(videoWidth, videoHeight);
    // A film larger than the screen hangs over evenly: 1024 by 2048 on 900 by 1600 starts at -62,
    // -224.
    this.film.pos((ScreenInfo.width - videoWidth) / 2, (ScreenInfo.height - videoHeight) / 2);
    (videoParent ?? StageLayers.videoLayer).addChild(this.film);
    this.rigEvent(this.film);
    this.film.load(loader.fullUrl(this.getVideoName()));
  }

  protected override isNull(): boolean {
    if (this.film.readyState === 0) console.log('没有关于音频/视频是否就绪的信息');
    // A film destroyed along with its parent is noticed here, and checkProgress then ends the
    // play.
    return this.film.destroyed || this.film.readyState === 0;
  }

  protected override isPaused(): boolean {
    return this.film.paused;
  }

  protected override play(): void {
    this.film.play();
  }

  protected override addJump(): void {
    const skip = new Image(SKIP_PICTURE);
    skip.anchorX = 1;
    skip.anchorY = 0.5;
    skip.pos(ScreenInfo.width - 79, 121 + ScreenAdapt.getTopBarH());
    StageLayers.videoLayer.addChild(skip);
    UIOpen.AddClick?.(skip, this, () => this.playEnd());
  }

  protected override removeFilm(): void {
    this.film.destroy();
  }
}
