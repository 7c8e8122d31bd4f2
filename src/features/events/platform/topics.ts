/** Something that the player can subscribe to. */
export interface Topic {
  readonly id: number;
  /** The row that subscribes to all others. */
  readonly isAll: boolean;
  readonly reward: string;
  readonly templates: readonly string[];
}

interface TopicRow {
  readonly id: number;
  readonly type: number;
  readonly reward: string;
  readonly templates: string;
}

const ALL = 99;
/** Tables write a single sign where they mean nothing. */
const isText = (text: string): boolean => text.length > 1;

/** A template belongs to the first row that names it. */
export function topicsOf(rows: readonly TopicRow[]): readonly Topic[] {
  const claimed = new Set<string>();
  return rows.map(({ id, type, reward, templates }) => {
    const isAll = type === ALL;
    const own = isAll ? [] : templates.split(',').filter((template) => isText(template) && !claimed.has(template));
    for (const template of own) claimed.add(template);
    return { id, isAll, reward: isText(reward) ? reward : '', templates: own };
  });
}

export const openTemplates = (topics: readonly Topic[], done: readonly number[]): readonly string[] =>
  topics.filter(({ id }) => !done.includes(id)).flatMap(({ templates }) => templates);

export const allRewards = (topics: readonly Topic[]): string[] =>
  topics.flatMap(({ reward }) => reward.split(',').filter(Boolean));
