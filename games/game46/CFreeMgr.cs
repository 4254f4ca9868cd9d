/*
 * Builds the night world with its clock and the sign that tells how many free games are left, and
 * fades them in and out. GameView calls FadeIn with the number of games won, then shows the sign,
 * counts down and hides the sign ahead of each spin, and calls FadeOut after the last. One count
 * feeds two numbers, at the clock and on the sign. The clock's hands turn only while the caller
 * has m_bPlay set.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game46;

/// <summary>What the free games add: the night, the station clock with the games left, and the sign before each spin.</summary>
public sealed class CFreeMgr
{
    private readonly SlotScene kit;
    private readonly Sprite m_FreeLogo;
    private readonly AbstractSpriteNumber[] m_FreeNum;
    private int m_iFreeTimes;

    public CFreeMgr(SlotScene kit)
    {
        this.kit = kit;
        var night = kit.AddWorld("free");
        night.AddMotes("#e0b0ff");
        Scene.AddFigure(kit, night, "thief", "roof", 230);
        var clock = night.Node.AddSprite("clock", 552, 190, 170, 170, kit.Bundle).Node;
        m_Clock = clock.Add<CClock>(it => (it.m_tmShort, it.m_tmLong) = (Hand("hand_short"), Hand("hand_long")));
        var count = clock.AddSprite("field", 0, -104, 150, 62, kit.Bundle).Node;
        count.AddLabel("剩餘", -36, 0, 22, TextStyle.Outlined);

        m_FreeLogo = kit
            .Amounts.AddNode("FreeLogo", Scene.Windows.Left.Middle.X, 0)
            .Add<Sprite>(sign => sign.Alpha = 0);
        m_FreeLogo.Node.AddSprite("plaque", 0, 0, 460, 270, kit.Bundle);
        kit.AddWord(m_FreeLogo.Node, "剩餘免費遊戲", 0, 52, 80, 380);
        m_FreeLogo.Node.AddLabel("獎金加倍", 0, -84, 24, TextStyle.Gold);
        m_FreeNum = [kit.AddNumber(count, 28, 0, 48), kit.AddNumber(m_FreeLogo.Node, 0, -26, 84)];

        Node Hand(string sprite) => clock.AddSprite(sprite, 0, 0, 18, 124, kit.Bundle).Node;
    }

    public CClock m_Clock { get; }

    public void FadeIn(int count, int frames)
    {
        // Count and hands are set before the night appears, so nothing of an earlier run shows.
        ShowCount(count);
        m_Clock.Reset();
        kit.Worlds.Show("free", frames * Time.Delta);
    }

    public void FadeOut(int frames) => kit.Worlds.Show("", frames * Time.Delta);

    /// <summary>
    /// Stops at 0, because GameView calls this once more after the last game, when the count may be
    /// there already.
    /// </summary>
    public void MinusFreeTimes() => ShowCount(Math.Max(0, m_iFreeTimes - 1));

    public void ShowLogo() => CWidgetTween.PlayAlpha(m_FreeLogo, 0, 1, 15);

    public void HideLogo() => CWidgetTween.PlayAlpha(m_FreeLogo, 1, 0, 10);

    /// <summary>The sign shines at half strength for a while, and goes out.</summary>
    public IEnumerator PlayFlash(bool isTurbo)
    {
        // A sign with any alpha at all starts from 1 and a hidden one from 0, so a half-faded sign
        // begins at full strength.
        CWidgetTween.PlayAlpha(m_FreeLogo, m_FreeLogo.Alpha > 0 ? 1 : 0, 0.5f, 14);
        yield return Wait.Frames(isTurbo ? 60 : 100);
        CWidgetTween.PlayAlpha(m_FreeLogo, 0.5f, 0, 8);
    }

    /// <summary>
    /// The count changes only here, which keeps the field and both numbers equal.
    /// </summary>
    private void ShowCount(int count)
    {
        m_iFreeTimes = count;
        foreach (var number in m_FreeNum)
            number.SetNumber(count);
    }
}

/// <summary>Its hands race while a free spin runs.</summary>
public sealed class CClock : Component
{
    public Node m_tmShort { get; set; } = null!;

    public Node m_tmLong { get; set; } = null!;

    public bool m_bPlay { get; set; }

    public void Reset() => (m_tmShort.LocalAngle, m_tmLong.LocalAngle, m_bPlay) = (0, 0, false);

    protected override void OnUpdate()
    {
        if (!m_bPlay)
            return;
        // The steps of 1 and 12 keep the ratio of real clock hands.
        m_tmShort.LocalAngle -= 1;
        m_tmLong.LocalAngle -= 12;
    }
}
