using Engine;
using Game.Tool;
using Public;

namespace Games.Kit;

/// <summary>How the win of a round is shown.</summary>
public sealed partial class SlotScene
{
    /// <summary>From the board's lower edge to the middle of the amount, which lies on the cabinet and hides no symbol.</summary>
    private const float AmountGap = 30;

    /// <summary>A win is being shown. The win label tells it; a game that shows its wins otherwise calls it itself.</summary>
    public Signal<long> Won { get; } = new();

    /// <summary>A win below the bet gets a small show.</summary>
    public bool IsSmall(long win) => win < Panel.TotalBetValue;

    /// <summary>The win of a round: it counts up on a ribbon under the board and flies to the panel.</summary>
    public ScoreText AddWinLabel()
    {
        var home = Amounts.AddNode("Win", 0, -Shape.Size.Y / 2 - AmountGap);
        var group = home.Add<Sprite>();
        var show = home.AddNode("Show");
        var light = show.AddLight("glow", 0, 0, 0, "#ffb84ac0");
        var ribbon = show.AddSprite("sign_freespin", atlas: SlotPanelScene.Art).InLivery("ribbon");
        var digits = AddNumber(show, 0, 2, 62);
        var glints = show.AddGlints(0, 0, 320, 70, rate: 14);
        return home.Add<ScoreText>(score =>
        {
            (score.m_uiwParent, score.m_spriteNumber, score.m_bNeedComma) = (group, digits, true);
            score.m_tfEndPoint = AddWinBox(Amounts);
            score.Started.Add(Fit);
            score.Started.Add(Won.Call);
        });

        void Fit(long win)
        {
            var width = 170 + 42 * $"{win}".Length;
            ribbon.SetSize(width, 78);
            light.SetSize(width * 2, 200);
            light.Node.Active = glints.Node.Active = !IsSmall(win);
            Tween
                .Value(0.3f, IsSmall(win) ? 0.68f : 1, 0.25f, size => show.LocalScale = new(size, size, 1))
                .Ease(Ease.OutBack)
                .Bind(group);
        }
    }

    /// <summary>Coins that a win throws up.</summary>
    public CoinEffect AddCoins()
    {
        var coins = Front.AddCoins(0, -Shape.Size.Y / 2);
        coins.Spread = new(260, 20);
        return Front.Add<CoinEffect>(effect =>
        {
            (effect.m_psCoins, effect.m_tfEndPoint, effect.IsSmall) = (coins, AddWinBox(Front), IsSmall);
            effect.m_fSurfaceYPosition = -24;
            (effect.m_acGold1, effect.m_acGold2) = (FindSound("coins"), FindSound("coins_end"));
        });
    }

    /// <summary>Where wins fly to: a node that stays on the panel's win box in a window of any shape.</summary>
    public static Node AddWinBox(Node layer)
    {
        var box = layer.AddEdge("WinBox", bottom: SlotPanelScene.Height / 2f);
        box.LocalPosition = box.LocalPosition with { X = SlotPanelScene.WinX };
        return box;
    }
}
