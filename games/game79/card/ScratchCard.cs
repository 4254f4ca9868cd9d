using System.Collections;
using System.Numerics;
using Engine;

namespace Game79;

/// <summary>The bought card: its small games, and the foil over them.</summary>
public sealed class ScratchCard : Component
{
    private const float CellSeconds = 0.1f;
    private const float JudgedAfterSeconds = 1;
    private const int TargetPercent = 90;
    private const float PromptReach = 110;

    /// <summary>Both the reach of the coin and the distance of the points by which the foil is measured.</summary>
    private const float Reach = 50;

    /// <summary>Clear of the hand, which comes in at the button that has bought the card.</summary>
    private static readonly Vector2 PromptPlace = new(-300, 0);

    /// <summary>The coin's edge is held askew, and leaves streaks.</summary>
    private static readonly (Vector2, float)[] Edge =
    [
        .. Enumerable.Range(-4, 9).Select(i => (new Vector2(i * 9.5f, i * 5), 8 + i * i * 7 % 5f)),
    ];

    private readonly List<BaseGameType> g_listBaseGameType = [];
    private RubbedSprite m_goScratch = null!;
    private Sprite shadow = null!;
    private Node prompt = null!;
    private TweenAlpha m_taPromptAni = null!;

    public ScratchCardSystem Scratching { get; private set; } = null!;

    public long GetMoney => g_listBaseGameType.Sum(game => game.GetMoney);

    public static ScratchCard Create(
        Node parent,
        ScratchCardData card,
        IReadOnlyList<(SmallGameType Type, BaseDataType Content)> smallGames
    )
    {
        var it = parent.AddCard(card).Add<ScratchCard>();
        var field = it.Node.AddNode("Field", 0, CardFace.FieldY);
        foreach (var ((type, content), place) in smallGames.Zip(CardLayout.Of(card)))
        {
            var game = BaseGameType.Create(type);
            game.Init(field, place, card.iClientTypeNum, content);
            it.g_listBaseGameType.Add(game);
        }
        it.AddFoil(field, card);
        return it;
    }

    /// <summary>The coin runs over what is left of the foil, until none is.</summary>
    /// <param name="moved">Gets where the coin is, as seen from the card.</param>
    public IEnumerator Uncover(int frames, Action<Vector2> moved)
    {
        prompt.Active = false;
        Scratching.Enable = false;
        var area = m_goScratch.LocalRect;
        for (var frame = 0; frame < frames && !Scratching.IsCompleted; frame++)
        {
            const int steps = 8;
            for (var step = 0; step <= steps; step++)
            {
                var down = frame % 2 == 0 ? step : steps - step;
                var place = area.At((frame + (float)step / steps) / frames, 1 - (float)down / steps);
                m_goScratch.Stamp(place, Reach);
                moved(place + new Vector2(0, CardFace.FieldY));
            }
            yield return null;
        }
        m_goScratch.Node.Active = shadow.Node.Active = false;
    }

    /// <summary>The winning cells light up one after the other.</summary>
    public IEnumerator HoopAniPlay()
    {
        foreach (var cell in g_listBaseGameType.SelectMany(game => game.m_frameAniPlay))
        {
            yield return Wait.Seconds(CellSeconds);
            cell.FrameAniIsPlay();
        }
    }

    private static void Crumble(Particles crumbs)
    {
        (crumbs.Atlas, crumbs.SpriteNames) = (Atlas.Find(Scene.Art), ["curl_0", "curl_1", "curl_2"]);
        (crumbs.Life, crumbs.Size, crumbs.Spin, crumbs.Speed) = ((0.5f, 1), (0.4f, 0.9f), (-500, 500), (60, 300));
        (crumbs.Direction, crumbs.Rotation) = ((20, 160), (0, 360));
        (crumbs.Gravity, crumbs.Spread, crumbs.StayBehind) = (1000, new(70, 30), true);
        crumbs.AlphaOverLife = new((0, 1), (0.7f, 1), (1, 0));
    }

    /// <summary>Points 50 apart. The uppermost of each column counts double.</summary>
    private static ScratchPercentHandler Measure(Rect area)
    {
        Vector2[] points = [.. ScratchPercentHandler.Spread(area, Reach, Reach / 2)];
        var top = points.Select(point => point.Y).DefaultIfEmpty().Max();
        return new([.. points, .. points.Where(point => point.Y == top)], Reach, TargetPercent);
    }

    /// <summary>The hint ends with the pulse that it is in.</summary>
    private void stopPromptAni() => m_taPromptAni.Style = TweenStyle.Once;

    private void AddFoil(Node field, ScratchCardData card)
    {
        var size = Atlas.Find(Scene.Art)?.Get($"scratch_{card.iClientTypeNum}");
        var (width, height) = ((int)(size?.Width ?? 860), (int)(size?.Height ?? 342));
        shadow = field.AddSprite($"scratch_{card.iClientTypeNum}", 3, -5, width, height, Scene.Art);
        shadow.Color = Color.FromHex("#182040a0");
        m_goScratch = field
            .AddNode("Foil")
            .Add<RubbedSprite>(foil =>
                (foil.Atlas, foil.SpriteName) = (Atlas.Find(Scene.Art), $"scratch_{card.iClientTypeNum}")
            );
        m_goScratch.SetSize(width, height);
        // the same holes: it gives the foil a thickness
        shadow.Material = m_goScratch.Material;
        Scratching = ScratchCardSystem.Build(m_goScratch, Crumble);
        (Scratching.Brush, Scratching.PauseSeconds, Scratching.Measure) = (Edge, JudgedAfterSeconds, Measure);
        Scratching.ResetSystem();
        Scratching.Enable = true;
        prompt = field.AddSprite("burst", PromptPlace.X, PromptPlace.Y, 220, 220, Scene.Art).Node;
        prompt.AddLabel("刮我！", 0, 0, 58, TextStyle.Amount, 150).Node.LocalAngle = 8;
        m_taPromptAni = prompt.Add<TweenAlpha>(pulse =>
            (pulse.To, pulse.Duration, pulse.Style, pulse.Curve) = (
                1,
                1.4f,
                TweenStyle.Loop,
                new((0, 0), (0.5f, 1), (1, 0))
            )
        );
        Scratching.Rubbed.Add(place =>
        {
            if (Vector2.Distance(place, PromptPlace) < PromptReach)
                stopPromptAni();
        });
    }
}
