using System.Net;
using System.Text;
using Engine;

namespace House;

/// <summary>Stands in for the web: the short pages that links open, the social network's photos, and the forms that players send.</summary>
/// <param name="folder">Holds a text file for each page: its title, then a paragraph a line.</param>
public sealed class Website(string folder)
{
    private const string Pages = "/pages/";
    private const string Forms = "/forms/";

    /// <summary>In bytes: what players write goes into a file until it has grown beyond thousands of forms or letters.</summary>
    public const int MostWritten = 1_000_000;

    private readonly Lock gate = new();

    /// <summary>Gets a line for each form: its name, a TAB and its fields as they were posted. Without it forms are refused.</summary>
    public string? FormsFile { get; set; }

    internal Delivery? FindPage(string path)
    {
        if (path.Split('/') is ["", "photos", var who, "picture"])
            return new(path, SocialPhoto.Of(who)) { ContentType = "image/bmp" };
        if (
            !path.StartsWith(Pages)
            || Files.Inside(folder, path[Pages.Length..] + ".txt") is not { } file
            || !File.Exists(file)
        )
            return null;
        var lines = File.ReadLines(file).Select(WebUtility.HtmlEncode).ToArray();
        var page = $"""
            <!doctype html>
            <html lang="zh-Hant"><meta charset="utf-8"><title>{lines[0]}</title>
            <body style="max-width: 36em; margin: 4em auto; font: 18px/1.8 sans-serif">
            <h1>{lines[0]}</h1>
            {string.Concat(lines.Skip(1).Select(line => $"<p>{line}</p>"))}
            """;
        return new(path, Encoding.UTF8.GetBytes(page)) { ContentType = "text/html; charset=utf-8" };
    }

    internal Delivery TakeForm(string path, string fields)
    {
        if (!path.StartsWith(Forms) || FormsFile == null)
            return new(path, [], 404);
        lock (gate)
        {
            var line = $"{Uri.EscapeDataString(path[Forms.Length..])}\t{fields.ReplaceLineEndings(" ")}";
            return new(path, [], Files.TryAppendLine(FormsFile, line, MostWritten) ? 200 : 500);
        }
    }
}
