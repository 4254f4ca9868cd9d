/*
 * Builds the test controls of a table and ties them to the table's own state. The card row keeps
 * six codes: a click changes one, has the coup completed, leaves it in table.resultTest and shows
 * the codes that came back. The deal button then sends the bets that lie in the bet area. The
 * slider sheet writes straight into the OtherPlayerChipMag.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game43;

/// <summary>What a table without a server has besides: six cards to choose and deal, and sliders for the others' chips.</summary>
public static class TestPanels
{
    /// <summary>What a third card that the rules ask for is, until another is chosen.</summary>
    private const byte JackOfSpades = 41;

    public static void Add(GamePanel table)
    {
        var layer = SlotScene.AddLayer(table.Node, "Tests", SlotPanelScene.Depth + 1);
        AddTestPeepCard(layer, table);
        AddTestChipAnim(layer, table.otherPlayerChipMag);
    }

    /// <summary>A click on a card gives the next rank, one on the button under it the next suit.</summary>
    private static void AddTestPeepCard(Node layer, GamePanel table)
    {
        byte[] codes = [9, 14, 0, 27, 30, 0];
        var cards = new PlayingCard[codes.Length];
        // A foreach gives each lambda its own i; with a for loop they would share one that ends at
        // 6.
        foreach (var i in Enumerable.Range(0, codes.Length))
        {
            cards[i] = PlayingCard.Create(layer, (i < 3 ? -440 : -750) + 48 * i, 324, 44);
            // Four codes make a rank, so this adds 4 and wraps within 1 to 52: 9 gives 13, 49
            // gives 1, and an empty 0 gives 4.
            Touch.On(cards[i].Node).Click.Add(_ => Choose(i, (codes[i] + 3) % 52 + 1));
            cards[i].Node.AddRoundButton("blue", "refresh", 0, -46, 30, () => Choose(i, NextSuit(codes[i])));
        }
        layer.AddTextButton("green", "開牌", -220, 324, Deal, 130, 56);
        Choose(0, codes[0]);

        void Choose(int index, int code)
        {
            codes[index] = (byte)code;
            var chosen = Coup.Read(codes);
            // Both thirds are cleared first; an earlier choice gets back in only through the
            // callback.
            table.resultTest = Coup.Complete(
                chosen.Banker with
                {
                    Third = 0,
                },
                chosen.Player with
                {
                    Third = 0,
                },
                side => chosen[side].HasThird ? chosen[side].Third : JackOfSpades
            );
            // The click lambdas share this variable, not the array, so the next click starts from
            // the completed codes.
            codes = table.resultTest.Codes;
            foreach (var (card, shown) in cards.Zip(codes))
                card.Face = Hand.FaceOf(shown);
        }

        // SendBet clears m_bCanBet, so a second click does nothing until betting is open again.
        void Deal()
        {
            if (table.m_bCanBet)
                table.SendBet(table.betArea.curBets);
        }

        // Goes round within a rank: 9, 10, 11, 12, then 9. An empty 0 stays 0.
        static int NextSuit(int code) => code % 4 == 0 ? Math.Max(0, code - 3) : code + 1;
    }

    private static void AddTestChipAnim(Node layer, OtherPlayerChipMag others)
    {
        var sheet = layer.AddArt("window", 330, 110, 440, 370).Node;
        sheet.Active = false;
        layer.AddTextButton("blue", "籌碼", 400, 324, () => sheet.Active = !sheet.Active, 130, 56);
        (string Name, float Value, Action<float> Set)[] settings =
        [
            ("間隔", 0.1f, value => others.basicTick = Math.Max(1, (int)(value * 100))),
            ("隨機間隔", 0.2f, value => others.maxRanTick = (int)(value * 100)),
            ("飛行時間", 0.15f, value => others.smoothTime = value),
            ("籌碼停留", 0.4f, value => others.ChipFade = others.ChipFade with { Delay = (int)(value * 100) }),
            ("名字停留", 0.4f, value => others.NameFade = others.NameFade with { Delay = (int)(value * 100) }),
            ("籌碼淡出", 0.1f, value => others.ChipFade = others.ChipFade with { Step = value }),
            ("名字淡出", 0.1f, value => others.NameFade = others.NameFade with { Step = value }),
        ];
        foreach (var (i, (name, value, set)) in settings.Index())
        {
            sheet.AddLabel(name, -130, 132 - 36 * i, 20);
            var slider = sheet.AddSlider(50, 132 - 36 * i, 230);
            slider.Value = value;
            slider.Changed.Add(set);
        }
        var count = sheet.AddLabel("", 110, -126, 20);
        count.Later(0, () => count.Text = $"等候 {others.Waiting}", every: 1 / 30f);
        // The empty callback keeps these chips out of the table's tally, which a real bet joins
        // through addBetTotalTemp.
        sheet.AddTextButton(
            "green",
            "下注",
            -60,
            -126,
            () => others.addData("Test", [23, 0, 2, 0, 1], (_, _) => { }),
            130,
            48
        );
    }
}
