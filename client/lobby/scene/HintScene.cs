/*
 * Builds three hints on a node tied to the lower edge and stores them in a HintPanel. Two are
 * HintItems with an arrow, a board and data for text and place; the ranking has a plain bubble
 * with its own component. Their places are fixed numbers that match the buttons of BottomBarScene.
 */
using Engine;

namespace Lobby;

/// <summary>The bubbles that point at the highest bet, the missions and the ranking.</summary>
internal static class HintScene
{
    private const int MaxBetText = 520181;
    private const int MissionText = 520182;

    public static HintPanel Build(Node parent)
    {
        var place = parent.AddEdge("Hints", bottom: 0);
        return place.Add<HintPanel>(hints =>
        {
            hints.m_MaxBetHintItem = AddItem(place, "MaxBet", Above(-47, 104, MaxBetText));
            hints.m_MissionHintItem = AddItem(place, "Mission", Above(0, 110, MissionText));
            // The x of -132 is that of the ranking button, as the 0 above is that of the missions.
            hints.m_RankingHintItem = AddRankingItem(place.AddNode("Ranking", -132, 118));
        });
    }

    /// <summary>Low, and beside its button: the posters' titles lie above, and the next poster to the right.</summary>
    private static RankHintItem AddRankingItem(Node bubble)
    {
        bubble.AddSprite("sign_down", 0, -32, 30, 30).Color = Color.FromHex("#ffe0a0");
        bubble.AddSprite("panel_dark", RankHintItem.MiddleX, 0, 424, 50);
        return bubble.Add<RankHintItem>();
    }

    /// <summary>
    /// Of the two points, the first lies 44 above the second: the missions get (0, 154) and (0,
    /// 110). The 280 by 72 repeats the size with which AddItem builds the board.
    /// </summary>
    private static HintItem.HintData Above(float x, float y, int text) =>
        new(HintItem.EArrowToward.Down, new(x, y + 44, 0), new(x, y, 0), 280, 72, text);

    /// <summary>
    /// Takes any number of texts, though each call here passes one. The label starts empty and, at
    /// 250 wide, leaves 15 free on each side of the board.
    /// </summary>
    private static HintItem AddItem(Node place, string name, params HintItem.HintData[] texts)
    {
        var bubble = place.AddNode(name);
        var arrow = bubble.AddSprite("sign_up", 0, 0, 34, 34);
        arrow.Color = Color.FromHex("#ffe0a0");
        var board = bubble.AddSprite("panel_tip", 0, 0, 280, 72);
        var text = board.Node.AddLabel("", 0, 2, 20, TextStyle.Ink, 250);
        return bubble.Add<HintItem>(hint =>
        {
            (hint.m_spBoard, hint.m_spArrow, hint.m_lblHint, hint.m_arrHintData) = (board, arrow, text, texts);
        });
    }
}
