using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game66;

/// <summary>
/// The nine gems fly in and turn round the golem, who leaps and strikes the one in front. The first blow cracks a gem, whose
/// element makes him grow; the second breaks it, and then all the others break too.
/// </summary>
public sealed class GemWheelMgr : Component
{
    private const int GemCount = 9;
    private const float RockAngleGap = 360f / GemCount;
    private const int m_nShowNextRockTick = 5;
    private const float m_fDeltaRadius = 10;
    private const int CrackTick = 55;
    private const int HitOutTick = 115;
    private const int FinalEndTick = 100;

    /// <summary>So many frames before the blow the golem leaps.</summary>
    private const int LeapFrames = 26;
    private const float BlowTime = LeapFrames / 60f;

    private const float GolemFoot = -112;
    private const float AuraLight = 0.8f;

    /// <summary>By which he grows with each gem.</summary>
    private const float Growth = 0.1f;

    /// <summary>Of the light in which each kind is struck.</summary>
    private static readonly Color[] colors =
    [
        .. (
            (string[])
                ["#50f0b0", "#ff80c0", "#a0e0ff", "#ffe050", "#ff9a30", "#60e050", "#4a90ff", "#ff5040", "#c060ff"]
        ).Select(Color.FromHex),
    ];

    /// <summary>He strikes otherwise each time.</summary>
    private static readonly Clip[] blows = [Slam(), Spin(), Dive(), Ram()];

    private static readonly Vector2 m_fMaxRadius = new(800, 600);
    private static readonly Vector2 m_fMinRadius = new(360, 120);

    /// <summary>The kind at each place of the wheel.</summary>
    private static readonly int[] m_nGemLine = [8, 2, 4, 1, 7, 0, 6, 5, 3];

    /// <summary>The order in which the places fill.</summary>
    private static readonly int[] m_ShowIndex = [0, 2, 4, 6, 8, 1, 3, 5, 7];

    private SoundHolder sounds = null!;
    private GemObj[] m_Gems = [];
    private Sprite shade = null!;
    private Sprite beam = null!;
    private Node flash = null!;
    private Sprite aura = null!;
    private Node stand = null!;
    private Character golem = null!;
    private int strikes;

    /// <summary>Degrees a frame.</summary>
    public float m_fRotatingSpeed { get; set; } = 6;

    public static GemWheelMgr Create(SlotScene kit, SoundHolder sounds) =>
        SlotScene
            .AddLayer(kit.Board, "Gems", 5)
            .Add<GemWheelMgr>(wheel =>
            {
                wheel.sounds = sounds;
                wheel.shade = wheel.Node.AddCover("Shade", "#08021a");
                wheel.shade.Depth = -2;
                wheel.m_Gems = [.. Enumerable.Range(0, GemCount).Select(kind => new GemObj(kit, wheel.Node, kind))];
                wheel.beam = wheel.Node.AddLight("beam", 0, -m_fMinRadius.Y, 0, "#e0b0ff");
                wheel.beam.SetSize(260, 620);
                (wheel.beam.Pivot, wheel.beam.Alpha, wheel.beam.Depth) = (Pivot.Bottom, 0, 30);
                wheel.flash = wheel.Node.AddLight("flare", 0, -m_fMinRadius.Y, 700, "#ffffff").Node;
                wheel.flash.Active = false;
                wheel.aura = wheel.Node.AddLight("rays", 0, 0, 1100, "#ffffff");
                wheel.aura.Depth = -1;
                wheel.aura.Node.Turning(24);
                wheel.stand = wheel.Node.AddNode("Stand", 0, GolemFoot);
                wheel.golem = Character.Create(wheel.stand, kit.Bundle, "hero", 230);
                wheel.golem.Add(blows);
                // between the gems behind him and those before him
                foreach (var widget in wheel.golem.Node.GetBelow<Widget>())
                    widget.Depth = GemObj.DepthAt(0.5f);
                wheel.Reset();
            });

    public void Reset()
    {
        (shade.Alpha, aura.Alpha, golem.Node.Active, strikes) = (0, 0, false, 0);
        foreach (var gem in m_Gems)
            gem.Reset();
    }

    /// <summary>Turns until a kind's gem is in front, and strikes it.</summary>
    /// <param name="cracked">Told when the gem has cracked and the others fly off.</param>
    /// <param name="isFinal">The gem breaks, and all stay where they are.</param>
    public IEnumerator PlayDeleteGem(int kind, bool isFinal, Action cracked)
    {
        sounds.PlaySound("charging", loop: true);
        TweenAlpha.Begin(shade.Node, 0.3f, 0.72f);
        golem.Node.Active = true;
        var size = 1 + Growth * strikes;
        stand.LocalScale = new(size, size, 1);
        beam.Color = aura.Color = colors[kind].WithAlpha(0);
        Run(Motions.Over(0.5f, share => (golem.Alpha, aura.Alpha) = (share, AuraLight * share)));
        yield return Turn(Array.IndexOf(m_nGemLine, kind));
        sounds.StopSound("charging");
        yield return Strike();
        strikes++;
        if (isFinal)
        {
            sounds.PlaySound("gem_breaks");
            m_Gems[kind].Break();
            yield return Wait.Frames(FinalEndTick - CrackTick);
            yield break;
        }
        sounds.PlaySound("gem_cracks");
        m_Gems[kind].Crack();
        yield return Wait.Frames(HitOutTick - CrackTick);
        cracked();
        yield return HitOut();
    }

    /// <summary>Whatever is still whole cracks, and all gems break one after the other.</summary>
    public IEnumerator PlayGameOver()
    {
        foreach (var gem in m_Gems.Where(gem => !gem.IsCracked))
            gem.Crack();
        yield return Wait.Frames(10);
        foreach (var gem in m_Gems.Where(gem => !gem.IsBroken))
        {
            sounds.PlaySound("gem_breaks");
            gem.Break();
            yield return Wait.Frames(3);
        }
        yield return Wait.Frames(36);
        TweenAlpha.Begin(shade.Node, 0.3f, 0);
        yield return Motions.Over(0.3f, Leave);
    }

    private IEnumerator Turn(int target)
    {
        var ages = new int[GemCount];
        var grown = (m_fMaxRadius - m_fMinRadius) / m_fDeltaRadius;
        var flight = (GemCount - 1) * m_nShowNextRockTick + (int)Math.Max(grown.X, grown.Y);
        // whole turns while they fly in, and then on to the target
        var way = MathF.Ceiling(flight * m_fRotatingSpeed / 360) * 360 + (target == 0 ? 360 : target * RockAngleGap);
        var frames = (int)MathF.Ceiling(way / m_fRotatingSpeed);
        for (var frame = 0; frame < frames; frame++)
        {
            if (frame == frames - LeapFrames)
                golem.Play(blows[strikes % blows.Length].Name);
            for (var i = 0; i < GemCount; i++)
                ages[m_ShowIndex[i]] = frame - i * m_nShowNextRockTick;
            PlaceAll(frame * m_fRotatingSpeed, ages);
            yield return null;
        }
        PlaceAll(way, ages);
    }

    private void PlaceAll(float turned, int[] ages)
    {
        for (var place = 0; place < GemCount; place++)
        {
            var gem = m_Gems[m_nGemLine[place]];
            gem.Shown = ages[place] >= 0;
            var radius = Vector2.Max(m_fMinRadius, m_fMaxRadius - new Vector2(m_fDeltaRadius * ages[place]));
            // from the front, which is the lowest point
            var angle = RockAngleGap * place - turned;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            gem.Place(new Vector2(sin, -cos) * radius, ScaleAt(angle), (cos + 1) / 2);
        }
    }

    /// <summary>The gem in front stands out; the others shrink towards the back.</summary>
    private static float ScaleAt(float angle)
    {
        var away = Math.Abs(MathF.IEEERemainder(angle, 360));
        return away < 20 ? 1.2f - away / 100 : 1 - (away - 20) / 800;
    }

    /// <summary>He crouches, leaps, and comes down with the blow.</summary>
    private static Clip Slam() => Blow("slam", height: 96);

    /// <summary>He whirls like a top.</summary>
    private static Clip Spin() => Blow("spin", height: 60).Flip((0.1f, 0), (BlowTime, 720), (1, 720));

    /// <summary>He leaps out of sight and falls on the gem.</summary>
    private static Clip Dive() => Blow("dive", height: 520);

    /// <summary>He grows over the gem before he drops on it.</summary>
    private static Clip Ram() =>
        Blow("ram", height: 30)
            .On($"{Character.Body}/{Character.Figure}")
            .Scale((0, 1), (0.28f, 1.5f, Ease.OutQuad), (0.7f, 1.5f), (1, 1));

    private static Clip Blow(string name, float height) =>
        new Clip(name)
            .Lasting(1.1f)
            .On(Character.Body)
            .Y((0, 0), (0.1f, -8), (0.28f, height, Ease.OutQuad), (BlowTime, -26, Ease.InQuad), (0.7f, -26), (1, 0))
            .ScaleY((0, 1), (0.1f, 0.86f), (0.28f, 1.1f), (BlowTime, 0.8f), (0.7f, 1))
            .ScaleX((0, 1), (0.1f, 1.1f), (0.28f, 0.94f), (BlowTime, 1.24f), (0.7f, 1));

    private IEnumerator Strike()
    {
        sounds.PlaySound("gem_hit");
        flash.Active = true;
        var shake = 20f;
        for (var frame = 0; frame < CrackTick; frame++)
        {
            beam.Alpha = Math.Max(0, 1 - frame / 24f);
            flash.LocalScale = new Vector3(Math.Max(0, 1 - frame / 18f));
            foreach (var gem in m_Gems)
                gem.Shake = shake;
            shake /= 1.05f;
            yield return null;
        }
        flash.Active = false;
        foreach (var gem in m_Gems)
            gem.Shake = 0;
    }

    private IEnumerator HitOut()
    {
        sounds.PlaySound("gems_fly");
        TweenAlpha.Begin(shade.Node, 0.3f, 0);
        var speed = 10f;
        for (var frame = 0; frame < 20; frame++, speed *= 1.2f)
        {
            Leave(frame / 20f);
            foreach (var gem in m_Gems)
                gem.MoveOut(speed);
            yield return null;
        }
        foreach (var gem in m_Gems)
            gem.Shown = false;
        golem.Node.Active = false;
    }

    private void Leave(float share) => (golem.Alpha, aura.Alpha) = (1 - share, AuraLight * (1 - share));
}
