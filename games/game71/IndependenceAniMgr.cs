/*
 * Plays the gold warrior's solo as one timed clip with a character swing and a burst of petals
 * laid over it. Create builds the stage once and leaves it hidden. RunIndependenceAni shows it,
 * starts the clip, times the sword against the clip's Blow mark and hides the stage when the clip
 * has ended. The clip finds its targets by node name, so the names in Solo and in Create have to
 * stay the same.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game71;

/// <summary>The gold warrior's solo: ink gathers before the red sun, he steps out of it, and cuts the picture in two.</summary>
public sealed class IndependenceAniMgr : Component
{
    /// <summary>Seconds: he fades in, his blade falls, he fades out, all is over.</summary>
    private const float HalfFinish = 1.1f;
    /// <summary>
    /// The swing, the stroke and the petals meet at this moment, and RunIndependenceAni counts back
    /// from it. Move it and all three move together.
    /// </summary>
    private const float Blow = 2.6f;
    /// <summary>
    /// The fade-out begins here, so Blow plus the word's 0.55 seconds must come before it: 2.6 +
    /// 0.55 = 3.15 leaves the word at full size for almost a second.
    /// </summary>
    private const float ReadyFinish = 4.1f;
    private const float Finish = 4.8f;
    private const float FadeSeconds = 0.5f;

    /// <summary>
    /// Times are seconds from the start of the clip. The swirl shrinks and fades from 1.1 to 1.6
    /// while the hero fades in over the same half second, so one seems to turn into the other. The
    /// stroke is drawn from 2.6 to 2.72 and the word springs up from 2.9 to 3.15.
    /// </summary>
    private static readonly Clip Solo = new Clip()
        .Lasting(Finish)
        .On("Paper")
        .Alpha((0, 0), (0.4f, 0.96f), (ReadyFinish, 0.96f), (Finish, 0))
        .On("sun")
        .Scale((0, 0), (HalfFinish, 1, Ease.OutCubic), (Finish, 1.1f))
        .Alpha((ReadyFinish, 1), (Finish, 0))
        .On("swirl")
        .Scale((0, 4), (HalfFinish, 1.1f, Ease.InQuad), (HalfFinish + FadeSeconds, 0.2f))
        .Angle((0, 0), (HalfFinish + FadeSeconds, -800, Ease.InQuad))
        .Alpha((0, 0), (0.4f, 1), (HalfFinish, 1), (HalfFinish + FadeSeconds, 0))
        .On("hero")
        .Alpha((HalfFinish, 0), (HalfFinish + FadeSeconds, 1), (ReadyFinish, 1), (ReadyFinish + FadeSeconds, 0))
        .On("stroke")
        .Fill((Blow, 0), (Blow + 0.12f, 1))
        .Alpha((ReadyFinish, 1), (Finish, 0))
        .On("Word")
        .Scale(
            (Blow + 0.3f, 0),
            (Blow + 0.55f, 1, Ease.OutBack),
            (ReadyFinish, 1),
            (ReadyFinish + 0.3f, 0, Ease.InBack)
        );

    private ClipPlayer animator = null!;
    private Character Model = null!;
    private Particles petals = null!;

    public static IndependenceAniMgr Create(SlotScene kit)
    {
        var stage = kit.Notices.AddNode("Solo");
        // Hidden until RunIndependenceAni, which switches the node on before it plays the clip and
        // off again after it.
        stage.Active = false;
        return stage.Add<IndependenceAniMgr>(solo =>
        {
            stage.AddCover("Paper", "#efe8d6");
            stage.AddSprite("sun", 0, 30, 540, 540, kit.Bundle);
            stage.AddSprite("swirl", 0, 20, atlas: kit.Bundle);
            // It has to be a filled sprite, as the clip's Fill track draws it from nothing to its
            // full length.
            var cut = stage.AddSprite("stroke", 0, -10, 1800, 150, kit.Bundle);
            (cut.Kind, cut.Fill, cut.Node.LocalAngle) = (SpriteKind.Filled, FillKind.Horizontal, -18);
            cut.Color = Color.FromHex("#141418");
            solo.Model = Character.Create(stage, kit.Bundle, "hero", 440, 0, -250);
            solo.Model.Add(Acts.Attack("cut", 1.6f, reach: 190));
            // The word gets a node of its own, so that the clip can scale it under the name
            // "Word".
            kit.AddWord(stage.AddNode("Word", -380, -150), "一刀百倍", 0, 0, 120, 440);
            solo.petals = stage
                .AddNode("Petals")
                .Add<Particles>(petals =>
                {
                    (petals.Atlas, petals.SpriteNames, petals.Spread) = (kit.Art, ["blossom"], new(1200, 300));
                    (petals.Life, petals.Speed, petals.Drag, petals.Gravity) = (2, (200, 900), 2.5f, 260);
                    (petals.Size, petals.Spin, petals.AlphaOverLife) = (
                        (0.3f, 0.8f),
                        (-200, 200),
                        new((0.7f, 1), (1, 0))
                    );
                });
            solo.animator = stage.Add<ClipPlayer>();
        });
    }

    public IEnumerator RunIndependenceAni()
    {
        // Half the length of the cut, taken as the moment when the blade lands. For a cut of 1.6
        // seconds the swing starts at 2.6 - 0.8 = 1.8, and its middle falls on the stroke at 2.6.
        var swing = Model.LengthOf("cut") / 2;
        Node.Active = true;
        animator.Play(Solo);
        yield return Wait.Seconds(Blow - swing);
        Model.Play("cut");
        yield return Wait.Seconds(swing);
        // Petals live for 2 seconds, so those thrown at 2.6 are gone by 4.6, before the stage is
        // hidden at 4.8.
        petals.Emit(90);
        yield return Wait.While(() => animator.IsPlaying);
        Node.Active = false;
    }
}
