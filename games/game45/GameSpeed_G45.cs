using EdgeRuns;

namespace Jux;

/// <summary>The frames of game 45's hits, counted from the moment when the winning icons celebrate.</summary>
public sealed class GameSpeed_G45 : EdgeRunsSpeed
{
    public int g_GameControler_StartShowScoreTick => 11;

    /// <summary>The first arrow is loosed.</summary>
    public int g_GameControler_OpenShootEffectTick => 60;

    /// <summary>It strikes.</summary>
    public int g_GameControler_StartShootEffectTick => 61;
}
