import { FIELDS, fieldOfScene } from './battlefields';
import type { GameServer } from './GameServer';

/** The kinds of a story's rows that change the map and that ask for an answer. */
const MAP = '27';
const QUESTION = '34';

/** A stage is fought where the story told before it has just led, whichever answer was given there. */
export function fieldOfStage(server: GameServer, stage: number): number {
  const told = server.idsOf('trunk_story').map((id) => server.row('trunk_story', id));
  const mapOf = (part: string): string | undefined => {
    const rows = told.filter((row) => row?.bianzu === part);
    const question = rows.find((row) => row?.type === QUESTION)?.maopaodit ?? '';
    const next = /_(\d+)/.exec(question)?.[1];
    return (next && mapOf(next)) || rows.findLast((row) => row?.type === MAP)?.content;
  };
  const parts = server.row('trunk_event', stage)?.juqing?.split(',') ?? [];
  const map = parts.map(mapOf).findLast(Boolean);
  return map ? fieldOfScene(map) : FIELDS.ferry;
}
