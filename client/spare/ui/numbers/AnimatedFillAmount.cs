using Engine;

/// <summary>Gives every sprite below it the same fill, which an animation drives.</summary>
public class AnimatedFillAmount : Component
{
    public float fillAmount = 1;

    private Sprite[] mSprites = [];

    protected override void OnEnabled()
    {
        mSprites = [.. Node.GetBelow<Sprite>(inactiveToo: true)];
        Apply();
    }

    protected override void OnLateUpdate() => Apply();

    private void Apply()
    {
        foreach (var sprite in mSprites)
            sprite.FillAmount = fillAmount;
    }
}
