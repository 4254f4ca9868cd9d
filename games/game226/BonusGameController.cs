namespace Game226;

/// <summary>Shields need more room than lanterns.</summary>
public sealed class BonusGameController : Games.PickRows.BonusGameController
{
    protected override float m_fFixSelectPanelPosY => 110;
}
