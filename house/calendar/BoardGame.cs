using Communication;
using Lobby;

namespace House;

/// <summary>An event that is played on a board, of which the account keeps one record.</summary>
/// <param name="id">What its replies begin with.</param>
/// <param name="kept">The record's name in the account.</param>
internal abstract class BoardGame<TState>(EActivity id, string kept) : EventService
    where TState : class
{
    private const int LateRewardText = 520196;

    protected TState Now
    {
        get => Account.Recall<TState>(kept) ?? (Now = First());
        set => Account.Keep(kept, value);
    }

    protected DateTime End => Run!.End.ToLocalTime();

    public override void Begin() => Now = First();

    public override void Finish(EventRun run)
    {
        if (Account.Recall<TState>(kept) is not { } last)
            return;
        Account.Drop(kept);
        var gifts = Uncollected(last).Where(gift => gift.Amount > 0).ToList();
        gifts.ForEach(gift => Give(gift with { Content = $"{LateRewardText}" }));
        // the page adds a prize before it claims it, and may just have done so
        if (gifts.Count > 0)
            TellMoney();
    }

    protected abstract TState First();

    /// <summary>What has been won and not collected.</summary>
    protected virtual IEnumerable<Gift> Uncollected(TState state) => [];

    protected 封包解析 Reply(params ReadOnlySpan<byte> start) => Lobby.EventReply.Begin(id, start);
}
