/*
 * Shows a gold frame over a column, with a pillar inside that is switched on when a wild lands.
 * All parts hang on whole, whose alpha also tells whether the frame is shown. One clip player
 * opens and closes whole, a second one moves the pillar and its glow, and tweens do the sliding
 * and tinting. Open starts a frame afresh; Place and SlideTo move it without touching its pillar.
 * RecoveryColor ends what ShowWin began.
 */
using Engine;
using Games.Kit;

namespace Game77;

/// <summary>Two serpents of gold round a column. A wild that lands between them grows into a pillar of the sun.</summary>
public sealed class GoldFrame
{
    /// <summary>Frames until the pillar stands.</summary>
    public const int TurnWildFrames = 28;

    /// <summary>
    /// Closing takes its end time from this, and GameView waits as many frames, so clip and wait
    /// stay in step.
    /// </summary>
    public const int CloseFrames = 14;

    private const int FadeFrames = 20;
    private const float SlideSeconds = 0.3f;
    private const float ColorSeconds = 0.5f;

    private static readonly Clip Opening = new Clip()
        .ScaleY((0, 0.1f), (0.25f, 1, Ease.OutBack))
        .Alpha((0, 0), (0.1f, 1));
    private static readonly Clip Closing = new Clip()
        .ScaleY((0, 1), (CloseFrames / 60f, 0.1f, Ease.InQuad))
        .Alpha((0.1f, 1), (CloseFrames / 60f, 0));
    /// <summary>
    /// The tracks before On move the pillar, those after it the glow, which fades out just as
    /// TurnWildFrames are over.
    /// </summary>
    private static readonly Clip Growing = new Clip()
        .ScaleY((0, 0.25f), (0.3f, 1, Ease.OutBack))
        .Alpha((0, 0), (0.1f, 1))
        .On("glow")
        .Alpha((0, 1), (TurnWildFrames / 60f, 0, Ease.InQuad));
    /// <summary>
    /// Loops until RecoveryColor stops it.
    /// </summary>
    private static readonly Clip Winning = new Clip().Looping().On("glow").Alpha((0, 0.1f), (0.3f, 0.8f), (1, 0.1f));

    private readonly Sprite whole;
    private readonly Sprite serpents;
    private readonly Sprite pillar;
    private readonly Sprite glow;
    private readonly ClipPlayer player;
    private readonly ClipPlayer pillarPlayer;
    private Tween? slide;
    private Tween? tint;

    /// <summary>Hidden until it opens.</summary>
    public GoldFrame(SlotScene kit, int rows)
    {
        Rows = rows;
        whole = kit.Symbols.AddNode(nameof(GoldFrame)).Add<Sprite>(all => all.Alpha = 0);
        pillar = whole.Node.AddSprite($"big_wild_{rows}", atlas: kit.Bundle);
        glow = pillar.Node.AddLight("glow", 0, 0, 0, "#ffd86000");
        // The height follows the rows: 510 for three, 680 for four.
        glow.SetSize(260, rows * 170);
        serpents = whole.Node.AddSprite($"gold_frame_{rows}", atlas: kit.Bundle);
        (player, pillarPlayer, pillar.Node.Active) = (
            whole.Node.Add<ClipPlayer>(),
            pillar.Node.Add<ClipPlayer>(),
            false
        );
    }

    public int Rows { get; }

    public bool IsShown
    {
        get => whole.Alpha > 0;
        set
        {
            // A clip still playing would overwrite the values set next. The scale is reset as
            // well, because Closing leaves the frame at a tenth of its height.
            player.Stop();
            (whole.Alpha, whole.Node.LocalScale) = (value ? 1 : 0, System.Numerics.Vector3.One);
        }
    }

    public void Place(int column)
    {
        // A slide still under way would pull the frame off its new place.
        slide?.Kill();
        MoveTo(SlotMgr.XOf(column));
    }

    public void SlideTo(int column)
    {
        slide?.Kill();
        // Starts from where the frame is now, so a slide that was cut short goes on without a
        // jump.
        slide = Tween
            .Value(whole.Node.LocalPosition.X, SlotMgr.XOf(column), SlideSeconds, MoveTo)
            .Ease(Ease.InOutQuad)
            .Bind(whole);
    }

    public void Open(int column)
    {
        Place(column);
        // Undoes what an earlier use left behind: the depth of -1 from FadeOut, and the pillar.
        SetDepth(0);
        DropPillar();
        player.Play(Opening);
    }

    public void Close() => player.Play(Closing);

    /// <summary>Behind the rocks, and with its pillar if it has one.</summary>
    public void FadeOut()
    {
        SetDepth(-1);
        TweenAlpha.Begin(whole.Node, FadeFrames / 60f, 0);
    }

    public void TurnWild()
    {
        pillar.Node.Active = true;
        pillarPlayer.Play(Growing);
    }

    public void DropPillar() => pillar.Node.Active = false;

    /// <summary>A pillar that is part of a way shines; any other frame turns grey.</summary>
    public void ShowWin(bool hasWildLine)
    {
        if (hasWildLine)
            pillarPlayer.Play(Winning);
        else
            Tint(SlotMgr.MarkColor);
    }

    public void RecoveryColor()
    {
        pillarPlayer.Stop();
        // Stopping the clip alone could leave the glow at whatever brightness the loop had
        // reached.
        glow.Alpha = 0;
        Tint(Color.White);
    }

    private void SetDepth(int depth)
    {
        foreach (var part in (Sprite[])[pillar, glow, serpents])
            part.Depth = depth;
    }

    private void Tint(Color color)
    {
        tint?.Kill();
        // Starts from the present colour, so a tint that replaces an unfinished one doesn't jump.
        // The pillar takes the serpents' colour but keeps its own alpha, which the Growing clip
        // may be changing at the same time.
        var from = serpents.Color;
        tint = Tween
            .Value(
                0,
                1,
                ColorSeconds,
                share => pillar.Color = (serpents.Color = Color.Lerp(from, color, share)).WithAlpha(pillar.Alpha)
            )
            .Bind(whole);
    }

    private void MoveTo(float x) => whole.Node.LocalPosition = new(x, 0, 0);
}
