/*
 * Checks a slot game of three reels with three rows: pays, the byte format, the offline maker and
 * the scene. Board turns hexadecimal digits into icons, column by column from the top, and Round
 * scores them. The maker's stated win is compared with what the reader's rounds add up to. Scene
 * tests step a stage directly or play as a Guest whose server result is replaced by a written one.
 */
using Engine;
using Game78;
using Games.Kit;
using Public;

namespace Tests.Games;

public sealed class Game78Tests
{
    // the top line between empty cells; in hexadecimal
    [Theory]
    [InlineData("666", 1000)]
    [InlineData("78A", 48_000)]
    [InlineData("090", 4000)]
    [InlineData("783", 600)]
    [InlineData("747", 200)]
    [InlineData("555", 20)]
    [InlineData("612", 0)]
    [InlineData("1B1", 0)]
    [InlineData("6BB", 0)]
    [InlineData("BBB", 0)]
    [InlineData("66E", 0)]
    public void A_line_pays_its_duck_times_its_wilds(string line, int pay) =>
        Assert.Equal(pay * 2, new Round(Board($"{line[0]}EE{line[1]}EE{line[2]}EE"), 250).RoundScore);

    [Theory]
    [InlineData("141430163", 0, new int[0])]
    [InlineData("012373210", 2 * (800 + 400 + 200), new[] { 0, 3, 4 })]
    [InlineData("031451210", 400, new int[] { 7 })]
    [InlineData("222222222", 3000, new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14 })]
    public void A_board_pays_all_its_lines(string board, int pay, int[] lines)
    {
        // At this bet a line of 0, 1 or 2 pays 800, 400 or 200. In the second board the 7 in the
        // centre is wild and doubles the three lines through it; in the last, fifteen lines of 200
        // make 3000.
        var round = new Round(Board(board), 100);
        Assert.Equal(pay, round.RoundScore);
        Assert.Equal(lines, round.WinLines);
    }

    [Fact]
    public void Only_the_base_round_announces_free_rounds()
    {
        // Five bytes make a round: nine cells, low half first, and a last half that in the base
        // round counts the rounds to come. Here it is 1, so two rounds are read; the F of the
        // second adds none and the last five bytes stay unread.
        byte[] data = [0x10, 0x32, 0x54, 0x76, 0x18, 0xBB, 0x0B, 0, 0, 0xF0, 0, 0, 0, 0, 0];
        var rounds = GameData.Read(data, 100);
        Assert.Equal(Board("012345678"), rounds[0].RoundGrids);
        Assert.Equal([false, true], rounds.Select(round => round.HasFreeGame));
        Assert.ThrowsAny<ArgumentException>(() => GameData.Read(data[..9], 100));
    }

    [Theory]
    [InlineData(TestMode.FixedLoss, 1)]
    [InlineData(TestMode.NoFreeGame, 1)]
    [InlineData(TestMode.FreeGame, 11)]
    [InlineData(TestMode.FixedFreeGame, 11)]
    public void The_offline_maker_keeps_to_its_mode(TestMode mode, int count)
    {
        var maker = new CreateDATA(new(1));
        for (var i = 0; i < 200; i++)
        {
            var message = maker.Create(mode, 150);
            var (_, win, data) = ResultMessages.ReadResult(message);
            var rounds = GameData.Read(data, 150);
            Assert.Equal((120, 5 * count, count > 1), (message[0], data.Length, rounds[0].HasFreeGame));
            Assert.Equal(win, rounds.Sum(round => round.RoundScore));
        }
    }

    [Fact]
    public void Wilds_of_a_free_round_are_struck_in_turn_before_they_show_their_multipliers()
    {
        Stage.Begin(new ManualClock());
        GameBook.Find(78)!.BuildScene(Scenes.Current);
        Machine.Steps(5);
        var root = Machine.All<GameMain>().Single();
        root.TestMode = TestMode.FixedFreeGame;
        root.Panel.TestClickPlayOrStopButton();
        Machine.Until(() => Badges() == "unknown unknown unknown");
        Machine.Until(() => Badges() == "1 unknown unknown");
        // Two steps lie between one wild and the next, and the score stays at 0 until all three
        // have been shown.
        Assert.Equal(2, Machine.Until(() => Badges() == "1 8 unknown"));
        Assert.Equal(2, Machine.Until(() => Badges() == "1 8 3"));
        Assert.Equal(0, root.Panel.ScoreValue);
        Machine.Until(root.Panel.IsGameIdle);
        Assert.Equal(root.Result!.TotalMoney, root.Panel.ScoreValue);

        static string Badges() =>
            string.Join(
                ' ',
                Machine
                    .All<TotemBlock>()
                    .SelectMany(block => block.Node.GetBelow<Sprite>())
                    .Where(sprite => sprite.SpriteName.StartsWith("badge_"))
                    .Select(badge => badge.SpriteName[6..])
            );
    }

    [Fact]
    public void A_result_that_is_counted_otherwise_is_not_played()
    {
        using var guest = new Guest(GameBook.Find(78)!);
        guest.Enter();
        guest.SilenceLine();
        ((GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Frames(2);
        // These bytes are the board 141430163, which pays nothing in the test of boards, while the
        // result claims 7, so the client's own count must disagree.
        var result = ResultMessages.WriteResult(0, 7, [0x41, 0x41, 0x03, 0x61, 0x03]);
        Machine.All<GameMain>().Single().NetworkHandle(ref result);
        guest.Frames(60);
        Assert.Contains("Error Money, Client Win Score: 0, Server Win Score: 7", Assert.Single(guest.Errors));
        Assert.True(UIMsgBox.IsShow);
    }

    private static Icon[] Board(string cells) => [.. cells.Select(cell => (Icon)Convert.ToInt32($"{cell}", 16))];
}
