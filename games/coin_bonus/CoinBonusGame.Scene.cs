using Engine;
using Game.Tool;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>What the scenes of all coin-bonus games are built of.</summary>
public abstract partial class CoinBonusGame
{
    /// <summary>In which a win line grows from the left to the right.</summary>
    private const int LineFrames = 30;

    private DrawLine AddLines(SlotScene kit)
    {
        var lines = kit.AddLines();
        lines.m_lineDir = new(() =>
        {
            var tip = new Node("Tip");
            var sprite = tip.AddSprite(LineTip.Sprite, 0, 0, LineTip.Size, LineTip.Size, kit.Bundle);
            (sprite.Depth, sprite.Node.LocalAngle) = (10, LineTip.Angle);
            return tip;
        });
        (lines.m_iMoveCount, lines.m_bIsEndCloseDir) = (LineFrames, !LineTip.Stays);
        return lines;
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            GameData.Wild => SymbolRank.Wild,
            GameData.JACKPOT_INDEX or GameData.Coin => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private static NormalReelMgr BuildReels(SlotScene kit, int iconTypeCount)
    {
        var reel = new Template(() =>
        {
            var node = new Node("Reel");
            node.Add<Reel>(r => (r.SlotTemplate, r.m_iSlotIconTypeCount) = (new(() => BuildCell(kit)), iconTypeCount));
            return node;
        });
        var normal = kit.Reels.AddNode("Normal").Add<NormalReelMgr>(reels => reels.m_goReel = reel);
        var bonus = kit.Reels.AddNode("Bonus").Add<BonusReelMgr>(reels => reels.m_goReel = reel);
        (normal.Other, bonus.Other) = (bonus, normal);
        return normal;
    }

    private static Node BuildCell(SlotScene kit)
    {
        var cell = kit.BuildCell();
        CoinWorth.Add(cell);
        return cell;
    }

    private Dictionary<EGameType, BackGroundMgr.World> BuildWorlds(SlotScene kit, NormalView view)
    {
        AddScenery(kit, view);
        return new()
        {
            [EGameType.Normal] = new(null, Color.White, Color.White),
            [EGameType.FreeGame] = BuildFreeWorld(kit, AddWorld(kit, "sky_free"), view),
            [EGameType.Bonus] = BuildBonusWorld(kit, AddWorld(kit, "sky_bonus"), view),
        };
    }

    private static Widget AddWorld(SlotScene kit, string sky)
    {
        // without a picture of its own it only fades what lies in it
        var world = kit.Scenery.AddNode(sky).Add<Sprite>();
        world.Node.AddSprite(sky, atlas: kit.Bundle).Node.Add<Backdrop>();
        return world;
    }

    private MessageMgr BuildNotices(SlotScene kit) =>
        kit.Notices.Add<MessageMgr>(messages =>
        {
            var freeEnd = Build("免費遊戲結束", "返回");
            var bonusStart = Build($"{CoinName}大獎", "開始");
            NoticeNumbers.AddCount(freeEnd, "次免費遊戲");
            NoticeNumbers.ReplaceByCoins(bonusStart, kit.Bundle, $"收集{CoinName}，每個新{CoinName}重置 3 次旋轉！");
            messages.m_arraniEvent =
            [
                Build("免費遊戲", "開始", "次"),
                Build("再加免費遊戲", "繼續", "次"),
                freeEnd,
                bonusStart,
                Build($"{CoinName}大獎結束", "返回"),
            ];
            messages.m_gobjBottomEffect = NoticeNumbers.AddSparks(kit);

            AnimationEvnetObject Build(string title, string button, string unit = "") =>
                NoticeScene.Build(kit, "notice", title, button, unit, DecorateNotice);
        });

    private IEnumerable<Action<Node>> BuildHelp(HelpPages pages, GameData data)
    {
        var paying = Enumerable.Range(0, data.m_iSlotIconTypeCount).Where(icon => icon != GameData.Coin);
        return
        [
            .. pages.Pays([.. paying], data.m_iBoardWidth, PayOf),
            pages.Feature(
                "免費遊戲",
                [GameData.JACKPOT_INDEX],
                "盤面任意位置出現 3 / 4 / 5 個以上免費圖案，可得 6 / 9 / 15 次免費遊戲，並依個數獲得總押注倍數獎金。"
                    + "免費遊戲中也能再次獲得。"
            ),
            pages.Feature(
                $"{CoinName}大獎",
                [GameData.Coin],
                $"6 個以上{CoinName}即可進入{CoinName}大獎。{CoinName}停在原位，其餘格子重新旋轉 3 次；每出現新{CoinName}就重新計為 3 次。"
                    + $"結束時獲得所有{CoinName}上的獎金。"
            ),
            pages.Feature("百搭", [GameData.Wild], WildHelp),
            pages.Lines(data.Lines),
        ];

        float PayOf(int icon, int count) =>
            icon == GameData.JACKPOT_INDEX ? data.JpPayOf(count) : data.PayOf(icon, count) / data.Lines.Count;
    }
}
