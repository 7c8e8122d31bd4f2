/*
 * Lays tools over a story so that its people and its camera can be moved by hand and their
 * coordinates read off. start builds buttons and labels and listens on the story's scene; a press
 * there chooses a person, and the stage then reports the drag until the pointer is let go or
 * leaves. Pressing, dragging and releasing share the last pointer and the choice. end takes
 * everything down and clears editedMod in StoryMng, which start itself doesn't set.
 */
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { StageLayers } from '../../../core/host/StageLayers';
import { Button, Label, type Node, type Point, type PointerEvent, Sprite, stage } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { StoryLayerType } from '../../../framework/UIType';
import { StoryMng } from './StoryMng';
import type { StoryNpc } from './StoryNpc';

const SKIN = 'res/common/button/vq_smallbtn_02.png';
/** Where a pointer finds somebody, seen from his feet. */
const BODY = { halfWidth: 75, height: 220 };

/**
 * For whoever lays out the campaign's stories: the story stands still, people and camera can be dragged, and their
 * places are written on them.
 */
export class StoryCameraDebug {
  private static inst: StoryCameraDebug | null = null;

  /**
   * Labels by the key of their person. Somebody without a parent node gets none, but can still be
   * moved by key.
   */
  private readonly dictNpcPoint = new Map<string, Label>();
  private tools: Sprite | null = null;
  private lbCamera: Label | null = null;
  private ground: Node | null = null;
  private choiceCam = false;
  private choiceNpcId = '';
  private pointer: Point = { x: 0, y: 0 };

  static gInst(): StoryCameraDebug {
    StoryCameraDebug.inst ??= new StoryCameraDebug();
    return StoryCameraDebug.inst;
  }

  start(): void {
    const stories = StoryMng.gInst();
    const tools = StageLayers.tipLayer.addChild(new Sprite());
    this.tools = tools;
    const go = tools.addChild(toolButton('继续', 140, ScreenInfo.width - 140, ScreenInfo.height / 4));
    UIHelp.AddClick(go, this, this.end, [], true);
    const camera = tools.addChild(toolButton('摄像机', 200, ScreenInfo.width / 2 - 100, 70));
    UIHelp.AddClick(camera, this, this.toggleCamera, [camera], true);
    this.lbCamera = tools.addChild(placeLabel(ScreenInfo.width / 2 - 150, 140));
    for (const [key, npc] of stories.GetDictNpc()) {
      // The label is 300 wide and centred, so -150 puts its middle on the parent's origin, which
      // isAt takes for the feet.
      const label = npc.GetParent()?.addChild(placeLabel(-150, 10));
      if (label) this.dictNpcPoint.set(key, label);
      // A step of nothing writes the present place on the label; moveCamera(0) below does the same
      // for the camera.
      this.move(key, npc, { x: 0, y: 0 });
    }
    this.moveCamera(0);
    this.ground = stories.uiLayer?.scene ?? null;
    this.ground?.on('mousedown', this, this.pressed);
  }

  /**
   * Also works in the middle of a drag, since released takes the listeners off the stage. The
   * labels of people hang on the people's own parents, not on the tools, and have to be destroyed
   * one by one. choiceCam goes back to false because the next start makes a camera button with its
   * first text.
   */
  private end(): void {
    this.ground?.off('mousedown', this, this.pressed);
    this.released();
    this.tools?.destroy();
    for (const label of this.dictNpcPoint.values()) label.destroy();
    this.dictNpcPoint.clear();
    this.choiceCam = false;
    StoryMng.gInst().editedMod = false;
  }

  private toggleCamera(button: Button): void {
    this.choiceCam = !this.choiceCam;
    button.label = this.choiceCam ? '取消' : '摄像机';
  }

  // ---- dragging ----

  private pressed({ stageX: x, stageY: y }: PointerEvent): void {
    this.pointer = { x, y };
    const people = [...StoryMng.gInst().GetDictNpc()];
    // Where bodies overlap, the later entry of the map wins. A press that hits nobody while the
    // camera isn't chosen adds no listeners, so nothing is dragged.
    this.choiceNpcId = people.findLast(([, npc]) => isAt(npc, this.pointer))?.[0] ?? '';
    if (!this.choiceNpcId && !this.choiceCam) return;
    stage.on('mousemove', this, this.drag);
    stage.on('mouseup', this, this.released);
    stage.on('mouseout', this, this.released);
  }

  private drag({ stageX: x, stageY: y }: PointerEvent): void {
    const step = { x: x - this.pointer.x, y: y - this.pointer.y };
    // Steps count from the last event, not from the press: a pointer going from 100 to 130 to 150
    // gives 30 and then 20. Without this line the first 30 would be added twice.
    this.pointer = { x, y };
    const npc = StoryMng.gInst().GetNpc(this.choiceNpcId);
    // While the camera is chosen it moves even if the press has hit a person.
    if (this.choiceCam) this.moveCamera(step.x);
    else if (npc) this.move(this.choiceNpcId, npc, step);
  }

  private released(): void {
    stage.off('mousemove', this, this.drag);
    stage.off('mouseup', this, this.released);
    stage.off('mouseout', this, this.released);
  }

  private move(key: string, npc: StoryNpc, step: Point): void {
    const { x, y } = npc.getPos();
    // The cut place is what the person gets, so label and position agree: 10.6 with a step of 0.7
    // becomes 11, and the rest is lost.
    const place = { x: Math.trunc(x + step.x), y: Math.trunc(y + step.y) };
    npc.SetPos(place);
    const label = this.dictNpcPoint.get(key);
    if (label) label.text = `(${place.x},${place.y})`;
  }

  private moveCamera(step: number): void {
    // This is the layer that StageMap moves to the left to look further right, hence the minus
    // signs on the label: at x = -320 it shows 320. Only x follows the pointer, and unlike
    // StageMap.moveCamera nothing here holds it within the map.
    const camera = StoryMng.GetStoryLayer(StoryLayerType.MapBg);
    if (!camera || !this.lbCamera) return;
    camera.x += step;
    // biome-ignore lint/plugin: only those who write the story read it
    this.lbCamera.text = `左边(${Math.trunc(-camera.x)},${Math.trunc(-camera.y)})`;
  }
}

/**
 * Compares in global coordinates, with the body standing on the feet: for feet at (400, 900) a hit
 * lies between 325 and 475 across and between 680 and 900 down. A person without a parent is never
 * hit.
 */
function isAt(npc: StoryNpc, point: Point): boolean {
  const feet = npc.GetParent()?.localToGlobal({ x: 0, y: 0 });
  if (!feet || Math.abs(point.x - feet.x) > BODY.halfWidth) return false;
  return point.y <= feet.y && point.y >= feet.y - BODY.height;
}

function toolButton(text: string, width: number, x: number, y: number): Button {
  const button = new Button();
  button.skin = SKIN;
  button.states = 1;
  button.label = text;
  button.labelSize = 42;
  button.size(width, 60).pos(x, y);
  return button;
}

function placeLabel(x: number, y: number): Label {
  const label = new Label();
  Object.assign(label, {
    width: 300,
    fontSize: 40,
    align: 'center',
    color: '#ffffff',
    stroke: 4,
    strokeColor: '#000000',
  });
  label.pos(x, y);
  return label;
}
