/*
 * Turns the server's ranking news into a sliding notice and a bubble. ReadNotify takes the kind
 * byte and leaves the rest of the packet to the reader for that kind, which must take the fields
 * in the order in which they were sent. RankNotices.ShowTip lets a notice through only in a game,
 * and ShowRankHint queues a bubble only in the lobby, so the readers may call both.
 */
using Communication;
using Engine;
using Lobby;

namespace Rank;

/// <summary>The server's news: in a game a notice slides in, in the hall a bubble speaks.</summary>
public sealed partial class RankPacketParse
{
    /// <summary>
    /// ShowRankHint fills it, RankHintItem empties it, and OnChangeScene clears it when the new
    /// scene is not the lobby.
    /// </summary>
    public Queue<HintData> hintDatas { get; } = [];

    /// <summary>A very rich player's place on the rich board is not the one that was saved.</summary>
    public bool RankChange =>
        IsMoneyOverOneBillion && GetRichRankType()?.RankChange(RankPlayerDataSet.RankLastOrderKey) == true;

    public RankChangeType GetRankChangeType() =>
        IsMoneyOverOneBillion && GetRichRankType() is { } set ? set.GetRankChangeType() : RankChangeType.NoChange;

    public RankPlayerDataSet? GetLuckyRankType() =>
        m_rankPlayerDataSet.FirstOrDefault(set => set.m_eRankType.IsLuckyRankType());

    /// <summary>
    /// The range rests on the order of the enum: a member added between TopWin and GetMaxBet would
    /// count as a rich board.
    /// </summary>
    public RankPlayerDataSet? GetRichRankType() =>
        m_rankPlayerDataSet.FirstOrDefault(set => set.m_eRankType is >= RankType.TopWin and <= RankType.GetMaxBet);

    /// <summary>The English ending of a place up to 100.</summary>
    public static string ConvertToOdrinalNumber(int rank) =>
        Math.Abs(rank) switch
        {
            0 or > 100 => "",
            >= 4 and <= 20 => "th",
            var place => (place % 10) switch
            {
                1 => "st",
                2 => "nd",
                3 => "rd",
                _ => "th",
            },
        };

    private static void ReadEndNotice(封包解析 data)
    {
        // The elements of a tuple are evaluated from left to right, so the opening time is read
        // before the closing time.
        var (open, close) = (data.Get_DateTime(), data.Get_DateTime());
        for (int left = data.Get_Byte(); left > 0; left--)
        {
            var (type, rank) = ((RankType)data.Get_Byte(), data.Get_int_2());
            Log.Info($"排行榜結束_{type},排行_{rank},開啟時間_{open},結束時間_{close}");
            RankNotices.ShowRankEndHint(type, rank, open, close);
        }
    }

    private void ReadNotify(封包解析 data)
    {
        var kind = (RankMessageType)data.Get_Byte();
        if (kind == RankMessageType.RankOpen)
            ReadOpenNotice(data);
        else if (kind == RankMessageType.RankEnd)
            ReadEndNotice(data);
        else if (kind is RankMessageType.RankUp or RankMessageType.RankDown)
        {
            // ReadNotify has already taken the kind of the first change; each further one brings
            // its own kind byte.
            ReadChange(kind, data);
            while (data.HasNextByte)
                ReadChange((RankMessageType)data.Get_Byte(), data);
        }
    }

    private void ReadOpenNotice(封包解析 data)
    {
        // The array is filled at once, so each byte is read just once; a lazy query would read on
        // in the packet whenever it was walked.
        RankType[] types = [.. Enumerable.Range(0, data.Get_Byte()).Select(_ => (RankType)data.Get_Byte())];
        // With 2 billion a lucky board gives true != true and is passed over, while any other
        // board matches. The last match wins; without one the enum's default remains.
        var followed = types.LastOrDefault(type => type.IsLuckyRankType() != IsMoneyOverOneBillion);
        // RankHintItem skips the opening news for the very rich, so none is queued for them.
        if (!IsMoneyOverOneBillion)
            ShowRankHint(new(RankMessageType.RankOpen, followed));
        RankNotices.ShowOpenTip(followed);
    }

    private void ReadChange(RankMessageType kind, 封包解析 data)
    {
        if (kind is not (RankMessageType.RankUp or RankMessageType.RankDown))
        {
            Log.Error($"incorrect type_{kind}");
            return;
        }
        var (type, rank) = ((RankType)data.Get_Byte(), data.Get_int_2());
        // The two kinds differ in their tail: a rise ends with one byte, a fall with two strings
        // and a byte. The arguments are evaluated in that order.
        if (kind == RankMessageType.RankUp)
            RankNotices.ShowRankUpTip(rank, type, data.Get_Byte());
        else
            RankNotices.ShowRankDownTip(
                rank,
                type,
                data.Get_String_含長度(),
                data.Get_String_含長度(),
                data.Get_Byte()
            );
        ShowRankHint(new(kind, type, rank));
    }

    private void ShowRankHint(HintData hint)
    {
        if (!IsInLobby)
            return;
        // Queued before the test below, so during the login or after the period's end the entry
        // waits without the panel being opened.
        hintDatas.Enqueue(hint);
        if (!IsComeFromLogin && !m_bRankEnd)
            LobbyObject?.OpenHintPanel(HintPanel.EHint.Ranking);
    }
}
