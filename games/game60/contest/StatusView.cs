/*
 * The panel below an animal with its score and a bar. The bar has two uses, satiety while the
 * animal is awake and seconds left while it sleeps, and both go through Show, so whichever was set
 * last is what one sees. ResetView brings back the state at the start of a contest.
 */
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>What an animal has eaten, and how full it is. Of a sleeper it counts the seconds until he wakes.</summary>
public sealed class StatusView
{
    private const int Few = 60;

    private readonly AbstractSpriteNumber score;
    private readonly Node player;
    private readonly Node first;
    private readonly Label caption;
    private readonly ProgressBar[] bars;

    public StatusView(SlotScene kit, Node stage, float x)
    {
        var place = stage.AddNode("Status", x, -176);
        place.AddSprite("window", 0, 0, 268, 138, kit.Bundle);
        var light = place.AddLight("glow", 0, 10, 0, "#ffd860a0");
        light.SetSize(400, 230);
        first = light.Node;
        score = kit.AddNumber(place.AddNode("Score").Add<NumberFit>(fit => fit.Width = 196).Node, 0, 16, 50);
        caption = place.AddLabel("", -98, -22, 20, TextStyle.Outlined, 62, Align.Left);
        // The order matters, for Show picks by index: 0 green, 1 red, 2 blue.
        bars =
        [
            .. ((string[])["green", "red", "blue"]).Select(color => new ProgressBar(place, 33, -22, 128, 24, color)),
        ];
        player = place.AddSprite("round", 112, 62, 58, 58, kit.Bundle).Node;
        player.AddLabel("您", 0, 2, 28, TextStyle.Outlined);
        ResetView();
    }

    /// <summary>
    /// Changes only in SetScore, together with the number on the screen, so the two agree.
    /// </summary>
    public long Score { get; private set; }

    public void ResetView()
    {
        SetScore(0);
        SetSatiety(0);
        SetPlayer(false);
        SetRank(false);
    }

    public void SetScore(long value) => score.SetNumber((Score = value).ToString("N0", CultureInfo.InvariantCulture));

    /// <summary>
    /// Up to 60 the bar is green and from 61 on red. It is full at the satiety that sends the
    /// animal to sleep.
    /// </summary>
    public void SetSatiety(int percent) => Show("飽足", percent > Few ? 1 : 0, percent, BonusData.SLEEP_SATIETY);

    /// <summary>
    /// One is added so that the last second still shows something: 9 gives 10 of 10, and 0 gives 1
    /// of 10.
    /// </summary>
    public void SetCountDown(int count) => Show("睡著了", 2, count + 1, 10);

    public void SetPlayer(bool isPlayer) => player.Active = isPlayer;

    public void SetRank(bool isChampion) => first.Active = isChampion;

    private void Show(string text, int bar, int value, int goal)
    {
        caption.Text = text;
        // The three bars lie on the same spot, so the other two are switched off.
        foreach (var (index, it) in bars.Index())
            it.Node.Active = index == bar;
        bars[bar].Show(value, goal);
    }
}
