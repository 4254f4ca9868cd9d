using Games.Kit;

namespace Games.CoinBonus;

public static class Onlookers
{
    private const int HeadSize = 150;
    private const int BodySize = 220;

    /// <summary>A character whose figure is only a head, on the theme's sprite "NAME_body". The panel hides his legs.</summary>
    /// <param name="chin">Its height above the ground.</param>
    public static Character AddOnlooker(this SlotScene kit, string head, float x, World? world = null, float chin = 115)
    {
        var person = kit.AddCharacter(head, x, HeadSize, world, chin);
        person.AddProp("Torso", head + "_body", 0, 52 - BodySize / 2, BodySize, shown: true).Node.SiblingIndex = 0;
        return person;
    }
}
