/*
 * Puts the farm together and connects it to the game's flow. BuildScene registers the speeds,
 * makes the kit, sets out the scenery and the characters, builds the panel with its help pages,
 * and last adds the view and the root that feeds it. The view has to exist before the root, which
 * takes it as its View.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game60;

/// <summary>A farm at cock-crow: the barn is the board, and a crate of food beside it doubles what it wins.</summary>
public sealed class Scene : IGame
{
    public const int Game = 60;

    private const float BoardX = -176;
    private const float BoardY = -8;

    public int Number => Game;

    public GameTraits Traits => new() { Bot = new("Animal"), ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Game60Main.Prepare looks the speed up under this same number.
        GameSpeedFactory.Register<GameSpeed_G60>(Game);
        var kit = new SlotScene(scene, Game, SlotMachines.Shape, BoardY)
        {
            OfflineDeals = ["bonus game", "free games"],
        };
        // The kit was given only the height; the shift to the left makes room for the food board
        // on the right.
        kit.Board.LocalPosition = new(BoardX, BoardY, 0);
        kit.TakeCollectorCorner();
        kit.AddScenery("straw");
        kit.Home.Stand("tree", -590, 400, sway: 0.4f);
        kit.Home.Stand("tree", 790, 420, sway: 0.4f);
        // he leans on the barn from before it, and the cock crows on its eaves
        kit.AddCharacter("farmer", -567, 268, kit.Home, y: 8).Node.Add<Panel>(panel => panel.Depth = 5);
        kit.AddCharacter("cock", -540, 84, kit.Home, y: 440);
        kit.BuildPanel([.. Help(new(kit))]);
        // Kit is handed over while the view is being added, because its Prepare builds everything
        // from it.
        var view = kit.Root.Add<Game60Main>(main => main.Kit = kit);
        // Game60Root casts its View to Game60Main when the machine's data arrives, so no other
        // kind of view will do here.
        kit.Open(kit.Root.Add<Game60Root>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>
    /// The carrot and pumpkin figures are read from BonusData and follow a change there. The other
    /// factors are plain text and must be kept in step by hand, such as the 32 for food: five lines
    /// that each double give 2 x 2 x 2 x 2 x 2. Range takes a count, hence the + 1 that brings in
    /// the wild icon itself.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays([.. Enumerable.Range(0, Farm.Wild + 1)], Farm.Columns, Game60JudgeLines.RatingScore),
            pages.Feature(
                "食物盤",
                [20, 21, 22, 23, 24],
                "右邊的食物盤同時轉動，共 5 條線。農場盤得獎時，每條食物連線使獎金加倍，最多 32 倍。"
                    + "農場盤沒有得獎時，食物連線自己得分：金蘋果 0.2 倍，其他 0.1 倍。金蘋果可代替所有食物。"
            ),
            pages.Feature(
                "動物大逃亡",
                [Farm.Free],
                "3 個以上貨車開啟免費遊戲。三隻動物先後逃出柵欄，每局向左跑一格，所在的格子是倍數百搭："
                    + "牛 3 倍、豬 2.5 倍、羊 2 倍、雞 1.5 倍，同一條線上的倍數相加。三隻都逃走或被鎖住時結束。"
            ),
            pages.Feature(
                "農夫與農婦",
                [14, 13],
                "農夫把正在逃跑的動物鎖在原地。農婦用蘋果引牠們回到柵欄重新出發，並用鑰匙放走被鎖住的動物。"
            ),
            pages.Feature(
                "大胃王",
                [Farm.Bonus],
                $"{Farm.IconsForFeature} 個以上餐盤開啟大胃王比賽。選一隻動物，牠吃下的食物就是您的分數："
                    + $"胡蘿蔔是總押注的 {BonusData.GetScore(EFood.CARROT) / 100} 倍，南瓜是 {BonusData.GetScore(EFood.PUMPKIN) / 100} 倍。"
                    + "太飽的動物會睡著，金蘋果能消除飽足感。"
            ),
            pages.Feature(
                "幸運轉輪",
                [0, 1, 2, 3],
                "比賽後轉動轉輪：分數乘以 2、3、5、10 或 100，或再加上一隻動物的分數，甚至加上所有動物的分數。"
            ),
            pages.Lines(Game60JudgeLines.Lines, title: "農場盤 15 條連線，由左至右"),
            pages.Lines(Game60JudgeLines.FoodLines, SlotMachines.FoodShape, "食物盤 5 條連線"),
        ];
}
