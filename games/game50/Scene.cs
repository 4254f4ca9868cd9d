/*
 * Puts the game together: scenery, worlds, sounds, towers, help pages, view, history and root.
 * BuildScene is one sequence whose order matters, since later parts are handed the earlier ones,
 * and the root, which gets panel, view and history, is opened last.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game50;

/// <summary>A castle in a coloured woodblock print: its towers are the outer reels, and thunder rolls over the free spins.</summary>
public sealed class Scene : IGame
{
    public const int Game = 50;

    private static readonly BoardShape Shape = new(PayLines.NormalForm, 126, 96);

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // GameView asks for this table by the same game number when it prepares, so it has to be
        // registered before the view is at work.
        GameSpeedFactory.Register<GameSpeed_G50>(Game);
        var kit = new SlotScene(scene, Game, Shape) { SymbolGrowth = 3 };
        kit.Home.AddMotes("#fff0c0");
        kit.Ground.AddSprite("tiles", -514, 30, atlas: kit.Bundle);
        kit.AddCharacter("ninja", -532, 232, y: 50);
        kit.Ground.AddSprite("rampart", 526, 38, atlas: kit.Bundle);
        kit.AddCharacter("hero", 522, 335, y: 57);
        var storm = kit.AddWorld("free");
        storm.AddMist("#8a9ae040");
        kit.AddWorld("bonus").AddMotes("#ffb060", rise: 50);
        var sounds = new SoundHolder(kit);
        // Sits on the node of the free world and is given that world, so storm and sounds must
        // exist by now.
        var thunder = storm.Node.Add<Thunder>(it => (it.Kit, it.Sounds, it.World) = (kit, sounds, storm));
        var towers = new Towers(kit);
        // Comes before the root, which takes kit.Panel.
        kit.BuildPanel([.. Help(new(kit))]);
        var view = kit.Root.Add<GameView>(it =>
            (it.Kit, it.Sounds, it.Thunder, it.Towers) = (kit, sounds, thunder, towers)
        );
        var history = kit.AddHistory(x: -602);
        kit.Open(
            kit.Root.Add<GameRoot>(root =>
            {
                (root.Panel, root.View, root.m_HistoricalInfo) = (kit.Panel, view, history);
                root.m_juxGameSpeedMode = EGameSpeedMode.X1;
            })
        );
    }

    /// <summary>
    /// The pay table covers the icons from 0 up to, but not including, FREEICON. Pays are kept in
    /// hundredths: 250 is shown as 2.5. The last page draws its lines on a copy of Shape with the
    /// duel's form, so Shape itself stays as it is for the base game.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, GameData.FREEICON)],
                Shape.Columns,
                (icon, length) => PayLines.PayOf(icon, length) / 100f
            ),
            pages.Feature(
                "百搭戰旗",
                [GameData.WILDICON],
                "鯉魚旗可代替一般圖案。停輪後，每輪最上面的鯉魚旗再向上展開一格，最下面的再向下展開一格，然後計算 40 條連線。五個百搭本身不計獎。"
            ),
            pages.Feature(
                "雷鳴免費遊戲",
                [GameData.FREEICON, GameData.FREEICON, GameData.FREEICON],
                "任何位置出現 3、4、5 個以上雷雲，得 5、10、15 次免費遊戲；免費遊戲中也可再得。被鯉魚旗蓋住的雷雲不算。雷雨之中，鯉魚旗更常出現。"
            ),
            pages.Feature(
                "武者對決",
                [GameData.BONUSICON, GameData.BONUSICON, GameData.BONUSICON],
                "中間三輪都出現天守閣即開始對決。折扇選出武將或忍者，鎮守第一輪。他的圖案在連線上得獎就鎖定，其餘各格重轉，"
                    + "直到沒有新的鎖定，再由折扇選出下一位。新武者首轉沒有得獎時，對決結束。"
            ),
            pages.Lines(PayLines.NormalLines.Lines),
            pages.Lines(PayLines.BonusLines.Lines, Shape with { Form = PayLines.BonusForm }, "武者對決的 40 條連線"),
        ];
}
