using Engine;
using Games.Kit;
using Public;

namespace Game21;

/// <summary>The clearing: three patches of grass, the hunter, the ranger, and the board with what the hunt has brought.</summary>
public sealed class HuntStage
{
    private const int Depth = 2;
    private const int HalfWindow = 360;

    /// <summary>The patches stand together until the animals have hidden; then the outer ones move apart.</summary>
    private static readonly (float Together, float Apart, float Y)[] Feet =
    [
        (0, -118, -62),
        (130, 132, -84),
        (260, 380, -62),
    ];

    private readonly Node root;
    private readonly AbstractSpriteNumber UILabelGetBound;
    private readonly Label kills;

    public HuntStage(SlotScene kit, SoundHolder sounds)
    {
        root = SlotScene.AddLayer(kit.Root, "Hunt", Depth);
        Floor = AddFloor(root);
        Patches =
        [
            .. Feet.Select((foot, number) => GrassPatch.Create(Floor, kit, new(foot.Together, foot.Y), number * 4 + 1)),
        ];
        for (var tuft = 0; tuft < 22; tuft++)
            AddTuft(kit, tuft * 271 % 1240 - 620, -118 - tuft * 47 % 118);
        Clearing = Floor.AddNode("Clearing");
        Girl = new(kit, Floor, sounds);
        Hunter = Hunter.Create(kit, Floor, -492, -50, 0.86f);
        Front = Floor.AddNode("Front");

        var total = root.AddSprite("total", -474, 228, atlas: kit.Bundle).Node;
        kills = total.AddLabel("", 0, 36, 26, TextStyle.Outlined, 260);
        UILabelGetBound = kit.AddAmount(total, 0, -20, 54, 250);

        // over the panel's swipe area, which would take the clicks
        var sights = AddFloor(SlotScene.AddLayer(kit.Root, "HuntButtons", SlotPanelScene.Depth + 1));
        Buttons = [.. Feet.Select((foot, number) => AddButton(kit, sights, foot, number))];
        Close();
    }

    public Node Floor { get; }

    public GrassPatch[] Patches { get; }

    /// <summary>Before the grass.</summary>
    public Node Clearing { get; }

    /// <summary>Before everybody.</summary>
    public Node Front { get; }

    public Hunter Hunter { get; }

    public Girl Girl { get; }

    /// <summary>The sights over the patches, to be clicked; hidden until they are there.</summary>
    public Node[] Buttons { get; }

    public void Open(long total)
    {
        root.Active = true;
        Spread(0);
        ShowTotal(0, total);
        Hunter.Node.Active = false;
    }

    public void Close()
    {
        root.Active = false;
        ShowButtons(false);
    }

    public void ShowButtons(bool isShown)
    {
        foreach (var button in Buttons)
            button.Active = isShown;
    }

    /// <param name="share">How far the patches have moved apart.</param>
    public void Spread(float share)
    {
        foreach (var (patch, foot) in Patches.Zip(Feet))
            patch.Node.LocalPosition = new(Maths.Lerp(foot.Together, foot.Apart, share), foot.Y, 0);
    }

    public void ShowTotal(int hits, long total)
    {
        kills.Text = hits == 0 ? "獎金" : $"獵物 {hits}　獎金";
        UILabelGetBound.SetNumber($"{total:N0}");
    }

    /// <summary>Its middle keeps its distance from the slot panel, so that nobody floats in a high window.</summary>
    private static Node AddFloor(Node layer) =>
        layer.AddEdge("Panel", bottom: SlotPanelScene.Height).AddNode("Floor", 0, HalfWindow - SlotPanelScene.Height);

    private static Node AddButton(SlotScene kit, Node floor, (float Together, float Apart, float Y) foot, int number)
    {
        var button = floor.AddNode($"Grass{number + 1}", foot.Apart, foot.Y + 70);
        button.Add<Sprite>().SetSize(210, 250);
        button.AddSprite("target", 0, 0, 128, 128, kit.Bundle).Node.Beating();
        return button;
    }

    private void AddTuft(SlotScene kit, float x, float y)
    {
        for (var i = -1; i <= 1; i++)
        {
            var blade = Floor.AddSprite($"blade_{i + 1}", x + i * 7, y, 13, 38 - i * i * 8, kit.Bundle);
            (blade.Pivot, blade.Node.LocalAngle, blade.Color) = (Pivot.Bottom, -i * 24, Color.FromHex("#c8d8a0"));
        }
    }
}
