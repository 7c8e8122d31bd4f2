import type { HtmlLabel, Node } from '../../../../engine';
import type { TalkInfo } from '../../../../state/scenes/TalkInfo';

/** What a dialogue box shows below its text; the panel decides when the box closes. */
export interface TalkPanel {
  readonly ui: Node & { readonly lb_cnt: HtmlLabel };
  /** Builds the panel and answers the lines of the dialogue. */
  init(): TalkInfo[];
  /** A line is shown, since `shownAt`. Answers whether the arrow that asks to go on must hide. */
  showNext(index: number, shownAt: number): boolean;
  /** There is no further line. */
  talkEnd(): void;
  netResponse?(cmd: number): void;
}
