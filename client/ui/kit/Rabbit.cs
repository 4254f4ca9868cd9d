using Engine;

/// <summary>The house's own host, a conjurer's rabbit. He stands on his node, and his face answers to what happens.</summary>
public sealed class Rabbit : Component
{
    /// <summary>From his soles to the tips of his ears.</summary>
    private const float Height = 300;

    /// <summary>Of the square in which each of his pieces is drawn.</summary>
    private const int Middle = 115;

    private Sprite ears = null!;
    private Sprite face = null!;

    public enum Mood
    {
        Sad,
        Calm,
        Happy,
        Thrilled,
    }

    /// <param name="pointing">His hand shows what stands at his left, at the screen's right; else it waves the wand.</param>
    public static Rabbit Create(
        Node parent,
        float x,
        float y,
        float height,
        Mood mood = Mood.Happy,
        bool pointing = false
    )
    {
        var node = parent.AddNode(nameof(Rabbit), x, y);
        node.LocalScale = new(height / Height, height / Height, 1);
        var rabbit = node.Add<Rabbit>();
        rabbit.Draw(pointing ? "rabbit_hand" : "rabbit_wand");
        rabbit.Show(mood);
        return rabbit;
    }

    public void Show(Mood mood)
    {
        ears.SpriteName = mood == Mood.Sad ? "rabbit_ears_sad" : "rabbit_ears";
        face.SpriteName = $"rabbit_{mood.ToString().ToLowerInvariant()}";
    }

    private void Draw(string hand)
    {
        Node.AddSprite("rabbit_shade", 0, 4).Color = Color.White.WithAlpha(0.4f);
        Node.AddSprite("rabbit_body", 0, Middle);
        const int shoulder = 108;
        const int neck = 128;
        Node.AddNode("Arm", 32, shoulder).Swaying(6, 0.7f).AddSprite(hand, -32, Middle - shoulder);
        var head = Node.AddNode("Head", 0, neck).Swaying(2.5f, 1.1f);
        ears = head.AddSprite("rabbit_ears", 0, Middle - neck);
        head.AddSprite("rabbit_head", 0, Middle - neck);
        face = head.AddSprite("rabbit_happy", 0, Middle - neck);
    }
}
