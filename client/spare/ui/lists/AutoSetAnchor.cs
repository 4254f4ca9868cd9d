using Engine;

/// <summary>Puts some sprites in their places once, when everything else has its size.</summary>
public class AutoSetAnchor : Component
{
    public Sprite[] m_arrSprite = [];

    protected override void OnStart()
    {
        foreach (var sprite in m_arrSprite)
            sprite.Node.Get<Anchor>()?.Apply();
    }
}
