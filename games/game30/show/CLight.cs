/*
 * Lights two strings of ten lamps by a type and a frame counter. Show picks the type and restarts
 * the counter, and OnUpdate works out each lamp anew from both. The type is also the index into
 * Colors, so it must be 0 to 3; 0 leaves all lamps unlit.
 */
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>Strings of lamps at both sides of the plate, on which light runs in one of three ways.</summary>
public sealed class CLight : Component
{
    public const int Idle = 1;
    public const int Lines = 2;
    public const int Bonus = 3;

    private const int Lamps = 10;
    private const int PictureFrames = 5;
    private const int Pictures = 8;
    private const float X = 300;
    private const float Distance = 47;

    /// <summary>
    /// Must stand before Colors, which uses it, as static fields are set in the order of the text.
    /// </summary>
    private static readonly Color Off = Color.FromHex("#c8506a");

    /// <summary>By type: what the lamps glow in, from the top.</summary>
    private static readonly Color[][] Colors =
    [
        [Off],
        [Color.FromHex("#ffd070"), Color.FromHex("#ff90c8")],
        [.. Scraps.Colors.Skip(1)],
        [Color.FromHex("#ff70d0"), Color.FromHex("#70c8ff")],
    ];

    private readonly List<(Sprite Lamp, Sprite Light)> lamps = [];
    private int m_iType;
    private int m_iCount;

    public static CLight Create(SlotScene kit)
    {
        var strings = kit.Board.AddNode("Lights");
        return strings.Add<CLight>(it =>
        {
            foreach (var side in (int[])[-1, 1])
            {
                strings.AddSprite("white", side * X, 6, 2, (int)(Distance * Lamps)).Color = Color.FromHex("#2a2040");
                for (var lamp = 0; lamp < Lamps; lamp++)
                {
                    var bulb = strings.AddSprite("lamp", side * X, Distance * (4.5f - lamp), atlas: kit.Bundle);
                    it.lamps.Add((bulb, bulb.Node.AddLight("glow", 0, -4, 78)));
                }
            }
        });
    }

    public void Show(int type) => (m_iType, m_iCount) = (type, 0);

    public void Hide() => Show(0);

    protected override void OnUpdate()
    {
        // A picture lasts five frames. Eight of them are a multiple of each pattern's period, so
        // the light runs on without a jump.
        var picture = m_iCount++ / PictureFrames % Pictures;
        foreach (var (number, (lamp, light)) in lamps.Index())
        {
            var colors = Colors[m_iType];
            var color = colors[number % Lamps % colors.Length];
            // Idle lights lamps 0, 4 and 8, then 3 and 7, and so runs upwards; Bonus moves pairs
            // downwards. Adding Pictures there keeps the number from going negative, as in 0 - 7 +
            // 8 = 1, since a negative remainder would always count as lit.
            var isOn = m_iType switch
            {
                Idle => (number % Lamps + picture) % 4 == 0,
                Lines => (number + picture) % 2 == 0,
                Bonus => (number % Lamps - picture + Pictures) % 4 < 2,
                _ => false,
            };
            lamp.Color = isOn ? Color.Lerp(color, Color.White, 0.5f) : Color.Lerp(color, Off, 0.3f);
            light.Color = color.WithAlpha(isOn ? 0.85f : 0);
        }
    }
}
