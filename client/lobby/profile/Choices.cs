/*
 * Add makes a cell clickable and gives it a hidden frame, stored under its choice; Show lights the
 * frame of the equal choice and hides the rest.
 */
using Engine;

namespace Lobby;

/// <summary>Cells of which the player chooses one: it wears a golden frame.</summary>
internal sealed class Choices<T>(int width, int height, Action<T> onClick)
    where T : notnull
{
    private readonly Dictionary<T, Node> frames = [];

    public void Add(Node cell, T choice)
    {
        cell.Name = $"Choice{choice}";
        cell.Add<HitArea>(area => area.Size = new(width, height));
        cell.Add<DragScroll>();
        cell.Add<Button>()
            .Click.Add(() =>
            {
                ClickSound.Play();
                // The frame moves before the callback runs, so onClick can still call Show with
                // another choice.
                Show(choice);
                onClick(choice);
            });
        frames[choice] = cell.AddSprite("chosen", 0, 0, width, height, JuxPlayerInfo.Art).Node;
        frames[choice].Active = false;
    }

    public void Clear() => frames.Clear();

    public void Show(T chosen)
    {
        foreach (var (choice, frame) in frames)
            frame.Active = choice.Equals(chosen);
    }
}
