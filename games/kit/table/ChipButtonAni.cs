using Engine;

namespace Games.Kit;

/// <summary>A chip to choose. The chosen one rises in a ring of light, which lasts a whole cycle however soon another is chosen.</summary>
public sealed class ChipButtonAni : Component
{
    private const int CycleFrames = 30;

    private Node m_goEffect = null!;
    private Sprite m_sprChipInit = null!;
    private int m_nTime;
    private bool endsWithCycle;

    public bool IsPlaying => m_goEffect.Active;

    /// <summary>Its node takes the pointer.</summary>
    public static ChipButtonAni Create(
        Node parent,
        string name,
        string sprite,
        string atlas,
        float x,
        float y,
        int size
    )
    {
        var button = parent.AddNode(name, x, y);
        button.Add<HitArea>(area => area.Size = new(size, size));
        var resting = button.AddSprite(sprite, 0, 0, size, size, atlas);
        var effect = button.AddNode("Effect", 0, size / 8);
        effect.AddRays(0, 0, size * 2, "#ffd870c0");
        effect.AddLight("glow_ring", 0, 0, size * 3 / 2, "#fff0b0");
        effect.AddSprite(sprite, 0, 0, size, size, atlas).Node.Beating();
        effect.Active = false;
        return button.Add<ChipButtonAni>(chip => (chip.m_goEffect, chip.m_sprChipInit) = (effect, resting));
    }

    public void play()
    {
        endsWithCycle = false;
        if (!IsPlaying)
            (m_goEffect.Active, m_sprChipInit.Alpha, m_nTime) = (true, 0, 0);
    }

    public void directReset() => (m_goEffect.Active, m_sprChipInit.Alpha, endsWithCycle) = (false, 1, false);

    public void directResetAndPlay()
    {
        directReset();
        play();
    }

    /// <summary>Ends the effect as soon as it has run for a cycle.</summary>
    public void finisheReset() => endsWithCycle = IsPlaying;

    protected override void OnUpdate()
    {
        if (IsPlaying && ++m_nTime >= CycleFrames && endsWithCycle)
            directReset();
    }
}
