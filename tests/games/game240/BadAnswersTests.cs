using Games.Kit;
using House;
using Lobby;

namespace Tests.Games;

/// <summary>What becomes of a round whose result is no good.</summary>
public sealed class Game240BadAnswersTests
{
    private const int Money = 777_000;

    [Theory]
    [InlineData(new byte[] { 20, 0, 0 })] // cut short
    [InlineData(null)] // never there
    public void The_round_ends_and_the_bet_comes_back(byte[]? answer)
    {
        using var guest = new Guest(GameBook.Find(240)!);
        Machine? machine = null;
        guest.House.Add(ServiceId.Game(240), () => machine = new Machine(answer));
        guest.Enter();
        var before = BasicInfo.Money;
        guest.Spin();
        guest.Until(() => UIMsgBox.IsShow, "the refusal");
        Assert.Equal(before, BasicInfo.Money);
        Guest.PressOk();
        guest.UntilRoundEnds();

        // a result that comes when nobody waits for it still tells what the player has
        machine!.Send([20, 0, 0, 0, 0xB, 0xDB, 0x28, 0, 0, 0, 0, 0, 0, .. new byte[24]]);
        guest.Until(() => BasicInfo.Money == Money, "the money");
        Assert.False(guest.IsPlaying);
    }

    private sealed class Machine(byte[]? answer) : HouseService
    {
        public override void Joined() => Send(7);

        public override void Received(byte[] payload)
        {
            if (payload[0] == 11)
                Send([111, 0, 24, .. new byte[24], 0]);
            else if (answer != null)
                Send(answer);
        }
    }
}
