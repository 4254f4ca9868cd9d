using Engine;
using Game.Tool;
using Public;

namespace Games.Kit;

/// <summary>How the win of a round is shown.</summary>
public sealed partial class SlotScene
{
    private const int TotalFadeFrames = 5;

    private CWinShowMgr? total;

    /// <summary>Where in <see cref="Amounts"/> a win hides no symbol and no button: on the cabinet's lower rail.</summary>
    public float AmountY => -Shape.Size.Y / 2 - 20;

    /// <summary>A win is being shown. The win label tells it; a game that shows its wins otherwise calls it itself.</summary>
    public Signal<long> Won { get; } = new();

    /// <summary>A win below the bet gets a small show.</summary>
    public bool IsSmall(long win) => win < controls.TotalBetValue;

    /// <summary>The win of a round: it counts up on a ribbon under the board and flies to the panel.</summary>
    public ScoreText AddWinLabel()
    {
        var home = Amounts.AddNode("Win", 0, AmountY);
        var group = home.Add<Sprite>();
        var show = home.AddNode("Show");
        var light = show.AddLight("glow", 0, 0, 0, "#ffb84ac0");
        // behind the ribbon, so that no figure is outshone
        var glints = show.AddGlints(0, 0, 520, 110, rate: 14);
        var ribbon = AddRibbon(show, 0, 0, 0);
        var digits = AddNumber(show, 0, 2, 62);
        return home.Add<ScoreText>(score =>
        {
            (score.m_uiwParent, score.m_spriteNumber, score.m_bNeedComma) = (group, digits, true);
            score.m_tfEndPoint = AddWinTarget(Amounts);
            score.Started.Add(Fit);
            score.Started.Add(Won.Call);
        });

        void Fit(long win)
        {
            var width = 170 + 42 * $"{win}".Length;
            ribbon.Width = width;
            light.SetSize(width * 2, 200);
            light.Node.Active = glints.Node.Active = !IsSmall(win);
            Tween
                .Value(0.3f, IsSmall(win) ? 0.68f : 1, 0.25f, size => show.LocalScale = new(size, size, 1))
                .Ease(Ease.OutBack)
                .Bind(group);
        }
    }

    /// <summary>The box in which a win stays to be read after it has been counted.</summary>
    public CWinShowMgr AddWinBox() => AddWinBox(Amounts, AmountY, 440);

    private CWinShowMgr AddWinBox(Node parent, float y, int width)
    {
        var box = AddRibbon(parent, 0, y, width);
        var amount = AddNumber(
            box.Node.AddNode("Amount").Add<NumberFit>(fit => fit.Width = width - 100).Node,
            0,
            2,
            62
        );
        return box.Node.Add<CWinShowMgr>(win =>
            (win.m_container, win.m_Number, win.m_bNeedComma) = (box, amount, true)
        );
    }

    /// <summary>
    /// Tells until the next spin what the whole round has won, for the end of a round with a feature. It lies on the panel's
    /// win box, which holds the same sum: on many boards the lower rail is too thin for a ribbon that stays.
    /// </summary>
    public void TellTotal()
    {
        if (total == null)
        {
            total = AddWinBox(AddWinTarget(Amounts), -2, 350);
            // automatic play may spin while it still fades in
            controls.onBtnSpinEvent.Add(() => total.PlayTween(total.m_container.Alpha, 0, TotalFadeFrames, null));
        }
        controls.scoreMgr.EndAddScore();
        // a great win tells the amount itself
        if (controls.ScoreValue > 0 && !controls.IsNeedShowSuperWin())
            total.FadeIn(TotalFadeFrames, controls.ScoreValue);
    }

    /// <summary>
    /// A lane close above the bet's buttons for a win that slides past: it fades in and out beside the spin button.
    /// </summary>
    public Node AddAmountLane()
    {
        const int Lowest = -242;
        const int HalfWidth = 436;
        var lane = AddLayer(Amounts, "Lane", SlotPanelScene.Depth + 1);
        lane.LocalPosition = new(0, Lowest - Board.LocalPosition.Y, 0);
        var window = lane.Need<Panel>();
        (window.Clipping, window.BaseClip) = (Clipping.Soft, Rect.Around(default, new(2 * HalfWidth, 240)));
        window.Softness = new(40, 0);
        return lane;
    }

    /// <summary>Coins that a win throws up.</summary>
    public CoinEffect AddCoins()
    {
        var coins = Front.AddCoins(0, -Shape.Size.Y / 2);
        coins.Spread = new(260, 20);
        return Front.Add<CoinEffect>(effect =>
        {
            (effect.m_psCoins, effect.m_tfEndPoint, effect.IsSmall) = (coins, AddWinTarget(Front), IsSmall);
            effect.m_fSurfaceYPosition = -24;
            (effect.m_acGold1, effect.m_acGold2) = (FindSound("coins"), FindSound("coins_end"));
        });
    }

    /// <summary>Where wins fly to: a node that stays on the panel's win box in a window of any shape.</summary>
    public static Node AddWinTarget(Node layer)
    {
        var box = layer.AddEdge("WinBox", bottom: SlotPanelScene.Height / 2f);
        // the board may stand beside the middle
        box.LocalPosition = box.LocalPosition with
        {
            X = layer.ToLocal(new(SlotPanelScene.WinX, 0, 0)).X,
        };
        return box;
    }

    /// <summary>A banner of the game's gem, for an amount or a few words.</summary>
    public static Sprite AddRibbon(Node parent, float x, float y, int width) =>
        parent.AddSprite("sign_freespin", x, y, width, 78, SlotPanelScene.Art).InLivery("ribbon");
}
