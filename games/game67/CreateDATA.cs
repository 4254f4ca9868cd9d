/*
 * Builds the result message of a round locally, from reel stops that are either fixed by a mode or
 * drawn at random. The constructor adds a menu whose buttons set TestMode, an index into Modes;
 * Create takes such an index, lets GameData.Play ask for the stops of one spin after another, and
 * joins the bytes and scores of the rounds into one message.
 */
using Engine;
using Games.Kit;
using static Game67.Icon;

namespace Game67;

/// <summary>Plays the server while the scene runs by itself, with a menu to choose what the next spins bring.</summary>
public sealed class CreateDATA
{
    private const int MostRespins = 5;

    private static readonly int[] WithWild = [X15, Wild, X15];

    /// <summary>The first line and that of the respins; none leaves it to chance.</summary>
    private static readonly (string Label, int[]? First, int[]? Respin)[] Modes =
    [
        ("隨機", null, null),
        ("停 Bar2 Bar7 Bar2", [Bar2, SevenBar, Bar2], null),
        ("停 藍7 藍7 藍7", [BlueSeven, BlueSeven, BlueSeven], null),
        ("停 紅7 紅7 紅7", [RedSeven, RedSeven, RedSeven], null),
        ("停 X1 X1 X1", [X1, X1, X1], null),
        ("停 X15 X15 X15", [X15, X15, X15], null),
        ("Respin，隨機", WithWild, null),
        ("Respin，紅7 Wild Bar3 ", WithWild, [RedSeven, Wild, Bar3]),
        ("Respin，X4 Wild Bar3", WithWild, [X4, Wild, Bar3]),
        ("Respin，Bar7 Wild 白7", WithWild, [SevenBar, Wild, WhiteSeven]),
        ("Respin，紅7 Wild 紅7", WithWild, [RedSeven, Wild, RedSeven]),
    ];

    public CreateDATA(SlotScene kit)
    {
        var layer = SlotScene.AddLayer(kit.Root, "TestMenu", 50).AddNode("Place", 485, 290);
        var menu = layer.AddSprite("panel_dark", 0, -300, 280, 560).Node;
        menu.Active = false;
        // The button's place in the list is its mode, so the order of Modes matters. Eleven
        // buttons reach from 250 down to -250 on a panel that ends at -280; a twelfth would need a
        // higher panel.
        foreach (var (mode, (label, _, _)) in Modes.Index())
            menu.AddButton("btn_blue", label, 0, 250 - 50 * mode, 250, 46).Click.Add(() => TestMode = mode);
        var toggle = layer.AddButton("btn_blue", "開啟選單", 0, 0, 250, 46);
        toggle.Click.Add(() =>
        {
            menu.Active = !menu.Active;
            toggle.Caption().Text = menu.Active ? "關閉選單" : "開啟選單";
        });
    }

    /// <summary>
    /// Starts at 1, the fixed line Bar2, SevenBar, Bar2, and not at the random mode 0.
    /// </summary>
    public int TestMode { get; private set; } = 1;

    /// <summary>The message of a whole round. Its fifth respin always loses.</summary>
    public static byte[] Create(int mode, int totalBet)
    {
        // Spin 0 takes the mode's first line, spins 1 to 4 its respin line, and later ones a fixed
        // line. The odds count only where the mode names no line: a reel then stops between icons
        // in 13 of 26 cases at first, and in 6 of 18 in a respin.
        var rounds = GameData.Play(
            totalBet,
            spin =>
                spin switch
                {
                    0 => Stops(Modes[mode].First, between: 13, of: 26),
                    < MostRespins => Stops(Modes[mode].Respin, between: 6, of: 18),
                    _ => ReelStop.OnLine(Bar1, Wild, BlueSeven),
                }
        );
        return ResultMessages.WriteResult(
            Lobby.BasicInfo.Money,
            rounds.Sum(round => round.Score),
            [.. rounds.SelectMany(round => round.Bytes)]
        );
    }

    /// <summary>A random reel stops between two icons in so many cases of so many.</summary>
    private static ReelStop[] Stops(int[]? line, int between, int of) =>
        line != null
            ? ReelStop.OnLine(line)
            :
            [
                .. Enumerable
                    .Range(0, Drums.Count)
                    .Select(reel => new ReelStop(Symbol(reel), Maths.RandomInt(0, of) < between ? Symbol(reel) : 0)),
            ];

    /// <summary>
    /// One draw in eight comes from X1 to X15 alone; the others start at Bar1 and end at X15, or at
    /// Wild on the reel that may show it. The upper bound itself is not drawn, hence the + 1.
    /// </summary>
    private static int Symbol(int reel) =>
        Maths.RandomInt(0, 8) == 7
            ? Maths.RandomInt(X1, X15 + 1)
            : Maths.RandomInt(Bar1, (reel == SlotMgr.WildReel ? Wild : X15) + 1);
}
