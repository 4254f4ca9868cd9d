using Communication;
using Lobby.Inbox;

namespace House;

/// <summary>Makes a gift of the award of each new level, and tells the client of the highest one.</summary>
[LobbyFeature]
internal sealed class LevelUps : HouseService
{
    private const string Awarded = "level.awarded";
    private const byte Command = (byte)EMainCommand.UpdateLevel;
    private const int AwardText = 520190;

    private int awarded;
    private 封包解析? untold;

    public override void Joined()
    {
        awarded = Account.Recall<int?>(Awarded) ?? Account.Level;
        Account.Keep(Awarded, awarded);
    }

    public override void Received(byte[] payload) { }

    public override void Tick()
    {
        Award();
        if (untold == null)
            return;
        Find<PlayerNews>()?.Tick(); // the bar runs full before the level is greeted
        SendHeld(untold);
        untold = null;
    }

    /// <summary>One bet can pass several levels.</summary>
    public void Award()
    {
        while (awarded < Account.Level)
        {
            Account.Keep(Awarded, ++awarded);
            var coins = LevelAwards.Of(awarded);
            var key = coins > 0 ? Give(new Gift(EGiftIndex.LevelUp, coins) { Content = $"{AwardText}" }) : 0;
            Find<DailyMissions>()?.Count(Lobby.DailyMissionType.LevelUp);
            untold = new();
            untold.Add_Bytes([0, Command]);
            untold.Add_int_3(awarded);
            untold.Add_int_3(coins);
            untold.Add_ULong_6(key);
        }
    }
}
