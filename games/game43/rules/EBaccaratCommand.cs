namespace Game43;

/// <summary>The first byte of every packet of the table service.</summary>
public static class EBaccaratCommand
{
    public const byte TableList = 1;
    public const byte LoginTableFailed = 10;
    public const byte LoginTable = 11;
    public const byte LoginTableSuccess = 11;
    public const byte LogoutTable = 12;
    public const byte LogoutTableSuccess = 12;
    public const byte LoginSinglePlayer = 13;
    public const byte LogoutSinglePlayerNotKeep = 14;
    public const byte Bet = 21;
    public const byte BetStatus = 21;
    public const byte BetStatusSelf = 22;
    public const byte BetFailed = 31;
    public const byte ForceUpdate = 80;
    public const byte InitBet = 81;
    public const byte PlayerIn = 90;
    public const byte PlayerOut = 91;
    public const byte Exit = 100;
    public const byte NormalStep = 150;
    public const byte RoadsEnterGame = 160;
    public const byte RoadsInGame = 161;
    public const byte CountDown = 200;
    public const byte Life = 251;
}

/// <summary>The steps of a round. The server tells those up to <see cref="Result"/>; the show counts on by itself.</summary>
public static class Step
{
    public const byte NewRound = 0;
    public const byte Shuffle = 1;
    public const byte FirstBetting = 2;
    public const byte Betting = 3;
    public const byte Result = 4;
    public const byte PlayerThirdCard = 5;
    public const byte BankerThirdCard = 6;
    public const byte ResultShown = 7;
}
