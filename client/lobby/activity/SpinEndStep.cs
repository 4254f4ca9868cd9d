namespace Lobby;

/// <summary>The event's step between two spins, which auto play waits for.</summary>
public static class SpinEndStep
{
    /// <summary>Does nothing while another step runs, or none.</summary>
    public static void End() => XMain.instance?.lobby?.g_beforeAutoBetEventMgr.EndStep(RoundEndSteps.Event);
}
