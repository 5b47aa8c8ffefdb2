using System.Security.Cryptography;
using System.Text;

namespace Backend;

/// <summary>Makes tokens, and the hashes that are stored in place of tokens and passwords.</summary>
internal static class Secrets
{
    private const int TokenLength = 64, SaltBytes = 16, HashBytes = 32;

    /// <summary>Few, since whoever can read the hashes can read the settings beside them, and a first start waits for two.</summary>
    private const int Rounds = 2000;

    public static string NewToken() => RandomNumberGenerator.GetHexString(TokenLength, lowercase: true);

    /// <summary>Enough for what is long and made by chance.</summary>
    public static string Digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    public static bool AreEqual(string one, string other) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(one), Encoding.UTF8.GetBytes(other));

    public static byte[] HashPassword(string password) => Hash(password, RandomNumberGenerator.GetBytes(SaltBytes));

    public static bool IsPassword(string password, byte[] hash) =>
        hash.Length > SaltBytes && CryptographicOperations.FixedTimeEquals(hash, Hash(password, hash[..SaltBytes]));

    private static byte[] Hash(string password, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, HashBytes)];
}
