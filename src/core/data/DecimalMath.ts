/** Digits after the point; a number without a point counts as having one. */
function decimals(value: number): number {
  return String(value).split('.')[1]?.length ?? 1;
}

function whole(value: number, places: number): number {
  return Math.round(value * 10 ** places);
}

/** Arithmetic on whole numbers, so that decimal fractions come out exact. */
export class DecimalMath {
  static add(a: number, b: number): number {
    const places = Math.max(decimals(a), decimals(b));
    return (whole(a, places) + whole(b, places)) / 10 ** places;
  }

  static sub(a: number, b: number): number {
    return DecimalMath.add(a, -b);
  }

  static mul(a: number, b: number): number {
    const placesA = decimals(a);
    const placesB = decimals(b);
    return (whole(a, placesA) * whole(b, placesB)) / 10 ** (placesA + placesB);
  }

  static div(a: number, b: number): number {
    const places = Math.max(decimals(a), decimals(b));
    return whole(a, places) / whole(b, places);
  }
}
