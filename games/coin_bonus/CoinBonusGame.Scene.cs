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

    /// <summary>They fly behind the winning symbols, or a great win would hide its tall wilds.</summary>
    private static CoinEffect AddCoins(SlotScene kit)
    {
        var effect = kit.AddCoins();
        (effect.m_psCoins.Node.Parent, effect.m_psCoins.Depth) = (kit.Symbols, 1);
        return effect;
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            GameData.Wild => SymbolRank.Wild,
            GameData.JACKPOT_INDEX or GameData.Coin => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private NormalReelMgr BuildReels(SlotScene kit, NormalView view)
    {
        var data = view.m_gameData;
        var template = new Template(() =>
        {
            var reel = new Node("Reel").Add<Reel>();
            (reel.SlotTemplate, reel.Traits) = (new(() => BuildCell(kit)), ReelTraits);
            (reel.m_iSlotIconTypeCount, reel.LookOfCoin) = (data.m_iSlotIconTypeCount, data.LookOfCoin);
            return reel.Node;
        });
        var normal = kit.Reels.AddNode("Normal").Add<NormalReelMgr>(reels => reels.m_goReel = template);
        var bonus = kit.Reels.AddNode("Bonus").Add<BonusReelMgr>(reels => reels.m_goReel = template);
        (normal.Other, bonus.Other) = (bonus, normal);
        view.CoinsHeld.Add(Sockets.Build(kit, bonus.Node, BonusLight).Hold);
        return normal;
    }

    private static Node BuildCell(SlotScene kit)
    {
        var cell = kit.BuildCell();
        CoinFace.AddWorth(cell);
        return cell;
    }

    private IconAnimation BuildIcons(SlotScene kit, GameData data)
    {
        var icons = AddIcons(kit.Symbols);
        (icons.Layer, icons.Art, icons.LookOfCoin) = (kit.AddSymbols(RankOf), Bundle, data.LookOfCoin);
        icons.TallWildTemplate = new(() => BuildTallWild(kit));
        return icons;
    }

    private void BuildWorlds(SlotScene kit, NormalView view)
    {
        AddScenery(kit);
        BuildFreeWorld(kit, kit.AddWorld(EGameType.FreeGame.World()), view);
        var bonus = kit.AddWorld(EGameType.Bonus.World());
        BuildBonusWorld(kit, bonus, view);
        view.RespinsLeft.Add(AddRespinLamps(bonus.Ceiling.AddNode("Respins", -525, -84)).Show);
        kit.Worlds.Curtain = BuildCurtain(kit);
    }

    /// <summary>One of the game's lamps for each re-spin that is left.</summary>
    private Tally AddRespinLamps(Node row)
    {
        row.AddLight("glow", 0, 0, 340, BonusLight).Breathing(0.5f, 1.4f);
        (int X, int Y)[] places = [(-68, -14), (0, 18), (68, -14)];
        return Tally.Of(row, places.Select(at => row.AddSprite("respin", at.X, at.Y, 84, 84, Bundle)), "#20203890");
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
                Text = $"每個新{CoinName}都重置 3 次旋轉！",
                Symbols = CoinFace.Looks,
                Light = BonusLight,
            },
            new($"{CoinName}大獎結束") { Button = "返回", Light = BonusLight },
        ];
        return kit.Notices.Add<MessageMgr>(messages =>
        {
            messages.m_arraniEvent = Array.ConvertAll(notices, notice => BuildNotice(kit, notice));
            messages.ShowBottomMessageEffect = BuildNewCoinsEffect(
                kit.Amounts.AddNode("Sign", 0, kit.Title.Node.LocalPosition.Y)
            );
        });
    }

    private AnimationEvnetObject BuildNotice(SlotScene kit, Notice notice)
    {
        var built = NoticeScene.Build(kit, notice with { Decorate = DecorateNotice });
        built.BtnAnim = AnimateButton(built.m_gojButton!.Node);
        return built;
    }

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
                CoinFace.Looks,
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
