/*
 * Picks a sign by number from the points of both hands and shows it on a ribbon. The two static
 * methods hold the drawing rules; ShowPlayer opens the ribbon with the first sign, ShowBanker
 * swaps the text, and Hide closes it. One tween at a time drives ribbon and text, since Change
 * kills the one before.
 */
using Engine;

namespace Game43;

/// <summary>The sign that tells why a third card is drawn, or why not.</summary>
public sealed class AddCardInfo
{
    private const int Height = 46;

    /// <summary>On the edge of the bar, clear of the player's amounts.</summary>
    private const float Y = -256;

    private readonly Sprite background;
    private readonly Sprite info;
    private Tween? change;

    public AddCardInfo(Node parent)
    {
        background = parent.AddArt("ribbon", 0, Y, 620, 0);
        info = parent.AddArt("w12_01", 0, Y);
        init();
    }

    /// <summary>
    /// A total of 8 or 9 on either side comes first. Otherwise player 5 gives 1, player 6 against
    /// banker 6 gives 3, and player 6 against banker 5 gives 2.
    /// </summary>
    public static int SignOfPlayer(int playerPoint, int bankerPoint) =>
        playerPoint > 7 || bankerPoint > 7 ? 4
        : playerPoint < 6 ? 1
        : bankerPoint >= 6 ? 3
        : 2;

    /// <param name="playerThirdScore">-1 when the player has no third card.</param>
    public static int SignOfBanker(int bankerPoint, int playerThirdScore) =>
        (bankerPoint, playerThirdScore) switch
        {
            (<= 2, _) => 5,
            (3, 8) => 7,
            (3, _) => 6,
            (4, 0 or 1 or 8 or 9) => 8,
            (4, _) => 9,
            (5, 0 or 1 or 2 or 3 or 8 or 9) => 11,
            (5, _) => 10,
            (6, 6 or 7) => 12,
            (6, _) => 13,
            (7, _) => 14,
            _ => 4,
        };

    public void init()
    {
        // A tween left running would go on writing the alpha and height set here.
        change?.Kill();
        (background.Enabled, info.Alpha) = (false, 0);
    }

    public void ShowPlayer(Coup coup)
    {
        init();
        (background.Enabled, background.Height) = (true, 0);
        Write(SignOfPlayer(coup.Player.FirstPoint, coup.Banker.FirstPoint));
        Change().Then(0, Height, 0.24f, Grow).Then(0, 1, 0.1f, Fade);
    }

    /// <summary>Takes the place of the player's sign.</summary>
    public void ShowBanker(Coup coup)
    {
        var sign = SignOfBanker(coup.Banker.FirstPoint, coup.Player.HasThird ? Hand.PointOf(coup.Player.Third) : -1);
        (background.Enabled, background.Height) = (true, Height);
        // The sprite changes between the two fades, while the text can't be seen.
        Change().Then(1, 0, 0.17f, Fade).Call(() => Write(sign)).Then(0, 1, 0.17f, Fade);
    }

    public void Hide()
    {
        // The ribbon stays enabled until the closing tween has ended, so that its shrinking shows.
        if (background.Enabled)
            Change().Then(1, 0, 0.1f, Fade).Then(Height, 0, 0.24f, Grow).Call(() => background.Enabled = false);
    }

    private Tween Change()
    {
        change?.Kill();
        return change = Tween.Sequence().Bind(info);
    }

    /// <summary>
    /// Two digits: sign 5 becomes w12_05.
    /// </summary>
    private void Write(int sign) => info.SpriteName = $"w12_{sign:00}";

    private void Grow(float height) => background.Height = (int)height;

    private void Fade(float alpha) => info.Alpha = alpha;
}
