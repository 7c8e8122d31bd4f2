import { TableMng } from '../../../../core/data/TableMng';

/** What an answer to somebody in an encounter does. */
export interface EncounterAnswer {
  text: string;
  kind: number;
}

/** The answers to a line of an encounter, written "code_kind,code_kind". */
export function getNpcDuiHua(dialogId: number): EncounterAnswer[] {
  const row = TableMng.getLine('dialogue', dialogId);
  const entries = row?.v_s('type').split(',').filter(Boolean) ?? [];
  return entries.map((entry) => {
    const [code, kind] = entry.split('_').map(Number);
    return { text: row?.v_s(code === 1 ? 'choice1' : 'choice2') ?? '', kind: kind ?? 0 };
  });
}
