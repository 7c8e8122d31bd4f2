/** Something that the player can subscribe to. */
export interface Topic {
  readonly id: number;
  /** The row that subscribes to all others. */
  readonly isAll: boolean;
  readonly reward: string;
  /** Those that belong to it. */
  readonly templates: readonly string[];
  /** All that it names; some may belong to a row before it. */
  readonly named: readonly string[];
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
    const named = isAll ? [] : templates.split(',').filter(isText);
    const own = named.filter((template) => !claimed.has(template));
    for (const template of own) claimed.add(template);
    return { id, isAll, reward: isText(reward) ? reward : '', templates: own, named };
  });
}

export const openTemplates = (topics: readonly Topic[], done: readonly number[]): readonly string[] =>
  topics.filter(({ id }) => !done.includes(id)).flatMap(({ templates }) => templates);

export const allRewards = (topics: readonly Topic[]): string[] =>
  topics.flatMap(({ reward }) => reward.split(',').filter(Boolean));
