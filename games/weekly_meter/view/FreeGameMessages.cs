using Games.Kit;

namespace Games.WeeklyMeter;

/// <summary>All that is shown between the board that wins free games and their end.</summary>
/// <param name="herald">The words with which the hero comes.</param>
/// <param name="look">Light and ornaments of the notices.</param>
public sealed class FreeGameMessages(SlotScene kit, string herald, Notice look)
{
    public Banner Entering { get; } = Banner.WithHero(kit, herald, look.Light);

    public Banner Total { get; } = Banner.WithCount(kit, look.Light);

    public TimedNotice Start { get; } = new(kit, look with { Title = "免費遊戲", Unit = "次", Button = "開始" });

    public TimedNotice More { get; } = new(kit, look with { Title = "再加免費遊戲", Unit = "次" });

    public TimedNotice Result { get; } =
        new(kit, look with { Title = "免費遊戲結束", Button = "返回", Sum = Notice.WholeRound });
}
