/*
 * Times `findWay` between far corners of three 300 by 300 grids, printing the fastest and median
 * milliseconds and the way's length.
 */
import { WalkGrid } from '../src/gfx/map/WalkGrid';
const N=300;
/**
 * With `every` 10, row 10 opens only beyond column 296, row 20 only before column 4.
 */
const winding=(size:number,every:number)=>(column:number,row:number)=>row % every !== 0 || (row % (2 * every) === 0 ? column < 4 : column > size - 4);
/**
 * Column 296 is open only down to row 3, so the goal is reached round the top.
 */
const bay=(size:number)=>(column:number,row:number)=>!((column === size - 4 && row > 3) || (row === size - 4 && column > 3 && column < size - 4));
for (const [n,f] of [['narrow',winding(N,2)],['wide',winding(N,10)],['bay',bay(N)]] as const){
  const g=new WalkGrid(N,N,(c,r)=>f(c+1,r+1));
  const goal=g.cellAt(N-2,N-2); const t1:number[]=[]; let len=0;
  for(let i=0;i<150;i++){ const t=performance.now(); const w=g.findWay(g.cellAt(0,0),goal,0,[goal])!; t1.push(performance.now()-t); len=w.length; }
  t1.sort((a,b)=>a-b); console.log(n,'min/med',t1[0]!.toFixed(2),t1[75]!.toFixed(2),len);
}
