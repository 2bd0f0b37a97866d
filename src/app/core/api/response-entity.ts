/** The envelope of every reply. */
export interface ResponseEntity<T = unknown> {
  Status: boolean;
  /** "NOLOGIN", "NOAUTHORIZE", "systemerror" and codes of single methods. */
  Code?: string;
  /** For the user, when `Status` is false. */
  Message?: string;
  Data?: T;
}
