using Engine;
using Utility;

namespace Public;

/// <summary>The bet that a game begins with: the player's last one, which is kept as a multiple of the game's unit.</summary>
public sealed partial class BetAdjustment
{
    /// <summary>Stands for the games that share one bet, as game 0 does in the table of the games.</summary>
    private const int Shared = 0;

    /// <summary>
    /// These games remember a bet of their own, as does each with another unit; the others share one. It is the system's own
    /// list, and the games that pay for what has been gathered in them by the bet of the last piece: 69, 215, 234 and 237.
    /// </summary>
    private static readonly int[] specificGameNo = [3, 7, 8, 20, 21, 24, 29, 30, 32, 34, 69, 73, 215, 234, 237];

    /// <summary>
    /// The remembered bet, as a multiple of the unit. A game without one begins with what the player bets elsewhere, as nearly
    /// as its steps allow; only who has never bet begins with the highest.
    /// </summary>
    public float CurrentBetRatio =>
        IsRemembered ? Preferences.GetFloat(BetRatioKey, 1)
        : XMain.instance != null && BetElsewhere is { } bet ? betSetting.GetRatioFor(bet)
        : GetMaxBetRatioByLevel;

    /// <summary>False in a game that the player has not bet in yet, if it remembers a bet of its own.</summary>
    public bool IsRemembered => XMain.instance != null && Preferences.Has(BetRatioKey);

    private string BetRatioKey =>
        KeyOf(
            XMain.instance is { GameID: var game }
            && (specificGameNo.Contains(game) || OneBetValue != UsualLadder.單注金額)
                ? game
                : Shared
        );

    private BetAdjustmentSetting UsualLadder => ZibUtility.GameStreet?.defaultBetSetting ?? betSetting;

    /// <summary>In coins: the shared bet, or else the lowest of the games that remember their own.</summary>
    private static int? BetElsewhere => BetIn(Shared) ?? specificGameNo.Min(BetIn);

    private static string KeyOf(int game) => $"BetRatio_{Lobby.BasicInfo.UserID}{(game == Shared ? "" : $".{game}")}";

    private static int? BetIn(int game) =>
        Preferences.Has(KeyOf(game)) && ZibUtility.GameStreet?.GetBetSetting(game) is { } ladder
            ? (int)(Preferences.GetFloat(KeyOf(game), 1) * ladder.單注金額)
            : null;

    /// <summary>A spin begins with this bet.</summary>
    public void SaveBetRatio(int betValue)
    {
        if (XMain.instance == null)
            return;
        Preferences.SetFloat(BetRatioKey, betValue / OneBetValue);
        if (!Preferences.Has(KeyOf(Shared)))
            Preferences.SetFloat(KeyOf(Shared), UsualLadder.GetRatioFor(betValue));
    }

    /// <summary>The bet to start a game with.</summary>
    public int GetCurrentFitBetValue() => FitLevel(CurrentBetRatio);

    /// <summary>The step for this bet, as far as the level allows.</summary>
    public int GetStepFor(int betValue) => FitLevel(betSetting.GetRatioFor(betValue));

    private int FitLevel(float ratio) => (int)(MathF.Min(ratio, GetMaxBetRatioByLevel) * OneBetValue);
}
