using EdgeRuns;
using Engine;
using Games.Kit;

namespace Tests.Games;

/// <summary>Results that the house never deals, but another server may send.</summary>
public sealed class EdgeRunsViewTests : IDisposable
{
    private const string Ratios = "03 01 02 01 01 04 02 01";

    /// <summary>Three boxes on the inner reels.</summary>
    private const string Boxes = $"07 77 06 66 66 55 55 54 44 40 {Ratios}";

    private const string Plain = $"01 23 45 60 12 34 56 01 23 40 {Ratios}";

    private Guest? guest;

    public void Dispose() => guest?.Dispose();

    [Theory]
    [InlineData(45)]
    [InlineData(246)]
    public void A_round_ends_with_the_servers_win_if_no_board_follows_a_hit_one(int game)
    {
        Begin(game, 777, Boxes);
        guest!.Until(() => UIMsgBox.IsShow, "the message");
        Guest.PressOk();
        AssertEnd(777);
    }

    /// <summary>An unknown kind, a factor of 0, one that is not on the plate, and no end.</summary>
    [Theory]
    [InlineData(45)]
    [InlineData(246)]
    public void The_plate_leaves_out_what_it_cannot_show(int game)
    {
        Begin(game, 777, $"{Boxes} {Plain} FF 0C01 0300 081E 0102");
        AssertEnd(777);
    }

    private void Begin(int game, long win, string boards)
    {
        guest = new(GameBook.Find(game)!);
        guest.Enter();
        guest.SilenceLine();
        guest.Spin();
        guest.Frames(2);
        var payload = Convert.FromHexString($"14 000000010005 {win:X12} {boards}".Replace(" ", ""));
        Scenes.Current.GetBelow<EdgeRunsRoot>().Single().NetworkHandle(ref payload);
        guest.RestoreLine();
    }

    private void AssertEnd(long win)
    {
        guest!.UntilRoundEnds();
        Assert.Equal(win, guest.Panel.ScoreValue);
        Assert.Empty(guest.Errors);
    }
}
