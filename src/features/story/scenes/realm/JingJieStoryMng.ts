/*
 * Turns the rows of table `jingjiejq` that share one `bianzu` into timed events and plays them as
 * a story. Starting a story notes the present task in JingJieTaskHelp.told and marks the last
 * event with it, so that the last line of dialogue carries the task's type. At the end the story
 * is disposed, and a batboss task is reported as finished; the other types are left to the
 * dialogue and to what its button opens.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { StoryDialog } from '../../../../ui/prompts/StoryDialog';
import { TimedEvent } from '../timeline/TimedEvent';
import { TimedStory } from '../timeline/TimedStory';
import { JingJieHelp, JingJieTalkType } from './JingJieHelp';
import { JingJieTalkInfo } from './JingJieTalkInfo';
import { JingJieTaskHelp } from './JingJieTaskHelp';
import { sceneNpcs } from './sceneNpcs';
import { TalkJJ } from './TalkJJ';

const BUBBLE_TIME = 1000;

enum JingJieEventType {
  duihua = 1,
  /** The camera stays on the player: such a row is a pause. */
  movecamera = 2,
  maopao = 3,
}

abstract class JingJieEvent extends TimedEvent {
  /** The task whose story ends with this event. */
  taskId = 0;
  protected readonly content: string;
  protected readonly juqwb: string;

  constructor(tbid: string) {
    super(tbid);
    const row = TableMng.getTB('jingjiejq');
    this.content = row.v_s(tbid, 'content');
    this.juqwb = row.v_s(tbid, 'juqwb');
    this.waitTime = row.v_n(tbid, 'delaytime');
    this.group = row.v_n(tbid, 'tongshibf');
    this.timelen = row.v_n(tbid, 'timelen');
  }
}

class JingJieEventTalk extends JingJieEvent {
  override stop = true;
  private readonly more: JingJieEventTalk[] = [];

  /**
   * Gathers a following talk row into this event, so that both are shown in one dialogue. An event
   * of another kind is refused with false.
   */
  override takeIn(next: TimedEvent): boolean {
    if (!(next instanceof JingJieEventTalk)) return false;
    this.more.push(next);
    return true;
  }

  override awake(): void {
    const lines = [this, ...this.more].map((event) => event.getTalkInfo());
    TalkJJ.create(lines, () => this.finish());
  }

  private getTalkInfo(): JingJieTalkInfo {
    const line = new JingJieTalkInfo({
      talkName: TableMng.v_s('battleout', this.content, 'name'),
      content: this.juqwb,
      skeId: TableMng.v_n('battleout', this.content, 'tx'),
    });
    // Without a task the line keeps the type none and is read as plain words. The marked one takes
    // its type from `jingjrenwu`: 3 makes it an ordinary line that finishes the task, 4 a line
    // with a button.
    if (this.taskId > 0) line.talkType = TableMng.v_n('jingjrenwu', this.taskId, 'type');
    return line;
  }
}

class JingJieEventBubble extends JingJieEvent {
  private sDialog: StoryDialog | null = null;

  override awake(): void {
    const npc = sceneNpcs.get(Number(this.content));
    // Stories may name somebody who is not on the open map; then there is no bubble, and sDialog
    // stays null, which dispose allows for.
    if (!npc) return;
    this.sDialog = new StoryDialog();
    this.sDialog.setNpcNameH(npc.modelId);
    this.sDialog.build(npc.sprRoot, this.juqwb, this.timelen > 0 ? this.timelen : BUBBLE_TIME);
  }

  override dispose(): void {
    super.dispose();
    this.sDialog?.dispose();
    this.sDialog = null;
  }
}

class JingJieEventCamera extends JingJieEvent {
  override awake(): void {}
}

const KINDS: Readonly<Record<number, new (tbid: string) => JingJieEvent>> = {
  [JingJieEventType.duihua]: JingJieEventTalk,
  [JingJieEventType.movecamera]: JingJieEventCamera,
  [JingJieEventType.maopao]: JingJieEventBubble,
};

/** Plays the stories of the realm's tasks. */
export class JingJieStoryMng extends TimedStory<JingJieEvent> {
  private static inst: JingJieStoryMng | null = null;

  static gInst(): JingJieStoryMng {
    JingJieStoryMng.inst ??= new JingJieStoryMng();
    return JingJieStoryMng.inst;
  }

  private constructor() {
    super(() => this.playEnd());
  }

  start(storyId: number): void {
    const table = TableMng.getTB('jingjiejq');
    const rows = table.aIds.filter((id) => table.v_n(id, 'bianzu') === storyId);
    if (rows.length === 0) console.error(`配表出错,剧情组=》${storyId}没数据`);
    // A row whose type is not in KINDS is left out, so the last event is the last one that could
    // be built, not necessarily the last row.
    const events = rows.flatMap((id) => {
      const Kind = KINDS[table.v_n(id, 'type')];
      return Kind ? [new Kind(id)] : [];
    });
    const last = events.at(-1);
    JingJieTaskHelp.told = JingJieHelp.getTaskId();
    if (last) last.taskId = JingJieTaskHelp.told;
    this.play(events);
  }

  /** A challenge needs no words: the story before it is enough. */
  private playEnd(): void {
    // The type is looked up by told and not by the present task, which may already be the next
    // one.
    this.dispose();
    const type: JingJieTalkType = TableMng.v_n('jingjrenwu', JingJieTaskHelp.told, 'type');
    if (type === JingJieTalkType.batboss) JingJieTaskHelp.toFinish();
  }
}
