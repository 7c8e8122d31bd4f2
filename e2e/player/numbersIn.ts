import { create, type Messages } from '../../src/proto';

/** The fields of a request that hold numbers. A fresh record answers for unset fields with their defaults. */
export function numbersIn(command: number): string[] {
  const request = create(`CG_${command}` as keyof Messages) as object;
  const fields: string[] = [];
  for (const field in request) if (typeof request[field as keyof object] === 'number') fields.push(field);
  return fields;
}
