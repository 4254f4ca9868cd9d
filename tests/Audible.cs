using Engine;

namespace Tests;

/// <summary>What a player hears at this moment, by the names of the sounds.</summary>
internal static class Audible
{
    public static string All => NamesOf(_ => true);

    /// <summary>Never more than one piece, but for those that fade out.</summary>
    public static string Music =>
        NamesOf(source => source.Group == MixerGroup.Music && !source.Node.Name.StartsWith("FadeOut"));

    /// <summary>The effects that go on until somebody ends them.</summary>
    public static string Loops => NamesOf(source => source.Group != MixerGroup.Music && source.Loop);

    private static string NamesOf(Func<SoundSource, bool> asked) =>
        string.Join(
            ", ",
            from root in (Node[])[Stage.Persistent, Scenes.Current]
            from source in root.GetBelow<SoundSource>()
            where source is { IsPlaying: true, IsHeld: false, Volume: > 0 } && asked(source)
            orderby source.Clip!.Name
            select source.Clip!.Name
        );
}
