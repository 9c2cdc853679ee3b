using System.Security.Cryptography;
using System.Text;

namespace Quillotar.Cryptography;

/// <summary>Enciphers texts with a password. The same text always gives the same cipher text, so a key can be found again.</summary>
public static class AES
{
    const int Iterations = 1000, KeyBytes = 32, VectorBytes = 16;

    public static string PASSWORD { private get; set; } = MakerSettings.Get("ValuePassword");

    public static string SALT { private get; set; } = MakerSettings.Get("ValueSalt");

    public static string INITVECTOR { private get; set; } = MakerSettings.Get("ValueVector");

    /// <summary>The maker has set all three, and they can be used.</summary>
    public static bool IsReady =>
        PASSWORD != "" && SALT != "" && Encoding.UTF8.GetByteCount(INITVECTOR) == VectorBytes && Device.HasCryptography;

    public static string Encrypt(string plainText) => Convert.ToBase64String(EncryptToBytes(plainText));

    /// <summary>Blanks count as the plus signs that they often were before a journey.</summary>
    /// <exception cref="FormatException">It is no cipher text.</exception>
    /// <exception cref="CryptographicException">It was made with other settings.</exception>
    public static string Decrypt(string cipherText) =>
        cipherText != "" ? Decrypt(Convert.FromBase64String(cipherText.Replace(' ', '+'))).TrimEnd('\0')
        : throw new FormatException("An empty text is no cipher text.");

    public static byte[] EncryptToBytes(string plainText, string? password = null, string? salt = null, string? initialVector = null) =>
        EncryptToBytes(Encoding.UTF8.GetBytes(plainText), password, salt, initialVector);

    /// <summary>What is not given is the maker's setting.</summary>
    public static byte[] EncryptToBytes(byte[] plainTextBytes, string? password = null, string? salt = null, string? initialVector = null)
    {
        using Aes cipher = MakeCipher(password, salt);
        return cipher.EncryptCbc(plainTextBytes, Vector(initialVector));
    }

    public static string Decrypt(byte[] cipherTextBytes, string? password = null, string? salt = null, string? initialVector = null)
    {
        using Aes cipher = MakeCipher(password, salt);
        return Encoding.UTF8.GetString(cipher.DecryptCbc(cipherTextBytes, Vector(initialVector)));
    }

    static Aes MakeCipher(string? password, string? salt)
    {
        Aes cipher = Aes.Create();
        cipher.Key = Rfc2898DeriveBytes.Pbkdf2(
            Given(password, PASSWORD), Encoding.UTF8.GetBytes(Given(salt, SALT)), Iterations, HashAlgorithmName.SHA1, KeyBytes);
        return cipher;
    }

    static byte[] Vector(string? given) => Encoding.UTF8.GetBytes(Given(given, INITVECTOR));

    static string Given(string? value, string setting) =>
        !string.IsNullOrEmpty(value) ? value
        : setting != "" ? setting
        : throw new InvalidOperationException("Nothing can be enciphered without a password, a salt and an initial vector.");
}
