/*
 * Loads small tables of awards and achievements and checks which rows are kept and what the
 * lookups return. LvAward is an object made from plain text, while AchievementMgr is static and
 * reads encrypted bytes, which Load prepares. Because of that shared state, Dispose clears the
 * achievements after each test.
 */
using System.Text;
using Lobby;
using Public;

namespace Tests.Client;

/// <summary>The tables that come with the lobby: level awards and achievements.</summary>
public sealed class LobbyTableTests : IDisposable
{
    public void Dispose() => AchievementMgr.Destroy();

    [Theory]
    [InlineData("\n")]
    [InlineData("\r\n")]
    public void The_next_award_follows_the_level(string lineEnd)
    {
        var awards = new LvAward(string.Join(lineEnd, "level\taward", "5\t1000", "10\t5000", "20\t20000"));
        // The next award is the first one above the level, so level 5 already looks to 10. At the
        // last level, 20, that row is repeated; beyond it the award stays and the level told is
        // one higher than the player's, as 26 for 25.
        foreach (
            var (level, award, at) in new[]
            {
                (3, "1,000", "5"),
                (5, "5,000", "10"),
                (19, "20,000", "20"),
                (20, "20,000", "20"),
                (25, "20,000", "26"),
                (26, "20,000", "27"),
            }
        )
            Assert.Equal((award, at), awards.getLevelAward(level));
    }

    /// <summary>
    /// Had the reading gone on, the row for level 20 would answer for level 7. As it stops, 5 is
    /// the last level known and the answer is 7 + 1 = 8.
    /// </summary>
    [Theory]
    [InlineData("10\t5000\tx")]
    [InlineData("ten\t5000")]
    [InlineData("10\tmuch")]
    public void A_bad_line_ends_the_awards(string line) =>
        Assert.Equal(("1,000", "8"), new LvAward($"header\n5\t1000\n{line}\n20\t9").getLevelAward(7));

    [Fact]
    public void Achievements_are_read_up_to_the_first_gap_and_found_by_number()
    {
        // The row with two columns is passed over, while the empty line ends the reading, so game
        // 9 is unknown. Number 1 stands under games 7 and 8; a lookup by number gives the first.
        Load(
            "7\t1\tgold\tdark\t0\tTwo\\nlines\tdo it\t5\t-1\t1,500",
            "7\t2\tbad\tbad\t0\tlettersInTarget\t\tfive\t-1\t1",
            "8\tshort",
            "8\t1\tother\tother\t0\tother game\t\t1\t1\t2",
            "8\t3\tthird\tthird\t0\tThird\t\t1\t1\t3",
            "",
            "9\t4\tnever\tnever\t0\tnever\t\t1\t-1\t1"
        );
        Assert.Equal([7, 8], AchievementMgr.getAllAchievementOfGameID());
        Assert.Equal("Two\nlines", AchievementMgr.getAchievementTitle(1));
        Assert.True(AchievementMgr.getTargetCoinByAchievementID(1, out var coins));
        Assert.Equal(1500, coins);
        Assert.True(AchievementMgr.getGameIDByAchievementID(3, out var game));
        Assert.Equal(
            (8, "third", ""),
            (game, AchievementMgr.GetBadgeSpriteName(3), AchievementMgr.GetBadgeSpriteName(4))
        );
        Assert.Equal("", AchievementMgr.GetBadgeSpriteName(PlayerData.noBadgeAchievementID));
        Assert.Equal(3, AchievementMgr.getAllAchievementData().Length);
        Assert.Null(AchievementMgr.getAchievementDataByGameID(9));
    }

    /// <summary>
    /// A row cut off after four columns, or a number repeated within one game, ends the reading:
    /// the good third row is not taken.
    /// </summary>
    [Theory]
    [InlineData("7\t2\tx\tx")]
    [InlineData("7\t1\tx\tx\t0\tagain\t\t1\t-1\t1")]
    public void An_error_in_the_achievements_keeps_what_came_before(string line)
    {
        Load("7\t1\tgold\tdark\t0\tFirst\t\t5\t-1\t1", line, "7\t3\tx\tx\t0\tlate\t\t1\t-1\t1");
        Assert.Equal("First", Assert.Single(AchievementMgr.getAllAchievementData()).g_stTitle);
    }

    [Fact]
    public void A_damaged_file_holds_no_achievements()
    {
        // Three bytes cannot be decrypted, which has to end in an empty list and not in an
        // exception.
        AchievementMgr.initAchievement([1, 2, 3]);
        Assert.Empty(AchievementMgr.getAllAchievementData());
    }

    /// <summary>
    /// Encrypts the rows as UTF-16 text below a heading line. The key is set first, as the same one
    /// must serve for writing here and for reading in initAchievement.
    /// </summary>
    private static void Load(params string[] lines)
    {
        GameFileMgr.m_PrivateKey = "testkey2";
        using var cipher = GameFileMgr.GetCryptoTransform(bEncrypto: true);
        var text = Encoding.Unicode.GetBytes("header\r\n" + string.Join("\r\n", lines));
        AchievementMgr.initAchievement(cipher.TransformFinalBlock(text, 0, text.Length));
    }
}
