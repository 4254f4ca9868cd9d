/*
 * Plays the ways into and out of the free games as routines that the caller waits for. Both change
 * the scene inside Cover, at the moment when the night is opaque, and let the carpet fly alongside
 * through Run. The waits between the steps are therefore matched to the length of the flights. The
 * fireworks are a loop of their own, which a flag keeps going until StopFirework.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game23;

/// <summary>Night falls, and a flying carpet carries the hero through fireworks into the free games, and home again.</summary>
public sealed class FreeGameTransitionMgr : Component
{
    private const int FadeFrames = 30;
    private const float Outside = 1100;

    private static readonly string[] Colors = ["#ffd060", "#5af0e0", "#ff7ac0", "#9aa8ff"];

    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private Sprite night = null!;
    private Node carpet = null!;
    private Node sign = null!;
    private AbstractSpriteNumber count = null!;
    private Firework sky = null!;
    private bool isBursting;

    public static FreeGameTransitionMgr Create(SlotScene kit, SoundHolder sounds) =>
        kit.Notices.AddNode("FreeGameTransition").Add<FreeGameTransitionMgr>(it => it.Build(kit, sounds));

    /// <param name="setBoard">Puts the board of the free games in place while nobody sees it.</param>
    public IEnumerator playEnter(int games, Action setBoard)
    {
        SoundHolder.StopMusic(fade: true);
        sounds.PlaySound("free_intro");
        yield return Cover("free", () => kit.ShowBoard(false));
        PlayFirework();
        sounds.StartMusic("free");
        count.SetNumber(games);
        // This flight is not waited for. It lasts one second, and the sign's half second and the
        // 90 frames after it must outlast it, since the flight away moves the same carpet.
        Run(FlyCarpet(-Outside, 0));
        yield return Motions.Over(0.5f, size => sign.LocalScale = new(size, size, 1), Ease.OutBack);
        yield return Wait.Frames(90);
        Run(FlyCarpet(0, Outside));
        yield return Motions.Over(0.3f, size => sign.LocalScale = new(1 - size, 1 - size, 1), Ease.InBack);
        // The world is already the right one; this second darkness only hides the change of
        // boards.
        yield return Cover(
            "free",
            () =>
            {
                kit.ShowBoard(true);
                setBoard();
            }
        );
        StopFirework();
    }

    /// <param name="setBoard">Brings the paid board back while nobody sees it.</param>
    public IEnumerator playExit(Action setBoard)
    {
        sounds.PlaySound("free_end");
        // Mirrored, as it now flies from right to left. The two-second flight spans both waits and
        // the cover, so the carpet is out of sight again when its scale is put back.
        carpet.LocalScale = new(-1, 1, 1);
        Run(FlyCarpet(Outside, -Outside));
        yield return Wait.Frames(30);
        yield return Cover("", setBoard);
        sounds.StartMusic("music", fade: true);
        yield return Wait.Frames(30);
        carpet.LocalScale = Vector3.One;
    }

    /// <summary>Also while free games win more of them.</summary>
    public void PlayFirework()
    {
        sounds.PlaySound("fireworks", loop: true);
        // A call while the loop runs starts the sound but no second loop.
        if (!isBursting)
            Run(BurstOn());
    }

    public void StopFirework()
    {
        sounds.StopSound("fireworks");
        // The loop looks at this only after its wait, so it may linger for up to half a second.
        isBursting = false;
    }

    private IEnumerator BurstOn()
    {
        for (isBursting = true; isBursting; )
        {
            var place = new Vector2(Maths.RandomFloat(-560, 560), Maths.RandomFloat(60, 270));
            sky.Burst(place, Color.FromHex(Maths.RandomOf(Colors)), rays: 18);
            yield return Wait.Seconds(Maths.RandomFloat(0.25f, 0.5f));
        }
    }

    /// <summary>Darkness falls for a moment, in which the scene changes.</summary>
    private IEnumerator Cover(string world, Action onCovered)
    {
        // Half a second to darken, and as much to clear again.
        yield return Motions.Over(FadeFrames / 60f, share => night.Alpha = share);
        kit.Worlds.Show(world, 0);
        onCovered();
        yield return Motions.Over(FadeFrames / 60f, share => night.Alpha = 1 - share);
    }

    /// <summary>
    /// The speed is the same for each distance: 1100 units a second on average. A flight slows down
    /// towards the middle and speeds up away from it.
    /// </summary>
    private IEnumerator FlyCarpet(float from, float to) =>
        Motions.Over(
            Math.Abs(to - from) / 1100,
            share =>
            {
                // One full wave per flight: height and tilt end as they began, at -172 and 7, so
                // flights that meet in the middle join without a jump.
                carpet.LocalPosition = new(float.Lerp(from, to, share), -172 + 34 * MathF.Sin(share * MathF.Tau), 0);
                carpet.LocalAngle = 7 * MathF.Cos(share * MathF.Tau);
            },
            from == 0 ? Ease.InQuad
                : to == 0 ? Ease.OutQuad
                : Ease.Linear
        );

    private void Build(SlotScene scene, SoundHolder soundHolder)
    {
        (kit, sounds) = (scene, soundHolder);
        night = Node.AddCover("Night", "#070a36");
        night.Alpha = 0;
        sky = Node.AddNode("Sky").Add<Firework>();
        sign = Node.AddNode("Sign", 0, 148);
        kit.AddWord(sign, "免費遊戲", 0, 66, 130, 700);
        count = kit.AddNumber(sign, -40, -50, 130);
        kit.AddWord(sign, "次", 90, -56, 90, 120);
        // Without size the sign stays unseen until playEnter lets it grow.
        sign.LocalScale = Vector3.Zero;
        var wake = Node.AddNode("Wake");
        carpet = Node.AddNode("Carpet", -Outside, -172);
        Trail.Create(wake, carpet).Width = 110;
        carpet.AddSprite("carpet", atlas: kit.Bundle);
        Character.Create(carpet, kit.Bundle, "rider", 210, 0, -14);
    }
}
