/*
 * Builds the page once and leaves it switched off until ScratchPageOpen needs it. Build adds the
 * festival worlds and the page's layer, then BuildParts fills the fields that the play of a card
 * works with. What covers what follows from the order of adding and from the layers: shine,
 * effects and card at Depth, the counter with its buttons one above, the hand on top. Parts that
 * depend on the result start hidden, and reset hides them again after each card.
 */
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game79;

/// <summary>How the page is put together.</summary>
public sealed partial class ScratchPage
{
    private const int Depth = 4;

    /// <summary>Under the bar of the lobby the card has the window's height.</summary>
    private const float MiddleY = -34;

    /// <summary>The card stands on it.</summary>
    private const float CounterY = -282;

    /// <summary>Of the columns beside the card.</summary>
    private const float SideX = 546;

    private Game79Main g_game79Main = null!;
    private Worlds m_Worlds = null!;
    private ASuperWinControl m_SuperWinControl = null!;
    private RunScroeMgr m_RunScroeMgr = null!;
    private CoinCursor m_Cursor = null!;
    private Node m_CardPlace = null!;
    private Node m_Effects = null!;
    private Node m_FrameShineAni = null!;
    private Character m_Keeper = null!;
    private Particles m_Coins = null!;
    private Node m_goWin = null!;
    private Node m_goNoWin = null!;
    private Node m_tfScoreFrame = null!;
    private Button m_btnClose = null!;
    private Button m_btnAutoScratch = null!;
    private Button m_btnPlayAgain = null!;

    /// <summary>Hidden until a card is bought.</summary>
    public static ScratchPage Build(Game79Main main, Worlds worlds)
    {
        // These are the World names in Festival's table; a festival added there needs its world
        // added here too.
        foreach (var world in (string[])["newyear", "lovers", "autumn", "christmas"])
            worlds.Add(Scene.Art, world).AddMotes("#ffffff");
        var layer = SlotScene.AddLayer(main.Node, "Scratch", Depth);
        layer.LocalPosition = new(0, MiddleY, 0);
        var page = layer.Add<ScratchPage>(it => (it.g_game79Main, it.m_Worlds) = (main, worlds));
        page.BuildParts(main);
        layer.Active = false;
        return page;
    }

    private static Node Hidden(Node node)
    {
        node.Active = false;
        return node;
    }

    private void BuildParts(Game79Main main)
    {
        // Added first, so that it lies behind the card; HoopAniPlay switches it on after the last
        // winning cell.
        m_FrameShineAni = Hidden(Node.AddNode("Shine"));
        m_FrameShineAni.AddRays(0, 0, 1500, "#fff6a080");
        m_FrameShineAni.AddGlints(0, 0, CardFace.Width, CardFace.Height, rate: 20);
        // behind the card: nothing may cover what it has won
        m_Effects = Node.AddNode("Effects");
        // Stays empty until ScratchPageOpen creates the card under it, and is scaled to let the
        // card grow.
        m_CardPlace = Node.AddNode("CardPlace");
        var front = SlotScene.AddLayer(Node, "Front", Depth + 1);
        // Shares its place with m_goNoWin; onPressDownAutoScratch switches on just one of them.
        m_goWin = Hidden(front.AddNode("Win", -SideX, 96).SpringingUp(delay: 0.4f));
        m_goWin.AddRays(0, 0, 380, "#fff6a0");
        m_goWin.AddSprite("burst", 0, 0, 176, 176, Scene.Art).Node.Beating();
        m_goWin.AddSprite("won", 0, 4, 180, 78, Scene.Art);
        m_goNoWin = Hidden(front.AddNode("NoWin", -SideX, 96).SpringingUp(delay: 0.4f));
        m_goNoWin.AddSprite("lost", 0, 0, 176, 176, Scene.Art);
        // Comes before the counter, which is so drawn over the keeper's lower edge.
        m_Keeper = Character.Create(front, Scene.Art, "hero", 270, -SideX - 4, CounterY - 78);
        front.AddCounter(CounterY);

        // Coins start at the height where the score frame stands.
        m_Coins = front.AddCoins(0, BASE_SCORE_FRAME_START_POS.Y);
        // Has no place yet: ShowScore and ShowSpecialWin each set one before they switch it on.
        m_tfScoreFrame = Hidden(front.AddNode("ScoreFrame").SpringingUp());
        m_tfScoreFrame.AddSprite("ribbon", 0, 0, 620, 84, Scene.Art);
        m_tfScoreFrame.AddLabel("本張獎金", -206, 1, 26, TextStyle.Outlined);
        m_RunScroeMgr = new(m_tfScoreFrame.AddNumber("0", 60, 1, 58, atlas: Scene.Art));

        // not where the next card is bought: an impatient second press would buy it
        m_btnAutoScratch = AddButton("green", "全部刮開", 126, onPressDownAutoScratch);
        m_btnPlayAgain = AddButton("orange", "再買一張", 30, onPressDownPlayAgain);
        // Tells the player why the button is grey, as setPlayAgainBtnEnabled leaves it when the
        // money falls short of the price.
        m_btnPlayAgain.ClickInVain.Add(Game79Main.ExplainGreyButton);
        m_btnClose = AddButton("blue", "返回", -60, onPressDownClose);
        // A layer of its own above the front, so that the hand passes over counter and buttons.
        m_Cursor = CoinCursor.Build(SlotScene.AddLayer(Node, "Hand", Depth + 2));
        // Hangs on the main node and not on this page, so the shift by MiddleY doesn't apply to
        // it.
        m_SuperWinControl = SuperWinScene.Build(main.Node, Scene.Art, SoundManager.Find);
        m_SuperWinControl.SetSuperWinOfGame(Croupier.Game);
        // Does nothing while there is no XMain instance or no lobby.
        m_SuperWinControl.m_dOnShowSuperWin = () => XMain.instance?.lobby?.g_rateUsControl.RegisteredNeedOpen(false);

        // Makes a hidden button in the right-hand column, named after its caption; the play of a
        // card switches it on when a press has a meaning.
        Button AddButton(string color, string caption, float y, Action onClick)
        {
            var button = front.AddButton($"btn_{color}", caption, SideX, y, 178, 74);
            (button.Node.Name, button.Node.Active) = (caption, false);
            button.Click.Add(onClick);
            return button;
        }
    }
}
