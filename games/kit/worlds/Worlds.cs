using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>The worlds of a game, of which one is seen. The cabinet changes with them where the theme has another.</summary>
public sealed class Worlds : Component
{
    private const float FadeSeconds = 1;

    private readonly Dictionary<string, World> worlds = [];
    private readonly List<(Sprite Part, string Sprite)> cabinet = [];
    private Tween? fade;

    /// <summary>The world that is seen, or that is fading in.</summary>
    public World Current { get; private set; } = null!;

    /// <summary>Hides a <see cref="Change"/>. Without one the worlds cross-fade.</summary>
    public Curtain? Curtain { get; set; }

    /// <summary>False for a game that chooses the moment itself, and then calls <see cref="DressCabinet"/>.</summary>
    public bool ChangesCabinet { get; set; } = true;

    /// <summary>Another world has come into view.</summary>
    public Signal<World> Changed { get; } = new();

    /// <summary>Fades to the world of this name; the base game's is "".</summary>
    public void Show(string name, float seconds = FadeSeconds)
    {
        fade?.Complete();
        var (last, next) = (Current, worlds[name]);
        if (next == last)
            return;
        Current = next;
        (next.Node.SiblingIndex, next.Node.Active, next.Whole.Alpha) = (Node.Children.Count - 1, true, 0);
        fade = Tween
            .Value(0, 0.5f, seconds / 2, Reveal)
            .Call(ComeIntoView)
            .Then(0.5f, 1, seconds / 2, Reveal)
            .Call(() => last.Node.Active = false)
            .Bind(this);
        if (seconds == 0)
            fade.Complete();

        void Reveal(float share) => next.Whole.Alpha = share;
    }

    /// <summary>Goes to another world behind the curtain.</summary>
    /// <param name="onCovered">The moment to change the board too.</param>
    /// <param name="onDone">The new world is in full view.</param>
    public void Change(string name, Action? onCovered = null, Action? onDone = null)
    {
        if (Curtain == null)
        {
            Show(name);
            Tween
                .Sequence()
                .Wait(FadeSeconds / 2)
                .Call(() => onCovered?.Invoke())
                .Wait(FadeSeconds / 2)
                .Call(() => onDone?.Invoke())
                .Bind(this);
            return;
        }
        Curtain.Play(
            () =>
            {
                Show(name, 0);
                onCovered?.Invoke();
            },
            onDone
        );
    }

    /// <summary>For a routine: goes there like <see cref="Change"/>, and waits until the new world is in full view.</summary>
    public IEnumerator GoTo(string name, Action? onCovered = null)
    {
        var isThere = false;
        Change(name, onCovered, () => isThere = true);
        return Wait.While(() => !isThere);
    }

    /// <summary>Gives the cabinet the parts of the world that is seen.</summary>
    public void DressCabinet()
    {
        foreach (var (part, sprite) in cabinet)
            part.SpriteName = part.Atlas?.Get(Current.Own(sprite)) == null ? sprite : Current.Own(sprite);
    }

    /// <summary>The first one is seen.</summary>
    internal World Add(string art, string name)
    {
        var world = worlds[name] = new(Node, art, name);
        Current ??= world;
        world.Node.Active = world == Current;
        return world;
    }

    internal void AddCabinetPart(Sprite part) => cabinet.Add((part, part.SpriteName));

    private void ComeIntoView()
    {
        if (ChangesCabinet)
            DressCabinet();
        if (Current.Picture is { Atlas: { } art, Info: { } scenery })
            StageLight.Change(art, scenery);
        Changed.Call(Current);
    }
}
