using Engine;

namespace Games.StayingWilds;

/// <summary>The show over a cell whose special free-game icon turns wild. Its clip calls <see cref="OnChanged"/>.</summary>
public sealed class WildChange : Component
{
    private ClipPlayer player = null!;
    private Action changed = () => { };

    /// <summary>Hides the node, except while the clip plays.</summary>
    public static WildChange Create(Node node, Clip clip, float speed = 1)
    {
        node.Active = false;
        return node.Add<WildChange>(change =>
        {
            change.player = node.Add<ClipPlayer>(player => player.Add(clip).Speed = speed);
            change.player.Finished.Add(() => node.Active = false);
        });
    }

    /// <param name="onChanged">The moment to swap the icon: light covers it.</param>
    public void Play(Action onChanged)
    {
        changed = onChanged;
        Node.Active = true;
        player.Play();
    }

    public void OnChanged() => changed();
}
