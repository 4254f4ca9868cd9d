using Engine;
using Games.Kit;

namespace Tests.Games;

/// <summary>A game's scene that runs by itself, without a client or a house, and is stepped by hand.</summary>
internal static class Machine
{
    private const int MostFrames = 100_000;

    public static IEnumerable<T> All<T>()
        where T : Component => Scenes.Current.GetBelow<T>();

    public static void Steps(int count)
    {
        for (var i = 0; i < count; i++)
        {
            Stage.Step();
            Stage.EndFrame();
        }
    }

    /// <summary>Steps, and presses the buttons of notices, until something holds.</summary>
    /// <returns>The frames that it took.</returns>
    public static int Until(Func<bool> holds)
    {
        for (var frame = 0; frame < MostFrames; frame++)
        {
            if (holds())
                return frame;
            if (frame % 20 == 0)
                foreach (var notice in All<AnimationEvnetObject>().ToArray())
                    notice.OnClickButton();
            Steps(1);
        }
        throw new TimeoutException("It never comes to that.");
    }
}
