using System.Globalization;
using Engine;
using Utility;

namespace Lobby;

/// <summary>The keyword of the week.</summary>
public sealed class XUKeyWord
{
    private const int FirstText = 25327;
    private const int LastText = 25333;

    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    public List<string> arrDate { get; } = [];

    public List<string> arrKeyWord { get; } = [];

    /// <summary>The keywords in small letters.</summary>
    public List<string> arrCompare { get; } = [];

    /// <summary>Reads a date and a keyword from each of the texts.</summary>
    public void Init()
    {
        arrDate.Clear();
        arrKeyWord.Clear();
        arrCompare.Clear();
        for (var text = FirstText; text <= LastText; text++)
            if (ZibUtility.GetSystemMsg(text).Split(',') is [var date, var keyword, ..])
            {
                arrDate.Add(date);
                arrKeyWord.Add(keyword);
                arrCompare.Add(keyword.ToLowerInvariant());
            }
    }

    /// <summary>Empty in a week without one.</summary>
    public string getKeyWord()
    {
        var now = Stage.Clock.UtcNow.ToLocalTime();
        var week = arrDate.FindIndex(text =>
            DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) && date <= now && now <= date + Week
        );
        return week < 0 ? "" : arrKeyWord[week];
    }
}
