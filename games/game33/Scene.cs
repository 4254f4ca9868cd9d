/*
 * Builds the game's stage and wires its parts together. BuildScene registers the speeds, makes the
 * kit, fills the home world and the two worlds of the runs, and then creates god, bell and panel,
 * which the view and the root receive as they are added. The help pages take their payouts from
 * the tables in Court, but their rules are plain text that must be kept in step with the dealing.
 */
using Engine;
using Games.Kit;
using Jux;
using static Game33.Court;

namespace Game33;

/// <summary>The sea god's sunken court: a honeycomb in coral and pearl, and a diving bell beside it.</summary>
public sealed class Scene : IGame
{
    public const int Game = 33;

    private const float BoardY = 8;

    private static readonly BoardShape Shape = new(Form, 104, 80);

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Game33Main asks for this table under the same game number, so it is registered before
        // the view exists.
        GameSpeedFactory.Register<GameSpeed_G33>(Game);
        // The deals "red mermaids", "chests" and "gold mermaids" bear the names of feats in
        // Croupier; rename them in both places.
        var kit = new SlotScene(scene, Game, Shape, BoardY)
        {
            SymbolGrowth = 17,
            OfflineDeals = ["good win", "red mermaids", "chests", "gold mermaids"],
        };
        kit.PlaceTitle(0, 246);
        AddWorlds(kit);
        var god = AddGod(kit);
        var bell = new HistoryBell(kit);
        kit.BuildPanel([.. Help(new(kit))]);
        var view = kit.Root.Add<Game33Main>(main => (main.Kit, main.Bell, main.God) = (kit, bell, god));
        kit.Open(kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.Bell) = (kit.Panel, view, bell)));
    }

    private static void AddWorlds(SlotScene kit)
    {
        kit.Home.AddMotes("#b8fff0", "bubble", rise: 40);
        kit.Home.AddRays("#8affea40", -250, 300);
        // The tentacles stand at -400 and 400, the left one flipped to mirror the right.
        foreach (var side in (int[])[-1, 1])
            kit.Home.Stand("tentacle", side * 400, 186, sway: 3, sunk: 20).Flip =
                side < 0 ? Flip.Horizontal : Flip.None;
        kit.Home.AddFlyer("jellyfish", -520, 150, 92).Node.AddLight("glow", 0, 40, 140, "#6ab8ff90");
        kit.Home.AddFlyer("jellyfish", -350, 226, 54);

        // MermaidCourt goes to this world by its name, and Plates builds the sprite name
        // "cell_red" from it.
        var abyss = kit.AddWorld("red");
        abyss.AddMotes("#ff5a7a", "bubble", rise: 40);
        // The lights are added to the bobbing node, so their places count from the angler and they
        // move with it.
        var angler = abyss.Ground.AddSprite("angler", -504, 176, 350, 350, kit.Bundle).Node.Bobbing(16, 3);
        angler.AddLight("glow", 118, 112, 260, "#ffd05ae0").Breathing(0.6f, 1);
        angler.AddLight("flare", 118, 112, 90, "#fff4c0");
        angler.AddLight("glow", 96, 14, 70, "#ff6a3a");

        var palace = kit.AddWorld("gold");
        palace.AddMotes("#fff0a0", "bubble", rise: 40);
        palace.Ground.AddRays(-500, 130, 460, "#ffe08a70");
        palace.Ground.AddSprite("hoard", -500, 108, 260, 260, kit.Bundle);
        palace.Ground.AddGlints(-500, 130, 240, 200, rate: 8);
    }

    private static Character AddGod(SlotScene kit)
    {
        // Game33Main plays the attack by the name "strike" when a mermaid's runs begin.
        return kit.AddCharacter("hero", -484, 376, kit.Home).Add(Acts.Rock(), Acts.Attack("strike", reach: 60)).Unlit();
    }

    /// <summary>
    /// Pays are kept in tenths of the bet, so 25 reads as 2.5. The chest line covers counts 3 to 8,
    /// and the run lengths in the text repeat the bounds in Croupier.DrawSpin.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays([.. Enumerable.Range(1, Clam)], Form.Columns, (icon, length) => PayOf(icon, length) / 10f),
            pages.Feature(
                "雙向連線",
                [Wild, 1, 2],
                "六角盤有 3、4、5、4、3 格。相同圖案由最左或最右一輪起，連續出現在 3 輪以上即得獎，"
                    + "各輪的格數相乘就是路數。三叉戟百搭可代替一般圖案與人魚。"
            ),
            pages.Feature(
                "海底寶箱",
                [Chest, Chest, Chest],
                "任何位置出現 3 個以上寶箱即得獎："
                    + string.Join(
                        "、",
                        Enumerable.Range(3, 6).Select(count => $"{count} 個 {m_winChestScore[count] / 10f:0.#} 倍")
                    )
                    + "。"
            ),
            pages.Feature(
                "紅人魚之淵",
                [RedMermaid, Wild, RedMermaid],
                "五輪都出現紅人魚或百搭，紅人魚便佔據左右兩側，三叉戟立在正中央。接下來 6 至 8 回合免費轉動，中央永遠是百搭。"
            ),
            pages.Feature(
                "金人魚之宮",
                [GoldMermaid, Wild, GoldMermaid],
                "五輪都出現金人魚或百搭，金人魚便守在三叉戟上下。接下來 4 至 6 回合免費轉動，中央永遠是百搭。"
            ),
        ];
}
