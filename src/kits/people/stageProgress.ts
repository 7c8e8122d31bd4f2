/** The last stage of a trial that is passed; what was passed in an earlier period counts for nothing. */
export function passedOf(stages: readonly number[], progress: number): number {
  return progress < (stages[0] ?? 0) ? 0 : Math.min(progress, stages.at(-1) ?? 0);
}

/** The stage to fight next, or the last one. */
export function nextStage(stages: readonly number[], progress: number): number {
  const passed = passedOf(stages, progress);
  return stages.find((id) => id > passed) ?? stages.at(-1) ?? 0;
}
