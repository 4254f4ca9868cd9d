using Engine;
using Games.Kit;

namespace Game61;

/// <summary>While the scene runs by itself: picks the sample that a spin brings, and shows a win again.</summary>
public sealed class TestPanel : Component
{
    private const int Bet = 1000;

    private static readonly (string Title, string Deal)[] toolBarTitles =
    [
        ("Normal", "good win"),
        ("三神Wild", "thrown wilds"),
        ("預報未進", "two dice"),
        ("Bonus", "bonus game"),
        ("FreeGame", "free games"),
        ("SuperWild", "super wilds"),
        ("全贏", "all features"),
        ("TEST", "two features"),
    ];

    private int m_iTest;

    /// <summary>Set by the scene.</summary>
    public Game61Main Game { get; set; } = null!;

    /// <summary>The same for a title every time.</summary>
    public byte[] Sample() => Messages.WriteResult(0, Draw(toolBarTitles[m_iTest].Deal));

    protected override void OnStart()
    {
        Game.gameInitialData(Messages.WriteMachine(Messages.ReadSpin(Draw("plain").Rounds[0].Cells)));
        var (layer, view) = (SlotScene.AddLayer(Node, "TestPanel", 50), (RoundShow)Game.View);
        var box = layer.AddSprite("panel_dark", -550, 70, 176, 440).Node;
        box.Active = false;
        var chosen = box.AddLabel("Play:" + toolBarTitles[0].Title, 0, 186, 18);
        foreach (var (index, (title, _)) in toolBarTitles.Index())
            Add(box, title, 0, 140 - 46 * index).Click.Add(() => (m_iTest, chosen.Text) = (index, "Play:" + title));
        var toggle = Add(layer, "Open UI", -550, 326);
        toggle.Click.Add(() => toggle.Caption().Text = (box.Active ^= true) ? "Close UI" : "Open UI");
        Add(layer, "Reset", -390, 326).Click.Add(view.ClearBoards);
        Add(layer, "Play Again", -230, 326).Click.Add(view.PlayAgain);
    }

    private static Spin Draw(string deal) => new Croupier().Draw(new(Scene.Game), Bet, deal);

    private static Button Add(Node parent, string text, float x, float y) =>
        parent.AddTextButton("blue", text, x, y, width: 150, height: 44);
}
