/*
 * Assembles the game's scene: scenery, panel with help pages, view and round logic. BuildScene
 * makes one SlotScene and passes it to everything that draws. MainGame is added before GameCenter,
 * because GameCenter is handed it as its View. Help and HangStrings only supply content and take
 * no part in the rounds.
 */
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>A great triangle of folded papers before a paper lantern, hung about with cranes.</summary>
public sealed class Scene : IGame
{
    public int Number => 41;

    public GameTraits Traits => new() { Bot = new("Ball"), ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(Triangles.Rows, Triangles.Rows, 106, 92))
        {
            OfflineDeals = ["two groups", "bonus game", "plain", "long cascade", "flock"],
        };
        kit.TakeCollectorCorner();
        kit.AddScenery();
        kit.PlaceTitle(-420, 214, 1.25f);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#141a58", "symbol_00", "down_2", "symbol_04", "down_1", "symbol_03");
        HangStrings(kit);
        Soaring.Create(kit, kit.Home, new(428, 130), 112, "#fff6ec", yaw: 2.55f);
        Soaring.Create(kit, kit.Home, new(-470, -130), 96, "#3aa0ff", yaw: 0.6f);
        kit.BuildPanel([.. Help(new(kit))]);
        var view = kit.Root.Add<MainGame>(game => game.Kit = kit);
        kit.Open(kit.Root.Add<GameCenter>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>
    /// The pay table covers the colours below BonusIndex. A win grows evenly with the count: a rate
    /// of 50 with 6 papers shows 3, and counts under Least show 0.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, MainGameRoundData.BonusIndex)],
                most: 8,
                (color, count) => count < MainGameRoundData.Least ? 0 : Group.MainGameRate[color] * count / 100f
            ),
            pages.Feature(
                "千鶴齊飛",
                [0, MainGameRoundData.WildIndex],
                "同色的紙有 4 張以上相鄰即得獎，每多一張就多得一份。得獎的紙摺成紙鶴飛走，新的紙落下補滿，直到不再得獎。"
                    + "百搭可同時加入相鄰的各種顏色。"
            ),
            pages.Feature(
                "紙風船",
                [MainGameRoundData.BonusIndex, MainGameRoundData.BonusIndex, MainGameRoundData.BonusIndex],
                "最後的紙上有 3 個以上燈籠，即進入紙風船。每列選一個風船：數字與該列的目標相同，就贏得總押注乘以該數字。"
                    + "等級愈高，數字愈大。"
            ),
            pages.Feature(
                "特別的風船",
                [Round.UnLock, Round.LevelUp, Round.LevelMax, Round.GameOver],
                "鑰匙打開新的一列，最多 5 列。箭頭讓該列升一級。星星讓所有列在下一回合都是最高級。剪刀結束遊戲。"
            ),
        ];

    /// <summary>Cranes on threads, as they are hung up by the thousand.</summary>
    private static void HangStrings(SlotScene kit)
    {
        foreach (var (i, x) in ((int[])[-620, -578, 578, 620]).Index())
        {
            var thread = kit.Home.Ceiling.AddNode("String", x, 6).Swaying(1.5f, 3 + i % 3 * 0.4f);
            // Gives 6, 5, 5 and 4 cranes from left to right.
            var length = 6 - i % 2 - (x > 0 ? 1 : 0);
            // Centred at half its length, so the thread runs from the ceiling node down to the
            // last crane: with 6 cranes it is 348 long, and the last one hangs at -348.
            thread.AddSprite("white", 0, -length * 29, 1, length * 58).Color = Color.FromHex("#ffe0c0");
            for (var j = 0; j < length; j++)
            {
                var crane = thread.AddSprite("hero", 0, -58 * (j + 1), 50, 50, kit.Bundle);
                // Steps of 2 within 7 colours keep neighbours on a thread different: the first
                // runs 0, 2, 4, 6, 1, 3. The next thread starts 3 further on.
                crane.Color = Papers.Of((i * 3 + j * 2) % 7);
                // Mirrors the cranes on the right, so the two sides face opposite ways.
                crane.Node.LocalScale = new(-MathF.Sign(x), 1, 1);
            }
        }
    }
}
