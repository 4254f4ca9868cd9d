/*
 * Builds the pieces that BuildScene puts together: worlds, reels, moving icons, win lines, notices
 * and help pages. BuildScene asks for the help first, then for the worlds, and for the rest after
 * them. The view must already hold its game data by then, because the reels read it from there.
 * What differs between games comes in through the abstract and virtual members of the other half
 * of the class.
 */
using Engine;
using Game.Tool;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>What the scenes of all coin-bonus games are built of.</summary>
public abstract partial class CoinBonusGame
{
    /// <summary>In which a win line grows from the left to the right.</summary>
    private const int LineFrames = 30;

    /// <summary>
    /// The tip is given as a factory, so its node is made when the template is used and not here. A
    /// tip that stays is expressed by its opposite, m_bIsEndCloseDir.
    /// </summary>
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

    /// <summary>
    /// The arms are tried from the top, so the named icons keep their rank whatever their number,
    /// and only the rest are split at 4.
    /// </summary>
    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            GameData.Wild => SymbolRank.Wild,
            GameData.JACKPOT_INDEX or GameData.Coin => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private void BuildReels(SlotScene kit, NormalView view)
    {
        view.m_gobjReelMgr = AddReels<NormalReelMgr>("Normal");
        view.BonusReels = AddReels<BonusReelMgr>("Bonus");
        // The sockets hang under the node of the bonus reels, so those must be built first.
        view.CoinsHeld.Add(Sockets.Build(kit, view.BonusReels.Node, BonusLight).Hold);

        TReels AddReels<TReels>(string name)
            where TReels : CoinReelMgr, new() =>
            kit.Reels.AddNode(name).Add<TReels>(reels => (reels.Shape, reels.BuildReel) = (kit.Shape, BuildReel));

        // Handed to the reel managers as a delegate; it reads view.m_gameData when called, not
        // when handed over.
        Reel BuildReel()
        {
            var (reel, data) = (new Node("Reel").Add<Reel>(), view.m_gameData);
            (reel.SlotTemplate, reel.Traits) = (new(() => BuildCell(kit)), ReelTraits);
            (reel.m_iSlotIconTypeCount, reel.LookOfCoin) = (data.m_iSlotIconTypeCount, data.LookOfCoin);
            return reel;
        }
    }

    /// <summary>
    /// Every cell gets a worth label, empty at first, since the icon in a cell changes while the
    /// label stays.
    /// </summary>
    private static Node BuildCell(SlotScene kit)
    {
        var cell = kit.BuildCell();
        CoinFace.AddWorth(cell);
        return cell;
    }

    /// <summary>
    /// LookOfCoin is bound to the data object and reads the total bet at each call, so it follows a
    /// changed bet. At a bet of 100, a coin of 600 is worth 6 bets, passes the steps 2 and 5, and
    /// gets look 14.
    /// </summary>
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
        // The lamps hang from the ceiling of the bonus world, and the view reaches them only
        // through this handler.
        view.RespinsLeft.Add(AddRespinLamps(bonus.Ceiling.AddNode("Respins", -525, -84)).Show);
        kit.Worlds.Curtain = BuildCurtain(kit);
    }

    /// <summary>One of the game's lamps for each re-spin that is left.</summary>
    private Tally AddRespinLamps(Node row)
    {
        row.AddLight("glow", 0, 0, 340, BonusLight).Breathing(0.5f, 1.4f);
        (int X, int Y)[] places = [(-68, -14), (0, 18), (68, -14)];
        // The sprites are made while the sequence is walked, in the order of the places. There are
        // three, whatever GameData.Respins says, so a change there must be matched here.
        return Tally.Of(row, places.Select(at => row.AddSprite("respin", at.X, at.Y, 84, 84, Bundle)), "#20203890");
    }

    private MessageMgr BuildNotices(SlotScene kit)
    {
        return new()
        {
            FreeGameIn = Build(new("免費遊戲") { Button = "開始", Unit = "次" }),
            FreeGameMore = Build(new("再加免費遊戲") { Button = "繼續", Unit = "次" }),
            FreeGameBack = Build(
                new("免費遊戲結束")
                {
                    Button = "返回",
                    Count = "次免費遊戲",
                    Sum = Notice.WholeRound,
                }
            ),
            BonusIn = Build(
                new($"{CoinName}大獎")
                {
                    Button = "開始",
                    Text = $"每出現新{CoinName}，就重新獲得 {GameData.Respins} 次旋轉！",
                    Symbols = CoinFace.Looks,
                    Light = BonusLight,
                }
            ),
            BonusBack = Build(
                new($"{CoinName}大獎結束")
                {
                    Button = "返回",
                    Light = BonusLight,
                    Sum = Notice.WholeRound,
                }
            ),
            ShowBottomMessageEffect = BuildNewCoinsEffect(
                kit.Amounts.AddNode("Sign", 0, kit.Title.Node.LocalPosition.Y)
            ),
        };

        // Works on a copy of the notice and sets the game's decoration and button moves last, so
        // values given for these two above would be overwritten.
        TimedNotice Build(Notice notice) =>
            new(kit, notice with { Decorate = DecorateNotice, ButtonMoves = ButtonMoves });
    }

    private IEnumerable<Action<Node>> BuildHelp(HelpPages pages, GameData data)
    {
        var linePays = pages.LinePays(data.LineRules, DroppedIcons);
        // False sorts before true and the sort is stable, so wild and jackpot go to the end and
        // the other icons keep their order.
        var plainFirst = Enumerable
            .Range(0, data.m_iSlotIconTypeCount)
            .OrderBy(icon => icon is GameData.Wild or GameData.JACKPOT_INDEX);
        return
        [
            .. pages.Pays([.. plainFirst], data.m_iBoardWidth, PayOf),
            pages.Feature(
                "免費遊戲",
                [GameData.JACKPOT_INDEX],
                HelpPages.FreeGames("免費圖案", GameData.FreeGames)
                    + "，並依個數獲得總押注倍數獎金。免費遊戲中也能再次獲得。"
            ),
            pages.Feature(
                $"{CoinName}大獎",
                CoinFace.Looks,
                $"{GameData.Bonus_In_Count} 個以上{CoinName}即可進入{CoinName}大獎。{CoinName}停在原位，其餘格子重新旋轉 {GameData.Respins} 次；"
                    + $"每出現新{CoinName}就重新計為 {GameData.Respins} 次。"
                    + $"結束時獲得所有{CoinName}上的獎金。"
            ),
            pages.Feature("百搭", [GameData.Wild], WildHelp),
            pages.Lines(data.Lines),
        ];

        // Line pays are divided by the number of lines to give multiples of the total bet: with 50
        // lines, a line pay of 100 is shown as 2. Jackpot pays skip the division, as they don't
        // depend on lines.
        float PayOf(int icon, int count) =>
            icon == GameData.JACKPOT_INDEX ? data.JpPayOf(count) : linePays(icon, count) / data.Lines.Count;
    }
}
