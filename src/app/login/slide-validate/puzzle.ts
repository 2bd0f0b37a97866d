/** Sizes in pixels of the puzzle's picture and of the piece cut out of it. */
export const puzzle = { width: 280, height: 150, piece: 44 };

export interface Place {
  x: number;
  y: number;
}

/** Where the piece is missing: never at its start. */
export function randomPlace(): Place {
  const { width, height, piece } = puzzle;
  return {
    x: Math.round(piece * 1.5 + Math.random() * (width - piece * 2.5)),
    y: Math.round(Math.random() * (height - piece)),
  };
}

/** Paints hills under a sky, different each time. */
export function paintPicture(canvas: HTMLCanvasElement, sky: string, land: string): void {
  const { width, height } = puzzle;
  const context = canvas.getContext('2d')!;
  const gradient = context.createLinearGradient(0, 0, 0, height);
  gradient.addColorStop(0, sky);
  gradient.addColorStop(1, land);
  context.fillStyle = gradient;
  context.fillRect(0, 0, width, height);
  context.fillStyle = '#fff3';
  for (let hill = 0; hill < 9; hill++) {
    const radius = 30 + Math.random() * 50;
    context.beginPath();
    context.arc(Math.random() * width, height * (0.3 + Math.random()), radius, 0, Math.PI * 2);
    context.fill();
  }
}

/** The outline of the piece: a square with a tab above and a notch in its side. */
function outline({ x, y }: Place): Path2D {
  const edge = 34;
  const top = y + 8;
  const path = new Path2D();
  path.moveTo(x, top);
  path.arc(x + edge / 2, top, 8, Math.PI, 0);
  path.lineTo(x + edge, top);
  path.arc(x + edge, top + edge / 2, 8, -Math.PI / 2, Math.PI / 2);
  path.lineTo(x + edge, top + edge);
  path.lineTo(x, top + edge);
  path.arc(x, top + edge / 2, 8, Math.PI / 2, -Math.PI / 2, true);
  path.closePath();
  return path;
}

/** Copies the painted picture with a dark hole in it, and the piece that is missing there. */
export function cutPiece(
  painted: HTMLCanvasElement,
  picture: HTMLCanvasElement,
  piece: HTMLCanvasElement,
  place: Place,
): void {
  const rest = picture.getContext('2d')!;
  rest.drawImage(painted, 0, 0);
  rest.fillStyle = '#0008';
  rest.fill(outline(place));

  const cut = piece.getContext('2d')!;
  cut.clearRect(0, 0, piece.width, piece.height);
  cut.save();
  cut.clip(outline({ x: 0, y: 0 }));
  cut.drawImage(painted, -place.x, -place.y);
  cut.restore();
  cut.strokeStyle = '#fff';
  cut.stroke(outline({ x: 0, y: 0 }));
}
