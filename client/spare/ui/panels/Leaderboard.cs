/*
 * Builds a ranking from copies of one row template: a coloured heading placed on the panel itself,
 * then a row for each readable entry, and the player's own row last. ShowLeaderboard clears what
 * the call before left, so it can be called again at any time, and shows the panel once it is
 * filled.
 */
using System.Numerics;
using Engine;
using Utility;

/// <summary>A ranking, filled from one text: "player,score" and so on, parted by tabs.</summary>
public class Leaderboard : Component
{
    private const int RowHeight = 45;
    private const int CloseText = 167;
    private const int PlaceText = 25246;
    private const int PlayerText = 25247;
    private const int ScoreText = 25248;

    private static readonly Vector3 HeaderPosition = new(640, -85, 0);
    private static readonly Color Heading = new(0, 1, 0);
    private static readonly Color Own = new(1, 0.92f, 0.016f);

    public Label TitleLabel = null!;

    /// <summary>Its first child carries the caption.</summary>
    public Node CloseObject = null!;

    public Node LeaderboardGrid = null!;

    /// <summary>A row with the labels "Places", "Players" and "Achievement".</summary>
    public Template LeaderboardTemplate = null!;

    /// <summary>
    /// The heading hangs on the panel and not in the grid, so clearing the grid does not reach it
    /// and it needs a reference of its own.
    /// </summary>
    private Node? TitleOBject;

    /// <summary>An empty own score leaves the player's row out.</summary>
    public void ShowLeaderboard(string title, string list, string ownScore)
    {
        ClearLeaderboard();
        TitleOBject = addLeaderboardRow(
            Node,
            HeaderPosition,
            ZibUtility.GetSystemMsg(PlaceText),
            ZibUtility.GetSystemMsg(PlayerText),
            ZibUtility.GetSystemMsg(ScoreText),
            Heading
        );
        TitleLabel.Text = title;
        var entries = list.Split('\t');
        var rows = 0;
        // An entry without a comma gets no row but still uses up its place: "a,5", "x", "b,3" show
        // places 1 and 3 in rows 1 and 2. An empty list gives no rows, and parts after a second
        // comma are ignored.
        for (var i = 0; i < entries.Length; i++)
            if (entries[i].Split(',') is [var player, var score, ..])
                AddToList(++rows, $"{i + 1}", player, score, Color.White);
        if (ownScore.Length > 0)
            AddToList(++rows, "", Lobby.BasicInfo.playerName, ownScore, Own);
        Node.Active = true;
    }

    public void ClearLeaderboard()
    {
        // Works on a copy, so that destroying rows cannot disturb the walk through the children.
        foreach (var row in LeaderboardGrid.Children.ToArray())
            row.DestroyNow();
        TitleOBject?.DestroyNow();
        TitleOBject = null;
    }

    public void onActiveFalse() => Node.Active = false;

    public Node addLeaderboardRow(Node parent, Vector3 position, string place, string player, string score, Color color)
    {
        var row = LeaderboardTemplate.Create(parent);
        (row.LocalPosition, row.LocalScale) = (position, Vector3.One);
        foreach (var (name, text) in new[] { ("Places", place), ("Players", player), ("Achievement", score) })
        {
            // The template must hold all three names, each with a label, or this fails.
            var label = row.Find(name)!.Need<Label>();
            (label.Text, label.Color) = (text, color);
        }
        row.Find("Places")!.Need<Label>().Align = Align.Center;
        return row;
    }

    protected override void OnStart()
    {
        CloseObject.Children[0].Need<Label>().Text = ZibUtility.GetSystemMsg(CloseText);
        Touch.On(CloseObject).Click.Add(_ => onActiveFalse());
    }

    /// <summary>
    /// Rows count from 1, which leaves the grid's origin free: row 1 lies at -45 and row 3 at -135.
    /// </summary>
    private void AddToList(int row, string place, string player, string score, Color color) =>
        addLeaderboardRow(LeaderboardGrid, new(0, -RowHeight * row, 0), place, player, score, color);
}
