using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>A balloon on the plate. Its motions are lists of sizes, and each size lasts two frames.</summary>
public sealed class BallUnit
{
    private const int FlyOffFrames = 26;
    private const int RestFrames = 9;

    /// <summary>From a limp bit of rubber to one that is about to burst. Those at 3, 6 and 9 are at rest.</summary>
    private static readonly float[] Sizes =
    [
        0.24f,
        0.48f,
        0.7f,
        0.84f,
        0.93f,
        0.9f,
        0.93f,
        1f,
        1.04f,
        1.02f,
        1.08f,
        1.14f,
        1.22f,
    ];

    private static readonly int[] STAGE1 = [0, 1, 2, 3, 4, 3];
    private static readonly int[] STAGE2 = [3, 4, 5, 6, 7, 6];
    private static readonly int[] STAGE3 = [6, 7, 8, 9, 10, 9];
    private static readonly int[] STAGE4 = [9, 10, 11, 12, 11];

    /// <summary>To full size, from the first stage and from the second.</summary>
    private static readonly int[] STAGE24 = [3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 11, 11, 11];
    private static readonly int[] STAGE34 = [6, 7, 8, 9, 10, 11, 12, 11];

    /// <summary>The last moment of a ball that bursts.</summary>
    private static readonly int[] STAGE5 = [11, 12];

    private readonly Sprite ball;
    private readonly Sprite light;
    private float size;

    public BallUnit(SlotScene kit, Node layer, Vector3 place)
    {
        Place = place;
        ball = layer.AddSprite(SymbolNames.Of(0), place.X, place.Y, atlas: kit.Bundle);
        light = ball.Node.AddLight("glow", 0, 2, 136);
        IsGlowing = false;
        Hide();
    }

    public Vector3 Place { get; }

    public int Color { get; private set; }

    public int Stage { get; private set; }

    /// <summary>Lit from inside, as in the evening.</summary>
    public bool IsGlowing
    {
        set => light.Node.Active = value;
    }

    /// <summary>Waits in the shade for the next round.</summary>
    public bool IsDark
    {
        set => ball.Color = Engine.Color.FromHex(value ? "#cacae6" : "#ffffff");
    }

    private float Size
    {
        get => size;
        set
        {
            size = value;
            ball.Node.LocalScale = new(value, value, 1);
        }
    }

    /// <summary>Stands there in the size of a stage.</summary>
    public void Show(int color, int stage)
    {
        (Color, Stage, ball.SpriteName) = (color, stage, SymbolNames.Of(color));
        light.Color = Scraps.Colors[color].WithAlpha(0.85f);
        (ball.Node.LocalPosition, ball.Node.Active) = (Place, true);
        Size = Sizes[Math.Min(3 * stage, Sizes.Length - 1)];
        IsDark = false;
    }

    public void Hide() => ball.Node.Active = false;

    public IEnumerator Drop(int color)
    {
        Show(color, 1);
        Size = 0;
        return Play(STAGE1);
    }

    /// <summary>Grows by a stage; from the third one to full size.</summary>
    public IEnumerator Grow() =>
        Play(
            Stage++ switch
            {
                1 => STAGE2,
                2 => STAGE3,
                _ => STAGE4,
            }
        );

    /// <summary>Grows full at once, as it is about to burst.</summary>
    public IEnumerator Swell() =>
        Play(
            Stage switch
            {
                1 => STAGE24,
                2 => STAGE34,
                _ => STAGE4,
            }
        );

    /// <summary>A full ball trembles before it gives way.</summary>
    public IEnumerator Rest() =>
        Motions.OverFrames(RestFrames, share => ball.Node.LocalAngle = 5 * MathF.Sin(share * MathF.Tau * 2));

    public IEnumerator Strain() => Play(STAGE5);

    /// <summary>Slips its string and rises out of the plate.</summary>
    public IEnumerator FlyOff()
    {
        var (haste, lean) = (Maths.RandomFloat(560, 900), Maths.RandomFloat(-26, 26));
        yield return Motions.OverFrames(
            FlyOffFrames,
            share => ball.Node.LocalPosition = Place + new Vector3(lean * share, haste * share * share, 0)
        );
        Hide();
    }

    private IEnumerator Play(int[] frames)
    {
        foreach (var frame in frames)
        {
            Size = (Size + Sizes[frame]) / 2;
            yield return null;
            Size = Sizes[frame];
            yield return null;
        }
    }
}
