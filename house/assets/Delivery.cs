using System.Globalization;
using System.Text;

namespace House;

/// <summary>An answer on its way to the client. A test may spoil it before it leaves.</summary>
public sealed class Delivery(string path, byte[] content, int status = 200)
{
    internal const int NotReadyStatus = 202;

    public string Path => path;

    /// <summary>What is really sent; its announced length and digest stay those of the true content.</summary>
    public byte[] Content { get; set; } = content;

    public string ContentType { get; init; } = "application/octet-stream";

    public int Status { get; set; } = status;

    /// <summary>The line breaks after this many bytes.</summary>
    public int? CutAfter { get; set; }

    /// <summary>The second half of the content waits for this.</summary>
    public Task Hold { get; set; } = Task.CompletedTask;

    /// <summary>Tells the client to ask again, and how far the file is, from 0 to 1.</summary>
    internal static Delivery NotReady(string path, float progress) =>
        new(path, Encoding.ASCII.GetBytes(progress.ToString(CultureInfo.InvariantCulture)), NotReadyStatus);
}
