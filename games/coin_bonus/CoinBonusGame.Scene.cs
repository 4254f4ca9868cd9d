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

    private MessageMgr BuildNotices(SlotScene kit)
    {
        Notice[] notices =
        [
            new("免費遊戲") { Button = "開始", Unit = "次" },
            new("再加免費遊戲") { Button = "繼續", Unit = "次" },
            new("免費遊戲結束") { Button = "返回", Count = "次免費遊戲" },
            new($"{CoinName}大獎")
            {
                Button = "開始",
                Text = $"收集{CoinName}，每個新{CoinName}重置 3 次旋轉！",
                Symbols = [GameData.Coin, GameData.Coin, GameData.Coin],
            },
            new($"{CoinName}大獎結束") { Button = "返回" },
        ];
        return kit.Notices.Add<MessageMgr>(messages =>
        {
            messages.m_arraniEvent = Array.ConvertAll(
                notices,
                notice => NoticeScene.Build(kit, notice with { Decorate = DecorateNotice })
            );
            messages.m_gobjBottomEffect = AddSparks(kit);
        });
    }

    /// <summary>Sparks over the sign that counts the re-spins.</summary>
    private static Particles AddSparks(SlotScene kit) =>
        kit
            .Notices.AddNode("Sparks", -222, -304)
            .Add<Particles>(sparks =>
            {
                (sparks.Atlas, sparks.SpriteNames, sparks.Material) = (
                    Atlas.Find("ui"),
                    ["sparkle", "star"],
                    Material.Additive
                );
                (sparks.Life, sparks.Speed, sparks.Gravity) = ((0.5f, 1.1f), (150, 520), 500);
                (sparks.Size, sparks.Spread, sparks.Spin) = ((0.15f, 0.45f), new(460, 60), (-200, 200));
                sparks.Tints = [Color.FromHex("#ffe08a"), Color.FromHex("#ffb0d0")];
                sparks.AlphaOverLife = new((0, 1), (0.5f, 1), (1, 0));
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
