/*
 * Adds a folding menu to the game's node, from which a tester sets GameMain.TestMode. The drawing
 * callback keeps its open state in a captured local, so each call of Add starts with a closed
 * menu.
 */
using Engine;

namespace Game78;

/// <summary>Chooses the kind of result while the scene runs by itself.</summary>
public static class TestMenu
{
    private static readonly (string Text, TestMode Mode)[] Choices =
    [
        ("不得分", TestMode.FixedLoss),
        ("隨機", TestMode.Random),
        ("沒有FG", TestMode.NoFreeGame),
        ("FG牌組", TestMode.FreeGame),
    ];

    public static void Add(GameMain game)
    {
        var isOpen = false;
        Gui.On(
            game.Node,
            gui =>
            {
                // A press flips the state; the label is chosen before that, so it changes at the
                // next drawing.
                isOpen ^= gui.Button(new(1000, 50, 250, 40), isOpen ? "關閉選單" : "開啟選單");
                if (!isOpen)
                    return;
                gui.Box(new(990, 90, 280, 600), Color.Black.WithAlpha(0.6f));
                foreach (var (row, (text, mode)) in Choices.Index())
                    if (gui.Button(new(1000, 100 + 50 * row, 250, 40), text, game.TestMode == mode))
                        game.TestMode = mode;
            }
        );
    }
}
