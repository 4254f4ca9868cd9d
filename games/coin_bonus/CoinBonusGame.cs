using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>
/// A coin-bonus game: a board of 5 x 4 with its two kinds of reels, notices, help, and worlds for the game, its free games
/// and its coin bonus. What a game is called, shows and does in its own way is said by the class that derives from this.
/// </summary>
public abstract partial class CoinBonusGame : IGame
{
    private static readonly BoardShape Board = new(5, 4, 150, 116);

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
            (back.Worlds, back.Strips, back.Frame) = (worlds, [kit.ReelGround], kit.Frame)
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
}
