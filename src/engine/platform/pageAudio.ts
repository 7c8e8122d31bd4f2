const WAKING = ['pointerdown', 'pointerup', 'touchend', 'keydown'] as const;
let context: AudioContext | null = null;

/**
 * The page's sound output, made at the first call. Browsers may keep it silent until the first touch, and nobody hears a
 * page in the background: its sounds stand still until it is back.
 */
export function pageAudio(): AudioContext | null {
  if (context || typeof AudioContext === 'undefined') return context;
  const audio = new AudioContext();
  context = audio;
  // Phone calls and screen locks silence it again, so this never ends.
  const wake = (): void => {
    if (!document.hidden && audio.state !== 'running') audio.resume().catch(() => undefined);
  };
  for (const type of WAKING) document.addEventListener(type, wake, { capture: true, passive: true });
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) audio.suspend().catch(() => undefined);
    else wake();
  });
  return context;
}
