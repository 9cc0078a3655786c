import { ecb } from '@noble/ciphers/aes.js'

/** Encrypts a password the way the login service expects it: AES in ECB mode, with the key's characters as bytes. */
export function encryptPassword(password: string, key: string): string {
  const bytes = (text: string) => new TextEncoder().encode(text)
  return btoa(String.fromCharCode(...ecb(bytes(key)).encrypt(bytes(password))))
}
