/** One line of a dialogue. */
export class TalkInfo {
  /** The name on the plate; none shows no plate. */
  talkName = '';
  /** May hold markup; "\n" as two characters breaks the line. */
  content = '';
  /** The speaker's model; 0 leaves the one that stands on that side. */
  skeId = 0;
  nameLeft = true;
  mirrorLeft = false;
  /** Both sides are emptied first. */
  deleteLast = false;
  /** The name of an opener that the player's next step from this line calls. */
  funcForZy = '';
  /** The story row of the line. */
  tbid = '';
  dialogId = 0;

  constructor(fields: Partial<TalkInfo> = {}) {
    Object.assign(this, fields);
  }
}
