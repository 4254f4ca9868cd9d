using Engine;

/// <summary>The looks of a button in its four states.</summary>
public readonly record struct UIButtonSpriteName(
    string sNormalSprite,
    string sHoverSprite,
    string sPressedSprite,
    string sDisabledSprite
)
{
    public void SetOn(Button button) => button.SetSprites(sNormalSprite, sHoverSprite, sPressedSprite, sDisabledSprite);
}
