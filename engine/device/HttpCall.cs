using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// One request. Nothing throws: <see cref="Done"/> turns true in the end, and then <see cref="Error"/> tells whether
/// <see cref="Bytes"/> hold the whole answer.
/// </summary>
public sealed class HttpCall
{
    private static readonly TimeSpan AskAgainAfter = TimeSpan.FromMilliseconds(50);

    private readonly CancellationTokenSource cancel = new();
    private readonly Task work;
    private volatile bool done;

    internal HttpCall(HttpClient client, HttpMethod method, string url, HttpContent? content)
    {
        Url = url;
        work = Background.Watch(Task.Run(() => Run(client, method, content)));
    }

    public string Url { get; }

    /// <summary>0 to 1; stays at 0 until the end where the server doesn't tell the size.</summary>
    public float Progress { get; private set; }

    public bool Done => done;

    /// <summary>Why there is no answer; none on success. Any status but 2xx is an error too.</summary>
    public string? Error { get; private set; }

    /// <summary>The server's status, or 0 if it never answered.</summary>
    public int StatusCode { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Waits until it is done.</summary>
    public void Finish() => work.Wait();

    /// <summary>Waits at most so long, and tells whether it is done.</summary>
    public bool Finish(TimeSpan within) => work.Wait(within);

    public void Cancel() => cancel.Cancel();

    private async Task Run(HttpClient client, HttpMethod method, HttpContent? content)
    {
        try
        {
            var address = new Uri(Url, UriKind.Absolute);
            if (address.IsFile)
                Bytes = await File.ReadAllBytesAsync(address.LocalPath, cancel.Token);
            else if (!Http.MayReach(address))
                throw new HttpRequestException($"{address.Host} is not our server");
            else
                await Fetch(client, new HttpRequestMessage(method, address) { Content = content });
            // "accepted": the server is still making the file, and its answer says how far it is
            while (method == HttpMethod.Get && StatusCode == (int)HttpStatusCode.Accepted)
            {
                if (float.TryParse(Text, CultureInfo.InvariantCulture, out var made))
                    Progress = Math.Clamp(made, Progress, 1);
                await Task.Delay(AskAgainAfter, cancel.Token);
                await Fetch(client, new HttpRequestMessage(method, address));
            }
            Progress = 1;
        }
        catch (OperationCanceledException)
        {
            Error = "Cancelled, or no answer came";
        }
        catch (Exception error)
        {
            Error = error.Message;
        }
        done = true;
    }

    private async Task Fetch(HttpClient client, HttpRequestMessage request)
    {
        cancel.CancelAfter(Http.LongestSilence);
        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancel.Token);
        StatusCode = (int)answer.StatusCode;
        answer.EnsureSuccessStatusCode();
        var size = answer.Content.Headers.ContentLength;
        await using var source = await answer.Content.ReadAsStreamAsync(cancel.Token);
        // bundles are large: where their size is known, they are read into their place at once
        var content = GC.AllocateUninitializedArray<byte>((int)(size ?? 64 * 1024));
        var length = 0;
        // a body that ends before its announced size makes the read fail
        while (await source.ReadAsync(content.AsMemory(length), cancel.Token) is var count and > 0)
        {
            cancel.CancelAfter(Http.LongestSilence);
            length += count;
            if (size == null && length == content.Length)
                Array.Resize(ref content, 2 * length);
            if (size > 0 && answer.StatusCode != HttpStatusCode.Accepted)
                Progress = Math.Max(Progress, (float)length / size.Value);
        }
        Array.Resize(ref content, length);
        if (
            answer.Headers.TryGetValues("Content-Digest", out var digests)
            && digests.Any(digest => !Fits(digest, content))
        )
            throw new InvalidDataException("The content arrived damaged");
        Bytes = content;
    }

    /// <summary>Only SHA-256 is looked at: "sha-256=:...:"; other digests prove nothing.</summary>
    private static bool Fits(string digest, byte[] content) =>
        !digest.StartsWith("sha-256=:") || digest == $"sha-256=:{Convert.ToBase64String(SHA256.HashData(content))}:";
}
