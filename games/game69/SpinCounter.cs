/*
 * Holds two displays: a full intro that opens the bonus, and a ribbon with the rounds left. Create
 * builds both out of sight, the intro inactive and the ribbon transparent. GameView waits for
 * StartBonus once, then calls PlayRound whenever the multiplier rises.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game69;

/// <summary>Opens the bonus with a bull who runs through the window, and tells how many rounds are left.</summary>
public sealed class SpinCounter : Component
{
    /// <summary>
    /// Shared by the clip and StartBonus: the bull waits outside at 1200 until this moment, so the
    /// callback and roses coincide with his entry.
    /// </summary>
    private const float BullSecond = 1.1f;
    private const float IntroSeconds = 3.6f;

    /// <summary>The poster waits until the bulls have left their lamps.</summary>
    private static readonly Clip Intro = new Clip()
        .Lasting(IntroSeconds)
        .On("Veil")
        .Alpha((0.3f, 0), (BullSecond, 0.7f), (3.2f, 0.7f), (IntroSeconds, 0))
        .On("Poster")
        .Scale((0.75f, 0), (1.2f, 1, Ease.OutBack), (3.2f, 1.08f), (IntroSeconds, 0, Ease.InBack))
        .Angle((1.75f, 0), (1.9f, 5), (2.1f, -4), (2.4f, 0))
        .On("hero")
        .X((0, 1200), (BullSecond, 1200), (1.8f, 40, Ease.OutQuad), (2.7f, -20), (IntroSeconds, -1300, Ease.InBack));

    private ClipPlayer m_Roundx5 = null!;
    private Character bull = null!;
    private Particles roses = null!;
    private Sprite m_Counter = null!;
    private AbstractSpriteNumber left = null!;

    /// <summary>
    /// The node names Veil, Poster and hero are those the Intro clip addresses, so rename them only
    /// together.
    /// </summary>
    public static SpinCounter Create(SlotScene kit, float y) =>
        kit.Root.Add<SpinCounter>(counter =>
        {
            var intro = kit.Notices.AddNode("Roundx5");
            intro.Active = false;
            intro.AddCover("Veil", "#200400");
            var poster = intro.AddNode("Poster", 0, 90);
            poster.AddRays(0, 0, 1000, "#ff8020");
            poster.AddSprite("plaque", 0, 0, 620, 330, kit.Bundle);
            kit.AddWord(poster, "蠻牛狂歡", 0, 44, 150, 500);
            kit.AddWord(poster, "五回合 倍數連升", 0, -66, 76, 480);
            counter.roses = Arena.AddRoses(kit, intro);
            counter.bull = Character.Create(intro, kit.Bundle, "hero", 320, 1200, -290).Add(Acts.Walk("run", 0.35f));
            counter.m_Roundx5 = intro.Add<ClipPlayer>();
            counter.m_Counter = SlotScene.AddRibbon(kit.Front, 0, y, 420);
            counter.m_Counter.Alpha = 0;
            kit.AddWord(counter.m_Counter.Node, "剩餘回合", -40, 2, 50, 220);
            counter.left = kit.AddNumber(counter.m_Counter.Node, 100, 2, 68);
        });

    /// <param name="onBull">The bull comes in.</param>
    public IEnumerator StartBonus(Action onBull)
    {
        // The clip plays on this node's children, so it is switched on first and off only when the
        // clip has ended.
        m_Roundx5.Node.Active = true;
        m_Roundx5.Play(Intro);
        bull.Play("run", loop: true);
        yield return Wait.Seconds(BullSecond);
        onBull();
        roses.Emit(40);
        yield return Wait.While(() => m_Roundx5.IsPlaying);
        m_Roundx5.Node.Active = false;
    }

    /// <summary>The round itself is among those that are left.</summary>
    public void PlayRound(int round)
    {
        // Round 2 shows 5 + 1 - 2 = 4, and round 5 shows 1.
        left.SetNumber(Game69Data.BonusRounds + 1 - round);
        m_Counter.Alpha = 1;
        // Runs on by itself: the method returns at once, and the ribbon fades while the reels
        // spin.
        Tween.Sequence().Wait(1).Then(1, 0, 0.5f, alpha => m_Counter.Alpha = alpha).Bind(this);
    }
}
