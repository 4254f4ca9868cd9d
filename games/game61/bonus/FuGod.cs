/*
 * Moves the god over the map and plays what he meets there. For each round the bonus game calls
 * Step for every hop, ShowWin on the last cell and ResetWin before the score; Reset starts a new
 * walk. Find shows the prize and lets him cheer, or hands over to Explode, which costs a heart.
 * The count of bombs is kept from round to round and decides which heart, which words and which
 * ending are due.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>The god of blessing on the map: he rides a cloud, holds up what he finds, has his say, and has three hearts.</summary>
public sealed class FuGod
{
    private const int StepFrames = 7;
    private const int TalkFrames = 30;

    /// <summary>
    /// The index also picks the recorded voice, so text and melody belong together by their order.
    /// </summary>
    private static readonly string[] HappyTalk = ["發財啦！", "好東西，收下了！", "福氣滿滿！"];

    /// <summary>At the first, second and third bomb.</summary>
    private static readonly string[] BombTalk = ["哎喲，好燙！", "再炸就沒命啦！", "我先走一步……"];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Gods gods;
    private readonly Node walker;
    private readonly Character m_FuGodAni;
    private readonly Sprite m_ItemWin;
    private readonly Sprite[] m_Hearts;
    private readonly SpeechBubble m_Msg;
    /// <summary>
    /// Bombs met since Reset. It may grow past the number of hearts.
    /// </summary>
    private int bombs;

    public FuGod(SlotScene kit, SoundHolder sounds, Gods gods, Node parent)
    {
        (this.kit, this.sounds, this.gods) = (kit, sounds, gods);
        var lives = parent.AddSprite("field", -470, 232, 240, 80, kit.Bundle).Node;
        // Placed from right to left, at 70, 0 and -70, so the first bomb takes the heart on the
        // right.
        m_Hearts =
        [
            .. Enumerable
                .Range(0, CBonusData.Lives)
                .Select(i => lives.AddSprite("heart", 70 - 70 * i, 0, 64, 64, kit.Bundle)),
        ];
        walker = parent.AddNode("FuGod");
        m_FuGodAni = gods.Add(walker, Gods.Blessing, 0, 0, 112);
        m_FuGodAni.Add(Acts.Cheer("happy"), Acts.Hurt("fire", 0.9f), Acts.Fall("gg"));
        m_ItemWin = walker.AddNode("ItemWin", 0, 138).Add<Sprite>();
        m_Msg = new(kit, walker, 0, 66);
    }

    public void Reset()
    {
        (bombs, m_ItemWin.Alpha, m_FuGodAni.Mirrored) = (0, 0, false);
        walker.LocalPosition = new(MapMgr.m_TragetPos[0], 0);
        // The last bomb of an earlier walk has taken the rest clip away, so it has to be set again
        // here.
        m_FuGodAni.RestClip = Acts.IdleName;
        m_FuGodAni.Play(Acts.IdleName, loop: true);
        m_Msg.Hide();
        foreach (var heart in m_Hearts)
            heart.Alpha = 1;
    }

    /// <summary>One hop to the next cell.</summary>
    public IEnumerator Step(int from, int to)
    {
        // He turns at these four cells and keeps his direction on all others: 1 and 5 set him
        // unmirrored, 17 and 36 mirrored.
        if (to is 1 or 5 or 17 or 36)
            m_FuGodAni.Mirrored = to > 5;
        // Counting from 1 makes the last share exactly 1, so he ends on the cell itself. The sine
        // lifts him by up to 22 on the way and is back at zero there.
        for (var frame = 1; frame <= StepFrames; frame++)
        {
            var share = (float)frame / StepFrames;
            var place = Vector2.Lerp(MapMgr.m_TragetPos[from], MapMgr.m_TragetPos[to], share);
            walker.LocalPosition = new(place.X, place.Y + 22 * MathF.Sin(share * MathF.PI), 0);
            yield return null;
        }
    }

    /// <summary>Holds up what lay on his cell. The routine lasts as long as a bomb's fuse burns.</summary>
    public Routine ShowWin(SBonusGameData round, int bet) => m_FuGodAni.Run(Find(round, bet));

    /// <summary>The prize stays for 30 frames more, and fades in 10.</summary>
    public void ResetWin() =>
        m_FuGodAni.Later(30 * Time.Delta, () => CWidgetTween.PlayAlpha(m_ItemWin, m_ItemWin.Alpha, 0, 10));

    private IEnumerator Find(SBonusGameData round, int bet)
    {
        var value = CBonusData.m_GridMap[round.IPosIndex];
        // Nothing lies on this cell. The routine ends at once, and the bonus game waits just its
        // own 15 frames.
        if (value <= 0)
            yield break;
        // Takes the last prize off first, or the new one would lie over it.
        MapMgr.Clear(m_ItemWin.Node);
        m_ItemWin.Node.AddRays(0, 0, 170);
        MapMgr.AddPrize(kit, m_ItemWin.Node, value, bet);
        m_ItemWin.Alpha = 1;
        CWidgetTween.PlayScale(m_ItemWin, 0.5f, 1.5f, 6);
        if (round.IsBomb)
        {
            // Waited for, so that the routine of ShowWin lasts until the bang. A good prize has no
            // such wait.
            yield return Explode();
            yield break;
        }
        sounds.PlaySound(round.IsMult ? "multiplier" : "collect");
        React("happy", HappyTalk, "find", Maths.RandomInt(0, HappyTalk.Length));
    }

    private IEnumerator Explode()
    {
        // a server may send more bombs than there are hearts
        var bomb = Math.Min(bombs++, CBonusData.Lives - 1);
        var isLast = bomb == CBonusData.Lives - 1;
        sounds.PlaySound("fuse");
        yield return Wait.Frames(isLast ? 26 : 17);
        sounds.PlaySound("bomb");
        m_ItemWin.Alpha = 0;
        var blast = walker.AddSprite("blast", 0, 70, 150, 150, kit.Bundle);
        CWidgetTween.PlayScale(blast, 0.8f, isLast ? 3.4f : 2, 14);
        CWidgetTween.PlayAlpha(blast, 1, 0, 14, node => node.Destroy());
        // Fades from the present alpha, so a heart that is already gone doesn't light up again.
        CWidgetTween.PlayAlpha(m_Hearts[bomb], m_Hearts[bomb].Alpha, 0, 15);
        // Set before React plays the clip: after the first bombs he returns to idling, after the
        // last he has no rest clip to return to.
        m_FuGodAni.RestClip = isLast ? null : Acts.IdleName;
        React(isLast ? "gg" : "fire", BombTalk, "bomb", bomb);
    }

    /// <summary>His bubble opens behind his back, unless the edge of the window is there.</summary>
    private void React(string clip, string[] talk, string voice, int line)
    {
        m_FuGodAni.Play(clip);
        gods.Say(Gods.Blessing, voice, line);
        var x = walker.LocalPosition.X;
        // Beyond 320 the bubble opens towards the middle: at x = 400 on his left, at -400 on his
        // right. Nearer the middle the way he faces decides.
        var isLeft = Math.Abs(x) > 320 ? x > 0 : !m_FuGodAni.Mirrored;
        m_Msg.Node.LocalPosition = m_Msg.Node.LocalPosition with { X = isLeft ? -96 : 96 };
        m_Msg.Open(talk[line], isLeft);
        m_FuGodAni.Later(TalkFrames * Time.Delta, () => m_Msg.Close(TalkFrames));
    }
}
