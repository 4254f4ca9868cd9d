/*
 * Puts the umpire's verdict over the field. Strike and Out both raise him before a darkened field,
 * pop in their titles, switch the scoreboard's lamps along the way and end with Hide, so the next
 * call starts from an empty page. They share one umpire, one shade and the same titles, so a
 * caller has to wait for one call to finish before it starts another.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game59;

/// <summary>The umpire rises before the field and calls a strike or an out.</summary>
public sealed class CallPage
{
    private const int Size = 320;
    private const float RiseSeconds = 0.2f;

    /// <summary>
    /// Indexed by outs - 1, so a call of Out needs outs from 1 to 3.
    /// </summary>
    private static readonly string[] OutWords = ["一出局", "兩出局", "三出局"];

    private readonly SoundHolder sounds;
    private readonly Scoreboard board;
    private readonly Sprite shade;
    private readonly Sprite umpire;
    private readonly TextAni m_strikeTxt;
    private readonly TextAni m_numTxt;
    private readonly AbstractSpriteNumber m_strikeNumPicMgr;
    private readonly TextAni m_outTxt;
    private readonly TextAni m_changeTxt;
    private readonly Lamp[] m_outLightAni;

    public CallPage(SlotScene kit, SoundHolder sounds, Node layer, Scoreboard board)
    {
        (this.sounds, this.board) = (sounds, board);
        var page = layer.AddNode("Call");
        // Sent behind what its layer already holds, so that the shade darkens the field but not
        // the scoreboard.
        page.SiblingIndex = 0;
        shade = page.AddCover("Shade", "#040a24");
        umpire = page.AddEdge("Ground", bottom: SlotPanelScene.Height)
            .AddSprite("umpire_strike", -380, 0, Size, Size, kit.Bundle);
        m_strikeTxt = new(kit, page, -20, 70, 150, "好球");
        m_numTxt = new(kit, page, 170, 70, 150);
        m_strikeNumPicMgr = kit.AddNumber(m_numTxt.Node, 0, 0, 150, figures: "gold");
        m_outTxt = new(kit, page, 0, 70, 150, OutWords);
        m_changeTxt = new(kit, page, 0, 70, 150, "攻守交換");
        m_outLightAni =
        [
            .. Enumerable
                .Range(0, Baseball.OutsOfInning)
                .Select(i => new Lamp(kit, m_outTxt.Node, "lamp_out", (i - 1) * 84, -116, 70)),
        ];
        Hide();
    }

    public void Hide()
    {
        (shade.Alpha, umpire.Node.Active) = (0, false);
        foreach (var text in (TextAni[])[m_strikeTxt, m_numTxt, m_outTxt, m_changeTxt])
            text.Reset();
    }

    public IEnumerator Strike(int strikes)
    {
        sounds.PlaySound("strike");
        m_strikeNumPicMgr.SetNumber(strikes);
        yield return Rise("umpire_strike");
        yield return m_strikeTxt.FadeInPlay("好球");
        // This title has no words of its own; the empty text just brings up its node, and the
        // number that hangs on it.
        yield return m_numTxt.FadeInPlay("");
        board.SetStrikeLight(strikes);
        yield return Wait.Frames(44);
        Hide();
    }

    /// <param name="isChange">The inning is over, and another one follows.</param>
    public IEnumerator Out(int outs, bool isChange)
    {
        // Lamps of earlier outs keep their light. At the second out lamp 0 stays as it is while 1
        // and 2 go dark, so lamp 1 can flash up anew below.
        for (var i = 0; i < m_outLightAni.Length; i++)
            if (i >= outs - 1)
                m_outLightAni[i].Reset();
        sounds.PlaySound("out");
        yield return Rise("umpire_out");
        yield return m_outTxt.FadeInPlay(OutWords[outs - 1]);
        m_outLightAni[outs - 1].Play();
        sounds.PlaySound("out_lamp");
        yield return Wait.Frames(10);
        board.SetOutLight(outs);
        board.ClearStrikes();
        yield return Wait.Frames(14);
        if (isChange)
        {
            sounds.PlaySound("change");
            // The lamps hang on this title and fade with it, which frees the place where the next
            // title appears.
            yield return m_outTxt.FadeOutPlay();
            yield return m_changeTxt.FadeInPlay("攻守交換");
        }
        yield return Wait.Frames(isChange ? 60 : 45);
        Hide();
    }

    private IEnumerator Rise(string call)
    {
        (umpire.SpriteName, umpire.Node.Active) = (call, true);
        // He climbs from 320 * -0.58 = -185.6 to 320 * 0.42 = 134.4. OutBack carries him, and the
        // shade with him, a little too far before both settle.
        return Motions.Over(
            RiseSeconds,
            t =>
            {
                shade.Alpha = 0.55f * t;
                umpire.Node.LocalPosition = new(umpire.Node.LocalPosition.X, Size * (t - 0.58f), 0);
            },
            Ease.OutBack
        );
    }
}
