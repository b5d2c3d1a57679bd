import { ArcElement, Chart, DoughnutController, Legend, type Plugin } from 'chart.js';

Chart.register(ArcElement, DoughnutController, Legend);

export interface Point {
  name: string;
  value: number;
}

const colours = ['#1890FF', '#91CB74', '#FAC858', '#EE6666', '#73C0DE', '#3CA272', '#FC8452', '#9A60B4', '#ea7ccc'];
const text = '#1C1D1F';
const fontSize = 12;
const ringWidth = 30;
/** The length of the line from a segment to its percentage, and the room for both around the chart, in px. */
const labelLine = 15;
const labelRoom = 34;

const colourAt = (position: number) => colours[position % colours.length]!;

/** Writes each segment's percentage of the visible total beside it. */
const shares = (points: Point[]): Plugin<'doughnut'> => ({
  id: 'shares',
  afterDatasetsDraw(chart) {
    const { ctx } = chart;
    const shown = points.map(({ value }, position) => (chart.getDataVisibility(position) ? value : 0));
    const total = shown.reduce((sum, value) => sum + value, 0);
    ctx.save();
    Object.assign(ctx, { font: `${fontSize}px ${Chart.defaults.font.family}`, fillStyle: text, textBaseline: 'middle' });
    (chart.getDatasetMeta(0).data as ArcElement[]).forEach(({ x, y, startAngle, endAngle, outerRadius }, position) => {
      if (!shown[position]) return;
      const angle = (startAngle + endAngle) / 2;
      const at = (beyond: number) => [x + Math.cos(angle) * (outerRadius + beyond), y + Math.sin(angle) * (outerRadius + beyond)] as const;
      Object.assign(ctx, { strokeStyle: colourAt(position), textAlign: Math.cos(angle) < 0 ? 'right' : 'left' });
      ctx.beginPath();
      ctx.moveTo(...at(0));
      ctx.lineTo(...at(labelLine - 5));
      ctx.stroke();
      ctx.fillText(`${Math.round((shown[position] / total) * 100)}%`, ...at(labelLine));
    });
    ctx.restore();
  },
});

/** Makes the chart's box high enough for the pie, its percentages and all rows of the legend. */
const growing = (radius: number): Plugin<'doughnut'> => ({
  id: 'growing',
  afterLayout({ canvas, legend }) {
    canvas.parentElement?.style.setProperty('min-height', `${Math.ceil(2 * (radius + labelRoom) + (legend?.height ?? 0))}px`);
  },
});

export function draw(canvas: HTMLCanvasElement, points: Point[], ring: boolean) {
  const radius = Math.max(2 * ringWidth, canvas.parentElement!.clientWidth * 0.4 - labelRoom);
  const chart = new Chart(canvas, {
    type: 'doughnut',
    data: {
      labels: points.map(({ name }) => name),
      datasets: [
        {
          data: points.map(({ value }) => value),
          backgroundColor: points.map((_, position) => colourAt(position)),
          hoverBackgroundColor: points.map((_, position) => `${colourAt(position)}80`),
          hoverOffset: 10,
          borderWidth: points.length > 1 ? 3 : 0,
          borderColor: '#FFFFFF',
          hoverBorderColor: '#FFFFFF',
        },
      ],
    },
    options: {
      maintainAspectRatio: false,
      animation: { duration: 500 },
      radius,
      cutout: ring ? `${100 - (ringWidth / radius) * 100}%` : 0,
      plugins: {
        legend: {
          position: 'bottom',
          align: 'start',
          maxHeight: Infinity,
          labels: { color: text, font: { size: fontSize }, padding: ring ? 16 : 24, usePointStyle: true, boxHeight: 10 },
        },
      },
    },
    plugins: [shares(points), growing(radius)],
  });
  // The size of the legend is known now, so the chart fills its box and starts the animation again.
  chart.stop().resize();
  chart.reset();
  chart.update();
  return chart;
}
