namespace Lobby.GiftSets;

/// <summary>One of the two gift events: stockings with presents, or bunnies with eggs.</summary>
/// <param name="Collector">The name of the collector's template.</param>
/// <param name="Set">What the player calls a set.</param>
/// <param name="Gift">What he calls one of its gifts.</param>
/// <param name="Open">What one does with a gift.</param>
public sealed record GiftSkin(EActivity Id, string Collector, Tone Tone, string Set, string Gift, string Open)
{
    public static readonly GiftSkin Christmas = new(
        EActivity.Christmas,
        "christmasCollector",
        Tone.Green,
        "聖誕襪",
        "禮物",
        "拆"
    );
    public static readonly GiftSkin Easter = new(
        EActivity.LuckyEaster,
        "easterCollector",
        Tone.Violet,
        "小兔子",
        "彩蛋",
        "敲開"
    );

    public bool IsEaster => Id == EActivity.LuckyEaster;

    public string PageArt => Id.ToString().ToLowerInvariant();

    public string CollectorArt => Collector.ToLowerInvariant();

    /// <summary>Whether the player wants to be asked to the page when a set is ready.</summary>
    public bool NeedHintGo
    {
        get =>
            XMain.instance?.localSetting is not { } own || (IsEaster ? own.NeedHintGoEaster : own.NeedHintGoChristmas);
        set
        {
            if (IsEaster)
                XMain.instance?.localSetting.NeedHintGoEaster = value;
            else
                XMain.instance?.localSetting.NeedHintGoChristmas = value;
        }
    }

    /// <summary>An egg has room for a short number only.</summary>
    public string Write(int prize) =>
        !IsEaster ? $"{prize:N0}"
        : prize >= 1_000_000 ? $"{prize / 1_000_000f:0.#}M"
        : prize >= 1000 ? $"{prize / 1000f:0.#}K"
        : $"{prize}";
}
