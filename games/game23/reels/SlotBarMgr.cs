using System.Collections;
using Engine;
using Games.Kit;

namespace Game23;

/// <summary>The five reels. They run in step, and giants that span them scroll in whole.</summary>
public sealed class SlotBarMgr : Component
{
    /// <summary>From the moment that the reels know their board until the first one stops.</summary>
    private const int m_nAddStopTime = 10;

    private const int m_nStopTimeInterval = 8;

    private SoundHolder sounds = null!;
    private SlotBar[] m_SlotBars = [];
    private Piece[]?[] m_Random = [];
    private int m_nCurrentStopCount;

    /// <summary>Larger giants, and the first reel by itself.</summary>
    public bool m_FreeGameMode { get; set; }

    /// <summary>The board on which the reels stand or will stop.</summary>
    public Piece[] Pieces { get; private set; } = [];

    public static SlotBarMgr Create(SlotScene kit, SoundHolder sounds) =>
        kit.Reels.Add<SlotBarMgr>(reels =>
        {
            reels.sounds = sounds;
            reels.m_Random = new Piece[]?[kit.Shape.Columns];
            reels.m_SlotBars =
            [
                .. Enumerable
                    .Range(0, kit.Shape.Columns)
                    .Select(reel => new SlotBar(kit, reel)
                    {
                        NeedMore = () => reels.TakeRandom(reel),
                        Landed = sound => sounds.PlaySound(sound),
                    }),
            ];
        });

    /// <summary>Shows a board at once.</summary>
    public void SetIcon(int[] icons)
    {
        var (above, board, below) = SetTarget(icons);
        for (var reel = 0; reel < board.Length; reel++)
            m_SlotBars[reel].Set(above[reel], board[reel], below[reel]);
    }

    public void StartRun()
    {
        (m_nCurrentStopCount, m_Random) = (0, new Piece[]?[m_SlotBars.Length]);
        sounds.PlaySound("spin");
        sounds.PlaySound("reel", loop: true);
        foreach (var bar in m_SlotBars)
            bar.StartRun();
    }

    /// <summary>Stops the reels on a board, those together that a giant spans.</summary>
    /// <param name="isHurried">As soon as it says so, all that still run are stopped.</param>
    public IEnumerator Stop(int[] icons, Func<bool> isHurried)
    {
        yield return Wait.While(() => !Array.TrueForAll(m_SlotBars, bar => bar.RunsFreely));
        var (above, board, below) = SetTarget(icons);
        bool[] isMega =
        [
            .. board.Select(
                (column, reel) => column.Append(above[reel][^1]).Append(below[reel][0]).Any(it => it.IsGiant)
            ),
        ];
        var plan = BarStopMgr.Plan(board, isMega, m_FreeGameMode, isHurried());
        for (var time = -m_nAddStopTime; plan.Count > 0; time++)
        {
            foreach (var group in plan.TakeWhile(it => isHurried() || it.Slot * m_nStopTimeInterval <= time).ToArray())
            {
                foreach (var reel in group.Reels)
                    m_SlotBars[reel]
                        .Stop(above[reel], board[reel], below[reel], reel == group.Reels[0] ? group.Sound : null);
                m_nCurrentStopCount += group.Reels.Length;
                plan.Remove(group);
            }
            yield return null;
        }
        yield return Wait.While(() => !Array.TrueForAll(m_SlotBars, bar => bar.IsIdle));
        sounds.StopSound("reel");
    }

    protected override void OnUpdate()
    {
        foreach (var bar in m_SlotBars)
            bar.RunUpdate();
    }

    private (Piece[][] Above, Piece[][] Board, Piece[][] Below) SetTarget(int[] icons)
    {
        Pieces = MergeMegaIconMgr.changeIcons(icons, m_FreeGameMode);
        Piece[][] board = [.. Pieces.Chunk(Icons.Form.Rows)];
        return (Strips.Above(board, m_FreeGameMode), board, Strips.Below(board, m_FreeGameMode));
    }

    /// <summary>The reels ask one after the other in the same frame; the first one has a new group made.</summary>
    private Piece[] TakeRandom(int reel)
    {
        if (m_Random[reel] == null)
            m_Random = Strips.getAGroupRandomIcon(m_nCurrentStopCount, m_FreeGameMode);
        var column = m_Random[reel]!;
        m_Random[reel] = null;
        return column;
    }
}
