import { askAgain, type Callback, clock, loader, runCallback, sound } from '../../engine';
import { PBrole } from '../data/PBrole';
import { TableMng } from '../data/TableMng';
import { GameUtil } from '../text/GameUtil';
import { VexGlobal } from './VexGlobal';

/** The same sound is not heard twice within this time. */
const THROTTLE = 50;
/** What comes later no longer fits what is seen. */
const TOO_LATE = 250;
/** Files that nothing waits for yet. */
const NOT_URGENT = 4;
/** Channel of the Vietnamese build whose licence leaves out the music. */
const CHANNEL_WITHOUT_MUSIC = '21001';
const CANTONESE = 2;

type SoundId = string | number;

/** Music, effects, interface sounds and hero voices, under the player's and the host's settings. */
export class SoundMng {
  static readonly MUSIC_CITY = '6000001';
  static readonly MUSIC_FIGHT = '6000301';
  static readonly MUSIC_FISH = '6000501';
  static readonly MUSIC_LIAND = '6000502';

  /** Intro track → the track that loops after it. */
  static readonly dictSpe = new Map<string, string>();
  /** Intro tracks that have been heard to their end since the login began. */
  private static readonly introduced = new Set<string>();
  /** The music that is current, whether or not it can be heard. */
  static curMusic = '';

  private static playCount = 0;
  /** Grows with every stop, so that no music begins that was still on its way. */
  private static stopCount = 0;
  private static lastxiakeSound = '';
  private static readonly lastSound = new Map<string, number>();

  static initDictSpe(): void {
    SoundMng.dictSpe.set(SoundMng.MUSIC_CITY, '6000002');
    SoundMng.introduced.clear();
  }

  static getSoundFullPath(id: SoundId): string {
    return `resself/sound/${id}.mp3`;
  }

  static getUISoundFullPath(file: SoundId): string {
    return `resself/sound/UI/${file}.mp3`;
  }

  static playBgMusic(id: SoundId, loops = 0, completion: Callback | null = null, forced = false): void {
    const music = String(id);
    if (music === SoundMng.curMusic) return;
    SoundMng.curMusic = music;
    if (!forced && SoundMng.isOff()) return;
    SoundMng.playCount += 1;
    const loop = SoundMng.dictSpe.get(music);
    if (!loop || SoundMng.introduced.has(music)) {
      SoundMng.playMusic(loop ?? music, loops, completion);
      return;
    }
    const start = SoundMng.playCount;
    SoundMng.playMusic(music, 1, () => {
      if (start !== SoundMng.playCount || SoundMng.isOff()) return;
      SoundMng.introduced.add(music);
      SoundMng.playMusic(loop);
    });
    loader.load(SoundMng.getSoundFullPath(loop), null, NOT_URGENT);
  }

  static playMusic(id: SoundId, loops = 0, completion: Callback | null = null): void {
    if (SoundMng.isSilent(id) || SoundMng.isWithoutMusic()) return;
    const music = String(id);
    const path = SoundMng.getSoundFullPath(music);
    const { stopCount, playCount } = SoundMng;
    const fetch = (failures: number): void => {
      loader.load(path, (loaded: boolean) => {
        const isWanted = music === SoundMng.curMusic || music === SoundMng.dictSpe.get(SoundMng.curMusic);
        if (!isWanted || stopCount !== SoundMng.stopCount || playCount !== SoundMng.playCount) return;
        // A track that can't be had leaves the present one playing, until the line is better.
        if (loaded) sound.playMusic(path, loops, () => runCallback(completion));
        else if (completion) runCallback(completion);
        else askAgain(path, failures + 1, SoundMng, () => fetch(failures + 1));
      });
    };
    fetch(0);
  }

  static stopMusic(): void {
    SoundMng.stopCount++;
    sound.stopMusic();
  }

  static playSound(id: SoundId): void {
    if (!SoundMng.mayPlay(id)) return;
    sound.soundVolume = 1;
    SoundMng.loadAndPlay(SoundMng.getSoundFullPath(id));
  }

  static playUISound(id: SoundId): void {
    if (!SoundMng.mayPlay(id)) return;
    const path = GameUtil.oneOf(SoundMng.uiSoundsOf(id));
    if (path) SoundMng.loadAndPlay(path);
  }

  /** Fetches interface sounds that will soon be heard. */
  static fetchUISounds(ids: readonly SoundId[]): void {
    loader.load(ids.flatMap(SoundMng.uiSoundsOf), null, NOT_URGENT);
  }

  static playXiaKeSound(id: SoundId): void {
    if (!SoundMng.mayPlay(id)) return;
    const isCantonese = PBrole.getAreaFT() === CANTONESE;
    const path = isCantonese ? `resself/sound/yueyu/${id}.mp3` : SoundMng.getSoundFullPath(id);
    if (SoundMng.lastxiakeSound) sound.stopSound(SoundMng.lastxiakeSound);
    SoundMng.lastxiakeSound = path;
    SoundMng.loadAndPlay(path, () => path === SoundMng.lastxiakeSound);
  }

  /** Milliseconds since a sound began last. */
  static silentFor(id: SoundId): number {
    return clock.now - (SoundMng.lastSound.get(String(id)) ?? Number.NEGATIVE_INFINITY);
  }

  private static readonly uiSoundsOf = (id: SoundId): string[] => {
    const files = TableMng.v_s('yinx', id, 'yixid').split('_').map(Number);
    return files.filter((file) => file > 0).map(SoundMng.getUISoundFullPath);
  };

  private static loadAndPlay(path: string, isWanted = () => true): void {
    const asked = clock.now;
    loader.load(path, (loaded: boolean) => {
      if (loaded && isWanted() && clock.now - asked < TOO_LATE) sound.playSound(path);
    });
  }

  private static mayPlay(id: SoundId): boolean {
    if (SoundMng.isSilent(id) || SoundMng.isOff()) return false;
    if (SoundMng.silentFor(id) < THROTTLE) return false;
    SoundMng.lastSound.set(String(id), clock.now);
    return true;
  }

  private static isSilent(id: SoundId): boolean {
    return VexGlobal.UN_PLAY_MUSI || Number(id) === 0;
  }

  /** The player's own switch; it does not count before there is a role. */
  private static isOff(): boolean {
    return PBrole.isCreateRole && !PBrole.getMusic();
  }

  private static isWithoutMusic(): boolean {
    return VexGlobal.PLAT_YUENAN && VexGlobal.PID === CHANNEL_WITHOUT_MUSIC;
  }
}
