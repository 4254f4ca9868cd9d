using Engine;

/// <summary>Shrinks its node while the figures of the number below it would take more than a width.</summary>
public sealed class NumberFit : Component
{
    public float Width { get; set; }

    /// <summary>The scale of a number that is not too wide.</summary>
    public float Most { get; set; } = 1;

    protected override void OnLateUpdate()
    {
        var number = Node.Children[0];
        var half = 1f;
        for (var i = 0; i < number.Children.Count; i++)
            if (number.Children[i] is { Active: true } figure && figure.Get<Widget>() is { } picture)
                half = Math.Max(half, Math.Abs(figure.LocalPosition.X) + picture.Width / 2f);
        var scale = Math.Min(Most, Width / (2 * half * number.LocalScale.X));
        Node.LocalScale = new(scale, scale, 1);
    }
}
