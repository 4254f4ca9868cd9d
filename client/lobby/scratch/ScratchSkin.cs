namespace Lobby.Scratch;

/// <summary>One of the two scratch events, and the bundles of its art.</summary>
/// <param name="Collector">The name of the collector's template.</param>
public sealed record ScratchSkin(EActivity Id, string Collector, Tone Tone)
{
    public static readonly ScratchSkin LuckyIrish = new(EActivity.LuckyIrish, "luckyIrishCollector", Tone.Green);
    public static readonly ScratchSkin NationalDay = new(EActivity.NationalDay, "nationalDayCollector", Tone.Blue);

    /// <summary>Its cards show plain prizes and multiply the win afterwards; the others show prizes that are raised already.</summary>
    public bool IsNationalDay => Id == EActivity.NationalDay;

    public string PageArt => Id.ToString().ToLowerInvariant();

    public string CardArt => PageArt + "scratchpanel";

    public string CollectorArt => PageArt + "collector";

    /// <summary>What a step from 1 to 4 does to the prizes.</summary>
    public string NameOf(int magnitude) => IsNationalDay ? $"x{magnitude + 1}" : $"{magnitude * 100}%";
}
