import { FontClip } from '../../engine';

/** A number in the same digits. */
export function copyClip(source: FontClip, value: string): FontClip {
  const clip = new FontClip();
  clip.skin = source.skin;
  clip.sheet = source.sheet;
  clip.value = value;
  return clip;
}
