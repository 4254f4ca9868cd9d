namespace Game60;

/// <summary>The eating contest as it is sent: what each animal eats, a byte for each meal, and the prize of the wheel.</summary>
/// <param name="Dramas">In the order of the message, which is not that of the animals.</param>
/// <param name="PlayerIndex">The drama that the player's animal gets, whichever he chooses.</param>
public sealed record PacketInfo(byte[][] Dramas, int PlayerIndex, int WheelID);

/// <summary>A meal, and the sleep after it if it was one too many.</summary>
/// <param name="iTime">Hundredths of a second.</param>
/// <param name="iNowScore">After it, as <paramref name="iNowSatiety"/>.</param>
public readonly record struct ActionInfo(EFood eFood, ESpeed eSpeed, int iTime, long iNowScore, int iNowSatiety)
{
    public float fTime => iTime / 100f;

    public bool IsSleep => iNowSatiety >= BonusData.SLEEP_SATIETY;
}

/// <param name="iRank">0 for the winner.</param>
public readonly record struct ResultInfo(int iRank, long lScore, bool bIsPlayer);

/// <param name="lBaseWins">The scores that the prize brings to the player's.</param>
public sealed record WheelResultInfo(int iPlayer, int iRank, EWheelUnit eWin, long[] lBaseWins, long lTotalWin);

/// <summary>The whole contest, by animal.</summary>
public sealed record GameInfo(ActionInfo[][] drama, ResultInfo[] resultInfo, WheelResultInfo wheelResultInfo);

/// <summary>Plays the eating contest, for the house that pays it and for the client that shows it.</summary>
public static class DramaSolver
{
    /// <summary>The player's animal gets the drama that was meant for it, and the others the rest at random.</summary>
    public static GameInfo GetGameInfo(PacketInfo packet, int totalBet, int playerChoose, Random random)
    {
        var others = packet.Dramas.Where((_, index) => index != packet.PlayerIndex).ToArray();
        random.Shuffle(others);
        byte[][] dealt = [.. others[..playerChoose], packet.Dramas[packet.PlayerIndex], .. others[playerChoose..]];
        var drama = Array.ConvertAll(dealt, meals => GetActionInfo(meals, totalBet / 100));
        long[] scores = [.. drama.Select(actions => actions.LastOrDefault().iNowScore)];
        var ranks = GetRankByScore(scores);
        ResultInfo[] results =
        [
            .. scores.Select((score, animal) => new ResultInfo(ranks[animal], score, animal == playerChoose)),
        ];
        return new(drama, results, GetWheelResultInfo(GetWheelUnit(packet.WheelID, ranks), results));
    }

    /// <param name="betUnit">A hundredth of the total bet.</param>
    public static ActionInfo[] GetActionInfo(byte[] meals, long betUnit)
    {
        var (score, satiety, isAwaking) = (0L, 0, false);
        var actions = new ActionInfo[meals.Length];
        for (var i = 0; i < meals.Length; i++)
        {
            var (speed, food) = (BonusData.GetSpeed(meals[i] & 0xF), BonusData.GetFood(meals[i] >> 4));
            score += betUnit * BonusData.GetScore(food);
            satiety = Math.Max(0, satiety + BonusData.GetSatiety(food));
            var sleeps = satiety >= BonusData.SLEEP_SATIETY;
            var time =
                !sleeps ? GetEatTime(speed, food, isAwaking)
                : i == meals.Length - 1 ? BonusData.TIME_LAST
                : BonusData.TIME_SLEEP;
            actions[i] = new(food, speed, time, score, Math.Min(satiety, BonusData.SLEEP_SATIETY));
            (satiety, isAwaking) = (sleeps ? 0 : satiety, sleeps);
        }
        return actions;
    }

    /// <summary>How many are better. Equal scores share a place, and the next one stays empty.</summary>
    public static int[] GetRankByScore(long[] scores) =>
        Array.ConvertAll(scores, score => scores.Count(other => other > score));

    /// <summary>The first ids name places: the prize is that of the animal which has reached it.</summary>
    public static EWheelUnit GetWheelUnit(int wheelID, int[] rank) =>
        Array.IndexOf(rank, wheelID) is >= 0 and var animal
            ? EWheelUnit.ANIMAL_1 + animal
            : BonusData.GetWheelUnit(wheelID);

    public static WheelResultInfo GetWheelResultInfo(EWheelUnit win, ResultInfo[] results)
    {
        var player = Array.FindIndex(results, result => result.bIsPlayer);
        var own = results[player].lScore;
        long[] bases =
            BonusData.IsMulti(win) ? [own]
            : win == EWheelUnit.ANIMAL_All
                ? [.. results.Where(result => !result.bIsPlayer).Select(result => result.lScore)]
            : BonusData.GetAnimalIndex(win) is >= 0 and var animal ? [results[animal].lScore]
            : [];
        var total =
            BonusData.IsMulti(win) ? own * BonusData.GetMultiValue(win)
            : bases.Length > 0 ? own + bases.Sum()
            : 0;
        return new(player, results[player].iRank, win, bases, total);
    }

    private static int GetEatTime(ESpeed speed, EFood food, bool isAwaking) =>
        BonusData.GetEatTime(speed)
        + (food == EFood.GOLD_APPLE ? BonusData.TIME_GOLD_APPLE : 0)
        + (isAwaking ? BonusData.TIME_AWAKE : 0);
}
