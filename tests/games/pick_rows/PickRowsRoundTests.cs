/*
 * Plays whole rounds of games 226, 229 and 233 and checks what is shown and what is paid. Tests
 * without a server take their steps in a fixed order: Open builds the scene and sets root, Spin
 * presses play and hands over a result as if it came from the network, and TimesWon picks lanterns
 * until the panel is idle. Tests with a Guest have a house, an account and a line that can be cut.
 * The bytes of a round are boards of 15 cells, followed by the rows of the bonus if one starts.
 */
using Engine;
using Games.Kit;
using Games.PickRows;
using static Tests.Games.Machine;
using static Tests.Games.PickRowsRulesTests;

namespace Tests.Games;

/// <summary>The games run by themselves, and show the results that a test hands to them.</summary>
public sealed class PickRowsRoundTests
{
    /// <summary>
    /// Set by Open, or by the settlement test once its scene is entered; Spin and TimesWon fail
    /// without it.
    /// </summary>
    private GameRoot root = null!;

    [Theory]
    [InlineData(233, new[] { 0, 8, 16, 24, 32 }, new[] { 0, 0, 0, 0, 0 })]
    [InlineData(226, new[] { 0, 10, 50, 90, 130 }, new[] { 0, 3, 2, 1, 0 })]
    [InlineData(229, new[] { 0, 5, 40, 60, 80 }, new[] { 0, 3, 2, 1, 0 })]
    public void Two_bonus_icons_make_the_other_reels_stop_late_in_frames(int game, int[] stops, int[] frames)
    {
        Open(game);
        var reels = root.m_Controller.m_ReelGameController;
        var shown = new List<int>();
        // Counts the frames on show at the moment a reel lands. With bonus icons on reels 0 and 1,
        // games 226 and 229 show three when reel 1 lands, one for each reel still turning, and one
        // fewer at each later landing.
        reels.Mgr.ColumnLanded.Add(_ => shown.Add(All<Sprite>().Count(it => it.SpriteName.StartsWith("ready_"))));
        // Three bonus icons start the bonus, so its rows have to follow the board: 5 pays five
        // bets and 1 ends it.
        Spin([.. OnReels(11, [0, 1, 4]), 5, 1]);
        Until(() => shown.Count == 5);
        Assert.Equal(stops, reels.m_flowControlTimer.StopTicks(reels.Round.g_iStartShowFrameReelIndex));
        Assert.Equal(frames, shown);
    }

    [Fact]
    public void Free_games_that_start_the_bonus_are_played_before_it()
    {
        Open(233);
        var worlds = new List<string>();
        All<Worlds>().Single().Changed.Add(world => worlds.Add(world.Name));
        // Three free icons, then two boards played as free games, the second of which starts the
        // bonus with the rows 25 and 1. The 25 bets won are thus the bonus alone.
        Spin([.. OnReels(10, [0, 1, 2]), .. Plain, .. OnReels(11, [0, 1, 2]), 25, 1]);
        // Has to come before the check of the worlds, because it is what plays the round to its
        // end.
        Assert.Equal(25, TimesWon());
        Assert.Equal(["free", "", "bonus", ""], worlds);
    }

    [Fact]
    public void A_spin_with_both_features_asks_once_for_its_settlement()
    {
        using var guest = new Guest(GameBook.Find(226)!);
        guest.SignIn();
        guest.Enter();
        // the house deals no such spin, so the test answers in its place
        guest.SilenceLine();
        guest.Spin();
        root = All<GameRoot>().Single();
        var win = 25L * guest.Panel.TotalBetValue;
        byte[] rounds = [.. OnReels(10, [0, 1, 2]), .. Plain, .. OnReels(11, [0, 1, 2]), 25, 1];
        var result = BoardMessages.WriteResult(0, win, [rounds]);
        root.NetworkHandle(ref result);
        // Win turns null while the settlement is awaited.
        guest.Until(() => root.Result!.Win == null, "the request for the settlement");
        // Carries the same 12 bytes of money and win under another head.
        byte[] settlement = [Heads.SpecialGame, .. result[1..13]];
        root.NetworkHandle(ref settlement);
        // Ends at a second request, which would clear Win again, or at the first lantern; the
        // assertion below tells which it was.
        guest.Until(() => root.Result!.Win == null || All<Lantern>().Any(), "the bonus");
        Assert.Equal(win, root.Result!.Win);
    }

    [Theory]
    [InlineData(233, true)]
    [InlineData(226, true)]
    [InlineData(229, false)]
    public void Not_every_game_logs_the_rows_of_its_bonus(int game, bool logs)
    {
        Open(game);
        var lines = Heard.LinesOf(() => Spin([.. OnReels(11, [0, 1, 2]), 25, 1]));
        Assert.Equal(logs, lines.Exists(line => line.EndsWith("總賠率 : 25")));
    }

    /// <summary>
    /// In 226 the rows are 0, then 2 with five odds that add up to 160, then 1 as the end. In 229
    /// six rows of 5 make 30, and the 2 in the seventh adds nothing.
    /// </summary>
    [Theory]
    [InlineData(233, new byte[0], 0)]
    [InlineData(226, new byte[] { 0, 2, 10, 40, 35, 40, 35, 1 }, 160)]
    [InlineData(229, new byte[] { 5, 5, 5, 5, 5, 5, 2 }, 30)]
    public void A_bonus_ends_after_its_rows_whatever_they_hold(int game, byte[] rows, int odds)
    {
        Open(game);
        // The second round runs in the same scene, so anything left over from the first bonus
        // would show in its odds.
        for (var again = 0; again < 2; again++)
        {
            Spin([.. OnReels(11, [0, 1, 2]), .. rows]);
            Assert.Equal(odds, TimesWon());
        }
    }

    [Theory]
    [InlineData("初始尚未玩FG盤面__02", "免費遊戲")]
    [InlineData("初始尚未玩BG盤面__03", "天燈祈福")]
    public void An_unfinished_feature_goes_on_at_its_first_notice(string preset, string notice)
    {
        Open(233);
        All<Button>().Single(button => button.Node.GetBelow<Label>().Any(label => label.Text == preset)).Click.Call();
        Steps(300);
        Assert.Equal(notice, All<AnimationEvnetObject>().Single().Node.Name);
        Assert.Equal(root.Result!.TotalWinScore / (double)root.Result.TotalBet, TimesWon());
    }

    [Fact]
    public void A_bonus_that_was_left_is_played_anew_and_paid_once()
    {
        using var guest = new Guest(GameBook.Find(229)!);
        guest.SignIn();
        guest.Enter();
        guest.Spin("bonus game");
        guest.Until(() => All<Lantern>().Any(lantern => lantern.IsShowing), "the first pick");
        // Cuts the line in mid-bonus. After the restart IsPlaying has to hold without a new spin,
        // which shows that entering resumed the round; a bonus paid twice or not at all would
        // upset the money.
        guest.CutLine();
        guest.StartProgram();
        guest.Enter();
        Assert.True(guest.IsPlaying);
        guest.UntilRoundEnds();
        guest.AssertMoney("the bonus");

        // nobody clicks in auto play
        guest.PlayByItself(2, "bonus game");
        guest.AssertMoney("auto play");
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// Starts a fresh stage whose clock moves by Steps alone. The five steps let the scene start
    /// before root is looked up.
    /// </summary>
    private void Open(int game)
    {
        Stage.Begin(new ManualClock());
        GameBook.Find(game)!.BuildScene(Scenes.Current);
        Steps(5);
        root = All<GameRoot>().Single();
    }

    /// <summary>
    /// Hands over the result 30 steps after the press. It states money and win as 0, so scores seen
    /// later come from the boards and rows.
    /// </summary>
    private void Spin(byte[] rounds)
    {
        root.Panel.TestClickPlayOrStopButton();
        Steps(30);
        var result = BoardMessages.WriteResult(0, 0, [rounds]);
        root.NetworkHandle(ref result);
    }

    /// <summary>Picks wherever it can until the round is over. The highest score on the panel, in bets.</summary>
    private double TimesWon()
    {
        // Call it after Spin, since an idle panel ends the wait at the first look. The fixed seed
        // repeats the picks from run to run. For the first 60 frames the score counts as 0,
        // because the panel may still show the round before; from then on the highest value is
        // kept, even if the panel is cleared before it is idle.
        var (bot, random, score, frame) = (new Bot(Lantern.Name), new Random(1), 0L, 0);
        Until(() =>
        {
            if (frame++ % 20 == 0)
                bot.Choose(random);
            score = frame < 60 ? 0 : Math.Max(score, root.Panel.ScoreValue);
            return root.Panel.IsGameIdle();
        });
        return score / (double)root.Result!.TotalBet;
    }
}
