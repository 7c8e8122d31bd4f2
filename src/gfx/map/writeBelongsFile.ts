/** The borders of cities by city id. */
export function writeBelongsFile(borders: Readonly<Record<number, readonly (readonly [number, number])[]>>): string {
  const cities = Object.entries(borders).map(([id, border]) => {
    return `<city id="${id}" points="${border.map(([x, y]) => `${x}_${y}`).join(',')}"/>`;
  });
  return `<belongs version="1">${cities.join('')}</belongs>`;
}
