using Engine;
using Games.Kit;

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
        var layer = SlotScene.AddLayer(game.Node, nameof(TestMenu), 50);
        var menu = layer.AddSprite("panel_inset", 490, -30, 280, 600).Node;
        menu.Active = false;
        foreach (var (row, (text, mode)) in Choices.Index())
            menu.AddButton("btn_blue", text, -5, 270 - 50 * row, 250, 40).Click.Add(() => game.TestMode = mode);
        var toggle = layer.AddButton("btn_blue", "開啟選單", 485, 290, 250, 40);
        toggle.Click.Add(() =>
            toggle.Node.GetBelow<Label>().First().Text = (menu.Active = !menu.Active) ? "關閉選單" : "開啟選單"
        );
    }
}
