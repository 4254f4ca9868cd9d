/*
 * Checks that Get hands out the live object that Save writes: two additions of 100 without any
 * setter make 200, which a new book on the folder reads back.
 */
using House;

namespace Tests.House;

public sealed class SharedBookTests
{
    [Fact]
    public void What_players_share_is_one_object_and_outlasts_the_house()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var book = new SharedBook(folder);
        for (var player = 0; player < 2; player++)
        {
            book.Get<Pool>("game5.Pool").Coins += 100;
            book.Save();
        }
        Assert.Equal(200, new SharedBook(folder).Get<Pool>("game5.Pool").Coins);

        // Broken JSON must yield a fresh Pool, not an exception.
        File.WriteAllText(Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Single(), "{\"Coi");
        Assert.Equal(0, new SharedBook(folder).Get<Pool>("game5.Pool").Coins);
        Directory.Delete(folder, recursive: true);
    }

    private sealed class Pool
    {
        public long Coins { get; set; }
    }
}
