/*
 * Stages the free game in coroutines that end when play may go on. IntoFreeGame and NextRound both
 * finish with CountDown, which lowers the number on the stone; GameOver leads back to the jungle.
 * The stone keeps its number between these calls, so IntoFreeGame has to set it first.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Game77.SoundMgr;

namespace Game77;

/// <summary>The way into the gold chamber and out of it, and the sun stone that counts the free rounds down.</summary>
public sealed class TransSceneAnimMgr
{
    public const string Chamber = "free";

    private const int MessageFrames = 50;
    private const int BannerFrames = 45;
    private const int GameOverFrames = 60;

    /// <summary>A notice stays so much longer than the game needs it, to be read.</summary>
    private const int ReadFrames = 45;
    private const int FirstRoundFrames = 30;
    private const int NextRoundFrames = 29;
    private const int CountDownFrames = 20;
    private const int CountedFrames = 30;

    /// <summary>
    /// Lasts 50 / 60 = 0.83 seconds, just as long as IntoFreeGame waits for it. The fade starts at
    /// 0.65, so MessageFrames has to stay above 39.
    /// </summary>
    private static readonly Clip Rising = new Clip()
        .Y((0, -420), (0.6f, 0, Ease.OutBack))
        .Scale((0.6f, 1), (MessageFrames / 60f, 1.5f, Ease.InQuad))
        .Alpha((0, 0), (0.2f, 1), (0.65f, 1), (MessageFrames / 60f, 0));

    /// <summary>
    /// Full size lasts from 0.2 to 0.85 seconds. The number changes after 20 frames, about 0.33
    /// seconds, while the stone is at its largest.
    /// </summary>
    private static readonly Clip Swelling = new Clip().Scale(
        (0, 1),
        (0.2f, 1.25f, Ease.OutBack),
        (0.85f, 1.25f),
        (1, 1)
    );

    private readonly SlotScene kit;
    private readonly SoundMgr sounds;
    private readonly TimedNotice intro;
    private readonly TimedNotice outro;
    private readonly ClipPlayer m_spFGMsgAnim;
    private readonly ClipPlayer counter;
    private readonly AbstractSpriteNumber m_spFreeGameNum;

    public TransSceneAnimMgr(SlotScene kit, World chamber, SoundMgr sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        intro = new(kit, new("免費遊戲") { Unit = "次", Light = "#ffc840" });
        outro = new(kit, new("免費遊戲結束") { Light = "#60e090" });
        // Hidden until Rising plays, which also ends transparent, so nothing has to hide it again.
        var message = kit.Notices.AddNode("Message").Add<Sprite>(all => all.Alpha = 0).Node;
        message.AddRays(0, 0, 1100);
        message.AddSprite("golden_man", 0, 0, 380, 380, kit.Bundle);
        m_spFGMsgAnim = message.Add<ClipPlayer>();
        var stone = chamber.Node.AddNode("Counter", -520, 165);
        stone.AddSprite("sun_stone", atlas: kit.Bundle).Node.Turning(40);
        kit.AddWord(stone, "剩餘", 0, -74, 56, 120);
        (m_spFreeGameNum, counter) = (kit.AddNumber(stone, 0, 0, 88), stone.Add<ClipPlayer>());
    }

    /// <summary>Ends when the first free round is due.</summary>
    public IEnumerator IntoFreeGame(int count)
    {
        sounds.PlayMusic(Index_FGBgm);
        sounds.Player.PlaySound(Index_FGInto);
        // The stone shows the full count when the chamber appears; CountDown then takes the first
        // round off.
        m_spFreeGameNum.SetNumber(count);
        m_spFGMsgAnim.Play(Rising);
        yield return Wait.Frames(MessageFrames);
        intro.Open(count);
        yield return Wait.Frames(BannerFrames);
        yield return Dismiss(intro);
        kit.Worlds.Show(Chamber);
        yield return Wait.Frames(FirstRoundFrames);
        yield return CountDown(count);
    }

    public IEnumerator NextRound(int left)
    {
        yield return Wait.Frames(NextRoundFrames);
        yield return CountDown(left);
    }

    /// <summary>
    /// World and music change while the notice is still open, whereas IntoFreeGame changes the
    /// world only once its notice has gone.
    /// </summary>
    public IEnumerator GameOver(long win)
    {
        outro.Open(win);
        sounds.Player.PlaySound(Index_FGGameOver);
        yield return Wait.Frames(GameOverFrames);
        kit.Worlds.Show("");
        sounds.PlayMusic(Index_NGBgm2);
        yield return Dismiss(outro);
    }

    /// <summary>
    /// The reading time adds to what the caller has waited: the intro closes after 45 + 45 = 90
    /// frames, the outro after 60 + 45 = 105.
    /// </summary>
    private static IEnumerator Dismiss(TimedNotice notice)
    {
        yield return Wait.Frames(ReadFrames);
        notice.Close();
        yield return notice.UntilGone();
    }

    private IEnumerator CountDown(int left)
    {
        yield return null;
        counter.Play(Swelling);
        sounds.Player.PlaySound(Index_FGNumber);
        yield return Wait.Frames(CountDownFrames);
        // The round about to start no longer counts: 6 left turns into 5, and the last round shows
        // 0.
        m_spFreeGameNum.SetNumber(left - 1);
        yield return Wait.Frames(CountedFrames);
    }
}
