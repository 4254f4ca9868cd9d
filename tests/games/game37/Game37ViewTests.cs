/*
 * Plays dealt rounds in the running scene and checks that the rings show what the result holds.
 * During the wait the visible gems are collected as text in a set; afterwards the boards of the
 * last round must be found there, all of them, or just the final one if the round was hurried.
 */
using Engine;
using Game37;
using Games.Kit;

namespace Tests.Games;

public sealed class Game37ViewTests : IDisposable
{
    private readonly Guest guest = new(GameBook.Find(Scene.Game)!);

    public void Dispose() => guest.Dispose();

    /// <summary>Also gems that have slid along their ring, and those that have followed. Who hurries sees the last ones.</summary>
    [Theory]
    [InlineData("plain")]
    [InlineData("good win")]
    [InlineData("bonus game")]
    [InlineData("bonus game", true)]
    public void The_rings_show_what_was_dealt(string deal, bool isHurried = false)
    {
        guest.Enter();
        guest.Spin(deal);
        var rings = Scenes.Current.GetBelow<CGameRoll>().Single();
        var boards = new HashSet<string>();
        guest.Until(
            () => !guest.IsPlaying,
            "the end of the round",
            () =>
            {
                boards.Add(Describe((ring, line) => rings[ring][line].itemIndex));
                if (isHurried)
                    GameBook.Find(Scene.Game)!.Traits.Bot.Hurry();
            }
        );
        var dealt = Scenes.Current.GetBelow<CGame37Main>().Single().Result!.Rounds[^1].Boards;
        foreach (var board in isHurried ? dealt[^1..] : dealt)
            Assert.Contains(Describe((ring, line) => board.rollItem[ring][Dial.PlaceOf(ring, line)]), boards);
        Assert.False(rings.isBonus);
        Assert.Empty(guest.Errors);

        // Serves both the screen, which is read by line, and the data, where Dial.PlaceOf first
        // turns a line into a place. Rings beyond the open ones are compared in a bonus game only.
        string Describe(Func<int, int, int> gemAt) =>
            string.Join(
                ' ',
                Enumerable
                    .Range(0, deal == "bonus game" ? Dial.Rings : Dial.OpenRings)
                    .SelectMany(ring => Enumerable.Range(0, Dial.Lines).Select(line => gemAt(ring, line)))
            );
    }
}
