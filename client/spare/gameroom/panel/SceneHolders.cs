using Engine;

/// <summary>Where a scene keeps the gold look of its game.</summary>
public sealed class GoldModeResource : Component
{
    public Node? bg { get; set; }

    public Atlas? spriteAtlas { get; set; }
}

namespace Public
{
    /// <summary>Where a scene keeps the sign with its machine's number.</summary>
    public sealed class MachineStatus : Component
    {
        public Label? machineNumber { get; set; }

        public Sprite? machineSprite { get; set; }
    }
}
