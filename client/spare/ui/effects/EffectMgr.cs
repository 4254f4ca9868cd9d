using Engine;

/// <summary>Switches a scene's two groups of effects.</summary>
public class EffectMgr : Component
{
    public Node FireGroup = null!;
    public Node WaterGroup = null!;

    public void SetWaterFall_obj(bool active) => WaterGroup.Active = active;

    public void SetFireFall_obj(bool active) => FireGroup.Active = active;
}
