using Engine;

namespace Game27;

/// <summary>A throw as three flat dice in a row.</summary>
internal static class DiceSprites
{
    /// <summary>Each number has its own colour, on the solid dice as on the sprites.</summary>
    public static IReadOnlyList<Color> Colors { get; } =
    [.. ((string[])["#d4213a", "#d9780a", "#12904a", "#1273c4", "#7a3fc4", "#c22d86"]).Select(Color.FromHex)];

    public static Sprite[] Add(Node parent, float x, float y, int size, float pitch) =>
        [.. Enumerable.Range(-1, 3).Select(i => parent.AddSprite("si0", x + i * pitch, y, size, size, Scene.Art))];

    public static void Show(Sprite[] sprites, Throw dice)
    {
        foreach (var (sprite, face) in sprites.Zip(dice.Dice))
            sprite.SpriteName = $"si{(face <= 6 ? face : 0)}";
    }
}
