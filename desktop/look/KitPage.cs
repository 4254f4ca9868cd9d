/*
 * Builds a sample window with three tabs of cards, rows and controls, and a reward popup that the
 * claim buttons open. The popup is created first because the cards and rows take its Open method
 * as their click action. Build opens only the main window; the popup waits for a click and closes
 * through its own button.
 */
using Engine;

namespace Desktop;

/// <summary>One window made of every part of client/ui/kit, and a second one that opens over it.</summary>
internal static class KitPage
{
    /// <summary>
    /// Indexed by the number of the Tone, so each tone needs an entry at its place; a tone numbered
    /// above 4 would throw.
    /// </summary>
    private static readonly string[] Prizes = ["coins", "bag", "gift", "chest", "gem"];
    private static readonly string[] Colors = ["green", "orange", "red", "blue", "purple", "gold", "dark"];

    public static void Build(Node scene)
    {
        var window = scene.AddPopup("百寶箱", 1100, 610);
        var reward = BuildReward(scene);
        var tabs = new Tabs(window.Body, 0, 208, 190, "禮包", "任務", "設定");
        // Tabs count from 0, so the badge sits on the second one, whose page BuildRows fills.
        new Badge(tabs.Tab(1), 82, 18).Count = 3;
        BuildCards(tabs.Page(0), reward);
        BuildRows(tabs.Page(1), reward);
        BuildControls(tabs.Page(2));
        window.Open();
    }

    private static Popup BuildReward(Node scene)
    {
        var reward = scene.AddPopup("恭喜獲得", 600, 480, Tone.Red);
        reward.Body.AddReward("prize_chest", 0, 60, 200);
        new Amount(reward.Body, 0, -70, 48, 500).Value = 1_234_567_890_123;
        reward.Body.AddTextButton("green", "領取", 0, -150, reward.Close);
        return reward;
    }

    private static void BuildCards(Node page, Popup reward)
    {
        page.AddSprite("panel_inset", 0, -42, 1020, 446);
        foreach (var tone in Enum.GetValues<Tone>())
        {
            var i = (int)tone;
            var card = page.AddCard(-400 + i * 200, -42, 196, 400, tone).Node;
            card.AddReward($"prize_{Prizes[i]}", 0, 60, 130);
            // The amounts rise twelvefold: 5,000, 60,000, 720,000, 8,640,000 and 103,680,000. Pow
            // returns a double, hence the cast before multiplying.
            new Amount(card, 0, -56, 26, 170).Value = 5000 * (long)Math.Pow(12, i);
            // Only the second card's button is disabled, so both looks stand side by side.
            card.AddTextButton("green", "領取", 0, -136, reward.Open, 160, 68).Interactable = i != 1;
        }
    }

    /// <summary>
    /// Twelve cells of height 92 hold rows of height 86, which leaves 6 between them. The third row
    /// is drawn as the player's own.
    /// </summary>
    private static void BuildRows(Node page, Popup reward) =>
        new ScrollList(page, -14, -42, 970, 430).Fill(
            [.. Enumerable.Range(0, 12)],
            92,
            (cell, i) =>
            {
                var row = cell.AddRow(960, 86, own: i == 2).Node;
                row.AddSprite($"avatar_{i:00}", -430, 0, 64, 64, "playerimage");
                row.AddSprite("avatar_frame", -430, 0, 76, 76);
                row.AddLabel("在任何遊戲中贏得獎金", -380, 18, 24, TextStyle.Outlined, 400, Align.Left);
                // The rows show 0, 3, 6 and 9 of 10, then 12 and more, so the bar also receives
                // values beyond its maximum. The buttons below are enabled from the fifth row on,
                // just where the goal is reached.
                new ProgressBar(row, -180, -18, 400, 28).Show(i * 3, 10);
                new Amount(row, 160, 0, 28, 220).Value = 20_000 * (i + 1);
                row.AddTextButton("green", "領取", 380, 0, reward.Open, 160, 66).Interactable = i > 3;
            }
        );

    private static void BuildControls(Node page)
    {
        page.AddSprite("panel_inset", 0, -42, 1020, 446);
        // Four buttons make a row: number 5 has column 5 % 4 = 1 and row 5 / 4 = 1, so it stands
        // at (-120, 36). Seven colours leave the second row's last place free, and the round
        // buttons below fill it.
        for (var i = 0; i < Colors.Length; i++)
            page.AddTextButton(Colors[i], "按鈕", -360 + i % 4 * 240, 120 - i / 4 * 84);
        for (var i = 0; i < 3; i++)
            page.AddRoundButton(Colors[i], "plus", 286 + i * 74, 36);
        page.AddToggle("switch", "音樂", -420, -60).Value = true;
        page.AddToggle("check", "記住我", -220, -60).Value = true;
        // Both radio toggles share group 1, and only this one is switched on at the start.
        page.AddToggle("radio", "普通", -420, -130, group: 1).Value = true;
        page.AddToggle("radio", "飛快", -220, -130, group: 1);
        page.AddInput("請輸入暱稱", 230, -70);
        page.AddSlider(230, -150, 440).Value = 0.6f;
        new ProgressBar(page, 0, -215, 900, 32, "gold").Show(7200, 10_000);
    }
}
