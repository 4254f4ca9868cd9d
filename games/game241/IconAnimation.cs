using Engine;
using Games.CoinBonus;

namespace Game241;

/// <summary>The great toys blink like the lamps of a machine while they win.</summary>
public sealed class IconAnimation : Games.CoinBonus.IconAnimation
{
    private static readonly Color Off = Color.FromHex("#6a5aa0");

    private int[] m_iNeedEnableTarget = [];
    private bool isOn = true;
    private int m_iEnabelTick;

    // set by the scene

    /// <summary>Frames between on and off.</summary>
    public int m_iTickEnabelSprite { get; set; } = 15;

    public override void setAnimation(RoundData round)
    {
        base.setAnimation(round);
        Light(true);
        m_iNeedEnableTarget = round.g_iarrNeedEnableIconIndex;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (++m_iEnabelTick < m_iTickEnabelSprite)
            return;
        m_iEnabelTick = 0;
        Light(!isOn);
    }

    private void Light(bool on)
    {
        isOn = on;
        foreach (var cell in m_iNeedEnableTarget)
        {
            var plate = Layer.Symbols[cell].Symbol;
            plate.Color = (on ? Color.White : Off).WithAlpha(plate.Alpha);
        }
    }
}
