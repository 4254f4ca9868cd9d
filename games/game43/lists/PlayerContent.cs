using System.Globalization;
using Utility;

namespace Game43;

/// <summary>What the table screen knows of somebody who sits at it.</summary>
public sealed class PlayerContent(string name, int level)
{
    private const int WinRateText = 143004;

    public string cName => name;

    public int level { get; } = level;

    public int winTimes { get; set; }

    public int gameTimes { get; set; }

    /// <summary>Wins less bets in this shoe.</summary>
    public int earn { get; set; }

    /// <summary>On each area, as the server has last told.</summary>
    public long[] BetMoneys { get; set; } = new long[Area.Count];

    /// <summary>The lists show these two, which wait for the end of a show: they would give its result away.</summary>
    public long[] ShownBets { get; set; } = new long[Area.Count];

    public string WinRate { get; private set; } = "";

    public void updateWinRate()
    {
        var rate = gameTimes < 1 ? 0 : (float)winTimes / gameTimes;
        WinRate = string.Format(
            ZibUtility.GetSystemMsg(WinRateText),
            rate.ToString("00.0%", CultureInfo.InvariantCulture)
        );
    }
}
