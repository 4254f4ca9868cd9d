/*
 * Tells ServerSeting the platform, where DefaultPort only separates WebGL from the rest.
 */
namespace Communication;

public enum EPlatfrom
{
    Android,
    iOS,
    WebGL,
}
