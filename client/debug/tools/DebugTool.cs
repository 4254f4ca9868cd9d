using System.Diagnostics;
using System.Numerics;
using Engine;

/// <summary>Shortcuts for whoever hunts a fault.</summary>
public static class DebugTool
{
    public static void Log(string tag, object message) => Engine.Log.Info($"{tag} : {message}");

    public static void LogEditorFile(string text)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "EditorLog"));
        File.AppendAllLines(Path.Combine(folder.FullName, "Log.txt"), [$"{DateTime.Now}\t{text}"]);
    }

    /// <summary>The file names of all that the process has loaded.</summary>
    public static string[] GetNativeLibraries()
    {
        using var process = Process.GetCurrentProcess();
        return [.. process.Modules.Cast<ProcessModule>().Select(module => module.ModuleName).Distinct()];
    }

    /// <summary>From a point of the canvas to the shape with these corners; 0 inside it.</summary>
    public static float CameraDistanceToRectangle(Vector3[] corners, Vector2 point)
    {
        var (nearest, sides) = (float.MaxValue, 0);
        for (var i = 0; i < corners.Length; i++)
        {
            var from = corners[i].AsVector4().AsVector2();
            var (edge, way) = (corners[(i + 1) % corners.Length].AsVector4().AsVector2() - from, point - from);
            var along = edge == default ? 0 : Math.Clamp(Vector2.Dot(way, edge) / edge.LengthSquared(), 0, 1);
            nearest = Math.Min(nearest, Vector2.Distance(way, edge * along));
            sides += Math.Sign(edge.X * way.Y - edge.Y * way.X);
        }
        return Math.Abs(sides) == corners.Length ? 0 : nearest;
    }

    /// <summary>The widgets that are seen under the pointer, the lowest first.</summary>
    public static T[] RaycastWidget<T>()
        where T : Widget =>
        [
            .. DrawOrder
                .Widgets.OfType<T>()
                .Where(widget =>
                    widget.IsVisible && CameraDistanceToRectangle(widget.WorldCorners, Input.Pointer) == 0
                ),
        ];
}
