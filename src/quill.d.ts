declare module 'quill/dist/quill.min.js' {
  const Quill: object
  export default Quill
}
