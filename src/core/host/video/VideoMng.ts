/*
 * Starts films and keeps hold of the one that plays. Play ends the former film, picks a player for
 * the host and starts it; when that player ends, it calls back here to clear the slot and the
 * layer, and only then runs the callback of the request. So a callback may itself ask for the next
 * film.
 */
import { type Callback, device, type Node, runCallback } from '../../../engine';
import { addOpeners } from '../../data/registry/openers';
import { DadianStep } from '../DadianStep';
import { StageLayers } from '../StageLayers';
import { VexGlobal } from '../VexGlobal';
import { PlayVideoApp } from './PlayVideoApp';
import type { PlayVideoBase } from './PlayVideoBase';
import { PlayVideoBro } from './PlayVideoBro';

const WIDTH = 1024;
const HEIGHT = 2048;

/** Plays one film at a time, with the player that suits the host. */
export class VideoMng {
  private static inst: VideoMng | null = null;
  private s_playIns: PlayVideoBase | null = null;

  static gInst(): VideoMng {
    VideoMng.inst ??= new VideoMng();
    return VideoMng.inst;
  }

  Play(
    videoName: string,
    callBackfunc: Callback | null = null,
    videoParent: Node | null = null,
    _aheadFuncTime = 0,
    videoWidth = 0,
    videoHeight = 0,
    isPlot = false,
  ): void {
    // The containers of mini-games have a player of their own, which isn't supported.
    if (device.miniGame || VexGlobal.UNPLAY_VIDEO) {
      DadianStep.sendStep(1);
      runCallback(callBackfunc);
      return;
    }
    // This has to come before the new player is made: ending the old film empties the slot and the
    // video layer.
    this.removePlay();
    const request = {
      videoName,
      callBackfunc,
      videoParent,
      videoWidth: videoWidth || WIDTH,
      videoHeight: videoHeight || HEIGHT,
      isPlot,
    };
    const Player = this.usesPage() ? PlayVideoBro : PlayVideoApp;
    // The player is stored before init, so that an end during init still leaves the slot empty.
    this.s_playIns = new Player(request, () => this.ended(videoParent));
    this.s_playIns.init();
  }

  /** Ends the film without telling the one who asked for it. */
  removePlay(): void {
    this.s_playIns?.playEnd(false);
  }

  private usesPage(): boolean {
    // These builds use the page on iOS even inside the app; the others use it only outside.
    const isRegionalIos = (VexGlobal.PLAT_FANTI || VexGlobal.PLAT_YUENAN) && VexGlobal.DEV === 'ios';
    return isRegionalIos || !VexGlobal.IS_APP;
  }

  private ended(parent: Node | null): void {
    this.s_playIns = null;
    // Everything in the given parent goes, not just the film, so it should hold nothing else that
    // is still needed.
    parent?.destroyChildren();
    StageLayers.videoLayer.destroyChildren();
  }
}

declare module '../../data/registry/openers' {
  interface Openers {
    PlayVideoShow: VideoMng['Play'];
  }
}
addOpeners({ PlayVideoShow: (...request) => VideoMng.gInst().Play(...request) });
