/*
 * Builds the popup with a row for each day and the button that opens it. Show fills the rows from
 * an array with the present day first, lamps and numbers both, while ShowToday writes only the
 * numbers of the top row. Each DayData holds the bulbs and labels of its own row.
 */
using Engine;
using Games.Kit;
using Utility;

namespace Game24;

/// <summary>The board of the latest ten days, and the button that opens it.</summary>
public sealed class HistoryMachine
{
    private const int Max_light_Num = 8;
    private const float deltaX = 29.5f;
    private const int RowHeight = 42;

    /// <summary>
    /// The headings and the numbers below them share these right edges. The order must be that of
    /// the values in ShowNumbers, which are matched by place.
    /// </summary>
    private static readonly (string Caption, float X)[] columns = [("得分", 130), ("局數", 270), ("中獎", 380)];

    private readonly DayData[] dayData;

    public HistoryMachine(SlotScene kit, float x, float y)
    {
        var board = kit.Root.AddPopup("近十日紀錄", 920, 560);
        var button = kit.Front.AddButton("round", "", x, y, 60, 60, kit.Bundle);
        button.Node.Name = "BtnHistory";
        button.Node.AddSprite("clipboard", 0, 1, 38, 38, kit.Bundle);
        button.Click.Add(board.Open);
        board.Body.AddLabel("獎勵局", -170, 206, 24, TextStyle.Gold);
        foreach (var (caption, at) in columns)
            board.Body.AddLabel(caption, at, 206, 24, TextStyle.Gold, 0, Align.Right);
        // One column of cells, and the index of a cell is the age of its day.
        dayData =
        [
            .. new BoardShape(1, Day.Count, 0, RowHeight).Cells.Select(
                (place, day) => new DayData(board.Body.AddNode($"day{day}", 0, place.Y - 28), day, kit.Bundle)
            ),
        ];
    }

    /// <summary>Lamps and numbers, the present day first.</summary>
    public void Show(Day[] days)
    {
        // Stops at the shorter of the two: with fewer days than rows, the last rows keep what they
        // show.
        foreach (var (row, day) in dayData.Zip(days))
        {
            row.SetLightAlpha1(day.Lamps);
            row.ShowNumbers(day);
        }
    }

    /// <summary>The lamps stay as they are.</summary>
    public void ShowToday(Day day) => dayData[0].ShowNumbers(day);

    private sealed class DayData
    {
        private readonly Sprite[] lightObj;
        private readonly Label[] numbers;

        public DayData(Node row, int day, string atlas)
        {
            row.AddSprite("row", 0, 0, 850, RowHeight - 4);
            row.AddLabel(day == 0 ? "今天" : $"{day} 天前", -390, 0, 22, null, 120, Align.Left);
            // The bulbs run from -270 to 29.5 * 7 - 270 = -63.5, left of the numbers.
            lightObj =
            [
                .. Enumerable
                    .Range(0, Max_light_Num)
                    .Select(lamp => row.AddSprite("bulb", deltaX * lamp - 270, 0, 24, 24, atlas)),
            ];
            numbers =
            [
                .. columns.Select(column => row.AddLabel("0", column.X, 0, 22, TextStyle.Amount, 130, Align.Right)),
            ];
        }

        /// <summary>
        /// With 3 the bulbs 0 to 2 are bright and the others dim. Zero leaves all dim, and more
        /// than eight lights no more than eight.
        /// </summary>
        public void SetLightAlpha1(int lit)
        {
            for (var lamp = 0; lamp < Max_light_Num; lamp++)
                lightObj[lamp].Alpha = lamp < lit ? 1 : 0.12f;
        }

        public void ShowNumbers(Day day)
        {
            foreach (var (label, number) in numbers.Zip((long[])[day.Score, day.Rounds, day.Pride]))
                label.Text = ZibUtility.GetNumberWithComma(number);
        }
    }
}
