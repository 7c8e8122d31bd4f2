import type { GameServer } from '../../core/GameServer';
import { FIELDS, fieldOfScene } from '../../kits/battle/battlefields';

/** The kinds of a story's rows that change the map and that ask for an answer. */
const MAP = '27';
const QUESTION = '34';

/** A stage is fought where the story told before it has led. The last row that the player has seen tells his answer. */
export function fieldOfStage(server: GameServer, stage: number, seen = 0): number {
  const told = server.idsOf('trunk_story').map((id) => server.row('trunk_story', id));
  const reached = server.row('trunk_story', seen)?.bianzu;
  const mapOf = (part: string): string | undefined => {
    const rows = told.filter((row) => row?.bianzu === part);
    const question = rows.find((row) => row?.type === QUESTION)?.maopaodit ?? '';
    const answers = [...question.matchAll(/_(\d+)/g)].map(([, answer]) => answer);
    const next = answers.find((answer) => answer === reached) ?? answers[0];
    return (next && mapOf(next)) || rows.findLast((row) => row?.type === MAP)?.content;
  };
  const parts = server.row('trunk_event', stage)?.juqing?.split(',') ?? [];
  const map = parts.map(mapOf).findLast(Boolean);
  return map ? fieldOfScene(map) : FIELDS.ferry;
}

/** All places where fights of stories stand. */
export function storyFields(server: GameServer): number[] {
  const told = server.idsOf('trunk_story').map((id) => server.row('trunk_story', id));
  return told.filter((row) => row?.type === MAP).map((row) => fieldOfScene(row?.content ?? ''));
}
