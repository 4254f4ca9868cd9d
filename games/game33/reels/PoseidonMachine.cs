using System.Collections;
using Engine;
using Games.Kit;
using static Game33.Court;

namespace Game33;

/// <summary>The five columns of the hexagon, and the icons that leave them to celebrate.</summary>
public sealed class PoseidonMachine
{
    private const float RollSoundDelay = 10f / 60;
    private const float TurnSeconds = 14f / 60;

    private static readonly Rhythm rhythm = new() { StopStep = 5 };
    private static readonly int[] RunFillers = [.. Enumerable.Range(1, Clam)];
    private static readonly int[] OuterFillers = [.. Enumerable.Range(1, GoldMermaid)];
    private static readonly int[] InnerFillers = [Wild, .. OuterFillers];

    private readonly SoundHolder sounds;
    private readonly Board board;
    private readonly Plates plates;

    /// <summary>As the server sent it: what lies under the mermaids is seen on the reels alone.</summary>
    private int[] icons = [];

    public PoseidonMachine(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        plates = new(kit);
        var reels = kit.AddReels<ScrollUnit>(reel =>
        {
            reel.Fillers = RunFillers;
            (reel.m_reelSetting.m_fMaximumSpeed, reel.m_reelSetting.m_fStartLift) = (44, 40);
        });
        board = new(kit, reels, new(IconTypes: Clam + 1, RankOf) { HasFrames = false, Darkness = 0 });
        reels.ColumnLanded.Add(column => plates.Light(Form.Reels[column], icons));
    }

    public void setInitScrollIcon(int[] shown)
    {
        icons = shown;
        Clear();
        board.Show(Array.ConvertAll(icons, SpriteOf));
    }

    /// <param name="isRun">A mermaid's: only icons that pay for ways run by.</param>
    public void setBarStart(bool isRun)
    {
        Clear();
        plates.Rest(Enumerable.Range(0, Form.Count));
        for (var column = 0; column < Form.Columns; column++)
            board.Reels[column].Fillers =
                isRun ? RunFillers
                : column is 0 or 4 ? OuterFillers
                : InnerFillers;
        board.Start();
        if (!isRun)
            sounds.PlaySound("reel", loop: true, delay: RollSoundDelay);
    }

    /// <summary>Stops on a mission's board; without one the reels come back to that before.</summary>
    public IEnumerator Stop(Mission? mission, bool isHurried)
    {
        if (mission != null)
        {
            icons = mission.m_nScrollIconResult;
            board.Set(
                Array.ConvertAll(icons, icon => IsCovered(mission, icon) ? Maths.RandomOf(RunFillers) : SpriteOf(icon))
            );
        }
        yield return isHurried ? board.Stop(new int[Form.Columns]) : board.Stop(rhythm);
        sounds.StopSound("reel");
        sounds.PlaySound("reel_stop");
    }

    /// <summary>Icons leave their reels and celebrate there.</summary>
    public void Celebrate(IEnumerable<int> cells)
    {
        int[] winners = [.. cells];
        Lift(winners);
        plates.Win(winners);
        foreach (var cell in winners)
            board.Symbols.Win(cell, withFrame: false);
    }

    /// <summary>The tridents turn round and show another icon on their back.</summary>
    public IEnumerator Turn(int[] cells, int icon)
    {
        Lift(cells);
        var hasTurned = false;
        return Motions.Over(
            TurnSeconds,
            share =>
            {
                foreach (var cell in cells)
                {
                    if (!hasTurned && share >= 0.5f)
                        board.Symbols.SetIcon(cell, icon);
                    board.Symbols.Symbols[cell].Node.LocalScale = new(MathF.Abs(MathF.Cos(share * MathF.PI)), 1, 1);
                }
                hasTurned = share >= 0.5f;
            }
        );
    }

    /// <summary>All icons are back on their reels.</summary>
    public void Clear()
    {
        board.Clear();
        if (icons.Length > 0)
            plates.Light(Enumerable.Range(0, Form.Count), icons);
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            Wild => SymbolRank.Wild,
            < 3 => SymbolRank.High,
            < Chest => SymbolRank.Low,
            _ => SymbolRank.Scatter,
        };

    /// <summary>A cell without an icon, or with an unknown one, shows a clam.</summary>
    private static int SpriteOf(int icon) => icon is < Wild or > GoldMermaid ? Clam : icon;

    private static bool IsCovered(Mission mission, int icon) =>
        mission.m_RunType != eRunType.eCommon && icon is Wild or RedMermaid or GoldMermaid;

    private void Lift(int[] cells)
    {
        var lifted = new bool[Form.Count];
        foreach (var cell in cells)
        {
            lifted[cell] = true;
            if (board.Symbols.Symbols[cell] is not { Shown: false } symbol)
                continue;
            board.Symbols.SetIcon(cell, board.Icons[cell]);
            symbol.Shown = true;
        }
        board.Reels.SetSloatDisable(lifted);
    }
}
