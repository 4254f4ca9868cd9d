using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// What logs the player in, encrypted at rest: each text with a key that lies in a file of its own. Both files can be
/// read by their owner only. Every change is written at once.
/// </summary>
public static class SecretStore
{
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    private static TextStore? store;
    private static string? folder;
    private static byte[] key = [];
    private static bool isKeyStored;

    private static TextStore Store
    {
        get
        {
            if (store == null || folder != Device.DataFolder)
            {
                folder = Device.DataFolder;
                (key, isKeyStored) = ReadKey();
                store = Open(TextsPath);
            }
            return store;
        }
    }

    private static string TextsPath => Path.Combine(Device.DataFolder, "secrets");

    private static string KeyPath => Path.Combine(Device.DataFolder, "secrets.key");

    /// <summary>
    /// Throws if there are logins here that can't be read. They would be taken for missing: the player would begin anew, and
    /// his new login would replace the old one.
    /// </summary>
    public static void RequireReadable()
    {
        Files.ReadOrThrow(TextsPath);
        Files.ReadOrThrow(KeyPath);
    }

    /// <summary>The text, or none if there is none or it was tampered with.</summary>
    public static string? Get(string name) => Store[name] is { } stored ? Unseal(name, stored) : null;

    /// <summary>What can't be read any more is left out at once, while the file is still whole enough to be kept.</summary>
    private static TextStore Open(string path)
    {
        var opened = new TextStore(path);
        var lost = opened.Keys.Where(name => Unseal(name, opened[name]!) == null).ToList();
        if (lost.Count == 0)
            return opened;
        lost.ForEach(name => opened[name] = null);
        Log.Error(
            $"The stored logins can't be read any more, so a guest begins as a new player. The old file is now '{Files.KeepDamaged(path)}'"
        );
        return opened;
    }

    private static string? Unseal(string name, string stored)
    {
        try
        {
            ReadOnlySpan<byte> sealedText = Convert.FromBase64String(stored);
            var text = new byte[sealedText.Length - NonceSize - TagSize];
            using var aes = new AesGcm(key, TagSize);
            aes.Decrypt(
                sealedText[..NonceSize],
                sealedText[(NonceSize + TagSize)..],
                sealedText.Slice(NonceSize, TagSize),
                text,
                Encoding.UTF8.GetBytes(name)
            );
            return Encoding.UTF8.GetString(text);
        }
        catch (Exception error) when (error is CryptographicException or FormatException or OverflowException)
        {
            return null;
        }
    }

    public static bool Set(string name, string value)
    {
        var target = Store;
        var text = Encoding.UTF8.GetBytes(value);
        var sealedText = new byte[NonceSize + TagSize + text.Length];
        var nonce = sealedText.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(key, TagSize);
        aes.Encrypt(
            nonce,
            text,
            sealedText.AsSpan(NonceSize + TagSize),
            sealedText.AsSpan(NonceSize, TagSize),
            Encoding.UTF8.GetBytes(name)
        );
        target[name] = Convert.ToBase64String(sealedText);
        return Save();
    }

    /// <summary>Writes all of them, also what the disk has refused before; false if it still does.</summary>
    public static bool Save()
    {
        var target = Store;
        isKeyStored = isKeyStored || Files.Write(KeyPath, key);
        return isKeyStored && target.Save();
    }

    private static (byte[] Key, bool IsStored) ReadKey()
    {
        var known = Files.Read(KeyPath);
        if (known is { Length: KeySize })
            return (known, true);
        if (known != null)
            Files.KeepDamaged(KeyPath);
        var fresh = RandomNumberGenerator.GetBytes(KeySize);
        return (fresh, Files.Write(KeyPath, fresh));
    }
}
