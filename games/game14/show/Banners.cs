/*
 * Builds two banners and two titles once, hidden, and replays them with new numbers. A banner goes
 * through Show, which sets its numbers, plays its clip and reports the win; it hides itself when
 * the clip has finished. A title has no such ending and keeps its last pose until it is hidden by
 * a call. The clips find their parts by node name, so the names in On must match those given in
 * AddBanner.
 */
using Engine;
using Games.Kit;

namespace Game14;

/// <summary>What is written over the grid: the count of a cascade, a bonus round, and the titles of the bonus game.</summary>
public sealed class Banners
{
    /// <summary>
    /// Seconds in a frame, so that clips can be timed in frames: 57 of them are 0.95 seconds.
    /// </summary>
    private const float Frame = 1 / 60f;
    private const float Y = 20;
    private const float HalfDigit = 28;

    /// <summary>Degrees a frame.</summary>
    private static readonly int[] StarTurns = [5, 3, -3, -5];

    private static readonly Clip Combo = new Clip()
        .On("Stars")
        .Scale(Keys((0, 0), (8, 1), (57, 1), (60, 0)))
        .On("Words")
        .Scale(Pop(until: 57, gone: 60))
        .On("Win")
        .Scale(Pop(until: 57, gone: 60));

    /// <summary>
    /// The parts leave one after another: the words by frame 54, the win by 64 and the stars by 75.
    /// The stars thus decide how long the banner stays active, 1.25 seconds.
    /// </summary>
    private static readonly Clip Round = new Clip()
        .On("Words")
        .X((0, -420), (12 * Frame, 0, Ease.OutBack), (41 * Frame, 0), (54 * Frame, 420, Ease.InBack))
        .Scale(Keys((0, 0), (8, 1), (48, 1), (54, 0)))
        .On("Stars")
        .Scale(Keys((10, 0), (16, 1), (60, 1), (75, 0)))
        .On("Win")
        .Scale(Pop(until: 56, gone: 64));

    /// <summary>
    /// Names no part, so it scales the title as a whole, which comes to rest at 1.1.
    /// </summary>
    private static readonly Clip End = new Clip().Scale(Keys((0, 0), (11, 1.2f), (16, 1), (20, 1.1f)));

    /// <summary>Fills the board for a moment, and then goes to hang over the dancers.</summary>
    private static readonly Clip Title = new Clip()
        .Scale((0, 0), (0.3f, 1, Ease.OutBack), (0.8f, 1), (1.1f, 0.33f))
        .X((0.8f, 0), (1.1f, -490))
        .Y((0.8f, 0), (1.1f, 244));

    private readonly SlotScene kit;
    private readonly Banner combo;
    private readonly Banner round;
    private readonly ClipPlayer m_goBonusTitle;
    private readonly ClipPlayer m_spGameOver;
    private readonly AbstractSpriteNumber total;

    public Banners(SlotScene kit)
    {
        this.kit = kit;
        (combo, round) = (AddBanner("連爆"), AddBanner("回合"));
        (m_goBonusTitle, m_spGameOver) = (AddTitle("音樂盒"), AddTitle("曲終", y: 44));
        // The total hangs below the title's own node, so it appears, grows and vanishes with it.
        total = kit.AddNumber(
            m_spGameOver.Node.AddNode("Total", 0, -62).Add<NumberFit>(fit => fit.Width = 420).Node,
            0,
            0,
            88
        );
    }

    public void ShowCombo(int count, long win) => Show(combo, Combo, count, win);

    /// <summary>
    /// Round 7 leaves the banner at x 0, round 12 moves it 28 to the right and round 100 moves it
    /// 56. The clip slides only the words inside, so it doesn't undo this shift.
    /// </summary>
    public void ShowRound(int number, long win)
    {
        // the number grows to the left, and the whole stays in the middle
        round.Player.Node.LocalPosition = new(HalfDigit * ($"{number}".Length - 1), Y, 0);
        Show(round, Round, number, win);
    }

    public void ShowBonusTitle(bool isShown) => Show(m_goBonusTitle, Title, isShown);

    /// <param name="win">Of the whole bonus game.</param>
    public void ShowGameOver(long win)
    {
        total.SetNumber(win);
        Show(m_spGameOver, End, true);
    }

    public void HideGameOver() => Show(m_spGameOver, End, false);

    /// <summary>
    /// Turns keys given in frames into linear keys in seconds.
    /// </summary>
    private static Keyframe[] Keys(params (int Frame, float Value)[] keys) =>
        [.. keys.Select(key => new Keyframe(key.Frame * Frame, key.Value, Ease.Linear))];

    /// <summary>
    /// Grows past full size, dips below it and settles at frame 20. The keys stay in order only if
    /// until is later than that, and gone later still.
    /// </summary>
    private static Keyframe[] Pop(int until, int gone) =>
        Keys((0, 0), (11, 1.1f), (16, 0.9f), (20, 1), (until, 1), (gone, 0));

    private static void Show(ClipPlayer player, Clip clip, bool isShown)
    {
        player.Node.Active = isShown;
        if (isShown)
            player.Play(clip);
    }

    /// <summary>
    /// Showing a banner is also what passes the win on to kit.Won, so each win should be shown just
    /// once.
    /// </summary>
    private void Show(Banner banner, Clip clip, int number, long win)
    {
        banner.Number.SetNumber(number);
        banner.Win.SetNumber(win);
        Show(banner.Player, clip, true);
        kit.Won.Call(win);
    }

    private Banner AddBanner(string word)
    {
        var node = kit.Amounts.AddNode(word, 0, Y);
        node.Active = false;
        var stars = node.AddNode("Stars");
        stars.AddLight("glow", 0, 0, 520, "#ff60b0a0");
        // Stars 0 and 3 are the large outer ones, 1 and 2 the small ones further in and higher.
        // The sign of the turn picks both the side and the sense of rotation. At 5 degrees a frame
        // a full turn takes 6 / 5 = 1.2 seconds.
        foreach (var (index, turn) in StarTurns.Index())
        {
            var (x, size) = (Math.Sign(turn) * (index % 3 == 0 ? 190 : 140), index % 3 == 0 ? 70 : 46);
            stars.AddSprite("star", x, index % 3 == 0 ? 20 : 100, size, size, kit.Bundle).Node.Turning(6f / turn);
        }
        var words = node.AddNode("Words", 0, 44);
        words.AddSprite("ribbon_bow", 0, 66, 96, 96, kit.Bundle);
        kit.AddWord(words, word, 56, 0, 104, 220);
        var number = kit.AddNumber(words, -40, 0, 112, Align.Right);
        var win = node.AddNode("Win", 0, -52);
        SlotScene.AddRibbon(win, 0, 0, 400);
        var amount = kit.AddNumber(win.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 300).Node, 0, 2, 60);
        var player = node.Add<ClipPlayer>();
        // The banner clears itself away, so callers need no matching call to hide it.
        player.Finished.Add(() => node.Active = false);
        return new(player, number, amount);
    }

    /// <param name="y">A higher word is smaller, and leaves room for a number below.</param>
    private ClipPlayer AddTitle(string word, int y = 0)
    {
        var node = kit.Amounts.AddNode(word);
        node.Active = false;
        node.AddSprite("plaque", 0, 0, 560, 260, kit.Bundle);
        node.AddSprite("notes", 220, 80, 120, 120, kit.Bundle).Node.Swaying(10, 0.6f);
        // The word's height gives way to its offset: at y 0 it is 150, at y 44 it is 106.
        kit.AddWord(node, word, 0, y, 150 - y, 440);
        return node.Add<ClipPlayer>();
    }

    private sealed record Banner(ClipPlayer Player, AbstractSpriteNumber Number, AbstractSpriteNumber Win);
}
