/*
 * Gathers the foods of purchases until they are to be shown. ProcessItemsData adds each payload to
 * foodList; Show takes the whole list, empties it and opens a popup, or finishes at once when
 * there is nothing to show. Both ways end in Close, which calls the callback given to Show.
 */
using Communication;
using Engine;

namespace Lobby.MothersDay;

/// <summary>Shows the foods that came with a purchase, in a window as large as they need.</summary>
public sealed class MothersDayActivityItemHandler : AbstractActivityItemHandler
{
    private const int maxQuantityInAPage = 8;
    private const int Cell = 150;

    /// <summary>Foods that have not been shown yet; a second purchase may follow before the first one's are.</summary>
    private readonly OrderedDictionary<byte, int> foodList = [];

    public override void ProcessItemsData(byte[] payload)
    {
        var data = new 封包解析(payload, 2);
        for (int count = data.Get_Byte(); count > 0; count--)
        {
            var food = data.Get_Byte();
            // A food that is listed already is summed up: 3 and then 2 give 5 in one cell.
            foodList[food] = foodList.GetValueOrDefault(food) + data.Get_Byte();
        }
    }

    public override void Show(Action onClose)
    {
        m_dOnClose = onClose;
        var foods = foodList.ToArray();
        foodList.Clear();
        if (foods.Length == 0)
        {
            Close();
            return;
        }
        var rows = foods.Length <= 4 ? 1 : 2;
        // Rounded up: 5 foods in 2 rows take 3 columns, and 9 are counted as 8, which makes 4.
        var columns = (Math.Min(foods.Length, maxQuantityInAPage) + rows - 1) / rows;
        var view = Node.AddPopup("加贈食材", Math.Max(columns, 3) * Cell + 130, rows * Cell + 200, Tone.Red);
        view.CloseButton.Node.Name = "CloseFoods";
        new Pager(view.Body, 0, 0, columns * Cell, rows * Cell, columns, rows).Fill(
            foods,
            (Node cell, KeyValuePair<byte, int> food) =>
            {
                cell.AddReward($"{food.Key}", 0, 12, 96, MothersDayCollector.Art);
                cell.AddLabel($"x{food.Value}", 0, -52, 28, TextStyle.Amount);
            },
            toFirstPage: false
        );
        view.Closed.Add(view.Node.Destroy);
        view.Closed.Add(Close);
        view.Open();
    }

    /// <summary>
    /// The callback is taken out before it is called, so a second Close does nothing.
    /// </summary>
    private void Close()
    {
        (var onClose, m_dOnClose) = (m_dOnClose, null);
        onClose?.Invoke();
    }
}
