using Lobby;

namespace Game43;

/// <summary>The bets of the round, as the server tells them.</summary>
public sealed partial class GamePanel
{
    private const int BetFailedText = 143002;

    /// <summary>The most units that the table's pile on each area shows.</summary>
    private static readonly int[] betLimitOthers = [2032, 2032, 432, 432, 432];

    /// <summary>What the player has sent in this round.</summary>
    private readonly int[] clientPlayerBet = new int[Area.Count];

    /// <summary>Those whose bets came while the screen was behind. The list shows them at the next countdown.</summary>
    private readonly HashSet<PlayerContent> tmpBetPlayers = [];

    /// <summary>All bets of the running round.</summary>
    private Tally betMoney = new();

    /// <summary>What the piles show: another player's bet joins when his chips have landed.</summary>
    private Tally betTotalTemp = new();

    /// <summary>The server has told the player's own bet; it may tell it twice.</summary>
    private bool m_bRecvBet;

    public bool m_bCanBet { get; private set; }

    /// <summary>The server has taken the player's bet.</summary>
    public bool isBet { get; private set; }

    /// <summary>From a bet that is sent until its round's money is shown, or it has failed.</summary>
    public bool HasStake { get; private set; }

    /// <summary>The share of a bet that is charged.</summary>
    public float m_fBetCostRatio { get; private set; } = 1;

    public void SendBet(int[] units)
    {
        units.CopyTo(clientPlayerBet, 0);
        (m_bCanBet, HasStake, BasicInfo.BackEnabled) = (false, true, false);
        hints.ShowBetting(isSent: true);
        controller.DisableButtons();
        if (GameCenter.m_bOfflineMode)
            recvNormalStep4Test();
        else
            center.Send([EBaccaratCommand.Bet, .. units.Select(count => (byte)count)]);
    }

    public void recvBetStatus(byte[] packet)
    {
        if (ReadBet(packet[1..]) is not var (player, units))
            return;
        if (Seats.IsSelf(player))
        {
            TakeOwnBet(player, units);
            return;
        }
        betMoney.Add(units);
        otherPlayerChipMag.addData(player.cName, units, addBetTotalTemp);
        ListBet(player, units, atOnce: !IsBehind);
    }

    public void recvBetStatusSelf(byte[] packet)
    {
        if (ReadBet(packet[1..]) is var (player, units) && Seats.IsSelf(player))
            TakeOwnBet(player, units);
    }

    public void recvBetFailed()
    {
        FailBet();
        controller.DisableButtons();
        controller.StopAuto();
        BasicInfo.BackEnabled = true;
    }

    /// <summary>The bets that were on the table when the player sat down.</summary>
    public void recvInitBet(byte[] packet)
    {
        if (isCutIn)
            return;
        foreach (var record in packet.Skip(1).Chunk(1 + Area.Count))
        {
            if (ReadBet(record) is not var (player, units))
                continue;
            betMoney.Add(units);
            betTotalTemp.Add(units);
            ListBet(player, units, atOnce: true);
        }
        setAllTempChips();
    }

    /// <summary>None for a short record, and for somebody who doesn't sit here.</summary>
    private (PlayerContent Player, int[] Units)? ReadBet(byte[] record) =>
        record.Length > Area.Count && seats.playerInfos.TryGetValue(record[0], out var player)
            ? (player, [.. record.Skip(1).Take(Area.Count).Select(units => (int)units)])
            : null;

    private void TakeOwnBet(PlayerContent self, int[] units)
    {
        if (m_bRecvBet)
            return;
        m_bRecvBet = isBet = true;
        betMoney.Add(units, isOwn: true);
        betTotalTemp.Add(units, isOwn: true);
        ListBet(self, units, atOnce: true);
        if (!GameCenter.m_bOfflineMode)
            BasicInfo.BeginRound((long)(self.BetMoneys.Sum() * m_fBetCostRatio));
        if (!IsBehind)
            setAllTempChips();
        betArea.recvPlayerSelfBet();
        earnPanel.round++;
    }

    private void FailBet()
    {
        (isBet, HasStake) = (false, false);
        Array.Clear(clientPlayerBet);
        betArea.clearBet();
        GameCenter.ShowMessage(BetFailedText);
    }

    private void ListBet(PlayerContent player, int[] units, bool atOnce)
    {
        player.BetMoneys = [.. units.Select(count => count * Area.BetUnit)];
        if (!atOnce)
        {
            tmpBetPlayers.Add(player);
            return;
        }
        player.ShownBets = player.BetMoneys;
        lists.ShowPlayers(seats.playerInfos.Values, seats.Self);
    }

    private void updateTempBetInfos()
    {
        if (tmpBetPlayers.Count == 0)
            return;
        foreach (var player in tmpBetPlayers)
            player.ShownBets = player.BetMoneys;
        tmpBetPlayers.Clear();
        lists.ShowPlayers(seats.playerInfos.Values, seats.Self);
    }

    private void addBetTotalTemp(int area, int units)
    {
        betTotalTemp.Table[area] += units;
        setAllTempChips();
    }

    private void setAllTempChips()
    {
        foreach (var (area, field) in betArea.Fields.Index())
        {
            field.Others.bet = Math.Min(betTotalTemp.Table[area], betLimitOthers[area]);
            field.Self.goLabel.SpriteName = isBet ? "money2" : "money1";
            // a bet that is taken has joined the table's pile; one that is being placed is drawn by the bet area
            if (!isBet)
                continue;
            field.Self.result = 0;
            field.Self.setLabel(betTotalTemp.Own[area]);
        }
    }

    private void SetBetCostRatio(float ratio, string totalTime, TimeSpan remaining)
    {
        m_fBetCostRatio = ratio;
        controller.SetBetButtonStyle(isOnSale: ratio < 1);
        if (ratio < 1)
            m_BetCostRatioPanel.Show(ratio, totalTime);
        else
            m_BetCostRatioPanel.Hide();
    }
}
