export { type Clock, clock } from './Clock';
export type { Timer } from './ClockTimer';
export { type Ease, ease } from './ease';
export { FrameList } from './FrameList';
export { type Callback, type DataCallback, Handler, runCallback } from './Handler';
export { canGo, isGone } from './isGone';
export { callMethod, type Method } from './Method';
export type { TweenRun } from './Tween';
export { tweens } from './Tweens';
