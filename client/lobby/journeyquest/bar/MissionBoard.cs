/*
 * Builds a popup with a game logo, three mission rows and a start button, and fills it from a
 * GameQuestData. The constructor lays out the parts once; SetItem then swaps only the logo, icons
 * and texts, so the same board can serve one game after another.
 */
using Engine;
using Utility;

namespace Lobby.GameQuest;

/// <summary>Lists the three missions when the current game is entered.</summary>
internal sealed class MissionBoard
{
    private readonly Sprite spGame;
    private readonly (Sprite Icon, Label Text)[] m_MissionBoardItems;

    public MissionBoard(Node parent, Action onStart)
    {
        Frame = parent.AddPopup("這一站的任務", 900, 520, Tone.Green);
        Frame.Closable = false;
        Frame.Body.AddRays(-250, 40, 460);
        spGame = Frame.Body.AddSprite("", -250, 40, 290, 261);
        // Rows run downwards in mission order: i = 0, 1, 2 gives y = 140, 40, -60.
        m_MissionBoardItems = [.. Enumerable.Range(0, 3).Select(i => AddItem(140 - i * 100))];
        var start = Frame.Body.AddTextButton("orange", "出發", 0, -172, Frame.Close, 250);
        start.Click.Add(onStart);
    }

    public Popup Frame { get; }

    public void SetItem(GameQuestData game)
    {
        AtlasRegisterManager.RegisterGameLogoAtlas(game.iGameID, false, spGame);
        // Zip pairs by index and stops at the shorter side, so a row without a mission keeps what
        // it showed.
        foreach (var (item, mission) in m_MissionBoardItems.Zip(game.MissionDatas))
            (item.Icon.SpriteName, item.Text.Text) = (GameQuestBar.IconOf(mission), mission.sMissionContent);
    }

    private (Sprite, Label) AddItem(float y)
    {
        var row = Frame.Body.AddRow(470, 94, x: 156, y: y).Node;
        return (
            row.AddSprite("type_win", -182, 0, atlas: GameQuestBarMgr.Art),
            row.AddLabel("", -130, 0, 25, TextStyle.Outlined, 0, Align.Left)
        );
    }
}
