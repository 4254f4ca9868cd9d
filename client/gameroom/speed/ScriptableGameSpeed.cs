/*
 * Keeps one set of speeds per mode and picks by the current mode at each read, giving null where
 * that set is unset.
 */
namespace Jux;

/// <summary>A speed table whose two sets are data.</summary>
public class ScriptableGameSpeed<T>
    where T : class
{
    public EGameSpeedMode eGameSpeedMode { get; set; } = EGameSpeedMode.X2;

    public T? speedx1 { get; set; }

    public T? speedx2 { get; set; }

    public T? GetSpeedSetting =>
        eGameSpeedMode switch
        {
            EGameSpeedMode.X1 => speedx1,
            EGameSpeedMode.X2 => speedx2,
            _ => null,
        };
}
