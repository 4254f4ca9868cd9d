using Engine;
using Game.Tool;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>
/// A coin-bonus game: a board of 5 x 4 with its two kinds of reels, notices, help, and worlds for the game, its free games
/// and its coin bonus. What a game is called, shows and does in its own way is said by the class that derives from this.
/// </summary>
public abstract class CoinBonusGame : IGame
{
    private static readonly BoardShape Board = new(5, 4, 150, 116);

    /// <summary>In which a win line grows from the left to the right.</summary>
    private const int LineFrames = 30;

    private CoinBonusOdds? odds;

    public abstract int Number { get; }

    protected abstract CoinBonusRules Rules { get; }

    /// <summary>How often a free cell gets a coin in a re-spin.</summary>
    protected abstract double RespinChance { get; }

    protected string Bundle => $"game{Number}";

    protected abstract LineTip LineTip { get; }

    /// <summary>For the scene when it runs by itself.</summary>
    protected abstract FakeBoards TestBoards { get; }

    /// <summary>What the coins are in this game.</summary>
    protected virtual string CoinName => "金幣";

    /// <summary>What the help says about the tall wild.</summary>
    protected abstract string WildHelp { get; }

    protected virtual string FreeGamesHelp =>
        "盤面任意位置出現 3 / 4 / 5 個以上免費圖案，可得 6 / 9 / 15 次免費遊戲，並依個數獲得總押注倍數獎金。"
        + "免費遊戲中也能再次獲得。";

    public Croupier CreateCroupier() => CreateCroupier(odds ??= new(Number, Rules) { RespinChance = RespinChance });

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, Board);
        var data = new GameData(Rules);
        var view = AddView(kit.Root);
        var worlds = BuildWorlds(kit, view);
        kit.BuildPanel([.. BuildHelp(new HelpPages(kit), data)]);
        (view.Shape, view.m_gameControl) = (Board, kit.Panel);
        view.m_gobjReelMgr = BuildReels(kit, data.m_iSlotIconTypeCount);
        view.m_iconAnimation = AddIcons(kit);
        view.m_iconAnimation.Layer = kit.AddSymbols(RankOf);
        view.m_iconAnimation.TallWildTemplate = new(() => BuildTallWild(kit));
        view.Lines = AddLines(kit);
        view.m_coinEffect = kit.AddCoins();
        view.m_scoreText = kit.AddWinLabel();
        view.m_messageMgr = BuildNotices(kit);
        view.m_soundMgr = AddSounds(kit.Root);
        view.m_soundMgr.FindSound = kit.FindSound;
        view.m_backGroundMgr = kit.Root.Add<BackGroundMgr>(back =>
            (back.Worlds, back.Strips, back.Frame) = (worlds, kit.Strips, kit.Frame)
        );
        kit.Open(
            kit.Root.Add<GameRoot>(root => (root.m_view, root.m_gameData, root.TestBoards) = (view, data, TestBoards))
        );
    }

    protected virtual CoinBonusCroupier CreateCroupier(CoinBonusOdds odds) => new(odds);

    /// <summary>What stands and moves behind the board. Much of it follows what the view tells.</summary>
    protected abstract void AddScenery(SlotScene kit, NormalView view);

    /// <summary>The world of the free games: its sky lies in the node already.</summary>
    protected abstract BackGroundMgr.World BuildFreeWorld(SlotScene kit, Widget world, NormalView view);

    /// <summary>The world of the coin bonus: its sky lies in the node already.</summary>
    protected abstract BackGroundMgr.World BuildBonusWorld(SlotScene kit, Widget world, NormalView view);

    protected abstract Node BuildTallWild(SlotScene kit);

    protected abstract SoundMgr AddSounds(Node root);

    /// <summary>Adds to a notice what belongs to the game.</summary>
    protected virtual void DecorateNotice(Node sheet) { }

    protected virtual NormalView AddView(Node root) => root.Add<NormalView>();

    protected virtual IconAnimation AddIcons(SlotScene kit) => kit.Symbols.Add<IconAnimation>();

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
            pages.Feature("免費遊戲", [GameData.JACKPOT_INDEX], FreeGamesHelp),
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
