using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>What the notices of these games say besides their one great number.</summary>
internal static class NoticeNumbers
{
    /// <summary>A smaller number above the great one, which comes first.</summary>
    public static void AddCount(AnimationEvnetObject notice, string unit)
    {
        var sheet = notice.Node.Find("Sheet")!;
        var count = sheet.AddNumber("0", -60, 62, 44, Align.Right);
        sheet.AddLabel(unit, -48, 60, 28, TextStyle.Outlined, 240, Align.Left);
        notice.m_cspnNumber[0].Node.LocalPosition = new(0, -14, 0);
        notice.m_cspnNumber = [count, .. notice.m_cspnNumber];
    }

    /// <summary>The game's coins, and what they are for, where a notice has no number to tell.</summary>
    public static void ReplaceByCoins(AnimationEvnetObject notice, string art, string text)
    {
        notice.m_cspnNumber[0].Node.Active = false;
        notice.m_cspnNumber = [];
        var sheet = notice.Node.Find("Sheet")!;
        foreach (var (x, size) in ((int, int)[])[(-120, 96), (120, 96), (0, 122)])
            sheet.AddSprite(SymbolNames.Of(GameData.Coin), x, 20, size, size, art);
        sheet.AddLabel(text, 0, -66, 27, TextStyle.Outlined, 540);
    }

    /// <summary>Sparks over the sign that counts the re-spins.</summary>
    public static Particles AddSparks(SlotScene kit) =>
        kit
            .Notices.AddNode("Sparks", -222, -304)
            .Add<Particles>(sparks =>
            {
                (sparks.Atlas, sparks.SpriteNames, sparks.Material) = (
                    Atlas.Find("ui"),
                    ["sparkle", "star"],
                    Material.Additive
                );
                (sparks.Life, sparks.Speed, sparks.Gravity) = ((0.5f, 1.1f), (150, 520), 500);
                (sparks.Size, sparks.Spread, sparks.Spin) = ((0.3f, 0.9f), new(460, 60), (-200, 200));
                sparks.Tints = [Color.White, Color.FromHex("#ffe08a")];
                sparks.AlphaOverLife = new((0, 1), (0.5f, 1), (1, 0));
            });
}
