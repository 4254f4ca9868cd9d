using System.Collections;
using Engine;
using Games.Kit;
using static Game66.GameBasicData;

namespace Game66;

/// <summary>The board: reels of two to four cells, which lose the kinds that the bonus has cracked.</summary>
public sealed class SlotBarMgr
{
    private const int RevealFrames = 3;

    /// <summary>A reel is held back when it may bring the third bonus icon.</summary>
    private static readonly Rhythm rhythm = new() { StopStep = 9, Hold = 80 };

    private readonly SoundHolder sounds;
    private readonly Board board;
    private readonly BoostMarkers boosts;

    /// <summary>The reel that keeps the player waiting, if one does.</summary>
    private int[] held = [];

    /// <summary>The player has stopped all reels at once.</summary>
    private bool isHurried;

    public SlotBarMgr(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        var reels = kit.AddReels<CrystalReel>(reel => reel.Fillers = [0, 1, 2, 3]);
        board = new(kit, reels, new(IconTypes: Paying, RankOf) { HaloColor = "#c070ff" });
        // takes the icons of the lower reels to their size
        board.Reshape(Form);
        reels.ColumnLanded.Add(OnLanded);
        boosts = new(kit);
        Allow([]);
    }

    public Board Board => board;

    private bool[] BonusIcons => BonusIconsOf(board.Icons);

    /// <summary>What may run by: the first two reels have neither wilds nor bonus icons.</summary>
    /// <param name="cracked">Kinds that are gone.</param>
    public void Allow(IEnumerable<int> cracked, bool hasBonus = true)
    {
        int[] kinds = [.. Enumerable.Range(0, Paying).Except(cracked)];
        for (var reel = 0; reel < Form.Columns; reel++)
            board.Reels[reel].Fillers =
                reel < 2 ? kinds
                : hasBonus ? [.. kinds, Wild, Bonus]
                : [.. kinds, Wild];
    }

    public void Start()
    {
        Clear();
        sounds.PlaySound("spin");
        sounds.PlaySound("reel", loop: true);
        board.Start();
    }

    /// <summary>Stops the reels on a round's board; without one they come back to that before.</summary>
    public IEnumerator Stop(SlotRoundData? round, bool isHurried)
    {
        if (round != null)
            board.Set(round.Icons);
        this.isHurried = isHurried;
        held = isHurried ? [] : [.. Form.Awaiting(BonusIcons, BonusNeeded).Take(1)];
        yield return isHurried ? board.Stop(new int[Form.Columns]) : board.Stop(rhythm, held);
        sounds.StopSound("anticipation");
        sounds.StopSound("reel");
        board.Rest();
    }

    /// <summary>The winning cells light up reel by reel.</summary>
    public IEnumerator ShowWays(LineData[] ways)
    {
        sounds.PlaySound("line");
        var winners = LineData.CellsOf(ways, Form.Count);
        for (var reel = 0; reel < Form.Columns; reel++)
        {
            Light([.. Form.Reels[reel].Where(cell => winners[cell])]);
            yield return Wait.Frames(RevealFrames);
        }
    }

    public void Celebrate(bool[] cells)
    {
        Clear();
        Light([.. Enumerable.Range(0, cells.Length).Where(cell => cells[cell])]);
    }

    public void Clear()
    {
        board.Clear();
        boosts.Clear();
    }

    private static SymbolRank RankOf(int icon) =>
        KindOf(icon) switch
        {
            < 4 => SymbolRank.Low,
            < Wild => SymbolRank.High,
            Wild => SymbolRank.Wild,
            _ => SymbolRank.Scatter,
        };

    private void Light(int[] cells)
    {
        var hidden = new bool[Form.Count];
        foreach (var cell in cells)
        {
            hidden[cell] = true;
            board.Symbols.SetIcon(cell, board.Icons[cell]);
            board.Symbols.Win(cell);
            if (IsBoosted(board.Icons[cell]))
                boosts.Play(cell);
        }
        board.Reels.SetSloatDisable(hidden);
    }

    private void OnLanded(int reel)
    {
        if (!isHurried || reel == 0)
            sounds.PlaySound("reel_stop");
        if (isHurried)
            return;
        if (Form.Column(BonusIcons, reel).Contains(true))
            sounds.PlaySound($"bonus_land_{Math.Min(BonusNeeded, CountUpTo(reel))}");
        if (held.Contains(reel + 1))
            Await(reel + 1);

        int CountUpTo(int last) => BonusIcons.Take(Form.NumberOf(new(last + 1, 0))).Count(isThere => isThere);
    }

    /// <summary>The bonus icons that are there call for the last one.</summary>
    private void Await(int next)
    {
        sounds.PlaySound("anticipation", loop: true);
        // any reel still to come may bring it, though only the next one is held back
        board.Light([.. Enumerable.Range(next, Form.Columns - next)]);
        Light([.. Enumerable.Range(0, Form.NumberOf(new(next, 0))).Where(cell => BonusIcons[cell])]);
        // the reels that still run stay bright
        board.Symbols.Dim(false);
    }
}
