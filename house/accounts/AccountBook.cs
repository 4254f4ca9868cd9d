using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;

namespace House;

/// <summary>
/// All accounts, in one file of JSON lines. A change appends the account's new line, and the last line of an account
/// counts, so that a crash can only tear the line being written. Gifts can be many: they stand before a TAB, in those
/// lines alone in which they have changed. The file is written anew when it has grown.
/// </summary>
public sealed class AccountBook : IDisposable
{
    private const long RoomToGrow = 4 << 20;

    private readonly string path;
    private readonly FileStream owner;
    private readonly Dictionary<string, Account> byId = [];
    private readonly Dictionary<Account, (byte[] Line, int Gifts)> written = [];
    private FileStream? file;
    private long grownSize;

    public AccountBook(string folder)
    {
        Directory.CreateDirectory(folder); // or tells why it can't be had
        Files.MakeOwnFolder(folder);
        path = Path.Combine(folder, "accounts.jsonl");
        owner = Own(path + ".lock");
        Read();
        Rewrite();
    }

    public IReadOnlyCollection<Account> All => byId.Values;

    /// <summary>Makes of each new account what a test or a picture needs.</summary>
    public Action<Account>? Prepare { get; set; }

    /// <summary>
    /// Whether what is saved next has to outlast a power cut, which may undo the last half minute: for coins that were paid
    /// for, since the store has written down that it took the money, and for a secret that replaces one which the client
    /// throws away.
    /// </summary>
    public bool MustOutlastPowerCut { get; set; }

    /// <summary>The account that this secret opens, or none.</summary>
    public Account? Find(string secret)
    {
        var digest = Digest(secret);
        return All.FirstOrDefault(account => account.SecretDigest == digest || account.TokenDigest == digest);
    }

    /// <summary>From now on the token opens the account, and the secret that is returned; the former secret no longer.</summary>
    public static string Bind(Account account, string token)
    {
        var secret = NewSecret();
        (account.SecretDigest, account.TokenDigest) = (Digest(secret), Digest(token));
        account.SocialId = Public.SocialId.Of(token);
        return secret;
    }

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
        Prepare?.Invoke(account);
        byId.Add(account.UserId, account);
        return account;
    }

    /// <summary>Writes these accounts, as far as they have changed.</summary>
    public void Save(IEnumerable<Account> accounts)
    {
        file ??= OpenFile(path, FileMode.Append);
        foreach (var account in accounts)
        {
            var line = JsonSerializer.SerializeToUtf8Bytes(account);
            var hasSameGifts = written.TryGetValue(account, out var last) && last.Gifts == account.Gifts.Version;
            if (!hasSameGifts || !line.AsSpan().SequenceEqual(last.Line))
                Write(file, account, line, withGifts: !hasSameGifts);
        }
        file.Flush(flushToDisk: MustOutlastPowerCut);
        MustOutlastPowerCut = false;
        if (file.Length < grownSize)
            return;
        grownSize = 2 * file.Length; // if the disk refuses, the old file serves on until it has grown again
        Rewrite();
    }

    public void Dispose()
    {
        file?.Flush(flushToDisk: true);
        file?.Dispose();
        owner.Dispose();
    }

    private static string Digest(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>A second house on the same accounts would write over this one's.</summary>
    private static FileStream Own(string mark)
    {
        try
        {
            return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException error) when (File.Exists(mark))
        {
            throw new IOException(
                $"The game is running already, with the players of {Path.GetDirectoryName(mark)}.",
                error
            );
        }
    }

    private void Read()
    {
        if (!File.Exists(path))
            return;
        var damaged = false;
        foreach (var line in File.ReadLines(path))
        {
            if (Parse(line) is { } account)
                byId[account.UserId] = account;
            else
                damaged = true;
        }
        if (!damaged)
            return;
        // where that fails, the book is not written over
        var copy = Files.PlaceForDamaged(path);
        File.Copy(path, copy, overwrite: true);
        Log.Error(
            $"Some lines of '{path}' can't be read: players may be missing or have less. The old file is now '{copy}'"
        );
    }

    private Account? Parse(string line)
    {
        try
        {
            var parts = line.Split('\t');
            if (JsonSerializer.Deserialize<Account>(parts[^1]) is not { } account)
                return null;
            var gifts = parts is [var changed, _]
                ? JsonSerializer.Deserialize<GiftStore>(changed)
                : byId.GetValueOrDefault(account.UserId)?.Gifts;
            account.Gifts = gifts ?? new();
            account.GainExperience(0); // a level may have been dearer when the line was written
            return account;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void Write(FileStream to, Account account, byte[] line, bool withGifts)
    {
        // they come first, so that no torn line can pass for a whole one
        byte[] gifts = withGifts ? [.. JsonSerializer.SerializeToUtf8Bytes(account.Gifts), (byte)'\t'] : [];
        to.Write([.. gifts, .. line, (byte)'\n']);
        written[account] = (line, account.Gifts.Version);
    }

    /// <summary>One line for each account, in a new file that replaces the old one only when it is complete.</summary>
    private void Rewrite()
    {
        var draft = OpenFile(path + ".new", FileMode.Create);
        try
        {
            foreach (var account in byId.Values)
                Write(draft, account, JsonSerializer.SerializeToUtf8Bytes(account), withGifts: true);
            draft.Flush(flushToDisk: true);
            if (OperatingSystem.IsWindows())
                Close(); // no open file can be replaced there
            File.Move(path + ".new", path, overwrite: true);
        }
        catch
        {
            // the old file serves on, and lacks what only the draft has got
            written.Clear();
            draft.Dispose();
            throw;
        }
        Close();
        file = draft;
        grownSize = 2 * draft.Length + RoomToGrow;
    }

    private void Close()
    {
        file?.Dispose();
        file = null;
    }

    private static FileStream OpenFile(string path, FileMode mode)
    {
        var options = new FileStreamOptions
        {
            Mode = mode,
            Access = FileAccess.Write,
            Share = FileShare.Read | FileShare.Delete,
            BufferSize = 0, // or a piece that a full disk refused would stand before the next line
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }
}
