/*
 * Stages the game on top of CascadeView, whose hooks it overrides. Dress builds the pieces once
 * and the other methods drive them. A win runs from SetLine, which starts the bolts and lights the
 * left markers, to LineFinish, which the lines manager calls back to light the right ones and
 * raise the finish flag. EnterBonus and LeaveBonus are timelines on a TickClock; the first starts
 * the Thunder routine and the second stops it, so the two belong together.
 */
using System.Collections;
using System.Numerics;
using Cascades;
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game17;

/// <summary>Lightning draws the lines and blows the cells apart; the storm clouds whirl together and take the ship into the storm.</summary>
public sealed class GameView : CascadeView
{
    private const int GlowFrames = 8;
    private const int FlightFrames = 30;
    private const int WhirlFrames = 60;
    private const int StormFadeFrames = 100;

    private Airship ship = null!;
    private LineMarkers markers = null!;
    private UILinesMgr m_LinesMgr = null!;
    /// <summary>
    /// Kept from SetLine because the callback LineFinish gets no lines of its own.
    /// </summary>
    private int[] m_LineList = [];
    private Swirl m_BounsAni = null!;
    private Node m_IntoEffect = null!;
    private Node m_RoundEffect = null!;
    private Particles m_GameOverEffect = null!;
    private FadingNotice m_MsgInto = null!;
    private FadingNotice m_MsgGameOver = null!;
    private Particles blasts = null!;
    private Particles cogs = null!;
    private Routine? thunder;

    protected override string BonusComboSign => "combo_bonus";

    /// <summary>
    /// The markers must come before the lines, since Build reads the paths from them.
    /// </summary>
    protected override void Dress()
    {
        ship = new(Kit, Bonus, m_Slot.ReelFrames);
        markers = new(Kit, NormalGameData.LineMapData);
        m_LinesMgr = BoltLines.Build(Kit, markers);
        m_LinesMgr.LinesFinish.Add(LineFinish);
        // Three cyclones lie one on another, and the smaller the picture, the shorter the time
        // given to Turning.
        m_IntoEffect = new Node("Whirlwind", Kit.Front) { Active = false }.SpringingUp();
        foreach (var (size, seconds) in ((int, float)[])[(720, 1.1f), (520, 0.7f), (320, 0.45f)])
            m_IntoEffect.AddSprite("cyclone", 0, 0, size, size, Kit.Bundle).Node.Turning(seconds);
        m_BounsAni = new(Kit, NormalGameData.BonusIndex);
        m_RoundEffect = new Node("RoundEffect", Kit.Front) { Active = false }.SpringingUp();
        m_RoundEffect.AddRays(0, 0, 700, "#8ad0ff");
        m_BonusRound = BonusRoundMgr.Create(Kit, Sounds, FillKind.Radial360);
        m_MsgInto = new(Kit, Opening with { Light = "#7aa8ff" });
        m_MsgGameOver = new(Kit, new("滿載而歸"));
        m_GameOverEffect = Kit.Notices.AddCoins(0, 500);
        // behind the plaque
        (m_GameOverEffect.Depth, m_GameOverEffect.Spread, m_GameOverEffect.Direction) = (-1, new(1300, 20), 270);
        (m_GameOverEffect.Speed, m_GameOverEffect.Gravity, m_GameOverEffect.Life) = ((100, 300), 500, 2);

        // With no speed, gravity or spin a blast stays on its cell and only swells: from 0.4 to
        // 1.1 within the first 30 % of its 0.36 seconds, about 0.11, then on to 1.3.
        blasts = Kit.AddBurst(Kit.Front, "blast");
        (blasts.Speed, blasts.Gravity, blasts.Spin, blasts.Life, blasts.Size) = (0, 0, 0, 0.36f, 1);
        blasts.SizeOverLife = new((0, 0.4f), (0.3f, 1.1f, Ease.OutQuad), (1, 1.3f));
        cogs = Kit.AddBurst(Kit.Front, "cog", "nut", "spark");
    }

    protected override void SetLine(int[] lines)
    {
        m_LineList = lines;
        m_LinesMgr.SetLine(lines, Speed.g_iLine_PlaySpeedTick);
        LightMarkers(left: true);
    }

    protected override void ResetLine()
    {
        m_LinesMgr.ResetLines();
        markers.Reset();
    }

    protected override void Explode(Vector3 place, bool inBonus)
    {
        blasts.EmitAt(place, 1);
        cogs.EmitAt(place, 6);
    }

    protected override void OnTeaserBegins() => Sounds.PlaySound("scatter_3");

    protected override void OnReelsFramed() => Sounds.PlaySound("coil");

    protected override void OnWinAnimation() => Sounds.PlaySound("charge");

    protected internal override void HandOver() => Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0.033f);

    protected override IEnumerator EnterBonus(bool[] bonusCells)
    {
        m_Slot.LeaveFrames(staysDark: true);
        m_BounsAni.Light(bonusCells);
        yield return Wait.Frames(GlowFrames);
        // Not awaited: the intro goes on after FlightFrames, while Whirl rests and dims the cells
        // whenever its turn is done.
        Run(Whirl());
        yield return Wait.Frames(FlightFrames);

        // The marks below are read off this one clock, so they are points in time since its start,
        // not pauses to be added up. Their values must therefore rise in the order of the calls.
        var clock = new TickClock();
        yield return clock.Until(1);
        SoundHolder.StopMusic();
        Sounds.PlaySound("bonus_intro");
        m_IntoEffect.Active = true;
        yield return clock.Until(Speed.g_iBonusGame_Show_StartMsgInto);
        m_MsgInto.FadeIn(1);
        ship.IsFired = true;
        yield return clock.Until(Speed.g_iBonusGame_Show_MsgIntoShowTimeMin);
        ChangeWorld(Bonus, StormFadeFrames);
        yield return clock.Until(Speed.g_iBonusGame_Show_MsgIntoFadeOut);
        m_MsgInto.FadeOut(Speed.g_fBonusGame_Show_MsgIntoFadeOutDuartion);
        yield return clock.Until(Speed.g_iBonusGame_Show_StartRoundEffect);
        SetIconsBonus();
        // The notice is closed only now because FadeOut merely starts a tween and returns.
        m_MsgInto.Close();
        m_IntoEffect.Active = false;
        Sounds.StartMusic(Bonus);
        // Kept so that LeaveBonus can stop it; the loop has no end of its own.
        thunder = Run(Thunder());
        AnnounceRound(1);
        yield return clock.Until(Speed.g_iBonusGame_Show_MsgIntoShowTimeMax);
    }

    protected override void AnnounceRound(int round)
    {
        m_RoundEffect.Active = true;
        base.AnnounceRound(round);
    }

    /// <summary>
    /// The rays lit by AnnounceRound stay on for a while after the roll begins; the speed table
    /// counts in frames, so Time.Delta turns them into seconds.
    /// </summary>
    protected override void OnRoundRolls() =>
        Later(Speed.g_iBonusGame_Roll_EndRoundEffect * Time.Delta, () => m_RoundEffect.Active = false);

    protected override IEnumerator LeaveBonus(long win, TickClock clock, IEnumerator iconsBack)
    {
        Run(iconsBack);
        m_MsgGameOver.FadeIn(0.5f, win);
        m_GameOverEffect.Rate = 40;
        yield return clock.Until(Speed.g_iBonusGame_Over_MsgGameOverShowMin_1);
        // The table gives the alpha gained per frame, and its inverse is the number of frames:
        // 0.02 would make 50.
        ChangeWorld("", 1 / Speed.g_fBonusGame_Over_BGAlphaAddSpeed);
        yield return clock.Until(Speed.g_iBonusGame_Over_MsgGameOverFadeOut);
        m_MsgGameOver.FadeOut(Speed.g_fBonusGame_Over_MsgGameOverFadeOutDuartion);
        ship.IsFired = false;
        m_GameOverEffect.Rate = 0;
        yield return clock.Until(Speed.g_iBonusGame_Over_MsgGameOverShowMax_2);
        m_MsgGameOver.Close();
        thunder?.Stop();
    }

    /// <summary>The clouds leave their cells, whose frames stay until they have melted into one.</summary>
    private IEnumerator Whirl()
    {
        yield return m_BounsAni.Turn(FlightFrames, WhirlFrames);
        m_Slot.Rest();
        m_Slot.Symbols.Dim(true);
    }

    /// <summary>The new scenery also hides the icons that stood before the old one.</summary>
    private void ChangeWorld(string name, float frames)
    {
        Kit.Worlds.Show(name, frames * Time.Delta);
        // It gets the same duration as the scenery, so the icons reach alpha 0 as that change
        // ends.
        Tween.Value(1, 0, frames * Time.Delta, m_Slot.SetAlpha).Bind(this);
    }

    private void LineFinish()
    {
        LightMarkers(left: false);
        m_bIsLineAniFinish = true;
    }

    private void LightMarkers(bool left)
    {
        if (markers.Light(m_LineList, left))
            Sounds.PlaySound("number");
    }

    /// <summary>The first clap is sure; after it every second chance is taken.</summary>
    private IEnumerator Thunder()
    {
        yield return Wait.Frames(Maths.RandomInt(1, 30));
        // Misses add up: each chance, taken or not, is followed by a pause of at least 120 frames,
        // so two misses in a row leave at least 360 frames between claps.
        for (var strikes = true; ; strikes = Maths.RandomInt(0, 2) == 0)
        {
            if (strikes)
            {
                Sounds.PlaySound("thunder");
                ship.Lighten();
            }
            yield return Wait.Frames(Maths.RandomInt(120, 150));
        }
    }
}
