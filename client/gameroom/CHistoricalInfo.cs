using System.Globalization;
using Communication;
using Engine;
using Utility;

namespace Public;

/// <summary>
/// A machine's statistics: bonus games, rounds, bets and wins of the running period and those before it, and the rounds
/// between bonus games. The server sends whole tables now and then; in between each round is added here.
/// </summary>
public class CHistoricalInfo : Component
{
    private const int FirstField = 1;
    private readonly List<HistoricalData> m_listHistoricalData = [];

    /// <summary>A table that came while a round was playing.</summary>
    private string[][]? m_listHistoricalDataTemp;
    private bool m_bShowRounds = true;

    // set by the board's scene

    /// <summary>The board counts the rounds between bonus games.</summary>
    public bool UseNoBonusRounds { get; set; }

    public List<Label> m_listTxtNoBonusRounds { get; } = [];

    public int m_iNoBonusCount { get; set; } = 7;

    /// <summary>The periods, the running one first.</summary>
    public int m_iCount { get; set; } = 6;

    /// <summary>Holds the labels of the rounds between bonus games, where they don't stand on the board.</summary>
    public Node? m_tmNoBonusRoot { get; set; }

    /// <summary>A round is playing; its end clears it.</summary>
    public bool _bPlaying { get; set; }

    public virtual void Start()
    {
        if (m_listHistoricalData.Count > 0)
            return;
        m_bShowRounds = Node.Find("Rounds") != null;
        for (var i = 0; i < m_iCount; i++)
            m_listHistoricalData.Add(
                new(
                    Find($"Bonus/txtBonus{i}"),
                    m_bShowRounds ? Find($"Rounds/txtRounds{i}") : null,
                    Find($"TotalBet/txtTotalBet{i}"),
                    Find($"Score/txtScore{i}")
                )
            );
        m_listTxtNoBonusRounds.Clear();
        for (var i = 0; UseNoBonusRounds && i < m_iNoBonusCount; i++)
            if (FindNoBonusRound(i) is { } label)
                m_listTxtNoBonusRounds.Add(label);
        init();
    }

    public void init()
    {
        Start();
        foreach (var label in m_listHistoricalData.SelectMany(column => column.Labels).Concat(m_listTxtNoBonusRounds))
            if (label != null)
                label.Text = "0";
    }

    /// <param name="width">Bytes of a counter.</param>
    public void setNoBonusRounds(byte[] payload, int width, int start) =>
        setNoBonusRounds(new 封包解析(payload, start), width);

    public void setNoBonusRounds(封包解析 data, int width)
    {
        foreach (var label in m_listTxtNoBonusRounds)
            label.Text = ZibUtility.GetNumberWithComma(data.Get_Long(width));
    }

    public void setHistoricalData(byte[] payload, int start) => setHistoricalData(new 封包解析(payload, start));

    /// <summary>Shows a table at once.</summary>
    public void setHistoricalData(封包解析 data) => Show(ReadTable(data));

    /// <summary>Shows a table when no round is playing any more.</summary>
    public bool recvHistoricalData(byte[] payload) => recvHistoricalData(new 封包解析(payload, FirstField));

    /// <param name="data">Stands behind the head.</param>
    public bool recvHistoricalData(封包解析 data)
    {
        var table = ReadTable(data);
        m_listHistoricalDataTemp = _bPlaying ? table : null;
        if (!_bPlaying)
            Show(table);
        return true;
    }

    /// <summary>A round is over.</summary>
    public void updateHistoricalData(bool bonus, int bet, long win, int bonusTimes = 1)
    {
        if (m_listHistoricalDataTemp is { } held)
        {
            Show(held);
            m_listHistoricalDataTemp = null;
        }
        else if (m_listHistoricalData.FirstOrDefault() is { } now)
        {
            Add(now.txtBonus, bonus ? bonusTimes : 0);
            Add(now.txtRounds, 1);
            Add(now.txtTotalBet, bet);
            Add(now.txtScore, win);
        }
        UpdateNoBonusRounds(bonus);
    }

    public static string addStringValue(string text, long value) =>
        long.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out var number)
            ? ZibUtility.GetNumberWithComma(number + value)
            : text;

    public void UpdateNoBonusRounds(bool bonus)
    {
        _bPlaying = false;
        if (!UseNoBonusRounds || m_listTxtNoBonusRounds.Count == 0)
            return;
        if (!bonus)
        {
            Add(m_listTxtNoBonusRounds[0], 1);
            return;
        }
        for (var i = m_listTxtNoBonusRounds.Count - 1; i > 0; i--)
            m_listTxtNoBonusRounds[i].Text = m_listTxtNoBonusRounds[i - 1].Text;
        m_listTxtNoBonusRounds[0].Text = "0";
    }

    protected override void OnStart() => Start();

    /// <summary>Four rows, each with a number for every column.</summary>
    private string[][] ReadTable(封包解析 data) =>
        [ReadRow(data, 2), m_bShowRounds ? ReadRow(data, 2) : [], ReadRow(data, 4), ReadRow(data, 4)];

    private string[] ReadRow(封包解析 data, int width)
    {
        var row = new string[m_iCount];
        for (var i = 0; i < m_iCount; i++)
            row[i] = ZibUtility.GetNumberWithComma(data.Get_Long(width));
        return row;
    }

    private void Show(string[][] table)
    {
        for (var column = 0; column < m_listHistoricalData.Count; column++)
        for (var row = 0; row < table.Length; row++)
            if (m_listHistoricalData[column].Labels[row] is { } label)
                label.Text = table[row][column];
    }

    private Label? Find(string path) => Node.Find(path)?.Get<Label>();

    private Label? FindNoBonusRound(int index) =>
        m_tmNoBonusRoot == null
            ? Find($"NoBonusRounds/txtNoBonusRound{index}")
            : m_tmNoBonusRoot.Find($"txtNoBonusRound{index}")?.Get<Label>();

    private static void Add(Label? label, long value)
    {
        if (label != null && value != 0)
            label.Text = addStringValue(label.Text, value);
    }

    private sealed record HistoricalData(Label? txtBonus, Label? txtRounds, Label? txtTotalBet, Label? txtScore)
    {
        public Label?[] Labels { get; } = [txtBonus, txtRounds, txtTotalBet, txtScore];
    }
}
