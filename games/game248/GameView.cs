/*
 * Adds the sounds, the bursts and the free-spin show of the prairie to the view of the multiplying
 * wilds. Dress builds everything once, and the other overrides answer single steps of a round.
 * StartBonusShow starts Stampede, which moves the logo and shakes the scene frame by frame. The
 * two ends of that show meet in m_bMoveFreeGameLogo: Stampede sets it and loops while it is true,
 * EndBonusShow clears it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using MultiplyingWilds;

namespace Game248;

/// <summary>Bear and bison have voices, and the herd brings the logo of the free spins in while the ground shakes.</summary>
public sealed class GameView : SpinView
{
    private const int BearIndex = 7;
    private const int BisonIndex = 8;
    private const float m_fLogoMoveSpeed = -20;
    private const float m_fShakeAmount = 7;

    /// <summary>Where the logo is when the last of the herd runs in: the reels are free again when they start.</summary>
    private const int LastBisonAt = 600;

    /// <summary>
    /// From here the logo needs 65 steps of 20 to reach the middle, and it is put back here after
    /// each show.
    /// </summary>
    private static readonly Vector3 m_freeGamePosition = new(1300, 0, 0);

    protected override Notice Total => new("草原豐收");

    private Prairie prairie = null!;
    private Node m_FreeGameLogo = null!;
    private AbstractSpriteNumber award = null!;
    private Particles tracks = null!;
    private Particles feathers = null!;
    private bool m_bMoveFreeGameLogo;

    protected override float RowHeight => 162;

    protected override float PlaneY => -265;

    protected override void Dress()
    {
        prairie = new(Kit, Free, Board.ReelFrames);
        Counter = NewFreeSpinMgr.Create<DrumCounter>(Kit);
        Score.Shower.Adjust = burst => burst; // the coins of wins below 5,000 keep their longer life
        tracks = Kit.AddBurst(Kit.Front, "paw");
        feathers = Kit.AddBurst(Kit.Front, "feather");
        (feathers.Gravity, feathers.Drag, feathers.Life, feathers.Spin) = (160, 2.4f, (1.4f, 2.2f), (-90, 90));

        m_FreeGameLogo = Kit.Notices.AddNode("FreeGameLogo", m_freeGamePosition.X);
        Character.Create(m_FreeGameLogo, Kit.Bundle, "hero", 250, 0, 60).Speed = 3;
        m_FreeGameLogo.AddSprite("plaque", 0, -40, 560, 300, Kit.Bundle);
        Kit.AddWord(m_FreeGameLogo, "免費遊戲", 0, 10, 110, 440);
        award = Kit.AddNumber(m_FreeGameLogo, -40, -90, 104);
        Kit.AddWord(m_FreeGameLogo, "次", 70, -96, 80, 100);
    }

    protected override void OnReelsStart() => Sounds.PlaySound("spin");

    protected override void OnWin(RoundData board)
    {
        if (board.WinsWith(BearIndex))
            Sounds.PlaySound("bear");
        if (board.WinsWith(BisonIndex))
            Sounds.PlaySound("bison");
        Burst(tracks, 4, board.m_bIsShowIcon, icon => icon is BearIndex or BisonIndex);
        // What follows belongs to the dreamcatcher alone: with a base of 0 the step ends here.
        if (board.m_iJPBase == 0)
            return;
        Sounds.PlaySound("dreamcatcher");
        prairie.SpinDreamcatcher();
        Burst(feathers, 8, board.m_bIsJp, _ => true);
    }

    /// <summary>
    /// Empty, so whatever the base does when the count begins is left out in this game.
    /// </summary>
    protected override void OnCountBegins() { }

    protected override string LineSoundOf(int lineCount) => "line";

    protected override void OnBonusFound() => Sounds.PlaySound("horn");

    protected override IEnumerator StartBonusShow(RoundData board)
    {
        Board.Highlight(board.m_bIsBonus);
        Sounds.PlaySound("stampede");
        // A show that begins during the free spins leaves their music playing.
        if (!InBonus)
            SoundHolder.StopMusic();
        Sounds.PlaySound("free_intro");
        Sounds.PlaySound("logo");
        award.SetNumber($"{board.m_iBonusCount}");
        // Started but not waited for: this coroutine ends at once, and the stampede goes on until
        // EndBonusShow. The number is already on the logo by then.
        Run(Stampede());
        yield break;
    }

    protected override void EndBonusShow()
    {
        // Stampede finds the flag cleared on its next frame, leaves its loop and puts the scene
        // and the logo back in their places.
        m_bMoveFreeGameLogo = false;
        base.EndBonusShow();
    }

    private IEnumerator Stampede()
    {
        for (m_bMoveFreeGameLogo = true; m_bMoveFreeGameLogo; )
        {
            m_FreeGameLogo.LocalPosition = new(Math.Max(0, m_FreeGameLogo.LocalPosition.X + m_fLogoMoveSpeed), 0, 0);
            // The herd runs in for the first 34 frames: the logo is then at 1300 - 34 * 20 = 620,
            // and the next step brings it to 600, which no longer counts.
            prairie.IsStampeding = m_FreeGameLogo.LocalPosition.X > LastBisonAt;
            var (sin, cos) = MathF.SinCos(Maths.RandomFloat(0, MathF.Tau));
            // The root spreads the shaking evenly over a disc of radius 7; without it the places
            // would crowd round the middle. A draw of 0.25 gives 3.5 and not 1.75. Each place is
            // set afresh from zero, so the scene does not wander off.
            Kit.Root.LocalPosition = new Vector3(cos, sin, 0) * MathF.Sqrt(Maths.RandomFloat()) * m_fShakeAmount;
            yield return null;
        }
        (Kit.Root.LocalPosition, m_FreeGameLogo.LocalPosition) = (default, m_freeGamePosition);
    }
}
