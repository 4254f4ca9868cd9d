/*
 * Takes the bingo packets and hands them to the page and to the collector. Receive sorts them by
 * kind: a whole state, a draw, or progress earned by a spin. The last progress, ball count and
 * all-clear flag are kept here, so they outlive both page and collector.
 */
using Communication;
using Engine;
using Lobby.Bingo;
using static Lobby.Bingo.DataType;

namespace Lobby;

/// <summary>Bingo: spins earn balls. The server draws them and looks for lines; the page only marks what it is told.</summary>
public sealed class BingoPacketParser() : BoardGameParser<BingoGameRoot>(EActivity.Bingo)
{
    private BingoCollector? m_bingoCollector;
    private bool m_bIsAllClear;
    private int canPlayTime;
    private float progress;

    public override void RegisterGameObjectInGameHall(Node collector)
    {
        // Packets may have come before there was a collector, so it starts with the kept values
        // until the requested state arrives.
        m_bingoCollector = collector.Need<BingoCollector>();
        m_bingoCollector.setProgressAndQuantity(progress, canPlayTime);
        RequestState();
        ShowOrCloseCollector();
    }

    public void requestPlayBingoPacket() => Play(2);

    protected override void Bind(BingoGameRoot page) => page.Parser = this;

    protected override void Receive(byte kind, 封包解析 data)
    {
        switch (kind)
        {
            case 1:
                var state = InitialData.Read(data) with { dtNowTime = NowTime };
                Keep(state.progress, state.iBingoBalls, state.bIsAllClear);
                if (TakesState())
                    Page?.initGame(state);
                ShowOrCloseCollector();
                break;
            case 2:
                var draw = PlayBingoData.Read(data);
                // Kept before TakesMove is asked, so the collector is right even if the page does
                // not show the draw.
                Keep(draw.progress, draw.iBingoBalls, draw.bIsAllClear);
                if (TakesMove())
                    Page!.playBingo(draw);
                break;
            // Progress comes as a byte in hundredths: 45 becomes 0.45. The collector animates
            // towards it instead of jumping.
            case 3:
                (progress, canPlayTime) = (data.Get_Byte() / 100f, data.Get_int_2());
                m_bingoCollector?.startProgressAniamtion(progress, canPlayTime);
                break;
        }
    }

    protected override void ShowOrCloseCollector()
    {
        if (HasPlaceForCollector && !m_bIsAllClear)
            m_bingoCollector?.show(NowTime, EndTime);
        else
            m_bingoCollector?.close();
    }

    private void Keep(float share, int balls, bool isAllClear)
    {
        (progress, canPlayTime, m_bIsAllClear) = (share, balls, isAllClear);
        m_bingoCollector?.setProgressAndQuantity(progress, canPlayTime);
    }
}
