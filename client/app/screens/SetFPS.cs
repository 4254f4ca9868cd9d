using Engine;

/// <summary>Runs its scene at 30 frames a second.</summary>
public sealed class SetFPS : Component
{
    protected override void OnStart() => Time.Rate = 30;
}
