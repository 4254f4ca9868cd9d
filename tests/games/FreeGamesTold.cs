using Engine;
using Games.Kit;

namespace Tests.Games;

/// <summary>
/// Finds a notice at the end of free games whose sum isn't what it says: what they have brought, or all that the round has
/// won.
/// </summary>
internal sealed class FreeGamesTold(Guest guest)
{
    private long before;
    private long score;

    public HashSet<string> Faults { get; } = [];

    /// <summary>Call it as often as <see cref="CoveredByLobby.Look"/>.</summary>
    public void Look()
    {
        foreach (var notice in Scenes.Current.GetBelow<AnimationEvnetObject>())
            if (notice.Node.Name == "免費遊戲")
                before = guest.Panel.ScoreValue;
            else if (notice.Node.Name == "免費遊戲結束")
                Check(notice);
    }

    private void Check(AnimationEvnetObject notice)
    {
        // the last win may still be counting up
        var isCounting = score != guest.Panel.ScoreValue;
        score = guest.Panel.ScoreValue;
        var isWhole = notice.Node.GetBelow<Label>().Any(label => label.Text.Contains(Notice.WholeRound));
        var won = score - (isWhole ? 0 : before);
        var told = FiguresOf(notice.m_cspnNumber[^1]);
        if (!isCounting && told != $"{won}")
            Faults.Add($"The end of the free games tells {told}, and {won} were won: see Notice.WholeRound.");
    }

    private static string FiguresOf(AbstractSpriteNumber number) =>
        string.Concat(
            number.Node.GetBelow<Sprite>().Select(figure => figure.SpriteName.LastOrDefault()).Where(char.IsDigit)
        );
}
