namespace Utility;

public static partial class ZibUtility
{
    /// <summary>The device's serial number and its address at the push service; neither exists here.</summary>
    public const string IMEI_or_Serial = "";
    public const string gcmID = "";
}
