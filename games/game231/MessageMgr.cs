/*
 * Shows the messages around the free games: two notices that wait for their button, and a banner
 * that leaves by itself. All are built once in the constructor and opened again with new numbers
 * each time. The Show methods are coroutines, so nothing appears until their result is run. Both
 * notices end in AwaitClose, which plays the button's sound, tells the caller and waits for the
 * notice to go.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game231;

/// <summary>The notices before and after the free games, and the banner of added ones. Each routine lasts until it has gone.</summary>
public sealed class MessageMgr
{
    /// <summary>
    /// Holds only if auto play is on when the wait begins. Otherwise AwaitClose passes
    /// int.MaxValue, which in practice leaves the closing to the button.
    /// </summary>
    private const int m_iAutoCloseMessageTime = 30;
    private const int m_fFgMoreWaitTime = 30;

    /// <summary>A notice takes so long to come in.</summary>
    private const int EntryFrames = 27;

    private static readonly Clip BannerIn = new Clip()
        .Scale((0, 0.2f), (0.35f, 1, Ease.OutBack))
        .Alpha((0, 0), (0.2f, 1));

    /// <summary>
    /// The banner shrinks from the start but fades only from 0.15 seconds on. Both end at 0.35 with
    /// an alpha of 0, so it needs no switching off afterwards.
    /// </summary>
    private static readonly Clip BannerOut = new Clip()
        .Scale((0, 1), (0.35f, 0.2f, Ease.InBack))
        .Alpha((0.15f, 1), (0.35f, 0));

    private readonly SoundMgr sounds;
    private readonly TimedNotice intro;
    private readonly TimedNotice end;
    private readonly ClipPlayer banner;
    private readonly AbstractSpriteNumber added;

    public MessageMgr(SlotScene kit, SoundMgr sounds)
    {
        this.sounds = sounds;
        intro = new(
            kit,
            new("免費遊戲")
            {
                Button = "開始",
                Unit = "次",
                Light = "#80ff60",
                Decorate = AddSweets,
            }
        );
        end = new(
            kit,
            new("免費遊戲結束")
            {
                Button = "返回",
                Count = "次免費遊戲",
                Sum = Notice.WholeRound,
                Light = "#ff8a30",
                Decorate = AddSweets,
            }
        );
        // The alpha of 0 hides the banner until BannerIn is first played.
        var node = kit.Notices.AddNode("Banner").Add<Sprite>(group => group.Alpha = 0).Node;
        node.AddRays(0, 0, 900, "#80ff60");
        node.AddSprite("plaque", 0, 0, 560, 350, kit.Bundle);
        kit.AddWord(node, "再加免費遊戲", 0, 62, 96, 420);
        added = kit.AddNumber(node, 0, -36, 130);
        banner = node.Add<ClipPlayer>();

        void AddSweets(Node sheet)
        {
            sheet.AddSprite("lollipop", -270, -110, 130, 130, kit.Bundle).Node.Swaying(8, 1.4f);
            sheet.AddSprite("sweet", 270, -110, 130, 130, kit.Bundle).Node.Swaying(8, 1.7f);
        }
    }

    /// <param name="pressed">Called as the notice begins to leave.</param>
    public IEnumerator ShowFreeGameIn(int count, Action pressed)
    {
        intro.Open(count);
        yield return Wait.Frames(EntryFrames);
        yield return AwaitClose(intro, pressed);
    }

    public IEnumerator ShowFreeGameEnd(int count, long win, Action pressed)
    {
        end.Open(count, win);
        // The sound of the win, and the wait for the button, begin only when the notice has come
        // in.
        yield return Wait.Frames(EntryFrames);
        sounds.PlaySound(SoundMgr.g_iWinShowSound);
        yield return AwaitClose(end, pressed);
    }

    public IEnumerator ShowFreeGameCount(int count)
    {
        // Set before the banner comes in, so that it does not show the number of the last time: a
        // count of 3 reads +3.
        added.SetNumber($"+{count}");
        banner.Play(BannerIn);
        // The pause that follows starts when the banner is fully in, so it stands still for all of
        // m_fFgMoreWaitTime.
        yield return Wait.While(() => banner.IsPlaying);
        yield return Wait.Frames(m_fFgMoreWaitTime);
        banner.Play(BannerOut);
        yield return Wait.While(() => banner.IsPlaying);
    }

    private IEnumerator AwaitClose(TimedNotice notice, Action pressed)
    {
        // auto play that begins while the notice stands does not close it
        yield return notice.AwaitButton(GameControlPanel.IsAutoPlay ? m_iAutoCloseMessageTime : int.MaxValue);
        sounds.PlaySound(SoundMgr.g_iBtn);
        // Called before Close, so the caller can change what lies behind while the notice still
        // covers it. The routine itself goes on until the notice has gone, and whatever waits for
        // it starts on a clear screen.
        pressed();
        notice.Close();
        yield return notice.UntilGone();
    }
}
