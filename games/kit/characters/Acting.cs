using Engine;

namespace Games.Kit;

/// <summary>The frames in which a baked figure acts: "NAME_act_00" and onwards.</summary>
public static class Acting
{
    public const float FramesPerSecond = 12;

    /// <summary>None for a figure that was baked still.</summary>
    public static string[] FramesOf(Atlas? art, string figure) =>
        [
            .. Enumerable
                .Range(0, int.MaxValue)
                .Select(frame => $"{figure}_act_{frame:00}")
                .TakeWhile(name => art?.Get(name) != null),
        ];
}
