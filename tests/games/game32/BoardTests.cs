/*
 * Checks that a spin refused for lack of money leaves the board as it was: the icons are read
 * before the bet and again after the refusal.
 */
using Engine;
using Game32;
using Games.Kit;

namespace Tests.Games.Game32Tests;

public sealed class BoardTests : IDisposable
{
    private readonly Guest guest = new(GameBook.Find(32)!);

    public BoardTests() => guest.Enter();

    public void Dispose() => guest.Dispose();

    /// <summary>The refusal comes before the last cells have started.</summary>
    [Fact]
    public void After_a_refused_bet_all_cells_come_back_to_rest()
    {
        var cells = Scenes.Current.GetBelow<MainFrame>().Single().Cells;
        int[] before = [.. cells.Select(cell => cell.Icon)];
        guest.LoseAllBut(0);
        guest.Spin();
        guest.Until(() => UIMsgBox.IsShow || Guest.LobbyObject.IsShowingBankrupt, "the refusal");
        // Cells that had begun to turn need this time to stop before they are compared.
        guest.Frames(120);
        Assert.Equal(before, cells.Select(cell => cell.Icon));
        Assert.DoesNotContain(cells, cell => cell.IsSpinning);
    }
}
