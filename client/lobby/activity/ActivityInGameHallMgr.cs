using Engine;
using Public;

namespace Lobby;

/// <summary>Fetches the collector of an event: the small widget that shows the player's progress above a game.</summary>
public sealed class ActivityInGameHallMgr
{
    private static readonly Dictionary<EActivity, string> BundleNames = new()
    {
        [EActivity.SnakeLadder] = "DiceCollector",
        [EActivity.CandyLand] = "candyLandCollector",
        [EActivity.GameQuest] = "GameQuestBar",
        [EActivity.Bingo] = "bingoCollector",
        [EActivity.CandyLandHalloween] = "candyLandHalloweenCollector",
        [EActivity.DragonGatePoker] = "dragonGatePokerCollector",
        [EActivity.Christmas] = "christmasCollector",
        [EActivity.LuckyIrish] = "luckyIrishCollector",
        [EActivity.LuckyEaster] = "easterCollector",
        [EActivity.MothersDay] = "mothersDayCollector",
        [EActivity.NationalDay] = "nationalDayCollector",
        [EActivity.CandyLandLaborDay] = "candyLandLaborDayCollector",
    };

    /// <param name="setCollector">Takes the collector's template when it has arrived.</param>
    public void GetCollectorObject(EActivity activity, Action<Template> setCollector)
    {
        if (activity == EActivity.ComingSoon)
            return;
        if (BundleNames.TryGetValue(activity, out var bundle))
            DownloadCollector(bundle, setCollector);
        else
            Log.Error($"取得{activity}的收集器物件失敗");
    }

    private static void DownloadCollector(string bundle, Action<Template> setCollector)
    {
        Log.Info("開始下載AssetBundle_" + bundle);
        AssetMgr.Instance.GetAssetBundle<Template>(
            bundle,
            collector =>
            {
                Log.Info("下載完成_" + bundle);
                setCollector(collector);
            }
        );
    }
}
