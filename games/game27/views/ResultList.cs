/*
 * Keeps the latest throws and shows them in a scrolling window. The constructor makes a fixed set
 * of lines, one for each throw that can be kept, and later changes rewrite these lines instead of
 * building new ones. Both add and Replace end in Replace, which trims the data and then pairs it,
 * newest first, with the lines.
 */
using Engine;
using Utility;

namespace Game27;

/// <summary>The window of the latest fifty throws, the newest first, in two columns.</summary>
public sealed class ResultList
{
    private const int m_nHeightGap = 46;
    private const int m_nWidthGap = 410;

    /// <summary>
    /// Oldest first, the reverse of what the window shows.
    /// </summary>
    private readonly List<Throw> m_listDataResult = [];
    private readonly List<ResultUnit> m_listUIResult = [];

    public ResultList(Node parent)
    {
        Window = Scene.AddWindow(parent, "開骰紀錄", 950, 580);
        Window.Body.AddSprite("panel_inset", 0, -14, 876, 480);
        var list = new ScrollList(Window.Body, -14, -14, 2 * m_nWidthGap, 460);
        int[] lines = [.. Enumerable.Range(1, Messages.HistoryLength)];
        list.Fill(lines, m_nHeightGap, (cell, line) => m_listUIResult.Add(new(cell, line)), columns: 2);
        // Closing scrolls back, so the window opens again at the newest throw.
        Window.Closed.Add(list.View.ResetPosition);
    }

    public Popup Window { get; }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Throw> Results => m_listDataResult;

    /// <summary>
    /// The new array is complete before Replace clears the list it was copied from.
    /// </summary>
    public void add(Throw dice) => Replace([.. m_listDataResult, dice]);

    public void Replace(Throw[] results)
    {
        m_listDataResult.Clear();
        // Only the end of the array is kept, so once the history is full each added throw pushes
        // out the oldest.
        m_listDataResult.AddRange(results.TakeLast(Messages.HistoryLength));
        foreach (var (line, dice) in m_listUIResult.Zip(Enumerable.Reverse(m_listDataResult)))
            line.setUI(dice);
    }

    private sealed class ResultUnit
    {
        /// <summary>
        /// Numbers of the system messages that supply the words for the three outcomes.
        /// </summary>
        private const int TripleText = 994;
        private const int BigText = 995;
        private const int SmallText = 996;

        private readonly Sprite[] m_sprSi;
        private readonly Label m_txtTotalPoint;
        private readonly Label m_txtResult;

        public ResultUnit(Node cell, int line)
        {
            cell.AddSprite("cell_dark", 0, 0, m_nWidthGap - 8, m_nHeightGap - 2, Scene.Art);
            cell.AddLabel($"{line:D2}", -164, 0, 20, TextStyle.Outlined);
            // Three dice centred on -56, at -98, -56 and -14.
            m_sprSi = DiceSprites.Add(cell, -56, 0, 38, 42);
            m_txtTotalPoint = cell.AddLabel("", 60, 0, 26, TextStyle.Outlined);
            m_txtResult = cell.AddLabel("", 142, 0, 26, TextStyle.Outlined, 85);
        }

        public void setUI(Throw dice)
        {
            // The triple is tested first, because a triple may count as big as well.
            var (text, color) =
                dice.IsTriple ? (TripleText, Color.FromBytes(255, 0, 0))
                : dice.IsBig ? (BigText, Color.FromBytes(0, 255, 0))
                : (SmallText, Color.FromBytes(255, 200, 0));
            // A sum of 0 leaves the total blank.
            DiceSprites.Show(m_sprSi, dice);
            (m_txtTotalPoint.Text, m_txtResult.Text) = (
                dice.Sum > 0 ? $"{dice.Sum}" : "",
                ZibUtility.GetSystemMsg(text)
            );
            // Total and outcome share the colour chosen above.
            m_txtTotalPoint.Color = m_txtResult.Color = color;
        }
    }
}
