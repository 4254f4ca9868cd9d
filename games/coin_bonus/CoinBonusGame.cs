using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>
/// A coin-bonus game: a board of 5 x 4 with its two kinds of reels, notices, help, and worlds for the game, its free games
/// and its coin bonus. What a game is called, shows and does in its own way is said by the class that derives from this.
/// </summary>
public abstract partial class CoinBonusGame : IGame
{
    private static readonly BoardShape Board = new(5, 4, 130, 110) { ByRows = true };

    public abstract int Number { get; }

    public abstract CoinBonusRules Rules { get; }

    public virtual ReelTraits ReelTraits { get; } = new();

    /// <summary>For the scene when it runs by itself.</summary>
    public abstract FakeBoards TestBoards { get; }

    protected string Bundle => $"game{Number}";

    protected abstract LineTip LineTip { get; }

    /// <summary>What the coins are in this game.</summary>
    protected virtual string CoinName => "金幣";

    /// <summary>What the help says about the tall wild.</summary>
    protected abstract string WildHelp { get; }

    /// <summary>What the free games drop on any reel.</summary>
    protected virtual int[] DroppedIcons => [];

    /// <summary>The colour of the light behind held coins and behind the notices of the bonus.</summary>
    protected abstract string BonusLight { get; }

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, Board);
        var data = new GameData(Rules);
        kit.BuildPanel([.. BuildHelp(new HelpPages(kit), data)]);
        var view = AddView(kit.Root);
        (view.Kit, view.m_gameData) = (kit, data);
        BuildWorlds(kit, view);
        BuildReels(kit, view);
        view.m_iconAnimation = BuildIcons(kit, data);
        view.Lines = AddLines(kit);
        view.m_messageMgr = BuildNotices(kit);
        view.m_soundMgr = AddSounds(kit.Root);
        view.m_soundMgr.FindSound = kit.FindSound;
        var root = AddRoot(kit.Root);
        (root.Panel, root.View, root.m_gameData, root.TestBoards) = (kit.Panel, view, data, TestBoards);
        kit.Open(root);
    }

    /// <summary>What stands and moves behind the board of the base game.</summary>
    protected abstract void AddScenery(SlotScene kit);

    protected abstract void BuildFreeWorld(SlotScene kit, World world, NormalView view);

    /// <summary>The bonus keeps the scenery of the base game: a game gives it another light, and what counts the coins.</summary>
    protected abstract void BuildBonusWorld(SlotScene kit, World world, NormalView view);

    /// <summary>What hides the change from one world to another.</summary>
    protected abstract Curtain BuildCurtain(SlotScene kit);

    protected abstract Node BuildTallWild(SlotScene kit);

    protected abstract IconAnimation AddIcons(Node symbols);

    protected abstract SoundMgr AddSounds(Node root);

    /// <summary>Adds to a notice what belongs to the game.</summary>
    protected abstract void DecorateNotice(Node sheet);

    /// <summary>For a game whose buttons come and go by themselves.</summary>
    protected virtual AnimatorController? ButtonMoves => null;

    /// <summary>Builds what flashes on the sign when a re-spin brings new coins, and returns what starts it.</summary>
    protected virtual Action BuildNewCoinsEffect(Node sign)
    {
        var ring = sign.AddLight("glow_ring", 0, 0, 420, BonusLight).Node;
        var burst = new Clip()
            .ScaleX((0, 0.6f), (0.5f, 2.2f, Ease.OutQuad))
            .ScaleY((0, 0.15f), (0.5f, 0.7f))
            .Alpha((0, 1), (0.5f, 0));
        ring.Add<ClipPlayer>(player => (player.Clip, player.PlayWhenEnabled) = (burst, true));
        ring.Active = false;
        return () =>
        {
            ring.Active = false;
            ring.Active = true;
        };
    }

    protected virtual GameRoot AddRoot(Node root) => root.Add<GameRoot>();

    protected virtual NormalView AddView(Node root) => root.Add<NormalView>();
}
