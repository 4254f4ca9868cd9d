/*
 * Plays the ranking news that RankPacketParse has queued, one bubble at a time. StartHint begins
 * only when nothing is playing. ShowNext takes entries from the queue until one suits the player's
 * wealth, lays it out and sets a timer; when that runs out, OnShown moves on to the next entry or
 * ends the run and tells the listener. Entries that don't suit are dropped for good.
 */
using Engine;
using Rank;

/// <summary>The bubble over the ranking's button: a new period for most players, changes of place for the very rich.</summary>
public sealed class RankHintItem : HintItem
{
    /// <summary>Of the bubble, from the button that it points at.</summary>
    public const float MiddleX = -66;

    private const float waitSeconds = 3;

    private Node? content;

    private static RankPacketParse? Parser => XMain.instance?.lobby?.Feature<RankPacketParse>();

    public static bool checkNeedShow() => Parser?.RankChange == true;

    public override void StartHint()
    {
        if (!IsPlaying)
            ShowNext();
    }

    public override void Stop()
    {
        // A timer left running would call OnShown after the stop and bring up the next hint.
        CancelLater();
        base.Stop();
    }

    private bool ShowNext()
    {
        // Without a parser the condition is null, not true, so the loop ends just as it does on an
        // empty queue.
        while (Parser?.hintDatas.TryDequeue(out var hint) == true)
        {
            var isRich = RankPacketParse.IsMoneyOverOneBillion;
            var log = hint.rankMessageType switch
            {
                RankMessageType.RankOpen when !isRich => "大廳顯示-排行榜開啟",
                RankMessageType.RankUp when isRich => "大廳顯示-排行上升",
                RankMessageType.RankDown when isRich => "大廳顯示-排行下降",
                _ => null,
            };
            // Wealth is read now and not when the news was queued, so a rise queued for a player
            // who has since fallen to a billion or less is skipped.
            if (log == null)
                continue;
            Log.Info(log);
            Lay(hint);
            IsPlaying = true;
            SetActive(true);
            Later(waitSeconds, OnShown);
            return true;
        }
        return false;
    }

    private void Lay(Rank.HintData hint)
    {
        // The item is reused for the whole queue, so the former bubble has to go before the next
        // is laid.
        content?.Destroy();
        content = Node.AddNode("Content", MiddleX);
        content.AddSprite($"title_s_{hint.rankType}", -90, 1, atlas: RankMgr.Art);
        if (hint.rankMessageType == RankMessageType.RankOpen)
        {
            content.AddSprite("tip_word_1", -184, 2, 46, 46, RankMgr.Art).Node.Swaying(8, 0.6f);
            content.AddSprite($"tip_word_{hint.rankType}", 90, 0, atlas: RankMgr.Art);
            return;
        }
        content.AddSprite("icon_trophy1", -184, 2, 46, 46).Node.Swaying(8, 0.6f);
        var isUp = hint.rankMessageType == RankMessageType.RankUp;
        content.AddSprite(isUp ? "rank_up" : "rank_down", 24, 0, atlas: RankMgr.Art).Node.Beating();
        content.AddLabel($"第 {hint.rank} 名", 100, 0, 24, TextStyle.Amount);
    }

    private void OnShown()
    {
        // On true a new timer is already running, and Stop would cancel it.
        if (ShowNext())
            return;
        Stop();
        m_onPlayFinished?.Invoke();
    }
}
