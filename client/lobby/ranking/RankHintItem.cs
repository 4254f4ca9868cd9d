using Engine;
using Rank;

/// <summary>The bubble over the ranking's button: a new period for most players, changes of place for the very rich.</summary>
public sealed class RankHintItem : HintItem
{
    private const float waitSeconds = 3;

    private static RankPacketParse? Parser => XMain.instance?.lobby?.Feature<RankPacketParse>();

    public static bool checkNeedShow() => Parser?.RankChange == true;

    public override void StartHint()
    {
        if (!IsPlaying)
            ShowNext();
    }

    public override void Stop()
    {
        CancelLater();
        base.Stop();
    }

    private bool ShowNext()
    {
        while (Parser?.hintDatas.TryDequeue(out var hint) == true)
        {
            var (board, isRich) = ($"{RankInfo.Title(hint.rankType)}榜\n", RankPacketParse.IsMoneyOverOneBillion);
            var (log, text) = hint.rankMessageType switch
            {
                RankMessageType.RankOpen when !isRich => ("大廳顯示-排行榜開啟", "開始囉，快來衝名次！"),
                RankMessageType.RankUp when isRich => ("大廳顯示-排行上升", $"[80FF90]▲ 升到第 {hint.rank} 名[-]"),
                RankMessageType.RankDown when isRich => ("大廳顯示-排行下降", $"[FF9090]▼ 降到第 {hint.rank} 名[-]"),
                _ => ("", ""),
            };
            if (text == "")
                continue;
            Log.Info(log);
            (IsPlaying, m_lblHint.Text) = (true, board + text);
            SetActive(true);
            Later(waitSeconds, OnShown);
            return true;
        }
        return false;
    }

    private void OnShown()
    {
        if (ShowNext())
            return;
        Stop();
        m_onPlayFinished?.Invoke();
    }
}
