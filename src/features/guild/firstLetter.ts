/** What stands on the flag of a guild. */
export function firstLetter(guildName: string): string {
  return [...guildName][0] ?? '';
}
