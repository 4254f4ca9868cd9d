using System.Numerics;
using Engine;
using Games.Kit;
using static Game27.Game27;

namespace Game27;

/// <summary>The felt: everybody's bets on the fifty areas, which of them win, and the chips that travel.</summary>
public sealed class BetArea
{
    private const int ReadyChips = 20;

    /// <summary>How far from their pile the won chips start; small and big are larger.</summary>
    private const float Scatter = 54;
    private const float WideScatter = 90;

    private const float OwnBetsY = -44;

    private readonly Game27Main m_Mother;
    private readonly ChipFlights m_ChipAnimationMag;
    private readonly Node m_transPlayerWin;
    private readonly long[] m_nRecordBets = new long[Area.Count];
    private readonly int[] m_nAddWin = new int[Area.Count];

    /// <summary>What the player's bet on each area brings; none where the area has not won.</summary>
    private readonly long?[] m_nWinScores = new long?[Area.Count];

    /// <param name="front">Lies over the felt, the bar and the own-bet panel.</param>
    /// <param name="winPoint">Where won chips fly to.</param>
    public BetArea(Game27Main mother, Node felt, Node front, Node winPoint)
    {
        (m_Mother, m_transPlayerWin) = (mother, winPoint);
        foreach (var group in Felt.Groups())
            AreaPrint.AddHead(felt, [.. group]);
        var above = SlotScene.AddLayer(felt, "Chips", 4);
        m_BetUnits = [.. Enumerable.Range(0, Area.Count).Select(index => new BetUnit(felt, above, index))];
        // in the middle of the window, over the table and him who stands beside it
        m_MyBetArea = new(mother, this, felt.Parent!.AddNode("OwnBets", 0, OwnBetsY));
        m_ChipAnimationMag = ChipFlights.Create(SlotScene.AddLayer(felt, "Flights", 6), Game27Main.Chips, ReadyChips);
        m_BalanceResult = new(front, OwnBetsY);
        for (var page = 1; page <= MyBetArea.Pages; page++)
            AddRegions(felt, page);
    }

    public IReadOnlyList<BetUnit> m_BetUnits { get; }

    public MyBetArea m_MyBetArea { get; }

    public BalanceResult m_BalanceResult { get; }

    /// <summary>The player's, as he has accepted them from the own-bet panel or the server has confirmed them.</summary>
    public long[] m_nSelfBets { get; } = new long[Area.Count];

    /// <summary>The other players'.</summary>
    public long[] m_nTotalBets { get; } = new long[Area.Count];

    /// <summary>He has pressed confirm in this round, whatever the server said to it.</summary>
    public bool isConfirmBet { get; private set; }

    /// <summary>With the chips of a page that is open.</summary>
    public long SelfTotalBet => (m_MyBetArea.isOpen ? m_MyBetArea.m_nTempSelfBets : m_nSelfBets).Sum();

    public void initBetChips(long[] others)
    {
        others.CopyTo(m_nTotalBets, 0);
        refreshBet();
        m_Mother.RefreshTotalBet();
    }

    public void recvShowBetChip(long[] others)
    {
        var from = m_BetUnits[0]
            .Node.Parent!.ToWorld(new(Maths.RandomOf([-700f, 700]), Maths.RandomFloat(-200, 200), 0));
        foreach (var (area, amount) in others.Index().Where(bet => bet.Item > 0))
        {
            m_nTotalBets[area] += amount;
            foreach (var chip in Game27Main.Chips.Split(amount).Take(1))
                m_ChipAnimationMag.showAndFly(chip, from, m_BetUnits[area].m_TotalChip.getLastChipPos());
        }
        refreshBet();
        m_Mother.RefreshTotalBet();
    }

    public void recvConfirmSelfBet(long[] bets)
    {
        SetOwn(bets, isConfirmed: true);
        m_Mother.RefreshTotalBet();
    }

    /// <summary>Chips that still wait for the confirm button.</summary>
    public void SetOwn(long[] bets) => SetOwn(bets, isConfirmed: false);

    public void onConfirmClick()
    {
        m_nSelfBets.CopyTo(m_nRecordBets, 0);
        isConfirmBet = true;
        m_Mother.RefreshBets();
    }

    public void onContinueClick() => SetOwn(m_nRecordBets);

    public void onCancelClick() => SetOwn(new long[Area.Count]);

    public void setAddWin(int area, int add)
    {
        m_nAddWin[area] = add;
        m_BetUnits[area].playFlickAdd(add);
    }

    /// <summary>Returns the player's win as the client counts it.</summary>
    public long calculateWinItem(Throw dice, long serverWin)
    {
        if (!dice.IsKnown)
        {
            Log.Info("CalculateWinReturn");
            return 0;
        }
        foreach (var (i, area) in Area.All.Index())
            m_nWinScores[i] = area.Wins(dice) ? area.WinOf(m_nSelfBets[i], dice, m_nAddWin[i]) : null;
        m_BalanceResult.setWinList(m_nSelfBets, m_nWinScores, serverWin);
        return m_nWinScores.Sum() ?? 0;
    }

    public void showWinItem()
    {
        foreach (var (area, unit) in m_BetUnits.Index())
            if (m_nWinScores[area] != null)
                unit.ShowWin(isOwn: m_nSelfBets[area] > 0);
    }

    public void playWinFlyChip()
    {
        foreach (var (area, unit) in m_BetUnits.Index())
        {
            unit.setMyMoney(0);
            unit.ShowChips(0);
            var reach = area >= Area.Small ? WideScatter : Scatter;
            foreach (var chip in Game27Main.Chips.Split(m_nWinScores[area] ?? 0))
            {
                var offset = new Vector3(Maths.RandomFloat(-reach, reach), Maths.RandomFloat(-reach, reach), 0);
                var from = unit.m_TotalChip.Node.Position + offset;
                m_ChipAnimationMag.showAndFly(chip, from, m_transPlayerWin.Position, flyToWin: true);
            }
        }
    }

    /// <summary>The bets to continue with stay.</summary>
    public void reset()
    {
        foreach (var figures in (Array[])[m_nTotalBets, m_nAddWin, m_nWinScores])
            Array.Clear(figures);
        isConfirmBet = false;
        foreach (var unit in m_BetUnits)
            unit.reset();
        m_ChipAnimationMag.stopAll();
        m_BalanceResult.hide();
        m_MyBetArea.Close();
        onCancelClick();
    }

    private void SetOwn(long[] bets, bool isConfirmed)
    {
        bets.CopyTo(m_nSelfBets, 0);
        foreach (var (area, unit) in m_BetUnits.Index())
            unit.setMyMoney(m_nSelfBets[area], isConfirmed);
        refreshBet();
    }

    private void refreshBet()
    {
        foreach (var (area, unit) in m_BetUnits.Index())
            unit.ShowChips(m_nSelfBets[area] + m_nTotalBets[area]);
        m_MyBetArea.refreshOtherMoney();
        m_Mother.RefreshBets();
    }

    /// <summary>A press on a row opens its page, scrolled to the third that was pressed.</summary>
    private void AddRegions(Node felt, int page)
    {
        var (row, parts) = (Felt.RowOf(page), page == MyBetArea.Pages ? 1 : 3);
        foreach (var part in Enumerable.Range(0, parts))
        {
            var name = parts == 1 ? $"area{page}" : $"area{page}_{part + 1}";
            var region = felt.AddNode(name, row.At((part + 0.5f) / parts, 0).X, row.CenterY);
            region.Add<HitArea>(area => area.Size = new(row.Width / parts, row.Height));
            Touch.On(region).Press.Add(press => onClickAreaCollider(press.Down, page, parts == 1 ? null : part));
        }
    }

    private void onClickAreaCollider(bool isDown, int page, int? position)
    {
        if (!isDown || !m_Mother.MayBet)
            return;
        m_MyBetArea.openBetArea(page, position);
        playSound(ESound.OpenInfo);
    }
}
