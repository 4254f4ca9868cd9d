using Engine;
using Games.Kit;

namespace Game.Tool;

/// <summary>
/// Stands in for the server of a game whose scene runs by itself. It answers with random boards, with the one that the
/// tester types into its panel, or with those of the game's own data. A game with other messages derives from it.
/// </summary>
public class FakeServer : Component, IOfflineSource
{
    private const byte Result = 20;
    private const byte LoginSuccess = 111;

    /// <summary>Money and win, which nobody keeps here.</summary>
    private static readonly byte[] NoAmounts = new byte[12];

    private string[] m_sArrBoard = [];

    // set by the scene

    public GameInstance m_gameRoot { get; set; } = null!;

    public int m_iBoardWidth { get; set; } = 5;

    public int m_iBoardHeight { get; set; } = 3;

    public int iconTypeCount { get; set; }

    public IFakeData? m_iFakeData { get; set; }

    /// <summary>The width of each of the two scores of an unfinished spin, as the game reads them.</summary>
    public int ScoreBytes { get; set; } = 4;

    /// <summary>A panel to type boards into.</summary>
    public bool showTestGUI { get; set; }

    /// <summary>Of the panel, from above.</summary>
    protected virtual (string Caption, Action Send)[] Buttons =>
        [("傳送初始盤面", sendInitialBoard), ("傳送目前盤面", sendBoard), ("程式碼盤面", sendSpecialBoard)];

    public virtual void sendInitialBoard()
    {
        if (ReadBoard() is { } board)
            m_gameRoot.gameInitialData([LoginSuccess, 0, 0, .. board, .. UnfinishedRound()]);
    }

    public virtual void sendBoard()
    {
        if (ReadBoard() is { } board)
            Send(board);
    }

    public void sendSpecialBoard()
    {
        if (m_iFakeData != null)
            Send(m_iFakeData.GetSpecialBoardData());
    }

    public virtual void SendRandomBoard() =>
        Send([.. m_sArrBoard.Select(_ => (byte)Maths.RandomInt(0, iconTypeCount))]);

    protected override void OnCreated()
    {
        m_sArrBoard = [.. Enumerable.Repeat("0", m_iBoardWidth * m_iBoardHeight)];
        if (showTestGUI)
            BuildPanel();
    }

    protected override void OnStart() => sendInitialBoard();

    /// <summary>The end of the initial data: whether a spin is unfinished, its bet in hundreds, two scores and its boards.</summary>
    protected byte[] UnfinishedRound() =>
        m_iFakeData?.GetInitBoardAfterBoardData() is [_, ..] unseen
            ? [1, 0, 1, .. new byte[2 * ScoreBytes], .. unseen]
            : [0];

    private void Send(byte[] boards)
    {
        byte[] payload = [Result, .. NoAmounts, .. boards];
        m_gameRoot.Deliver(payload);
    }

    /// <summary>None if a cell holds no number.</summary>
    protected byte[]? ReadBoard()
    {
        var board = new byte[m_sArrBoard.Length];
        for (var i = 0; i < board.Length; i++)
        {
            if (!int.TryParse(m_sArrBoard[i], out var icon))
            {
                Log.Warn($"'{m_sArrBoard[i]}' is no icon");
                return null;
            }
            board[i] = (byte)icon;
        }
        return board;
    }

    private void BuildPanel()
    {
        const int cell = 44;
        var panel = Node.AddNode("TestPanel", -505, 0);
        panel.Add<Panel>(layer => layer.Depth = 50);
        var height = (m_iBoardHeight + 1 + Buttons.Length) * cell + 30;
        panel.AddSprite("panel_dark", 0, 0, m_iBoardWidth * cell + 30, height).Node.Add<HitArea>();
        var y = height / 2f - 34;
        panel.AddLabel("測試盤面", 0, y, 22, TextStyle.Outlined);
        for (var i = 0; i < m_sArrBoard.Length; i++)
        {
            var index = i;
            var x = (i % m_iBoardWidth - (m_iBoardWidth - 1) / 2f) * cell;
            var input = panel.AddInput("", x, y - (i / m_iBoardWidth + 1) * cell, cell - 4, cell - 6);
            // so small a field leaves no room beside its text
            input.Label.SetSize(cell - 10, cell / 2);
            (input.Value, input.MaxLength) = (m_sArrBoard[i], 3);
            input.Changed.Add(text => m_sArrBoard[index] = text);
        }
        y -= (m_iBoardHeight + 1) * cell;
        foreach (var (caption, send) in Buttons)
        {
            panel.AddButton("btn_blue", caption, 0, y, 190, 40).Click.Add(send);
            y -= cell;
        }
    }
}
