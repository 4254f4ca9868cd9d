/*
 * Adds lasso frames, smoke and gunshots to the reels of the base class. In free games startAllReel
 * starts a smoke routine that runs until stopAllReel ends it. As columns land, OnReelDoRebound
 * watches for the one before the first framed reel and starts the lasso. Once the reels stand,
 * wins in free games and the icons that start a bonus are shot at through ShootAt. g_InFreeGame is
 * set from outside by the game's controller when the notices of the free games show.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.PickRows;

namespace Game229;

/// <summary>
/// Reels that stop late inside a lasso when the bonus comes. In the free games smoke drifts over them while they run, and
/// wins are shot at.
/// </summary>
public sealed class ReelGameController : Games.PickRows.ReelGameController
{
    private const int m_iDelayReelStop = 15;
    private const float SmokeSoundSeconds = 2;

    private ReadyBoxMgr frames = null!;
    private Particles m_effectSmoke = null!;
    private Particles m_effectGunShoot = null!;
    private Particles holes = null!;
    private Routine? smoking;

    public bool g_InFreeGame { get; set; }

    /// <summary>
    /// The delay grows with the reel number it is given: 15 for reel 1, 30 for reel 2, 60 for reel
    /// 4.
    /// </summary>
    public override FlowControlTimer m_flowControlTimer { get; } =
        new() { g_iReelsStopTick = [0, 5, 10, 15, 20], NearWinDelay = (reel, _) => reel * m_iDelayReelStop };

    protected override bool FramesIcons => false;

    public override void initViews()
    {
        base.initViews();
        frames = ReadyBoxMgr.Build(Kit, this, pictureCount: 4, ticksPerPicture: 2);
        Mgr.ColumnLanded.Add(OnReelDoRebound);
        m_effectSmoke = AddEffect("smoke", life: 1.1f);
        (m_effectSmoke.Speed, m_effectSmoke.Direction, m_effectSmoke.Size) = ((80, 200), (10, 60), (1.4f, 2.4f));
        m_effectSmoke.AlphaOverLife = new((0, 0), (0.3f, 0.5f), (1, 0));
        holes = AddEffect("hole", life: 1.2f);
        holes.AlphaOverLife = new((0.7f, 1), (1, 0));
        m_effectGunShoot = AddEffect("flash", life: 0.16f);
        m_effectGunShoot.SizeOverLife = new((0, 0.5f), (1, 1.6f));
    }

    public void OnBonusInHide() => TweenAlpha.Begin(Kit.Reels, 0.5f, 0);

    /// <summary>
    /// A duration of 0 brings the reels back at once, whereas OnBonusInHide fades them out over
    /// half a second.
    /// </summary>
    public void ResetBonusHide() => TweenAlpha.Begin(Kit.Reels, 0, 1);

    /// <summary>
    /// The smoke starts with the call itself, since this method only returns the base routine and
    /// is not one.
    /// </summary>
    public override IEnumerator startAllReel()
    {
        if (g_InFreeGame)
            smoking = Run(Smoke());
        return base.startAllReel();
    }

    public override IEnumerator stopAllReel(RoundData round)
    {
        yield return base.stopAllReel(round);
        Sounds.StopSound(EGameSound.ShowFrame);
        // A rate of 0 ends only the supply, and smoke already in the air drifts on until its life
        // is over. The routine loops without end and has to be stopped as well, or its sound would
        // go on.
        m_effectSmoke.Rate = 0;
        smoking?.Stop();
    }

    public override void ClearBoard()
    {
        base.ClearBoard();
        // Holes live for 1.2 seconds, so they could otherwise outlast the win they belong to.
        holes.Clear();
    }

    protected override void OnWinShown()
    {
        if (!g_InFreeGame)
            return;
        Sounds.PlaySound(EGameSound.Bullet);
        Run(ShootAt(Round.g_bArrAnimatingStatus));
    }

    protected override void OnSpecialIconsShown()
    {
        // Special icons are shot at in any mode, but only when they start a bonus.
        if (Round.StartsBonus)
            Run(ShootAt(Round.g_bArrSpecialIcon_AnimatingStatus));
    }

    private void OnReelDoRebound(int reel)
    {
        // The frame must be up before its reel stops, so the landing of the reel before it is the
        // cue: with index 3, column 2 starts it. The sound runs until stopAllReel stops it.
        if (Round.g_iStartShowFrameReelIndex != reel + 1)
            return;
        frames.Rewind();
        Sounds.PlaySound(EGameSound.ShowFrame);
    }

    private IEnumerator Smoke()
    {
        m_effectSmoke.Rate = 16;
        while (true)
        {
            Sounds.PlaySound(EGameSound.Smoke);
            yield return Wait.Seconds(SmokeSoundSeconds);
        }
    }

    /// <summary>A shot at each cell, one after the other.</summary>
    private IEnumerator ShootAt(bool[] cells)
    {
        // The flags are matched to the places by order, so they must run column by column like
        // CellsByColumns.
        foreach (var (place, _) in Board.Shape.CellsByColumns.Zip(cells).Where(cell => cell.Second))
        {
            // Each shot misses the middle by up to 40 either way, and flash and hole share the
            // same point.
            Vector2 hit = new(place.X + Maths.RandomFloat(-40, 40), place.Y + Maths.RandomFloat(-40, 40));
            foreach (var effect in new[] { m_effectGunShoot, holes })
            {
                effect.Emit(1);
                // The particle just emitted is taken to be the last of Live, and is moved from its
                // random place to the hit.
                effect.Live[^1].Position = hit;
            }
            // With five frames between shots, the third comes ten frames after the first.
            yield return Wait.Frames(5);
        }
    }

    /// <summary>
    /// Particles start anywhere on the board, at any angle and without speed. That suits the smoke
    /// once initViews gives it speed, while ShootAt sets the positions of flashes and holes itself.
    /// </summary>
    private Particles AddEffect(string sprite, float life) =>
        Kit
            .Front.AddNode(sprite)
            .Add<Particles>(effect =>
            {
                (effect.Atlas, effect.SpriteNames, effect.Life, effect.Speed) = (Kit.Art, [sprite], life, 0);
                (effect.Rotation, effect.Spread) = ((0, 360), Board.Shape.Size);
            });
}
