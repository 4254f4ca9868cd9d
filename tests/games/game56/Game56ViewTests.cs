/*
 * Plays hand-made results through the real scene of the game. `Play` enters as a guest, spins,
 * hands the bytes to the game's root as if they had arrived, and waits until the round is over;
 * the panel must then show the win, with no errors logged.
 */
using Communication;
using Engine;
using Game56;
using Games.Kit;

namespace Tests.Games;

/// <summary>Results that the house never deals, but another server may send.</summary>
public sealed class Game56ViewTests : IDisposable
{
    private readonly Guest guest = new(GameBook.Find(Scene.Game)!);

    public void Dispose() => guest.Dispose();

    /// <summary>Smoke without a cell to spoil, and a cell that holds nothing known.</summary>
    [Fact]
    public void A_chest_game_may_lack_what_it_announces()
    {
        // Coins make 3 times the bet in the first round and 2 in the second, hence a win of 5
        // bets; the unknown 8 adds nothing.
        ChestRound[] rounds = [ReadRound("132181", DragonAct.Smoke), ReadRound("333330", DragonAct.None)];
        Play(
            bet => 5 * bet,
            [
                .. Messages.WriteBoard([9, 3, 3, 3, 9, 4, 4, 4, 5, 5, 5, 5, 6, 6, 6, 6, Den.Bonus]),
                0,
                .. Messages.WriteChestHead(rounds),
                .. rounds.SelectMany(Messages.WriteChestRound),
                0,
            ]
        );

        static ChestRound ReadRound(string lowerFloor, DragonAct act) =>
            ChestRound.Of([.. lowerFloor.Select(cell => cell - '0')], act);
    }

    [Fact]
    public void Free_games_may_be_few_and_burn_nothing()
    {
        var board = Messages.WriteBoard([3, 3, 3, 3, 4, 4, 4, 4, 5, 5, 5, 5, 6, 6, 6, 6, Den.Egg]);
        Play(_ => 0, [.. board, 2, .. board, 3, .. board, 0, 0]);
    }

    private void Play(Func<int, long> winOf, byte[] boards)
    {
        // The line is silenced before the spin so that the round is played from this payload, and
        // the bet is read from the panel only once the guest has entered.
        guest.Enter();
        guest.SilenceLine();
        guest.Spin();
        guest.Frames(2);
        var win = winOf(guest.Panel.TotalBetValue);
        byte[] payload = [20, .. new byte[6], .. 封包解析.數值轉byte_6(win), .. boards];
        Scenes.Current.GetBelow<GameRoot>().Single().NetworkHandle(ref payload);
        guest.RestoreLine();
        guest.Until(() => !guest.IsPlaying, "the end of the round");
        Assert.Equal(win, guest.Panel.ScoreValue);
        Assert.Empty(guest.Errors);
    }
}
