/*
 * Checks how AccountBook keeps accounts in a file of JSON lines, and the limits of the Wallet
 * inside each account. Save appends a line for each changed account, and opening a book reads the
 * lines back and shortens the file to one per account. xUnit makes a new instance for each test,
 * so each has a folder of its own.
 */
using House;

namespace Tests.House;

public sealed class AccountBookTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("accounts").FullName;

    private string Path => System.IO.Path.Combine(folder, "accounts.jsonl");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_crash_costs_at_most_the_line_being_written()
    {
        var secret = AccountBook.NewSecret();
        string userId;
        using (var book = new AccountBook(folder))
        {
            var account = book.Open(secret);
            userId = account.UserId;
            // Find only looks up, whereas Open creates the account.
            Assert.Null(book.Find("somebody else's"));
            account.Coins.Pay(41);
            account.Keep("game5.free", new[] { 3, 4 });
            book.Save([account]);
            account.Coins.Pay(1);
            book.Save([account]);
            // Nothing has changed since the last save, so this adds no line and the file stays at
            // two.
            book.Save([account]);
            // An open book keeps its folder locked against a second one.
            Assert.Throws<IOException>(() => new AccountBook(folder));
        }
        Assert.Equal(2, File.ReadAllLines(Path).Length);
        Assert.DoesNotContain(secret, File.ReadAllText(Path));
        // Half a line without its end is what a crash leaves; the line before it must then count.
        File.AppendAllText(Path, File.ReadAllLines(Path)[1][..^9]);

        using var again = new AccountBook(folder);
        var found = again.Find(secret)!;
        // A new account starts with 1,000,000 coins, to which 41 and 1 were paid.
        Assert.Equal((userId, 1_000_042), (found.UserId, found.Coins.Balance));
        Assert.Equal([3, 4], found.Recall<int[]>("game5.free")!);
        Assert.Null(found.Recall<string>("game6.free"));
        Assert.Single(File.ReadAllLines(Path));
    }

    [Fact]
    public void Nobody_else_can_lock_the_book_of_an_earlier_version()
    {
        if (OperatingSystem.IsWindows())
            return;
        File.WriteAllText(Path + ".lock", "");
        // Others may read and enter the folder until the book opens and leaves it to its owner
        // alone.
        File.SetUnixFileMode(folder, (UnixFileMode)0b111_101_101);
        new AccountBook(folder).Dispose();
        Assert.Equal((UnixFileMode)0b111_000_000, File.GetUnixFileMode(folder));
    }

    [Theory]
    [InlineData(".new")] // it can't be begun
    [InlineData("")] // it can't take the old one's place
    public void A_disk_that_refuses_a_new_file_leaves_the_old_one_in_use(string inTheWay)
    {
        var (secret, other) = (AccountBook.NewSecret(), AccountBook.NewSecret());
        using (var book = new AccountBook(folder))
        {
            var (account, neighbour) = (book.Open(secret), book.Open(other));
            account.Keep("much", new string('x', 5 << 20));
            // The book's open file keeps working under the new name, so the second save still
            // reaches it, while a folder blocks the path that the rewrite needs.
            File.Move(Path, Path + ".aside");
            var obstacle = Directory.CreateDirectory(Path + inTheWay);
            Assert.ThrowsAny<Exception>(() => book.Save([account]));
            account.Keep("much", "");
            account.Coins.Pay(1);
            book.Save([account, neighbour]);
            obstacle.Delete();
            File.Move(Path + ".aside", Path);
        }
        using var again = new AccountBook(folder);
        Assert.Equal(1_000_001, again.Find(secret)!.Coins.Balance);
        Assert.NotNull(again.Find(other));
    }

    [Fact]
    public void A_wallet_neither_falls_below_nothing_nor_runs_over()
    {
        var wallet = new Wallet(100);
        Assert.False(wallet.TryCharge(101));
        // The refused charge of 101 took nothing, or this one would fail.
        Assert.True(wallet.TryCharge(100));
        Assert.False(wallet.TryCharge(1));
        wallet.Pay(long.MaxValue);
        Assert.Equal(Wallet.Most, wallet.Balance);
        Assert.Throws<ArgumentOutOfRangeException>(() => wallet.TryCharge(-1));
        Assert.Throws<ArgumentOutOfRangeException>(() => wallet.Pay(-1));
    }
}
