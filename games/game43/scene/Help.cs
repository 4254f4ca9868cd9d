/*
 * Draws the four pages of the game's help, each by a method that fills the node it is given. Pages
 * lists these methods in order, and AddTable and AddText give them a common layout. Side odds,
 * limits and the banker's drawing rows are computed from Coup and Area, so they follow the rules.
 * The sentences and the 0.95 and 0.5 odds are written out, and have to be changed by hand along
 * with the rules.
 */
using Engine;

namespace Game43;

/// <summary>The pages of the game's help.</summary>
public static class Help
{
    private const int Width = 880;

    public static IReadOnlyList<Action<Node>> Pages { get; } = [AddPoints, AddOdds, AddThirdCards, AddRoads];

    private static void AddPoints(Node page)
    {
        page.AddLabel("點數接近 9 的一方獲勝", 0, 184, 32, TextStyle.Gold);
        for (var rank = 1; rank <= 13; rank++)
        {
            var card = PlayingCard.Create(page, (rank - 7) * 68, 84, 64);
            // The sum stays within 0 to 3, the range that Hand.FaceOf casts to a suit as well:
            // rank 1 gives 2 + 1 = 3, rank 6 gives 0.
            card.Face = new(rank, (Suit)(rank * 2 % 3 + rank % 2));
            card.Node.AddLabel($"{Hand.PointOfRank(rank)} 點", 0, -64, 20, TextStyle.Outlined);
        }
        AddText(
            page,
            "八副牌。莊家與閒家各發兩張，點數相加只算個位數。前兩張合計 8 或 9 點是天牌，雙方都不補牌。\n"
                + "選擇籌碼、點選下注區，在倒數結束前按「確定」。每局只能下注一次，不能同時押莊和閒。"
        );
    }

    private static void AddOdds(Node page)
    {
        // These odds leave out the stake, which Coup.PercentOn includes: 1 : 0.95 is 195 there,
        // and 1 : 8 is 900.
        AddTable(
            page,
            ["下注區", "經典百家樂", "免佣百家樂", "每級上限"],
            Row(Area.Banker, "1 : 0.95", "1 : 1，6 點贏 1 : 0.5"),
            Row(Area.Player, "1 : 1"),
            Row(Area.Tie, $"1 : {Coup.TieOdds}"),
            Row(Area.BankerPair, $"1 : {Coup.PairOdds}"),
            Row(Area.PlayerPair, $"1 : {Coup.PairOdds}")
        );
        AddText(
            page,
            "和局時退回莊、閒的押注。對子是前兩張牌同號，例如兩張 K。開牌時和與對子可能出現 +1 至 +3 的加碼，加在該局的賠率上。\n"
                + $"押注上限隨等級提高，最多算到 {Area.HighestLimitLevel} 級。"
        );

        // Shows the limit at level 1, which grows by the same amount with each level: 5 × 50,000 =
        // 250,000 for banker and player, 50,000 for the others.
        static string[] Row(int area, string odds, string? withoutCommission = null) =>
            [Art.AreaNames[area], odds, withoutCommission ?? odds, $"{Area.LimitOf(area, 1) * Area.BetUnit:N0}"];
    }

    private static void AddThirdCards(Node page)
    {
        AddTable(
            page,
            ["莊家點數", "閒家補到這些點數時，莊家補牌"],
            ["0、1、2", "一律補牌"],
            Row(3),
            Row(4),
            Row(5),
            Row(6)
        );
        AddText(page, "閒家 0 至 5 點補一張，6、7 點不補。\n閒家不補牌時，莊家 0 至 5 點補一張。莊家 7 點一律不補。");

        // Tries each point a third card can have: a banker's 6 yields 6 and 7, a 3 yields all but
        // 8.
        static string[] Row(int point) =>
            [$"{point}", string.Join("、", Enumerable.Range(0, 10).Where(third => Coup.BankerDraws(point, third)))];
    }

    private static void AddRoads(Node page)
    {
        page.AddLabel("路單", 0, 184, 32, TextStyle.Gold);
        (string Name, string[] Marks)[] roads =
        [
            ("珠盤路", ["r1", "r2", "r3"]),
            ("大路", ["r1", "r2"]),
            ("大眼路", ["s3", "s4"]),
            ("小路", ["s1", "s2"]),
            ("小強路", ["s5", "s6"]),
        ];
        foreach (var (i, (name, marks)) in roads.Index())
        {
            // The 2 is the middle index of five roads; another number of roads needs another
            // centre.
            var plate = page.AddArt("ask", (i - 2) * 176, 60).Node;
            plate.AddLabel(name, 0, 46, 24, TextStyle.Outlined);
            // Halved as a float so that an even number is centred too: two marks stand at -17 and
            // 17, three at -34, 0 and 34.
            foreach (var (j, mark) in marks.Index())
                plate.AddArt(mark, (j - (marks.Length - 1) / 2f) * 34);
        }
        AddText(
            page,
            "珠盤路依序記下每一局：紅是莊、藍是閒、綠是和，角上的小點是對子。大路把連勝排成一欄。"
                + "其餘三路拿大路與前一、二、三欄比較：整齊是紅，不整齊是藍。問路預告下一局會畫上的記號。"
        );
    }

    private static void AddTable(Node page, params string[][] rows)
    {
        // The first row is the heading. Six rows end at y = 192 - 210 = -18, just above the text
        // field, so a seventh would run into it.
        foreach (var (i, row) in rows.Index())
            page.AddRow(Width, 40, own: i == 0, y: 192 - 42 * i).Node.AddCells(0, Width, row, TextStyle.Outlined);
    }

    private static void AddText(Node page, string text) =>
        page.AddArt("field", 0, -134, Width, 160)
            .Node.AddLabel(text, 0, 0, 25, width: Width - 50)
            .SetSize(Width - 50, 140);
}
