using Communication;
using Jux;

namespace House;

/// <summary>
/// Coins for nothing every half hour, and twice as many for a player who watches an advert. The first few of a day are
/// generous; after them there is always enough for a spin or two.
/// </summary>
[LobbyFeature(0, (byte)EMainCommand.UpdateCoin)]
internal sealed class FreeCoins : HouseService
{
    private const string Wait = "freecoins.next";
    private const string Taken = "freecoins.taken";
    private const int GenerousOnesADay = 4;
    private const byte Take = 1;
    private const byte AskTimer = 2;
    private const byte AskAdvert = 21;
    private const byte WithAdvert = 1;

    private static readonly TimeSpan Period = TimeSpan.FromMinutes(30);

    private int Amount => TimesToday(Taken) < GenerousOnesADay ? (int)Account.Scaled(20_000) : Economy.LowestBet;

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [_, _, AskTimer, ..]:
                TellTimer();
                break;
            case [_, _, Take, var way, ..]:
                if (TryStartWait(Wait, Period))
                {
                    Account.Coins.Pay(way == WithAdvert ? Amount * 2 : Amount);
                    CountToday(Taken);
                    TellMoney(); // by this the client knows that it has got its coins
                    Find<DailyMissions>()?.Count(Lobby.DailyMissionType.PressCollect);
                    Find<Achievements>()?.Count(Achievement.FreeCoins);
                }
                TellTimer();
                break;
            case [_, _, AskAdvert, ..]:
                var advert = new 封包解析();
                advert.Add_Bytes([0, 33, AskAdvert]);
                advert.Add_int_3(Amount);
                advert.Add_DateTime(default); // there is always one
                Send(advert);
                break;
        }
    }

    /// <summary>The sum on the bar was that of a day with all its generous ones taken. Back from a game the bar asks.</summary>
    public override void NewDay()
    {
        if (!Seat.Session.IsInGame)
            TellTimer();
    }

    private void TellTimer()
    {
        var secondsLeft = (int)Math.Ceiling(WaitLeft(Wait, Period).TotalSeconds);
        Send(MakeUpCoinMessages.WriteTimer(secondsLeft, (int)Period.TotalSeconds, Amount));
    }
}
