const WAKING = ['pointerdown', 'pointerup', 'touchend', 'keydown'] as const;
let context: AudioContext | null = null;

/** The page's sound output, made at the first call. Browsers may keep it silent until the first touch. */
export function pageAudio(): AudioContext | null {
  if (context || typeof AudioContext === 'undefined') return context;
  const audio = new AudioContext();
  context = audio;
  // Phone calls and screen locks silence it again, so this never ends.
  const wake = (): void => {
    if (audio.state !== 'running') audio.resume().catch(() => undefined);
  };
  for (const type of WAKING) document.addEventListener(type, wake, { capture: true, passive: true });
  document.addEventListener('visibilitychange', wake);
  return context;
}
