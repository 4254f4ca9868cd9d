/*
 * Builds the game's node tree and holds the small factories its panels and windows share.
 * BuildScene puts the livery on a fresh node first, then the river scenery, then the Game27
 * component, and only then creates the table panel and the main part, since both are given that
 * component. The table panel also receives the river, to add its own drift to it. The static
 * helpers mostly draw from the atlas named by Art, so a sprite name given to them has to exist
 * there.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game27;

/// <summary>Three dice at a table for many, on a pleasure boat at dusk.</summary>
public sealed class Scene : IGame
{
    public const int Game = 27;
    public const string Art = "game27";

    public int Number => Game;

    public GameTraits Traits =>
        new()
        {
            Bot = new DiceBot(),
            ResumedDeal = null,
            HasAutoPlay = false,
            FeatureEvery = null,
            Return = new(0.975f, 0.99f),
        };

    public void BuildScene(Node scene)
    {
        var node = new Node(GameBook.SceneName(Game));
        node.Add<Livery>(livery => livery.Art = Atlas.Find(Art));
        var river = SlotScene.AddLayer(node, "Scenery", 0).Add<Worlds>().Add(Art, "");
        river.AddMotes("#ffd98a");
        // The light's place and size follow from the lantern's: one of 150 gets a glow of 225,
        // hung 75 below its middle.
        foreach (var (x, size) in ((int, int)[])[(-790, 150), (-690, 110), (690, 110), (790, 150)])
            river.Hang("lantern", x, size).Node.AddLight("glow", 0, -size / 2, size * 3 / 2, "#ff902a70");
        var root = node.Add<Game27>();
        (root.m_TablePanel, root.m_Main) = (new(root, river), Game27Main.Create(root));
        // Attached last, so that the scene receives a finished tree.
        node.Parent = scene;
    }

    /// <summary>Along the window's lower edge; it takes the pointer.</summary>
    internal static Node AddBar(Node parent)
    {
        var bar = parent.AddSprite("bar_bottom", 0, -304, 1280, SlotPanelScene.Height, Art);
        bar.AnchorTo(null, left: 0, right: 0, bottom: 0);
        bar.Node.Add<HitArea>();
        return bar.Node;
    }

    internal static Label AddAmountBox(Node bar, string caption, float x, int width)
    {
        var box = bar.AddSprite("field", x, -3, width, 84, Art).Node;
        box.AddLabel(caption, 0, 21, 17, TextStyle.Outlined);
        // The returned label starts at "0" and is the part a caller updates; its limit stays 36
        // short of the box.
        return box.AddLabel("0", 0, -10, 32, TextStyle.Gold, width - 36);
    }

    internal static Button AddButton(Node bar, string name, string look, float x, Action onClick)
    {
        // The number joins the name as text: look "green" starts with sprite "green1", which Dress
        // then replaces by the full set.
        var button = bar.AddButton(look + 1, "", x, -3, atlas: Art);
        button.Node.Name = name;
        button.Click.Add(onClick);
        Dress(button, look);
        return button;
    }

    internal static void Dress(Button button, string look, string style = "")
    {
        // A style goes behind the state, so look "a" with style "b" asks for "a1b", "aoverb",
        // "a2b" and "a3b"; all four must exist.
        button.SetSprites($"{look}1{style}", $"{look}over{style}", $"{look}2{style}", $"{look}3{style}");
        button.SetState();
    }

    /// <summary>One of the theme's words, so high.</summary>
    internal static Sprite AddWord(Node parent, string text, float x, float y, int height)
    {
        var word = parent.AddSprite("word_" + text, x, y, atlas: Art);
        // Keeps the proportions: a word of 200 by 50 asked for at height 25 becomes 100 wide. The
        // Max avoids a division by zero for a sprite without height.
        word.SetSize(word.Width * height / Math.Max(1, word.Height), height);
        return word;
    }

    internal static Popup AddWindow(Node parent, string title, int width, int height)
    {
        var window = parent.AddPopup(title, width, height, Tone.Red);
        window.Closed.Add(() => Game27.playSound(Game27.ESound.CloseInfo));
        return window;
    }
}
