using System.Numerics;
using Engine;

/// <summary>What happens each time a node is shown.</summary>
public static class Arrivals
{
    /// <summary>Grows from nothing to a little more than its size, and settles.</summary>
    public static Node SpringingUp(this Node node, float delay = 0)
    {
        node.Add<Arrival>(arrival =>
            (arrival.Delay, arrival.Show) = (delay, share => node.LocalScale = SizeAt(Ease.OutBack.At(share)))
        );
        return node;
    }

    /// <summary>
    /// Hidden at first. While it is active it takes the clicks of an area that waits for the server, and shows a turning
    /// coin if that takes a while.
    /// </summary>
    public static Node AddWaitCover(this Node parent, int width, int height)
    {
        var cover = parent.AddNode("Waiting");
        cover.Active = false;
        cover.Add<Panel>(panel => panel.Depth = (parent.GetAbove<Panel>()?.Depth ?? 0) + 3);
        var area = cover.AddSprite("white", 0, 0, width, height);
        area.Color = Color.FromBytes(0, 0, 0, 1);
        area.Node.Add<HitArea>();
        cover.AddNode("Sign").SpringingUp(delay: 0.5f).AddSprite("icon_coin", 0, 0, 84, 84).Node.Turning(1.2f);
        return cover;
    }

    /// <summary>Coloured paper that rains over the parent's ground, behind all else that it has: no scrap hides a word or a sum.</summary>
    public static Particles AddConfetti(this Node parent)
    {
        var sky = parent.AddNode("Confetti", 0, 420);
        sky.SiblingIndex = Math.Min(1, sky.SiblingIndex);
        return sky.Add<Particles>(paper =>
        {
            (paper.Atlas, paper.SpriteNames) = (Atlas.Find("ui"), ["confetti", "confetti", "star"]);
            (paper.Rate, paper.Life, paper.Limit, paper.Spread) = (40, (2.6f, 3.4f), 140, new(1500, 20));
            (paper.Speed, paper.Direction, paper.Gravity) = ((140, 420), (250, 290), 40);
            (paper.Size, paper.Spin) = ((0.35f, 0.75f), (-300, 300));
            paper.Tints = [.. ((string[])["#ffd54a", "#ff5a7a", "#5ad8ff", "#8aff9a"]).Select(Color.FromHex)];
        });
    }

    private static Vector3 SizeAt(float share) => new(Math.Max(share, 0.001f), Math.Max(share, 0.001f), 1);

    private sealed class Arrival : Component
    {
        private const float Seconds = 0.35f;

        private Tween? running;

        public float Delay { get; set; }

        public Action<float> Show { get; set; } = null!;

        protected override void OnEnabled()
        {
            Show(0);
            running = Tween.Value(0, 1, Seconds, Show).Ease(Ease.Linear).Delay(Delay).Bind(this);
        }

        protected override void OnDisabled() => running?.Kill();
    }
}
