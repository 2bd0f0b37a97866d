/** A picture's own text: `import bed from '….svg' with { loader: 'text' }`. */
declare module '*.svg' {
  const svg: string;
  export default svg;
}
