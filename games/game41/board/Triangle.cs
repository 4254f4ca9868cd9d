using System.Collections;
using System.Numerics;
using Engine;

namespace Game41;

/// <summary>One paper of the board. It lies in its place, comes down from above, falls away below, or flies off as a crane.</summary>
public sealed class Triangle : Component
{
    /// <summary>How far above its place it comes from, and below it disappears.</summary>
    private const float Distance = 10;
    private const float UnitHeight = 62;

    private const float DownSpeed = 2;
    private const float AwaySpeed = 0.7f;

    /// <summary>Frames until it lies still after it has touched down.</summary>
    private const int SettleFrames = 16;

    private const float DarkShare = 0.3f;

    /// <summary>Parts of full colour in a second.</summary>
    private const float ColorSpeed = 2;

    private Sprite m_gTriangle = null!;
    private Sprite shadow = null!;
    private Sprite m_gLineEffect = null!;

    /// <summary>Behind bonus triangles and wilds.</summary>
    private Sprite halo = null!;

    private Vector2 m_StopPos;
    private float light = 1;

    public int m_ColorIndex { get; private set; }

    /// <summary>It stands on its point.</summary>
    public bool rev { get; private set; }

    // set by the board

    public Flock Flock { get; set; } = null!;

    public static Triangle Create(Node layer, string atlas, Vector2 place, bool isReversed, Flock flock) =>
        layer
            .AddNode("Triangle", place.X, place.Y)
            .Add<Triangle>(triangle =>
            {
                var node = triangle.Node;
                (triangle.m_StopPos, triangle.rev, triangle.Flock) = (place, isReversed, flock);
                triangle.shadow = node.AddSprite("glow", 0, 0, 150, 120);
                triangle.halo = node.AddLight("glow", 0, 0, 190, "#ffd070c0").Breathing(0.4f, 0.5f);
                triangle.m_gTriangle = node.AddSprite("", 0, 0, 112, 112, atlas);
                triangle.m_gLineEffect = node.AddLight("glow", 0, 0, 150, "#fff0c0a0");
                triangle.Hide();
            });

    /// <summary>Shows another colour, fully lit.</summary>
    public void SetColor(int color)
    {
        m_ColorIndex = color;
        m_gTriangle.SpriteName = rev ? $"down_{color}" : Games.Kit.SymbolNames.Of(color);
        Light = 1;
        ShowHalo(true);
    }

    public void Hide()
    {
        foreach (var part in Node.Children)
            part.Active = false;
    }

    /// <summary>Comes down from above the window, and settles.</summary>
    public IEnumerator Down()
    {
        (m_gTriangle.Node.Active, shadow.Node.Active, m_gTriangle.Alpha) = (true, true, 1);
        ShowHalo(false);
        (m_gTriangle.Depth, shadow.Depth) = (2, 1);
        var height = Distance;
        for (var speed = DownSpeed; height > speed; )
        {
            speed *= 1.1f;
            height -= speed;
            Lift(height, 1.3f);
            yield return null;
        }
        ShowHalo(true);
        for (var frame = 0; frame < SettleFrames; frame++)
        {
            var share = 1 - (float)frame / SettleFrames;
            Lift(0.3f * share * share, 1 + 0.3f * share * share);
            m_gTriangle.Node.LocalAngle = (rev ? -9 : 9) * share * MathF.Cos(share * 9);
            yield return null;
        }
        Lift(0, 1);
        (m_gTriangle.Depth, shadow.Depth, shadow.Node.Active) = (0, 0, false);
    }

    /// <summary>Falls out of the board, and is gone when it has got as far as new ones come from.</summary>
    public IEnumerator Disappear()
    {
        ShowHalo(false);
        for (var height = 0f; height > AwaySpeed - Distance; height -= AwaySpeed)
        {
            Lift(height, 1 + 0.03f * height);
            if (height < -2 * AwaySpeed)
                m_gTriangle.Alpha = Math.Max(0, m_gTriangle.Alpha - 0.3f);
            yield return null;
        }
        Hide();
        Lift(0, 1);
    }

    /// <summary>Bobs while its picture fades, then folds itself up and flies off.</summary>
    public IEnumerator Fly()
    {
        ShowHalo(false);
        m_gLineEffect.Node.Active = true;
        var crane = Run(Flock.Send(m_StopPos, rev, m_ColorIndex));
        var height = 0f;
        for (var offset = 0.3f; m_gTriangle.Alpha > 0.01f; offset += 0.3f)
        {
            height += 0.2f * MathF.Sin(offset);
            Lift(height * 0.1f, 1);
            m_gTriangle.Alpha -= 0.1f;
            yield return null;
        }
        m_gLineEffect.Node.Active = false;
        yield return crane;
        Hide();
        Lift(0, 1);
    }

    public IEnumerator Darken()
    {
        ShowHalo(false);
        while (Light > DarkShare)
        {
            Light = Math.Max(DarkShare, Light - ColorSpeed * Time.Delta);
            yield return null;
        }
    }

    public IEnumerator Lighten()
    {
        ShowHalo(true);
        while (Light < 1)
        {
            Light = Math.Min(1, Light + ColorSpeed * Time.Delta);
            yield return null;
        }
    }

    private float Light
    {
        get => light;
        set
        {
            light = value;
            // what lies in the dark is a little blue
            m_gTriangle.Color = new(value, value, Math.Min(1, value * 1.25f), m_gTriangle.Alpha);
        }
    }

    /// <summary>Only bonus triangles and wilds have one, and none in the air.</summary>
    private void ShowHalo(bool isShown) =>
        halo.Node.Active = isShown && m_gTriangle.Node.Active && m_ColorIndex >= MainGameRoundData.BonusIndex;

    private void Lift(float height, float size)
    {
        m_gTriangle.Node.LocalPosition = new(0, height * UnitHeight, 0);
        (m_gTriangle.Node.LocalScale, m_gTriangle.Node.LocalAngle) = (new(size, size, 1), 0);
        shadow.Color = new(0.05f, 0, 0.12f, Math.Clamp(0.7f - height * 0.12f, 0, 0.6f));
    }
}
