/*
 * Leads a player through stages of games by keeping one small Place in his account and filling in
 * the stage from the table whenever it is needed. Feed adds settled rounds to the mission counts
 * of the current station; Received answers the page, pays rewards and steps to the next station or
 * stage. Both see the stage through Describe, so a change must be written to Now before another
 * Describe can show it. Finish turns rewards of a completed game that are still uncollected into
 * gifts.
 */
using Lobby;
using Lobby.GameQuest;
using EGiftIndex = Lobby.Inbox.EGiftIndex;

namespace House;

/// <summary>
/// The journey through stages of six games. Only the current game counts. Its reward is paid when asked for; the player
/// then moves on when his page has shown the way, and to the next stage with the reward of this one.
/// </summary>
[TimedEvent(EActivity.GameQuest, "quest")]
internal sealed class Journey : EventService
{
    private const string Kept = "quest";
    private const int LateRewardText = 520192;

    private readonly DataFactory table = new(Tables.Lines(DataFactory.TableName));

    private Place Now
    {
        get => Account.Recall<Place>(Kept) ?? Place.StartOf(1, 0);
        set => Account.Keep(Kept, value);
    }

    public override void Begin() => Account.Drop(Kept);

    public override void Finish(EventRun run)
    {
        var stage = Describe(Now);
        if (stage.NowGameQuestData is not { IsComplete: true } game)
            return;
        // The game's own reward is owed unless it is already paid, the stage's only if this was
        // its last game. With the last game paid and the stage's reward not yet asked for, just
        // TotalReward is given.
        var coins =
            (stage.IsGetReward ? 0 : game.lGameClearCoin) + (stage.GetNextGameID() == 0 ? stage.TotalReward : 0);
        var spins = stage.IsGetReward ? 0 : game.ExtraSpin;
        if (coins > 0)
            Give(new Gift(EGiftIndex.Other, coins) { Content = $"{LateRewardText}" });
        if (spins > 0)
            Give(new Gift(EGiftIndex.FreeSpinTime, spins) { Content = $"{LateRewardText}" });
        Account.Drop(Kept);
    }

    public override void Feed(SettledRound round)
    {
        var place = Now;
        if (Describe(place).NowGameQuestData is not { IsComplete: false } game || game.iGameID != round.Game)
            return;
        // Counts stop at the target: at 8 of 10, a round worth 5 gives 10. The chained assignment
        // fills both the array that is kept and the mission that the progress message is made
        // from.
        foreach (var (i, mission) in game.MissionDatas.Index())
            place.Counts[i] = mission.lMissionCurrent = Math.Min(
                mission.lMissionTarget,
                mission.lMissionCurrent + Count(mission.eMissionType, round)
            );
        Now = place;
        SendHeld(QuestMessages.Progress(game));
    }

    public override void Received(byte[] payload)
    {
        var stage = Describe(Now);
        switch (payload[3..])
        {
            case [1, 1, ..]:
                Send(QuestMessages.Init(stage));
                break;
            case [1, 2, ..]:
                Send(QuestMessages.MissionData(stage));
                break;
            case [2, 1, 1, var isDoubled, ..]:
                PayGame(stage, isDoubled == 1 ? 2 : 1);
                break;
            // Leaves only a paid game that isn't the stage's last; the last is left through the
            // stage's reward below.
            case [2, 1, 2, ..] when stage is { IsGetReward: true, IsAllClear: false }:
                Now = Place.StartOf(stage.Stage, stage.Station + 1);
                break;
            case [2, 2, ..]:
                // The stage was described before Now changes, so the payment below still goes by
                // the finished one. Asking again finds the new stage unfinished and pays 0.
                if (stage.IsAllClear)
                    Now = Place.StartOf(Math.Min(stage.Stage + 1, byte.MaxValue), 0);
                Pay(stage.IsAllClear ? stage.TotalReward : 0, QuestMessages.StageReward());
                break;
        }
    }

    private void PayGame(GameQuestDataSet stage, int times)
    {
        var game = stage.NowGameQuestData!;
        var isDue = game.IsComplete && !stage.IsGetReward;
        if (isDue)
        {
            // Marked before the reply, whose Describe must already see the game as paid; a second
            // request then finds nothing due.
            Now = Now with { IsPaid = true };
            Account.ExtraSpins += game.ExtraSpin * times;
        }
        Pay(isDue ? game.lGameClearCoin * times : 0, QuestMessages.QuestReward(Describe(Now).IsAllClear));
    }

    /// <summary>The client adds the reward of its table whatever the reply says: where nothing was due it is set right.</summary>
    private void Pay(long coins, Communication.封包解析 reply)
    {
        Account.Coins.Pay(coins);
        Send(reply);
        if (coins == 0)
            TellMoney();
    }

    private GameQuestDataSet Describe(Place place)
    {
        var stage = table.GetCurrentStage(place.Stage);
        // At station 2, stations 0 and 1 are filled to their targets and station 2 takes the kept
        // counts; later ones are left as they are.
        foreach (var (station, game) in stage.gameQuestDatas[..(place.Station + 1)].Index())
        foreach (var (i, mission) in game.MissionDatas.Index())
            mission.lMissionCurrent = station < place.Station ? mission.lMissionTarget : place.Counts[i];
        (stage.GameID, stage.IsGetReward) = (stage.gameQuestDatas[place.Station].iGameID, place.IsPaid);
        (stage.IsAllClear, stage.EndTime) = (
            place.IsPaid && stage.GetNextGameID() == 0,
            Run?.End.ToLocalTime() ?? default
        );
        return stage;
    }

    /// <summary>
    /// Math.Sign makes a win of any size one step: 500 counts 1, no win 0. A type whose guard fails
    /// ends at 0.
    /// </summary>
    private static long Count(EMissionType type, SettledRound round) =>
        type switch
        {
            EMissionType.Win => Math.Sign(round.Win),
            EMissionType.Spin => 1,
            EMissionType.WinMoney => round.Win,
            EMissionType.Bet => round.Bet,
            EMissionType.BigWin when round.IsBigWin => 1,
            EMissionType.GetSpecial when round.HasFreeGames || round.HasBonusGame => 1,
            EMissionType.SpecialWin when round.HasFreeGames || round.HasBonusGame => round.Win,
            EMissionType.GetUnique when round.HasBonusGame => 1,
            EMissionType.UniqueWin when round.HasBonusGame => round.Win,
            _ => 0,
        };

    /// <param name="Counts">Of the three missions at this station.</param>
    private sealed record Place(int Stage, int Station, long[] Counts, bool IsPaid)
    {
        public static Place StartOf(int stage, int station) => new(stage, station, new long[3], false);
    }
}
