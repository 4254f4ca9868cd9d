/*
 * Tests the messages of the samples on a bare GameData, then plays the samples through their
 * buttons. The parsing tests write results byte by byte: a head, 12 bytes of money and win, then
 * boards of 20 cells in rows. The playing tests build a scene, press with Spin or the pointer, and
 * step a manual clock until the panel is idle. Scene and input are reached through static members,
 * so the constructor starts a fresh stage before each test.
 */
using Engine;
using Game.Tool;
using GameBase;
using Games.Samples;
using Public;
using static Tests.Games.Machine;

namespace Tests.Games;

/// <summary>The two sample games, played in their own scene with their own fake server.</summary>
public class SampleTests
{
    /// <summary>
    /// No test sets this on a panel; it has to equal the bet with which the sample starts, or the
    /// score expected after a stop is wrong.
    /// </summary>
    private const int Bet = 10_000;

    /// <summary>Rows of a 5 x 4 board without a win.</summary>
    private static readonly byte[] Nothing = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9];

    /// <summary>
    /// xUnit makes a new object for each case, so this runs before each of them.
    /// </summary>
    public SampleTests() => Stage.Begin(new ManualClock());

    /// <summary>
    /// Both 10 and 11 stand in for other icons: 10 11 3 3 7 is a run of four 3s. Leading wilds take
    /// the first ordinary icon after them, so 10 10 7 8 8 gives three 7s, while five 10s stay 10s.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 3, 7, 7, 3, 3)]
    [InlineData(3, 10, 3, 7, 3, 3, 3)]
    [InlineData(10, 11, 3, 3, 7, 3, 4)]
    [InlineData(11, 10, 3, 3, 3, 3, 5)]
    [InlineData(10, 10, 10, 10, 10, 10, 5)]
    [InlineData(10, 10, 7, 8, 8, 7, 3)]
    public void Wilds_pay_for_the_icon_beside_them(int a, int b, int c, int d, int e, int icon, int length)
    {
        var data = NewData();
        byte[] board = [.. Nothing];
        int[] line = [a, b, c, d, e];
        for (var reel = 0; reel < 5; reel++)
            board[5 + reel] = (byte)line[reel];
        Assert.True(data.ParseNewGameData([20, .. new byte[12], .. board]));
        var won = data.Rounds[0].g_listLineData.Single(data => data.g_iLineIndex == 0);
        Assert.Equal((icon, length), (won.g_iRepeatIcon, won.g_iListLinePosition.Length));
        Assert.All(won.g_iListLinePosition, cell => Assert.True(data.Rounds[0].g_bArrAnimatingStatus[cell]));
    }

    [Fact]
    public void Boards_come_in_rows_and_stand_in_columns()
    {
        var data = NewData();
        // So high a bet takes the score of the second board to 100,000,000,000, far past an int.
        data.SetBetValue(2_000_000_000);
        // Money and win take six bytes each, highest first: 0 0 0 0 1 0 is 256 and 0 0 0 0 2 0 is
        // 512.
        Assert.True(data.ParseNewGameData([20, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 2, 0, .. Nothing, .. new byte[20]]));
        Assert.Equal((256, 512), (data.ServerMoney, data.ServerWin));
        // The four cells of a reel stand together after parsing: reel 0 reads 0 5 0 5 from the top
        // down.
        Assert.Equal([0, 5, 0, 5, 1, 6, 1, 6], data.Rounds[0].g_iArrIcons.Take(8));
        // ten lines of five cherries
        Assert.Equal([0, 10 * 5 * 2_000_000_000L], data.Rounds.Select(round => round.g_iScore));

        // The closing 0 says that no game is unfinished, so the opening board counts. Cell 1 is
        // the second row of reel 0, which is byte 5 of a board in rows.
        Assert.Equal(
            Nothing[5],
            data.ParseInitialDataToBoard([111, 0, 0, .. Nothing, 0])!.g_listRoundData[0].g_iArrIcons[1]
        );
        // With a 1 in that place, ten more bytes and a board follow, and this board is used
        // instead of the opening one of zeros. The bet comes in hundreds: 0 5 gives 500.
        var unfinished = data.ParseInitialDataToBoard([
            111,
            0,
            0,
            .. new byte[20],
            1,
            0,
            5,
            .. new byte[8],
            .. Nothing,
        ])!;
        Assert.Equal((500, 5), (unfinished.g_iBet, unfinished.g_listRoundData[0].g_iArrIcons[1]));
    }

    /// <summary>
    /// 39 cells are a whole board and 19 more, and 13 is an icon that the parser does not accept.
    /// In the opening message the wrong board belongs to the unfinished game, behind a valid first
    /// one. Errors come back as false or null, not as exceptions.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(19, 0)]
    [InlineData(39, 0)]
    [InlineData(20, 13)]
    public void Wrong_boards_are_refused(int cells, byte icon)
    {
        var data = NewData();
        byte[] board = [.. Enumerable.Repeat(icon, cells)];
        Assert.False(data.ParseNewGameData([20, .. new byte[12], .. board]));
        Assert.Null(data.ParseInitialDataToBoard([111, 0, 0, .. new byte[20], 1, .. new byte[10], .. board]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sample_plays_one_spin_after_another(bool isFg)
    {
        var panel = Open(isFg);
        for (var spin = 0; spin < 3; spin++)
        {
            Spin(panel);
            // Without this check a press that started nothing would pass, as Until would find the
            // panel idle at once.
            Assert.False(panel.IsGameIdle());
            Until(panel.IsGameIdle);
        }
    }

    [Fact]
    public void The_smallest_sample_shows_the_win_of_all_its_boards()
    {
        SampleScene.BuildSmall(Scenes.Current);
        Steps(5);
        var root = Scenes.Current.GetBelow<SmallRoot>().Single();
        for (var spin = 0; spin < 8; spin++)
        {
            Spin(root.Panel);
            Until(root.Panel.IsGameIdle);
            Assert.Equal(root.Result!.Win, root.Panel.ScoreValue);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stop_cuts_the_spin_short_and_skips_no_reel(bool isLate)
    {
        var panel = (GameControlPanelWidget)Open(isFg: true, withTestPanel: true);
        var server = Scenes.Current.GetBelow<FakeServer>().Single();
        Spin(panel);
        // Puts the stop early or late in the spin. The board is sent before the press, so that the
        // reels have something to stop on.
        Steps(isLate ? 90 : 10);
        server.sendBoard();
        panel.m_PlayController.OnPressDownPlayButton();
        Steps(2);
        // a second press finds nothing left to stop
        panel.m_PlayController.OnPressDownPlayButton();
        Until(panel.IsGameIdle);
        // Ten lines at five bets make 500,000, the same as for the board of cherries above.
        Assert.Equal(10 * 5 * Bet, panel.ScoreValue);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_press_that_is_released_spins(bool isOnButton)
    {
        Open(isFg: true);
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        var place = (isOnButton ? button.m_btnPlay.Node : button.m_playTrigger!.Node).ToWorld(default);
        // The cancelled press comes first, as it must leave the button ready for the second one,
        // which ends in a real release at the same place and so spins.
        Press();
        // as when another window takes the focus
        Input.Release();
        Steps(2);
        Assert.Equal(PlayController.EState.CanPlay, button.State);
        Press();
        Input.InjectButton(false);
        Steps(2);
        Assert.NotEqual(PlayController.EState.CanPlay, button.State);

        // The pointer moves before the button goes down, and the two steps let the scene see the
        // press before it ends.
        void Press()
        {
            Input.InjectPointer(new(place.X, place.Y));
            Input.InjectButton(true);
            Steps(2);
        }
    }

    private static GameData NewData()
    {
        var data = new GameData();
        data.Initialize();
        return data;
    }

    /// <summary>
    /// The test panel is an option of BuildFG alone. The five steps let the scene start before the
    /// panel is looked up.
    /// </summary>
    private static GameControlPanel Open(bool isFg, bool withTestPanel = false)
    {
        if (isFg)
            SampleScene.BuildFG(Scenes.Current, withTestPanel);
        else
            SampleScene.BuildGameBase(Scenes.Current);
        Steps(5);
        return Scenes.Current.GetBelow<GameControlPanel>().Single();
    }

    /// <summary>
    /// A spin starts on release, so the press is held for one step and then let go.
    /// </summary>
    private static void Spin(GameControlPanel panel)
    {
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        button.OnPressDownPlayButton();
        Steps(1);
        button.OnPressUpPlayButton();
    }
}
