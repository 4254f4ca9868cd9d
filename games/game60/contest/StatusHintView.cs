using Engine;
using Games.Kit;

namespace Game60;

/// <summary>A bubble beside an animal's head. For a second it tells that the animal dozes off, wakes up or is hungry again.</summary>
public sealed class StatusHintView
{
    private const float Seconds = 1;

    private readonly Node place;
    private readonly Sprite picture;

    public StatusHintView(SlotScene kit, Node stage, float x)
    {
        place = stage.AddNode("Hint", x - 96, 176);
        place.AddSprite("round", 0, 0, 96, 96, kit.Bundle);
        picture = place.AddSprite("zzz", 0, 0, 64, 64, kit.Bundle);
        Hide();
    }

    public void Hide() => place.Active = false;

    public void Show(string sprite)
    {
        picture.SpriteName = sprite;
        place.Active = true;
        Tween.Value(0, 1, Seconds, Pop).OnDone(Hide).Bind(picture);
    }

    private void Pop(float share)
    {
        var size = MathF.Min(1, 6 * MathF.Min(share, 1 - share));
        place.LocalScale = new(size, size, 1);
    }
}
