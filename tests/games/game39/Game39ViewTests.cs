/*
 * Checks what the player sees on the reels of the running client. Each test starts with a seated
 * `Guest`, feeds the game packets built here, and reads `Shown`, the icons on the main board at
 * that moment. Since `Board` gives a known win, the expected scores can be computed with `WinOf`
 * before anything is played.
 */
using Engine;
using Game39;
using Games.Kit;
using static Game39.Island;

namespace Tests.Games;

public sealed class Game39ViewTests : IDisposable
{
    private readonly Guest guest = new(GameBook.Find(39)!);

    private Game39Root Game => Scenes.Current.GetBelow<Game39Root>().Single();

    private int[] Shown => Scenes.Current.GetBelow<Game39Main>().Single().SlotMachine.Board.Icons;

    public void Dispose() => guest.Dispose();

    [Fact]
    public void Free_games_without_a_walk_are_played_before_the_base_lines()
    {
        guest.Enter();
        var main = new ResultsData(Board(2));
        // the run of three is settled, and the respin makes it five
        var free = new ResultsData(Board(4));
        // The board has 20 cells; three hold 4 and four hold 28, which leaves 13, the length of
        // this list.
        free.SetReSpinData([6, 5, 6, 5, 6, 5, 0, 4, 5, 6, 4, 5, 6]);
        var win = main.WinOf(guest.Panel.TotalBetValue) + free.WinOf(guest.Panel.TotalBetValue);
        Assert.Equal([4, 4, 4, 4, 4], JudgeLines.Lines[12].Select(cell => free.reSpinResult[cell]));

        guest.SilenceLine();
        guest.Spin();
        byte[] payload =
        [
            20,
            .. new byte[6],
            .. Communication.封包解析.數值轉byte_6(win),
            .. Messages.WriteSpin(main),
            0,
            .. Messages.WriteFreeSpin(free),
        ];
        guest.Frames(2);
        Game.NetworkHandle(ref payload);
        guest.RestoreLine();
        // Any score above zero stops this wait, so the board is checked while the free game's win
        // is showing; the full sum comes later.
        guest.Until(() => guest.Panel.ScoreValue > 0, "the win of the free game");
        Assert.Equal(free.reSpinResult, Shown);
        guest.Until(() => guest.Panel.ScoreValue == win, "the win of the lines");
        Assert.Equal(main.mainResultNew, Shown);
    }

    [Theory]
    [InlineData(5, Island.Genius, Game39.Genius.WildLook)]
    [InlineData(9, TreeHouse, TreeHousePage.WildLook)]
    [InlineData(9, Island.Totem, Wild)]
    public void Wilds_on_the_first_board_look_like_those_of_the_feature_that_made_them(int cell, int special, int look)
    {
        guest.Enter();
        // `Board(2)` has 28 in cells 5, 9 and 10, so the feature's icon replaces those and cell 0
        // becomes the wild.
        var board = Board(2);
        (board[0], board[cell], board[10]) = (Wild, special, special);
        Game.gameInitialData(Messages.WriteMachine(board));
        Assert.Equal(look, Shown[0]);
    }

    /// <summary>One line holds three of an icon, and nothing else wins.</summary>
    private static int[] Board(int icon)
    {
        int[] board = [icon, 7, 8, 5, icon, 28, 7, 8, icon, 28, 28, 3, 1, 6, 28, 1, 6, 3, 0, 3];
        return board;
    }
}
