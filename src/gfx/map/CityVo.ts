/** A city, a chapter or a block of a board: a numbered point of a map. */
export class CityVo {
  constructor(
    readonly cityId: number,
    readonly x: number,
    readonly y: number,
  ) {}

  getName(): string {
    return '';
  }
}
