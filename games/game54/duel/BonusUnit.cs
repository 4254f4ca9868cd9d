using Engine;
using Games.Kit;

namespace Game54;

/// <summary>A cell of the duel's grid, and what can happen to it. The clips move its icon, its light and its border.</summary>
public sealed class BonusUnit
{
    public const int Size = 64;

    /// <summary>Two frames to each picture, as all effects of the grid count.</summary>
    private const float Step = 2 / 60f;

    /// <summary>When the blow of the fighter falls, and when the icons fly apart, in frames.</summary>
    public const int StrikeFrame = 46;
    public const int BlastFrame = 48;
    public const int BoomFrames = 90;

    /// <summary>The same for crystal balls, which go a little sooner.</summary>
    public const int BallStrikeFrame = 40;
    public const int BallBoomFrames = 88;

    public const int FillFrames = 36;
    public const int MedalFrames = 40;
    public const int BallFrames = 30;

    private const float Blast = BlastFrame / 60f;

    public static readonly Clip Boom = new Clip("boom")
        .On("Border")
        .Alpha((0, 0), (0.1f, 1), (0.3f, 0.5f), (0.5f, 1), (Blast, 1), (Blast + 0.08f, 0))
        .Scale((0, 1.5f), (0.2f, 1, Ease.OutQuad), (Blast, 1.1f))
        .On("Icon")
        .Scale((0, 1), (0.25f, 1.12f), (0.5f, 1), (Blast, 1.3f, Ease.InQuad), (Blast + 3 * Step, 0))
        .Angle((0.5f, 0), (0.6f, 7), (0.7f, -7), (Blast, 0))
        .On("Light")
        .Alpha((0, 0), (0.3f, 0.5f), (Blast, 0.7f), (Blast + Step, 1), (Blast + 0.4f, 0))
        .Scale((0, 1), (Blast, 1), (Blast + 0.4f, 2.2f, Ease.OutQuad));

    /// <summary>A new icon falls out of a spark.</summary>
    public static readonly Clip Fill = new Clip("fill")
        .On("Icon")
        .Scale((0, 0), (2 * Step, 0.2f), (0.3f, 1.15f, Ease.OutQuad), (0.42f, 1))
        .On("Light")
        .Alpha((0, 0.9f), (0.42f, 0))
        .Scale((0, 0.4f), (0.42f, 1.6f));

    /// <summary>The medal turns over, and shows its new icon from the 24th frame on.</summary>
    public static readonly Clip Medal = new Clip("medal")
        .On("Icon")
        .ScaleX((0, 1), (0.2f, -1), (0.3f, 1), (0.4f, 0.02f), (0.5f, 1, Ease.OutBack))
        .ScaleY((0, 1), (0.2f, 1.25f), (0.5f, 1))
        .On("Light")
        .Alpha((0, 0), (0.38f, 1), (0.6f, 0));

    public static readonly Clip Ball = new Clip("ball")
        .On("Icon")
        .Scale((0, 1), (0.12f, 1.25f), (0.25f, 1), (0.37f, 1.25f), (0.5f, 1), (0.62f, 1.25f), (1, 1.1f))
        .On("Light")
        .Alpha((0, 0), (0.25f, 1), (0.5f, 0.5f), (0.75f, 1), (1, 0));

    /// <summary>Fire takes it, from the bottom of its bar up.</summary>
    public static readonly Clip Burn = new Clip("burn")
        .On("Fire")
        .Alpha((0, 0), (0.06f, 1), (0.34f, 1), (0.43f, 0))
        .Scale((0, 0.4f), (0.2f, 1.2f), (0.43f, 0.7f))
        .On("Icon")
        .Alpha((0, 1), (5 * Step, 0))
        .Scale((0, 1), (5 * Step, 0.7f));

    /// <summary>Whatever hits it leaves nothing.</summary>
    public static readonly Clip Hit = new Clip("hit")
        .On("Icon")
        .Scale((0, 1.3f), (0.1f, 0, Ease.InQuad))
        .On("Light")
        .Alpha((0, 1), (0.35f, 0))
        .Scale((0, 0.8f), (0.35f, 2.4f, Ease.OutQuad));

    private readonly ClipPlayer player;
    private readonly Sprite icon;

    public BonusUnit(SlotScene kit, Node bar, int slot)
    {
        Node = bar.AddNode($"{slot}", 0, (2.5f - slot) * Size);
        player = Node.Add<ClipPlayer>();
        icon = Add("cell_0", "Icon", Size - 4);
        Add("win_frame", "Border", Size + 16);
        Add("flame", "Fire", Size + 16);
        var light = Node.AddLight("glow", 0, 0, Size * 2, "#ffe0a0ff");
        light.Node.Name = "Light";
        Reset();

        Sprite Add(string sprite, string name, int size)
        {
            var part = Node.AddSprite(sprite, 0, 0, size, size, kit.Bundle);
            part.Node.Name = name;
            return part;
        }
    }

    public Node Node { get; }

    /// <summary>None for a hole.</summary>
    public void SetIcon(string? sprite)
    {
        Reset();
        (icon.Node.Active, icon.SpriteName) = (sprite != null, sprite ?? icon.SpriteName);
    }

    /// <summary>Changes the picture and nothing else.</summary>
    public void Wear(string sprite) => icon.SpriteName = sprite;

    public void Play(Clip clip) => player.Play(clip);

    public void Hide() => icon.Node.Active = false;

    private void Reset()
    {
        player.Stop();
        (icon.Node.LocalScale, icon.Node.LocalAngle, icon.Alpha) = (System.Numerics.Vector3.One, 0, 1);
        foreach (var effect in (string[])["Border", "Fire", "Light"])
            Node.Find(effect)?.Need<Sprite>().Alpha = 0;
    }
}
