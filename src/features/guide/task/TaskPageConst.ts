/*
 * Maps a system id to a function that builds its page. Each call makes a new panel, so a caller
 * that wants to keep a page must hold on to it.
 */
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import type { UILayer } from '../../../framework/UILayer';
import type { SubPanel } from '../../../ui/widgets/SubPanel';
import { TaskChapter } from './TaskChapter';
import { TaskDaily } from './TaskDaily';

type PageMaker = (parent: Node, view: UILayer) => SubPanel;

/** Which page of the task view stands for a system. */
export const TaskPageConst = {
  PAGE_VIEW_CLASS_MAP: new Map<number, PageMaker>([
    [SysId.TASK_CHAPTER, (parent, view) => new TaskChapter(parent, view)],
    [SysId.TASK_DAILY, (parent, view) => new TaskDaily(parent, view)],
  ]),
} as const;
