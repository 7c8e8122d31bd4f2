import { HtmlText } from '../../core/text/HtmlText';
import type { MissionVo } from '../../proto';

const LACK = '#ff0000';

export const isFinished = ({ finish }: MissionVo): boolean => finish === 1;
export const isClaimed = ({ receive }: MissionVo): boolean => receive === 1;
/** A reward waits. */
export const isClaimable = (mission: MissionVo): boolean => isFinished(mission) && !isClaimed(mission);

/** Puts a changed mission in the place of the one with its id; one that isn't kept is dropped. */
export function replaceMission(missions: MissionVo[], changed: MissionVo | undefined): void {
  const index = missions.findIndex(({ id }) => id === changed?.id);
  if (changed && index >= 0) missions[index] = changed;
}

/** Claimed missions sink to the end; of the others the finished ones come first. Sorts the list itself. */
export function sortMissions(missions: MissionVo[], orderOf: (mission: MissionVo) => number): MissionVo[] {
  return missions.sort(
    (a, b) =>
      Number(isClaimed(a)) - Number(isClaimed(b)) ||
      Number(isFinished(b)) - Number(isFinished(a)) ||
      orderOf(a) - orderOf(b),
  );
}

/** How far a mission is, at most its target, as text for a row on paper. */
export function progressText({ progress }: MissionVo, target: number): string {
  const done = Math.min(Number(progress), target);
  return HtmlText.font(done, done >= target ? '#45516b' : LACK);
}
