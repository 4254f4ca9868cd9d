/*
 * Lays a second set of icons over the reels and swaps them in for the real ones while they
 * celebrate. PlayLine switches a reel's cell off and notes it in risen, and StopLine switches the
 * noted cells on again. In the free games SetFreeFrameLock moves the aim to a goal, then
 * PlayWildAni locks it if it became a wild; PlayUnlock or Reset clears the locks. Steps are
 * indexes into Nest.Goals, which the locks share.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>What shines over the reels: icons that win or let hope, the frame that wanders to the next goal, and locked wilds.</summary>
public sealed class CFrameAniMain
{
    /// <summary>The four cells of the heart as one, behind the real ones.</summary>
    private const int HeartCell = Nest.Cells;

    private const float WanderSeconds = 0.35f;

    private static readonly int[] HeartCells = Array.ConvertAll(Nest.HeartPlaces, place => Nest.First + place);

    private readonly CBarMachine machine;
    private readonly SymbolLayer icons;
    private readonly List<int> risen = [];
    private readonly Sprite[] locks;
    private readonly Node m_4_4Frame;
    private readonly Sprite m_forecast;
    private readonly Firework sparks;
    /// <summary>
    /// True while the goal is the heart. SetFreeFrameLock sets it, StopWildAni clears it, and
    /// PlayLine then shows the four middle cells as one big icon.
    /// </summary>
    private bool isHeartOne;

    public CFrameAniMain(SlotScene kit, CBarMachine machine)
    {
        this.machine = machine;
        locks =
        [
            .. Nest.Goals.Select(goal =>
            {
                var (middle, isBig) = (MiddleOf(goal), goal == Nest.Heart);
                var ring = kit.Symbols.AddSprite(isBig ? "lock_big" : "lock", middle.X, middle.Y, atlas: kit.Bundle);
                ring.Breathing(0.75f, 0.8f).Node.Active = false;
                return ring;
            }),
        ];
        icons = kit.AddSymbols(RankOf, kit.Symbols.AddNode("Icons"));
        icons.Ground = Layout.Ground;
        icons.Init(Layout.Cells, CMissionList.IWILD_ICON);
        // The order gives each icon its index: 0 to 27 are the board's cells, and the last, 28, is
        // HeartCell.
        icons.Lay([
            .. Layout.Cells.Select((place, cell) => (place, (float)Layout.SizeOf(cell) / kit.SymbolSize)),
            (Vector3.Zero, (float)Layout.BigIcon / kit.SymbolSize),
        ]);
        m_4_4Frame = kit.Front.AddNode("Near win");
        m_4_4Frame.AddLight("glow", 0, 0, 620, "#ffb04070").Breathing(0.4f, 0.2f);
        m_4_4Frame.AddSprite("win_frame", 0, 0, 384, 384, kit.Bundle).Breathing(0.5f, 0.2f);
        m_4_4Frame.AddGlints(0, 0, 380, 380, rate: 18);
        m_4_4Frame.Active = false;
        m_forecast = kit.Front.AddSprite("aim", atlas: kit.Bundle);
        var trail = Trail.Create(kit.Front, m_forecast.Node);
        trail.Node.SiblingIndex = 0;
        (trail.Width, trail.Color) = (70, Color.FromHex("#ff9a30"));
        m_forecast.Node.AddLight("glow_ring", 0, 0, 190, "#ff9a30b0").Breathing(0.3f, 0.25f);
        m_forecast.Node.Active = false;
        sparks = kit.Front.AddNode("Sparks").Add<Firework>();
    }

    /// <summary>Icons celebrate over the darkened board, in place of those that did.</summary>
    public void PlayLine(int[] board, IEnumerable<int> cells)
    {
        // Cells of an earlier line must go back first, so that risen holds only those of this one.
        StopLine();
        // With the heart as one, cells 11, 12, 15 and 16 all turn into 28, and Distinct leaves a
        // single big icon to play.
        foreach (
            var cell in cells.Select(cell => isHeartOne && HeartCells.Contains(cell) ? HeartCell : cell).Distinct()
        )
        {
            // The board has no cell 28, so the big icon takes that of cell 11; DealFree puts the
            // same one on all four.
            icons.SetIcon(cell, board[cell == HeartCell ? HeartCells[0] : cell]);
            icons.Win(cell);
            if (cell == HeartCell)
                continue;
            machine.SetEnable(cell, false);
            risen.Add(cell);
        }
    }

    /// <summary>All icons are back on their reels.</summary>
    public void StopLine()
    {
        icons.Dim(false);
        foreach (var icon in icons.Symbols)
            icon.Shown = false;
        // The heart is never in this list: PlayLine leaves its reels switched on.
        foreach (var cell in risen)
            machine.SetEnable(cell, true);
        risen.Clear();
    }

    /// <summary>The nest keeps the player waiting, and these icons let hope.</summary>
    public void Expect(CMissionList board)
    {
        m_4_4Frame.Active = true;
        PlayLine(board.Board, board.ExpectCells);
        // PlayLine is for wins over a dark board; here the reels that still spin must stay bright.
        icons.Dim(false);
    }

    public void StopExpecting()
    {
        m_4_4Frame.Active = false;
        StopLine();
    }

    /// <summary>The frame wanders to the next goal.</summary>
    public void SetFreeFrameLock(int step)
    {
        // A step runs from 0 to 12, so a caller that counts games must start again at 0 after the
        // heart.
        var goal = MiddleOf(Nest.Goals[step]);
        isHeartOne = Nest.Goals[step] == Nest.Heart;
        var node = m_forecast.Node;
        // Read before the aim is switched on: a hidden one, or one at step 0, starts on its goal
        // instead of gliding there from an old place.
        var from = node.Active && step > 0 ? node.LocalPosition : new(goal, 0);
        node.Active = true;
        m_forecast.SpriteName = isHeartOne ? "aim_big" : "aim";
        m_forecast.SetSize(isHeartOne ? 206 : 116, isHeartOne ? 206 : 116);
        Tween
            .Value(0, 1, WanderSeconds, share => node.LocalPosition = Vector3.Lerp(from, new(goal, 0), share))
            .Ease(Ease.InOutSine)
            .Bind(m_forecast);
    }

    /// <summary>The goal has become a wild, which stays.</summary>
    public void PlayWildAni(int step, int[] board)
    {
        // SetFreeFrameLock must have run for the same step. At the heart, goal 5 becomes cell 11,
        // and only isHeartOne makes PlayLine turn that into the big icon.
        var goal = Nest.Goals[step];
        locks[step].Node.Active = true;
        sparks.Burst(MiddleOf(goal), Color.FromHex("#ffb040"), isHeartOne ? 620 : 360);
        PlayLine(board, [Nest.First + goal]);
    }

    /// <summary>The locks burst, and the spiral begins anew.</summary>
    public void PlayUnlock()
    {
        // Only locks that show may burst, so this comes before StopWildAni hides them all.
        foreach (var (ring, goal) in locks.Zip(Nest.Goals))
            if (ring.Node.Active)
                sparks.Burst(MiddleOf(goal), Color.FromHex("#ffd070"), 260, 12);
        StopWildAni();
    }

    public void StopWildAni()
    {
        foreach (var ring in locks)
            ring.Node.Active = false;
        isHeartOne = false;
    }

    public void Reset()
    {
        StopExpecting();
        StopWildAni();
        // Hidden, the aim will appear right on its next goal.
        m_forecast.Node.Active = false;
    }

    private static Vector2 MiddleOf(int place)
    {
        // Place 5 stands for the whole heart, whose middle is that of the nest. Other places use
        // their own cell: place 0 is cell 6, at (-132, 132).
        var middle = place == Nest.Heart ? Vector3.Zero : Layout.Cells[Nest.First + place];
        return new(middle.X, middle.Y);
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            < 3 => SymbolRank.High,
            < CMissionList.IWILD_ICON => SymbolRank.Low,
            CMissionList.IWILD_ICON => SymbolRank.Wild,
            _ => SymbolRank.Scatter,
        };
}
