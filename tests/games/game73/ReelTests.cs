/*
 * Checks how the nine reels of machine 73 land and how their symbols carry over to the next spin.
 * Both tests play as a Guest with ordered deals and read the reels from the current scene. The
 * first notes the frame in which each reel lands, the second follows the spare unit above each
 * resting symbol.
 */
using Engine;
using Games.Kit;
using Public;

namespace Tests.Games;

public sealed class Game73ReelTests
{
    /// <summary>A reel needs a few frames to bring its symbol in, so each lands within that many of its turn.</summary>
    [Theory]
    [InlineData("plain", false, new[] { 0, 6, 12, 18, 24, 30, 36, 42, 48 })]
    [InlineData("eight alike", false, new[] { 0, 6, 12, 18, 24, 30, 36, 42, 78 })]
    [InlineData("plain", true, new[] { 0, 0, 0, 0, 0, 0, 0, 0, 0 })]
    [InlineData("eight alike", true, new[] { 0, 0, 0, 0, 0, 0, 6, 12, 48 })]
    public void The_reels_land_in_turn_or_at_a_press_and_the_last_waits_for_a_whole_board(
        string deal,
        bool presses,
        int[] turns
    )
    {
        using var guest = new Guest(GameBook.Find(73)!);
        guest.Enter();
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        var reels = Scenes.Current.GetBelow<SlotBar>().ToArray();
        var landed = new long[reels.Length];
        // The handlers are added before the spin, so that no landing is missed.
        foreach (var (i, reel) in reels.Index())
            reel.m_funOnReadyFinish.Add(() => landed[i] = Time.Frame);
        guest.Spin(deal);
        guest.Until(() => button.State == PlayController.EState.CanStop, "the stop button");
        if (presses)
            button.OnPressDownPlayButton();
        guest.Until(() => !reels.Any(reel => reel.isRun()), "the reels' rest");
        // Times are measured from the first reel's landing, so the length of the run-up doesn't
        // matter. With eight alike the last reel is due at 78 instead of 48, 30 frames later than
        // on a plain board.
        Assert.All(turns.Index(), turn => Assert.InRange(landed[turn.Index] - landed[0] - turn.Item, -4, 4));
        var board = Scenes.Current.GetBelow<Game73.GameMain>().Single().Result!.Board;
        // Unit 0 of a reel is the symbol at rest, and it must match the result's board cell by
        // cell.
        Assert.Equal(board.Select(SymbolNames.Of), reels.Select(reel => reel.UnitAt(0).Icon.SpriteName));
    }

    [Fact]
    public void The_icon_that_peeks_in_over_the_bounce_comes_down_first_in_the_next_spin()
    {
        using var guest = new Guest(GameBook.Find(73)!);
        guest.Enter();
        guest.Spin("plain");
        guest.UntilRoundEnds();
        var reels = Scenes.Current.GetBelow<SlotBar>().Take(9).ToArray();
        var spares = Array.ConvertAll(reels, reel => reel.UnitAt(1));
        // The icon numbers are noted now because the units are reused while a reel turns.
        var icons = Array.ConvertAll(spares, spare => spare.getIconIndex());
        guest.Spin("plain");
        foreach (var (i, reel) in reels.Index())
        {
            // The check comes as soon as the spare has moved down to place 0, before the reel can
            // give it another icon.
            guest.Until(() => reel.UnitAt(0) == spares[i], "the first icon");
            Assert.Equal(icons[i], spares[i].getIconIndex());
        }
        guest.UntilRoundEnds();
    }
}
