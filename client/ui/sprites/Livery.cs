using Engine;

/// <summary>
/// While this lives, the shell's bars take the stone and metal of a game: sprites that are
/// <see cref="LiveryWearing.InLivery"/> show the game's picture in place of their own.
/// </summary>
public sealed class Livery : Component
{
    private static Livery? current;

    public Atlas? Art { get; set; }

    internal static Atlas? Current => current.IsAlive() ? current.Art : null;

    protected override void OnCreated() => current = this;
}

public static class LiveryWearing
{
    /// <param name="gameSprite">Its name in a game's atlas. A game without it leaves the sprite as it is.</param>
    public static Sprite InLivery(this Sprite sprite, string gameSprite)
    {
        sprite.Node.Add<Wearer>(wearer =>
            (wearer.Sprite, wearer.Own, wearer.GameSprite) = (sprite, (sprite.Atlas, sprite.SpriteName), gameSprite)
        );
        return sprite;
    }

    private sealed class Wearer : Component
    {
        private Atlas? worn;

        public Sprite Sprite { get; set; } = null!;

        public (Atlas? Atlas, string Name) Own { get; set; }

        public string GameSprite { get; set; } = "";

        protected override void OnLateUpdate()
        {
            if (worn == Livery.Current)
                return;
            worn = Livery.Current;
            (Sprite.Atlas, Sprite.SpriteName) = worn?.Get(GameSprite) == null ? Own : (worn, GameSprite);
            Sprite.Kind = Sprite.Info?.Border.Any == true ? SpriteKind.Sliced : SpriteKind.Simple;
        }
    }
}
