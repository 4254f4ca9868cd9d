/*
 * Switches the middle of the dial between a turning ring of constellations and a single one.
 * StartRoundMenu sets the ring turning, SetRoundMenu brings it to a sign, and its Finish event
 * leads to TheClose after a short delay. SendBonusStar skips the ring. As that delayed call may
 * still be pending, the methods that change the picture cancel it first.
 */
using Engine;
using Public;

namespace Game07;

/// <summary>The middle of the dial: the ring of constellations, or the one that has been found.</summary>
public sealed class Horoscope : Component
{
    private Z_ROUND_MENU ROUND_MENU_p = null!;
    private Sprite constellaton = null!;
    /// <summary>
    /// The sprite name that TheClose will show, so it must be set before that runs.
    /// </summary>
    private string m_sStarIndex = "";

    public static Horoscope Create(Node clock, string art) =>
        clock
            .AddNode("Horoscope", 0, 4)
            .Add<Horoscope>(it =>
            {
                it.Node.AddLight("glow", 0, 0, 300, "#80b0ff70").Breathing(0.6f, 3);
                it.ROUND_MENU_p = it
                    .Node.AddNode("Menu", 0, 16)
                    .Add<Z_ROUND_MENU>(menu =>
                    {
                        menu.ATLAS_p = Atlas.Find(art);
                        // Option 0 is sign 1, option 1 is sign 12 and option 11 is sign 2.
                        // SetRoundMenu reverses this with (13 - sign) % 12: sign 12 gives 1, sign
                        // 1 gives 0.
                        menu.Menu = [.. Enumerable.Range(0, Zodiac.Signs).Select(option => SpriteOf(SignOf(option)))];
                        (menu.Size, menu.FAR_SC, menu.NEAR_SC) = (new(250, 92), 0.3f, 1);
                    });
                it.constellaton = it.Node.AddSprite(SpriteOf(1), 0, 18, 168, 168, art);
                it.ROUND_MENU_p.Finish.Add(it.RoundMenuFinish);
            });

    public void StartRoundMenu()
    {
        // A close left over from the last turn would hide the ring that starts here.
        CancelLater(TheClose);
        (constellaton.Node.Active, ROUND_MENU_p.Node.Active) = (false, true);
        ROUND_MENU_p.SET_ADD_RA(0.5f);
        ROUND_MENU_p.SetAlpha(1);
    }

    /// <summary>Turns the sign's constellation to the front, and then shows it alone.</summary>
    public void SetRoundMenu(int sign) =>
        ROUND_MENU_p.ROT_TO_OPTIONS((Zodiac.Signs + 1 - sign) % Zodiac.Signs, seconds: 1, mode: 1);

    public void CloseHoroscope()
    {
        CancelLater(TheClose);
        (constellaton.Node.Active, ROUND_MENU_p.Node.Active) = (false, false);
    }

    public void SendBonusStar(int sign)
    {
        CloseHoroscope();
        m_sStarIndex = SpriteOf(sign);
        TheClose();
    }

    private static string SpriteOf(int sign) => $"star{sign}";

    /// <summary>The ring counts against the signs: 1, 12, 11 and so on.</summary>
    private static int SignOf(int option) => (Zodiac.Signs - option) % Zodiac.Signs + 1;

    private void RoundMenuFinish(int option)
    {
        // A negative option stands for no sign, so the picture stays as it is.
        if (option < 0)
            return;
        m_sStarIndex = SpriteOf(SignOf(option));
        // The ring rests for a moment with the sign in front before the constellation replaces it.
        Later(0.25f, TheClose);
    }

    private void TheClose()
    {
        constellaton.SpriteName = m_sStarIndex;
        (constellaton.Node.Active, ROUND_MENU_p.Node.Active) = (true, false);
        Tween.Value(0.6f, 1, 0.25f, size => constellaton.Node.LocalScale = new(size, size, 1)).Ease(Ease.OutBack);
    }
}
