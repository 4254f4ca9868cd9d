using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using static Game39.Island;

namespace Game39;

/// <summary>The board: five reels, the three short ones of the special cells over their middle, and the cells that a respin holds.</summary>
public sealed class SlotMachine
{
    private const int LastColumn = Columns - 1;

    /// <summary>For which the last column runs on while two bonus icons wait for the third.</summary>
    private const int ForecastFrames = 40;

    private static readonly int[] Paying = [.. Enumerable.Range(0, Wild)];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G39 speed;
    private readonly Board board;
    private readonly Reel[] columns;
    private readonly HeldCells held;
    private readonly Particles sparks;
    private bool isStoppedAtOnce;

    public SlotMachine(SlotScene kit, SoundHolder sounds, GameSpeed_G39 speed)
    {
        (this.kit, this.sounds, this.speed) = (kit, sounds, speed);
        board = new(
            kit,
            kit.AddReels<Reel>(reel => reel.Fillers = Paying),
            new(IconTypes: Bonus + 1, RankOf) { Lines = JudgeLines.Lines }
        );
        columns = [.. Enumerable.Range(0, Columns).Select(column => board.Reels[column])];
        foreach (var reel in columns)
            reel.m_reelSetting.m_fAcceleration = speed.g_fRunSlotUnit_Accelerator;
        Specials = new(kit, speed);
        held = new(kit);
        Stage = kit.Board.AddNode("Features");
        sparks = kit.Front.AddSparks(Color.FromHex("#fff0a0"));
        (sparks.Rate, sparks.Speed, sparks.Spread, sparks.Node.LocalPosition) = (0, (60, 340), new(60, 50), default);
        sparks.Size = (0.1f, 0.34f);
        board.Reels.ColumnLanded.Add(OnLanded);
    }

    public static BoardShape Shape { get; } =
        new(new BoardForm(3, 5, 4, 5, 3), 104, 92) { Lowered = [0, 0, 0.5f, 0, 0] };

    public Board Board => board;

    public SpecialColumns Specials { get; }

    /// <summary>Over the symbols: what features bring with them.</summary>
    public Node Stage { get; }

    /// <summary>For which the reels run when the result is there. Auto play is in a hurry.</summary>
    public int SpinFrames =>
        kit.Panel.IsTurbo ? speed.g_iSlotMachine_waitStopTimeWithTurbo : speed.g_iSlotMachine_waitStopTime;

    private int StopPause =>
        kit.Panel.IsTurbo
            ? speed.g_iSlotMachine_singleLineStopBufferTimeWithTurbo
            : speed.g_iSlotMachine_singleLineStopBufferTime;

    /// <summary>The middle of a cell.</summary>
    public static System.Numerics.Vector3 PlaceOf(int cell) => Shape.MiddleOf(Shape.Form.Places[cell]);

    /// <summary>Puts icons on the board at once.</summary>
    public void Show(int[] icons)
    {
        board.Show(icons);
        Specials.Show(icons);
    }

    /// <summary>Changes cells that have landed, such as a feature does.</summary>
    public void Change(IEnumerable<int> cells, int icon)
    {
        int[] icons = [.. board.Icons];
        foreach (var cell in cells)
            icons[cell] = icon;
        board.Show(icons);
    }

    public IEnumerator Start(bool isFree)
    {
        board.Clear();
        foreach (var (column, reel) in columns.Index())
        {
            reel.Fillers = isFree || column % 2 == 1 ? Paying : [.. Paying, Bonus];
            reel.m_reelSetting.m_fMaximumSpeed = speed.g_fRunSlotUnit_IsSpeedUp_DefultMaxSpeed;
        }
        Specials.Start();
        sounds.PlaySound("reel", loop: true);
        sounds.PlaySound("special_reel", loop: true);
        return StartColumns([0, 1, 2, 3, 4]);
    }

    /// <param name="atOnce">The player has pressed the stop button.</param>
    /// <param name="mayTease">Two bonus icons keep the last column running.</param>
    public IEnumerator Stop(int[] icons, bool atOnce = false, bool mayTease = false)
    {
        var isTeasing = mayTease && !atOnce && HasBonusIcon(0) && HasBonusIcon(2);
        isStoppedAtOnce = atOnce;
        board.Set(icons);
        Specials.Set(icons);
        for (var column = 0; column < Columns; column++)
        {
            if (column == LastColumn)
            {
                kit.Panel.Run(StopSpecials());
                if (isTeasing)
                    yield return Tease();
            }
            board.Reels.StopTargetReel(column);
            yield return Wait.Frames(atOnce ? 0 : StopPause);
        }
        yield return Wait.While(() => !board.IsAtRest || !Specials.AreAtRest);
        sounds.StopSound("reel");

        bool HasBonusIcon(int column) => rowData[column].Any(cell => icons[cell] == Bonus);
    }

    /// <summary>The settled cells are locked, and the others spin once more.</summary>
    public IEnumerator StartRespin(ResultsData spin)
    {
        held.Lock(board.Icons, spin.isIconFinish);
        sounds.PlaySound("lock");
        yield return Wait.Seconds(1);
        board.Clear();
        sounds.PlaySound("reel", loop: true);
        yield return StartColumns(TurningIn(spin));
    }

    public IEnumerator StopRespin(ResultsData spin, bool atOnce)
    {
        isStoppedAtOnce = atOnce;
        var settled = spin.isIconFinish;
        board.Set([.. board.Icons.Select((icon, cell) => settled[cell] ? icon : spin.reSpinResult[cell])]);
        foreach (var column in TurningIn(spin))
        {
            board.Reels.StopTargetReel(column);
            yield return Wait.Frames(atOnce ? 0 : StopPause);
        }
        yield return board.UntilAtRest();
        sounds.StopSound("reel");
        sounds.PlaySound("unlock");
        yield return held.Open();
    }

    /// <summary>Sparks fly out of a cell.</summary>
    public void Flash(int cell) => sparks.EmitAt(PlaceOf(cell), 14);

    /// <summary>A special icon announces its feature.</summary>
    public IEnumerator Announce(int icon, string sound)
    {
        board.Celebrate([.. board.Icons.Select(shown => shown == icon)]);
        sounds.PlaySound(sound);
        yield return Wait.Seconds(1.2f);
        board.Clear();
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            < 3 => SymbolRank.High,
            < Wild => SymbolRank.Low,
            Bonus or < RateWild and >= TreeHouse => SymbolRank.Scatter,
            _ => SymbolRank.Wild,
        };

    /// <summary>The columns that have a free cell in a respin.</summary>
    private static int[] TurningIn(ResultsData spin)
    {
        var settled = spin.isIconFinish;
        return [.. Enumerable.Range(0, Columns).Where(column => !rowData[column].All(cell => settled[cell]))];
    }

    /// <summary>Columns that land together are heard as one.</summary>
    private void OnLanded(int column)
    {
        if (!isStoppedAtOnce || column == 0)
            sounds.PlaySound("reel_stop");
    }

    private IEnumerator StartColumns(int[] turning)
    {
        foreach (var column in turning)
        {
            board.Reels.StartTargetReel(column);
            yield return Wait.Frames(speed.g_iSlotMachine_startBufferTime);
        }
    }

    private IEnumerator StopSpecials()
    {
        yield return Specials.Stop();
        sounds.StopSound("special_reel");
        int[] found = [.. SpecialCells.Where(cell => board.Icons[cell] != Empty)];
        if (found.Length == 0)
            yield break;
        sounds.PlaySound("special_stop");
        foreach (var cell in found)
            Flash(cell);
    }

    private IEnumerator Tease()
    {
        board.Light(LastColumn);
        columns[LastColumn].m_reelSetting.m_fMaximumSpeed = speed.g_fRunSlotUnit_IsSpeedUp_IsAddMaxSpeed;
        sounds.PlaySound("anticipation");
        return Wait.Frames(ForecastFrames);
    }
}
