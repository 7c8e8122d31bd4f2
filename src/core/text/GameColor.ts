import { QualityType } from '../../defs/GameEnum';
import { Palettes } from '../../defs/Palettes';

/** The part of a label that has colours. */
interface ColoredLabel {
  color: string;
  stroke: number;
  strokeColor: string;
}

type Palette = readonly string[];

/** An index outside the palette is shown like the nearest quality. */
function colorOf(palette: Palette, index: number): string {
  return `#${palette[Math.min(Math.max(index, 1), palette.length) - 1]}`;
}

const toScene = new Map(Palettes.color.map((color, i) => [`#${color}`, `#${Palettes.colorScene[i]}`]));
const panelColors = new RegExp([...toScene.keys()].join('|'), 'g');

/** The colours of qualities, for text on panels and over scenes. */
export class GameColor {
  static readonly WHITE = QualityType.WHITE;
  static readonly GREEN = QualityType.GREEN;
  static readonly BLUE = QualityType.BLUE;
  static readonly PURPLE = QualityType.PURPLE;
  static readonly ORANGE = QualityType.ORANGE;
  static readonly RED = QualityType.RED;

  static getColor(index: number, onScene = false): string {
    return colorOf(onScene ? Palettes.colorScene : Palettes.color, index);
  }

  static getColorScene(index: number): string {
    return GameColor.getColor(index, true);
  }

  static getStrokeColor(index: number): string {
    return colorOf(Palettes.colorstroke, index);
  }

  static setColor(label: ColoredLabel, index: number, withStroke = false, stroke = 1): void {
    label.color = GameColor.getColor(index);
    if (!withStroke) return;
    label.strokeColor = GameColor.getStrokeColor(index);
    label.stroke = stroke;
  }

  static setColor2(label: ColoredLabel | null | undefined, index: number): void {
    if (!label) return;
    label.color = GameColor.getColor(index);
    label.strokeColor = label.color;
    label.stroke = 1;
  }

  static setColorScene(label: ColoredLabel | null | undefined, index: number): void {
    if (label) label.color = GameColor.getColorScene(index);
  }

  /** Markup made for panels, in the colours for scenes. */
  static replaceColor(markup: string): string {
    return markup.replace(panelColors, (color) => toScene.get(color)!);
  }
}
