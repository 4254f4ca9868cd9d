using System.Collections;
using Communication;
using Engine;
using Games.Kit;
using Lobby;
using Public;

namespace Games.PickRows;

/// <summary>
/// The root of the scene. Its messages are those of <see cref="BoardMessages"/>, with the rows of a bonus behind the boards.
/// The first feature of a spin begins with [22], and the answer settles all of it: [22][money, 6][win, 6].
/// </summary>
public class GameRoot : RoundFlow<AnalyzedGameData>
{
    private const int Initial_Data_To_Board_Data_Index = 3;
    private const int AmountSize = 6;

    /// <summary>Once the bet was taken.</summary>
    private long m_lPlayerMoney;

    // set by the scene

    public GameDataParser m_gameData { get; set; } = null!;

    public PickRowsView m_Controller => (PickRowsView)View;

    protected override Protocol Protocol => BoardMessages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        var data = new 封包解析(payload, Initial_Data_To_Board_Data_Index + Board.CellCount);
        if (!data.Get_Bool())
        {
            var board = payload[Initial_Data_To_Board_Data_Index..][..Board.CellCount];
            m_Controller.SetGameInitialIcon(m_gameData.CreateRoundData(board, 0));
            return;
        }
        m_lPlayerMoney = BasicInfo.Money;
        var bet = data.Get_UShort_2() * Protocol.BetUnit;
        // the client counts the first win and the total itself
        var game = Analyze(payload[(data.取得指標() + 2 * AmountSize)..], bet);
        m_Controller.SetGameInitialIcon(game.g_listRoundData[0]);
        if (game.HasFreeGames || game.HasBonus)
            Resume(game, bet);
    }

    /// <summary>Tells the server that the features begin, and waits for its settlement. Without one the client's count holds.</summary>
    public IEnumerator SendSpecialGameStart()
    {
        Result = Result! with { Win = null };
        Send(Heads.SpecialGame);
        return WaitForServer(() => GameControlPanel.OfflineMode || Result.Win != null);
    }

    protected override byte[] BetRequest(int totalBet)
    {
        m_lPlayerMoney = BasicInfo.Money;
        return base.BetRequest(totalBet);
    }

    protected override AnalyzedGameData ReadResult(byte[] payload, int totalBet)
    {
        var game = Analyze(payload[(1 + 2 * AmountSize)..], totalBet) with { Win = WinIn(payload) };
        if (!game.HasFreeGames && !game.HasBonus)
            CompareSeverScoreAndCalculateScore(payload, game);
        return game;
    }

    protected override void OnMessage(byte[] payload)
    {
        if (payload is not [Heads.SpecialGame, ..] || payload.Length <= 2 * AmountSize || Result == null)
            return;
        Result = Result with { Win = WinIn(payload) };
        CompareSeverScoreAndCalculateScore(payload, Result);
    }

    /// <summary>A spin has started the bonus: the place for a line in the log.</summary>
    protected virtual void LogBonus(AnalyzedGameData game) =>
        Log.Info(
            string.Concat(game.g_listBonusData.Select(row => $"結果{row.g_iOdds} :   {Listed(row.m_iArrOdds)}\n"))
                + $" \n總賠率 : {game.TotalOdds}"
        );

    private static long WinIn(byte[] payload) => new 封包解析(payload, 1 + AmountSize).Get_Long(AmountSize);

    private static string Listed<T>(T[] values) => string.Concat(values.Select(value => $"{value}, "));

    private AnalyzedGameData Analyze(byte[] rounds, int totalBet)
    {
        var game = m_gameData.Analyze(rounds, totalBet, Maths.Dice);
        if (game.HasFreeGames && game.HasBonus)
            Log.Warn("封包錯誤");
        if (game.HasBonus)
            LogBonus(game);
        return game;
    }

    private void CompareSeverScoreAndCalculateScore(byte[] payload, AnalyzedGameData game)
    {
        var money = new 封包解析(payload, 1).Get_Long(AmountSize);
        if (!GameControlPanel.OfflineMode && (game.Win != game.TotalWinScore || money != m_lPlayerMoney + game.Win))
            Log.Info(Listed(payload));
    }
}
