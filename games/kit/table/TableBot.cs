using Engine;

namespace Games.Kit;

/// <summary>
/// Plays a table game. <see cref="Bot.Bet"/> is called again and again, also while betting is closed;
/// <see cref="Bot.IsPlaying"/> lasts from a bet that is sent until its round's money is shown.
/// </summary>
public abstract class TableBot : Bot
{
    public abstract override bool IsSeated { get; }

    /// <summary>A table can't be hurried.</summary>
    public override void Hurry() { }

    public override void Choose(Random random)
    {
        if (!IsSeated)
            SitDown();
    }

    /// <summary>Asks for a seat at the first table, with coins.</summary>
    protected abstract void SitDown();

    /// <summary>The scene's one component of this kind, shown or not.</summary>
    protected static T Find<T>()
        where T : Component => Scenes.Current.GetBelow<T>(inactiveToo: true).Single();
}
