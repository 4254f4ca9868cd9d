using System.Globalization;
using Engine;
using Utility;

namespace Public;

/// <summary>Tiers of great wins whose bounds stand in a system text: multiples of the bet, parted by commas.</summary>
public sealed class SuperWinRuler
{
    private readonly int[] m_iAryBetMagnification;
    private readonly int[] m_iAryNotShowGame;
    private bool m_bCanShow = true;

    public SuperWinRuler(int textNumber, int[] notShowGames)
    {
        m_iAryNotShowGame = notShowGames;
        m_iAryBetMagnification = Array.ConvertAll(ZibUtility.GetSystemMsg(textNumber).Split(','), Parse);

        int Parse(string part)
        {
            if (!int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var times))
                Log.Error($"系統文字編號 : {textNumber} SpecailWin倍率的系統文字有誤");
            return times;
        }
    }

    public void setGameNeedShowSuperWin(int game) => m_bCanShow &= !m_iAryNotShowGame.Contains(game);

    /// <summary>How many bounds the win has reached.</summary>
    public int getWinType(long win, long bet)
    {
        if (!m_bCanShow)
            return 0;
        if (bet != 0)
            return m_iAryBetMagnification.TakeWhile(times => win / bet >= times).Count();
        Log.Error("SpecailWin押注額為零無法正常判斷");
        return 0;
    }
}
