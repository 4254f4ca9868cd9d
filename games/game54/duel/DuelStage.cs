/*
 * Builds the scenery of the duel, hands out the nodes on which the other parts are placed, and
 * runs the lights. The stage is built inactive; ResetLight should run before it is shown, because
 * the lamps are created with their glow on. StartBonusLight then brings up the spots and lights
 * the lamps, and FadeOutSpotLight takes the spots away again while the lamps stay lit.
 */
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>Where the duel takes place: two battlements under the moon, with the grid hanging between them.</summary>
public sealed class DuelStage
{
    public const int GridDepth = 3;
    public const int EffectDepth = 4;
    public const float GridY = -6;

    private const int StageDepth = 2;
    private const int SpotFrames = 10;
    private const int LampFrames = 8;
    private const int FadeOutFrames = 20;

    /// <summary>Of the right lamp of each pair, from the top down.</summary>
    private static readonly (float X, float Y)[] LampPlaces = [(268, 168), (268, 60), (268, -48)];

    private readonly SoundHolder sounds;
    private readonly Sprite spots;
    private readonly List<Sprite[]> lamps = [];

    public DuelStage(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        Node = SlotScene.AddLayer(kit.Root, "Duel", StageDepth);
        Node.Active = false;
        // A parent for both beams, so that one alpha fades them together.
        spots = Node.AddNode("Spots").Add<Sprite>();
        foreach (var side in (int[])[-1, 1])
        {
            // Mirrored by the side: the left beam stands at -300 and leans by 26, the right one at
            // 300 by -26.
            var beam = spots.Node.AddLight("beam", side * 300, 110, 0, "#ffe0b080");
            beam.SetSize(340, 700);
            beam.Node.LocalAngle = -side * 26;
        }
        // Added before the walls, which puts the fighters behind them. Moving this line down would
        // bring them to the front.
        Fighters = Node.AddNode("Fighters");
        Castle.AddWall(kit, Node, -1, -286);
        Castle.AddWall(kit, Node, 1, -286);
        // Each entry is a pair at one height, left lamp first. The list keeps the order of
        // LampPlaces, in which they are lit.
        foreach (var (x, y) in LampPlaces)
            lamps.Add([.. ((int[])[-1, 1]).Select(side => Node.AddSprite("lamp", side * x, y, 50, 64, kit.Bundle))]);
        foreach (var lamp in lamps.SelectMany(pair => pair))
            lamp.Node.AddLight("glow", 0, -4, 150, "#ffb040a0").Breathing(0.7f, 0.5f);
        Area = Node.AddNode("Area").Add<Sprite>();
        Effects = SlotScene.AddLayer(Node, "Effects", EffectDepth);
    }

    public Node Node { get; }

    /// <summary>Behind the battlements.</summary>
    public Node Fighters { get; }

    /// <summary>Holds the grid and the magic bar, and fades them.</summary>
    public Sprite Area { get; }

    /// <summary>Over the grid.</summary>
    public Node Effects { get; }

    /// <summary>The spots, and then the lamps pair by pair.</summary>
    public System.Collections.IEnumerator StartBonusLight()
    {
        sounds.PlaySound("lamp");
        for (var frame = 1; frame <= SpotFrames; frame++)
        {
            spots.Alpha = (float)frame / SpotFrames;
            yield return null;
        }
        // 8 frames to a pair, the last one included: 24 for the three, and 34 with the spots.
        foreach (var pair in lamps)
        {
            sounds.PlaySound("lamp");
            Array.ForEach(pair, lamp => Light(lamp, true));
            yield return Wait.Frames(LampFrames);
        }
    }

    public System.Collections.IEnumerator FadeOutSpotLight()
    {
        for (var frame = 1; frame <= FadeOutFrames; frame++)
        {
            // Begins just below full, so the spots should have come up fully before this starts.
            spots.Alpha = 1 - (float)frame / FadeOutFrames;
            yield return null;
        }
    }

    public void ResetLight()
    {
        spots.Alpha = 0;
        foreach (var lamp in lamps.SelectMany(pair => pair))
            Light(lamp, false);
    }

    private static void Light(Sprite lamp, bool on)
    {
        lamp.SpriteName = on ? "lamp_on" : "lamp";
        // The glow is found as the first child, so nothing may be added to a lamp before it.
        lamp.Node.Children[0].Active = on;
    }
}
