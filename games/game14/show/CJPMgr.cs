/*
 * Plays the jackpot show in two coroutines over nodes that the constructor builds once and keeps
 * hidden. FadeIn dresses them for the pool, shows them and counts up the amount; FadeOut blinks
 * the pool's label, fades the scene and hides everything again. FadeOut has to follow FadeIn,
 * which leaves the show on the screen.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game14;

/// <summary>The jackpot show: before a chapel he offers her a ring with the gem that has won, and the amount counts up.</summary>
public sealed class CJPMgr
{
    /// <summary>
    /// The number rests at zero for half a second and then climbs for four, more slowly towards the
    /// end. This sets the length of FadeIn.
    /// </summary>
    private static readonly Curve Count = new((0.5f, 0), (4.5f, 1, Ease.OutQuad));

    /// <summary>
    /// The first keys also undo what Back leaves behind, an alpha of 0 and a scale of 1.3; without
    /// them a second show would start out wrong.
    /// </summary>
    private static readonly Clip Proposal = new Clip()
        .Alpha((0, 0), (0.3f, 1))
        .Scale((0, 1))
        .On("Chapel")
        .Y((0, -300), (0.6f, 70, Ease.OutBack))
        .On("Ring")
        .Scale((0.5f, 0), (1.1f, 1, Ease.OutBack))
        .Flip((0.5f, 720), (1.6f, 0, Ease.OutCubic))
        .On("hero")
        .X((0.2f, -700), (1.2f, -290, Ease.OutCubic))
        .On("groom")
        .X((0.2f, 700), (1.2f, 290, Ease.OutCubic));

    /// <summary>
    /// Its 0.3 seconds are 18 frames at 60 a second, just within the 20 that FadeOut waits before
    /// it hides the root.
    /// </summary>
    private static readonly Clip Back = new Clip("jackpot_back").Alpha((0, 1), (0.3f, 0)).Scale((0, 1), (0.3f, 1.3f));

    private readonly Node root;
    private readonly ClipPlayer m_goJPEffect;
    private readonly Sprite gem;
    private readonly Node m_goJPFrame;
    private readonly AbstractSpriteNumber m_JPNum;
    private readonly Particles gems;

    public CJPMgr(SlotScene kit)
    {
        root = kit.Notices.AddNode("Jackpot");
        root.Active = false;
        var effect = root.AddNode("Effect").Add<Sprite>().Node;
        m_goJPEffect = effect.Add<ClipPlayer>();
        effect.AddCover("Shade", "#14020ea0");
        effect.AddRays(0, 60, 900, "#ff9ad0c0");
        effect.AddSprite("chapel", atlas: kit.Bundle).Node.Name = "Chapel";
        // The rain gets its picture only in FadeIn, because it shows the gem of the pool that was
        // won.
        gems = effect
            .AddNode("Gems", 0, 60)
            .Add<Particles>(rain =>
            {
                (rain.Atlas, rain.Rate, rain.Life, rain.Gravity) = (kit.Art, 22, 2, 600);
                (rain.Speed, rain.Direction, rain.Size, rain.Spin) = (
                    (380, 640),
                    (30, 150),
                    (0.25f, 0.55f),
                    (-200, 200)
                );
            });
        foreach (var lover in (string[])["hero", "groom"])
            Locket.Frame(Character.Create(effect, kit.Bundle, lover, Locket.FigureSize, y: -92));
        var ring = effect.AddNode("Ring", 0, -10);
        ring.AddSprite("band", 0, 0, 180, 180, kit.Bundle);
        gem = ring.AddSprite("", 0, 104, 150, 150, kit.Bundle);
        ring.AddGlints(0, 90, 200, 200, rate: 10);
        kit.AddWord(effect, "真愛彩金", 0, 236, 110, 520);
        var ribbon = SlotScene.AddRibbon(effect, 0, -176, 640).Node;
        m_JPNum = kit.AddNumber(ribbon.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 520).Node, 0, 2, 76);
        // The frame marks the pool's plate. It hangs on the root beside the effect, so the clips
        // don't fade or scale it.
        m_goJPFrame = root.AddSprite("win_frame", 0, 0, 280, 104, kit.Bundle).Node.Beating(1.05f);
    }

    /// <summary>Ends when the amount has been counted.</summary>
    public IEnumerator FadeIn(int pool, long amount)
    {
        // Pool 0 shows icon 3 and puts the frame at (500, 200); pool 3 shows icon 0, with the
        // frame at y -73.
        gem.SpriteName = SymbolNames.Picture(UIJackpotMgr.IconOf(pool));
        (gems.SpriteNames, m_goJPFrame.LocalPosition, root.Active) = (
            [gem.SpriteName],
            UIJackpotMgr.PlaceOf(pool),
            true
        );
        m_goJPEffect.Play(Proposal);
        var count = new RunScoreTool(Count);
        count.SetScore(amount);
        while (!count.IsRunOver_Add)
        {
            // UpdateScore also moves the count on, so it must run exactly once a frame.
            m_JPNum.SetNumber(count.UpdateScore());
            yield return null;
        }
    }

    /// <param name="label">Of the pool; it blinks.</param>
    public IEnumerator FadeOut(Label label)
    {
        for (var tick = 0; tick < 60; tick++)
        {
            // Ten ticks hidden and ten shown, three times over. The last tick, 59, falls in a
            // shown part, so the label is left visible.
            label.Alpha = tick % 20 < 10 ? 0 : 1;
            yield return null;
        }
        m_goJPEffect.Play(Back);
        yield return Wait.Frames(20);
        // Gems still in the air are removed, or they could turn up in the next show.
        gems.Clear();
        root.Active = false;
    }
}
