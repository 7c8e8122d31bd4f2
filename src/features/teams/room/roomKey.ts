/** What locks a room: four digits. */
export const isKey = (text: string): boolean => /^\d{4}$/.test(text);
