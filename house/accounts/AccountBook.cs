using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;

namespace House;

/// <summary>
/// All accounts, in one file of JSON lines. A change appends the account's new line, and the last line of an account
/// counts, so that a crash can only tear the line being written. The file is written anew when it has grown.
/// </summary>
public sealed class AccountBook : IDisposable
{
    private const long RoomToGrow = 4 << 20;

    private readonly string path;
    private readonly FileStream owner;
    private readonly Dictionary<string, Account> byDigest = [];
    private readonly Dictionary<Account, byte[]> written = [];
    private FileStream file;
    private long grownSize;

    public AccountBook(string folder)
    {
        Directory.CreateDirectory(folder);
        path = Path.Combine(folder, "accounts.jsonl");
        // a second house on the same accounts would write over this one's
        owner = new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        Read();
        file = Rewrite();
    }

    public IReadOnlyCollection<Account> All => byDigest.Values;

    /// <summary>The account that this secret opens, or none.</summary>
    public Account? Find(string secret) => byDigest.GetValueOrDefault(Digest(secret));

    /// <summary>A secret that nobody can guess, of letters that survive every way in which clients store it.</summary>
    public static string NewSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public Account Open(string secret)
    {
        var userId = RandomNumberGenerator.GetString("123456789", 10);
        var account = new Account
        {
            UserId = userId,
            SecretDigest = Digest(secret),
            Name = "Player" + userId[..5],
        };
        byDigest.Add(account.SecretDigest, account);
        return account;
    }

    /// <summary>Writes these accounts, as far as they have changed.</summary>
    public void Save(IEnumerable<Account> accounts)
    {
        foreach (var account in accounts)
        {
            var line = JsonSerializer.SerializeToUtf8Bytes(account);
            if (written.TryGetValue(account, out var last) && line.AsSpan().SequenceEqual(last))
                continue;
            file.Write([.. line, (byte)'\n']);
            written[account] = line;
        }
        file.Flush();
        if (file.Length < grownSize)
            return;
        grownSize = 2 * file.Length; // if the disk refuses, the old file serves on until it has grown again
        file = Rewrite();
    }

    public void Dispose()
    {
        file.Flush(flushToDisk: true);
        file.Dispose();
        owner.Dispose();
    }

    private static string Digest(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    private void Read()
    {
        if (!File.Exists(path))
            return;
        var damaged = false;
        foreach (var line in File.ReadLines(path))
        {
            if (Parse(line) is { } account)
                byDigest[account.SecretDigest] = account;
            else
                damaged = true;
        }
        if (!damaged)
            return;
        File.Copy(path, path + ".damaged", overwrite: true);
        Log.Warn($"Some lines of {path} cannot be read. A copy is kept beside it.");
    }

    private static Account? Parse(string line)
    {
        try
        {
            return JsonSerializer.Deserialize<Account>(line);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>One line for each account, in a new file that replaces the old one only when it is complete.</summary>
    private FileStream Rewrite()
    {
        var options = new FileStreamOptions
        {
            Mode = FileMode.Create,
            Access = FileAccess.Write,
            Share = FileShare.Read | FileShare.Delete,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var draft = new FileStream(path + ".new", options);
        foreach (var account in byDigest.Values)
        {
            written[account] = JsonSerializer.SerializeToUtf8Bytes(account);
            draft.Write([.. written[account], (byte)'\n']);
        }
        draft.Flush(flushToDisk: true);
        file?.Dispose();
        File.Move(path + ".new", path, overwrite: true);
        grownSize = 2 * draft.Length + RoomToGrow;
        return draft;
    }
}
