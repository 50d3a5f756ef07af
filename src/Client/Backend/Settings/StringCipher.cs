using System.Security.Cryptography;
using System.Text;

namespace Gorvash.Client;

/// AES-GCM under a password. The text form is Base64 of salt, nonce, tag and cipher text.
static class StringCipher
{
    const int Salt = 16, Nonce = 12, Tag = 16, Header = Salt + Nonce + Tag;

    public static string Encrypt(string text, string password)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        Span<byte> packet = RandomNumberGenerator.GetBytes(Header + plain.Length);
        using var cipher = Cipher(password, packet[..Salt]);
        cipher.Encrypt(packet.Slice(Salt, Nonce), plain, packet[Header..], packet.Slice(Salt + Nonce, Tag));
        return Convert.ToBase64String(packet);
    }

    /// <exception cref="InvalidDataException">The text is damaged, or was enciphered under another password.</exception>
    public static string Decrypt(string enciphered, string password)
    {
        try
        {
            Span<byte> packet = Convert.FromBase64String(enciphered);
            var plain = new byte[packet[Header..].Length];
            using var cipher = Cipher(password, packet[..Salt]);
            cipher.Decrypt(packet.Slice(Salt, Nonce), packet[Header..], packet.Slice(Salt + Nonce, Tag), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or ArgumentException or CryptographicException)
        {
            throw new InvalidDataException("The stored secret can't be deciphered with this password. Store it again.", error);
        }
    }

    static AesGcm Cipher(string password, ReadOnlySpan<byte> salt) =>
        new(Rfc2898DeriveBytes.Pbkdf2(password, salt, 100_000, HashAlgorithmName.SHA256, 32), Tag);
}
