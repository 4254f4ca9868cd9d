namespace Tests.Client.Slots;

/// <summary>A sprite number that only remembers its text.</summary>
internal sealed class Digits : AbstractSpriteNumber
{
    public string Text { get; private set; } = "";

    public override void SetNumber(string text) => Text = text;
}
