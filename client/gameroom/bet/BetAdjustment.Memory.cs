using Engine;
using Utility;

namespace Public;

/// <summary>
/// The bet that a game begins with. One bet, in coins, goes with the player from game to game; where the steps are others,
/// he finds the highest that isn't above it.
/// </summary>
public sealed partial class BetAdjustment
{
    /// <summary>Stands for the games that share one bet, as game 0 does in the table of the games.</summary>
    private const int Shared = 0;

    /// <summary>
    /// These games remember a bet of their own: the system's own list, and the games that pay for what has been gathered in them
    /// by the bet of the last piece: 69, 215, 234 and 237.
    /// </summary>
    private static readonly int[] specificGameNo = [3, 7, 8, 20, 21, 24, 29, 30, 32, 34, 69, 73, 215, 234, 237];

    /// <summary>As a multiple of the unit. Only who has never bet begins with the highest.</summary>
    public float CurrentBetRatio =>
        Keeper != Shared && IsRemembered ? Preferences.GetFloat(KeyOf(Keeper), 1)
        : XMain.instance != null && BetElsewhere is { } bet ? betSetting.GetRatioFor(bet)
        : GetMaxBetRatioByLevel;

    /// <summary>False in a game that the player has not bet in yet, if it remembers a bet of its own.</summary>
    public bool IsRemembered => XMain.instance != null && Preferences.Has(KeyOf(Keeper));

    /// <summary>The game under whose number the bet is kept.</summary>
    private static int Keeper =>
        XMain.instance is { GameID: var game } && specificGameNo.Contains(game) ? game : Shared;

    private BetAdjustmentSetting UsualLadder => ZibUtility.GameStreet?.defaultBetSetting ?? betSetting;

    /// <summary>In coins: the shared bet, or else the lowest of the games that remember their own.</summary>
    private int? BetElsewhere => SharedBet ?? specificGameNo.Min(BetIn);

    /// <summary>
    /// In coins. It may lie between the steps of most games, so the one below it is kept, too: older versions know no more than
    /// that, and would go on with a bet that the server refuses.
    /// </summary>
    private int? SharedBet
    {
        get
        {
            if (BetIn(Shared, UsualLadder) is not { } step)
                return null;
            var coins = Preferences.GetInt(CoinsKey, step);
            return UsualLadder.GetRatioFor(coins) * UsualLadder.單注金額 == step ? coins : step;
        }
        set
        {
            Preferences.SetInt(CoinsKey, value!.Value);
            Preferences.SetFloat(KeyOf(Shared), UsualLadder.GetRatioFor(value.Value));
        }
    }

    private static string CoinsKey => $"Bet_{Lobby.BasicInfo.UserID}";

    private static string KeyOf(int game) => $"BetRatio_{Lobby.BasicInfo.UserID}{(game == Shared ? "" : $".{game}")}";

    private static int? BetIn(int game) => BetIn(game, ZibUtility.GameStreet?.GetBetSetting(game));

    private static int? BetIn(int game, BetAdjustmentSetting? ladder) =>
        ladder != null && Preferences.Has(KeyOf(game))
            ? (int)MathF.Round(Preferences.GetFloat(KeyOf(game), 1) * ladder.單注金額)
            : null;

    /// <summary>A spin begins with this bet.</summary>
    /// <param name="isFree">An extra spin: who raises his bet for it doesn't want to pay as much in the next game.</param>
    public void SaveBetRatio(int betValue, bool isFree = false)
    {
        if (XMain.instance == null)
            return;
        // who takes what he finds at a machine with other steps has not chosen another bet
        var found = GetCurrentFitBetValue();
        var isChosen = Keeper == Shared && (betValue < found || (betValue > found && !isFree));
        if (isChosen || !Preferences.Has(KeyOf(Shared)))
            SharedBet = betValue;
        if (Keeper != Shared)
            Preferences.SetFloat(KeyOf(Keeper), betValue / OneBetValue);
    }

    /// <summary>The bet to start a game with.</summary>
    public int GetCurrentFitBetValue() => FitLevel(CurrentBetRatio);

    /// <summary>The step for this bet, as far as the level allows.</summary>
    public int GetStepFor(int betValue) => FitLevel(betSetting.GetRatioFor(betValue));

    private int FitLevel(float ratio) => (int)(MathF.Min(ratio, GetMaxBetRatioByLevel) * OneBetValue);
}
