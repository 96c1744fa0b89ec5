/** A style sheet as text: `import styles from './card.css' with { loader: 'text' }`. */
declare module '*.css' {
  const text: string;
  export default text;
}
