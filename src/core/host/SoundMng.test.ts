/*
 * Checks which tracks and effects reach the engine when requests, loads and settings meet in
 * different orders. The engine calls that start sound are spied on and stay silent, and
 * `loader.load` is replaced, so a test decides when a file arrives and whether it loads.
 * `SoundMng` keeps its state in statics, so the first `beforeEach` resets or outwaits it; the
 * group on late arrivals then swaps in a loader that holds its answers back.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { clock, loader, platform, sound } from '../../engine';
import { PBrole } from '../data/PBrole';
import { fillTables, stub } from '../data/testing';
import { SoundMng } from './SoundMng';
import { UISound } from './UISound';

const music = vi.spyOn(sound, 'playMusic').mockReturnValue(undefined);
const effect = vi.spyOn(sound, 'playSound').mockReturnValue(undefined);
const role = { isCreateRole: true, getMusic: () => true, getAreaFT: () => 1 };

const played = () => music.mock.calls.map(([path, loops]) => [path.replace('resself/sound/', ''), loops]);

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(loader, 'load').mockImplementation((_files, done) => {
    if (typeof done === 'function') (done as (ok: boolean) => void)(true);
  });
  fillTables({ yinx: ['id yixid', '5 3_7', '8 8'] });
  role.getMusic = () => true;
  role.isCreateRole = true;
  stub(PBrole, role);
  // `playBgMusic` returns early for the id that is already current, so a leftover id would mute
  // the next test.
  SoundMng.curMusic = '';
  SoundMng.initDictSpe();
  // The times of the last sounds are not cleared between tests; 100 ms puts them past the 50 ms
  // throttle.
  clock.step(100);
});

describe('the music of the city', () => {
  it('begins with its intro and goes on with the loop', () => {
    SoundMng.playBgMusic(SoundMng.MUSIC_CITY);
    // The third argument is the completion given to the engine; calling it stands for the intro
    // reaching its end.
    (music.mock.calls[0]![2] as () => void)();
    expect(played()).toEqual([
      ['6000001.mp3', 1],
      ['6000002.mp3', 0],
    ]);
    // Other music has to come between, as asking for the current id again does nothing.
    SoundMng.playBgMusic(SoundMng.MUSIC_FIGHT);
    SoundMng.playBgMusic(SoundMng.MUSIC_CITY);
    expect(played().at(-1)).toEqual(['6000002.mp3', 0]);
  });

  it('does not come back when another began meanwhile', () => {
    SoundMng.playBgMusic(SoundMng.MUSIC_CITY);
    const introEnds = music.mock.calls[0]![2] as () => void;
    SoundMng.playBgMusic(SoundMng.MUSIC_FIGHT);
    // The fight raised the play count, so the completion of the old intro no longer starts the
    // loop.
    introEnds();
    expect(played().map(([path]) => path)).toEqual(['6000001.mp3', '6000301.mp3']);
  });
});

describe('what arrives late', () => {
  const arrivals: (() => void)[] = [];
  beforeEach(() => {
    arrivals.length = 0;
    vi.spyOn(loader, 'load').mockImplementation((_files, done) => {
      if (typeof done === 'function') arrivals.push(() => (done as (ok: boolean) => void)(true));
    });
  });

  it.each([
    [200, 1],
    [300, 0],
  ])('an effect that comes after %i ms is heard %i times', (ms, times) => {
    SoundMng.playSound('6107001');
    clock.step(ms);
    arrivals[0]!();
    expect(effect).toHaveBeenCalledTimes(times);
  });

  it('disturbs nothing when the player is back in the city', () => {
    SoundMng.playBgMusic(SoundMng.MUSIC_FIGHT);
    SoundMng.playBgMusic(SoundMng.MUSIC_CITY);
    // The city's file arrives first and plays; the fight's is then dropped as no longer current.
    // The prefetch of the loop passes null and adds no arrival.
    for (const arrive of [...arrivals].reverse()) arrive();
    expect(played()).toEqual([['6000001.mp3', 1]]);
  });

  it('comes when the line is better, and not after other music', () => {
    let isOnline = false;
    vi.mocked(loader.load).mockImplementation((_files, done) => (done as (ok: boolean) => void)(isOnline));
    SoundMng.playBgMusic(SoundMng.MUSIC_FISH);
    clock.step(2000);
    SoundMng.playBgMusic(SoundMng.MUSIC_FIGHT);
    isOnline = true;
    for (let second = 0; second < 20; second++) clock.step(1000);
    expect(played().map(([path]) => path)).toEqual(['6000301.mp3']);
  });

  it('stays silent when music was switched off meanwhile', () => {
    SoundMng.playBgMusic(SoundMng.MUSIC_FIGHT);
    SoundMng.stopMusic();
    arrivals[0]!();
    expect(played()).toEqual([]);
  });
});

// The id becomes current even when nothing is heard, because it is stored before the switch is
// looked at.
it.each([
  { hasRole: true, forced: false, heard: 0 },
  { hasRole: true, forced: true, heard: 1 },
  { hasRole: false, forced: false, heard: 1 },
])('with music off (role: $hasRole, forced: $forced) $heard tracks are heard', ({ hasRole, forced, heard }) => {
  role.getMusic = () => false;
  role.isCreateRole = hasRole;
  SoundMng.playBgMusic('6000402', 0, null, forced);
  expect([music.mock.calls.length, SoundMng.curMusic]).toEqual([heard, '6000402']);
});

it('plays only the last interface sound of a frame, and none twice within 50 ms', () => {
  // Row 5 offers files 3 and 7, and 0.9 picks the second. The repeat comes 16 ms after the first,
  // within the throttle.
  vi.spyOn(platform, 'random').mockReturnValue(0.9);
  UISound.playUISound(UISound.tydj_8);
  UISound.playUISound(UISound.tytc_5);
  clock.step(16);
  UISound.playUISound(UISound.tytc_5);
  clock.step(16);
  expect(effect.mock.calls).toEqual([['resself/sound/UI/7.mp3']]);
});
