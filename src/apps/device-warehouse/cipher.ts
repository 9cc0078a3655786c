import { ecb } from '@noble/ciphers/aes.js'

/** As the login service deciphers a password: AES with the key's letters as they stand, without a vector. */
export function enciphered(password: string, key: string): string {
  const bytes = (text: string) => new TextEncoder().encode(text)
  return btoa(String.fromCharCode(...ecb(bytes(key)).encrypt(bytes(password))))
}
