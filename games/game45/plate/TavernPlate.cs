/*
 * Dresses the shared bonus plate with two hanging signs, one for the towers and one for the
 * rounds. AddRounds builds both and thereby fills the fields that ShowLevel changes, so it has to
 * run first.
 */
using EdgeRuns;
using Engine;

namespace Game45;

/// <summary>The round table of the tavern. Five towers show the level, the last one of gold.</summary>
public sealed class TavernPlate : BonusPlate
{
    private readonly Sprite[] towers = new Sprite[BonusData.TopLevel];
    private Sprite light = null!;
    private NumberDisplay level = null!;
    private Node max = null!;

    protected override int RingStep => 67;

    protected override bool InnerPinRides => true;

    /// <summary>It swells before it shrinks.</summary>
    protected override float FirstRates => 276 / 240f;

    /// <summary>
    /// Takes levels from 1 to BonusData.TopLevel; 0 would index before the first tower below. Level
    /// 2 lights the first two towers and puts the glow at the second. The last tower keeps its own
    /// picture at each level.
    /// </summary>
    protected override void ShowLevel(int shown)
    {
        var isTop = shown == BonusData.TopLevel;
        level.Show(isTop ? "" : $"{shown}");
        max.Active = isTop;
        for (var tower = 0; tower < towers.Length; tower++)
            towers[tower].SpriteName =
                tower == towers.Length - 1 ? "tower_top"
                : tower < shown ? "tower_on"
                : "tower";
        light.Node.LocalPosition = towers[shown - 1].Node.LocalPosition + new System.Numerics.Vector3(0, 50, 0);
    }

    protected override (NumberDisplay Top, NumberDisplay Now) AddRounds()
    {
        AddTowers(AddSign(-470, 176, 330, 226));
        return AddRounds(AddSign(470, 190, 300, 176), 38, TextStyle.Gold, 62);
    }

    private Node AddSign(float x, float y, int width, int height)
    {
        // Taking off the plate's own height lets callers give y as if the sign hung beside the
        // plate, not on it.
        var sign = Node.AddNode("Sign", x, y - Node.LocalPosition.Y);
        foreach (var side in (int[])[-1, 1])
            sign.AddSprite("rope", side * width * 0.36f, height / 2f + 20, atlas: Kit.Bundle);
        sign.AddSprite("sign", 0, 0, width, height, Kit.Bundle);
        return sign;
    }

    private void AddTowers(Node sign)
    {
        // an event's collector would cover them
        sign.Add<Lobby.TakenCorner>();
        light = sign.AddLight("glow", 0, 0, 180, "#ffd050d0");
        for (var tower = 0; tower < towers.Length; tower++)
        {
            // With five towers, x runs from -112 to 112 and the height from 70 to 114.
            towers[tower] = sign.AddSprite("tower", -112 + tower * 56, -74, 50, 70 + tower * 11, Kit.Bundle);
            towers[tower].Pivot = Pivot.Bottom;
        }
        sign.AddLabel("塔樓", -40, 66, 32, TextStyle.Gold);
        level = NumberDisplay.Create(sign, Kit.Bundle, 36, 66, 50);
        // Shares its place with the level's number: at the top level ShowLevel empties the number
        // and turns this on.
        max = Kit.AddWord(sign, "MAX", 56, 66, 46, 110);
    }
}
