/*
 * Builds the scene of a game from parts that a derived class supplies or replaces. BuildScene
 * makes the kit with its panel and help, then the sounds, reels, worlds, bonus, view and root.
 * Each component is added first and joined to the others afterwards by setting its properties.
 * Reels, root, help and tester share the one parser in Rules, so they count by the same tables.
 * The root is opened last, when it has its panel, view and rules.
 */
using Engine;
using Games.Kit;
using Public;

namespace Games.PickRows;

/// <summary>
/// A line slot of 5 x 3 with free games and a bonus of seven rows to pick from. What a game is called, shows and does in
/// its own way is said by the class that derives from this. Its theme draws "pick", "pick_odds", "pick_blessing",
/// "pick_over", "row" and "row_marker".
/// </summary>
public abstract class PickRowsGame : IGame
{
    private GameDataParser? rules;

    public abstract int Number { get; }

    public virtual GameTraits Traits => new() { Bot = new(Lantern.Name) };

    /// <summary>
    /// Loaded at the first read and kept. Number and NearWin are asked only then, so an override
    /// that gives another value later changes nothing.
    /// </summary>
    public GameDataParser Rules => rules ??= GameDataParser.Load(Number, NearWin);

    protected virtual NearWin NearWin => NearWin.Never;

    /// <summary>
    /// Read once for the bonus and again for each notice, so an override has to give the same Light
    /// at each read for them to match.
    /// </summary>
    protected abstract LanternLook Lanterns { get; }

    protected abstract BonusWords Words { get; }

    /// <summary>The icons below this one have plates.</summary>
    protected virtual int HighIcons => 4;

    protected virtual bool HasRandomPlainPreset => false;

    /// <summary>
    /// Each read makes a new dictionary, so an override can take the base one and replace single
    /// entries without touching another game's sounds.
    /// </summary>
    protected virtual Dictionary<EGameSound, string> Sounds =>
        new()
        {
            [EGameSound.BG_AllIcon] = "blessing",
            [EGameSound.BG_Icon] = "reveal",
            [EGameSound.BG_YouWin] = "bonus_end",
            [EGameSound.BG_RunScore] = "count",
            [EGameSound.GameOver] = "reveal_bad",
            [EGameSound.NG_Get] = "win_small",
            [EGameSound.Laugh] = "laugh",
            [EGameSound.ClaimCoin] = "count",
            [EGameSound.Icon_BG] = "bonus_intro",
            [EGameSound.Icon_FG] = "scatter_5",
            [EGameSound.ShowMessage] = "free_intro",
            [EGameSound.ClickMsgBtn] = "pick",
        };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, Board.Shape);
        kit.BuildPanel([.. BuildHelp(new HelpPages(kit))]);
        var sounds = kit.Root.Add<SoundMgr>(player => (player.Kit, player.m_adcSound) = (kit, Sounds));
        var reels = AddReels(kit.Root);
        (reels.Kit, reels.Rules, reels.Sounds, reels.RankOf) = (kit, Rules, sounds, RankOf);
        // Comes after the reels are wired, so an override may already use their Kit, Rules and
        // Sounds.
        BuildWorlds(kit, kit.AddWorld(PickRowsView.BonusWorld), reels);
        var bonus = AddBonus(kit.Root.AddNode("Bonus"));
        bonus.Sounds = sounds;
        bonus.initBounsGame(kit, Lanterns);
        var view = AddController(kit.Root);
        (view.Kit, view.Sounds, view.m_msgView) = (kit, sounds, BuildNotices(kit));
        (view.m_ReelGameController, view.m_BG_Controller) = (reels, bonus);
        var root = AddRoot(kit.Root);
        (root.Panel, root.View, root.m_gameData) = (kit.Panel, view, Rules);
        // Only the offline scene gets the tester. The cast demands that the croupier created for
        // Number is a PickRowsCroupier; another kind throws here, before the scene opens.
        if (GameControlPanel.OfflineMode)
            kit.Root.Add<FakeServer>(server =>
            {
                (server.m_gameRoot, server.showTestGUI, server.Rules) = (root, true, Rules);
                (server.Croupier, server.HasRandomPlainPreset) = (
                    (PickRowsCroupier)Croupier.Create(Number),
                    HasRandomPlainPreset
                );
            });
        kit.Open(root);
    }

    /// <summary>What lives behind the board and behind the bonus, and the curtain between them.</summary>
    protected abstract void BuildWorlds(SlotScene kit, World bonus, ReelGameController reels);

    /// <summary>Adds to a notice what belongs to the game.</summary>
    protected abstract void DecorateNotice(SlotScene kit, Node sheet);

    /// <summary>
    /// BuildScene fills the properties of this and the next three components only after they are
    /// returned, so an override must not use them while adding.
    /// </summary>
    protected virtual GameRoot AddRoot(Node root) => root.Add<GameRoot>();

    protected virtual PickRowsView AddController(Node root) => root.Add<PickRowsView>();

    protected virtual ReelGameController AddReels(Node root) => root.Add<ReelGameController>();

    protected virtual BonusGameController AddBonus(Node node) => node.Add<BonusGameController>();

    /// <summary>
    /// Wild and scatter are tested before the number, so HighIcons splits only the rest: with 4,
    /// icon 3 is High and icon 4 is Low.
    /// </summary>
    private SymbolRank RankOf(int icon) =>
        icon == Board.Wild ? SymbolRank.Wild
        : Board.IsScatter(icon) ? SymbolRank.Scatter
        : icon < HighIcons ? SymbolRank.High
        : SymbolRank.Low;

    /// <summary>
    /// The view receives the notices as an array in this order, so inserting one shifts the places
    /// of those after it.
    /// </summary>
    private TimedNotice[] BuildNotices(SlotScene kit)
    {
        Notice[] notices =
        [
            new("免費遊戲") { Button = "開始", Unit = "次" },
            new("再加免費遊戲") { Unit = "次" },
            new("免費遊戲結束") { Button = "返回", Count = "次免費遊戲" },
            new(Words.Title)
            {
                Button = "開始",
                Text = $"每排選一{Words.Pick}，{Words.Blessing}贏得整排",
                Symbols = [Board.BONUS_INDEX, Board.BONUS_INDEX, Board.BONUS_INDEX],
            },
            new("恭喜獲得") { Button = "返回" },
        ];
        return Array.ConvertAll(notices, notice => new TimedNotice(kit, Dress(notice)));

        Notice Dress(Notice notice) =>
            notice with
            {
                Light = Lanterns.Light,
                Decorate = sheet => DecorateNotice(kit, sheet),
            };
    }

    /// <summary>
    /// The pays list the wild first, then the icons numbered below it, then the last icon. Counts
    /// in the texts come from the rules' constants, but statements such as the top row having no
    /// odds are fixed words and must be kept true by hand.
    /// </summary>
    private IEnumerable<Action<Node>> BuildHelp(HelpPages pages) =>
        [
            .. pages.Pays(
                [Board.Wild, .. Enumerable.Range(0, Board.Wild), Board.SlotIconTypeCount - 1],
                Board.Width,
                pages.LinePays(Rules.LineRules)
            ),
            pages.Feature(
                "免費遊戲",
                [Board.FreeGame_INDEX, Board.Wild],
                HelpPages.FreeGames("免費圖案", GameDataParser.FreeGames)
                    + $"；其中百搭更多，也能再次獲得。百搭可以代替免費與「{Words.Icon}」以外的所有圖案。"
                    + HelpPages.LeadingWilds
            ),
            pages.Feature(
                Words.Title,
                [Board.BONUS_INDEX],
                $"出現 {Board.IconsForFeature} 個以上即可進入，越多倍數越高。{BonusData.MaxLanternCount} 排由下往上，每排選一{Words.Pick}：倍數會累加，{Words.Blessing}贏得整排的倍數，"
                    + $"{Words.GameOver}則結束。越往上倍數越高，最上一排只是終點，沒有倍數。獎金為總倍數乘以總押注。"
            ),
            pages.Lines(Rules.Lines),
        ];

    /// <summary>How the texts call the bonus, what its icon says, one thing to pick (with its measure word), and what it may hold.</summary>
    protected sealed record BonusWords(string Title, string Icon, string Pick, string Blessing, string GameOver);
}
