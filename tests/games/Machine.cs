using Engine;
using Games.Kit;

namespace Tests.Games;

/// <summary>A game's scene that runs by itself, without a client or a house, and is stepped by hand.</summary>
internal static class Machine
{
    private const int MostFrames = 100_000;

    public static IEnumerable<T> All<T>()
        where T : Component => Scenes.Current.GetBelow<T>();

    /// <summary>The test answers in place of the house: with this result, or by handing its own to the game.</summary>
    public static void TakeHouse(byte[]? result = null)
    {
        var house = All<LoneHouse>().Single();
        house.Destroy();
        if (result != null)
            house.Node.Add<Dealer>(dealer => (dealer.Game, dealer.Result) = (house.Game, result));
    }

    public static void Steps(int count)
    {
        for (var i = 0; i < count; i++)
        {
            Stage.Step();
            Stage.EndFrame();
        }
    }

    /// <summary>Steps, and presses the buttons of notices, until something holds.</summary>
    /// <param name="act">What else the player does three times a second.</param>
    /// <returns>The frames that it took.</returns>
    public static int Until(Func<bool> holds, Action? act = null)
    {
        for (var frame = 0; frame < MostFrames; frame++)
        {
            if (holds())
                return frame;
            if (frame % 20 == 0)
            {
                foreach (var notice in All<AnimationEvnetObject>().ToArray())
                    notice.OnClickButton();
                act?.Invoke();
            }
            Steps(1);
        }
        throw new TimeoutException("It never comes to that.");
    }

    private sealed class Dealer : Component, IOfflineSource
    {
        private const byte Bet = 20;

        public GameInstance Game { get; set; } = null!;

        public byte[] Result { get; set; } = [];

        public void Hear(byte[] request)
        {
            if (request[0] == Bet)
                Game.Deliver(Result);
        }
    }
}
